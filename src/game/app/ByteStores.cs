// Sets of marks in bytes, from bit 0, and numbers of any length, the lowest byte first.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>A mark among the flags of the saved game: number num of the set that begins at idx.</summary>
    public void bflg_set(int idx, int num, int bit) => SetBit(ref app.scr_flg[idx + num / 8], num % 8, bit != 0);
    public int bflg_chk(int idx, int num) => app.scr_flg[idx + num / 8] >> num % 8 & 1;

    /// <summary>The same in any array, for a set of so many bytes. Beyond its end there is nothing.</summary>
    public void byte_bit_set(sbyte[] sdat, int idx, int len, int bit, int set)
    {
        if (bit >= 0 && bit / 8 < len) SetBit(ref sdat[idx + bit / 8], bit % 8, set != 0);
    }

    public int byte_bit_get(sbyte[] sdat, int idx, int len, int bit) =>
        bit >= 0 && bit / 8 < len ? sdat[idx + bit / 8] >> bit % 8 & 1 : 0;

    static void SetBit(ref sbyte cell, int bit, bool set)
    {
        sbyte mask = (sbyte)(1 << bit);
        if (set) cell |= mask;
        else cell &= (sbyte)~mask;
    }

    /// <summary>Writes the lowest siz bytes of a number.</summary>
    public void bdat_set(sbyte[] bdat, int idx, int dat, int siz)
    {
        for (int i = 0; i < siz; i++, dat >>= 8) bdat[idx + i] = (sbyte)dat;
    }

    public int bdat_get(sbyte[] bdat, int idx, int siz)
    {
        int dat = 0;
        for (int i = 0; i < siz; i++) dat |= (byte)bdat[idx + i] << 8 * i;
        return dat;
    }
}
