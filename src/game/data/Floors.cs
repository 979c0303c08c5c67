// What the ground does: tiles that move, carry and hurt, by the image set of the map (its row in map_png_name_tbl).
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Conveyor: first tile (carries right; then up, left, down), last tile, layer. -1 = none.</summary>
    public readonly short[][] MyukaTbl = Each<short[]>(12, set => set switch
    {
        5 => [28, 31, 0],
        6 => [87, 90, 0],
        _ => [-1, -1, 0],
    });

    /// <summary>Ice: tile and layer. There is none.</summary>
    public readonly sbyte[][] KyukaTbl = Each<sbyte[]>(12, set => [-1, (sbyte)(set == 5 ? 1 : 0)]);

    /// <summary>Hidden floor: tile, and the tile drawn in its place. There is none.</summary>
    public readonly short[][] kakusi_yuka_tbl = Times<short>(12, -1, 0);

    /// <summary>Ground that hurts: first tile, last tile, layer, and again.</summary>
    public readonly short[][] map_dmg_ptn_tbl =
    [
        [22, 24, 0, 38, 40, 0, 54, 56, 0],
        [-1, -1, 0],
        [-1, -1, 0],
        [-1, -1, 0],
        [140, 143, 0, 156, 159, 0, 172, 175, 0, 164, 167, 0],
        [-1, -1, 0],
        [-1, -1, 0],
        [-1, -1, 0],
        [-1, -1, 0],
    ];

    /// <summary>
    /// Animated tiles by set, then by list: 0 ground, 1 layer over the characters, 2 layers under them.
    /// A row is tile, frames for each step, then the tiles that follow it.
    /// </summary>
    public readonly short[][][][] map_ani_ofs_tbl = AnimatedTiles();

    static short[][][][] AnimatedTiles()
    {
        short[][] none = [[-1]];

        // Tiles in a row that all run in the same way: each picture of the next step lies so many tiles further on.
        static short[][] Run(int first, int last, int frames, int step, int more)
        {
            var rows = new short[last - first + 1][];
            for (int tile = first; tile <= last; tile++)
            {
                var row = new short[2 + more];
                row[0] = (short)tile;
                row[1] = (short)frames;
                for (int i = 1; i <= more; i++) row[1 + i] = (short)(tile + i * step);
                rows[tile - first] = row;
            }
            return rows;
        }

        // Tiles that show each other in turn.
        static short[][] Ring(int frames, params short[] tiles) =>
            [.. tiles.Select((tile, k) => (short[])[tile, (short)frames, .. tiles[(k + 1)..], .. tiles[..k]])];

        short[][] water = Run(112, 114, 16, 3, 3);
        short[][] flood = [.. Ring(16, 223, 224, 157, 163), .. Ring(16, 229, 244, 245)];
        short[][] torches = [[39, 16, 40, 39, 40], [52, 16, 53, 52, 53]];
        short[][] lamps = [[33, 16, 34, 35], [38, 16, 39, 40]];
        short[][] pools = [.. Run(128, 130, 16, 3, 3), .. Run(147, 148, 16, 2, 3)];
        return
        [
            [none, none, [.. Run(0, 9, 16, 10, 3), .. Run(40, 49, 16, 10, 3), .. Run(80, 95, 16, 16, 3)]],
            [[.. water, .. flood], none, [[21, 16, 22], [36, 16, 37]]],
            [[.. Run(87, 88, 16, 2, 1), .. Run(103, 105, 16, 3, 1), .. water], none, none],
            [Run(112, 113, 16, 2, 3), [[21, 16, 22, 23], [37, 16, 38]], none],
            [[[164, 9, 165, 166, 167, 158, 158, 158], [167, 10, 158, 158, 158, 164, 165, 166]], [[6, 16, 7, 8]], none],
            [
                [.. Run(48, 51, 16, 4, 3), [76, 16, 77, 78, 79], .. Run(112, 115, 16, 4, 3)],
                [[1, 16, 2, 3]],
                [.. Run(16, 18, 16, 3, 3), .. Run(28, 29, 16, 2, 3), .. Run(36, 38, 16, 3, 3), .. Run(48, 51, 4, 4, 3)],
            ],
            [
                [.. Run(128, 130, 16, 3, 3), .. Run(192, 193, 16, 2, 3)],
                lamps,
                [
                    .. torches,
                    .. Run(64, 67, 4, 4, 3), .. Run(80, 82, 16, 3, 3), .. Run(92, 93, 16, 2, 3), .. Run(100, 102, 16, 3, 3),
                    .. Run(112, 115, 4, 4, 3), .. Run(128, 130, 16, 3, 3), .. Run(140, 141, 16, 2, 3), .. Run(148, 150, 16, 3, 3),
                    .. Run(160, 163, 4, 4, 3), .. Run(176, 178, 16, 3, 3), .. Run(188, 189, 16, 2, 3), .. Run(196, 198, 16, 3, 3),
                ],
            ],
            [pools, lamps, torches],
            [pools, lamps, none],
        ];
    }
}
