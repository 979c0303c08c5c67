// Jobs, from jobs.txt. A line there holds everything about one of them;
// it is spread over the tables here, in Growth.cs, AutomaticBattle.cs and BattleEffects.cs.
namespace Tollmire.Data;

public sealed partial class GameData
{
    const int JobCount = 16;

    /// <summary>0-15 the jobs of followers, 16-21 what the heroes are called as the story goes on, 22-27 characters 19-24.</summary>
    public readonly Text[] zoku_name_tbl = new Text[28];

    /// <summary>Two lines for each job.</summary>
    public readonly Text[] job_setumei_str_tbl = new Text[JobCount * 2];

    void ReadJobs()
    {
        foreach (TableText.Row row in Table("jobs.txt"))
        {
            int number = row.Int(0);
            switch (row.Section)
            {
                case "jobs":
                    Put(row, zoku_name_tbl);
                    Put(row, job_setumei_str_tbl, row["Japanese description"], lines: 2);
                    job_equ_rank[number] = row.Shorts(row["wpn"], 2);
                    ReadCalling(row, HeroCount + number, number);
                    break;
                case "heroes": ReadCalling(row, number, JobCount + number); break;
                case "titles": Put(row, zoku_name_tbl); break;
                default: throw NoTable(row);
            }
        }
    }

    /// <summary>How somebody grows and fights. For growth the heroes come before the jobs, for battles behind them.</summary>
    void ReadCalling(TableText.Row row, int growing, int fighting)
    {
        chr_up_rank[growing] = row.Ints(row["HP"], 7);
        chr_brain_idx_tbl[fighting] = row.Int("temper");
        buki_effect_no_tbl[fighting] = row.Short("blow");
    }
}
