// Short words of the interface, from interface.txt: option values, soft keys, yes and no.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>What the stored values of each option are called.</summary>
    public readonly Text[][] opt_dat_str = new Text[27][];

    /// <summary>Captions of the two soft keys. The number of a caption is what the key does.</summary>
    public readonly Text[] sftKeyTbl = Same(42, new Text("", ""));

    /// <summary>No and yes, yes and no, and what one is asked on fleeing from a battle.</summary>
    public readonly Text[] ask_str = new Text[2];
    public readonly Text[] ask_str2 = new Text[2];
    public readonly Text[] esc_ask_str = new Text[2];

    /// <summary>Settings and buttons of the cabinet controller.</summary>
    public readonly Text[] icade_opt_str = new Text[3];
    public readonly Text[] icade_opt_btn_str = new Text[8];

    void ReadInterfaceTexts()
    {
        foreach (TableText.Row row in TableText.Read("interface.txt"))
            switch (row.Section)
            {
                case "option values":
                    int option = row.Int(0);
                    opt_dat_str[option] = [.. opt_dat_str[option] ?? [], row.Both(2, 3)];
                    if (opt_dat_str[option].Length != row.Int(1) + 1) throw row.Error("a value is missing before this one");
                    break;
                case "soft keys": Put(row, sftKeyTbl); break;
                case "no or yes": Put(row, ask_str); break;
                case "yes or no": Put(row, ask_str2); break;
                case "flee or stay": Put(row, esc_ask_str); break;
                case "cabinet controller": Put(row, icade_opt_str); break;
                case "cabinet buttons": Put(row, icade_opt_btn_str); break;
                case "help chapters": Put(row, help_head); break;
                default: throw NoTable(row);
            }
    }
}
