using System.Buffers.Binary;
using Tollmire.Data;

namespace Tollmire.Content.Maps;

/// <summary>
/// The files of a map as the game reads them: cells, two layers, stops, doors, encounters, heights.
/// All numbers have their low byte first.
/// </summary>
public sealed class MapParts(GameMap map, MapTable table)
{
    readonly int width = map.Width, height = map.Height;

    public IEnumerable<Built> All()
    {
        yield return new(table.Base + "_mp.bin", Cells(second: false));
        if (map.Second.Count > 0) yield return new(table.Base.Replace("_map", "2_map") + "_mp.bin", Cells(second: true));
        yield return new(table.Base + "_1_mp.bin", Layer(cell => map.Upper[cell]));
        yield return new(table.Base + "_2_mp.bin", Layer(cell => map.Top[cell]));
        yield return new(table.Base + "(HIGH)_st_mp.bin", Stops());
        if (map.Number != 0) yield return new(table.Base + "(HIGH)_wp_mp.bin", Doors());
        if (GameData.HasEncounters(map.Number)) yield return new(table.Base + "(MON)_ms_mp.bin", Layer(new Haunts(map).At));
        yield return new(table.Base + "(HIGH)_1_mp.bin", Heights());
    }

    // Width and height in the bytes 0 and 2, then two bytes a cell. What lies in no stop is tile 0, the dark.
    byte[] Cells(bool second)
    {
        var bytes = new byte[4 + 2 * width * height];
        (bytes[0], bytes[2]) = ((byte)width, (byte)height);
        Each((x, y, cell) =>
        {
            int tile = Math.Max(map.Base[cell], 0);
            if (second && map.Second.TryGetValue((x, y), out int other)) tile = other;
            BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(4 + 2 * (y * width + x)), (ushort)tile);
        });
        return bytes;
    }

    // Width and height in two bytes each, then a byte a cell; 255 is an empty one.
    byte[] Layer(Func<Cell, int> at)
    {
        var bytes = new byte[4 + width * height];
        BinaryPrimitives.WriteInt16LittleEndian(bytes, (short)width);
        BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(2), (short)height);
        bytes.AsSpan(4).Fill(255);
        Each((x, y, cell) => bytes[4 + y * width + x] = (byte)at(cell));
        return bytes;
    }

    // The world has none: its edges run into each other.
    byte[] Stops()
    {
        if (map.Number == 0) return [0];
        var bytes = new List<byte> { (byte)map.Text.Stops.Count };
        foreach (Stop s in map.Text.Stops)
            foreach (int value in (ReadOnlySpan<int>)[s.X, s.Y, s.X + s.Width, s.Y + s.Height]) bytes.AddRange([(byte)value, (byte)(value >> 8)]);
        return [.. bytes];
    }

    // A record for every cell of a door and each way through it. Doors with a condition belong to the map's script.
    byte[] Doors()
    {
        var bytes = new List<byte> { 0 };
        foreach (Placed door in map.Text.Of("door").Where(d => d.When.Count == 0))
        {
            Add(door, door.End!);
            if (door.Both) Add(door.End!, door);
        }
        return [.. bytes];

        void Add(Placed start, Placed end)
        {
            for (int j = 0; j < start.Height; j++)
                for (int i = 0; i < start.Width; i++)
                {
                    Cell from = new(start.Stop, start.X + i, start.Y + j);
                    Cell to = new(end.Stop, end.X + Math.Min(i, end.Width - 1), end.Y + Math.Min(j, end.Height - 1));
                    var (x, y) = map.Text.OnMap(from);
                    var (toX, toY) = map.Text.OnMap(to);
                    bytes.AddRange([(byte)x, (byte)y, (byte)end.Face, 1, 1, (byte)map.LevelOf(from), (byte)toX, (byte)toY, 0, 1, 1]);
                    bytes[0]++;
                }
        }
    }

    // Width and rows, then four bits a cell, the high ones first.
    byte[] Heights()
    {
        var bytes = new byte[2 + (width * height + 1) / 2];
        (bytes[0], bytes[1]) = ((byte)width, (byte)height);
        bytes.AsSpan(2).Fill(0x11);
        Each((x, y, cell) =>
        {
            int n = y * width + x;
            ref byte pair = ref bytes[2 + n / 2];
            pair = n % 2 == 0 ? (byte)(pair & 0x0F | map.LevelOf(cell) << 4) : (byte)(pair & 0xF0 | map.LevelOf(cell));
        });
        return bytes;
    }

    void Each(Action<int, int, Cell> with)
    {
        foreach (Stop stop in map.Text.Stops)
            foreach (Cell cell in GameMap.CellsOf(stop))
                with(stop.X + cell.X, stop.Y + cell.Y, cell);
    }
}
