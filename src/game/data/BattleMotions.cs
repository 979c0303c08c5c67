// How fighters move: poses of members, where everybody stands, and the camera.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Poses of members, by <see cref="Motion"/>: pairs of pose and frames, then 100 from the start again, 101 stay, 102 over.</summary>
    public readonly short[][] btl_anime_ptn_tbl = Lists<short>(
        0, 15, 1, 15, 100, End,         // Stand
        0, 15, 102, End,
        8, 10, 9, 30, 102, End,         // Hurt
        12, 15, 13, 15, 100, End,       // Guard
        4, 15, 5, 15, 100, End,         // Prepare
        6, 10, 7, 15, 102, End,         // Cast
        7, 30, 101, End,                // CastOn
        10, 15, 10, 15, 100, End,       // Ail
        16, 15, 101, End,               // Lie
        14, 15, 15, 15, 100, End,       // Cheer
        2, 15, 102, End,                // WindUp
        3, 3, 102, End,                 // Strike
        3, 3, 102, End,
        12, 30, 2, 10, 3, 15, 101, End, // UseSkill
        0, 10, 6, 10, 100, End,         // Choose
        0, 5, 102, End,
        0, 15, 102, End,
        0, 15, 102, End,
        0, 15, 102, End,
        0, 15, 102, End,
        0, 15, 102, End,
        0, 15, 102, End);

    /// <summary>End of a party texture's name, by job.</summary>
    public readonly string[] chr_obj_job_str = ["_a", "_b", "_c", "_d", "_e", "_f", "_g", "_h", "_i", "_j", "_k", "_l", "_m", "_n", "_o", "_p", "_q"];

    /// <summary>Textures of the animals of the lottery, characters 19-24.</summary>
    public readonly string[] gacha_chr_tex_name = ["cha30_b", "cha30_m", "cha30_h", "cha31_b", "cha31_m", "cha31_h"];

    /// <summary>
    /// Where enemies stand (x, y, z and three zeros): nine cells for each size, small, class 1, wide (3 and 4), class 2, large (8).
    /// </summary>
    public readonly float[,] btl_mon_pos_dat = EnemyPlaces();

    static float[,] EnemyPlaces()
    {
        var places = new float[45, 6];

        void Place(float x, float y, float z, params ReadOnlySpan<int> cells)
        {
            foreach (int cell in cells) (places[cell, 0], places[cell, 1], places[cell, 2]) = (x, y, z);
        }

        Place(-4.8f, 1.08f, -1.5f, 0, 9);
        Place(-4.44f, -0.51f, 4.5f, 1, 2, 10, 11, 18, 19, 20);
        Place(-3.78f, 1.08f, 3, 3, 12);
        Place(-3.6f, 0.28f, 3, 4, 13);
        Place(-3.42f, 0.51f, 3, 5, 14);
        Place(-2.81f, 1.08f, -4.5f, 6, 15);
        Place(-2.45f, -0.51f, 1.5f, 7, 8, 16, 17, 24, 25, 26);
        Place(-3.42f, -0.51f, 3, 21, 22, 23);
        Place(-3.4f, 0, 3, 27, 28, 29, 30, 31, 32, 33, 34, 35);
        Place(-3.42f, -1.28f, 3, 36, 37, 38, 39, 40, 41, 42, 43, 44);
        return places;
    }

    /// <summary>Cells of the enemies in the order in which they are drawn.</summary>
    public readonly short[] pri_tbl = [4, 7, 10, 5, 8, 11];

    /// <summary>Where members stand in a party of one to four: x, y, z and three zeros.</summary>
    public readonly float[][][] btl_chr_pos_dat_sub =
    [
        [[-7.78f, 0.33f, 0.75f, 0, 0, 0]],
        [[-7.78f, 0.68f, 0, 0, 0, 0], [-7.78f, -0.15f, 1.5f, 0, 0, 0]],
        [[-7.78f, 1.04f, -6, 0, 0, 0], [-7.78f, 0.24f, 0.75f, 0, 0, 0], [-7.78f, -0.56f, 6, 0, 0, 0]],
        [[-7.78f, 1.31f, -6, 0, 0, 0], [-7.78f, 0.64f, 0, 0, 0, 0], [-7.78f, -0.03f, 1.5f, 0, 0, 0], [-7.78f, -0.7f, 6, 0, 0, 0]],
    ];

    /// <summary>Cameras: place, turn in degrees, field of view. All alike, for now.</summary>
    public readonly float[,] btl_cam_dat = Cameras();

    static float[,] Cameras()
    {
        ReadOnlySpan<float> view = [-5.2f, 0.4f, 12, 0, 180, 0, 20];
        var cameras = new float[39, 7];
        for (int i = 0; i < cameras.Length; i++) cameras[i / 7, i % 7] = view[i % 7];
        return cameras;
    }

    /// <summary>Light on the fighters by battle background: red, green, blue, alpha.</summary>
    public readonly float[][] btl_chr_amb_light_col_tbl = Times<float>(Battlefields, 1, 1, 1, 1);

    /// <summary>How a floating enemy floats, frame by frame.</summary>
    public readonly float[] fuyuu_pos_ofs =
    [
        0.05f, 0.055f, 0.06f, 0.065f, 0.07f, 0.075f, 0.08f, 0.085f, 0.09f, 0.095f,
        0.1f, 0.095f, 0.09f, 0.085f, 0.08f, 0.075f, 0.07f, 0.065f, 0.06f, 0.055f,
    ];
}
