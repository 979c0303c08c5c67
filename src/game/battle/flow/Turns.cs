// Whose turn it is: first to choose, and when all have chosen, to carry out what was chosen.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Frames that a short message stays.</summary>
    const int ShortMessage = 30;

    /// <summary>A battle begins. Monsters start anywhere in their row of skills; events say where.</summary>
    void StartRounds()
    {
        fight.btl_pha = battle_phase_next_actor;
        fight.btlaniTime = 0;
        // Without btl_esc_flg the enemies keep the skl_tbl_no they already have; otherwise each
        // starts at 0, 1 or 2.
        if (!fight.btl_esc_flg) return;
        foreach (Foe foe in app.btl_emy) foe.skl_tbl_no = (sbyte)(sys.srnd() % 3);
    }

    /// <summary>
    /// Does nothing until messages, movement and speech are over, so it can be called again and
    /// again. Then it either gives the next fighter his choice or, once all commands are set,
    /// begins the round or the next action in it.
    /// </summary>
    void StartTurn()
    {
        if (turn.moji_time != 0 || fight.chr_move_flg || SomebodySpeaks()) return;
        fight.btl_start_mov = false;
        // May itself complete the commands, so the flag is tested anew afterwards rather than with
        // an else.
        if (!fight.btl_command_set_end) SkipCommands();
        if (fight.btl_command_set_end)
        {
            if (fight.btl_command_set_idx == 0) BeginRound();
            else BeginAction();
            return;
        }

        btl_data_ini();
        // Even if nobody could choose, the round would have to begin: it may wake them.
        fight.btl_pha = CanChoose ? battle_phase_event_check : battle_phase_turn_start;
        if (CanChoose && !fight.IsEnemy(fight.Actor) && !fight.btl_auto_flg) view.btl_animation_req(fight.Actor, Motion.Choose);
    }

    /// <summary>
    /// A fighter with vector set is turned away; LosesTurn turns him round and takes his turn for
    /// it. StartTurn and Decide both ask this, so they agree on who is left out.
    /// </summary>
    bool CanChoose => !app.btl_chr[fight.Actor].vector && !app.btl_chr[fight.Actor].Has(Ailment.Sleep);

    /// <summary>Whoever was surprised or held up chooses nothing in this round, and a box never does.</summary>
    void SkipCommands()
    {
        // Looks at fight.Actor afresh each time, and relies on PassTurn to move on or to set
        // btl_command_set_end; otherwise it would not end.
        while (!fight.btl_command_set_end && (app.btl_chr[fight.Actor].Has(Mark3.SkipsCommand) || rules.IsBox(fight.Actor) || ComesTooLate(fight.Actor)))
        {
            // Taken off before PassTurn, while fight.Actor is still the one skipped, so the
            // surprise costs one command and no more.
            app.btl_chr[fight.Actor].Lose(Mark3.SkipsCommand);
            rules.PassTurn();
        }
    }

    /// <summary>A member is asked, an enemy thinks; and a skill that was chosen before is launched.</summary>
    void Decide()
    {
        fight.btl_com_dat = ActionKind.Undecided;
        // Whoever can't choose still gets a command, None, and LosesTurn later makes a lost turn
        // of it. Once all commands are set this is passed over, so a skill being launched isn't
        // caught here.
        if (!fight.btl_command_set_end && !CanChoose)
        {
            rules.btl_command_set(CommandCode.None, 0, 0);
            return;
        }
        bool enemy = fight.IsEnemy(fight.Actor);
        // In a battle that counts turns no enemy chooses anything; each is passed over.
        if (enemy && CountsTurns)
        {
            rules.PassTurn();
            fight.btl_pha = battle_phase_next_actor;
            return;
        }
        if (enemy) turn.btlemyTime = (sbyte)(fight.btl_auto_flg ? 2 : 4);
        // Comes before the choices: BeginSkill leads back into this phase with the mark set, and
        // the skill must go on instead of a new command being asked for.
        if (app.btl_chr[fight.Actor].Has(Mark.SkillReady)) StepSkill();
        else if (enemy) ChooseForEnemy();
        else ChooseCommand();
    }

    void BeginAction()
    {
        // The actor comes from the entry at btl_command_set_now_idx, the index that CarryOut reads
        // as well.
        que_tbl_reset2(fight.btl_command_dat[fight.btl_command_set_now_idx].actor);
        btl_data_ini();
        fight.btl_pha = battle_phase_command;
    }

    /// <summary>The command of the one whose turn it is.</summary>
    void CarryOut()
    {
        Command command = fight.btl_command_dat[fight.btl_command_set_now_idx];
        int idx = command.actor;
        Fighter actor = app.btl_chr[idx];
        // Stands before LosesTurn, so a turn lost to sleep or paralysis is counted too.
        CountTurn(idx);
        if (LosesTurn(idx, command.code)) return;
        // Confusion replaces whatever was chosen, item or guard included, by a plain attack on a
        // target from konran_skl_tag_chk. Only the local command changes; the entry in
        // btl_command_dat stays.
        if (actor.Has(Ailment.Confusion))
            command = new(command.actor, fight.IsEnemy(idx) ? CommandCode.EnemyAttack : CommandCode.Attack, 0, (short)konran_skl_tag_chk(command.target));

        rules.btl_target_reset();
        // None needs no case: LosesTurn has already ended such a turn.
        switch (command.code)
        {
            case CommandCode.Skill or CommandCode.EnemySkill: BeginSkill(idx, command); break;
            case CommandCode.Attack: Strike(idx, command.target); break;
            case CommandCode.EnemyAttack: StrikeAsEnemy(idx, command.target); break;
            case CommandCode.Item: UseItem(idx, command); break;
            case CommandCode.Guard: Guard(idx); break;
            case CommandCode.EnemyFlight: RunAway(idx); break;
        }
    }

    /// <summary>Paralyzed in one of three cases, asleep, turned the wrong way, or not to be moved.</summary>
    bool LosesTurn(int idx, CommandCode code)
    {
        Fighter actor = app.btl_chr[idx];
        string name = NameOf(idx);
        // One chain, so a turn is lost for the first reason that holds. A paralyzed fighter who
        // escapes the 33 in 100 is still tested for the others.
        if (actor.Has(Ailment.Paralysis) && sys.srnd() % 100 < 33) LoseTurn(Say($"{name}は麻痺で動けない", $"{name} cannot move due to paralysis."));
        else if (actor.Has(Ailment.Sleep)) LoseTurn(Say($"{name}は眠っている…", $"{name} is asleep..."));
        else if (actor.vector)
        {
            view.TurnFighter(idx, away: false);
            LoseTurn(Say($"{name}は正面を向いた", $"{name} turned around."));
        }
        else if (code == CommandCode.None) LoseTurn(Say($"{name}はひるんでいる", $"{name} is shrinking in fear."));
        // Returns the flag that LoseTurn sets, so it must be false on entry, or the turn is lost
        // without a message.
        return turn.mahi_sleep_flg;
    }

    /// <summary>
    /// Acts on fight.Actor and not on the idx of LosesTurn, so both must be the same fighter. A
    /// prepared skill is dropped, since Decide would otherwise go on with it.
    /// </summary>
    void LoseTurn(string message)
    {
        turn.mahi_sleep_flg = true;
        app.btl_chr[fight.Actor].Lose(Mark.SkillReady);
        if (!fight.IsEnemy(fight.Actor)) view.btl_chr_wait_motion_reset(fight.Actor);
        view.btl_msg_log_set(message, ShortMessage);
        fight.btl_pha = battle_phase_action_end;
    }

    /// <summary>The skill itself is launched by the phase in which everybody decides.</summary>
    void BeginSkill(int idx, Command command)
    {
        Fighter actor = app.btl_chr[idx];
        (actor.skill, actor.skill_tag) = (command.data, (sbyte)command.target);
        actor.flg |= Mark.SkillReady;
        // Must be exactly AnnouncementTime: StepSkill calls Announce only at that value, and
        // Announce also sets the skill and its target.
        fight.btlaniTime = AnnouncementTime;
        fight.btl_pha = battle_phase_decide;
        if (!fight.IsEnemy(idx)) view.btl_animation_req(idx, Motion.Prepare);
    }

    void Strike(int idx, int target)
    {
        rules.btl_attack_dat_set();
        fight.Attack_Target = (short)rules.nor_atk_tag_set(idx, rules.target_reset(target, 0));
    }

    void StrikeAsEnemy(int idx, int target)
    {
        (fight.btl_com_dat, fight.btl_effect, fight.btl_pha) = (ActionKind.Attack, ActionShow.EnemyAttack, battle_phase_act);
        fight.btlaniTime = 0;
        // The provoker replaces the chosen target before target_reset and btl_target_set, so both
        // work on the new aim.
        if (IsProvoked(app.btl_chr[idx])) target = app.btl_emy[idx - fight.btl_ply_max].atk_tag;
        target = rules.btl_target_set(rules.target_reset(target, 1));
        fight.Attack_Target = (short)target;
        view.ShowBlow(idx, target);
        if (rules.AimBlow(idx, target)) turn.battle_efe_idx = (short)view.btl_nor_atk_efe_set(idx, target);
    }

    void UseItem(int idx, Command command)
    {
        const int ItemSound = 24;
        // Counted before the kind is looked at, so thrown items count too.
        fight.items_used++;
        Item item = data.Item(command.data);
        if (item.Use == UseKind.Throw)
        {
            Throw(idx, command.data, command.target);
            return;
        }
        fight.btl_effect = ActionShow.Item;
        // An item that reaches the fallen keeps its target as chosen; for others target_reset may
        // pick another.
        int target = item.ReachesFallen ? command.target : rules.target_reset(command.target, 0);
        rules.btl_item_use_dat_set(command.data, target);
        snd.Play(ItemSound);
        view.btl_animation_req(idx, Motion.Cast);
        view.btl_animation_req2(idx, Motion.CastOn, TimeToCast);
    }

    /// <summary>What is thrown is a skill for which nobody pays, and which leaves nothing behind.</summary>
    void Throw(int idx, int item, int target)
    {
        const int Swing = 5, Flies = 10;
        party.TakeOne(item);
        // Set before btl_com_dat_get and Begin, which both go by this number.
        turn.skillIdxSta = data.Item(item).ThrownSkill;
        (fight.btl_pha, fight.btl_effect, fight.btl_com_dat) = (battle_phase_act, ActionShow.Skill, rules.btl_com_dat_get(turn.skillIdxSta));
        (turn.btl_keep_hp, turn.btl_keep_sp) = (app.btl_chr[idx].hp_write, app.btl_chr[idx].sp_write);
        fight.Attack_Target = (short)rules.target_reset(target, 0);
        view.btl_animation_req(idx, Motion.WindUp);
        view.btl_animation_req2(idx, Motion.Strike, Swing);
        view.btl_msg_log_set(Say(data.item_nam_tbl[item]), ShortMessage);
        // Begin is called directly, which bypasses Pay in Launch. Its wait of 10 frames lets the
        // strike, due at frame 5, come before the skill is seen.
        if (Begin(idx, Flies) is { } reason) Refuse(reason);
        // Has to stay last, because Refuse sets the flag to true.
        turn.skill_act_flg = false;
    }

    /// <summary>Half of all damage until the next round.</summary>
    void Guard(int idx)
    {
        app.btl_chr[idx].flg |= Mark.Guards;
        view.btl_animation_req(idx, Motion.Guard);
        string name = NameOf(idx);
        view.btl_msg_log_set(Say($"{name}はまもりを固めた", $"{name} strengthened defense!"), ShortMessage);
        // With a raise the battle waits for its effects; without one the action ends at once.
        fight.btl_pha = RaiseOnGuard(idx) ? battle_phase_effect_wait : battle_phase_action_end;
    }

    /// <summary>
    /// The order matters: RaiseOnGuard takes the delays from it, and of these four the last gear
    /// found is the one named.
    /// </summary>
    static readonly (Gear Gear, Change Change)[] guardBonuses =
    [
        (Gear.StrengthOnGuard, Change.StrengthUp), (Gear.DefenseOnGuard, Change.DefenseUp),
        (Gear.MindOnGuard, Change.MindUp), (Gear.AgilityOnGuard, Change.AgilityUp),
    ];

    /// <summary>What somebody wears may raise parameters while he is on guard, if they can still rise. Says whether it did.</summary>
    bool RaiseOnGuard(int idx)
    {
        const int Next = 6;
        int wait = 0, item = -1;
        bool mayRise = false;
        foreach (var (gear, change) in guardBonuses)
        {
            // A parameter that can't rise is passed over before its gear is looked at, so it takes
            // up no delay. If none can rise, AllOnGuard is skipped as well.
            if (!rules.CanRise(idx, change)) continue;
            mayRise = true;
            if (rules.Worn(idx, gear, out int worn) is not (> 0 and var percent)) continue;
            item = worn;
            // Raises follow each other six frames apart: with gear for strength and mind alone,
            // strength waits 0 and mind 6.
            rules.para_chg_dat_set(idx, change, percent, wait);
            wait += Next;
        }
        if (mayRise && rules.Worn(idx, Gear.AllOnGuard, out int forAll) is > 0 and var all)
        {
            item = forAll;
            rules.para_all_up_set(idx, all, 0);
        }
        // One message serves all bonuses: it names the item found last, and AllOnGuard goes ahead
        // of the single ones.
        if (item >= 0) view.item_kouka_msg_set(item);
        return item >= 0;
    }

    void RunAway(int idx)
    {
        (fight.btl_effect, fight.btl_pha, fight.btlaniTime) = (ActionShow.EnemyFlight, battle_phase_act, 20);
        string name = NameOf(idx);
        view.btl_msg_log_set(Say($"{name}は逃げ出した", $"{name} fled!"), ShortMessage);
        // An enemy who already shows his back is not turned again.
        if (!app.btl_chr[idx].vector) view.TurnFighter(idx, away: true);
    }
}
