// A saved game may come from anywhere. Before it is played, every value of the party is brought into its range;
// what the game itself has saved stays as it is.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>
    /// Characters come before nothing that they need: each step leaves its values in range for the
    /// steps after it, so a new check belongs behind those whose values it uses as an index.
    /// </summary>
    public void BringIntoRange()
    {
        BringTeamsIntoRange();
        for (int chr = 0; chr < Count; chr++) BringCharacterIntoRange(chr);
        BringItemsIntoRange();
        LimitPair(Gold, MostGold);
        foreach (Statistic counted in Statistic.All) Keep(counted, Math.Clamp(CountOf(counted.Place), 0, counted.Most));
        foreach (ref short slot in hensu.AsSpan(BattleSlots, BattleSlotCount)) Limit(ref slot, -1, BattleSlotCount - 1);
    }

    /// <summary>
    /// Math.Clamp throws when least is greater than most, so callers must pass bounds in order.
    /// </summary>
    static void Limit(ref short value, int least, int most) => value = (short)Math.Clamp((int)value, least, most);
    void LimitPair(int at, int most, int least = 0) => sys.sint_set(hensu, at, Math.Clamp(sys.sint_get(hensu, at), least, most));

    /// <summary>Everybody stands once in the roster and at most once in the teams, and some team has a leader.</summary>
    void BringTeamsIntoRange()
    {
        Span<short> roster = hensu.AsSpan(Roster, RosterSize), teams = hensu.AsSpan(Teams, TeamCount * TeamSize);
        int members = 0;
        // Packs the roster in place; writing never overtakes reading. 3, -1, 3, 5 becomes 3, 5,
        // and the cast to uint turns negative numbers away too. Members stops at the first invalid
        // entry, so this must precede its use below.
        foreach (short chr in roster)
            if ((uint)chr < Count && !roster[..members].Contains(chr)) roster[members++] = chr;
        roster[members..].Fill(-1);

        // The team lists decide. Without this reset, somebody who stands in none of them would
        // keep an old team number.
        for (int chr = 0; chr < Count; chr++) Record(chr).Team = 0;
        for (int place = 0; place < teams.Length; place++)
        {
            short chr = teams[place];
            // The first place wins and a repeated one is emptied. Place 5 gives team 5 / 4 + 1 =
            // 2.
            if (Members.Contains(chr) && !teams[..place].Contains(chr)) Record(chr).Team = (short)(place / TeamSize + 1);
            else teams[place] = -1;
        }
        for (int team = 0; team < TeamCount; team++) CloseGaps(teams.Slice(team * TeamSize, TeamSize));
        // Must be in range before it serves as an index into the teams below.
        Limit(ref hensu[CurrentTeam], 0, TeamCount - 1);
        ChooseCurrentTeam();
        if (teams[hensu[CurrentTeam] * TeamSize] == -1) add_party(0, 0);
    }

    static void CloseGaps(Span<short> members)
    {
        // Keeps the order, so the first one left leads: -1, 4, -1, 7 becomes 4, 7, -1, -1.
        int filled = 0;
        foreach (short chr in members)
            if (chr >= 0) members[filled++] = chr;
        members[filled..].Fill(-1);
    }

    void BringCharacterIntoRange(int chr)
    {
        ref Member record = ref Record(chr);
        foreach (ref short code in record.Name) Limit(ref code, -1, data.name_str_tbl.Length - 1);
        Limit(ref record.Level, 0, TopLevel);
        record.Status &= Poisoned | Paralyzed | Idle | SafeOnFloors;
        Limit(ref record.Sex, 0, 1);
        Limit(ref record.Race, 0, 2);
        Limit(ref record.Row, 0, 2);
        Limit(ref record.Order, 0, 4);
        foreach (ref short rounds in record.Rounds) Limit(ref rounds, 0, short.MaxValue);
        if (chr < Heroes) record.Job = HeroJob;
        else if (record.Job is < 0 or >= HeroJob) record.Job = data.ini_ply_data[chr][1];

        for (int job = 0; job < Jobs; job++)
        {
            Limit(ref record.Ranks[job], 0, TopRank(job));
            bool top = record.Ranks[job] == TopRank(job);
            // Below the top at least 1 point is missing, because skl_point_add takes 0 for a rank
            // that is reached; at the top it is 0.
            Limit(ref record.RankPoints[job], top ? 0 : 1, top ? 0 : job_next_exp_get(chr, 0, job));
        }
        record.Skills[SkillWords - 1] &= (1 << CharacterSkills % 16) - 1;

        int needed = data.ply_next_lv[record.Level];
        // Where the table asks for 0 the lower bound drops to 0 as well, so that the bounds stay
        // in order; with 50 the range is 1 to 50.
        record.NextLevel = Math.Clamp(record.NextLevel, Math.Min(needed, 1), needed);
        // Needs no lower bound, since its unsigned halves cannot give a negative number.
        record.Experience = Math.Min(record.Experience, MostExperience);

        for (int slot = 0; slot < SlotCount; slot++)
        {
            var (first, end) = SlotsFor(record.Equipment[slot]);
            if (slot < first || slot >= end) record.Equipment[slot] = -1;
        }
        // Comes last because the stats are worked out from the level, job and equipment settled
        // above.
        BringStatsIntoRange(chr);
    }

    /// <summary>What was gained for good is kept; everything else follows from the level and from what is worn.</summary>
    void BringStatsIntoRange(int chr)
    {
        for (int stat = 0; stat < StatCount; stat++)
        {
            SetPart(chr, stat, Bonus, Math.Clamp(Part(chr, stat, Bonus), 0, Most(stat)));
            SetBase(chr, stat, LevelStat(chr, stat));
        }
        all_stat_add(chr, 0);
        SetHp(chr, Math.Max(Member(chr).Hp, 0));
        Limit(ref Record(chr).Mp, 0, Most(MaxMp));
    }

    /// <summary>Equipment may stand above the limit by what six wearers have taken off.</summary>
    void BringItemsIntoRange()
    {
        const int MostWorn = 12;
        for (int item = 0; item < data.ItemCount; item++)
            Held(item) = (sbyte)Math.Clamp((int)Held(item), 0, data.IsEquipment(item) ? MostHeld + MostWorn : MostHeld);

        // The length is limited first, or the span below could reach past the list.
        Limit(ref hensu[hensu_held_list], 0, HeldListSize);
        Span<short> list = hensu.AsSpan(hensu_held_list + 1, hensu[hensu_held_list]);
        int kept = 0;
        // IsItem stands first so that Held is not asked about a number that is no item.
        foreach (short item in list)
            if (IsItem(item) && !data.IsEquipment(item) && Held(item) > 0 && !list[..kept].Contains(item)) list[kept++] = item;
        hensu[hensu_held_list] = (short)kept;
        // Adds held items that the list lacks, once its new length is stored.
        for (int item = 0; item < data.ItemCount; item++)
            if (!data.IsEquipment(item) && Held(item) > 0 && !have_item_list_chk(item)) have_item_list_add(item);
    }
}
