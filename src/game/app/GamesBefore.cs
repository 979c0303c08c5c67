// "Continue" has one game. When another one takes its place, the first is kept beside it, and can be loaded like a file.
// So players who share a computer can take turns. Only when there are more games than places one has to go, and the page that leads there says which.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>The slots of eight games, while "Continue" has a ninth. One slot is spare, so that a game is moved before another is written over it.</summary>
    public static readonly int[] GamesBefore = [4, 5, 6, 7, 8, 9, 10, 11, 12];

    static readonly Text continueIsKept = new("コンティニューのゲームは、なくなりません。", "The game under Continue is kept.");

    /// <summary>The running game is about to take the automatic slot, perhaps from another one. False: that one could not be kept.</summary>
    bool KeepGameBefore()
    {
        if (keptByItself || beforeIsKept) return true;
        int place = MakeRoom(ReadStages(), StageIn(app.scr_flg, app.scr_hensu)).Place;
        if (place == Nowhere) WarnOfWriting();
        return beforeIsKept = place == AutomaticSlot || place != Nowhere && ReadSlot(AutomaticSlot) && WriteSlot(place, slotFlags, slotVariables) > 0;
    }

    const int Nowhere = -1;

    /// <summary>
    /// Where the game of the automatic slot moves when <paramref name="next"/> takes its place: to where nothing is lost, or else the least.
    /// It may as well stay. Lost is the game that has to go.
    /// </summary>
    (int Place, Stage? Lost) MakeRoom(List<Stage> stages, Stage? next)
    {
        if (stages.Find(stage => stage.Slot == AutomaticSlot) is not { } before) return (AutomaticSlot, null);
        int[] places = [.. GamesBefore.Where(slot => CanBeRead(RecordOf(slot)))];
        if (places.Length == 0) return (Nowhere, null);
        bool hasSpare = HasSpare(stages);
        int best = places.Prepend(AutomaticSlot)
            .OrderBy(slot => hasSpare && !HasSpare(Then(slot)))
            .ThenBy(slot => LostAt(slot, Then(slot)))
            .ThenBy(slot => LostAt(slot, Moved(slot)))        // until the next one is written, the power may fail
            .ThenBy(slot => In(slot) == null).First();
        return (best, LostAt(best, Then(best)) > 0 ? In(best) : null);

        Stage? In(int slot) => stages.Find(stage => stage.Slot == slot);
        long LostAt(int slot, List<Stage> left) => In(slot)?.LostWithout(left) ?? 0;

        // What the slots hold when it has moved, and when the next one is written, too.
        List<Stage> Moved(int slot)
        {
            List<Stage> others = stages.FindAll(stage => stage.Slot != slot && stage != before);
            return slot == AutomaticSlot ? others : [.. others, before with { Slot = slot }];
        }
        List<Stage> Then(int slot) => next == null ? Moved(slot) : [.. Moved(slot), next with { Slot = AutomaticSlot }];

        // A place is spare if it is empty, or if all that it holds is elsewhere, too. The player's files don't count: he may write over them.
        bool HasSpare(List<Stage> all) => places.Any(slot => all.Find(stage => stage.Slot == slot) is not { } kept
            || kept.LostWithout(all.FindAll(stage => stage != kept && stage.Slot >= Slots)) == 0);
    }

    /// <summary>What becomes of the game under Continue and those before it when a new one is begun, or one is loaded from <paramref name="slot"/>.</summary>
    public Text[] WhatIsKept(int? slot = null)
    {
        const long Minute = 60_000;
        List<Stage> stages = ReadStages();
        if (!stages.Exists(stage => stage.Slot == AutomaticSlot)) return [];
        Stage? next = stages.Find(stage => stage.Slot == slot);
        if (MakeRoom(stages, next).Lost is not { } lost) return [continueIsKept];
        ReadSlot(lost.Slot);
        SlotSummary game = Summarise([]);
        string played = $"{game.Hours}:{game.Minutes:00}:{game.Seconds:00}";
        Text which = lost.Slot == AutomaticSlot ? new("コンティニューのゲーム", "The game under Continue")
            : new("前のゲーム", "A previous game");
        long alone = lost.LostWithout(stages.FindAll(stage => stage != lost)), minutes = (alone + Minute - 1) / Minute;
        return
        [
            alone >= lost.Time ? new($"空きがないため、{which.Ja}が消えます。", $"{which.En} will be lost, for want of room:")
                : new(Data.GameData.skl_setumei_chk($"{which.Ja}は、最後の%{minutes}%分が消えます。", wide: true),
                    $"{which.En} will lose its last {(minutes == 1 ? "minute" : $"{minutes} minutes")}:"),
            new($"{game.Place}　{played}", $"{game.Place}, {played}"),
        ];
    }
}
