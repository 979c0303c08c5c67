// "Continue" has one game. When another one takes its place, the first is kept beside it, and can be loaded like a file.
// So players who share a computer can take turns. Only when there are more games than places one is lost, and the page that leads there says which.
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
    /// Where the game of the automatic slot is kept when <paramref name="next"/> takes its place; there, if nothing is lost with it, or the least.
    /// Lost is the game that has to go for it.
    /// </summary>
    (int Place, Stage? Lost) MakeRoom(List<Stage> stages, Stage? next)
    {
        if (stages.Find(stage => stage.Slot == AutomaticSlot) is not { } before) return (AutomaticSlot, null);
        int[] places = [.. GamesBefore.Where(slot => CanBeRead(RecordOf(slot)))];
        if (places.Length == 0) return (Nowhere, null);
        bool hadSpare = HasSpare(stages);
        int best = places.Prepend(AutomaticSlot)
            .OrderBy(slot => hadSpare && !HasSpare([.. Moved(slot), .. Next()]))
            .ThenBy(slot => LostAt(slot, [.. Moved(slot), .. Next()]))
            .ThenBy(slot => LostAt(slot, Lasting(Moved(slot))))       // the next one is still to be written, and the power may fail
            .ThenBy(slot => In(slot) == null).First();
        return (best, LostAt(best, [.. Moved(best), .. Next()]) > 0 ? In(best) : null);

        Stage? In(int slot) => stages.Find(stage => stage.Slot == slot);
        long LostAt(int slot, List<Stage> then) => In(slot)?.LostWithout(then) ?? 0;
        List<Stage> Moved(int slot) =>
            [.. stages.Where(stage => stage.Slot != slot && stage != before), .. slot == AutomaticSlot ? (Stage[])[] : [before with { Slot = slot }]];
        Stage[] Next() => next == null ? [] : [next with { Slot = AutomaticSlot }];

        bool HasSpare(List<Stage> all) => places.Any(slot => all.Find(stage => stage.Slot == slot) is not { } kept
            || kept.LostWithout(Lasting(all).FindAll(stage => stage != kept)) == 0);
        // The player may write over his own files.
        static List<Stage> Lasting(List<Stage> all) => all.FindAll(stage => stage.Slot >= Slots);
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
        string which = $"{game.Place}, {game.Hours}:{game.Minutes:00}:{game.Seconds:00}";
        long alone = lost.LostWithout(stages.FindAll(stage => stage != lost)), minutes = (alone + Minute - 1) / Minute;
        return
        [
            alone >= lost.Time ? new("場所がもうないので、このゲームが消えます。", "There is no room left. This game will be lost:")
                : new(Data.GameData.skl_setumei_chk($"このゲームの、さいごの%{minutes}%分が消えます。", wide: true),
                    $"The last {(minutes == 1 ? "minute" : $"{minutes} minutes")} of this game will be lost:"),
            lost.Slot == AutomaticSlot ? new($"コンティニュー：{which}", $"Continue: {which}") : new($"前のゲーム：{which}", $"Previous: {which}"),
        ];
    }
}
