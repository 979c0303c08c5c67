// What jobs and characters are called, from jobs.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>0-15 the jobs of followers, 16-21 what the heroes are called as the story goes on, 22-27 characters 19-24.</summary>
    public readonly Text[] zoku_name_tbl = new Text[28];

    /// <summary>Two lines for each job.</summary>
    public readonly Text[] job_setumei_str_tbl = new Text[32];

    /// <summary>Race and sex of each character.</summary>
    public readonly Text[] type_name_tbl = new Text[25];

    /// <summary>What characters 19-24 wear, in the four slots.</summary>
    public readonly Text[,] spe_chr_soubi_tbl = new Text[6, 4];

    void ReadJobs()
    {
        foreach (TableText.Row row in TableText.Read("jobs.txt"))
            switch (row.Section)
            {
                case "jobs":
                    Put(row, zoku_name_tbl);
                    Put(row, job_setumei_str_tbl, 3, lines: 2);
                    break;
                case "titles": Put(row, zoku_name_tbl); break;
                case "kinds": Put(row, type_name_tbl); break;
                case "animals":
                    for (int slot = 0; slot < 4; slot++) spe_chr_soubi_tbl[row.Int(0) - 19, slot] = row.Both(1 + slot, 5 + slot);
                    break;
                default: throw NoTable(row);
            }
    }
}
