// Random numbers. The first stream decides everything in play and is the same in every run, so an extra draw
// anywhere shifts all that follows. The second serves the lottery and goes on from run to run.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int LotteryStream = 1;

    /// <summary>Words of the two streams.</summary>
    readonly uint[] srnd_x = new uint[2], srnd_y = new uint[2], srnd_z = new uint[2], srnd_w = new uint[2];

    /// <summary>How many numbers of the first stream were drawn so far.</summary>
    public long Drawn { get; private set; }

    /// <summary>Numbers that come before those of the first stream. Tests lay them out and see whether all are taken.</summary>
    public readonly Queue<int> LaidOut = new();

    /// <summary>The next number of the first stream, 0 to 2,147,483,647.</summary>
    public int srnd() => LaidOut.TryDequeue(out int number) ? number : (int)(Next(0) & 0x7fffffff);

    /// <summary>The next number of a stream, 0 to <paramref name="max"/> - 1.</summary>
    public int srnd_i(int idx, long max)
    {
        if (idx is not (0 or 1)) return 0;
        uint word = Next(idx);
        if (idx == LotteryStream) KeepLotteryStream();
        return (int)(word % max);
    }

    public void set_seed(int idx, int seed)
    {
        const uint Factor = 1812433253;
        uint x = Factor * (uint)(seed ^ (seed >> 30));
        uint y = Factor * (x ^ (x >> 30)) + 1;
        uint z = Factor * (y ^ (y >> 30)) + 2;
        uint w = Factor * (z ^ (z >> 30)) + 3;
        set_seed(idx, x, y, z, w);
    }

    public void set_seed(int idx, uint seed_x, uint seed_y, uint seed_z, uint seed_w)
    {
        if (idx is not (0 or 1)) return;
        (srnd_x[idx], srnd_y[idx], srnd_z[idx], srnd_w[idx]) = (seed_x, seed_y, seed_z, seed_w);
    }

    /// <summary>Begins the lottery's stream anew from the clock.</summary>
    void SeedLottery()
    {
        set_seed(LotteryStream, host.Clock.Now.Millisecond + 1);
        KeepLotteryStream();
    }

    /// <summary>Copies the lottery's stream into the system save; the next write of that record keeps it.</summary>
    void KeepLotteryStream()
    {
        set_i_data_buff((int)srnd_x[LotteryStream], app.sys_save, Setting.LotteryStream);
        set_i_data_buff((int)srnd_y[LotteryStream], app.sys_save, Setting.LotteryStream + 4);
        set_i_data_buff((int)srnd_z[LotteryStream], app.sys_save, Setting.LotteryStream + 8);
        set_i_data_buff((int)srnd_w[LotteryStream], app.sys_save, Setting.LotteryStream + 12);
    }

    /// <summary>Goes on with the stream that the system save holds.</summary>
    public void RestoreLotteryStream()
    {
        uint Word(int n) => (uint)get_i_data_buff(app.sys_save, Setting.LotteryStream + 4 * n);
        set_seed(LotteryStream, Word(0), Word(1), Word(2), Word(3));
        if ((Word(0) | Word(1) | Word(2) | Word(3)) != 0) return;
        SeedLottery(); // a stream of zeros would stay zero
        SaveSystem();
    }

    uint Next(int stream)
    {
        if (stream == 0) Drawn++;
        uint t = srnd_x[stream] ^ (srnd_x[stream] << 11);
        srnd_x[stream] = srnd_y[stream];
        srnd_y[stream] = srnd_z[stream];
        uint w = srnd_z[stream] = srnd_w[stream];
        return srnd_w[stream] = w ^ (w >> 19) ^ t ^ (t >> 8);
    }
}
