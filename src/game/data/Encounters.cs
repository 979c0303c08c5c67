// Which monsters come where, from areas.txt, and to which music.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Areas that maps can speak of.</summary>
    public const int EncounterAreas = 50;

    /// <summary>Monster groups of each encounter area; a group that stands here twice comes twice as often.</summary>
    public readonly short[][] map_monster_group_tbl = new short[EncounterAreas][];

    /// <summary>Level of each area. 999 = nobody is ever too strong for its monsters.</summary>
    public readonly short[] map_monster_lv_tbl = Same<short>(64, 999);

    /// <summary>Area, quest, and the area whose monsters come while it runs.</summary>
    public short[][] ChangedAreas { get; private set; } = [];

    /// <summary>The first that holds has the monsters of a place at sea.</summary>
    public SeaArea[] SeaAreas { get; private set; } = [];

    void ReadAreas()
    {
        foreach (TableText.Row row in Table("areas.txt"))
            switch (row.Section)
            {
                case "changes": ChangedAreas = [.. ChangedAreas, row.Shorts(0, 3)]; break;
                case "sea": SeaAreas = [.. SeaAreas, new(row)]; break;
                default:
                    map_monster_group_tbl[row.Int(0)] = row.Shorts("groups");
                    ReadWhere(row, row.Int(0));
                    if (!row.Empty("level")) map_monster_lv_tbl[row.Int(0)] = row.Short("level");
                    break;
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

/// <summary>A part of the sea, or all of it: while a quest runs, or before something in the story.</summary>
public sealed class SeaArea(TableText.Row row)
{
    readonly short[]? from = row.Empty("from") ? null : row.Shorts("from"), to = row.Empty("to") ? null : row.Shorts("to");

    public int Area { get; } = row.Int("area");
    public int Quest { get; } = row.Short("quest", -1);
    public int Before { get; } = row.Short("before", short.MaxValue);

    public bool Has(int x, int y) => from == null || to == null || x >= from[0] && y >= from[1] && x <= to[0] && y <= to[1];
}
