// The effects that the jobs of a team's companions give it together.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Effects before this one take three companions, the others two.</summary>
    const int FirstPair = 50;

    /// <summary>The effects of a team: one of three companions, or one or two of pairs; -1 for none.</summary>
    public void get_party_effect(int active_party, short[] ret_jinkei)
    {
        Span<int> jobs = [-1, -1, -1];
        int count = 0;
        foreach (short chr in hensu.AsSpan(Teams + active_party * TeamSize, TeamSize))
            if (chr is >= Heroes and < FirstAnimal && count < 3) jobs[count++] = Member(chr).Job;
        get_party_effect_sub(jobs[0], jobs[1], jobs[2], ret_jinkei);
    }

    public void get_party_effect_sub(int syoku1, int syoku2, int syoku3, short[] ret_jinkei)
    {
        ReadOnlySpan<int> jobs = [syoku1, syoku2, syoku3];
        int last = data.jinkei_shokugyou_tbl.Length;
        int first = FindEffect(0, last, jobs);
        ret_jinkei[0] = (short)first;
        ret_jinkei[1] = (short)(first >= FirstPair ? FindEffect(first + 1, last, jobs) : -1);
    }

    int FindEffect(int from, int end, ReadOnlySpan<int> jobs)
    {
        for (int effect = from; effect < end; effect++)
            if (HasJobs(data.jinkei_shokugyou_tbl[effect].AsSpan(0, effect < FirstPair ? 3 : 2), jobs)) return effect;
        return -1;
    }

    /// <summary>Each job that the effect needs is found at a companion of its own.</summary>
    static bool HasJobs(ReadOnlySpan<short> needed, ReadOnlySpan<int> jobs)
    {
        int taken = 0;
        foreach (short job in needed)
        {
            int i = 0;
            while (i < jobs.Length && (jobs[i] != job || (taken >> i & 1) != 0)) i++;
            if (i == jobs.Length) return false;
            taken |= 1 << i;
        }
        return true;
    }
}
