// Reads the files of a map. Numbers have their low byte first, layers lie row by row. What a file does not say is empty:
// nothing of the map before remains.
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>The parts of a map, in the order of their table.</summary>
    const int Ground = 0, Upper = 1, Top = 2, Stops = 3, Doors = 4, Monsters = 5, Levels = 6;

    /// <summary>The pictures of a map, in the order of theirs: behind the kinds of its tiles.</summary>
    const int Kinds = 0, GroundSheet = 1, UpperSheet = 2, SmallMap = 3;

    /// <summary>A file of kinds begins with these bytes, which say nothing.</summary>
    const int KindsHead = 116;

    const byte Nothing = 255;

    Span<byte> Buffer => MemoryMarshal.AsBytes(app.any_buff.AsSpan());

    /// <summary>The bytes of a file, until the next one is read; none when it is missing.</summary>
    ReadOnlySpan<byte> Read(string name) => Buffer[..Math.Max(0, host.Assets.Read(name + ".bin", Buffer))];

    string[] PartsOf(int map) => data.map_ptn_file_tbl[map == 0 && flags[flg_mud] != 0 ? SecondWorld : map];

    ReadOnlySpan<byte> ReadPart(int map, int part) => PartsOf(map)[part] is var name and not "" ? Read(name) : default;

    /// <summary>The ground of the world as it looks late in the story has a file of its own.</summary>
    const int SecondWorld = 32;

    /// <summary>Name of the first file of a map that is missing or cut off; null when one can go there.</summary>
    string? FaultyFile(int map)
    {
        if ((uint)map >= (uint)data.map_atr_file_table.Length) return $"map {map}";
        string[] parts = PartsOf(map), looks = data.map_atr_file_table[map];
        for (int part = Ground; part <= Monsters; part++)
            if (parts[part] != "" && !IsWhole(part, Read(parts[part]))) return parts[part];
        if (Read(looks[Kinds]).Length < KindsHead + Nothing) return looks[Kinds];
        for (int sheet = GroundSheet; sheet <= SmallMap; sheet++)
            if (!Buffer[..Math.Max(0, host.Assets.Read(looks[sheet] + ".png", Buffer))].EndsWith(PictureEnd)) return looks[sheet];
        return script.FaultyPart(map);
    }

    /// <summary>The last bytes of every PNG file.</summary>
    static ReadOnlySpan<byte> PictureEnd => [(byte)'I', (byte)'E', (byte)'N', (byte)'D', 0xAE, 0x42, 0x60, 0x82];

    static bool IsWhole(int part, ReadOnlySpan<byte> file) => file.Length > 0 && file.Length == part switch
    {
        Ground => file.Length < 4 || file[0] == 0 || file[2] == 0 ? -1 : 4 + 2 * file[0] * file[2],
        Stops => file[0] > MostStops ? -1 : 1 + 8 * file[0],
        Doors => file[0] > MostInnerWays ? -1 : 1 + WarpRecord * file[0],
        _ => file.Length < 4 || Word(file, 0) > LargestMap || Word(file, 1) > LargestMap ? -1 : 4 + Word(file, 0) * Word(file, 1),
    };

    static int Word(ReadOnlySpan<byte> file, int index) => BinaryPrimitives.ReadUInt16LittleEndian(file[(2 * index)..]);

    /// <summary>Does a place in pixels lie on a map? Of one whose file can't be read nobody can say that it does not.</summary>
    public bool IsOnMap(int map, int x, int y)
    {
        ReadOnlySpan<byte> file = ReadPart(map, Ground);
        return !IsWhole(Ground, file) || x >= 0 && x < CellSize * file[0] && y >= 0 && y < CellSize * file[2];
    }

    /// <summary>The ground. The tiles must have their numbers by then.</summary>
    public void gctrl_map_ptn_tbl_get(int map)
    {
        ReadOnlySpan<byte> file = ReadPart(map, Ground);
        (map_size_x, map_size_y) = file.IsEmpty ? default : ((short)file[0], (short)file[2]);
        for (int y = 0, at = 2; y < map_size_y; y++)
            for (int x = 0; x < map_size_x; x++, at++)
            {
                int tile = Word(file, at);
                map_data_put[x, y] = (ushort)tile;
                map_data[x, y] = chgWlk[Math.Min(tile, chgWlk.Length - 1)];
            }
    }

    /// <summary>What stands on the ground, and what hangs over it.</summary>
    public void map_ex_ptn_tbl_get(int map)
    {
        ReadLayer(ReadPart(map, Upper), map_ex_data);
        ReadLayer(ReadPart(map, Top), map_ex2_data);
        for (int x = 0; x < map_size_x; x++)
            for (int y = 0; y < map_size_y; y++)
                map_ex_data_hit[x, y] = chgWlk[map_ex_data[x, y] is var tile && tile == Nothing ? Nothing : UpperTiles + tile];
    }

    /// <summary>Where monsters come, and which.</summary>
    public void map_emy_tbl_get(int map)
    {
        ReadOnlySpan<byte> file = ReadPart(map, Monsters);
        map_emy_flg = !file.IsEmpty;
        ReadLayer(file, map_emy_data);
    }

    /// <summary>The levels of the cells, half a byte each, the high half first; 0 is one below the highest. Without a file all is flat.</summary>
    public void gctrl_map_height_get(int map)
    {
        const byte Unwritten = 14;
        ReadOnlySpan<byte> file = ReadPart(map, Levels);
        Array.Clear(map_dat_height);
        if (file.Length < 2) return;
        for (int cell = 0; cell < file[0] * file[1] && 2 + cell / 2 < file.Length; cell++)
            map_dat_height[cell % file[0], cell / file[0]] =
                (cell % 2 == 0 ? file[2 + cell / 2] >> 4 : file[2 + cell / 2] & 15) is not 0 and var level ? (byte)level : Unwritten;
    }

    /// <summary>A byte a cell; what lies outside the file stays empty.</summary>
    static void ReadLayer(ReadOnlySpan<byte> file, Array cells)
    {
        Span<byte> all = MemoryMarshal.CreateSpan(ref MemoryMarshal.GetArrayDataReference(cells), cells.Length);
        all.Fill(Nothing);
        if (file.IsEmpty) return;
        int width = Word(file, 0), height = Word(file, 1);
        for (int y = 0, at = 4; y < height; y++)
            for (int x = 0; x < width; x++, at++)
                all[x * LargestMap + y] = file[at];
    }

    /// <summary>The rooms within which the view stays.</summary>
    public void gctrl_map_stop_get(int map)
    {
        ReadOnlySpan<byte> file = ReadPart(map, Stops);
        scr_stop_cnt = file.IsEmpty ? 0 : file[0];
        for (int i = 0; i < scr_stop_cnt; i++)
        {
            ReadOnlySpan<byte> sides = file[(1 + 8 * i)..];
            scr_stop[i] = new(CellSize * Word(sides, 0), CellSize * Word(sides, 1), CellSize * Word(sides, 2), CellSize * Word(sides, 3));
        }
    }

    /// <summary>The map's own ways. They join those of its script when that has been looked at.</summary>
    public void gctrl_map_worp_get(int map)
    {
        ReadOnlySpan<byte> file = ReadPart(map, Doors);
        map_worp_make_flg = false;
        map_worp_cnt = file.IsEmpty ? 0 : file[0];
        if (!file.IsEmpty) file[1..].CopyTo(map_worp);
    }
}
