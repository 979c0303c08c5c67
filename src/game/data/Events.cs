// Events that begin by themselves on a map, from events.txt.
namespace Tollmire.Data;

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
        foreach (TableText.Row row in Table("events.txt"))
        {
            int map = row.Int(0);
            eve_field_map_tbl[map] = [.. eve_field_map_tbl[map], Conditions(row)];
        }
        for (int map = 0; map < eve_field_map_tbl.Length; map++)
            if (eve_field_map_tbl[map].Length == 0) eve_field_map_tbl[map] = [[-1]];
    }

    /// <summary>The event, then a word and a value for each of its conditions.</summary>
    static short[] Conditions(TableText.Row row)
    {
        string[] conditions = row.Empty(2) ? [] : row.Cell(2).ToString().Split(", ");
        var words = new short[1 + 2 * conditions.Length];
        words[0] = row.Short(1);
        for (int i = 0; i < conditions.Length; i++)
        {
            string condition = conditions[i];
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
            words[1 + 2 * i] = (short)(kind + number);
            words[2 + 2 * i] = value;
        }
        return words;
    }
}
