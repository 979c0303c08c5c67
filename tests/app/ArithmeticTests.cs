/*
 * Pins the game's whole-number arithmetic to exact results: angles, roots, fixed-point fractions,
 * numbers spread over 16-bit words, bit sets and numbers stored as bytes. xUnit creates a new
 * instance for each test, so each has its own Play, whose game.sys does the calculating, and
 * Dispose ends it. Most checks work on local arrays, but the monster marks go into the game's own
 * flags.
 */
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
        // One is 65536, and fractions are cut towards zero: 181 degrees gives -1143, not -1144.
        Assert.Equal([0, 32767, 65536, 0, -1143, -65536, -65536, 0],
            new[] { 0, 30, 90, 180, 181, 270, -90, 360 }.Select(sys.sin_get));
        // The first argument is y and the result is in radians times 4096: (3, 4) gives 2635,
        // about 0.643.
        Assert.Equal([3212, 2635, 12867, 6433, -6433, 0],
            new[] { (1, 1), (3, 4), (0, -3), (10, 0), (-10, 0), (0, 0) }.Select(v => sys._atan2(v.Item1, v.Item2)));
        Assert.True(sys._atan2(-1, -1) < 0);
        // Here a full turn is 4096, and results may be one off: (1, 1) gives 511, not 512.
        Assert.Equal([0, 1024, 2049, 3073, 511],
            new[] { (1, 0), (0, 1), (-1, 0), (0, -1), (1, 1) }.Select(v => sys.search_deg4096(0, 0, v.Item1, v.Item2)));
        // Degrees grow counterclockwise on a screen whose y points down, so (0, -10) is 90. Short
        // distances are coarse: (1, -1) gives 90 too.
        Assert.Equal([0, 90, 180, 270, 314, 90, 46],
            new[] { (10, 0), (0, -10), (-10, 0), (0, 10), (10, 10), (1, -1), (10, -10) }.Select(v => sys.sub_deg_get(0, 0, v.Item1, v.Item2)));
    }

    [Fact]
    public void Roots_are_rounded_down()
    {
        for (long r = 0; r < 5000; r++) Assert.Equal((long)Math.Sqrt(r), sys.get_sqrt(r));
        Assert.Equal(3037000499, sys.get_sqrt(long.MaxValue));
        Assert.Equal((5, 7, 3), (sys.get_distance(1, 1, 4, 5), sys.sub_dis_get2(1, 1, 4, -3), sys.sub_dis_get(1, 1, 4, -3)));
    }

    [Fact]
    public void Fractions_and_digits_are_whole_numbers_too()
    {
        Assert.Equal([65536, 0, -65536, 32767], new[] { 0, 90, 180, 60 }.Select(sys.cos_get));
        // These carry 12 fraction bits: 8192 * 6144 / 4096 = 12288. -4097 / 4096 becomes -1, cut
        // towards zero.
        Assert.Equal((12288, 1365, -1), (sys.fix_mul(8192, 6144), sys.fix_div(4096, 12288), sys.fix_mul(-1, 4097)));
        Assert.Equal((3 << 16, 1 << 15, -1), (sys.fixmul(2 << 16, 3 << 15), sys.fixdiv(1, 2), sys.fixmul(-1, 1))); // this one rounds down
        // The count of digits stays between 1 and 6, while kazu_keta_get below ignores the sign
        // and gives 0 for zero.
        Assert.Equal([1, 1, 3, 6, 6], new[] { -5, 0, 100, 999999, 5_000_000 }.Select(sys.get_num_keta));
        Assert.Equal((3, 0), (sys.kazu_keta_get(-120), sys.kazu_keta_get(0)));
    }

    [Fact]
    public void Wide_numbers_carry_from_piece_to_piece()
    {
        // -1 is the low word 65535, so adding 1 empties it and carries into the next.
        short[] s = [-1, 0, 0, 0];
        sys.sint_add(s, 0, 1);
        Assert.Equal([0, 1, 0, 0], s);

        s = new short[4];
        // Only the three named words take part: the sum is 2^48 - 1, and the fourth stays 0.
        sys.sint_add2(s, 0, 1, 2, -1);
        Assert.Equal([-1, -1, -1, 0], s);
        Assert.Equal(281474976710655, sys.slong_get(s, 0));

        foreach (long value in (long[])[3599999000, -1, long.MinValue, 0x0123456789ABCDEF])
        {
            sys.sint_set2(s, 3, 1, 0, 2, value);
            Assert.Equal(value, sys.sint_get2(s, 3, 1, 0, 2));
            sys.sint_add2(s, 3, 1, 0, 2, -2);
            Assert.Equal(-2, sys.sint_cmp2(s, 3, 1, 0, 2, value));
        }
        s = [1, -1, 0, 0];
        // The comparison returns the difference. Two words are read with a sign as -65535, three
        // as 0xFFFF0001.
        Assert.Equal((-65535 - 5, 0xFFFF0001 - 5), (sys.sint_cmp(s, 0, 5), sys.sint_cmp2(s, 0, 1, 2, 5)));
    }

    [Fact]
    public void Sets_of_marks_keep_to_their_length()
    {
        short[] words = new short[3];
        // Bits count from 1 here: 16 is the top of the first word, 17 the bottom of the second. 33
        // lies beyond two words and changes nothing.
        sys.sint_bit_set(words, 0, 2, 16, 1);
        sys.sint_bit_set(words, 0, 2, 17, 1);
        sys.sint_bit_set(words, 0, 2, 33, 1);
        Assert.Equal([short.MinValue, 1, 0], words);
        Assert.Equal([1, 1, 0, 0], new[] { 16, 17, 18, 33 }.Select(bit => sys.sint_bit_get(words, 0, 2, bit)));

        sbyte[] bytes = new sbyte[3];
        // Byte sets count from 0, so 7 is the top of the first byte, and 16 and 24 fall outside
        // the two bytes.
        foreach (int bit in (int[])[7, 8, 16, 24]) sys.byte_bit_set(bytes, 0, 2, bit, 1);
        Assert.Equal([sbyte.MinValue, 1, 0], bytes);
        sys.byte_bit_set(bytes, 0, 2, 8, 0);
        Assert.Equal([1, 0, 0], new[] { 7, 8, 24 }.Select(bit => sys.byte_bit_get(bytes, 0, 2, bit)));
        sys.bflg_set(SavedGame.flg_monster_seen, 9, 1);
        Assert.Equal((2, 1, 0), (play.app.scr_flg[SavedGame.flg_monster_seen + 1],
            sys.bflg_chk(SavedGame.flg_monster_seen, 9), sys.bflg_chk(SavedGame.flg_monster_seen, 8)));
    }

    [Fact]
    public void Numbers_take_as_many_bytes_as_they_are_given()
    {
        sbyte[] bytes = [9, 9, 9, 9];
        // The low byte comes first, and the neighbouring nines must survive.
        sys.bdat_set(bytes, 1, 0x3FF, 2);
        Assert.Equal([9, -1, 3, 9], bytes);
        Assert.Equal((1023, 255, 0), (sys.bdat_get(bytes, 1, 2), sys.bdat_get(bytes, 1, 1), sys.bdat_get(bytes, 1, 0)));
    }
}
