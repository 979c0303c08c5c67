// The longer commands: writing flags and variables with all that hangs on them, warps, and treasure boxes.
using Tollmire.Party;
using Tollmire.Sound;

namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>
    /// Writes one flag and starts what depends on it. A number outside the array, negative ones
    /// included, breaks the script instead of throwing.
    /// </summary>
    void SetFlag(int n, int v)
    {
        if ((uint)n >= (uint)flags.Length) { Break(scr_idx, $"writes flag {n}"); return; }
        // Events for which NeverDone holds can't be marked as done: a nonzero value for their flag
        // is dropped, while 0 still goes through.
        if (n is < flg_event_done or > 399 || v == 0 || !NeverDone(n - flg_event_done))
        {
            flags[n] = (sbyte)v;
            if (n == flg_tub_parked) FlagWritten(n, v);
            VehicleFlagWritten(n, v);
        }
        // The table of people tests flags, so they are looked at anew, even after a dropped write.
        if (n != flg_event_running) chars.LookAgain();
    }

    void VehicleFlagWritten(int n, int v)
    {
        switch (n)
        {
            case flg_ship_moored when v == 1: hero.VehicleWaits(Ride.Ship); break;
            case flg_airship_parked when v == 1: hero.VehicleWaits(Ride.Airship); break;
            case flg_tub_parked when v == 1: hero.VehicleWaits(Ride.Tub); break;
            // Each write, whatever the value, turns the event's character by one facing: 0 becomes
            // 3, then 2, 1 and 0 again.
            case 1:
                ref sbyte muki = ref app.gchr[eve_chr_num].muki;
                muki = (sbyte)(muki == 0 ? 3 : muki - 1);
                break;
        }
    }

    void SetVariable(int n, int v)
    {
        const int LookUp = 9998;
        if ((uint)n >= (uint)hensu.Length) { Break(scr_idx, $"writes variable {n}"); return; }
        // For variable 12 the value is a request, not what gets stored. With 4 in
        // hensu_map_script, a 3 stores a random number's remainder by 5; the Max keeps the divisor
        // from falling to 0.
        if (n == 12) v = v switch
        {
            2 => 2,
            3 => sys.srnd() % Math.Max(hensu[hensu_map_script] + 1, 1),
            14 => makParDat[0] + 30000,
            _ => 0,
        };
        hensu[n] = (short)v;
        // The tests from here on look at the value as asked for, not at the stored short. 9998 is
        // only a request and is overwritten at once by what chk_event finds.
        if (n == hensu_event_id && v == LookUp) hensu[hensu_event_id] = chk_event(hensu[hensu_event_map]);
        else if (n == hensu_event_msg) StoryEvent(v);
        else if (n == hensu_open_shop) shop.shop_menu_make(hensu[hensu_open_shop], makParDat[0]);
        chars.LookAgain();
    }

    /// <summary>0: the map's story event is over; 1: which one is due; 2: is the one that the script chose there.</summary>
    void StoryEvent(int v)
    {
        if (v == 1) eve_msg_go_chk();
        else if (v == 2) eve_msg_go_chk_sub(hensu[hensu_event_id]);
        else if (v == 0)
        {
            // Written straight into the array: going through SetVariable would bring the event
            // message back here.
            hensu[hensu_event_id] = hensu[hensu_event_msg] = NoEvent;
            flg_eve_sys_set(map_msg_eve);
        }
    }

    void Warp(int mode)
    {
        const int WarpSound = 29, WalksIn = 99;
        bool walksIn = mode == WalksIn;
        if (chars.worp_chr_idx is >= 1 and < FieldCharacter.Most) app.gchr[chars.worp_chr_idx].flg |= CharacterMark.Hidden;
        tap.StopWalk();
        // With the hero at 0 hp no destination is set and the event isn't ended, but the character
        // of the warp is hidden and the walk stopped by then.
        if (hero.Self.hp == 0) return;
        draw.efe_wait_set(WarpBox.Closing);
        // Also where it leads nowhere: whether the hero walks into the next map is decided here.
        map.LeadTo(map.worpMap, Field.Map.FieldMap.OwnStart, 0, 0, walksIn);
        // The number of parameters chooses the kind of warp. Two match no case, so only the LeadTo
        // above counts.
        int[] to = makParDat;
        switch (makParCnt)
        {
            case 0:
                map.LeadTo(map.MapAndPlace, Field.Map.FieldMap.OwnStart, 0, 0, walksIn);
                game.field.End(EventEnd.ByWarp);
                break;
            case 1 when to[0] is >= 192 and <= 196:
                game.field.End(EventEnd.Done);
                break;
            case 1:
                map.LeadTo(to[0], Field.Map.FieldMap.OwnStart, 0, 0, walksIn);
                game.field.End(EventEnd.ByWarp);
                break;
            // Three parameters move the hero within the map, and the event runs on.
            case 3:
                map.chara_worp(to[0], to[1], to[2]);
                hud.NameFloor();
                snd.Play(WarpSound);
                break;
            // The map comes last: 10, 12, 0, 45 leads to map 45 with 10, 12 and 0 as the place.
            case >= 4:
                map.LeadTo(to[3], to[0], to[1], to[2], walksIn);
                game.field.End(EventEnd.ByWarp);
                snd.Play(WarpSound);
                break;
        }
    }

    /// <summary>Makes the number of the message that belongs to an object from the last table hit's parameters.</summary>
    void NumberOfTreasure(int operand)
    {
        const int ItemNotice = 6666, NothingThere = 8888;
        if (Value(operand) == ItemNotice)
        {
            // The kind is in the high byte, the item in the low one: 0x0203 gives 2 * 1000 + 3 +
            // 20000 = 22003.
            Store(operand, (hensu[hensu_item_kind] >> 8 & 255) * 1000 + (hensu[hensu_item_kind] & 255) + 20000);
            return;
        }
        scr_work32 = 0;
        int[] p = makParDat;
        int who = hensu[hensu_event_chr] == NobodyInParticular ? 0 : hensu[hensu_event_chr];
        int state = makParCnt >= 4 ? Flag(p[2]) : 0;
        // A fourth parameter other than 0 wants the flag named by the third at 1, 2 or 4; a fourth
        // of 0 wants it at 0. Otherwise the number is 8888.
        bool fits = makParCnt < 4 || (p[3] != 0 ? state is 1 or 2 or 4 : state == 0);
        // Parameters 1, 2, 3 give 10000 + 200 + 3 + 30000 = 40203; 3 and 45 give 3045; a lone 3
        // with character 12 gives 3012.
        int number = !fits ? NothingThere : makParCnt switch
        {
            >= 3 => p[0] * 10000 + p[1] * 100 + p[2] % 100 + 30000,
            2 => p[0] * 1000 + p[1] % 1000,
            1 => p[0] * 1000 + who % 1000,
            _ => who % 1000,
        };
        // A number too large for 16 bits, such as 70000, goes to scr_work32 and leaves the operand
        // as it was.
        if (number > 65535) scr_work32 = number;
        else Store(operand, number);
    }

    /// <summary>Gives, takes or counts items, as <see cref="PartyModel.item_chk"/> does. A flag tells the script whether some are held.</summary>
    public void ChangeItem(int item, int how, int count = 1) => flags[flg_item_left] = (sbyte)party.item_chk(item, how, count);

    /// <summary>What the touched box holds: with flag 3 at 99 only shown, otherwise the box is opened and gold is paid.</summary>
    void OpenTreasure(int operand)
    {
        const int Preview = 99, GoldKind = 5, LidSound = 27, ItemJingle = 12, GoldColour = 10;
        // Each touched name owns three parameters, in the order of the list: hit 2 reads 6, 7 and
        // 8.
        int triple = 3 * chkChrHit;
        if (chkChrHit < 0 || triple + 2 >= makParDat.Length) return;
        // Table parameters are kept as signed bytes; the cast turns a stored -56 back into 200.
        int kind = (byte)makParDat[triple], what = (byte)makParDat[triple + 1], count = (byte)makParDat[triple + 2];
        // Must be read before the kind overwrites this same flag below.
        bool opens = flags[flg_command_result] != Preview;
        int item = -1;
        talk.NameItem(GoldColour, -1);
        if (kind == GoldKind)
        {
            // Gold is a product: 50 and 20 make 1000. A total above MostGold sets the result to 2
            // and pays nothing.
            int amount = what * count, total = sys.sint_get(hensu, PartyModel.Gold) + amount;
            flags[flg_item_chk_result] = (sbyte)(total <= PartyModel.MostGold ? 1 : 2);
            if (opens && total <= PartyModel.MostGold) sys.sint_set(hensu, PartyModel.Gold, total);
            talk.code_put_work_str[0] = amount + Say(" GOLD", " gold");
            count = 1;
        }
        else
        {
            // Kinds above 4 share the item base of kind 4.
            item = data.item_base_tbl[Math.Min(kind, 4)] + what;
            talk.NameItem(kind + GoldColour, party.get_item_icon(item));
            party.item_chk(item, PartyModel.TestRoom, count);
            talk.code_put_work_str[0] = Say(data.item_nam_tbl[Math.Min(item, data.item_nam_tbl.Length - 1)]);
        }
        talk.code_put_work[0] = count;
        hensu[hensu_found_count] = (short)count;
        flags[flg_command_result] = (sbyte)kind;
        // A preview has filled in the texts, count and kind by now, but neither marks the box nor
        // writes the operand.
        if (!opens) return;

        if (kind == 0) snd.Play(LidSound);              // something to use; equipment and gold are worth a jingle
        else snd.snd_req_sub(ItemJingle, SoundDriver.CH_SE_MAX);
        map.NoteOpened(eve_chr_num);
        // For gold the script receives -1, as no item number belongs to it.
        Store(operand, item);
    }
}
