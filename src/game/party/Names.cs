// Names that players give, saved as places in the string of all letters that a name may have.
using System.Text;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Letters from here on are twice as wide and fill two places.</summary>
    public const int FirstWideLetter = 67;

    public void name_data_set(string name, int chr_no)
    {
        Span<short> codes = Record(chr_no).Name;
        codes.Fill(-1);
        // A Japanese player who has written "Abram" wants it so. His name begins a place later, and does not follow the language.
        int place = japan && Array.Exists(data.chr_name_tbl[..Count], given => given.En == name) ? 1 : 0;
        foreach (char letter in name)
        {
            int code = data.name_str_tbl.IndexOf(letter);
            if (code < 0) continue;
            codes[place] = (short)code;
            place += code < FirstWideLetter ? 1 : 2;
            if (place >= NameLength) break;
        }
    }

    /// <summary>Makes the readable name from the saved one.</summary>
    public void name_str_set(int chr_no) => ply_name_tbl[chr_no] = NameIn(Member(chr_no));

    /// <summary>
    /// The name that is saved with a character. Whoever goes on in the other language reads those that were not changed in it.
    /// </summary>
    public string NameIn(in Member member)
    {
        ReadOnlySpan<short> codes = member.Name;
        var name = new StringBuilder(NameLength);
        for (int place = 0; place < NameLength; place++)
        {
            if (codes[place] == -1) continue;
            name.Append(data.name_str_tbl[codes[place]]);
            if (codes[place] >= FirstWideLetter) place++;
        }
        string saved = name.ToString();
        if (codes[0] == -1) return saved;       // it begins a place later
        foreach (Text given in data.chr_name_tbl.AsSpan(0, Count))
            if (saved == given.Ja || saved == given.En) return Say(given);
        return saved;
    }

    /// <summary>The name of a character, or from 26 on of anybody else in the story.</summary>
    public string get_chr_name(int chr_no)
    {
        if (chr_no < Count) return ply_name_tbl[chr_no];
        return talk.get_pname_chg(Say(data.chr_name_tbl[chr_no]));
    }
}
