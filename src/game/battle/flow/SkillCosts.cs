// What skills cost when they are launched. Monsters pay nothing but gold.
using Tollmire.Party;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Takes what the skill costs, or says what is missing.</summary>
    string? Pay(int idx, Skill skill)
    {
        Fighter actor = app.btl_chr[idx];
        // MP is asked first and each branch returns, so a member's skill with both an MP and an HP
        // cost pays only MP. PayGold is reached only when neither applies.
        if (!fight.IsEnemy(idx) && skill.MpCost != 0)
        {
            int cost = MpCost(idx, skill);
            if (actor.sp_write < cost) return Say("しかしＭＰが足らなかった！", "Insufficient MP...");
            actor.sp = actor.sp_write -= cost;
            return null;
        }
        if (!fight.IsEnemy(idx) && skill.HpCost != 0)
        {
            int cost = party.ace_shouhi_hp_get(idx, skill.HpCost);
            // A cost of zero doesn't ask LeaderPays, so no random number is drawn and no accessory
            // is named for it.
            if (cost != 0 && LeaderPays(idx)) cost = 0;
            // At least 1 HP must remain: with a cost of 30, 30 HP is refused and 31 HP goes
            // through.
            if (actor.hp_write <= cost) return Say("しかしＨＰが足らなかった！", "Insufficient HP...");
            actor.hp = actor.hp_write -= cost;
            return null;
        }
        return PayGold(idx, skill);
    }

    int MpCost(int idx, Skill skill)
    {
        int cost = party.ace_shouhi_sp_get(idx, skill.MpCost, turn.skillIdxSta);
        if (cost == 0) return 0;
        if (sys.srnd() % 100 < rules.Worn(idx, Gear.FreeSkills, out int item))
        {
            view.item_kouka_msg_set(item);
            return 0;
        }
        // Both percentages are combined before they are applied, in whole numbers: 20 dearer and
        // 50 cheaper turn a cost of 40 into 40 + (-30 * 40 / 100) = 28.
        cost += (rules.Worn(idx, Gear.DearerSkills) - rules.Worn(idx, Gear.CheaperSkills)) * cost / 100;
        return LeaderPays(idx) ? 0 : Math.Max(cost, 0);
    }

    /// <summary>Some accessories of the hero give everybody of one job a free skill in one of three cases.</summary>
    bool LeaderPays(int idx)
    {
        if (sys.srnd() % 100 >= 33) return false;
        int hero = rules.yuusya_idx_get();
        if (app.btl_chr[hero].hp_write < 1) return false;
        sbyte job = app.btl_chr[idx].shokugyou;
        // The gear is found by adding the job number, so the entries from PaysForWarrior on must
        // keep the order of the jobs. HeroJob and above are left out.
        if (job >= CharacterRecord.HeroJob || rules.Worn(hero, Gear.PaysForWarrior + job, out int item) == 0) return false;
        view.item_kouka_msg_set(item);
        return true;
    }

    string? PayGold(int idx, Skill skill)
    {
        int gold = sys.sint_get(app.scr_hensu, hensu_gold), cost;
        if (skill.Effect2 == SkillEffect.GoldByLevel)
        {
            cost = skill.Param3 * (party.Member(party.CharacterOf(idx)).Level + 1);
            if (gold < cost) return Say("しかしお金が足らなかった！", "Insufficient gold...");
        }
        else if (skill.Effect2 == SkillEffect.HalfTheGold)
        {
            if (gold == 0) return Say("しかしお金をもっていなかった！", "Insufficient gold...");
            // Widened to long, since gold times a percentage can exceed an int. The division
            // rounds down: 1001 gold at 50 costs 500.
            cost = (int)((long)gold * skill.Param3 / 100);
            app.btl_chr[idx].money_dream_use_flg = true;
        }
        else return null;
        party.hen_gold_add(-cost);
        return null;
    }
}
