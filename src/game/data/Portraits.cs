// Portraits: where they stand and how faces are put together. Positions are pixels.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>By face: x and y of the eyes, x and y of the mouth, from the corner of the portrait.</summary>
    public readonly short[][] face_pos_tbl = Rows<short>(4,
        164, 182, 206, 253,
        160, 189, 201, 274,
        163, 207, 219, 286,
        189, 176, 244, 256,
        198, 149, 171, 229,
        326, 106, 352, 192,
        179, 179, 231, 259,
        245, 180, 296, 264,
        206, 182, 240, 253,
        219, 207, 255, 286,
        162, 163, 210, 232,
        163, 204, 185, 275);

    /// <summary>Pictures of a face after the portrait itself: 0-14 eyes, 15-29 mouths, 30-45 blushing eyes.</summary>
    public readonly short[] face_ptn_ofs_tbl = Each(46, i => (short)(i + 1));

    /// <summary>Center of a portrait by its place; the second one is mirrored.</summary>
    public readonly int[] bup_pos_tbl = [480, 176, 785];

    /// <summary>
    /// By portrait from 1: first pattern, 0, face, shift towards the middle:
    /// Berrit's face would be cut by the edge. All from the eleventh on are whole pictures.
    /// </summary>
    public readonly short[][] bup_num_tbl = Each<short[]>(11, i => i < 10 ? [(short)(1047 + 47 * i), 0, (short)i, (short)(i == 5 ? 16 : 0)] : [1517, 0, 12, 0]);
}
