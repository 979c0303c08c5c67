using System.Buffers.Binary;
using Tollmire.Data;

namespace Tollmire.Content.Monsters;

/// <summary>
/// What a battle reads about each monster: the last 16 columns of monsters.txt, from the hit points on, as the file set1_022.
/// It begins with two 16-bit numbers, monsters and numbers for each; then 32-bit numbers follow, the low byte first.
/// </summary>
public sealed class MonsterFamily : Family
{
    const int FirstColumn = 8, Columns = 16;

    public override string Folder => "monsters";
    public override IEnumerable<string> OtherCode => ["src/game/data/TableText.cs"];

    public override IEnumerable<Job> Jobs(string sources)
    {
        // The monsters stand with the other tables of the game.
        string root = sources[..^"content/monsters".Length], file = root + "src/game/data/monsters.txt";
        yield return new(file, [file], () => [new("set1_022.bin", Records(file))]);
    }

    static byte[] Records(string file)
    {
        try
        {
            List<TableText.Row> monsters = TableText.Parse(file, File.ReadAllText(file));
            var bytes = new byte[4 + 4 * Columns * monsters.Count];
            BinaryPrimitives.WriteInt16LittleEndian(bytes, (short)monsters.Count);
            BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(2), Columns);
            for (int monster = 0; monster < monsters.Count; monster++)
            {
                TableText.Row row = monsters[monster];
                if (row.Int(0) != monster) throw row.Error($"monster {monster} is expected here");
                if (row.Count != FirstColumn + Columns) throw row.Error($"{row.Count} columns instead of {FirstColumn + Columns}");
                for (int i = 0; i < Columns; i++)
                    BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4 + 4 * (Columns * monster + i)), row.Int(FirstColumn + i));
            }
            return bytes;
        }
        catch (FormatException e) when (e.Message.Split(':', 3) is [_, var line, var reason]) // "monsters.txt:12: a reason"
        {
            throw new ContentException(file, int.Parse(line), reason.Trim());
        }
    }
}
