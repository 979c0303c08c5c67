// "Continue" has one game. When another one takes its place, the first is kept beside it, and can be loaded like a file.
// So players who share a computer can take turns: a game that was loaded from there comes back to its own place.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>
    /// The slots of these games: enough for four players, of whom one goes on with "Continue", and for what another one has only looked into.
    /// </summary>
    public static readonly int[] GamesBefore = [4, 5, 6, 7, 8, 9, 10, 11];

    /// <summary>For whoever begins another game. Only when there are more games than places, the one goes with which the least is lost.</summary>
    public static readonly Text ContinueIsKept = new("コンティニューのゲームは、なくなりません。", "The game under Continue is kept.");

    /// <summary>
    /// What a slot holds, and out of which game that was loaded: both are known by their check sums.
    /// All that has come out of the same new game is one story.
    /// </summary>
    readonly record struct Stage(int Slot, int Game, int CameFrom, short Story, long Time, long SideRoad);

    /// <summary>
    /// The running game did not come out of the one that lies in the automatic slot, and is about to take its place. If no other slot holds that, one does now:
    /// the one with which the least is lost. False: it could not be kept.
    /// </summary>
    bool KeepGameBefore()
    {
        List<Stage> stages = ReadStages();
        int before = stages.FindIndex(stage => stage.Slot == AutomaticSlot);
        if (before < 0 || stages.Exists(stage => stage.Slot != AutomaticSlot && stage.Game == stages[before].Game)) return true;
        int[] places = [.. GamesBefore.Where(slot => CanBeRead(RecordOf(slot)))];
        if (places.Length == 0)
        {
            WarnOfWriting();
            return false;
        }
        int place = places.Append(AutomaticSlot).MinBy(slot => LostWith(slot, stages));
        return place == AutomaticSlot || ReadSlot(AutomaticSlot) && WriteSlot(place, slotFlags, slotVariables) > 0;
    }

    List<Stage> ReadStages()
    {
        var stages = new List<Stage>();
        for (int slot = 0; slot < SavedGames.Length; slot++)
            if (ReadSlot(slot))
                stages.Add(new(slot, CheckSum(slotFlags, slotVariables),
                    sint_get(slotVariables, hensu_came_from), slotVariables[hensu_story_mark],
                    PlayTime(slotVariables), 1000L * sint_get(slotVariables, hensu_side_road)));
        return stages;
    }

    /// <summary>Another slot holds what became of this stage when it was loaded and played on.</summary>
    static bool GoesOn(Stage stage, List<Stage> stages) => stages.Exists(other => other.CameFrom == stage.Game);

    /// <summary>
    /// Time played in a slot's game since the player has saved a stage of its story himself, if he has.
    /// Below 0 nothing is lost: the game goes on in another slot, or there is
    /// none. If it goes on in the running game, that must still be written, and until then the power may fail: rather up to a minute of another game is lost.
    /// </summary>
    long LostWith(int slot, List<Stage> stages)
    {
        const long IsOlder = -2, Empty = -1, IsRunning = 60_000;
        int at = stages.FindIndex(stage => stage.Slot == slot);
        if (at < 0) return Empty;
        Stage lost = stages[at];
        if (GoesOn(lost, stages)) return IsOlder;
        if (sint_get(app.scr_hensu, hensu_came_from) == lost.Game) return IsRunning;
        return lost.Time - Math.Max(lost.SideRoad,
            stages.Where(other => other.Slot < Slots && other.Story == lost.Story && other.Story != 0 && other.Time <= lost.Time)
            .Select(other => other.Time).DefaultIfEmpty(0).Max());
    }
}
