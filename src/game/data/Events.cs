namespace Tollmire.Data;

/// <summary>Events that begin by themselves on a map, from events.txt.</summary>
public sealed partial class GameData
{
    /// <summary>
    /// By map: rows of event, then for each condition a word (kind + number) and a value. A negative event ends the list.
    /// </summary>
    public readonly short[][][] eve_field_map_tbl = new short[41][][];

    /// <summary>Events that are never marked as done; -1 is none.</summary>
    public readonly short[] flg_eve_sys_set_cancel_tbl = [30, -1];

    void ReadEvents()
    {
        for (int map = 0; map < eve_field_map_tbl.Length; map++) eve_field_map_tbl[map] = [];
        foreach (TableText.Row row in TableText.Read("events.txt"))
        {
            int map = row.Int(0);
            eve_field_map_tbl[map] = [.. eve_field_map_tbl[map], [row.Short(1), .. Conditions(row, 2)]];
        }
        for (int map = 0; map < eve_field_map_tbl.Length; map++)
            if (eve_field_map_tbl[map].Length == 0) eve_field_map_tbl[map] = [[-1]];
    }

    static List<short> Conditions(TableText.Row row, int column)
    {
        var words = new List<short>();
        if (row.Empty(column)) return words;
        foreach (string condition in row.Cell(column).ToString().Split(", "))
        {
            string[] parts = condition.Split(' ');
            int kind = parts.Length != 4 ? 0 : (parts[0], parts[2]) switch
            {
                ("variable", ">=") => 0x200,
                ("variable", "==") => 0x400,
                ("variable", "<=") => 0x800,
                ("flag", "<") => 0x1000,
                ("flag", ">=") => 0x2000,
                ("item", ">=") => 0x4000,
                _ => 0,
            };
            if (kind == 0 || !int.TryParse(parts[1], out int number) || number is < 0 or > 511 || !short.TryParse(parts[3], out short value))
                throw row.Error($"\"{condition}\" is no condition");
            words.Add((short)(kind + number));
            words.Add(value);
        }
        return words;
    }
}
