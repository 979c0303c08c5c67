// Somebody falls, and somebody gets up again.
using Tollmire.Party;

namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>How somebody falls: by damage, by the end of the battle before it began, without a reward, or by running from a fight of the story.</summary>
    public const int Normally = 0, BeforeTheBattle = 1, Unpaid = 2, RunsOff = 3;

    /// <summary>Somebody falls, unless an event keeps him on his feet or he turns out to be a box.</summary>
    public void btl_death_set(int idx, int mode)
    {
        Fighter fallen = Of(idx);
        if (mode == Normally && (flow.btl_event.btl_chr_no_death >> idx & 1) != 0)
        {
            fallen.hp = fallen.hp_write = 1;
            return;
        }
        if (fight.Actor == idx) turn.other_flg |= Course.ActorFell;
        if (mode == Normally && IsBox(idx) && OpensAsBox(idx)) return;

        // What outlives a fall: ways to get up again, and an enemy goes on hovering.
        Mark rises = fallen.flg & Mark.WillRise;
        Mark3 risesLater = fallen.flg3 & Mark3.OutlivesFall;
        bool hovers = fallen.Has(Mark2.Hovers);
        if (hovers && IsMember(idx)) view.btl_fuyuu_pos_reset(idx);
        fallen.hp = fallen.hp_write = 0;
        btl_chr_clear(idx);
        btl_que_chr_del(idx);
        fight.btl_chr_death++;

        if (IsMember(idx)) MemberFalls(idx);
        else EnemyFalls(idx, mode);
        fallen.flg |= rises;
        fallen.flg3 |= risesLater;
        if (!hovers || IsMember(idx)) return;
        fallen.flg2 |= Mark2.Hovers;
        fallen.stat |= Ailment.Hovering;
    }

    void MemberFalls(int idx)
    {
        fight.btl_ply_death++;
        for (int enemy = fight.btl_ply_max; enemy < fight.btl_chr_max; enemy++)
        {
            if (FoeOf(enemy).tag_lock_idx == idx) FoeOf(enemy).tag_lock_idx = -1;
            LetGo(enemy, idx);
        }
        view.btl_animation_req(idx, Motion.Lie);
        turn.death_voi_wait = 20;

        // What the battle had put on top of HP and MP is gone. Only whoever is idle now has half of them: his record knows what he was before it.
        Fighter fallen = Of(idx);
        int part = fallen.Has(Ailment.Idleness) ? 2 : 1;
        fallen.hp_max = Math.Min(fallen.hp_max, fallen.hp_max_kp / part);
        fallen.sp_max = Math.Min(fallen.sp_max, fallen.sp_max_kp / part);
        fallen.sp = fallen.sp_write = Math.Min(fallen.sp_write, fallen.sp_max);
        now_btl_jinkei_type_set();
        if (flow.btl_event.btl_end_chr == idx) TakeAlong(idx);
    }

    /// <summary>Those who stand on somebody's side fall with him.</summary>
    void TakeAlong(int idx)
    {
        var (first, end) = SideOf(idx);
        for (int other = first; other < end; other++)
            if (other != idx && Of(other).hp > 0) btl_death_set(other, Normally);
    }

    /// <summary>An enemy that was provoked by this fighter is free again.</summary>
    void LetGo(int enemy, int provoker)
    {
        if (FoeOf(enemy).atk_tag == provoker) Of(enemy).flg2 &= ~(Mark2.Provoked | Mark2.HalfProvoked);
    }

    void EnemyFalls(int idx, int mode)
    {
        const int Leader = 1, FramesSeen = 40;
        Foe foe = FoeOf(idx);
        fight.btl_mst_max--;
        flow.area_data_del(idx);
        if (mode != Unpaid) TakeReward(idx);
        Of(idx).flg |= Mark.Dying;
        fight.btldeathTime = FramesSeen;
        if (foe.no == Leader || flow.btl_event.btl_end_chr == idx) TakeAlong(idx);
        CountForQuests(foe.no);
        if (!IsBox(idx)) view.btl_emy_animation_req(idx, "death");      // that one stands there empty
    }

    /// <summary>Quests that ask for so many monsters count them.</summary>
    void CountForQuests(int monster)
    {
        const int Active = 1, Needed = 2, Count = 3, Monster = 4;
        short[,] quests = data.sub_quest_mon_cnt;
        for (int i = 0; i < quests.GetLength(0); i++)
        {
            if (app.scr_flg[quests[i, Active]] != 1 || quests[i, Monster] != monster) continue;
            ref sbyte count = ref app.scr_flg[quests[i, Count]];
            if (count < quests[i, Needed]) count++;
            return;
        }
    }

    /// <summary>A box that is struck opens first, and falls only when it is struck again.</summary>
    bool OpensAsBox(int idx)
    {
        Foe foe = FoeOf(idx);
        if (foe.kibako_open_chr_flg) return false;
        string shut = flow.NameOf(idx);
        foe.kibako_open_chr_flg = true;
        foe.name = Say(data.monster_name_tbl[foe.no]);
        fight.steal_msg.Enqueue(Say($"{shut}があいた。{foe.name}だ！", $"{shut} opens: {foe.name}!"));

        // It has no more than that, or its friends would heal it.
        Fighter box = Of(idx);
        box.hp = box.hp_write = box.hp_max = 1;
        view.btl_emy_animation_req(idx, "act01");
        return true;
    }

    /// <summary>Gets somebody up with so many percent of the HP; 0 gives as many as there can be.</summary>
    public void revival_set(int idx, int dat)
    {
        Fighter risen = Of(idx);
        risen.hp = risen.hp_write = dat < 1 ? Math.Min(12_000, risen.hp_max) : (int)Math.Max((long)dat * risen.hp_max / 100, 1);
        risen.flg &= Mark.WillRise;
        risen.flg2 &= Mark2.Variant;
        risen.flg3 &= Mark3.OutlivesFall;
        risen.stat &= Ailment.Idleness;

        fight.btl_act_que_tbl[fight.Standing] = (short)idx;
        fight.btl_chr_death--;
        if (IsMember(idx))
        {
            if (risen.vector) view.TurnFighter(idx, away: false);
            fight.btl_ply_death--;
            view.btl_chr_wait_motion_reset(idx);
            now_btl_jinkei_type_set();
        }
        else EnemyRises(idx);
        jskill_chk(idx);
    }

    void EnemyRises(int idx)
    {
        Foe foe = FoeOf(idx);
        float size = foe.dat.Scale * 4 / 100f;
        Of(idx).scale = Of(idx).scale with { X = size, Y = size };
        view.TurnFighter(idx, away: false);
        view.btl_emy_animation_req(idx, "wait00");
        fight.btl_mst_max++;
        foe.death_turn = 0;
        foe.zoku = foe.dat.Kind;
        flow.area_emy_idx_set(Of(idx).area, idx, Of(idx).size);
        Array.Clear(foe.ev_cnt);
        Array.Clear(foe.ev_chk);
    }

    /// <summary>How somebody begins: at the start of the battle, and after getting up.</summary>
    public void jskill_chk(int idx)
    {
        Fighter fighter = Of(idx);
        if (IsMember(idx))
        {
            if (Worn(idx, Gear.Floats) != 0) Hover(idx, 5);
            if (Worn(idx, Gear.Doomed) != 0) dcount_dat_set(idx, sys.srnd() % 2 * 2 + 3);
        }
        else
        {
            Monster monster = FoeOf(idx).dat;
            if (monster.Is(MonsterMark.ActsTwice)) fighter.flg2 |= Mark2.ActsTwice;
            if (monster.Is(MonsterMark.Hovers)) Hover(idx, Counter.Never);
            if (monster.Is(MonsterMark.ReflectsMagic))
            {
                fighter.flg |= Mark.ReflectsMagic;
                stat_counter_set(idx, Timed.MagicMirror, 5, 5);
            }
        }

        // The last ranks of the arena end every match after some turns.
        int rounds = IsArena ? ArenaMatch switch { 6 => 9, 7 => 7, 8 => 5, _ => 0 } : 0;
        if (rounds != 0) dcount_dat_set(idx, rounds);
    }

    void Hover(int idx, int rounds)
    {
        Of(idx).flg2 |= Mark2.Hovers;
        Of(idx).stat |= Ailment.Hovering;
        stat_counter_set(idx, Timed.Hovering, rounds, rounds);
    }

    bool IsArena => app.scr_flg[flg_arena_fight] != 0;
    int ArenaMatch => 3 * app.scr_hensu[hensu_arena_grade] + app.scr_hensu[hensu_arena_rank];

    /// <summary>Looks anew which effects the standing followers give the team.</summary>
    public void now_btl_jinkei_type_set()
    {
        Span<int> jobs = [-1, -1, -1];
        int count = 0;
        for (int i = 0; i < fight.btl_ply_max && count < jobs.Length; i++)
            if (Of(i).hp_write > 0 && Of(i).shokugyou != CharacterRecord.HeroJob) jobs[count++] = Of(i).shokugyou;
        party.get_party_effect_sub(jobs[0], jobs[1], jobs[2], teamEffects);
        (fight.btl_jinkei_type, fight.btl_jinkei_type2) = (teamEffects[0], teamEffects[1]);
        flow.jinkei_para_set();
    }

    readonly short[] teamEffects = new short[2];
}
