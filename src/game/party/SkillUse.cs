// Whether somebody may use a skill now, and what it costs.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int Usable = 0, NotUsable = 1, TooLittleMp = 2;

    /// <summary>Equipment that makes skills cheaper.</summary>
    const int SavesMp = 63;

    /// <summary>0 usable, 1 not usable, 2 too little MP (outside of battles). Mode 1 asks for a battle.</summary>
    public int skill_use_chk(int chr, int skill_no, int hp, int sp, int mode)
    {
        if (flow.btl_event.btl_skl_use_select != -1 && flow.btl_event.btl_skl_use_select != skill_no) return NotUsable;
        Skill skill = data.Skill(skill_no);
        if (skill.Effect == SkillEffect.Throw && get_have_item_num(skill.Param3, 1) == 0) return NotUsable;
        if (mode == 1)
        {
            int idx = btl_narabi_idx_get(chr);
            return CanPay(skill_no, idx, hp, sp) && IsMomentFor(skill, idx) ? Usable : NotUsable;
        }
        bool forField = HealsAnywhere(skill) || skill.Has(SkillEffect.KeepMonstersAway) || skill.Has(SkillEffect.BringDown)
            || skill.Effect == SkillEffect.CallMonsters;
        if (!forField) return NotUsable;
        return FieldCost(chr, skill.MpCost) > sp ? TooLittleMp : Usable;
    }

    /// <summary>A skill costs MP, else HP, else gold.</summary>
    bool CanPay(int skill_no, int idx, int hp, int sp)
    {
        Skill skill = data.Skill(skill_no);
        if (skill.MpCost != 0) return ace_shouhi_sp_get(idx, skill.MpCost, skill_no) <= sp;
        if (skill.HpCost != 0) return ace_shouhi_hp_get(idx, skill.HpCost) < hp;
        int gold = sys.sint_get(hensu, Gold);
        return skill.Effect2 switch
        {
            SkillEffect.GoldByLevel => gold >= (Member(CharacterOf(idx)).Level + 1) * skill.Param3,
            SkillEffect.HalfTheGold => gold != 0 && !app.btl_chr[idx].money_dream_use_flg,
            _ => true,
        };
    }

    /// <summary>The character who fights in a place of the team.</summary>
    public int CharacterOf(int idx) => hensu[Teams + TeamSize * fight.btl_active_party + idx];

    /// <summary>Some skills need others who stand, the leader, or a thing to sell; nobody can become idle twice.</summary>
    bool IsMomentFor(Skill skill, int idx)
    {
        int standing = rules.living_chr_get(0);
        if (skill.Param == SkillWord.Others && skill.Effect != SkillEffect.ReviveFallen && standing <= 1) return false;
        if (skill.Target == TargetKind.Leader && !flow.yuusya_living_chk()) return false;
        if (skill.Effect2 == SkillEffect.UserIsIdle && app.btl_chr[idx].Has(Ailment.Idleness)) return false;
        return skill.Effect switch
        {
            SkillEffect.AimAtAnother => standing != 1,
            SkillEffect.AimAtTheFront => standing != 1 && rules.chr_forward_get(1) != 0,
            SkillEffect.Sell => get_have_item_num(skill.Param, 1) != 0,
            _ => true,
        };
    }

    /// <summary>MP that a skill costs a fighter; sp in percent, -1 for all MP.</summary>
    public int ace_shouhi_sp_get(int idx, int sp, int skl_idx)
    {
        int cost = sp == -1 ? app.btl_chr[idx].sp_write : sp * app.btl_chr[idx].sp_max_kp / 100;
        cost -= cost * soubi_kouka_chk(idx, SavesMp) / 100;
        if (cost < 0) cost = 1;
        if (idx >= fight.btl_ply_max) return cost;

        const int LightSaver = 26, DarkSaver = 27, Light = 1, Dark = 2, CheaperMagic = 136;
        int family = data.Skill(skl_idx).Family;
        if (fight.btl_jinkei_type == LightSaver && (family & Light) != 0 || fight.btl_jinkei_type == DarkSaver && (family & Dark) != 0) cost -= cost / 4;
        if (rules.btl_com_dat_get(skl_idx) == ActionKind.Magic && skill_syuutoku_chk(CharacterOf(idx), CheaperMagic) != 0) cost -= cost / 4;
        if (app.btl_chr[idx].Has(Mark3.HalfCost)) cost /= 2;
        return app.btl_chr[idx].Has(Mark3.FreeSkills) ? 0 : Math.Max(cost, 1);
    }

    /// <summary>The same outside of battles, where neither teams nor marks help.</summary>
    public int FieldCost(int chr, int sp)
    {
        int cost = sp == -1 ? Member(chr).Mp : sp * chr_para_get(chr, Parameter.WholeMp) / 100;
        int saved = 0;
        for (int slot = 0; slot < SlotCount; slot++) AddEffect(Member(chr).Equipment[slot], SavesMp, ref saved);
        cost -= cost * saved / 100;
        return cost < 0 ? 1 : cost;
    }

    /// <summary>HP that a skill costs a fighter, in percent of the most that there are.</summary>
    public int ace_shouhi_hp_get(int idx, int hp)
    {
        const int FirstHpSaver = 30, LastHpSaver = 33;
        int percent = hp * app.btl_chr[idx].hp_max_kp;
        if (idx >= fight.btl_ply_max) return percent / 100;
        int cost = percent / 100;
        if (fight.btl_jinkei_type is >= FirstHpSaver and <= LastHpSaver) cost -= percent / 400;
        if (app.btl_chr[idx].Has(Mark3.HalfHpCost | Mark3.HalfCost)) cost /= 2;
        return Math.Max(cost, 1);
    }
}
