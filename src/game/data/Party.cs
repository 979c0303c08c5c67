// Who the playable characters are when a new game begins, from party.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    const int Characters = 26, HeroCount = 3, FirstAnimal = 19;

    /// <summary>
    /// Level, job, race, sex, weapon, armor, accessory, then seven skills known from the start; -1 = none.
    /// Only the three heroes put anything on.
    /// </summary>
    public readonly short[][] ini_ply_data = new short[Characters][];

    /// <summary>Race and sex of each character.</summary>
    public readonly Text[] type_name_tbl = new Text[25];

    /// <summary>What characters 19-24 wear, in the four slots.</summary>
    public readonly Text[,] spe_chr_soubi_tbl = new Text[6, 4];

    /// <summary>The rank that each character (row) starts with in jobs 0-16.</summary>
    public readonly sbyte[][] ini_zoku_data = Each(Characters, _ => new sbyte[17]);

    void ReadParty()
    {
        foreach (TableText.Row row in Table("party.txt"))
        {
            int chr = row.Int(0);
            switch (row.Section)
            {
                case "characters":
                    Put(row, chr_name_tbl);
                    if (!row.Empty("Japanese kind")) Put(row, type_name_tbl, row["Japanese kind"]);
                    short[] start = ini_ply_data[chr] = Same<short>(14, -1);
                    row.Shorts(row["lv"], 4).CopyTo(start, 0);
                    if (!row.Empty("weapon")) (start[4], start[5]) = (row.Short("weapon"), row.Short("armor"));
                    chr_stat_hosei[chr] = row.Ints(row["HP"], 6);
                    break;
                case "animals":
                    for (int slot = 0; slot < 4; slot++) spe_chr_soubi_tbl[chr - FirstAnimal, slot] = row.Both(1 + slot, 5 + slot);
                    break;
                default: throw NoTable(row);
            }
        }
    }
}
