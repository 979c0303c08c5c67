// Another team takes over: the player chooses it, the members change places, and the round begins anew. The enemies fight on.
using Tollmire.Battle.View;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    public readonly TeamWindow teams = new(game);

    bool HasFallen => fight.btl_ply_death == fight.btl_ply_max;

    /// <summary>A team that could come: it has members, and has not fallen in this battle.</summary>
    public bool CanCome(int team) => team != fight.btl_active_party && app.scr_hensu[Teams + TeamSize * team] >= 0 && !fight.death_party_flg[team];

    /// <summary>Once a round, as long as nobody has been told what to do.</summary>
    bool CanChangeTeams => !fight.btl_change_flg && (CanCome(0) || CanCome(1) || CanCome(2));

    void OpenTeams()
    {
        fight.btl_com_dat = ActionKind.TeamChange;
        fight.btl_pha = battle_phase_team_select;
        teams.Open();
    }

    void ChooseTeam()
    {
        input.SoftKeys(Caption.Return);
        if (input.Pressed(_KEY_DIR_SOFT1))
        {
            snd.Play(sound_id_cancel);
            input.SoftKeys(Caption.None);
            fight.btl_pha = HasFallen ? battle_phase_wiped_menu : battle_phase_decide;
        }
        else if (teams.Step()) SendOff();
    }

    /// <summary>Who can still walk runs off the field, the others are carried away.</summary>
    void SendOff()
    {
        const int Frames = 10;
        snd.Play(sound_id_decide);
        input.SoftKeys(Caption.None);
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
        {
            view.btl_chr_alpha_req_set(idx, 0, Frames, 0);
            if (app.btl_chr[idx].hp < 1) continue;
            if (!app.btl_chr[idx].vector) view.TurnFighter(idx, away: true);
            view.RunOut(idx);
        }
        fight.btlaniTime = Frames;
        fight.btl_pha = battle_phase_team_swap;
    }

    void ChangeTeams()
    {
        const int Steps = 8;
        if (fight.btlaniTime-- > 0) return;
        view.EndChanges();
        bool hadFallen = HasFallen, hasBegun = fight.btl_stat_chk_flg;
        btl_party_chg(teams.Chosen);
        BeginRound();
        fight.btl_stat_chk_flg = hasBegun && !hadFallen;
        fight.btl_change_flg = true;
        party.Update_Counter(hensu_team_changes, 1);
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (app.btl_chr[idx].hp > 0) view.ComeIn(idx, Steps);       // who has fallen would slide in on his back
        fight.btl_pha = rules.emy_zenmetu_chk() || kyousei_end_btl_chk() ? battle_phase_action_end : battle_phase_next_actor;
    }

    /// <summary>Puts another team into the places of the party. Its size may be another one: then the enemies stand elsewhere in the list of all.</summary>
    public void btl_party_chg(int team)
    {
        btl_party_return();
        int old = fight.btl_ply_max, count = fight.btl_emy_max;
        Fighter[] enemies = app.btl_chr[old..(old + count)];
        btl_party_set(team);
        fight.btl_chr_death -= fight.btl_ply_death;
        fight.btl_ply_max = fight.btl_chr_max = fight.btl_ply_death = 0;
        btl_ply_chr_make();

        int moved = fight.btl_ply_max - old;
        fight.btl_chr_max += (short)count;
        enemies.CopyTo(app.btl_chr, fight.btl_ply_max);
        for (int idx = fight.btl_chr_max; idx < app.btl_chr.Length; idx++) app.btl_chr[idx] = new();
        foreach (Fighter enemy in enemies) enemy.Lose(Mark2.Provoked | Mark2.HalfProvoked);
        foreach (ref sbyte idx in fight.area_emy_idx_tbl.AsSpan())
            if (idx != Nobody) idx += (sbyte)moved;
        btl_event.Renumber(old, fight.btl_ply_max);
        if (moved != 0)
            foreach (Foe foe in app.btl_emy) foe.tag_lock_idx = -1;     // whom it went for stands elsewhere now

        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (app.btl_chr[idx].hp < 1) fight.btl_ply_death++;
        fight.btl_chr_death += fight.btl_ply_death;
        OrderAnew();
        rules.now_btl_jinkei_type_set();
        view.btl_cam_alpha_tra_reset();
        PrepareMembers();
    }
}
