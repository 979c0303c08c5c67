// Whether somebody may use a skill now, and what it costs.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int Usable = 0, NotUsable = 1, TooLittleMp = 2;

    /// <summary>Equipment that makes skills cheaper.</summary>
    const int SavesMp = 63;

    /// <summary>Marks of a fighter: skills are free, HP costs are halved, all costs are halved.</summary>
    const int FreeSkills = 1 << 19, HalfHpCost = 1 << 23, HalfCost = 1 << 26;

    /// <summary>Effects of skills (columns 9 and 10) that decide where and when they are of use.</summary>
    const int Guards = 22, AimsAtAnother = 57, AimsAtTheFront = 58, BringsDown = 133, MakesIdle = 154, CallsMonsters = 178, KeepsMonstersAway = 250,
        Throws = 255, CostsGoldByLevel = 261, Sells = 262, CostsHalfTheGold = 263;

    /// <summary>0 usable, 1 not usable, 2 too little MP (outside of battles). Mode 1 asks for a battle.</summary>
    public int skill_use_chk(int chr, int skill_no, int hp, int sp, int mode)
    {
        if (app.btl_skl_use_select != -1 && app.btl_skl_use_select != skill_no) return NotUsable;
        short[] skill = data.skill_data_tbl[skill_no];
        if (skill[9] == Throws && get_have_item_num(skill[14], 1) == 0) return NotUsable;
        int idx = btl_narabi_idx_get(chr);
        if (mode == 1) return CanPay(skill_no, idx, hp, sp) && IsMomentFor(skill, idx) ? Usable : NotUsable;
        bool forField = HealsAnywhere(skill) || HasEffect(skill, KeepsMonstersAway) || HasEffect(skill, BringsDown) || skill[9] == CallsMonsters;
        if (!forField) return NotUsable;
        return ace_shouhi_sp_get(idx, skill[1], skill_no) > sp ? TooLittleMp : Usable;
    }

    /// <summary>A skill costs MP, else HP, else gold.</summary>
    bool CanPay(int skill_no, int idx, int hp, int sp)
    {
        short[] skill = data.skill_data_tbl[skill_no];
        if (skill[1] != 0) return ace_shouhi_sp_get(idx, skill[1], skill_no) <= sp;
        if (skill[0] != 0) return ace_shouhi_hp_get(idx, skill[0], skill_no) < hp;
        int gold = sys.sint_get(hensu, Gold);
        return skill[10] switch
        {
            CostsGoldByLevel => gold >= (hensu[At(Fighter(idx)) + Level] + 1) * skill[14],
            CostsHalfTheGold => gold != 0 && !app.money_dream_use_flg[idx],
            _ => true,
        };
    }

    int Fighter(int idx) => hensu[Teams + TeamSize * app.btl_active_party + idx];

    /// <summary>Some skills need others who stand, the leader, or a thing to sell; nobody can become idle twice.</summary>
    bool IsMomentFor(short[] skill, int idx)
    {
        const int ForOthers = -6, NeedsLeader = 3;
        int standing = 0;
        foreach (int hp in app.btl_chr_hp.AsSpan(0, app.btl_ply_max))
            if (hp > 0) standing++;
        if (skill[12] == ForOthers && skill[9] != Guards && standing <= 1) return false;
        if (skill[4] == NeedsLeader && !flow.yuusya_living_chk()) return false;
        if (skill[10] == MakesIdle && (app.btl_chr_stat[idx] & Idle) != 0) return false;
        return skill[9] switch
        {
            AimsAtAnother => standing != 1,
            AimsAtTheFront => standing != 1 && rules.chr_forward_get(1) != 0,
            Sells => get_have_item_num(skill[12], 1) != 0,
            _ => true,
        };
    }

    /// <summary>MP that a skill costs a fighter, or outside of battles a member of the list on screen; sp in percent, -1 for all MP.</summary>
    public int ace_shouhi_sp_get(int idx, int sp, int skl_idx)
    {
        if (!app.battle_flg) return FieldCost(app.shop_item_list[idx], sp);
        int cost = sp == -1 ? app.btl_chr_sp_write[idx] : sp * app.btl_chr_sp_max_kp[idx] / 100;
        cost -= cost * soubi_kouka_chk(idx, SavesMp) / 100;
        if (cost < 0) cost = 1;
        if (idx >= app.btl_ply_max) return cost;

        const int LightSaver = 26, DarkSaver = 27, Light = 1, Dark = 2, Magic = 2, CheaperMagic = 136;
        int family = data.skill_data_tbl[skl_idx][2];
        if (app.btl_jinkei_type == LightSaver && (family & Light) != 0 || app.btl_jinkei_type == DarkSaver && (family & Dark) != 0) cost -= cost / 4;
        if (rules.btl_com_dat_get(skl_idx) == Magic && skill_syuutoku_chk(Fighter(idx), CheaperMagic) != 0) cost -= cost / 4;
        if ((app.btl_chr_flg3[idx] & HalfCost) != 0) cost /= 2;
        return (app.btl_chr_flg3[idx] & FreeSkills) != 0 ? 0 : Math.Max(cost, 1);
    }

    int FieldCost(int chr, int sp)
    {
        int cost = sp == -1 ? hensu[At(chr) + Mp] : sp * chr_para_get(chr, Parameter.WholeMp) / 100;
        int saved = 0;
        for (int slot = 0; slot < SlotCount; slot++) AddEffect(WornItem(chr, slot), SavesMp, ref saved);
        cost -= cost * saved / 100;
        return cost < 0 ? 1 : cost;
    }

    /// <summary>HP that a skill costs, in percent of the most that there are.</summary>
    public int ace_shouhi_hp_get(int idx, int hp, int skl_idx)
    {
        if (!app.battle_flg) return hp * chr_para_get(app.shop_item_list[idx], Parameter.MostHp) / 100;
        const int FirstHpSaver = 30, LastHpSaver = 33;
        int percent = hp * app.btl_chr_hp_max_kp[idx];
        if (idx >= app.btl_ply_max) return percent / 100;
        int cost = percent / 100;
        if (app.btl_jinkei_type is >= FirstHpSaver and <= LastHpSaver) cost -= percent / 400;
        if ((app.btl_chr_flg3[idx] & (HalfHpCost | HalfCost)) != 0) cost /= 2;
        return Math.Max(cost, 1);
    }
}
