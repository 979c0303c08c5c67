// Whom an action reaches: a list of fighters, in which somebody may stand twice.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Sizes on the enemies' grid: all cells, two side by side, two behind each other, two by two.</summary>
    public const int WholeGrid = 2, TwoWide = 3, TwoDeep = 4, TwoByTwo = 8;

    public void btl_target_reset()
    {
        turn.reflect_cnt = turn.reflect_cnt_keep = 0;
        Array.Fill(fight.btl_tag_set_tbl, (short)-1);
        fight.tag_set_idx_max = 0;
    }

    public bool target_set_chk(int idx) => fight.btl_tag_set_tbl.AsSpan(0, fight.tag_set_idx_max).Contains((short)idx);

    /// <summary>Adds somebody, or who steps in for him, or the actor when the magic is thrown back. Gives the one who is reached.</summary>
    public int btl_target_set(int idx, bool show = false)
    {
        int free = Array.IndexOf(fight.btl_tag_set_tbl, (short)-1);
        if (free < 0) return idx;
        if (fight.btl_pha is not (battle_phase_target_ally or battle_phase_target_enemy))
        {
            if (IsMember(idx) && idx != fight.Actor && CanBeCovered) idx = Cover(idx);
            if (idx != fight.Actor && reflect_chk(idx)) idx = Reflect(idx, show);
        }
        fight.btl_tag_set_tbl[free] = (short)idx;
        fight.tag_set_idx_max = (short)Math.Max(fight.tag_set_idx_max, free + 1);
        return idx;
    }

    int Reflect(int idx, bool show)
    {
        const int Mirror = 247;
        if (show) view.effect_request(Mirror, idx, 0);
        turn.reflect_cnt += 5;
        return fight.Actor;
    }

    /// <summary>Lists everybody whom an action reaches that is aimed at one.</summary>
    public void skl_target_set_sub(int idx, TargetKind tag, bool show = false)
    {
        if (fight.btl_com_dat == ActionKind.Attack && IsMember(fight.Actor)) tag = ReachOfBlow(fight.Actor);
        var (first, end) = tag is TargetKind.Everybody or TargetKind.EverybodyAtRandom ? (0, fight.btl_chr_max) : SideOf(idx);
        for (int i = first; i < end; i++)
            if (IsReached(i, idx, tag)) btl_target_set(i, show);
    }

    TargetKind ReachOfBlow(int idx) =>
        Worn(idx, Gear.ReachesAll) != 0 ? TargetKind.Side
        : Worn(idx, Gear.ReachesColumn) != 0 ? TargetKind.Row
        : Worn(idx, Gear.ReachesRow) != 0 ? TargetKind.Column : TargetKind.One;

    bool IsReached(int i, int idx, TargetKind kind) => kind switch
    {
        TargetKind.One or TargetKind.OneInReach or TargetKind.Self or TargetKind.Leader or TargetKind.OneInFront => i == idx,
        TargetKind.Front or TargetKind.FrontOthers => (Of(i).pos == 0 || Of(i).size == WholeGrid) && Of(i).hp > 0,
        TargetKind.Row or TargetKind.RowOthers => IsMember(idx) ? i == idx : InLine(i, Of(idx).area) && zen_tag_chk(i),
        TargetKind.Column or TargetKind.ColumnOthers => AtDistance(i, idx) && zen_tag_chk(i),
        _ => zen_tag_chk(i),
    };

    /// <summary>An enemy stands in the same line of the screen, with one of its cells.</summary>
    bool InLine(int i, int area)
    {
        int line = (area - 4) % 3, own = (Of(i).area - 4) % 3;
        return own == line || own == line - 1 && Of(i).size is TwoWide or TwoByTwo;
    }

    /// <summary>Somebody stands as far away as another one, with one of his cells.</summary>
    bool AtDistance(int i, int idx) =>
        Of(i).pos == Of(idx).pos || Of(i).size == WholeGrid || Of(i).size == TwoDeep && (Of(i).area - 1) / 3 == (Of(idx).area - 4) / 3;

    /// <summary>Somebody can be one of many targets of the action that is set up.</summary>
    public bool zen_tag_chk(int idx)
    {
        const int NotFirst = -10;
        Skill skill = Used;
        bool raises = skill.Effect == SkillEffect.ReviveFallen, stands = Of(idx).hp > 0;
        bool fits = stands ? !raises : raises && Of(idx).hp < 1 || skill.Effect is SkillEffect.ReviveWhole or SkillEffect.Revive;
        if (!fits || skill.Param == SkillWord.Others && idx == fight.Actor || skill.Param2 == NotFirst && idx == 0) return false;
        if (turn.skillIdxSta >= FirstMonsterSkill || idx != fight.Actor || skill.Kind == SkillKind.Support) return true;
        return !skill.IsForOthers;
    }

    /// <summary>A blow of the actor reaches this one: nobody stands before him.</summary>
    public bool btl_atk_chk(int tag)
    {
        Fighter target = Of(tag);
        if (IsMember(tag) || target.pos == 0 || target.size == WholeGrid) return true;
        if (fight.btl_com_dat == ActionKind.Attack && ReachOfBlow(fight.Actor) is TargetKind.Side or TargetKind.Row && Worn(fight.Actor, Gear.ReachesRow) == 0)
            return true;
        int cell = target.area - 4;
        return IsOpen(cell, target.pos) || target.size == TwoWide && IsOpen(cell + 1, target.pos);
    }

    bool IsOpen(int cell, int row)
    {
        for (; row > 0; row--)
            if (fight.area_emy_idx_tbl[cell -= 3] != -1) return false;
        return true;
    }

    /// <summary>Who stands on a cell: 0 to 3 of the party, 4 to 12 of the enemies' grid; -1 nobody.</summary>
    public int area_emy_idx_get(int area) => area switch
    {
        < 4 => Math.Min(area, (int)fight.btl_ply_max),
        <= 12 => fight.area_emy_idx_tbl[area - 4],
        _ => fight.btl_ply_max,
    };
}
