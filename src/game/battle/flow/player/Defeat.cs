// The team has fallen. Another one may take over, or the player buys a second breath, tries the battle again, or gives up.
using Tollmire.Draw;
using Tollmire.Menu;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    const int PriceOfBreath = 100;

    enum WayOn { Swap, Resume, Retry, GiveUp }

    /// <summary>Points that are left, with what this battle has cost so far.</summary>
    int PointsLeft => shop.kakin_dat_get() + fight.btl_shouhi_agp_num;

    void AskAfterDefeat()
    {
        switch (fight.btl_pha)
        {
            case battle_phase_wiped_menu: AskForWayOn(); break;
            case battle_phase_wiped_confirm: AskOnceMore(); break;
            default: LeaveDefeated(); break;
        }
    }

    /// <summary>The cursor stays where it was when the player thinks again, but never begins on what can't be chosen.</summary>
    void AskForWayOn()
    {
        while (IsBarred(fight.way_on)) fight.way_on++;
        Text[] ways = fight.btl_esc_flg ? data.btl_death_msg : data.btl_death_msg2;
        if (!question.IsOpen) question.Ask(new Prompt([new("メンバー全員が倒れました。", "The party was defeated...")], ways)
        {
            Cursor = fight.way_on,
            Top = 4,
            ButtonWidth = 434,
            IsDim = IsBarred,
            Footer = Say("現在の所持ＴＬＰ：", "TLP: ") + draw.get_str_large_num(PointsLeft, 1),
        });
        if (!question.Step()) return;
        fight.way_on = question.Answer;
        if ((WayOn)fight.way_on == WayOn.Swap)
        {
            OpenTeams();
            return;
        }
        bool leaves = (WayOn)fight.way_on == WayOn.GiveUp && !fight.btl_esc_flg;
        int line = 2 * (fight.way_on - 1 + (leaves ? 1 : 0));
        question.Ask(new Prompt([data.btl_death_ask_msg[line], data.btl_death_ask_msg[line + 1]], Prompt.YesOrNo)
        {
            Cursor = 1,
            Top = 135,
            Footer = leaves && sys.KeepsItself
                ? Say("「コンティニュー」で、この戦いの前から続けられます。", "Continue on the title goes on from before this battle.") : "",
        });
        fight.btl_pha = battle_phase_wiped_confirm;
    }

    bool IsBarred(int answer) => (WayOn)answer switch
    {
        WayOn.Swap => fight.btl_death_party_count >= fight.btl_party_max,
        WayOn.Resume => PointsLeft < PriceOfBreath,
        _ => false,
    };

    void AskOnceMore()
    {
        input.SoftKeys(Caption.Return);
        bool back = input.Pressed(_KEY_DIR_SOFT1);
        if (back)
        {
            snd.Play(sound_id_cancel);
            question.Back();
        }
        else if (!question.Step()) return;
        input.SoftKeys(Caption.None);
        if (back || question.Answer != 0)
        {
            fight.btl_pha = battle_phase_wiped_menu;
            input.Take(); // it has answered this question, and not the one before it, which is there again at once
            AskForWayOn();
        }
        else if ((WayOn)fight.way_on == WayOn.Resume) kakin_rev();
        else GiveUp();
    }

    /// <summary>Music.</summary>
    const int SadEnd = 8;

    void GiveUp()
    {
        fight.btl_pha = (WayOn)fight.way_on == WayOn.Retry ? battle_phase_wiped_retry
            : fight.btl_esc_flg ? battle_phase_wiped_defeat : battle_phase_wiped_leave;
        if (fight.btl_pha == battle_phase_wiped_defeat) view.btl_msg_log_set(Say("敗戦した…", "The party was defeated..."), 200);
        if (fight.btl_pha == battle_phase_wiped_leave) snd.bgm_req(SadEnd);
        fight.battle_end_flg = true;
        battle_flg = false;
        fight.btlaniTime = fight.btl_pha == battle_phase_wiped_defeat ? (sbyte)30 : (sbyte)0;
    }

    void LeaveDefeated()
    {
        const int FirstChord = 26;                      // what has just begun to play is heard, and not only its first third of a second
        if (fight.btlaniTime > 0)
        {
            fight.btlaniTime--;
            return;
        }
        if (fight.btl_pha == battle_phase_wiped_leave)
        {
            shop.SettleBattlePoints();
            sys.ReturnToTitle(FirstChord);
        }
        else if (!CoversScreen(Transition.BlindsClose, 16)) return;
        else if (fight.btl_pha == battle_phase_wiped_retry) btl_retry();
        else
        {
            LeaveBattle();
            if (app.scr_hensu[hensu_side_state] == 0) hero.TellExhaustion();
        }
    }

    /// <summary>For points everybody gets up with everything, in the other teams, too. They are owed until the battle is left.</summary>
    public void kakin_rev()
    {
        if (PointsLeft < PriceOfBreath) return;
        fight.btl_shouhi_agp_num -= PriceOfBreath;
        for (int idx = 0; idx < fight.btl_ply_max; idx++) app.btl_chr[idx].flg3 |= Mark3.WillRiseWhole;
        for (int place = 0; place < TeamCount * TeamSize; place++)
            if (place / TeamSize != fight.btl_active_party && app.scr_hensu[Teams + place] is >= 0 and var chr) party.Refresh(chr);
        Array.Clear(fight.death_party_flg);
        fight.btl_death_party_count = 0;
        fight.way_on = 0;
        fight.battle_end_flg = false;
        battle_flg = true;
        view.btl_msg_log_set(Say("全回復で復活！！", "Revived with full HP!"), ShortMessage);
        snd.bgm_stop();
        snd.bgm_req(fight.keep_bgm_no);
        fight.btl_pha = battle_phase_action_end;
    }

    /// <summary>An event's battle is lost, and the story goes on.</summary>
    void Lose()
    {
        const int LongEnough = 120, SkipsAfter = 10;
        if (fight.btlaniTime < LongEnough) fight.btlaniTime++;
        bool skips = fight.btlaniTime > SkipsAfter && GoesOn;
        if ((fight.btlaniTime == LongEnough || skips || draw.efe_runs) && CoversScreen(Transition.BlindsClose, 16)) LeaveBattle();
    }
}
