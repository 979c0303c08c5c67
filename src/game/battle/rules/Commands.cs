// The order of turns, and the commands that are given for a round.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Takes down what the actor is going to do and passes the turn on. Who acts twice gives two commands in a row.</summary>
    public void btl_command_set(CommandCode com, int com_dat, int com_tag)
    {
        int actor = fight.Actor;
        fight.btl_command_dat[fight.btl_command_set_idx++] = new((short)actor, com, (short)com_dat, (short)com_tag);
        fight.btl_pha = battle_phase_next_actor;

        Fighter fighter = app.btl_chr[actor];
        bool givesAnother = fighter.Has(Mark2.ActsTwice) && !fighter.Has(Ailment.Weariness) && !fighter.action_two_flg;
        fighter.action_two_flg = givesAnother;
        if (!givesAnother) PassTurn();
    }

    /// <summary>The actor has chosen, or may not: it goes to the end of the order. After the last one the commands are carried out.</summary>
    public void PassTurn()
    {
        SendActorBack();
        if (++fight.btl_command_set_max == fight.Standing) flow.btl_com_set_end();
    }

    public void SendActorBack()
    {
        int last = fight.Standing - 1;
        if (last < 1) return;
        short actor = fight.btl_act_que_tbl[0];
        fight.btl_act_que_tbl.AsSpan(1, last).CopyTo(fight.btl_act_que_tbl);
        fight.btl_act_que_tbl[last] = actor;
    }

    /// <summary>The other way: who came last acts now.</summary>
    public void BringBackLast()
    {
        int last = fight.Standing - 1;
        short actor = fight.btl_act_que_tbl[last];
        fight.btl_act_que_tbl.AsSpan(0, last).CopyTo(fight.btl_act_que_tbl.AsSpan(1));
        fight.btl_act_que_tbl[0] = actor;
    }

    /// <summary>Takes somebody out of the order who does not count among those who stand any more from now on.</summary>
    public void btl_que_chr_del(int idx)
    {
        Span<short> order = fight.btl_act_que_tbl.AsSpan(0, fight.Standing);
        int place = order.IndexOf((short)idx);
        if (place >= 0) order[(place + 1)..].CopyTo(order[place..]);
    }

    /// <summary>Commands of this round that still wait to be carried out.</summary>
    Span<Command> Waiting =>
        fight.btl_command_dat.AsSpan(0, fight.btl_command_set_idx)[Math.Min(fight.btl_command_set_now_idx + 1, (int)fight.btl_command_set_idx)..];

    /// <summary>Lets others go before somebody's next command. Who has none left in this round is the last of the next one.</summary>
    void DelayCommand(int idx, int others)
    {
        Span<Command> waiting = Waiting;
        int place = 0;
        while (place < waiting.Length && waiting[place].actor != idx) place++;
        if (place == waiting.Length)
        {
            Of(idx).held_up = true;
            return;
        }
        Command command = waiting[place];
        int to = Math.Min(place + Math.Max(others, 1), waiting.Length - 1);
        waiting[(place + 1)..(to + 1)].CopyTo(waiting[place..]);
        waiting[to] = command;
    }

    /// <summary>All on the actor's side go before the others with what they still want to do.</summary>
    void BringSideForward()
    {
        Span<Command> waiting = Waiting;
        for (int i = 0, next = 0; i < waiting.Length; i++)
        {
            Command command = waiting[i];
            if (!SameSide(command.actor, fight.Actor)) continue;
            waiting[next..i].CopyTo(waiting[(next + 1)..]);
            waiting[next++] = command;
        }
    }
}
