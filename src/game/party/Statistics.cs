// What the player did, counted for the trophies and for the page of records.
namespace Tollmire.Party;

/// <summary>Something that is counted. Whoever reports it names its place in the saved game; a wide one takes two.</summary>
/// <param name="Highest">The highest number is kept, where others add up.</param>
public sealed record Statistic(int Place, int Most, bool Wide = true, bool Highest = false)
{
    public const int Damage = 99_999, Times = 99_999_999;

    public static readonly Statistic[] All =
    [
        new(hensu_steps_walked, Times),
        new(hensu_monsters_felled, Times),
        new(hensu_skills_used, Times),
        new(hensu_largest_damage, Damage, Highest: true),
        new(hensu_most_taken, Damage, Highest: true),
        new(hensu_gold_spent, Times),
        new(hensu_job_changes, Times),
        new(hensu_boxes_opened, 9999, Wide: false),
        new(hensu_team_changes, 99_999),
        new(hensu_skills_on_field, Times),
        new(hensu_coins_spent, Times),
        new(hensu_longest_row, 9999, Wide: false, Highest: true),
    ];

    public static Statistic At(int place)
    {
        foreach (Statistic row in All)
            if (row.Place == place) return row;
        throw new ArgumentOutOfRangeException(nameof(place), place, "nothing is counted there: a new counter has its row in Statistic.All");
    }
}

public sealed partial class PartyModel
{
    /// <summary>Counts so many more, or takes a number that is higher than the one before.</summary>
    public void Update_Counter(int idx, int data)
    {
        var counted = Statistic.At(idx);
        int before = CountOf(idx);
        Keep(counted, (int)Math.Min(counted.Highest ? Math.Max(before, data) : (long)before + data, counted.Most));
        trophy_data_chk(idx);
    }

    public int CountOf(int idx) => Statistic.At(idx).Wide ? sys.sint_get(hensu, idx) : hensu[idx];

    void Keep(Statistic counted, int count)
    {
        if (counted.Wide) sys.sint_set(hensu, counted.Place, count);
        else hensu[counted.Place] = (short)count;
    }

    /// <summary>Raises the trophies that a counter feeds; -1 looks at all of them.</summary>
    public void trophy_data_chk(int idx)
    {
        const int DamageTrophy = flg_trophies, JobTrophy = flg_trophies + 1, TeamTrophy = flg_trophies + 2;
        if (idx is -1 or hensu_team_changes && sys.sint_get(hensu, hensu_team_changes) >= 50) flags[TeamTrophy] = 2;
        if (idx is -1 or hensu_job_changes && sys.sint_get(hensu, hensu_job_changes) >= 10) flags[JobTrophy] = 2;
        if (idx is not (-1 or hensu_largest_damage)) return;
        int damage = sys.sint_get(hensu, hensu_largest_damage);
        if (damage >= Statistic.Damage) flags[DamageTrophy] = 2;
        else if (damage >= 5000) flags[DamageTrophy] = 1;
    }
}
