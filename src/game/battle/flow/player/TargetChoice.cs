// At whom a member's command is aimed.
using Tollmire.Battle.View;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    public readonly TargetWindow targets = new(game);

    /// <summary>Among the enemies it begins with the one at whom the party has aimed last.</summary>
    void Aim(bool enemies)
    {
        fight.btl_pha = enemies ? battle_phase_target_enemy : battle_phase_target_ally;
        input.SoftKeys(Caption.Return);
        targets.Open(enemies, enemies && fight.last_aim >= 0 ? fight.btl_ply_max + fight.last_aim : -1);
    }

    void ChooseTarget()
    {
        input.SoftKeys(Caption.Return);
        if (input.Pressed(_KEY_DIR_SOFT1)) LeaveTargets();
        else if (targets.Step())
        {
            snd.Play(sound_id_decide);
            GiveAimed(targets.Chosen);
        }
    }

    void GiveAimed(int target)
    {
        if (fight.IsEnemy(target)) (fight.last_aim, fight.aims[fight.Actor]) = (target - fight.btl_ply_max, app.btl_chr[target]);
        EndAiming();
        if (fight.btl_com_dat == ActionKind.Item) Give(CommandCode.Item, turn.item, target);
        else if (fight.btl_com_dat == ActionKind.Attack) Give(CommandCode.Attack, 0, target);
        else Give(CommandCode.Skill, turn.skillIdxSta, target);
    }

    /// <summary>
    /// Whoever does the same again aims by himself, if the enemy still stands at whom he has aimed last, or if there is nothing to choose.
    /// Which friend needs something he asks.
    /// </summary>
    void AimAgain()
    {
        if (fight.btl_pha != battle_phase_target_enemy) return;
        int last = Array.IndexOf(app.btl_chr, fight.aims[fight.Actor]);
        bool stands = last >= 0 && rules.CanAimAt(last);
        if (stands) targets.Open(enemies: true, last);
        if (stands || targets.ReachesAll) GiveAimed(targets.Chosen);
    }

    /// <summary>Back to where the player came from: the list, with the cursor where it was, or the command window.</summary>
    void LeaveTargets()
    {
        snd.Play(sound_id_cancel);
        EndAiming();
        fight.btl_pha = battle_phase_decide;
        if (fight.btl_com_dat == ActionKind.Item) OpenItems(turn.item);
        else if (fight.btl_com_dat != ActionKind.Attack) OpenSkills(turn.skillIdxSta);
        turn.skillIdxSta = 0;
        turn.item = -1;
    }

    void EndAiming()
    {
        rules.btl_target_reset();
        view.btl_chr_icade_reset();
    }
}
