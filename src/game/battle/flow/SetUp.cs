// A battle is set up in a single step. The order of all that is drawn for it is part of the rules; a second try draws only what it
// doesn't remember.
using Tollmire.Party;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>So much stronger than the monsters, the party wins without a blow.</summary>
    const int Overwhelming = 16;

    bool InArena => app.scr_flg[flg_arena_fight] != 0;

    /// <summary>Everybody takes his place, and who surprises whom is settled.</summary>
    public void pha_btl_ini2()
    {
        party.narabi_chk();
        btl_party_set(app.scr_hensu[PartyModel.CurrentTeam]);
        fight.btl_party_max = (sbyte)party.get_party_num();
        btl_ply_chr_make();

        int monsters = PlaceMonsters();
        Compare(monsters);
        for (int foe = 0; foe < monsters; foe++) EnterFoe(foe);
        rules.now_btl_jinkei_type_set();
        BeginTeamEffect();
        Surprise();

        for (int i = 0; i < fight.btl_chr_max; i++) fight.btl_act_que_tbl[i] = (short)i;
        PrepareMembers();
        if (fight.btl_short_cut_num >= Overwhelming) Overwhelm();
        sys.GoTo(game_phase_battle_setup3);
        ShowLoading();
    }

    /// <summary>Counts by how much the party is stronger than the monsters: in heads and in levels.</summary>
    void Compare(int monsters)
    {
        if (!fight.btl_esc_flg || (app.sys_save[Setting.BattleShortcut] & 1) == 0) return;
        int members = fight.btl_ply_max, levels = 0, highest = 0;
        for (int idx = 0; idx < members; idx++) levels += app.btl_chr[idx].lv;
        for (int foe = 0; foe < monsters; foe++) highest = Math.Max(highest, data.Monster(MonsterOf(foe)).Level);
        int lead = levels / members - highest * data.slv_late[app.scr_flg[flg_difficulty]] / 100;
        fight.btl_short_cut_num = (short)(members - monsters + lead - (Comes(Mark2.Mighty) ? 5 : 0));
    }

    /// <summary>Some teams weaken all enemies as the battle begins, or strengthen themselves.</summary>
    void BeginTeamEffect()
    {
        if (rules.TeamHas(TeamEffect.WeakensEnemies))
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) rules.para_all_down_set(idx, 25, 100, 0, 0);
        if (!rules.TeamHas(TeamEffect.BeginsStrong)) return;
        for (int idx = 0; idx < fight.btl_ply_max; idx++) rules.para_all_up_set(idx, 25, 0);
    }

    void PrepareMembers()
    {
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
        {
            Fighter member = app.btl_chr[idx];
            if (member.hp < 1) view.btl_animation_req(idx, Motion.Lie);     // he was with a team that comes back
            else if (member.Bent) view.btl_animation_req(idx, Motion.Ail);
            if (Comes(Mark2.Mighty)) member.str_keep = member.str += (short)(member.str2 * rules.Worn(idx, Gear.StrongAgainstMighty) / 100);
            if (Comes(Mark2.Puny)) member.agl_keep = member.agl += (short)(member.agl * rules.Worn(idx, Gear.QuickAgainstPuny) / 100);
        }
    }

    void Overwhelm()
    {
        btl_data_ini();
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
        {
            rules.btl_death_set(idx, Rules.BattleRules.BeforeTheBattle);
            app.btl_chr[idx].Lose(Mark.Dying);
        }
        fight.steal_msg.Clear();                        // nobody has seen what was in a box
        view.btl_msg_log_clear();
        fight.btl_pha = battle_phase_action_end;
    }
}
