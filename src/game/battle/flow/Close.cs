// The way out of a battle: what has become of the fighters goes into their records, and the field comes back.
using Tollmire.Party;
using Tollmire.Sound;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Starts a transition and lets it run. True: the screen is covered.</summary>
    bool CoversScreen(int transition, int frames)
    {
        if (!draw.efe_runs) draw.efe_start(transition, frames);
        if (!draw.disp_efe_ctrl()) return false;
        draw.EndTransition();
        sys.Hide(0);
        hud.Fill(ScreenFill.None);
        return true;
    }

    void LeaveBattle()
    {
        battle_flg = false;
        sys.GoTo(game_phase_battle_close);
    }

    public void pha_btl_end_ini()
    {
        battle_flg = false;
        sys.GoTo(game_phase_battle_end);
        ShowLoading();
    }

    public void pha_btl_end()
    {
        snd.se_stop(SoundDriver.CH_SE);
        if (app.scr_hensu[hensu_side_state] != 0)
        {
            shop.EndBattle();                           // the event goes on and chooses its music
            snd.bgm_stop();
        }
        else
        {
            game.field.AskForFieldKeys();
            map.map_bgm_req_set();
            input.Blank(6);
            tap.RestAfterReading();
        }
        btl_party_return();
        Recover();
        if (CannotBeWon) party.PutBackUsed(mem_flg_btl); // nobody could know
        view.btl_model_return();
        view.btl_chr_img_init();
        sys.GoTo(game_phase_battle_return);
        ShowLoading();
    }

    /// <summary>Writes the HP, the MP and the lasting ailments of the fighters into their records.</summary>
    public void btl_party_return()
    {
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
        {
            Fighter member = app.btl_chr[idx];
            party.LeaveBattle(party.CharacterOf(idx), member);
            if (member.Has(Ailment.Hovering)) app.scr_hensu[HoveringFor + idx] = member.stat_counter[(int)Timed.Hovering].count;
        }
    }

    /// <summary>Whoever leaves while he reads what a fight on his way has brought, or right after it, has won it. Events begin again before theirs.</summary>
    public bool SettleVictory()
    {
        bool fights = sys.gamPha is game_phase_battle or game_phase_battle_close or game_phase_battle_end or game_phase_battle_return;
        if (!fights || fight.results == null || app.scr_hensu[hensu_side_state] != 0 || CannotBeWon || !sys.AllowSavingAgain()) return false;
        TakeRewards();
        Recover();
        return true;
    }

    /// <summary>Some teams heal themselves after a battle. Nobody keeps more than there can be, and who has fallen gets up idle, with a single HP.</summary>
    void Recover()
    {
        short[] hensu = app.scr_hensu;
        for (int place = 0; place < TeamCount * TeamSize; place++)
        {
            int chr = hensu[Teams + place];
            if (chr < 0) continue;
            var (hp, mp) = (party.Member(chr).Hp, party.Member(chr).Mp);
            if (hp > 0)
            {
                bool fought = place / TeamSize == fight.btl_active_party;
                if (fought && HasEither(TeamEffect.HpAfterwards)) hp += party.chr_para_get(chr, Parameter.MostHp) / 10;
                if (fought && HasEither(TeamEffect.MpAfterwards)) mp += (short)(party.chr_para_get(chr, Parameter.WholeMp) / 10);
                party.SetHp(chr, Math.Min(hp, party.chr_para_get(chr, Parameter.MostHp)));
            }
            else if (!party.GetUpIdle(chr)) continue;
            party.SetMp(chr, Math.Min(mp, party.chr_para_get(chr, Parameter.MostMp)));
        }
    }

    /// <summary>Some effects count also beside another one.</summary>
    bool HasEither(TeamEffect effect) => fight.btl_jinkei_type == (short)effect || fight.btl_jinkei_type2 == (short)effect;
}
