// What the player tells a member to do, and how he takes it back.
using Tollmire.Battle.View;
using Tollmire.Menu;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    public readonly CommandWindow commands = new(game);

    /// <summary>What the battle asks the player: whether to flee, and how it goes on after a defeat.</summary>
    public readonly Question question = new(game);

    /// <summary>The command window of the member whose turn it is, unless he acts by himself.</summary>
    void ChooseCommand()
    {
        int idx = fight.Actor;
        // The kept flag is copied whenever a member is about to choose. Automatic sets just the
        // kept one, so it takes effect on the next pass through here.
        fight.btl_auto_flg = fight.btl_auto_flg_keep;
        // Asked before the automatic flag, so a berserker attacks in either mode. His command goes
        // straight to btl_command_set and not through Give, so it doesn't replace what Repeat
        // remembers for his place.
        if (rules.berserker_chk(idx))
        {
            rules.fast_tag_set(1);
            rules.btl_command_set(CommandCode.Attack, 0, rules.target_reset(fight.btl_ply_max + turn.selUse, 0));
        }
        else if (fight.btl_auto_flg) rules.auto_brain_set(idx);
        else AskMember(idx);
    }

    void AskMember(int idx)
    {
        // The lesson changes the phase. It has to return before turn.asked is set, or the window
        // would not be opened once StepLesson leads back to battle_phase_decide.
        if (TellsLesson()) return;
        if (!turn.asked)
        {
            turn.asked = true;
            // Offers answers from the two flags that this sets, so it comes before the window
            // opens.
            LookAtBag(idx);
            input.EndRepeat();
            commands.Open(CommandMenu.Attack);
            view.btl_animation_req(idx, Motion.Choose);
        }
        input.SoftKeys(CanTakeBack ? Caption.Return : Caption.None);
        // The order decides who gets a press: on the repeat entry the select key is taken by
        // Repeat before commands.Step can see it.
        if (CanTakeBack && input.Pressed(_KEY_DIR_SOFT1)) TakeBack();
        else if (CanRepeat && (input.Pressed(_KEY_DIR_SOFT2) || commands.IsAtRepeat && input.Pressed(_KEY_DIR_SELECT))) Repeat(idx);
        else if (commands.Step()) Open(commands.Chosen, idx);
        else if (targets.TouchedEnemy is >= 0 and var enemy)
        {
            // Whoever is touched will be attacked: a second touch decides.
            fight.last_aim = enemy - fight.btl_ply_max;
            // Aim adds btl_ply_max again and puts the cursor on the touched enemy. With three
            // members and place 4 touched, last_aim is 1 and the cursor begins at 3 + 1 = 4.
            Open(CommandMenu.Attack, idx);
        }
    }

    bool hasSkills, hasItems;

    /// <summary>The skills that use_skill_list_set lists here.</summary>
    const int ForBattle = 4;

    /// <summary>
    /// Both lists report their length in party.have_item_list_max, so the first has to be read
    /// before the second is made. The list of things is the one that remains afterwards, which is
    /// why Repeat makes its own again.
    /// </summary>
    void LookAtBag(int idx)
    {
        party.use_skill_list_set(party.CharacterOf(idx), ForBattle);
        hasSkills = party.have_item_list_max > 0;
        menu.ListForBattle();
        hasItems = party.have_item_list_max > 0;
    }

    /// <summary>An entry of the command window can be chosen.</summary>
    public bool Offers(CommandMenu entry) => entry switch
    {
        CommandMenu.Automatic => !btl_event.scr_btl_sakusen_lock,
        CommandMenu.Skill => hasSkills,
        CommandMenu.Item => hasItems,
        CommandMenu.BackOrTeams => CanTakeBack || CanChangeTeams,
        _ => true,
    };

    void Open(CommandMenu entry, int idx)
    {
        // One entry with two meanings: taking back goes first, and teams are opened when there is
        // nothing to take back. TakeBack plays its own sound, so it leaves before the one for a
        // decision.
        if (entry == CommandMenu.BackOrTeams && CanTakeBack)
        {
            TakeBack();
            return;
        }
        snd.Play(sound_id_decide);
        view.btl_msg_log_clear();
        switch (entry)
        {
            case CommandMenu.Automatic:
                // The phase stays as it is, so the same member comes to ChooseCommand again and
                // now acts by himself.
                fight.btl_auto_flg_keep = true;
                input.SoftKeys(Caption.None);           // nobody is asked any more who could take something back
                input.Blank(NotSeenYet);
                break;
            case CommandMenu.Attack:
                // GiveAimed and LeaveTargets read this to know what is being aimed, so it is set
                // before the targets open.
                fight.btl_com_dat = ActionKind.Attack;
                Aim(enemies: true);
                break;
            case CommandMenu.Skill: OpenSkills(app.scr_hensu[hensu_skills_at_hand + idx]); break;
            case CommandMenu.Item: OpenItems(-1); break;
            case CommandMenu.Guard: Give(CommandCode.Guard, 0, 0); break;
            case CommandMenu.BackOrTeams: OpenTeams(); break;
            case CommandMenu.Flee:
                // Answer 0 flees. The cursor begins on 1, so pressing on without reading doesn't
                // leave the battle.
                question.Ask(new Prompt([new("戦闘から離脱しますか？", "Flee from battle?")], data.esc_ask_str) { Cursor = 1, Top = 135 });
                fight.btl_pha = battle_phase_flee_confirm;
                break;
        }
    }

    void OpenSkills(int chosen) => menu.add_menu(new BattleSkillScreen(game, fight.Actor, chosen), skill =>
    {
        // Without a choice nothing is changed, and the member is still being asked.
        if (skill is { } no) PrepareSkill(no);
    });

    void PrepareSkill(int no)
    {
        Skill skill = data.Skill(no);
        // Kept twice: in the turn for GiveAimed once a target is chosen, and for this place in
        // battle so that the list opens at this skill next time.
        turn.skillIdxSta = app.scr_hensu[hensu_skills_at_hand + fight.Actor] = (short)no;
        fight.btl_com_dat = rules.btl_com_dat_get(no);
        if (Rules.BattleRules.IsForSelf(skill)) Give(CommandCode.Skill, no, fight.Actor);
        else Aim(enemies: !Rules.BattleRules.IsForFriends(skill));
    }

    void OpenItems(int chosen) => menu.add_menu(new BattleItemScreen(game, chosen), item =>
    {
        if (item is { } no) PrepareItem(no);
    });

    void PrepareItem(int no)
    {
        (turn.item, fight.btl_com_dat) = (no, ActionKind.Item);
        bool thrown = data.Item(no).Use == UseKind.Throw;
        // A thrown thing works through a skill, and that one is noted for the turn. btl_com_dat
        // remains Item, so GiveAimed still gives the thing and not the skill.
        if (thrown) turn.skillIdxSta = data.Item(no).ThrownSkill;
        if (rules.Aim == TargetKind.Self) Give(CommandCode.Item, no, fight.Actor);
        else Aim(enemies: thrown);
    }

    void AskWhetherToFlee()
    {
        input.SoftKeys(Caption.Return);
        if (input.Pressed(_KEY_DIR_SOFT1))
        {
            snd.Play(sound_id_cancel);
            question.Back();
        }
        else if (!question.Step()) return;
        else if (question.Answer == 0)
        {
            input.SoftKeys(Caption.None);
            semi_auto_dat_set(fight.Actor, CommandMenu.Flee, 0);
            fight.btl_pha = battle_phase_escape;
            return;
        }
        // Reached by the cancel key and by any answer but 0: the member is asked for his command
        // again.
        fight.btl_pha = battle_phase_decide;
    }

    /// <summary>The actor will do this. What he will use is put aside, so that nobody else can choose the last one.</summary>
    public void Give(CommandCode code, int what, int target)
    {
        int idx = fight.Actor;
        input.SoftKeys(Caption.None);
        semi_auto_dat_set(idx, EntryOf(code), what);
        // TakeBack finds the thing through the same ThingFor and puts it back, so both must agree
        // on which commands use one up.
        if (ThingFor(new((short)idx, code, (short)what, 0)) is >= 0 and var item) party.TakeOne(item);
        view.btl_chr_wait_motion_reset(idx);
        rules.btl_command_set(code, what, target);
    }

    static CommandMenu EntryOf(CommandCode code) => code switch
    {
        CommandCode.Skill => CommandMenu.Skill,
        CommandCode.Item => CommandMenu.Item,
        CommandCode.Guard => CommandMenu.Guard,
        _ => CommandMenu.Attack,
    };

    /// <summary>The player has given a command in this round: the last one can be taken back.</summary>
    public bool CanTakeBack
    {
        get
        {
            for (int i = 0; i < fight.btl_command_set_idx; i++)
                if (WasChosen(fight.btl_command_dat[i])) return true;
            return false;
        }
    }

    /// <summary>
    /// Commands that are empty, of enemies or of berserkers were not the player's choice, and
    /// TakeBack passes over them.
    /// </summary>
    bool WasChosen(Command command) => command.code != CommandCode.None && !fight.IsEnemy(command.actor) && !rules.berserker_chk(command.actor);

    /// <summary>Asks again who was asked last. Whoever came after him without a choice comes again, too.</summary>
    void TakeBack()
    {
        snd.Play(sound_id_cancel);
        view.btl_chr_wait_motion_reset(fight.Actor);
        Command command;
        do
        {
            // Needs CanTakeBack to be true, or the index would run below zero. If A has chosen and
            // the berserker B has followed, the index goes from 2 to 1 for B, then to 0 for A, and
            // there it stops.
            command = fight.btl_command_dat[--fight.btl_command_set_idx];
            if (ThingFor(command) is >= 0 and var item) party.PutBack(item);
            TurnBackTo(command.actor);
        }
        while (!WasChosen(command));
        // A new Turn has asked unset, so the command window opens afresh for whoever is asked now.
        app.turn = new();
        fight.btl_pha = battle_phase_decide;
    }

    void TurnBackTo(int idx)
    {
        Fighter fighter = app.btl_chr[idx];
        // If he is the actor and already at his second command, the order of turns has not moved
        // on since his first, and nothing has to be brought back.
        bool hasPassed = fight.Actor != idx || !fighter.action_two_flg;
        while (hasPassed)
        {
            rules.BringBackLast();
            fight.btl_command_set_max--;
            hasPassed = fight.Actor != idx;
            // Members met on the way back without a command in the list are marked again, since
            // the loop in TakeBack won't come to them.
            if (hasPassed) app.btl_chr[fight.Actor].Gain(Mark3.SkipsCommand);   // he had none to give
        }
        // The index now stands at the command just removed. If the one before it is his too, he is
        // asked for his second: with A, A given and the last removed, the index is 1 and command 0
        // is A's.
        fighter.action_two_flg = fight.btl_command_set_idx > 0 && fight.btl_command_dat[fight.btl_command_set_idx - 1].actor == idx;
    }
}
