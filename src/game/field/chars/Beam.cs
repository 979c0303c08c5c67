// What the two pans of a scale hang from, drawn in squares as large as the dots of all pictures here.
using Tollmire.Draw;

namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    const int Dot = 4;

    /// <summary>A beam over pans that hang beside each other, as steep as they hang; a bolt in its middle, and from each end two chains.</summary>
    void DrawBeam(FieldCharacter left, int leftHeight, FieldCharacter right, int rightHeight)
    {
        const int Above = 56, Overhang = 2, Thick = 5;
        int from = Middle(left), dots = (Middle(right) - from) / Dot, top = map.ScreenY(left.y) - Above - Thick / 2 * Dot;
        DrawChains(from, End(leftHeight));
        DrawChains(from + dots * Dot, End(rightHeight));

        int begin = -Overhang;
        for (int dot = begin; dot <= dots + Overhang; dot++)
        {
            if (dot < dots + Overhang && HeightAt(dot + 1) == HeightAt(begin)) continue;
            int x = from + begin * Dot, y = End(HeightAt(begin)), wide = dot + 1 - begin;
            Dots(x, y, wide, Thick, Palette.Wood0);
            Dots(x, y + Dot, wide, 1, Palette.Gold3);
            Dots(x, y + 2 * Dot, wide, 1, Palette.Gold2);
            Dots(x, y + 3 * Dot, wide, 1, Palette.Gold0);
            begin = dot + 1;
        }
        DrawBolt(from + dots / 2 * Dot, End(HeightAt(dots / 2)));

        int Middle(FieldCharacter pan) => map.ScreenX(pan.x) + pan.atr_size_x / 2;
        int End(int height) => top + height / Dot * Dot;
        int HeightAt(int dot) => (leftHeight + (rightHeight - leftHeight) * Math.Clamp(dot, 0, dots) / dots) / Dot * Dot;
    }

    void DrawBolt(int x, int y)
    {
        const int Wide = 6, High = 9, Out = 2;
        (x, y) = (x - Wide / 2 * Dot, y - Out * Dot);
        Dots(x, y, Wide, High, Palette.Wood0);
        Dots(x + Dot, y + Dot, Wide - 2, High - 2, Palette.Gold2);
        Dots(x + Dot, y + Dot, Wide - 2, 1, Palette.Gold3);
        Dots(x + 2 * Dot, y + 4 * Dot, 2, 2, Palette.Wood0);
    }

    /// <summary>From below an end of the beam to the upper corners of the plate: a link for every second dot.</summary>
    void DrawChains(int x, int beam)
    {
        const int Links = 6, Thick = 5;
        for (int link = 0; link < Links; link++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                int at = x + side * (2 * link + 1) * Dot, y = beam + (Thick + 2 * link) * Dot;
                Dots(at, y, 1, 1, Palette.Metal2);
                Dots(at, y + Dot, 1, 1, Palette.Metal1);
            }
    }

    void Dots(int x, int y, int wide, int high, int colour) => draw.fillRectRGB(x, y, wide * Dot, high * Dot, 0xFF000000 | (uint)colour);
}
