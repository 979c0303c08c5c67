// Names in texts: those that players gave, and those that only a scene knows.
using System.Text;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Puts the names that characters bear now into a text: %P03 is character 3, %I1 the second member of the team that leads.</summary>
    public string get_pname_chg(string name)
    {
        if (!name.Contains('%')) return name;
        var text = new StringBuilder();
        for (int at = 0; at < name.Length; at++)
        {
            char kind = name[at] == '%' && at + 1 < name.Length ? name[at + 1] : '\0';
            int digits = kind switch { 'P' => 2, 'I' => 1, _ => 0 };
            if (digits == 0 || !int.TryParse(name.AsSpan(at + 2, Math.Min(digits, name.Length - at - 2)), out int number)) text.Append(name[at]);
            else
            {
                if (kind == 'I') number = flow.battle_flg ? party.CharacterOf(number) : MemberIn(number);
                if ((uint)number < (uint)party.ply_name_tbl.Length) text.Append(party.ply_name_tbl[number]);
                at += 1 + digits;
            }
        }
        return text.ToString();
    }

    /// <summary>Whom a text names: a character, with so many letters at most; from 30 on what a fight counts, and a group of the arena.</summary>
    string NameInText(int who, int most)
    {
        const int Count = 30, Won = flg_arena_told, Endless = flg_arena_told + 1, Wins = hensu_arena_record;
        if (who < Count) return party.ply_name_tbl[who] is { } name ? name[..Math.Min(most, name.Length)] : "";
        if (who == Count)
            return draw.get_str_large_num(1 + (app.scr_flg[Won] != 0 ? app.scr_hensu[Wins] : app.scr_flg[Endless] != 0 ? fight.btl_toppa_klv : -1), 1);
        int group = app.scr_hensu[hensu_arena_rank] * 4 + app.scr_hensu[hensu_arena_grade] * 12 + app.scr_hensu[hensu_arena_guest];
        return (uint)group < (uint)data.tougijyou_emy_grp_name.Length ? Say(data.tougijyou_emy_grp_name[group]) : "";
    }
}
