// "Continue" has one game. When another one takes its place, the first is kept beside it, and can be loaded like a file.
// So players who share a computer can take turns. Only when there are more games than places one is lost, and the page that leads there says which.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>The slots of eight games, while "Continue" has a ninth. One slot is spare, so that a game is moved before another is written over it.</summary>
    public static readonly int[] GamesBefore = [4, 5, 6, 7, 8, 9, 10, 11, 12];

    static readonly Text continueIsKept = new("コンティニューのゲームは、なくなりません。", "The game under Continue is kept.");

    /// <summary>The running game did not come out of the one that has the automatic slot, and is about to take its place. False: that one could not be kept.</summary>
    bool KeepGameBefore()
    {
        int place = MakeRoom(ReadStages(), StageIn(app.scr_flg, app.scr_hensu)).Place;
        if (place == Nowhere) WarnOfWriting();
        return place == AutomaticSlot || place != Nowhere && ReadSlot(AutomaticSlot) && WriteSlot(place, slotFlags, slotVariables) > 0;
    }

    const int Nowhere = -1;

    /// <summary>
    /// Where the game of the automatic slot is kept when <paramref name="next"/> takes its place; it stays where it is if that is not needed, or not worth it.
    /// Lost is the game that has to go for it, the one with which the least is lost.
    /// </summary>
    (int Place, Stage? Lost) MakeRoom(List<Stage> stages, Stage? next)
    {
        Stage? before = stages.Find(stage => stage.Slot == AutomaticSlot);
        if (before == null || stages.Exists(other => other != before && other.Game == before.Game)) return (AutomaticSlot, null);
        // What is kept elsewhere, too, goes before an empty slot is taken.
        int[] places = [.. GamesBefore.Where(slot => CanBeRead(RecordOf(slot))).OrderBy(slot => !stages.Exists(stage => stage.Slot == slot))];
        if (places.Length == 0) return (Nowhere, null);
        List<Stage> then = next == null ? stages : [.. stages, next];
        int spare = places.MinBy(slot => LostWith(slot, stages));
        bool isSpare = LostWith(spare, stages) == 0;
        int least = places.Append(AutomaticSlot).Where(slot => !isSpare || slot != spare && StaysSpare(without: slot)).MinBy(slot => LostWith(slot, then));
        if (LostWith(least, then) > 0) return (least, stages.Find(stage => stage.Slot == least));
        return (isSpare ? spare : least, null);

        bool StaysSpare(int without) => LostWith(spare, then.FindAll(stage => stage.Slot != without)) == 0;
    }

    /// <summary>Time played that is in this slot alone.</summary>
    static long LostWith(int slot, List<Stage> stages) => stages.Find(stage => stage.Slot == slot) is { } lost ? lost.Time - lost.KeptIn(stages) : 0;

    /// <summary>What becomes of the game under Continue and those before it when a new one is begun, or one is loaded from <paramref name="slot"/>.</summary>
    public Text[] WhatIsKept(int? slot = null)
    {
        const long Minute = 60_000;
        List<Stage> stages = ReadStages();
        if (!stages.Exists(stage => stage.Slot == AutomaticSlot)) return [];
        Stage? next = stages.Find(stage => stage.Slot == slot);
        if (MakeRoom(stages, next == null ? null : next with { Slot = Nowhere }).Lost is not { } lost) return [continueIsKept];
        ReadSlot(lost.Slot);
        SlotSummary game = Summarise([]);
        string which = $"{game.Place}, {game.Hours}:{game.Minutes:00}:{game.Seconds:00}";
        long minutes = (LostWith(lost.Slot, stages) + Minute - 1) / Minute;
        return
        [
            lost.KeptIn(stages) <= 0 ? new("場所がもうないので、このゲームが消えます。", "There is no room left. This game will be lost:")
                : new(Data.GameData.skl_setumei_chk($"このゲームの、さいごの%{minutes}%分が消えます。", wide: true),
                    $"The last {(minutes == 1 ? "minute" : $"{minutes} minutes")} of this game will be lost:"),
            lost.Slot == AutomaticSlot ? new($"コンティニュー：{which}", $"Continue: {which}") : new($"前のゲーム：{which}", $"Previous: {which}"),
        ];
    }
}
