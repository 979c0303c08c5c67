// A skill brings another monster to the field: one like its caller, its companion, or out of the circle anybody at all.
using Tollmire.Battle.View;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>What the skill's power means.</summary>
    const int OneOfItsKind = 0, ItsCompanion = 1, Anybody = 2;

    const int FramesOfArrival = 60, FramesOfFailure = 30;

    void CallCompanion()
    {
        int caller = fight.Actor, mode = Used.Power;
        if (!HasRoomForMore())
        {
            NobodyComes();
            return;
        }
        int kind = mode switch { Anybody => NextOfCircle(), ItsCompanion => CompanionOf(FoeOf(caller).no), _ => FoeOf(caller).no };
        Monster dat = mode == OneOfItsKind ? FoeOf(caller).dat : data.Monster(kind);
        int cell = FreeCellFor(dat.Size, mode == Anybody);
        if (cell == Nobody)
        {
            NobodyComes();
            return;
        }

        int idx = NextFoe();
        Fighter enemy = app.btl_chr[idx], like = app.btl_chr[caller];
        FoeOf(idx).dat.Become(dat);
        enemy.size = (short)dat.Size;
        float size = dat.Scale * 4 / 100f;
        enemy.scale = new(size, size, 1);
        if (mode == OneOfItsKind) (enemy.flg2, enemy.scale, enemy.col, enemy.size) = (like.flg2 & Mark2.Variant, like.scale_kp, like.col, like.size);
        enemy.scale_kp = enemy.scale;
        area_emy_idx_set(cell + FirstCell, idx, dat.Size);
        EnterMonster(idx, kind, RatesOfCalled(dat, enemy.flg2, mode), cell + FirstCell);
        FoeOf(idx).tag_thk = DrawHabit(dat.Thinking);
        rules.jskill_chk(idx);
        Arrive(idx, caller);
    }

    /// <summary>Four enemies fit on the field, and large ones take the room of two. Who is alone has nobody to call.</summary>
    bool HasRoomForMore()
    {
        int large = 0;
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
            if (app.btl_chr[idx].hp > 0 && app.btl_chr[idx].size is Whole or Wide or Deep or AtAnEnd) large++;
        return fight.btl_mst_max < Foe.Most - large && fight.btl_emy_max >= 2;
    }

    /// <summary>The endless fight goes up by a level with each call, even if there is no room for whoever hears it.</summary>
    int NextOfCircle()
    {
        const int TopLevel = 98;
        if (fight.btl_toppa_klv == TopLevel) fight.btl_toppa_klv_max_flg = true;
        else fight.btl_toppa_klv++;
        return data.y_mon_idx_tbl2[sys.srnd() % data.y_mon_idx_tbl2.Length];
    }

    int CompanionOf(int monster)
    {
        foreach (int[] pair in data.y_mon_idx_tbl)
            if (pair[0] == monster) return pair[1];
        return Slime;
    }

    int FreeCellFor(int size, bool leavesFirst)
    {
        foreach (byte cell in (ReadOnlySpan<byte>)[0, 1, 6, 7])
            if (!(cell == 0 && leavesFirst) && IsFree(cell, size)) return cell;
        return Nobody;
    }

    /// <summary>The number of a fallen enemy, or a new one, with nothing left of whoever had it; it comes last in the order.</summary>
    int NextFoe()
    {
        int idx = fight.btl_ply_max;
        while (idx < fight.btl_chr_max && app.btl_chr[idx].hp > 0) idx++;
        fight.btl_act_que_tbl[fight.Standing] = (short)idx;
        if (idx < fight.btl_chr_max) fight.btl_chr_death--;
        else
        {
            fight.btl_emy_max++;
            fight.btl_chr_max++;
        }
        fight.btl_mst_max++;
        app.btl_chr[idx] = new();
        app.btl_emy[idx - fight.btl_ply_max] = new();
        return idx;
    }

    void Arrive(int idx, int caller)
    {
        const int Steps = 8;
        fight.btlaniTime = FramesOfArrival;
        view.btl_msg_log_clear();
        view.btl_msg_log_set2(NameOf(idx) + Say("が現れた", " appeared!"), FramesOfArrival);
        snd.Play(BattleView.SomebodyComes);
        turn.btl_moji_flg |= MessageState.Summons;
        view.StepOutOf(idx, caller, Steps);
    }

    void NobodyComes()
    {
        snd.Play(BattleView.NobodyComes);
        fight.attack_hit_flg = false;
        fight.btl_pha = battle_phase_effect_wait;
        view.btl_msg_log_set2(Used.Effect == SkillEffect.CallForHelp || Used.Power == Anybody ? Say("だがうまくいかなかった…", "But it did not work...")
            : Say("だが､来てくれなかった…", "But no one came..."), FramesOfFailure);
    }
}
