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
    /// event code (-1 ends), 0 presses or 1 releases, button, and two zeros: letters that go down.
    /// </summary>
    public readonly short[][] icade_key_code_tbl = CabinetEvents();

    static short[][] CabinetEvents()
    {
        var rows = new List<short[]>();
        for (short n = 0; n < 12; n++) rows.Add([n, 0, n, 0, 0]);
        for (short n = 0; n < 12; n++) rows.Add([(short)(n + 12), 1, n, 0, 0]);
        rows.Add([-1, 0, 0, 0, 0]);
        return [.. rows];
    }
}
