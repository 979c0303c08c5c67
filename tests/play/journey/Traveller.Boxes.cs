// He looks around on his way: a box that he could reach in a few steps he opens.
using Tollmire.Content.Maps;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>So many steps he goes for a box.</summary>
    const int WorthTheWalk = 16;

    /// <summary>
    /// A box is entered before he sets out for it, so he tries it once, whatever comes of it; one
    /// that is too far away stays out and is looked at again on the next call.
    /// </summary>
    readonly HashSet<Placed> opened = [];
    readonly Dictionary<(int, string), bool> firmRooms = [];
    int boxes;

    void OpenBoxes()
    {
        if (!IsFree || RoomAt(Here) is not { } room || !IsFirm(room)) return;
        foreach (Placed box in Map.Of("box").Where(box => box.Stop == room && !opened.Contains(box)))
        {
            var (x, y) = OnMap((box.Stop, box.X, box.Y));
            if (PersonOf(x, y) == null || WayToBox(x, y) is not { } steps) continue;
            opened.Add(box);
            foreach (int step in steps) StepOn(step);
            int way = WayTowards((x, y));
            if (way < 0) continue;
            Face(way);
            play.Press("enter", 1).Frames(4);
            // Enter has opened something only if he is no longer free four frames later; Settle
            // then sees that through.
            if (!IsFree) boxes++;
            Settle();
        }
    }

    /// <summary>A short way beside it, on which no scene lies in wait.</summary>
    List<int>? WayToBox(int x, int y)
    {
        // Tries the four cells beside the box. Holes and cells without a way drop out, and the
        // shortest way wins: of 5 steps, 9 steps and no way, the 5. With none left this is null.
        List<int>? steps = Enumerable.Range(0, 4).Select(way => Ahead((x, y), Facing.Opposite(way)))
            .Where(beside => !IsOf(TileKind.FirstHole, TileKind.Hole, beside.X, beside.Y))
            .Select(beside => play.WayTo(beside.X, beside.Y)).OfType<List<int>>().MinBy(way => way.Count);
        if (steps is not { Count: <= WorthTheWalk }) return null;
        var at = Here;
        foreach (int way in steps)
        {
            // Moves on before the check, so the cell he starts from is not looked at, but the last
            // one is; LiesInWait reads this same variable.
            at = Ahead(at, way);
            if (app.gchr.Take(play.game.chars.eveChrCnt).Any(LiesInWait)) return null;
        }
        return steps;

        bool LiesInWait(FieldCharacter chr) =>
            chr is { IsPresent: true, char_type: not (CharacterKind.Person or CharacterKind.Block) } && chr.Covers(Cell * at.X, Cell * at.Y);
    }

    bool IsOf(int kind, int last, int x, int y) => play.game.map.IsOfKind(play.game.hero.mov_hit_chk(play.game.hero.plyIdx, Cell * x, Cell * y, 0), kind, last);

    /// <summary>Neither ice nor belts: one comes back from everywhere.</summary>
    bool IsFirm(string room)
    {
        if (firmRooms.TryGetValue((MapNumber, room), out bool firm)) return firm;
        Stop stop = Map.Stop(room);
        firm = true;
        // Both loops end at the first belt or slippery cell, and the answer is then kept for this
        // room of this map.
        for (int y = stop.Y; y < stop.Y + stop.Height && firm; y++)
            for (int x = stop.X; x < stop.X + stop.Width && firm; x++)
                firm = play.game.map.BeltAt(x, y) < 0 && !IsOf(TileKind.Slippery, TileKind.LastSlippery, x, y);
        return firmRooms[(MapNumber, room)] = firm;
    }
}
