// Where the choice of a target begins, and who takes the place of one who has fallen in the meantime.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Puts the cursor on the first target of the skill in use, among the enemies (1) or the party.</summary>
    public void fast_tag_set(int mode) => fast_tag_set_sub(mode, false, Used.Target);

    /// <summary>The same for any kind of target; or only lists the targets, as the cursor stands.</summary>
    public void fast_tag_set_sub(int mode, bool keep, TargetKind target)
    {
        btl_target_reset();
        if (mode != 0)
        {
            bool inFront = target is TargetKind.Front or TargetKind.FrontOthers;
            if (!keep) turn.selUse = FirstEnemy(inFront) - fight.btl_ply_max;
            turn.area_check = (sbyte)(Of(fight.btl_ply_max + turn.selUse).area - 4);
            if (target == TargetKind.Row) LookBehindWideEnemy();
            skl_target_set_sub(fight.btl_ply_max + turn.selUse, target);
            return;
        }

        if (!keep) turn.selUse = FirstMember(target);
        if (AimsAtFallen) btl_target_set(turn.selUse);
        else skl_target_set_sub(turn.selUse, target);
        turn.area_check = (sbyte)Of(turn.selUse).area;
    }

    internal int FirstEnemy(bool inFront)
    {
        foreach (sbyte idx in fight.area_emy_idx_tbl)
            if (idx != -1 && Of(idx).hp > 0 && (!inFront || Of(idx).pos == 0)) return idx;
        return fight.btl_ply_max;
    }

    /// <summary>When nobody stands behind the left half of a wide enemy but somebody behind the right one, that line reaches both.</summary>
    void LookBehindWideEnemy()
    {
        if (Of(fight.btl_ply_max + turn.selUse).size != TwoWide || living_chr_get(1) < 2) return;
        if (StandsOn(turn.area_check + 3) != -1 || StandsOn(turn.area_check + 6) != -1) return;
        turn.area_check++;
        int behind = StandsOn(turn.area_check + 3);
        if (behind == -1) behind = StandsOn(turn.area_check + 6);
        if (behind == -1) return;
        turn.selUse = behind - fight.btl_ply_max;
        turn.area_check = (sbyte)(Of(behind).area - 4);
    }

    int StandsOn(int cell)
    {
        int idx = area_emy_idx_get(cell + 4);
        return idx != -1 && Of(idx).hp > 0 ? idx : -1;
    }

    /// <summary>What is chosen gets somebody up.</summary>
    bool AimsAtFallen
    {
        get
        {
            return fight.btl_com_dat == ActionKind.Item ? turn.item != -1 && data.Item(turn.item).ReachesFallen
                : fight.btl_com_dat == ActionKind.Magic && Used.Effect == SkillEffect.ReviveFallen;
        }
    }

    int FirstMember(TargetKind target)
    {
        if (target == TargetKind.Self || Used.Param == SkillWord.Itself) return fight.Actor;
        if (target == TargetKind.Leader) return yuusya_idx_get();
        bool fallen = AimsAtFallen, inFront = target is TargetKind.Front or TargetKind.OneInFront or TargetKind.FrontOthers;
        int first = turn.selUse;
        for (int i = fight.btl_ply_max - 1; i >= 0; i--)
            if (Of(i).hp > 0) first = i;
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (Of(i).hp > 0 != fallen && (fallen || !inFront || Of(i).pos == 0)) return i;
        return first;
    }

    /// <summary>The one who is meant, or another one of that side when that one has fallen: the first (0) or any (1).</summary>
    public int target_reset(int idx, int mode)
    {
        if (Of(idx).hp > 0) return idx;
        var (first, end) = SideOf(idx);
        if (mode == 0) return FirstStanding(first, end);
        for (bool any = true; any;)
        {
            any = false;
            for (int i = first; i < end; i++)
            {
                if (Of(i).hp < 1) continue;
                if (Roll() < 50) return i;
                any = true;
            }
        }
        return first;
    }

    /// <summary>Members come in their order, enemies by their cells. A box is left alone as long as there is somebody else.</summary>
    int FirstStanding(int first, int end)
    {
        const int Last = 100;
        int found = 0, place = int.MaxValue;
        for (int i = first; i < end; i++)
        {
            int own = IsMember(i) ? i : IsBox(i) ? Last : Of(i).area;
            if (Of(i).hp > 0 && own < place) (found, place) = (i, own);
        }
        return found;
    }
}
