// What starts an event: somebody that the player talks to or touches, or a story event that is due on this map.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>Stands where no event runs; and the marks of the story's own messages begin there.</summary>
    public const int NoEvent = 9999, StoryMessages = 10000;

    /// <summary>Kinds of events that the player may skip: the opening and scenes like it, and the story events of a map.</summary>
    const int OpeningKind = 4, StoryKind = 22;

    /// <summary>One of the story's own scenes plays.</summary>
    public bool InStoryEvent => hensu[hensu_event_kind] == StoryKind;

    /// <summary>What the script is asked for: a scene of the common script, what belongs to somebody who was touched, or to somebody who has arrived.</summary>
    const short CommonScene = 1, Touched = 2, HasArrived = 4;

    /// <summary>It has not heard yet what it was asked for.</summary>
    public bool IsAsked => hensu[hensu_event_request] != 0;

    /// <summary>Asks for a scene of the common script, by its kind.</summary>
    public void Request(int kind) => (hensu[hensu_event_kind], hensu[hensu_event_request]) = ((short)kind, CommonScene);

    /// <summary>Somebody whose event was to follow his walk has arrived.</summary>
    public void RequestFor(int chr)
    {
        (hensu[hensu_event_kind], hensu[hensu_event_chr], hensu[hensu_event_target]) = (0, NobodyInParticular, (short)chr);
        hensu[hensu_event_request] = HasArrived;
        flags[flg_event_running] = 1;
    }

    /// <summary>Starts the event that a field character has for somebody who touches it. How he does can be asked in the script.</summary>
    public bool BeginEvent(int of, int toucher, int how = 0)
    {
        (hensu[hensu_touched_by], hensu[hensu_event_target]) = ((short)how, (short)toucher);
        return Scr_event_go_chk_sub(of);
    }

    /// <summary>Whoever is asked next is touched as usual.</summary>
    public void ForgetTouch() => hensu[hensu_touched_by] = 0;

    /// <summary>Starts the event of a field character, when it has one now.</summary>
    public bool Scr_event_go_chk_sub(int ev_num)
    {
        if ((app.gchr[ev_num].flg & CharacterMark.HasNoEvents) != 0 || flags[flg_event_running] != 0
            || hensu[hensu_event_kind] != 0 || app.gchr[ev_num].char_type == CharacterKind.Monster)
            return false;
        hensu[hensu_msg_table_pos] = hensu[hensu_event_table];
        hensu[hensu_event_chr] = (short)(ev_num & 255);
        hero.NoteCell();

        int entry = scr_action_chk_sub((ushort)hensu[hensu_event_table], 2, FirstHit);
        int kind = entry < 0 ? 0 : ByteAt(entry + 1);
        if (fault != null)
        {
            EndBrokenEvent();
            return false;
        }
        if (kind == 0) return false;
        if (kind == OpeningKind && !set_par_flg) makParCnt = 0;
        if (kind == StoryKind && !eve_msg_go_chk()) return false;

        eve_chr_num = ev_num;
        hensu[hensu_event_kind] = (short)kind;
        hensu[hensu_event_request] = Touched;
        flags[flg_event_running] = 1;
        return true;
    }

    /// <summary>Its words are over. Whoever has been turned meanwhile looks again where he did before, unless he is on his way.</summary>
    public void TurnBack()
    {
        FieldCharacter chr = app.gchr[eve_chr_num];
        if (eve_chr_num == 0 || eve_chr_num == hero.plyIdx || !chr.IsPerson
            || (chr.flg & (CharacterMark.Still | CharacterMark.KeepsFacing)) != 0 || chars.WalkOf(eve_chr_num) != null) return;
        chr.muki = chr.make_muki;
    }

    /// <summary>The first story event that is due on a map, 9999 for none.</summary>
    public short chk_event(int chk_num)
    {
        if ((uint)chk_num >= (uint)data.eve_field_map_tbl.Length) return NoEvent;
        foreach (short[] row in data.eve_field_map_tbl[chk_num])
        {
            if (row[0] < 0) break;
            if (flags[flg_event_done + row[0]] == 0 && ConditionsHold(row)) return row[0];
        }
        return NoEvent;
    }

    /// <summary>A row is an event and its conditions: seven bits of type over nine of index, then the number to compare with.</summary>
    bool ConditionsHold(short[] row)
    {
        for (int i = 1; i < row.Length; i++)
        {
            int type = row[i] & 0xFE00, n = row[i] & 0x1FF;
            int b = (type & 0x7E00) != 0 && i + 1 < row.Length ? row[++i] : 0;
            bool holds = type switch
            {
                0x0200 => hensu[n] >= b,
                0x0400 => hensu[n] == b,
                0x0800 => hensu[n] <= b,
                0x1000 => flags[n] < b,
                0x2000 => flags[n] >= b,
                0x4000 => party.get_have_item_num(n, 0) >= b,
                _ => true,
            };
            if (!holds) return false;
        }
        return true;
    }

    /// <summary>Looks up the current map's story event and chooses its message.</summary>
    public bool eve_msg_go_chk()
    {
        hensu[hensu_event_id] = chk_event(hensu[hensu_map]);
        map_msg_eve = hensu[hensu_event_id];
        return eve_msg_go_chk_sub(hensu[hensu_event_id]);
    }

    /// <summary>A map has been entered, and its story event, which is about to begin, covers the screen before it shows anything.</summary>
    public bool StoryBeginsInTheDark => flags[flg_event_running] != 0 && hensu[hensu_event_kind] == 0
        && hensu[hensu_event_id] != NoEvent && hensu[hensu_event_id] == chk_event(hensu[hensu_map])
        && talk.CoversScreenFirst(chk_scr_msg(hensu[hensu_map_msg_block], hensu[hensu_event_msg]));

    /// <summary>Gets the message of a map's story event ready; false when the map has none.</summary>
    public bool eve_msg_go_chk_sub(int ev_num)
    {
        bool found = ev_num != NoEvent && chk_scr_msg(hensu[hensu_map_msg_block], ev_num + StoryMessages) >= 0;
        hensu[hensu_event_msg] = (short)(found ? ev_num + StoryMessages : NoEvent);
        if (found) talk.scr_msg_clr();
        return found;
    }
}
