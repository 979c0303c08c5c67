using Tollmire.Host;
using Tollmire.Tests.Battle;

namespace Tollmire.Tests;

/// <summary>What the tests run as a process of its own, and a tool: "sides GROUP SEED LEVEL" prints who meets whom in a battle.</summary>
static class Program
{
    static void Main(string[] args)
    {
        if (args is ["sides", string group, string seed, string level])
        {
            using var play = new Play().Battle(int.Parse(group), int.Parse(seed), int.Parse(level)).ToSides();
            Console.WriteLine(play.Lines());
            return;
        }
        if (args is not ["save", string folder]) return;
        var saves = new UserFolder(folder);
        var bytes = new byte[18000];
        for (byte value = 0; ; value++)
        {
            Array.Fill(bytes, value);
            saves.Write("savedata2", bytes);
        }
    }
}
