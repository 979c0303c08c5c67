// The codes of a page, through the game's own operations wherever it has them.
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tollmire.Tests.Script;

sealed partial class SceneField
{
    /// <summary>
    /// These index v: character w's record starts at 4001 + 130 * w, and the twelve places from
    /// 7931 each hold a w, or a negative number when empty.
    /// </summary>
    const int Record = 4001, RecordSize = 130, FirstOfTeams = 7931, PlacesInTeams = 12;

    [GeneratedRegex(@"^X(\d+),Y(\d+),([RULD]),0x([0-9A-F]+)$")] private static partial Regex TravelCode();
    [GeneratedRegex(@"(\w+)=(-?\d+)")] private static partial Regex Setting();
    [GeneratedRegex(@"([A-Z_]+)=(-?\d+(?:,-?\d+)*)")] private static partial Regex Command();

    /// <summary>Most codes act once in a page; a jump is looked at until it is taken.</summary>
    void Run(string code, (int, int) place)
    {
        // Draw cuts the closing % off, so code[0] is the opening % and code[1] the letter; a
        // bracket, where there is one, must be the last character.
        char letter = code[1];
        int open = code.IndexOf('(');
        string inner = open < 0 ? "" : code[(open + 1)..^1];
        if (letter == 'j')
        {
            // The first jump that holds wins. It is left out of done, so a page that waits for a
            // key tests it again each frame.
            if (chosen == null && Conditional(inner) is { } label) chosen = (label, null);
            return;
        }
        // Talk runs the codes each frame while a page waits for a key, so without this %A would
        // add again and again. ClearPage empties the set for the next page.
        if (!done.Add(place)) return;
        int[] n = letter is 'H' or 'A' or 'F' or 'f' or 'U' or 'D' or 'y' or 'I' or 'i' or 'R' or 'E' ? [.. inner.Split(',').Select(int.Parse)] : [];
        switch (letter)
        {
            case 'H': SetVariable(n[0], n[1]); break;
            case 'A': SetVariable(n[0], v[n[0]] + n[1]); break;
            case 'F': SetFlag(n[0], n[1]); break;
            case 'f': SetFlag(n[0], f[n[0]] + n[1]); break;
            case 'U' or 'D': SetFlag(n[0], letter == 'U' ? 1 : 0); break;
            case 'i' or 'I':
                int item = game.data.item_base_tbl[n[0]] + n[1], count = n.Length > 2 ? n[2] : 1;
                app.item_chk_cnt = count;
                game.party.item_chk(item, letter == 'i' ? 1 : 0);
                // %b reads this name while a page is composed, which comes before its codes run,
                // so only a later page shows it.
                app.code_put_work_str[0] = game.japan ? game.data.item_nam_tbl[item].Ja : game.data.item_nam_tbl[item].En;
                app.chrMakChk = true;
                Tell($"({(letter == 'i' ? '+' : '-')} {app.code_put_work_str[0]} x{count})");
                break;
            case 'y':
                game.party.hen_gold_add(n[0]);
                Tell($"({n[0]:+0;-0} gold)");
                break;
            // Unlike %j this needs no condition and replaces a jump already chosen. The search
            // starts at v[306], where the cast turns a negative short back into an offset above
            // 32767.
            case 'R': chosen = (n[0], (ushort)v[306]); break;
            // ServeEffect takes one off per frame, so n[1] = 10 lasts 20 frames.
            case 'E': effect = (n[0], 2 * n[1], 2 * n[1]); break;
            case 'M': game.script.scr_snd_req(code[2] - '0', int.Parse(code.AsSpan(3, 2))); break;
            case 'l' or 'h':
                if (code[2] == '3') Faces.Clear();
                else if (letter == 'h' && code[3..5] == "00") Faces.Remove(code[2] - '0');
                else Faces.Add((code[2] - '0') % 4);
                break;
            case 't':
                Match to = TravelCode().Match(inner);
                // The map number sits above the lowest two bits: 0x1A is 26, which gives map 6.
                // Advance carries the journey out once the page is over.
                int key = int.Parse(to.Groups[4].Value, NumberStyles.HexNumber);
                travel = (key >> 2, int.Parse(to.Groups[1].Value), int.Parse(to.Groups[2].Value), "RULD".IndexOf(to.Groups[3].Value[0]));
                break;
            case 'm': BeginWalk(code); break;
            case 'c':
                foreach (Match command in Command().Matches(inner)) Named(command.Groups[1].Value, [.. command.Groups[2].Value.Split(',').Select(int.Parse)]);
                break;
            case 'N' or 'z' or 'C' or '~' or 'G' or 'V' or 'o' or 'X': break;       // names, followers, colors and other things to look at
            default: throw new LockedException($"the code {code}% is not used by these scripts");
        }
    }

