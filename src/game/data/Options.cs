// The options of the option screen, from options.txt.
namespace Tollmire.Data;

/// <summary>What an option does that has no value: it resets the volumes, or places the stick.</summary>
public enum OptionDeed { Reset = 1, Stick }

public sealed partial class GameData
{
    public static readonly Words OptionDeeds = new(typeof(OptionDeed));

    /// <summary>0 for an option that takes its next value.</summary>
    public OptionDeed[] OptionDoes { get; private set; } = [];

    /// <summary>What the values of a setting are called.</summary>
    public Text[] ValuesOf(int setting) => opt_dat_str[Array.IndexOf(sys_sav_tbl, (short)setting)];

    /// <summary>The system-save item that keeps an option; -1 = it only does something.</summary>
    public short[] sys_sav_tbl { get; private set; } = [];

    const int StepsOfBar = 101;

    /// <summary>How many values an option has.</summary>
    public sbyte[] opt_idx_cnt { get; private set; } = [];

    /// <summary>The value with which it begins.</summary>
    public sbyte[] FirstValues { get; private set; } = [];

    /// <summary>How many options stand behind <see cref="Setting.FullScreen"/> in the system save.</summary>
    public int NewOptions => sys_sav_tbl.Max() - Setting.FullScreen;

    /// <summary>What they are called.</summary>
    public Text[][] opt_dat_str { get; private set; } = [];

    public Text[] opt_idx_str { get; private set; } = [];

    /// <summary>Three lines that explain each option.</summary>
    public Text[] opt_setumei_tbl { get; private set; } = [];

    void ReadOptions()
    {
        List<TableText.Row> rows = Table("options.txt");
        (sys_sav_tbl, opt_idx_cnt, opt_dat_str) = (Same<short>(rows.Count, -1), new sbyte[rows.Count], new Text[rows.Count][]);
        (opt_idx_str, opt_setumei_tbl, OptionDoes, FirstValues) =
            (new Text[rows.Count], new Text[3 * rows.Count], new OptionDeed[rows.Count], new sbyte[rows.Count]);
        foreach (TableText.Row row in rows)
        {
            int option = row.Int(0), values = row["Japanese values"];
            Put(row, opt_idx_str);
            Put(row, opt_setumei_tbl, row["Japanese explanation"], lines: 3);
            foreach (ref Text line in opt_setumei_tbl.AsSpan(3 * option, 3)) line = new(Controls.Fill(row, line.Ja), Controls.Fill(row, line.En));
            if (!OptionDeeds.Find(row.Cell("saved").ToString(), out int deed)) sys_sav_tbl[option] = row.Short("saved");
            OptionDoes[option] = (OptionDeed)deed;
            string[] japanese = row.Text(values).Split('/'), english = row.Text(values + 1).Split('/');
            if (japanese.Length != english.Length) throw row.Error("one language has more values");
            opt_idx_cnt[option] = (sbyte)(japanese is [""] ? StepsOfBar : japanese.Length);
            opt_dat_str[option] = Each(japanese.Length, value => new Text(japanese[value], english[value]));
            if (sys_sav_tbl[option] >= 0) FirstValues[option] = FirstOf(row, english);
        }
    }

    static sbyte FirstOf(TableText.Row row, string[] values)
    {
        string first = row.Cell("first").ToString();
        int value = values is [""] ? row.Int("first") : Array.IndexOf(values, first);
        if (value >= 0 && value < (values is [""] ? StepsOfBar : values.Length)) return (sbyte)value;
        throw row.Error($"the option cannot begin with \"{first}\": it has no such value", first, values);
    }
}
