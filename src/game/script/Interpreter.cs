// The interpreter: it runs the map's script one step a frame, until a command ends the frame or starts a message.
using Tollmire.App;
using Tollmire.Sound;

namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>Before each step: what the field notes anew in every frame.</summary>
    public void run_scr_work_clr() => hero.ForgetVehicleButton();

    /// <summary>One step of the script, as the field runs it in every frame. A message that runs has it instead.</summary>
    public void scr_go()
    {
        // A message holds the step as long as it has a read position or still waits for something,
        // so commands go on only when both are over.
        if (talk.scr_msg_idx != -1 || talk.scr_msg_wait != 0) talk.scr_msg_ctrl();
        else scr_go_sub();
        if (fault == null) return;
        EndBrokenEvent();
        GoOn();
    }

    void scr_go_sub()
    {
        // The position stays -1 when scr_init found no label. With nothing loaded there is nothing
        // to run, so only a script that has bytes breaks off here.
        if (scr_idx < 0)
        {
            if (scriptSize > 0) Break(0, "has no beginning");
            return;
        }
        // The budget is filled anew for every step, so a script that loops without ending its
        // frame breaks off below instead of hanging the game.
        for (commandsLeft = MostCommands; commandsLeft > 0; commandsLeft--)
        {
            int at = scr_idx, op = ByteAt(at);
            bool end = false;
            // A label inside the code is passed over: two mark bytes and its number. Jumps land
            // behind these three bytes.
            if (op == LabelMark) scr_idx += 3;
            else if (op >= Commands.Count) scr_idx++;
            else
            {
                // The position moves behind the operands, two bytes each, before the command runs:
                // with three operands, a command at 100 leaves it at 107. Jump, Call and Again
                // rely on this order, since they overwrite or save that position.
                scr_idx += 1 + 2 * Commands.Operands[op];
                end = Run((Command)op, at);
            }
            // This comes before the flag is cleared, so a step that broke off leaves
            // flg_script_broken as it was.
            if (fault != null) return;
            // A command that started a message ends the step too, although Run answers false for
            // it; the message takes over in the next frame.
            if (!end && talk.scr_msg_idx == -1) continue;
            flags[flg_script_broken] = 0;
            return;
        }
        Break(scr_idx, "finds no end");
    }

    /// <summary>Runs the command at a place; true ends the frame's step.</summary>
    bool Run(Command command, int at)
    {
        // Places of the first three operands, not their values. Each case reads them as a number
        // with Value or as a label with Address.
        int a = at + 1, b = at + 3, c = at + 5;
        switch (command)
        {
            case Command.end: return EndFrame();
            case Command.@goto: Jump(at, Address(a)); break;
            case Command.message: StartMessage(Address(a)); break;
            case Command.set_nonzero:
                int value = Value(a);
                // A plain number as target is passed over quietly here, where Store alone would
                // break the script off.
                if (Address(b) >= 0) Store(b, value == 0 ? 1 : value);
                break;
            // The table holds operands of two bytes: with the table at 200 and a count of 3, the
            // label is read at 206.
            case Command.on_goto: Jump(at, Address(Entry(a, b))); break;
            case Command.make_chars: if (scr_action_chk_sub(Address(a), 16, Collect) >= 0) chars.char_make_ctrl(); break;
            case Command.make_check: return CheckEvents(Address(a));
            case Command.make_message:
                int found = scr_action_chk_sub(Address(a), 4, Resume);
                if (found >= 0) talk.ReadFrom(Address(found + 1));
                break;
            case Command.if_eq: if (Value(a) == Value(b)) Jump(at, Address(c)); break;
            case Command.if_ne: if (Value(a) != Value(b)) Jump(at, Address(c)); break;
            case Command.if_lt: if (Value(a) < Value(b)) Jump(at, Address(c)); break;
            case Command.if_gt: if (Value(a) > Value(b)) Jump(at, Address(c)); break;
            case Command.if_le: if (Value(a) <= Value(b)) Jump(at, Address(c)); break;
            case Command.if_ge: if (Value(a) >= Value(b)) Jump(at, Address(c)); break;
            case Command.add: Store(a, Value(a) + Value(b)); break;
            // Store keeps 16 bits and Value reads them back without a sign: 3 - 5 is found again
            // as 65534, which if_gt takes for more than 0.
            case Command.sub: Store(a, Value(a) - Value(b)); break;
            case Command.mul: Store(a, Value(a) * Value(b)); break;
            // Division by zero gives 0, and so does the remainder below.
            case Command.div: Store(a, Value(b) is int d and not 0 ? Value(a) / d : 0); break;
            case Command.mod: Store(a, Value(b) is int m and not 0 ? Value(a) % m : 0); break;
            case Command.let: Store(a, Value(b)); break;
            case Command.message_key: StartNumbered(Address(a), Value(b)); break;
            case Command.set_flag: SetFlag(Value(a), Value(b)); break;
            case Command.set_var: SetVariable(Value(a), Value(b)); break;
            case Command.if_flag: if (Flag(Value(a)) == Value(b)) Jump(at, Address(c)); break;
            // Four operands: the kind of test, the variable, the number to test against, and the
            // target at +7, behind the three places named above.
            case Command.if_var:
                int against = Value(c);
                if (Test(Value(a), hensu_chk_data_get(Value(b), against), against)) Jump(at, Address(at + 7));
                break;
            case Command.get_flag: Store(a, Flag(Value(b))); break;
            case Command.get_var: Store(a, Variable(Value(b))); break;
            case Command.gosub: Call(at, Address(a)); break;
            case Command.gosub_ind: Call(at, Value(a)); break;
            // Without a call in progress this does nothing, and the script runs on behind it.
            case Command.@return: if (ret_cnt > 0) scr_idx = ret_idx[--ret_cnt]; break;
            // Stores the offset of a label, which gosub_ind can later take from the variable as
            // the place to call.
            case Command.let_addr: Store(a, Address(b)); break;
            case Command.warp: Warp(Value(a)); break;
            case Command.move_chars: return !chars.chr_mov_ctrl(Address(a)) && Again(at);
            case Command.gosub_table: Call(at, Address(Entry(a, b))); break;
            case Command.item_check:
                if (Value(a) != 65535) ChangeItem(Value(a), Value(b), Value(c));
                break;
            case Command.message_key_ind: StartNumbered(Value(a), Value(b)); break;
            case Command.treasure_id: NumberOfTreasure(a); break;
            case Command.open_treasure: OpenTreasure(a); break;
            case Command.table_get: Store(a, Value(Entry(b, c))); break;
            // A parameter that was not handed over leaves the target variable unchanged.
            case Command.get_param: if (Value(a) < makParCnt) Store(b, makParDat[Value(a)]); break;
            case Command.effect: return Transition(at);
            case Command.bgm: Music(Value(a)); break;
            case Command.se: SoundEffect(Value(a)); break;
        }
        return false;
    }

    /// <summary>The same command runs again in the next frame.</summary>
    bool Again(int at)
    {
        // Takes back the advance that scr_go_sub made before running the command, so its operands
        // are read afresh next time.
        scr_idx = at;
        return true;
    }

    bool EndFrame()
    {
        chars.mes_chr_make_chk();
        // A resting place is noted only if the check before it did not break the script off.
        if (fault == null) NoteRest();
        return true;
    }

    /// <summary>The operand in a table that a work variable counts to.</summary>
    int Entry(int table, int index) => Address(table) is int t and >= 0
        ? t + 2 * Value(Address(index) is int cell and >= 0 ? cell : Break(index, "counts with something that is no work variable"))
        : Break(table, "looks into something that is no table");

    /// <summary>Return positions of the calls in progress.</summary>
    readonly int[] ret_idx = new int[7];

    void Call(int at, int place)
    {
        // With seven calls open, a further one is skipped and the script goes on behind it.
        if (ret_cnt == ret_idx.Length) return;
        // The position already stands behind the call's operands, which is where the return must
        // lead.
        ret_idx[ret_cnt++] = scr_idx;
        Jump(at, place);
    }

    /// <summary>A flag, or a variable, by the number that a script names. One that isn't there ends the event.</summary>
    public int Flag(int n) => (uint)n < (uint)flags.Length ? flags[n] : Break(scr_idx, $"reads flag {n}");

    public int Variable(int n) => (uint)n < (uint)hensu.Length ? hensu[n] : Break(scr_idx, $"reads variable {n}");

    void StartMessage(int place)
    {
        input.Blank(3);
        // Address answers -1 for an operand that is a plain number, so that ends up in the break
        // as well.
        if (place > 0 && place < scriptSize)
        {
            talk.ReadFrom(place);
            talk.scr_msg_clr();
        }
        else Break(scr_idx, "starts a message that isn't there");
    }

    void StartNumbered(int start, int number)
    {
        input.Blank(3);
        // A number too large for an operand takes the place of the given one, and is cleared at
        // once so that it serves a single message.
        if (scr_work32 != 0) (number, scr_work32) = (scr_work32, 0);
        talk.ReadFrom(chk_scr_msg(start, number));
        if (talk.scr_msg_idx >= 0) talk.scr_msg_clr();
    }

    /// <summary>
    /// The kind of the event stands in the byte behind the hit. The frame ends only for an opening
    /// or story event while the hero's flg is 0; otherwise the kind is just noted and the script
    /// runs on.
    /// </summary>
    bool CheckEvents(int table)
    {
        int found = scr_action_chk_sub(table, 2, FirstHit);
        if (found < 0) return false;
        hensu[hensu_event_kind] = (short)ByteAt(found + 1);
        if (hero.Self.flg != 0 || hensu[hensu_event_kind] is not (OpeningKind or StoryKind)) return false;
        chars.char_make_ctrl();
        return true;
    }

    /// <summary>Starts a screen transition and waits for its end.</summary>
    bool Transition(int at)
    {
        // The first pass sets the transition up from five operands. Later frames come back to the
        // same command until disp_efe_ctrl reports the end, and then the script goes on within
        // that frame.
        if (draw.efe_draw_flg == 0)
        {
            draw.efe_set(Value(at + 1), Value(at + 3), Value(at + 5), Value(at + 7), Value(at + 9));
            return Again(at);
        }
        if (!draw.disp_efe_ctrl()) return Again(at);
        draw.EndTransition();
        draw.StayNoLonger();
        return false;
    }

    void Music(int number)
    {
        const int OfTheMap = 9998, Stop = 9999;
        if (number == OfTheMap) map.map_bgm_req_set();
        else if (number == Stop) snd.se_stop(SoundDriver.CH_BGM);
        else snd.bgm_req(number);
    }

    void SoundEffect(int number)
    {
        const int FromParameter = 5555;
        // The parameter is cut to a byte, so 258 plays sound 2. Numbers above 40 stay silent.
        if (number == FromParameter) number = (byte)makParDat[0];
        if (number <= 40) snd.Play(number);
    }

    /// <summary>An event holds the field: the player can't act.</summary>
    public bool Scr_lock_chk()
    {
        // A requested character event holds the field even before its script has set any of the
        // marks tested below, except during a scripted step of the hero.
        if (chars.npc_eve_req != -1 && hero.player_walk_end_flg != HeroStep.Scripted)
        {
            sys.BusyWith(AppFrame.EventHolds);
            return true;
        }
        if (talk.scr_msg_wait == MessageWait.Moves && talk.mov_next_chk == 0) return false;
        if (flags[flg_event_running] == 0 && hensu[hensu_event_kind] == 0 && chars.chr_mov_flg == 0 && talk.scr_msg_idx == -1 && talk.scr_msg_wait == 0)
            return false;
        // During a choice the field is still held, but the EventHolds mark is lifted.
        if (talk.scr_msg_wait == MessageWait.Choice) sys.DoneWith(AppFrame.EventHolds);
        else sys.BusyWith(AppFrame.EventHolds);
        return true;
    }

    /// <summary>Music to go back to.</summary>
    int bk_bgm;

    /// <summary>A sound that a message or a moving character asks for: track 0 is music.</summary>
    public void scr_snd_req(int track, int num)
    {
        const int Resume = 98, RememberAndStop = 99;
        if (track != 0) snd.snd_req_sub(num, track == 1 ? SoundDriver.CH_SE : SoundDriver.CH_SE_MAX);
        else if (num == Resume) snd.bgm_req(bk_bgm);
        else if (num == RememberAndStop)
        {
            // The number is read before the music stops. Only one is kept, so another 99 replaces
            // it.
            bk_bgm = snd.bgm_no;
            snd.bgm_stop();
        }
        else snd.bgm_req(num);
    }
}
