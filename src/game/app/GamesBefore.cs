// "Continue" has one game. When another one takes its place, the first is kept beside it, and can be loaded like a file.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>The slots of these games.</summary>
    public static readonly int[] GamesBefore = [4, 5, 6];

    /// <summary>What a slot holds. All that has come out of the same new game is one story.</summary>
    readonly record struct Stage(int Slot, short Story, long Time);

    /// <summary>
    /// The running game did not come out of the one that lies in the automatic slot, and is about to take its place. If no other slot holds that, one does now:
    /// an empty one, or the one with which the least is lost. False: it could not be kept.
    /// </summary>
    bool KeepGameBefore()
    {
        if (!ReadSlot(AutomaticSlot)) return true;
        int game = CheckSum(slotFlags, slotVariables);
        var stages = new List<Stage>();
        for (int slot = 0; slot < SavedGames.Length; slot++)
        {
            if (!ReadSlot(slot)) continue;
            if (slot != AutomaticSlot && CheckSum(slotFlags, slotVariables) == game) return true;
            stages.Add(new(slot, slotVariables[hensu_story_mark], PlayTime(slotVariables)));
        }
        int place = GamesBefore.Append(AutomaticSlot).MinBy(slot => LostWith(slot, stages));
        return place == AutomaticSlot || ReadSlot(AutomaticSlot) && WriteSlot(place, slotFlags, slotVariables) > 0;
    }

    /// <summary>Time played in a slot's game since the stage of its story before that, if another slot has one; -1 for an empty slot.</summary>
    static long LostWith(int slot, List<Stage> stages)
    {
        int at = stages.FindIndex(stage => stage.Slot == slot);
        if (at < 0) return -1;
        Stage lost = stages[at];
        return lost.Time - stages.Where(other => other.Slot != slot && other.Story == lost.Story && other.Story != 0 && other.Time <= lost.Time).Select(other => other.Time).DefaultIfEmpty(0).Max();
    }
}