    void Named(string name, int[] n)
    {
        switch (name)
        {
            case "MCKL": if (moving > 0) walks.Remove(n[0]); break;
            case "CON_PARTY": game.party.add_party(n[0], n[1]); break;
            case "COF_PARTY": game.party.remove_party(n[0]); break;
            case "VLOCK": f[13] = (sbyte)n[0]; break;
            case "HALF": f[56] = (sbyte)n[0]; break;
            // Bits count from 1, sixteen to a variable: 20 sets bit 3 of v[313].
            case "MBIT": v[312 + (n[0] - 1) / 16] |= (short)(1 << (n[0] - 1) % 16); break;
            default: Tell($"({name.ToLowerInvariant()})"); break;
        }
    }

    void SetFlag(int number, int value)
    {
        // scr_flg_set passes over a protected flag without a word; throwing here makes the scene
        // stop instead. Advance takes the permission back when the message ends.
        if (app.scr_unprotect_flg != 1 && number != 27 && number is < 53 or > 599) throw new LockedException($"flag {number} is protected");
        game.script.scr_flg_set(number, value);
        app.chrMakChk = true;
    }

    void SetVariable(int number, int value)
    {
        // 9999 must stay open, because writing 1 there is what lifts the protection.
        if (app.scr_unprotect_flg != 1 && number is not (>= 18 and <= 268 or 9999)) throw new LockedException($"variable {number} is protected");
        game.script.scr_hensu_set(number, value);
        app.chrMakChk = true;
    }

    /// <summary>Clauses by #, each with conditions, where it goes on if they hold, and where if not.</summary>
    int? Conditional(string text)
    {
        // "FEQ=70,1:12:15" goes to label 12 if flag 70 is 1, otherwise to 15. A clause with a
        // third part ends the search; one without it hands on to the next clause.
        foreach (string clause in text.Split('#'))
        {
            string[] parts = clause.Split(':');
            if (parts[0].Split('&').All(Holds)) return int.Parse(parts[1]);
            if (parts.Length > 2) return int.Parse(parts[2]);
        }
        return null;
    }

    bool Holds(string condition)
    {
        string[] sides = condition.Split('=');
        int[] n = [.. sides[1].Split(',').Select(int.Parse)];
        // Bits count from 0 here, and n[1] is how many variables belong to the field: 312,4,19
        // tests bit 3 of v[313], while 64 is already outside.
        if (sides[0] == "HBIT") return n[2] / 16 < n[1] && (v[n[0] + n[2] / 16] >> n[2] % 16 & 1) != 0;
        int subject = sides[0][0] switch
        {
            'F' => f[n[0]],
            'H' => game.script.hensu_chk_data_get(n[0], n[1]),
            'I' => game.party.get_have_item_num(game.data.item_base_tbl[n[0]] + n[1], sides[0].EndsWith('2') ? 0 : 1),
            _ => game.sys.sint_get(v, 308),
        };
        // The last number is the one compared with. DE means at least, and whatever is not EQ, NE
        // or DE means at most.
        return sides[0][1..3] switch { "EQ" => subject == n[^1], "NE" => subject != n[^1], "DE" => subject >= n[^1], _ => subject <= n[^1] };
    }

    /// <summary>A battle, or another screen, that is over in the next frame.</summary>
    void OpenScreen(string block)
    {
        var settings = Setting().Matches(block).ToDictionary(match => match.Groups[1].Value, match => int.Parse(match.Groups[2].Value));
        if (settings["G"] is 0 or 2)
        {
            Fights++;
            // Lost is asked only for kind 2; a battle of kind 0 is always won.
            bool lost = settings["G"] == 2 && Lost(settings["P"]);
            Tell($"(battle with group {settings["P"]}: {(lost ? "lost" : "won")})");
            for (int place = 0; place < PlacesInTeams; place++)
                if (v[FirstOfTeams + place] is >= 0 and var who)
                    (v[Record + RecordSize * who + 13], v[Record + RecordSize * who + 14]) = lost ? ((short)0x2000, (short)1) : ((short)0, (short)20);
        }
        else Tell($"(screen {settings["G"]})");
        // Control sets the wait to OtherScreen after this call; Talk then finds the 1, resets it
        // and turns the page.
        v[276] = 1;
    }
}
