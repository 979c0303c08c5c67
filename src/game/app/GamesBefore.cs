// "Continue" has one game. When another one takes its place, the first is kept beside it, and can be loaded like a file.
// So players who share a computer can take turns. Only when there are more games than places one has to go, and the page that leads there says which.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>The slots of eight games, while "Continue" has a ninth. One slot is spare, so that a game is moved before another is written over it.</summary>
    public static readonly int[] GamesBefore = [4, 5, 6, 7, 8, 9, 10, 11, 12];

    /// <summary>The game of the automatic slot, as the player calls it: while he plays it, it is his.</summary>
    (string Ja, string En) Continued => OnTitle || !KeepsItself ? ("コンティニューのゲーム", "The game under Continue") : ("いまのゲーム", "The game you are playing");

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
    /// Where the game under Continue moves when <paramref name="next"/> takes its slot. What lies there is gone; if it stays, it is gone itself.
    /// So it goes where the least is lost, or in danger, or lost by the next move: milliseconds of play that no other saved game has.
    /// </summary>
    (int Place, Stage? Gone, long Lost) MakeRoom(List<Stage> stages, Stage? next)
    {
        if (stages.Find(stage => stage.Slot == AutomaticSlot) is not { } moving) return (AutomaticSlot, null, 0);
        int[] places = [.. GamesBefore.Where(slot => CanBeRead(RecordOf(slot)))];
        if (places.Length == 0) return (Nowhere, null, 0);
        // What is lost for certain, now or by the next move, weighs so much more than what is only in danger. The second keeps a place spare.
        const int Now = 100, Next = 200;
        var moves =
            from place in places.Prepend(AutomaticSlot)
            let gone = stages.Find(stage => stage.Slot == place)
            let then = Then(place)
            let lost = gone?.LostWithout(then) ?? 0
            // The player may write over the file that has it, too; and the power may fail before the next game is written.
            let inDanger = gone == null ? 0 : gone.LostWithout(WithoutFiles(then)) + OnlyThere(gone, stages)
            orderby Now * lost + inDanger + Next * LeastLost(then), gone == null
            select (place, gone, lost);
        return moves.First();

        // What the slots hold when it has moved and the next one is written.
        List<Stage> Then(int place)
        {
            List<Stage> then = stages.FindAll(stage => stage != moving && stage.Slot != place);
            if (place != AutomaticSlot) then.Add(moving with { Slot = place });
            if (next != null) then.Add(next with { Slot = AutomaticSlot });
            return then;
        }

        // Nothing, if a place is spare: it is empty, or all that it holds is elsewhere, too.
        long LeastLost(List<Stage> all) => places.Min(place => all.Find(stage => stage.Slot == place) is { } kept ? OnlyThere(kept, all) : 0);

        static long OnlyThere(Stage stage, List<Stage> all) => stage.LostWithout(WithoutFiles(all.FindAll(other => other != stage)));

        static List<Stage> WithoutFiles(List<Stage> all) => all.FindAll(stage => stage.Slot >= Slots);
    }

    /// <summary>What becomes of the game under Continue and those before it when a new one is begun, or one is loaded from <paramref name="slot"/>.</summary>
    public Text[] WhatIsKept(int? slot = null)
    {
        List<Stage> stages = ReadStages();
        if (!stages.Exists(stage => stage.Slot == AutomaticSlot)) return [];
        var (place, gone, lost) = MakeRoom(stages, stages.Find(stage => stage.Slot == slot));
        // Nobody who has read this writes over the file that alone has it.
        if (place == AutomaticSlot && lost <= 0 && stages.Find(stage => stage.Slot < Slots && gone!.IsIn(stage)) is { Slot: var file })
            return [new($"{Continued.Ja}は、データ．{(char)('１' + file)}にのこります。", $"{Continued.En} is kept in File {1 + file}.")];
        if (gone == null || lost <= 0) return [new($"{Continued.Ja}は、なくなりません。", $"{Continued.En} is kept.")];
        ReadSlot(gone.Slot);
        SlotSummary game = Summarise([]);
        string played = $"{game.Hours}:{game.Minutes:00}:{game.Seconds:00}";
        return [WhatIsLost(gone, lost), new($"{game.Place}　{played}", $"{game.Place}, {played}")];
    }

    /// <summary>A whole game, but for less than a minute, or its last minutes.</summary>
    Text WhatIsLost(Stage gone, long lost)
    {
        const long Minute = 60_000;
        var (ja, en) = gone.Slot == AutomaticSlot ? Continued : ("前のゲーム", "A previous game");
        if (lost > gone.Time - Minute) return new($"空きがないため、{ja}が消えます。", $"{en} will be lost, for want of room:");
        long minutes = (lost + Minute - 1) / Minute;
        return new(Data.GameData.skl_setumei_chk($"{ja}は、最後の%{minutes}%分が消えます。", wide: true),
            $"{en} will lose its last {(minutes == 1 ? "minute" : $"{minutes} minutes")}:");
    }
}
