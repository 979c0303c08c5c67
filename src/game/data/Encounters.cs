// Which monsters come where, from areas.txt, and to which music.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Monster groups of each encounter area; a group that stands here twice comes twice as often.</summary>
    public readonly short[][] map_monster_group_tbl = new short[50][];

    /// <summary>Level of each area. 999 = nobody is ever too strong for its monsters.</summary>
    public readonly short[] map_monster_lv_tbl = Same<short>(64, 999);

    void ReadAreas()
    {
        foreach (TableText.Row row in Table("areas.txt"))
        {
            map_monster_group_tbl[row.Int(0)] = row.Shorts("groups");
            ReadWhere(row, row.Int(0));
            if (!row.Empty("level")) map_monster_lv_tbl[row.Int(0)] = row.Short("level");
        }
    }

    /// <summary>Groups with a music of their own: group, music. All others have the ordinary battle music.</summary>
    public readonly short[,] btl_bgm_bos_tbl = BossMusic();

    static short[,] BossMusic()
    {
        ReadOnlySpan<short> later = [202, 203, 206, 207, 210, 211, 214, 215, 216, 217, 218, 219, 220, 221, 222, 223, 224];
        var music = new short[67, 2];
        for (int i = 0; i < 67; i++)
        {
            short group = i < 50 ? (short)(150 + i) : later[i - 50];
            music[i, 0] = group;
            music[i, 1] = (short)(group is 165 or 166 ? 3 : 2);
        }
        return music;
    }
}
