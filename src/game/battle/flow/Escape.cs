// The party flees. That always works, except where nobody may.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Frames until the party is out of sight, and until it knows that it can't get away.</summary>
    const int FlightTime = 24, CutOffTime = 34;

    /// <summary>
    /// Call this once a frame while the escape lasts. The first call finds flight None, chooses the
    /// outcome and sets btlaniTime; the later ones only count down, and the last one moves btl_pha
    /// on.
    /// </summary>
    void btl_escape_set()
    {
        if (turn.flight == Flight.None)
        {
            if (fight.btl_esc_flg) Flee();
            else
            {
                (turn.flight, fight.btlaniTime) = (Flight.CutOff, CutOffTime);
                view.btl_msg_log_set(Say("まわりこまれた！", "Cut off in escape!"), ShortMessage);
            }
            return;
        }

        fight.btlaniTime--;
        if (turn.flight == Flight.Fled) FadeParty();
        if (fight.btlaniTime > 0) return;
        // Both outcomes get here when the count reaches 0, so the actor loses SkillReady even if
        // the party was cut off.
        app.btl_chr[fight.Actor].Lose(Mark.SkillReady);
        fight.btl_pha = turn.flight == Flight.Fled ? battle_phase_close : battle_phase_action_end;
    }

    /// <summary>Whoever flees leaves behind what the battle has brought so far.</summary>
    void Flee()
    {
        // If an enemy is the actor, the message takes the name of the member in place 0.
        string name = NameOf(fight.IsEnemy(fight.Actor) ? 0 : fight.Actor);
        view.btl_msg_log_set(fight.btl_ply_max == 1 ? Say($"{name}は逃げ出した", $"{name} fled!") : Say($"{name}たちは逃げ出した", $"{name} and party fled!"), ShortMessage);
        (turn.flight, fight.btlaniTime) = (Flight.Fled, FlightTime);
        // Once btl_command_set_end is set, btl_com_set_end has already put the chosen things back;
        // doing it again would give the party more than it had.
        if (!fight.btl_command_set_end) PutThingsBack();
        fight.btl_mst_max = 0;
        fight.btl_get_exp = fight.btl_get_exp_bonus =
            fight.btl_get_gold = fight.btl_get_gold_bonus = fight.btl_get_skill_point = fight.btl_get_skill_point_bonus = 0;
        fight.get_item_cnt = 0;
        foreach (Fighter fighter in app.btl_chr)
        {
            fighter.flg = 0;
            fighter.flg2 &= Mark2.Variant | Mark2.Hovers;
        }
        for (int i = 0; i < fight.btl_ply_max; i++)
        {
            // The fallen don't run, but FadeParty fades them along with the others.
            if (app.btl_chr[i].hp < 1) continue;
            if (!app.btl_chr[i].vector) view.TurnFighter(i, away: true);
            view.RunOut(i);
        }
        view.effect_work_init();
        input.SoftKeys(Caption.None, Caption.None);
        battle_flg = false;
    }

    void FadeParty()
    {
        // The count drops before this is reached, so the first frame has 23 left and alpha 11/12.
        // At 12 left it is 0, and Max holds it there for the rest.
        float alpha = Math.Max(1 - (FlightTime - fight.btlaniTime) / 12f, 0);
        for (int i = 0; i < fight.btl_ply_max; i++)
        {
            Fighter member = app.btl_chr[i];
            draw.g3d_col_set_chr_sub(i, member.col.X, member.col.Y, member.col.Z, alpha);
        }
    }
}
