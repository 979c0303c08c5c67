// Monsters. monsters.txt has everything about each of them; what a battle needs most stands here, the rest goes into the file set1_022.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly Text[] monster_name_tbl = new Text[MonsterCount];

    /// <summary>
    /// Candidates of a group. 0-149: four monsters (drawn 40, 26, 24 and 10 times in 100), least and most that come, a monster that is limited,
    /// its limit. From 150 on: who stands in places 0-3. -1 = nobody.
    /// </summary>
    public readonly short[][] monster_group_tbl = new short[230][];

    /// <summary>Model + 256 x colour, size class (0 one cell, 3 two side by side, 8 two by two), size in percent, level, and two numbers without a reader.</summary>
    public readonly short[][] monster_dat_tbl2 = new short[MonsterCount][];

    /// <summary>Skill sets: the skills in places 0-4, 999 = none.</summary>
    public readonly short[][] monster_skill_tbl = new short[221][];

    /// <summary>Number of the model file.</summary>
    public readonly sbyte[] btl_mon_model_type = Each(39, model => (sbyte)(model is 0 or 3 ? 24 : model < 22 ? 32 : 64));

    /// <summary>What the touch area of a model is moved (x, y) and widened by (width, height), in pixels.</summary>
    public readonly short[][] btl_mon_tap_aera_ofs_tbl = Rows<short>(5,
         0, -48,  0, -20, 0,
         0, -72,  0,   0, 0,
         0, -69,  0,   0, 0,
         0, -51,  0,  -2, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
        -5, -65, 10,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -60,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -65,  0,   0, 0,
         0, -65,  0,   0, 0,
         0, -60,  0,   0, 0,
         0, -65,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -65,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
        10, -85, 20,  20, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0);

    /// <summary>What a model is moved by on its cell: x, y, z.</summary>
    public readonly float[][] monster_pos_hosei = Each(39, _ => new float[3]);

    /// <summary>By model: the effect with which a plain blow hits.</summary>
    public readonly short[] btl_mon_atk_efe_dat = Same<short>(39, 40);

    void ReadMonsters()
    {
        foreach (TableText.Row row in TableText.Read("monsters.txt"))
        {
            int monster = row.Int(0);
            bool onlyInFormations = monster is < 30 or 217 or 218;
            Put(row, monster_name_tbl);
            monster_dat_tbl2[monster] =
                [(short)(row.Short("mod") + 256 * row.Short("col")), row.Short("sz"), row.Short("sc%"), row.Short("lv"), 0, (short)(onlyInFormations ? -1 : 0)];
        }
        foreach (TableText.Row row in TableText.Read("monster_groups.txt")) monster_group_tbl[row.Int(0)] = row.Shorts(1);
        foreach (TableText.Row row in TableText.Read("monster_skills.txt")) monster_skill_tbl[row.Int(0)] = row.Shorts(1, 5);
        foreach (TableText.Row row in TableText.Read("thinking.txt")) btl_mon_thk_tbl[row.Int(0)] = row.Shorts(1);
    }
}
