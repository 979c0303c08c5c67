/*
 * Checks how numbers are drawn and written: which digits appear, where they stand, how they fade
 * and which colour they get. A Sketch records the quads that a drawing call leaves behind, and
 * HeadlessFont tells from a quad's first corner which letter it shows. Read and StandSideBySide
 * turn these quads into text and positions, each leaving out the shadows in its own way. Tests of
 * a language make a Sketch of their own.
 */
using Tollmire.Draw;
using Tollmire.Host.Headless;

namespace Tollmire.Tests.Drawing;

public sealed class NumberTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new object for each test case, so a value set on this layer, such as
    /// draw_req_alpha, doesn't reach the next one.
    /// </summary>
    readonly Sketch sketch = new();
    DrawLayer draw => sketch.draw;

    public void Dispose() => sketch.Dispose();

    /// <summary>What is seen is set in letters, each behind its shadow: the text, and where its first and its last letter begin.</summary>
    string Read(Action draws)
    {
        // The shadows come first and the letters after them, in equal number, so the second half
        // is what is read. For "007" there are six quads and the last three count.
        List<Quad> all = sketch.Of(draws), letters = all[(all.Count / 2)..];
        return string.Concat(letters.Select(letter => HeadlessFont.LetterAt(letter.Corners[0])))
            + $" {(int)letters[0].Place.Item1} {(int)letters[^1].Place.Item1}";
    }

    /// <summary>
    /// The last digit begins at 300, whatever the length. Size 0 moves 14 to the left per digit, so
    /// three digits begin at 300 - 2 * 14 = 272. The smallest long has no positive counterpart in
    /// its type, yet its 19 digits must come out right.
    /// </summary>
    [Theory]
    [InlineData(7, 3, 5, 0, "007 272 300")]
    [InlineData(-25, 0, 0, 1, "25 288 300")] // the sign is drawn apart
    [InlineData(0, 0, 1, 3, "0 300 300")]
    [InlineData(long.MinValue, 0, 5, 3, "9223372036854775808 120 300")]
    public void Digits_stand_from_the_right(long number, int least, int style, int size, string expected) =>
        Assert.Equal(expected, Read(() => draw.draw_kazu_img(number, least, 300, 0, style, size)));

    [Fact]
    public void Numbers_fade_in_their_usual_sizes_only()
    {
        // The alpha is a percentage: 255 * 60 / 100 = 153, read from the top byte of the colour.
        // The call with sizes of its own ignores it and stays at 255.
        draw.draw_req_alpha = 60;
        Assert.All(sketch.Of(() => draw.draw_kazu(42, 1, 100, 0)), digit => Assert.Equal(153u, digit.Corners[0].Colour >> 24));
        Assert.All(sketch.Of(() => draw.draw_kazu_img_sub(42, 1, 100, 0, 100, 100, 5, 0, 12)), digit => Assert.Equal(255u, digit.Corners[0].Colour >> 24));
    }

    /// <summary>
    /// Two digits give just two quads here, so this style has no shadows and Read would lose half
    /// of it.
    /// </summary>
    [Fact]
    public void Damage_has_pictures_of_its_own() =>
        Assert.Equal(["set_006", "set_006"], sketch.Of(() => draw.draw_kazu_img(42, 0, 100, 0, 9, 2)).Select(digit => digit.Texture));

    /// <summary>The last digit stands where it is asked for, and what belongs to it follows to the left without gaps or overlaps.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 48)]
    [InlineData(9999, 9999)]
    public void Parts_of_a_whole_touch_nothing_and_leave_no_gaps(int part, int whole) =>
        StandSideBySide(() => draw.draw_kazu(part, 1, draw.OutOf(whole, 300, 0), 0), $"{part}/{whole}");

    /// <summary>
    /// A difference shows its sign even when it is positive. In the clock, minutes and seconds are
    /// filled up to two digits.
    /// </summary>
    [Fact]
    public void So_do_differences_and_the_time()
    {
        StandSideBySide(() => draw.Difference(-145, 300, 0, 1), "-145");
        StandSideBySide(() => draw.Difference(7, 300, 0, 0), "+7");
        StandSideBySide(() => draw.Clock(999, 5, 59, 300, 0, 0, 1), "999:05:59");
    }

    void StandSideBySide(Action draws, string expected)
    {
        const int Widest = 4;
        // Sorting from the left brings each letter next to its shadow, whatever the order of
        // drawing; of each such pair the first is kept.
        var letters = sketch.Of(draws)
            .Select(quad => (Letter: HeadlessFont.LetterAt(quad.Corners[0]), Left: quad.Place.Item1, Right: quad.Place.Item1 + quad.Place.Item3))
            .OrderBy(letter => letter.Left).Where((_, i) => i % 2 == 0).ToList();
        Assert.Equal(expected, string.Concat(letters.Select(letter => letter.Letter)));
        // Each letter is compared with the next: they may overlap by 1 at most or lie up to 4
        // apart.
        Assert.All(letters.Zip(letters.Skip(1)), pair => Assert.InRange(pair.Second.Left - pair.First.Right, -1, Widest));
    }

    /// <summary>
    /// The least number of digits doesn't count the sign, so -5 with 3 gives "-005". The smallest
    /// int is there because its amount doesn't fit into an int.
    /// </summary>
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

    /// <summary>
    /// The places come in the order of drawing, last digit first. With pitch -1 the letters set the
    /// step: at size 20 it is 13 for Latin digits and 20 for full-width ones. A pitch of 10 is used
    /// as it is.
    /// </summary>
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
        // The two calls differ only in the last argument but one: 1 asks for plain digits, 0 for
        // those of lists. With 100 at most, 19 already has the warning colour and 20 doesn't.
        Assert.Equal(plain, draw.hp_mp_kazu_draw(now, max, 0, 0, mode, -1, 1, 12));
        Assert.Equal(list, draw.hp_mp_kazu_draw(now, max, 0, 0, mode, -1, 0, 12));
    }
}
