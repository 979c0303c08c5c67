// Numbers written to a fixed width.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>What is added to a number so that its zeros show: the power of ten for each width.</summary>
    public readonly int[] num_keta_tbl = [0, 10, 100, 1000, 10000, 100000, 1000000, 10000000];

    /// <summary>
    /// A number in exactly as many digits as keta says, a minus sign being one of them; 0 writes it as it is.
    /// From 10 on, blanks stand before it instead: one more than the last digit of keta.
    /// </summary>
    public string NumKeta(int num, int keta)
    {
        if (keta >= 10) return new string(' ', num < 0 ? keta % 10 : keta % 10 + 1) + num;
        if (keta <= 0 || keta >= num_keta_tbl.Length) return num.ToString();
        if (num >= 0) return Digits(num, keta);
        return keta == 1 ? "-" : "-" + Digits(-(long)num, keta - 1);
    }

    string Digits(long num, int width) => (num % num_keta_tbl[width] + num_keta_tbl[width]).ToString()[1..];
}
