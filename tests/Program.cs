using Tollmire.Host;

namespace Tollmire.Tests;

/// <summary>What the tests run as a process of its own.</summary>
static class Program
{
    static void Main(string[] args)
    {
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
