// What a battle has brought: team effects, skills and things raise it, then it is shared out. Experience and job points go to everybody
// who stands, in a team or not; the members of the teams see their new levels and ranks one by one on the result screen.
using Tollmire.Battle.View;
using Tollmire.Party;
using static Tollmire.Battle.Rules.BattleRules;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Settles the spoils of a battle that was won. Gold and things are taken at once, the rest is counted on the result screen.</summary>
    public void btl_pha_result_ini_set()
    {
        btl_party_return();
        btl_eve_work_init();
        RaiseRewards();
        TakeItems();
        party.hen_gold_add(fight.btl_get_gold);
        party.hen_gold_add(fight.btl_get_gold_bonus);
        if (fight.btl_short_cut_num < Overwhelming) CountVictory();
        fight.btl_pha = battle_phase_result;
    }

    void RaiseRewards()
    {
        long won = fight.btl_get_gold, wonMore = fight.btl_get_gold_bonus;
        long exp = fight.btl_get_exp, expMore = fight.btl_get_exp_bonus;
        int traders = 0;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (app.btl_chr[idx].hp > 0 && party.skill_syuutoku_chk(party.CharacterOf(idx), (int)Talent.BusinessMindset) != 0) traders++;

        bool escort = rules.TeamHas(TeamEffect.Escort);
        long gold = Math.Min(MostSpoils, won - (escort ? won * 15 / 100 : 0) + won * 20 * traders / 100);
        long more = Math.Min(MostSpoils, wonMore - (escort ? wonMore * 15 / 100 : 0) + wonMore * 20 * traders / 100);
        more = Math.Min(MostSpoils, more + gold * rules.Worn(-1, Gear.MoreGold) / 100);
        if (rules.TeamHas(TeamEffect.Backup)) expMore += exp / 5 + expMore / 5;
        if (rules.TeamHas(TeamEffect.TimeToPay)) more = gold + 2 * more;
        if (HasEither(TeamEffect.GoldDigger)) more += gold / 2 + more / 2;

        // Monsters that a skill has called bring everything twice.
        int points = Math.Min(MostSkillPoints, fight.btl_get_skill_point), pointsMore = fight.btl_get_skill_point_bonus;
        if (hero.encounters.emy_call_btl_flg) (expMore, more, pointsMore) = (expMore + exp, more + gold, pointsMore + points);

        (fight.btl_get_exp, fight.btl_get_exp_bonus) = ((int)exp, (int)Math.Min(MostSpoils, expMore));
        (fight.btl_get_gold, fight.btl_get_gold_bonus) = ((int)gold, (int)Math.Min(MostSpoils, more));
        (fight.btl_get_skill_point, fight.btl_get_skill_point_bonus) = (points, Math.Min(MostSkillPoints, pointsMore));
    }

    /// <summary>Things of which there are enough already stay behind, though they are told.</summary>
    void TakeItems()
    {
        foreach (Drop drop in fight.getItem.AsSpan(0, fight.get_item_cnt))
            if (party.get_have_item_num(drop.item, 0) < MostHeld) party.item_chk(drop.item, Add);
    }

    /// <summary>Every third victory brings a point.</summary>
    void CountVictory()
    {
        const short OnePoint = 323;
        ref sbyte won = ref app.sys_save[Setting.BattlesWon];
        if (++won < 3) return;
        won = 0;
        shop.kakin_point_add(1, 0);
        if (fight.get_item_cnt < fight.getItem.Length) fight.getItem[fight.get_item_cnt++] = new(OnePoint, 0, 0);
    }

    /// <summary>Experience for a member of the roster.</summary>
    public void exp_dat_set(int member, int num)
    {
        int chr = app.scr_hensu[Roster + member], place = party.btl_party_idx(chr);
        if (party.Member(chr).Hp < 1) return;
        num += num * MoreExperienceFor(place);

        ref readonly Member record = ref party.Member(chr);
        int missing = record.NextLevel - num;
        while (missing <= 0)
        {
            int waiting = place < 0 ? 0 : party.lvup_cnt[0][place];
            if (party.lv_up_cap_chk(chr, record.Level + waiting + 1, 0))
            {
                missing = 0;
                break;
            }
            if (place < 0) party.ReachLevel(chr, record.Level + 1, KeepHp);
            else
            {
                waiting = ++party.lvup_cnt[0][place];
                var (x, y) = view.CardOf(place);
                view.draw_2d_req(BattleView.NewLevel, x + BattleView.CardWidth / 2 + sys.screen_ofx, y + 23 + sys.screen_ofy);
            }
            missing += data.ply_next_lv[record.Level + waiting];
        }
        party.GainExperience(chr, num, missing);
    }

    /// <summary>How many times more experience somebody gets by what his leader wears.</summary>
    int MoreExperienceFor(int place) => LeaderBrings(place, Gear.MoreExperience) + 2 * LeaderBrings(place, Gear.MostExperience);

    /// <summary>How many accessories with an effect the leader of somebody's team wears: they serve the whole team.</summary>
    int LeaderBrings(int place, Gear gear)
    {
        if (place < 0) return 0;
        int leader = party.HeroOf(place / TeamSize), count = 0;
        if (leader < 0) return 0;
        for (int slot = FirstAccessorySlot; slot < SlotCount; slot++)
            if (party.Member(leader).Equipment[slot] is var item && data.GroupOf(item) == ItemGroup.Accessory && data.EffectOf(item, (int)gear) != null)
                count++;
        return count;
    }

    /// <summary>Job points for a member of the roster. Teams raise them only in a battle that was won.</summary>
    public void skl_point_dat_set(int member, int num)
    {
        const int InBattle = 0;
        int chr = app.scr_hensu[Roster + member];
        if (party.Member(chr).Hp < 1) return;
        if (fight.battle_end_flg)
        {
            num += num * jp_up_jinkei_chk(party.Member(chr).Job);
            num += num * LeaderBrings(party.btl_party_idx(chr), Gear.MoreJobPoints);
        }
        party.skl_point_add(chr, num, InBattle);
    }

    /// <summary>How many times more job points the team effects bring to a job: an almanac doubles them, a mind trebles them.</summary>
    public int jp_up_jinkei_chk(int job)
    {
        const int LastMind = 13;
        TeamEffect almanac = TeamEffect.FirstAlmanac + (short)job;
        if (almanac <= TeamEffect.LastAlmanac && HasEither(almanac)) return 1;
        return job <= LastMind && rules.TeamHas((TeamEffect)job) ? 2 : 0;
    }

    /// <summary>A member of the teams reaches the next of the levels gained. On the easy difficulty that also heals.</summary>
    public void GrantLevel(int place)
    {
        int chr = app.scr_hensu[Teams + place], idx = place - TeamSize * fight.btl_active_party;
        bool heals = app.scr_flg[flg_difficulty] == 0;
        party.lvup_cnt[0][place]--;
        party.ReachLevel(chr, party.Member(chr).Level + 1, heals ? RefillHp : KeepHp);
        if (!heals || idx < 0 || idx >= fight.btl_ply_max) return;
        app.btl_chr[idx].hp = party.chr_para_get(chr, Parameter.MostHp);
        app.btl_chr[idx].sp = party.chr_para_get(chr, Parameter.MostMp);
    }

    /// <summary>The same for the ranks of the present job, which teach skills.</summary>
    public void GrantRank(int place)
    {
        const int NoteSkills = 0;
        party.lvup_cnt[1][place]--;
        party.ReachNextRank(app.scr_hensu[Teams + place], NoteSkills);
    }

    /// <summary>Shares everything out at once, as for a player who skips the counting.</summary>
    public void TakeRewards()
    {
        ShareOut(fight.btl_get_exp_bonus + fight.btl_get_exp, fight.btl_get_skill_point_bonus + fight.btl_get_skill_point);
        fight.btl_get_exp = fight.btl_get_exp_bonus = fight.btl_get_skill_point = fight.btl_get_skill_point_bonus = 0;
        for (int place = 0; place < TeamCount * TeamSize; place++)
        {
            while (party.lvup_cnt[0][place] > 0) GrantLevel(place);
            while (party.lvup_cnt[1][place] > 0) GrantRank(place);
        }
    }

    void ShareOut(int experience, int points)
    {
        for (int member = 0; member < RosterSize; member++)
        {
            if (app.scr_hensu[Roster + member] < 0) continue;
            if (experience > 0) exp_dat_set(member, experience);
            if (points > 0) skl_point_dat_set(member, points);
        }
    }
}
