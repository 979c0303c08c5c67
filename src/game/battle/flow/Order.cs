// Who acts when, and at whom an action is aimed in the end.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>All have chosen: from now on the commands are carried out, the quickest first.</summary>
    public void btl_com_set_end()
    {
        fight.btl_command_set_end = true;
        fight.btl_command_set_now_idx = 0;
        fight.btl_change_flg = false;
        PutThingsBack();
        foreach (Command command in fight.btl_command_dat.AsSpan(0, fight.btl_command_set_idx))
            if (command.code == CommandCode.Skill) view.btl_animation_req(command.actor, Motion.Prepare);
        btl_com_sort();
    }

    /// <summary>What is chosen for use was taken out of the bag, so that nobody else could choose the last one. It is used up later.</summary>
    void PutThingsBack()
    {
        foreach (Command command in fight.btl_command_dat.AsSpan(0, fight.btl_command_set_idx))
            if (ThingFor(command) is >= 0 and var item) party.PutBack(item);
    }

    /// <summary>The thing that a command uses up, -1 none.</summary>
    int ThingFor(Command command) => command.code switch
    {
        CommandCode.Item => command.data,
        CommandCode.Skill when data.Skill(command.data).Effect == SkillEffect.Throw => data.Skill(command.data).Param3,
        CommandCode.Skill when data.Skill(command.data).Effect == SkillEffect.Sell => data.Skill(command.data).Param,
        _ => -1,
    };

    void btl_com_sort()
    {
        Span<Command> commands = fight.btl_command_dat.AsSpan(0, fight.btl_command_set_idx);
        for (int i = 0; i + 1 < commands.Length; i++)
            for (int j = i + 1; j < commands.Length; j++)
                if (SpeedOf(commands[i]) < SpeedOf(commands[j])) (commands[i], commands[j]) = (commands[j], commands[i]);
        foreach (Fighter fighter in app.btl_chr) fighter.held_up = false;
        btl_event.begins = btl_event.follows = -1;
    }

    /// <summary>Agility, and for skills how quickly they are launched: each step above 10 takes a tenth.</summary>
    int SpeedOf(Command command)
    {
        const int Last = 1_000_000;
        if (command.actor == btl_event.begins) return 2 * Last;
        if (command.actor == btl_event.follows) return Last;
        Fighter actor = app.btl_chr[command.actor];
        int speed = actor.agl + actor.agl2 + actor.agl * (actor.add_agl + actor.add_agl2) / 100;
        if (actor.Has(Mark2.Slowed)) speed /= 2;
        if (actor.held_up) speed -= Last;
        if (command.code is not (CommandCode.Skill or CommandCode.EnemySkill)) return speed;
        bool quick = command.code == CommandCode.EnemySkill && app.btl_emy[command.actor - fight.btl_ply_max].dat.Is(MonsterMark.QuickSkills);
        return quick ? speed : speed - speed * (data.Skill(command.data).Speed - 10) * 10 / 100;
    }

    /// <summary>Who acts after whom, in one number: four bits for each who stands.</summary>
    long OrderNow
    {
        get
        {
            long order = 0;
            foreach (short idx in Standing) order = order << 4 | (long)idx + 1;
            return order;
        }
    }

    /// <summary>Once a frame: counts how long the order has stood still.</summary>
    void WatchOrder()
    {
        long now = OrderNow;
        fight.order_stands = now == fight.order_seen ? fight.order_stands + 1 : 1;
        fight.order_seen = now;
    }

    /// <summary>
    /// Somebody has just got up, or come from elsewhere.
    /// The player has so many frames to see it before the next one acts; the automatic battle needs none.
    /// </summary>
    const int SeesOrder = 6;
    bool OrderHasChanged => !fight.btl_auto_flg && (fight.order_stands < SeesOrder || OrderNow != fight.order_seen);

    /// <summary>Puts somebody first in the order; the others follow, the party before its enemies.</summary>
    void que_tbl_reset2(short act_idx)
    {
        OrderAnew();
        Span<short> order = fight.btl_act_que_tbl.AsSpan(0, fight.Standing);
        int place = order.IndexOf(act_idx);
        order[..place].CopyTo(order[1..]);
        order[0] = act_idx;
    }

    /// <summary>At whom a confused fighter strikes in the end: in two of five cases somebody of the other side than the one who was meant.</summary>
    public int konran_skl_tag_chk(int tag)
    {
        if (sys.srnd() % 100 < 20) return tag;
        bool toEnemies = sys.srnd() % 100 < 50;
        if (toEnemies == fight.IsEnemy(tag)) return tag;
        int other = toEnemies ? fight.btl_ply_max + sys.srnd() % fight.btl_emy_max : sys.srnd() % fight.btl_ply_max;
        return rules.target_reset(other, 1);
    }

    /// <summary>The targets of an action show their numbers one after the other: members by their places, enemies by their cells.</summary>
    public void tag_req_wait_set(int tag)
    {
        const int Next = 6;
        if (!view.ShowsEffects) return;
        ReadOnlySpan<short> targets = fight.btl_tag_set_tbl.AsSpan(0, fight.tag_set_idx_max);
        int wait = 0, seen = 0;
        for (int place = 0; place < (fight.IsEnemy(tag) ? fight.area_emy_idx_tbl.Length : fight.btl_ply_max); place++)
        {
            int idx = fight.IsEnemy(tag) ? fight.area_emy_idx_tbl[place] : place;
            if (idx < 0 || (seen >> idx & 1) != 0 || !targets.Contains((short)idx)) continue;
            seen |= 1 << idx;
            app.btl_chr[idx].req_wait_time = (sbyte)wait;
            wait += Next;
        }
    }
}
