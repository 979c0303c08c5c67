// Whether the field is the player's, and whether it was so just before.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>Nothing else has the player's attention.</summary>
    public bool FieldIsFree => !script.Scr_lock_chk() && talk.scr_msg_wait == MessageWait.None && draw.efe_wait_pha == 0 && !hero.VehicleMoves
        && (hero.Self.flg & CharacterMark.OnBelt) == 0;

    /// <summary>The last step in which it was.</summary>
    int freeAt;

    /// <summary>What the player presses may still have been meant for it.</summary>
    public bool FieldWasJustFree => !input.HasSeen(freeAt, isKnown: true);

    /// <summary>The last step in which a scene was being skipped. The same key opens the menu, and who pressed it once more only wanted to skip.</summary>
    int skippedAt = int.MinValue / 2;
    public bool SceneWasJustSkipped => !input.HasSeen(skippedAt, isKnown: true);

    /// <summary>A lever or a change of heroes holds the field for some steps and shows nothing. Its buttons and the small map stay, and sleep.</summary>
    bool IsHeldForAMoment => input.Steps - freeAt <= Moment && !FieldIsFree && talk.Shown == null && talk.scr_msg_wait == MessageWait.None
        && draw.efe_wait_pha == 0 && !draw.efe_runs;
    const int Moment = 4;
}
