/*
 * Checks the widths, positions, sizes, clipping and styles of texts. Letters come back from
 * Sketch.Of as quads, one for each copy of a letter, so a shadow or an edge adds quads in front of
 * the letter itself. Font size, offset and colour are set on the layer before drawing, and the
 * expected numbers hold for just that size and language.
 */
using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

public class TextTests
{
    /// <summary>
    /// At size 20 a full Japanese letter is 20 wide and a blank 10. The third text is 3 * 20 for
    /// two kana and a wide blank, plus 14 for the A.
    /// </summary>
    [Theory]
    [InlineData("en", "Will", 20, 36)] // each letter has its own width
    [InlineData("en", "８０ ％", 20, 50)] // full-width signs look like plain ones
    [InlineData("ja", "まち　A", 20, 74)]
    [InlineData("ja", "まち  町", 20, 80)] // two blanks are as wide as a letter
    [InlineData("ja", "ﾒﾆｭｰ", 20, 40)] // small kana are half as wide
    [InlineData("en", "", 20, 0)]
    public void Widths_follow_from_the_size(string language, string text, int size, int width)
    {
        using var sketch = new Sketch(language);
        sketch.draw.Set("font_size", size);
        Assert.Equal(width, sketch.draw.str_getWidth(text));
    }

    [Theory]
    [InlineData("ja", 24, 16)]
    [InlineData("en", 20, 12)]
    public void A_size_lasts_until_its_block_ends(string language, int usual, int small)
    {
        using var sketch = new Sketch(language);
        var draw = sketch.draw;
        // Letters(16) gives 16 in Japanese and 12 in English. The inner block may shrink its text
        // to fit, and its end must still bring back the size of the outer one.
        draw.BeginTexts();
        using (draw.Letters(16))
        {
            using (draw.Letters(32)) draw.LabelWithin(10, "A long text is written in smaller letters.", 0, 0);
            Assert.Equal(small, draw.font_size);
        }
        Assert.Equal(usual, draw.font_size);
    }

    [Fact]
    public void Texts_stand_by_their_edges_or_their_middle()
    {
        using var sketch = new Sketch();
        var draw = sketch.draw;
        draw.Set("font_size", 20);
        float Left(Action draws) => sketch.Of(draws)[0].Place.Item1;
        Assert.Equal(100, Left(() => draw.drawString("Menu", 100, 0)));
        // The word is 53 wide; half of it, rounded down to 26, lies left of the centre.
        Assert.Equal(74, Left(() => draw.drawStringCenter("Menu", 100, 0)));
        Assert.Equal(47, Left(() => draw.drawStringRight("Menu", 100, 0)));
        Assert.Equal(48, Left(() => draw.LabelRight("Menu", 100, 0))); // its shadow comes first
        // an em between them
        Assert.Equal([84, 110], sketch.Of(() => draw.Spread("II", 100, 0, room: 1, open: 1)).Select(l => (int)MathF.Round(l.Place.Item1)));
        Assert.Equal(6, sketch.Of(() => draw.Label("Menu", 3, 0, 0, 0)).Count); // three letters and their shadows
    }

    [Fact]
    public void Letters_are_cut_even_while_pictures_are_not()
    {
        using var sketch = new Sketch();
        var draw = sketch.draw;
        draw.Set("font_size", 20);
        draw.setClip(5, 10, 10, 100);
        draw.CutPictures(false);
        // The clip spans 5 to 15. The first letter runs from 0 to 11 and keeps 6, the second
        // starts at 11 and keeps 4.
        var letters = sketch.Of(() => draw.drawString("abc", 0, 0));
        // The third lies outside and keeps its place among the requests without being seen.
        Assert.Equal([(5, 6), (11, 4), (0, 0)], letters.Select(l => ((int)l.Place.Item1, (int)MathF.Round(l.Place.Item3))));
        Assert.Equal(10, letters[0].Place.Item2);
        Assert.Equal(letters[0].Place.Item4, letters[0].Cut.Item4 - letters[0].Cut.Item3); // not squeezed
    }

    [Fact]
    public void Texts_and_pictures_move_together()
    {
        using var sketch = new Sketch(width: 1280);
        var draw = sketch.draw;
        var quads = sketch.Of(() =>
        {
            draw.Set("draw_ofx", 0); // as battles do for a while
            draw.draw_ptn(31, 100, 0);
            draw.drawString("a", 100, 0);
            draw.Set("draw_ofx", sketch.game.sys.screen_ofx);
        });
        // Corners are compared instead of Place, which would subtract the margin of 66. Had either
        // kind ignored draw_ofx, it would stand at 166.
        Assert.Equal([100f, 100f], quads.Select(q => q.Corners[0].X));
    }

    /// <summary>
    /// Bold goes before edge and edge before shadow. The letter itself is drawn last, at the
    /// position asked for.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(DrawLayer.StrBold | DrawLayer.StrEdge, 2)]
    [InlineData(DrawLayer.StrEdge | DrawLayer.StrShadow, 5)]
    [InlineData(DrawLayer.StrShadow, 2)]
    public void Only_one_style_counts(int style, int copies)
    {
        using var sketch = new Sketch();
        var draw = sketch.draw;
        draw.__setColor(0xFF0000);
        draw.setColor(0xFF0000, 128);
        var letters = sketch.Of(() => draw.drawString_sub("a", 50, 50, style));
        Assert.Equal(copies, letters.Count);
        Assert.Equal(50, letters[^1].Place.Item1);
        // Plain and bold texts leave the opacity of 128 as it was, while edge and shadow leave it
        // at full.
        Assert.Equal((style & DrawLayer.StrBold) == 0 && style != 0 ? 1 : 128 / 255f, draw.req_col2.a);
    }
}
