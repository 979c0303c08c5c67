// The screen of a battle: what a command leads to, first positions in pixels, marks.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Battle phase of each command: none, skills, attack, team, guard, items, flee.</summary>
    public readonly short[] btl_pha_tbl = [2, 9, 7, 51, 1, 8, 49];

    /// <summary>
    /// First center of a fighter: four members, then the nine cells of the enemies for each size of model.
    /// The models themselves decide from the next frame on.
    /// </summary>
    public readonly short[][] btl_chr_cen_pos_tbl = Rows<short>(2,
        166,  50,  169,  76,  172, 102,  175, 128,
         79,  47,   76,  75,   73, 103,   70, 131,   38,  47,   35,  75,   32, 103,   29, 131,   46,  89,
         46,  89,   79,  47,   76,  75,   73, 103,   70, 131,   38,  47,   35,  75,   32, 103,   29, 131,
         46,  89,   79,  47,   76,  75,   73, 103,   70, 131,   38,  47,   35,  75,   32, 103,   29, 131,
         46,  89,   76,  61,   73,  89,   70, 118,   70, 118,   35,  61,   32,  89,   29, 118,   29, 118,
         46,  89,   60,  47,   57,  75,   54, 103,   51, 131,   60,  47,   57,  75,   54, 103,   51, 131,
         46,  89,   48,  58,   48,  58,   42, 112,   42, 112,   48,  58,   48,  58,   42, 112,   42, 112,
         46,  89,  150,  75,  140, 155,   63,  99,   63,  99,  150,  75,  140, 155,   63,  99,   63,  99,
         46,  89);

    /// <summary>Places of fighters without a model, in parts of the screen, y from below.</summary>
    public readonly float[] cpos_tbl =
    [
        0.8f, 0.3f, 0.6f, 0.3f, 0.4f, 0.3f, 0.2f, 0.3f,
        0.25f, 0.25f, 0, 0, 0.75f, 0.25f, 0.25f, 0.55f, 0, 0, 0.75f, 0.55f,
    ];

    /// <summary>Cells of the enemies in the order in which they are drawn.</summary>
    public readonly short[] pri_tbl = [4, 7, 10, 5, 8, 11];

    /// <summary>Frames of the target mark.</summary>
    public readonly int[] tag_ani = [0, 1, 2, 1];

    /// <summary>
    /// Backgrounds: number of parts, then for each part frames it moves (negative = in front), picture, from x and y, to x and y,
    /// copies side by side, pictures of an animation, frames of each.
    /// </summary>
    public readonly short[][] bt_map_kousei_dat = Times<short>(22, 1, 1, 1517, 0, 0, 0, 0, 1, 1, 0);

    /// <summary>Backgrounds to choose from, by number of the battle background and by map.</summary>
    public readonly sbyte[][] bt_map_kousei_dat_sub = Times<sbyte>(22, 0);
    public readonly sbyte[][] bt_map_kousei_dat_sub2 = Times<sbyte>(38, 0);
}
