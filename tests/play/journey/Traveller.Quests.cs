// Side quests lead him off the story's way: he finds his own ways there and back, and looks whether he got what the quest log had promised.
using System.Text.RegularExpressions;
using Tollmire.Content.Maps;
using static Tollmire.SavedGame;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    const int World = 0, FirstRequest = 69, FirstCompanion = 6;

    (int X, int Y) Balloon => (app.scr_hensu[93] / Cell, app.scr_hensu[94] / Cell);

    /// <summary>The story goes on from where he was, and the balloon waits where it has waited.</summary>
    void Help(Chapter quest)
    {
        var (map, from, balloon) = (MapNumber, expected, Balloon);
        string reward = play.game.data.quest_setumei_tbl[quest.Quest][5].En;
        foreach (Deed deed in quest.Deeds)
        {
            var before = Promised(reward).ToDictionary(item => item.No, item => Held(item.No));
            Do(deed);
            if (!deed.Field("then").Contains($"q{quest.Quest}=2")) continue;
            if (Promised(reward).Any(item => Held(item.No) < before[item.No] + item.Count) || before.Count == 0 && !HasJoined(quest.Quest))
                throw new PlayException($"Quest {quest.Quest} has promised more: {reward}");
            diary.WriteLine($"   {reward}");
        }
        now = new(quest.Deeds[^1].Line, "back", "quests.txt");
        if (app.scr_flg[flg_followers] == 0) diary.WriteLine("   ! a scene has left nobody behind him");
        if (Balloon != balloon) FlyTo(balloon);
        GoToMap(map);
        Go(from);
        expected = from;
    }

    void Go((string Stop, int X, int Y) place)
    {
        GoToRoom(place.Stop);
        GoTo(OnMap(place), null);
        Settle();
        StayHere();
    }

    /// <summary>"Mid-Potion ｘ2 &amp; Mid-Herb ｘ2"; nothing where somebody joins.</summary>
    IEnumerable<(int No, int Count)> Promised(string reward) => Regex.Matches(reward, "([^&]+?) *ｘ(\\d+)")
        .Select(thing => (Array.FindIndex(play.game.data.item_nam_tbl, name => name.En == thing.Groups[1].Value.Trim().Replace('-', ' ')),
            int.Parse(thing.Groups[2].Value)));

    /// <summary>Whoever asks in the quests from 69 on joins afterwards, in the order of the members.</summary>
    bool HasJoined(int quest) => Joined.Contains(quest - FirstRequest + FirstCompanion);

    void Travel(string map) =>
        GoToMap(map == "world" ? World
            : int.Parse(Path.GetFileName(Directory.GetDirectories(SourceTree.Maps).Single(folder => MapText.ShortOf(folder) == map)).AsSpan(0, 2)));

    /// <summary>On foot, over land; and by balloon to towns that one can't walk to.</summary>
    void GoToMap(int map)
    {
        const int MostTries = 20, Moment = 30;
        for (int i = 0; MapNumber != map; i++)
        {
            if (i == MostTries) throw new PlayException($"He does not get to map {map}.");
            if (MapNumber == World && !WaysOut(map).Any()) GoToMap(Play.TextOf(map).Of("exit").First().ToMap);       // the castle, through its town
            if (MapNumber == World && !WaysOut(map).Any(IsOpen)) FlyTo(LandingNear(map));
            IEnumerable<Warp> detours = MapNumber == World ? [] : WaysOut(World).Concat(WaysOut(-1)).OrderBy(way => RoomAt(CellOf(way)) != Room);
            Warp? way = WaysOut(map).Concat(detours).FirstOrDefault(IsOpen);
            if (way == null)
            {
                play.Frames(Moment);        // somebody stands in a narrow street
                continue;
            }
            GoToRoom(RoomAt(CellOf(way))!);
            int before = MapNumber;
            GoTo(CellOf(way), null);
            if (MapNumber == before) Step(way.muki & 3);
            Settle();
        }
        StayHere();
    }

    /// <param name="map">-1 for any. Events get it four times as high.</param>
    IEnumerable<Warp> WaysOut(int map) =>
        play.game.map.worp.Take(play.game.map.worp_chr_cnt)
            .Where(way => way.flg != WarpSource.None && !way.StaysOnMap && (map < 0 || (way.para[3] & 0xFF) / 4 == map));

    bool IsOpen(Warp way) => RoomAt(CellOf(way)) is { } room && (room == Room ? CanGoTo(CellOf(way)) : DoorTowards(room) != null);

    (int, int) LandingNear(int town) =>
        play.game.data.air_ship_jump_pos_tbl[town - 1] is [var x, var y, ..] ? (x, y) : throw new PlayException($"No balloon lands at {town}.");

    void FlyTo((int X, int Y) place)
    {
        GoToMap(World);
        if (app.scr_flg[flg_vehicle] == 0)
        {
            TurnTo(Balloon);
            ChangeVehicle(now);
        }
        Fly(place.X - Here.X, Facing.Right);
        Fly(place.Y - Here.Y, Facing.Down);
        ChangeVehicle(now);

        void Fly(int cells, int way)
        {
            for (int i = 0; i < Math.Abs(cells); i++) StepOn(cells > 0 ? way : Facing.Opposite(way));
        }
    }
}
