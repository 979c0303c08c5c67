// What jobs and characters are called, from jobs.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>0-15 the jobs of followers, 16-21 what the heroes are called as the story goes on, 22-27 characters 19-24.</summary>
    public readonly string[] zoku_name_tbl = new string[28], e_zoku_name_tbl = new string[28];

    /// <summary>Two lines for each job.</summary>
    public readonly string[] job_setumei_str_tbl = new string[32], e_job_setumei_str_tbl = new string[32];

    /// <summary>Race and sex of each character.</summary>
    public readonly string[] type_name_tbl = new string[25], e_type_name_tbl = new string[25];

    /// <summary>What characters 19-24 wear, in the four slots.</summary>
    public readonly string[,] spe_chr_soubi_tbl = new string[6, 4], e_spe_chr_soubi_tbl = new string[6, 4];

    void ReadJobs()
    {
        foreach (TableText.Row row in TableText.Read("jobs.txt"))
            switch (row.Section)
            {
                case "jobs":
                    Pair(row, zoku_name_tbl, e_zoku_name_tbl);
                    Pair(row, row.Int(0), 2, job_setumei_str_tbl, e_job_setumei_str_tbl, 3);
                    break;
                case "titles": Pair(row, zoku_name_tbl, e_zoku_name_tbl); break;
                case "kinds": Pair(row, type_name_tbl, e_type_name_tbl); break;
                case "animals":
                    for (int slot = 0; slot < 4; slot++)
                    {
                        spe_chr_soubi_tbl[row.Int(0) - 19, slot] = row.Text(1 + slot);
                        e_spe_chr_soubi_tbl[row.Int(0) - 19, slot] = row.Text(5 + slot);
                    }
                    break;
                default: throw row.Error($"[{row.Section}] belongs to no table");
            }
    }
}
