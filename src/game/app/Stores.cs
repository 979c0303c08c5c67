// Wide numbers and sets of marks in the flat arrays of a saved game: 16-bit pieces with the lowest first,
// bits from 1. Everything wraps; nothing clamps.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    public int sint_get(short[] sdat, int idx) => sint_get2(sdat, idx, idx + 1);
    public void sint_set(short[] sdat, int idx, int dat) => sint_set2(sdat, idx, idx + 1, dat);
    public void sint_add(short[] sdat, int idx, int add) => sint_add2(sdat, idx, idx + 1, add);

    /// <summary>By how much the number is larger than another one.</summary>
    public int sint_cmp(short[] sdat, int idx, int chk) => sint_cmp2(sdat, idx, idx + 1, chk);
    public int sint_cmp2(short[] sdat, int idx, int idx2, int chk) => sint_get2(sdat, idx, idx2) - chk;

    /// <summary>
    /// The low piece is read unsigned, the high one carries the sign. 40000 is kept as -25536 and
    /// 0, and only the cast brings 40000 back; -2 is kept as -2 and -1, read as 65534 - 65536.
    /// </summary>
    public int sint_get2(short[] sdat, int idx, int idx2) => (ushort)sdat[idx] + (sdat[idx2] << 16);

    public void sint_set2(short[] sdat, int idx, int idx2, int dat)
    {
        sdat[idx] = (short)dat;
        sdat[idx2] = (short)(dat >> 16);
    }

    /// <summary>
    /// Adds to the joined number, so a carry reaches the high piece: 65535 + 1 turns the pieces -1,
    /// 0 into 0, 1.
    /// </summary>
    public void sint_add2(short[] sdat, int idx, int idx2, int add) => sint_set2(sdat, idx, idx2, sint_get2(sdat, idx, idx2) + add);

    /// <summary>Three pieces: an unsigned number of 48 bits.</summary>
    public long sint_get2(short[] sdat, int idx, int idx2, int idx3) =>
        (ushort)sdat[idx] | (long)(ushort)sdat[idx2] << 16 | (long)(ushort)sdat[idx3] << 32;

    /// <summary>
    /// Bits from 48 up are dropped, sign included: -1 written here reads back as 281474976710655.
    /// </summary>
    public void sint_set2(short[] sdat, int idx, int idx2, int idx3, long dat)
    {
        sdat[idx] = (short)dat;
        sdat[idx2] = (short)(dat >> 16);
        sdat[idx3] = (short)(dat >> 32);
    }

    public void sint_add2(short[] sdat, int idx, int idx2, int idx3, int add) =>
        sint_set2(sdat, idx, idx2, idx3, sint_get2(sdat, idx, idx2, idx3) + add);

    public long sint_cmp2(short[] sdat, int idx, int idx2, int idx3, long chk) => sint_get2(sdat, idx, idx2, idx3) - chk;

    /// <summary>Four pieces: a signed number of 64 bits.</summary>
    public long sint_get2(short[] sdat, int idx, int idx2, int idx3, int idx4) =>
        sint_get2(sdat, idx, idx2, idx3) + ((long)sdat[idx4] << 48);

    /// <summary>
    /// The overload for three pieces writes the low 48 bits, and the fourth piece keeps the top 16
    /// with the sign.
    /// </summary>
    public void sint_set2(short[] sdat, int idx, int idx2, int idx3, int idx4, long dat)
    {
        sint_set2(sdat, idx, idx2, idx3, dat);
        sdat[idx4] = (short)(dat >> 48);
    }

    public void sint_add2(short[] sdat, int idx, int idx2, int idx3, int idx4, int add) =>
        sint_set2(sdat, idx, idx2, idx3, idx4, sint_get2(sdat, idx, idx2, idx3, idx4) + add);

    public long sint_cmp2(short[] sdat, int idx, int idx2, int idx3, int idx4, long chk) => sint_get2(sdat, idx, idx2, idx3, idx4) - chk;

    /// <summary>
    /// Three neighbouring cells, read as unsigned: a sum below zero comes back as a huge number.
    /// </summary>
    public long slong_get(short[] sdat, int idx) => sint_get2(sdat, idx, idx + 1, idx + 2);
    public void slong_set(short[] sdat, int idx, long dat) => sint_set2(sdat, idx, idx + 1, idx + 2, dat);
    public void slong_add(short[] sdat, int idx, int add) => sint_add2(sdat, idx, idx + 1, idx + 2, add);

    /// <summary>
    /// len counts cells of 16 bits, not bits. With len 3, bit 17 is the lowest of the second cell,
    /// bit 48 the highest of the third, and bit 49 is ignored.
    /// </summary>
    public void sint_bit_set(short[] sdat, int idx, int len, int bit, int set)
    {
        // Bit 0 needs the first test: (0 - 1) / 16 rounds to 0 and would pass the second.
        if (bit < 1 || (bit - 1) / 16 >= len) return;
        ref short cell = ref sdat[idx + (bit - 1) / 16];
        short mask = (short)(1 << (bit - 1) % 16);
        if (set != 0) cell |= mask;
        else cell &= (short)~mask;
    }

    /// <summary>
    /// Reads 0 for a bit outside the set. The shift copies the sign of a negative cell, which &amp;
    /// 1 cuts off.
    /// </summary>
    public int sint_bit_get(short[] sdat, int idx, int len, int bit) =>
        bit >= 1 && (bit - 1) / 16 < len ? sdat[idx + (bit - 1) / 16] >> (bit - 1) % 16 & 1 : 0;

    public void data_move_byte2byte(sbyte[] dbuf, sbyte[] sbuf, int dofs, int sofs, int size)
    {
        if (size > 0) Array.Copy(sbuf, sofs, dbuf, dofs, size);
    }

    /// <summary>
    /// size counts numbers, while bofs counts bytes: 3 numbers from bofs 10 take the bytes 10 to
    /// 15.
    /// </summary>
    public void data_move_byte2short(short[] sbuf, sbyte[] bbuf, int sofs, int bofs, int size)
    {
        for (int i = 0; i < size; i++) sbuf[sofs + i] = get_s_data_buff(bbuf, bofs + 2 * i);
    }

    public void data_move_short2byte(sbyte[] bbuf, short[] sbuf, int bofs, int sofs, int size)
    {
        for (int i = 0; i < size; i++) set_s_data_buff(sbuf[sofs + i], bbuf, bofs + 2 * i);
    }

    /// <summary>
    /// Only the high byte carries the sign; the bytes -1, 0 give 255, not -1.
    /// </summary>
    public short get_s_data_buff(sbyte[] buff, int pos) => (short)((byte)buff[pos] + (buff[pos + 1] << 8));

    public void set_s_data_buff(int data, sbyte[] buff, int pos)
    {
        buff[pos] = (sbyte)data;
        buff[pos + 1] = (sbyte)(data >> 8);
    }

    public int get_i_data_buff(sbyte[] buff, int pos) =>
        (byte)buff[pos] | (byte)buff[pos + 1] << 8 | (byte)buff[pos + 2] << 16 | (byte)buff[pos + 3] << 24;

    /// <summary>
    /// Low half first, the order in which get_i_data_buff reads; each call keeps just the low 16
    /// bits of what it gets.
    /// </summary>
    public void set_i_data_buff(int data, sbyte[] buff, int pos)
    {
        set_s_data_buff(data, buff, pos);
        set_s_data_buff(data >> 16, buff, pos + 2);
    }
}
