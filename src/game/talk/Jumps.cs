// Where a message goes on when its page is over: behind it, at a mark elsewhere, or on another map.
using System.Text;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>How the place of a jump is found: its mark lies ahead, or anywhere in the map's block of messages; or the number is the place itself.</summary>
    enum Search { Ahead, WholeBlock, Place }

    /// <summary>To a mark; perhaps with the hero put to a cell (X -1: he stays), perhaps of another map.</summary>
    readonly record struct Jump(Search Search, int Mark, int Map, int X = -1, int Y = 0, int Muki = 0);

    /// <summary>What follows the page that is read. A jump whose condition holds goes before one that has none.</summary>
    Jump? jump, chosen;

    void RequestJump(Search search, ref CodeReader code)
    {
        Jump read = ReadJump(search, ref code);
        jump ??= read;
    }

    /// <summary>A mark, or map, x, y, direction and mark.</summary>
    Jump ReadJump(Search search, ref CodeReader code)
    {
        if (code.Peek == '\'') search = Search.Place;
        int first = code.Number();
        if (code.Stop != ',') return new(search, first, app.scr_hensu[hensu_map]);
        int x = code.Number(), y = code.Number(), muki = code.Number();
        return new(search, code.Number(), first, x, y, muki);
    }

    /// <summary>
    /// condition&amp;condition:mark:mark#condition:mark ...: the first part whose conditions hold leads to its first mark, and the last
    /// part to its second one when nothing holds.
    /// </summary>
    void ChooseJump(ref CodeReader code)
    {
        while (!code.Ended)
        {
            bool holds = true;
            do holds &= Holds(ref code);
            while (code.Stop == '&');
            Jump? yes = code.Stop == ':' ? ReadJump(Search.Ahead, ref code) : null;
            Jump? no = code.Stop == ':' ? ReadJump(Search.Ahead, ref code) : null;
            if (!holds) yes = code.Ended ? no : null;
            if (yes is not { Mark: > 0 }) continue;
            chosen ??= yes;
            return;
        }
    }

    /// <summary>Skills that scripts have given to places in battle, a bit for each.</summary>
    const int SkillPlaces = 6, SkillWords = Party.CharacterRecord.SkillWords;
    static bool IsScriptSkill(int place, int skill) => place is >= 0 and < SkillPlaces && skill is >= 0 and < 16 * SkillWords;

    /// <summary>NAME=number,number ..: the last number is the one to compare with. A name that nobody knows holds.</summary>
    bool Holds(ref CodeReader code)
    {
        string name = Encoding.ASCII.GetString(code.Word());
        int a = code.Number(), b = code.Stop == ',' ? code.Number() : 0, c = code.Stop == ',' ? code.Number() : 0;
        switch (name)
        {
            case "FON": return (script.Flag(a) & 1) != 0;
            case "FOF": return (script.Flag(a) & 1) == 0;
            case "HBIT": return c / 16 < b && (script.Variable(a + c / 16) >> c % 16 & 1) != 0;
            case "SKLCHK": return IsScriptSkill(a, b) && (script.Variable(hensu_script_skills + SkillWords * a + b / 16) >> b % 16 & 1) != 0;
        }
        if (name.Length < 3) return true;
        var (value, against) = name[0] switch
        {
            'F' => (script.Flag(a), b),
            'H' => (VariableNow(a, b), b),
            'I' => (party.get_have_item_num(ItemOf(a, b), name.EndsWith('2') ? 0 : 1), c),
            _ => (sys.sint_get(app.scr_hensu, Party.PartyModel.Gold), a),
        };
        return name[1..3] switch
        {
            "EQ" => value == against,
            "NE" => value != against,
            "DE" => value >= against,
            "SE" => value <= against,
            "HA" => (value & against) == against,
            "LA" => (value & against) != against,
            _ => true,
        };
    }

    int VariableNow(int index, int against)
    {
        script.hen_calc_chk(index);
        return script.hensu_chk_data_get(index, against);
    }

    /// <summary>Follows the jump. A mark that is nowhere ends the message.</summary>
    void Follow(Jump to)
    {
        const int LastStoryEvent = 169, StoryMessages = Script.EventScripts.StoryMessages;
        short[] hensu = app.scr_hensu;
        jump = chosen = null;
        if (to.Mark is >= StoryMessages and <= StoryMessages + LastStoryEvent)
        {
            // One story event leads into another.
            script.flg_eve_sys_set(hensu[hensu_event_id]);
            script.GoOnAsEvent(to.Mark - StoryMessages);
        }
        if (to.Map != hensu[hensu_map])
        {
            hensu[hensu_event_line] = (short)to.Mark;
            game.field.End(EventEnd.ByWarp);
            map.LeadTo(4 * to.Map, CellSize * to.X, CellSize * to.Y, to.Muki);
            return;
        }
        int from = to.Search == Search.WholeBlock ? hensu[hensu_map_msg_block] : ReadTo;
        scr_msg_idx = to.Search == Search.Place ? to.Mark : script.chk_scr_msg(from, to.Mark);
        if (scr_msg_idx < 0) script.Tell(from, $"jumps to mark {to.Mark}, which is nowhere behind");
        if (to.X >= 0) map.chara_worp(CellSize * to.X, CellSize * to.Y, to.Muki);
    }

    /// <summary>Sends the hero to a place, here or on another map, when the page is over: X10.5,Y3,L,0x8C.</summary>
    void RequestTravel(ref CodeReader code)
    {
        short[] hensu = app.scr_hensu;
        sbyte[] flags = app.scr_flg;
        FieldCharacter hero = this.hero.Self;
        var (x, y, muki, to) = ((int)hero.x, (int)hero.y, (int)hero.muki, Field.Map.FieldMap.ThisMap);
        while (!code.Ended)
        {
            ReadOnlySpan<byte> word = code.Word();
            if (word.IsEmpty) continue;
            if (word[0] == 'X') x = CodeReader.ValueOf(word[1..], CellSize);
            else if (word[0] == 'Y') y = CodeReader.ValueOf(word[1..], CellSize);
            else if (SideOf(word[0]) is >= 0 and var side) muki = side;
            else to = CodeReader.ValueOf(word);
        }

        // Who sets out into the air or goes back to where he was before has his place kept.
        const int LeavesPlace = 1, BoxOpens = 2;
        if (flags[flg_box_follows] == LeavesPlace)
        {
            if (hud.WayOut() is { } outside)
            {
                (x, y, to) = (CellSize * outside.X, CellSize * outside.Y, 4 * outside.Map);
                hud.NotePlace(outside.Place);
            }
            else (x, y, muki, to) = (hero.x, hero.y, hero.muki, 4 * hensu[hensu_map]);
            flags[flg_box_follows] = BoxOpens;
        }
        else if (flags[flg_take_off] != 0 || flags[flg_goes_back] != 0)
        {
            (x, y, muki) = (hensu[hensu_kept_pos], hensu[hensu_kept_pos + 1], hensu[hensu_kept_pos + 2]);
            if (flags[flg_take_off] != 0) flags[flg_box_follows] = 3;
            else flags[flg_goes_back] = 0;
        }
        map.LeadTo(to, x, y, muki, byMessage: true);
        if (hensu[hensu_event_id] != Script.EventScripts.NoEvent) script.flg_eve_sys_set(hensu[hensu_event_id]);
    }
}
