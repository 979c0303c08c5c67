// What buttons and keys mean: the bits they set, the names of pads, the letters of the cabinet controller.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>The key bits that each place for an on-screen button sets. A diagonal sets both of its directions.</summary>
    public readonly long[] key_idx_flg_tbl = KeyBits();

    static long[] KeyBits()
    {
        const long up = 0x1, down = 0x8, right = 0x40, left = 0x80;
        var bits = new long[59]; // the last four set nothing
        long[] directions = [up, up | right, up | left, down, down | right, down | left, right, left];
        directions.CopyTo(bits, 0);
        for (int slot = directions.Length; slot < 55; slot++) bits[slot] = 1L << slot;
        return bits;
    }

    /// <summary>
    /// What presses and releases the 12 buttons of a cabinet controller, in the order in which it is looked for:
    /// event code (-1 ends), 0 presses or 1 releases, button (0x1000 + n: as byte n of the system save says),
    /// 0 key-down or 1 key-up, 0 letter key or 1 gamepad.
    /// </summary>
    public readonly short[][] icade_key_code_tbl = CabinetEvents();

    static short[][] CabinetEvents()
    {
        var rows = new List<short[]>();
        for (short n = 0; n < 12; n++) rows.Add([n, 0, n, 0, 0]);
        for (short n = 0; n < 12; n++) rows.Add([(short)(n + 12), 1, n, 0, 0]);
        for (short n = 0; n < 4; n++) rows.Add([(short)(n + 24), 0, n, 0, 1]);
        for (short n = 0; n < 4; n++) rows.Add([(short)(n + 24), 1, n, 1, 1]);
        short[] assigned = [0x1066, 0x1069, 0x1068, 0x1067, 0x106C, 0x106A]; // pad A, X, Y, B, LB, RB
        for (short n = 0; n < assigned.Length; n++)
        {
            rows.Add([(short)(n + 28), 0, assigned[n], 0, 1]);
            rows.Add([(short)(n + 28), 1, assigned[n], 1, 1]);
        }
        rows.Add([-1, 0, 0, 0, 0]);
        return [.. rows];
    }
}
