using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

public sealed class NumberTests : IDisposable
{
    readonly Sketch sketch = new();
    DrawLayer draw => sketch.draw;

    public void Dispose() => sketch.Dispose();

    /// <summary>The digit that a quad shows, found by its place in the sheet, and where it stands.</summary>
    (int Digit, float X) Read(Quad quad, int zero)
    {
        for (int i = 0; i < 10; i++)
            if (sketch.game.draw.all_ptn[(zero + i) * 4] == quad.Cut.Item1 && sketch.game.draw.all_ptn[(zero + i) * 4 + 1] == quad.Cut.Item3) return (i, quad.Place.Item1);
        return (-1, quad.Place.Item1);
    }

    [Theory]
    [InlineData(7, 3, 5, 0, 137, "7@100 0@86 0@72")]
    [InlineData(-25, 0, 0, 1, 95, "5@100 2@88")] // the sign is drawn apart
    [InlineData(0, 0, 1, 3, 109, "0@100")]
    [InlineData(long.MinValue, 0, 5, 3, 137, "8@100 0@90 8@80 5@70 7@60 7@50 4@40 5@30 8@20 6@10 3@0 0@-10 2@-20 7@-30 3@-40 3@-50 2@-60 2@-70 9@-80")]
    public void Digits_stand_from_the_right(long number, int least, int style, int size, int zero, string expected)
    {
        draw.CutPictures(false);
        var digits = sketch.Of(() => draw.draw_kazu_img(number, least, 100, 0, style, size)).Select(q => Read(q, zero));
        Assert.Equal(expected, string.Join(' ', digits.Select(d => $"{d.Digit}@{d.X}")));
    }

    [Theory]
    [InlineData("en", 5, 3, "005")]
    [InlineData("en", -5, 3, "-005")]
    [InlineData("ja", -5, 3, "－００５")]
    [InlineData("ja", 0, 0, "０")]
    [InlineData("en", int.MinValue, 0, "-2147483648")]
    public void Numbers_are_written_in_the_language(string language, int number, int least, string text)
    {
        using var written = new Sketch(language);
        Assert.Equal(text, written.draw.get_str_large_num(number, least));
    }

    [Theory]
    [InlineData("en", -1234, 0, DrawLayer.StrCentre, 10, "110 100 90 80 70")] // about the middle
    [InlineData("en", 5, 3, 0, -1, "100 87 74")]
    [InlineData("ja", -5, 1, 0, -1, "100 80")]
    [InlineData("en", -5, 1, 0, -1, "100 87")]
    public void Numbers_are_set_digit_by_digit(string language, int number, int least, int type, int pitch, string places)
    {
        using var written = new Sketch(language);
        written.draw.Set("font_size", 20);
        var letters = written.Of(() => written.draw.draw_kazu_str_sub(number, least, 100, 0, 1, type, pitch));
        Assert.Equal(places, string.Join(' ', letters.Select(l => l.Place.Item1)));
    }

    [Theory] // plain digits, then those of lists
    [InlineData(0, 100, 0, 3, 8)]
    [InlineData(19, 100, 0, 2, 7)]
    [InlineData(20, 100, 0, 0, 5)]
    [InlineData(100, 100, 0, 4, 10)]
    [InlineData(0, 100, 1, 0, 5)] // no alarm for magic points
    public void Hit_points_tell_by_their_colour_how_many_are_left(int now, int max, int mode, int plain, int list)
    {
        Assert.Equal(plain, draw.hp_mp_kazu_draw(now, max, 0, 0, mode, -1, 1, 12));
        Assert.Equal(list, draw.hp_mp_kazu_draw(now, max, 0, 0, mode, -1, 0, 12));
    }
}
