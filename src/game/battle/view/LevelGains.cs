// What new levels have brought to the team that has fought. A player with several teams has no room for it here and sees it in the menus.
using Tollmire.Party;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    const int GainsHeight = 104;

    /// <summary>Parameters that grow, in the order in which they stand: two in a line.</summary>
    public static ReadOnlySpan<int> Raised => [Parameter.WholeHp, Parameter.Str, Parameter.WholeMp, Parameter.Vit, Parameter.Spd, Parameter.Int];

    bool HasGains(Results results)
    {
        if (party.get_party_num() > 1) return false;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (HasRisen(results, idx)) return true;
        return false;
    }

    /// <summary>A column for each member, as wide as his card.</summary>
    void DrawGains(Results results)
    {
        const int Opening = 4;
        int team = fight.btl_active_party, top = BelowTeams, open = results.GainsOpen = Math.Min(results.GainsOpen + 1, Opening);
        TeamWindow(team, top, GainsHeight * open / Opening, colour: 0);
        if (open < Opening) return;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (HasRisen(results, idx)) DrawGains(results, idx, CardOf(TeamSize * team + idx).X + 8, top + 6);
    }

    bool HasRisen(Results results, int idx) => party.Member(party.CharacterOf(idx)).Level > results.Levels[TeamSize * fight.btl_active_party + idx];

    void DrawGains(Results results, int idx, int x, int y)
    {
        const int LineHeight = 24, Digit = 12, Close = 10;
        ReadOnlySpan<int> marks = [68, StrengthWord, 69, DefenseWord, AgilityWord, MindWord];
        int chr = party.CharacterOf(idx);
        using (draw.Letters(20)) draw.CaptionWithin(140, party.get_chr_name(chr), x + 72, y);
        for (int i = 0; i < marks.Length; i++)
        {
            int left = x + i % 2 * 86, line = y + 24 + i / 2 * LineHeight, gain = party.chr_para_get(chr, Raised[i]) - results.Before[idx, i];
            int digits = sys.get_num_keta(gain), pitch = digits < 4 ? Digit : Close;
            draw.draw_ptn(marks[i], left, line);
            draw.draw_ptn(Plus, left + 25, line);
            draw.draw_kazu_img_sub(gain, 1, left + 39 + pitch * (digits - 1), line + 2, 100, 100, 0, 1, pitch);
        }
    }
}
