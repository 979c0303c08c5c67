using Tollmire.App;

namespace Tollmire.Tests.App;

public class ArithmeticTests : IDisposable
{
    readonly Play play = new();
    AppFrame sys => play.game.sys;
    public void Dispose() => play.Dispose();

    [Fact]
    public void Angles_are_whole_numbers_that_never_vary()
    {
        Assert.Equal([0, 32767, 65536, 0, -1143, -65536, -65536, 0],
            new[] { 0, 30, 90, 180, 181, 270, -90, 360 }.Select(sys.sin_get));
        Assert.Equal([3212, 2635, 12867, 6433, -6433, 0],
            new[] { (1, 1), (3, 4), (0, -3), (10, 0), (-10, 0), (0, 0) }.Select(v => sys._atan2(v.Item1, v.Item2)));
        Assert.True(sys._atan2(-1, -1) < 0);
        Assert.Equal([0, 1024, 2049, 3073, 511],
            new[] { (1, 0), (0, 1), (-1, 0), (0, -1), (1, 1) }.Select(v => sys.search_deg4096(0, 0, v.Item1, v.Item2)));
        Assert.Equal([0, 90, 180, 270, 314, 90, 46],
            new[] { (10, 0), (0, -10), (-10, 0), (0, 10), (10, 10), (1, -1), (10, -10) }.Select(v => sys.sub_deg_get(0, 0, v.Item1, v.Item2)));
    }

    [Fact]
    public void Roots_are_rounded_down()
    {
        for (long r = 0; r < 5000; r++) Assert.Equal((long)Math.Sqrt(r), sys.get_sqrt(r));
        Assert.Equal(3037000499, sys.get_sqrt(long.MaxValue));
    }

    [Fact]
    public void Wide_numbers_carry_from_piece_to_piece()
    {
        short[] s = [-1, 0, 0, 0];
        sys.sint_add(s, 0, 1);
        Assert.Equal([0, 1, 0, 0], s);

        s = new short[4];
        sys.sint_add2(s, 0, 1, 2, -1);
        Assert.Equal([-1, -1, -1, 0], s);
        Assert.Equal(281474976710655, sys.slong_get(s, 0));

        foreach (long value in (long[])[3599999000, -1, long.MinValue, 0x0123456789ABCDEF])
        {
            sys.sint_set2(s, 3, 1, 0, 2, value);
            Assert.Equal(value, sys.sint_get2(s, 3, 1, 0, 2));
        }
    }

    [Fact]
    public void Sets_of_marks_keep_to_their_length()
    {
        short[] words = new short[3];
        sys.sint_bit_set(words, 0, 2, 16, 1);
        sys.sint_bit_set(words, 0, 2, 17, 1);
        sys.sint_bit_set(words, 0, 2, 33, 1);
        Assert.Equal([short.MinValue, 1, 0], words);
        Assert.Equal([1, 1, 0, 0], new[] { 16, 17, 18, 33 }.Select(bit => sys.sint_bit_get(words, 0, 2, bit)));
    }
}
