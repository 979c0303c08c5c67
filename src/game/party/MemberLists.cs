// The lists of members that screens show, filtered and in the order that the player likes.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    public const int Everybody = 0, ChangeJob = 7, HeroesOnly = 8;
    const int ByTeam = 0, ByHp = 1, ByLevel = 2, ByMp = 3, ByJob = 4;

    /// <summary>
    /// Fills a list with members and gives its length. Modes: 0 everybody, 1-3 companions who are not in that team, 4-6 the same
    /// behind an entry 9999 that takes somebody out of it, 7 those who can change their job, 8 heroes.
    /// </summary>
    public int party_list_set(short[] list, int sort_mode, int mode)
    {
        int count = 0;
        if (mode is >= 4 and <= 6) list[count++] = TakeOff;
        int first = count, without = mode is >= 1 and <= 6 ? (mode - 1) % TeamCount : -1;
        if (sort_mode == ByTeam) return AddTeams(list, count, mode, without);
        foreach (short chr in Members)
            if (IsListed(chr, mode) && (without < 0 || Member(chr).Team != without + 1)) list[count++] = chr;
        if (sort_mode is >= ByHp and <= ByJob) Sort(list.AsSpan(first, count - first), sort_mode);
        return count;
    }

    static bool IsListed(int chr, int mode) => mode switch
    {
        Everybody => true,
        ChangeJob => chr is >= Heroes and < FirstAnimal,
        HeroesOnly => chr < Heroes,
        _ => chr >= Heroes,
    };

    /// <summary>The teams from the one on the field on, then who is in none.</summary>
    int AddTeams(short[] list, int count, int mode, int without)
    {
        for (int i = 0; i < TeamCount; i++)
        {
            int team = (hensu[CurrentTeam] + i) % TeamCount;
            if (team == without) continue;
            foreach (short chr in hensu.AsSpan(Teams + team * TeamSize, TeamSize))
                if (chr >= 0 && IsListed(chr, mode)) list[count++] = chr;
        }
        if (mode == HeroesOnly) return count;
        foreach (short chr in Members)
            if (Member(chr).Team == 0 && IsListed(chr, mode)) list[count++] = chr;
        return count;
    }

    /// <summary>Exchanges whoever stands too early; equals don't keep their order.</summary>
    void Sort(Span<short> list, int order)
    {
        for (int i = 0; i < list.Length; i++)
            for (int k = i + 1; k < list.Length; k++)
                if (SortValue(list[i], order) < SortValue(list[k], order)) (list[i], list[k]) = (list[k], list[i]);
    }

    int SortValue(int chr, int order)
    {
        ref readonly Member member = ref Member(chr);
        return order switch
        {
            ByHp => member.Hp,
            ByLevel => member.Level,
            ByMp => member.Mp,
            _ => member.Job == HeroJob ? 1 : -member.Job,
        };
    }
}
