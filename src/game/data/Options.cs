// The options of the option screen, from options.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    const int OptionCount = 17;

    /// <summary>The system-save item that keeps an option; -1 = it only does something.</summary>
    public readonly short[] sys_sav_tbl = Same<short>(OptionCount, -1);

    /// <summary>How many values an option has.</summary>
    public readonly sbyte[] opt_idx_cnt = new sbyte[OptionCount];

    /// <summary>What they are called.</summary>
    public readonly Text[][] opt_dat_str = new Text[OptionCount][];

    public readonly Text[] opt_idx_str = new Text[OptionCount];

    /// <summary>Three lines that explain each option.</summary>
    public readonly Text[] opt_setumei_tbl = new Text[OptionCount * 3];

    void ReadOptions()
    {
        foreach (TableText.Row row in TableText.Read("options.txt"))
        {
            int option = row.Int(0), values = row["Japanese values"];
            Put(row, opt_idx_str);
            Put(row, opt_setumei_tbl, row["Japanese explanation"], lines: 3);
            if (!row.Empty("saved")) sys_sav_tbl[option] = row.Short("saved");
            opt_idx_cnt[option] = (sbyte)row.Int("count");
            string[] japanese = row.Text(values).Split('/'), english = row.Text(values + 1).Split('/');
            if (japanese.Length != english.Length) throw row.Error("one language has more values");
            opt_dat_str[option] = Each(japanese.Length, value => new Text(japanese[value], english[value]));
        }
    }
}
