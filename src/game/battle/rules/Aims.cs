// Whom the player may aim at with the command that he has chosen.
namespace Tollmire.Battle.Rules;

/// <summary>Why somebody can't be aimed at: an event forbids it, he stands too far back, or he would have to use the skill on himself.</summary>
public enum Refusal { None, Barred, OutOfReach, User }

public sealed partial class BattleRules
{
    /// <summary>What is thrown reaches whom its skill reaches.</summary>
    TargetKind AimOf(int item) => data.Item(item).Use == UseKind.Throw ? Used.Target : (TargetKind)data.item_effect_no_tbl[item][1];

    /// <summary>Whom the chosen command reaches around the one who is aimed at.</summary>
    public TargetKind Aim => fight.btl_com_dat switch
    {
        ActionKind.Attack => ReachOfBlow(fight.Actor),
        ActionKind.Item => AimOf(turn.item),
        _ => Used.Target,
    };

    /// <summary>The skill is meant for the party.</summary>
    public static bool IsForFriends(Skill skill) => skill.Kind is SkillKind.Healing or SkillKind.Support && skill.Target != TargetKind.Everybody;

    /// <summary>It serves its user, whatever the player says.</summary>
    public static bool IsForSelf(Skill skill) => skill.Target == TargetKind.Self || skill.Param == SkillWord.Itself;

    public bool CanAimAt(int idx)
    {
        if (IsBarred(idx)) return false;
        if (!IsMember(idx)) return Of(idx).hp > 0 && ReachesEnemy(idx);
        return fight.btl_com_dat == ActionKind.Item ? Helps(turn.item, idx) : Helps(Used, idx);
    }

    /// <summary>Why the player can't aim at somebody who stands; none for whoever he can aim at, or who has no use for the command.</summary>
    public Refusal RefusalOf(int idx)
    {
        if (Of(idx).hp < 1) return Refusal.None;
        if (IsBarred(idx)) return Refusal.Barred;
        if (!IsMember(idx)) return ReachesEnemy(idx) ? Refusal.None : Refusal.OutOfReach;
        return fight.btl_com_dat != ActionKind.Item && idx == fight.Actor && !HelpsUser(Used) ? Refusal.User : Refusal.None;
    }

    /// <summary>An event lets the player aim at others only.</summary>
    bool IsBarred(int idx) => flow.btl_event.btl_menu_sel_chr is not 0 and var allowed && (allowed >> idx & 1) == 0;

    bool ReachesEnemy(int idx)
    {
        if (fight.btl_com_dat == ActionKind.Attack || Used.Target is TargetKind.OneInReach or TargetKind.OneInFront) return btl_atk_chk(idx);
        return Used.Target is not (TargetKind.Front or TargetKind.FrontOthers) || Of(idx).pos == 0 || Of(idx).size == WholeGrid;
    }

    /// <summary>What gets somebody up is for the fallen alone, a good breakfast for everybody.</summary>
    bool Helps(int item, int idx) => Of(idx).hp > 0 ? data.Item(item).Use != UseKind.GetUp : data.Item(item).ReachesFallen;

    bool Helps(Skill skill, int idx)
    {
        if (skill.Effect == SkillEffect.ReviveFallen) return Of(idx).hp < 1;
        if (Of(idx).hp < 1 && skill.Effect is not (SkillEffect.Revive or SkillEffect.ReviveWhole)) return false;
        if (idx == fight.Actor && !HelpsUser(skill)) return false;
        return skill.Target switch
        {
            TargetKind.Leader => idx == yuusya_idx_get(),
            TargetKind.Front or TargetKind.FrontOthers => Of(idx).pos == 0,
            _ => true,
        };
    }

    /// <summary>Nobody protects himself or sends himself back. Where others are meant, one of them must stand.</summary>
    bool HelpsUser(Skill skill)
    {
        const int ToTheBack = -1;
        bool others = skill.Kind != SkillKind.Support
            && skill.Target is TargetKind.SideOthers or TargetKind.ColumnOthers or TargetKind.RowOthers or TargetKind.FrontOthers;
        bool alone = living_chr_get(0) <= 1;
        return skill.Param != SkillWord.Others && !(others && alone) && skill.Effect switch
        {
            SkillEffect.Protect or SkillEffect.BringOthersForward => skill.Target != TargetKind.One && !alone,
            SkillEffect.SendBack => skill.Param != ToTheBack,
            _ => true,
        };
    }

    /// <summary>1 when the chosen command could be turned to the other side as well, and would find somebody of the party there.</summary>
    public int tag_emy_chr_chg_chk()
    {
        const ItemDoes OneSided = ItemDoes.GetsUp | ItemDoes.FindsMore | ItemDoes.MakesWhole;
        if (fight.btl_com_dat == ActionKind.Item) return ((ItemDoes)data.item_effect_no_tbl[turn.item][2] & OneSided) == 0 ? 1 : 0;
        if (fight.btl_com_dat is not (ActionKind.Magic or ActionKind.Strength)) return 1;
        Skill skill = Used;
        bool others = skill.IsForOthers || skill.Target == TargetKind.EverybodyAtRandom;
        if (others && living_chr_get(0) <= 1 && party.skill_job_get(turn.skillIdxSta) >= 0 && turn.skillIdxSta < FirstMonsterSkill) return 0;
        if (skill.Target is TargetKind.Self or TargetKind.Leader || skill.Effect is SkillEffect.ReviveFallen or SkillEffect.Revive
            or SkillEffect.ReviveWhole or SkillEffect.RiseOnce or SkillEffect.Protect or SkillEffect.StrongBlows) return 0;
        bool inFront = skill.Target is TargetKind.Front or TargetKind.OneInFront or TargetKind.FrontOthers;
        return !inFront || chr_forward_get(0) > 0 ? 1 : 0;
    }

    /// <summary>The skill serves others, and nobody else stands.</summary>
    public bool FindsOnlyUser(Skill skill) => IsForFriends(skill) && !IsForSelf(skill) && living_chr_get(0) <= 1 && !HelpsUser(skill);

    /// <summary>There is somebody at whom a skill can be aimed.</summary>
    public bool HelpsAnybody(Skill skill)
    {
        if (!IsForFriends(skill) || IsForSelf(skill)) return true;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (Helps(skill, idx)) return true;
        return false;
    }
}
