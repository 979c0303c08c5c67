// What moves on the title: the sun glints on the water, and the flame of the lantern is never quite the same.
using Tollmire.Draw;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>
    /// The middle of each glint and how far it reaches to both sides, in dots of the picture. No button lies there, but for the last ones:
    /// they are seen between those of the lower row when there are only two.
    /// </summary>
    static readonly (int X, int Y, int Reach)[] glints =
    [
        (250, 198, 4), (326, 192, 4), (311, 205, 5), (222, 194, 4), (350, 199, 5), (249, 211, 5), (194, 199, 3), (389, 206, 5), (317, 213, 5),
        (166, 208, 4), (336, 223, 5), (343, 234, 5), (280, 242, 6), (272, 270, 6), (424, 197, 3), (286, 250, 5), (275, 253, 5), (283, 259, 6),
    ];
    const int InLowerRow = 3;

    /// <summary>The pictures of the flame: for each of its rows, how far it reaches to both sides; -1 it is not there.</summary>
    static readonly int[][] flames = [[-1, 1, 1, 0], [0, 1, 1, 0], [-1, 0, 1, 0], [-1, 1, 1, 0], [0, 0, 1, 1]];

    /// <summary>
    /// They are drawn last, over all that lies still: the window need not draw that again. In a very high window the picture has grown, and
    /// the buttons would lie elsewhere on it.
    /// </summary>
    void DrawGlints()
    {
        if (sys.screen_height > TitleHeight) return;
        int count = buttons.Has(Review) ? glints.Length - InLowerRow : glints.Length;
        for (int i = 0; i < count; i++) DrawGlint(i);
        DrawFlame();
    }

    /// <summary>It grows out of its middle, flashes, and shrinks again.</summary>
    void DrawGlint(int number)
    {
        const int Round = 160, Apart = 67, Step = 3;
        var (x, y, reach) = glints[number];
        int age = (sys.sysTim + Apart * number) % Round / Step, wide = Math.Min(age, 2 * reach - age);
        if (wide < 0) return;
        Dots(x, y, wide, Palette.Gold4);
        if (wide < reach - 1) return;
        Dots(x, y - 1, 0, Palette.White);
        Dots(x, y, 1, Palette.White);
        Dots(x, y + 1, 0, Palette.White);
    }

    void DrawFlame()
    {
        const int X = 214, Y = 222, Flicker = 5;
        int[] flame = flames[sys.sysTim / Flicker % flames.Length];
        for (int row = 0; row < flame.Length; row++)
        {
            Dots(X, Y + row, 1, Palette.Gold3);
            if (flame[row] >= 0) Dots(X, Y + row, flame[row], Palette.White);
        }
    }

    /// <summary>Some dots beside each other. The picture has two pixels for each, and reaches over the edges of the screen.</summary>
    void Dots(int middle, int y, int reach, int colour)
    {
        const int Dot = 2, Left = 208, Top = 120;
        draw.fillRectRGB(Dot * (middle - reach) - Left, Dot * y - Top, Dot * (2 * reach + 1), Dot, 0xFF000000 | (long)colour);
    }
}
