// What the jobs of three or two followers give their team, from team_effects.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>The jobs that make each effect: 0 to 49 take three, the others two and -1.</summary>
    public readonly short[][] jinkei_shokugyou_tbl = new short[70][];

    public readonly Text[] jinkei_name_tbl = new Text[70];
    public readonly Text[] jinkei_setumei_tbl = new Text[70];

    void ReadTeamEffects()
    {
        foreach (TableText.Row row in Table("team_effects.txt"))
        {
            Put(row, jinkei_name_tbl, 2);
            Put(row, jinkei_setumei_tbl, 4);
            string[] jobs = row.Cell(1).ToString().Split(' ');
            jinkei_shokugyou_tbl[row.Int(0)] =
                [short.Parse(jobs[0]), short.Parse(jobs[1]), jobs.Length > 2 ? short.Parse(jobs[2]) : (short)-1];
        }
    }
}
