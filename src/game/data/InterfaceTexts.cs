// Short words of the interface, from interface.txt: option values, soft keys, yes and no.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>What the stored values of each option are called.</summary>
    public readonly string[][] opt_dat_str = new string[27][], e_opt_dat_str = new string[27][];

    /// <summary>Captions of the two soft keys. The number of a caption is what the key does.</summary>
    public readonly string[] sftKeyTbl = Same(42, ""), e_sftKeyTbl = Same(42, "");

    /// <summary>No and yes, yes and no, and what one is asked on fleeing from a battle.</summary>
    public readonly string[] ask_str = new string[2], e_ask_str = new string[2];
    public readonly string[] ask_str2 = new string[2], e_ask_str2 = new string[2];
    public readonly string[] esc_ask_str = new string[2], e_esc_ask_str = new string[2];

    /// <summary>Settings and buttons of the cabinet controller.</summary>
    public readonly string[] icade_opt_str = new string[3], e_icade_opt_str = new string[3];
    public readonly string[] icade_opt_btn_str = new string[8], e_icade_opt_btn_str = new string[8];

    void ReadInterfaceTexts()
    {
        foreach (TableText.Row row in TableText.Read("interface.txt"))
            switch (row.Section)
            {
                case "option values":
                    int option = row.Int(0);
                    opt_dat_str[option] = [.. opt_dat_str[option] ?? [], row.Text(2)];
                    e_opt_dat_str[option] = [.. e_opt_dat_str[option] ?? [], row.Text(3)];
                    if (opt_dat_str[option].Length != row.Int(1) + 1) throw row.Error("a value is missing before this one");
                    break;
                case "soft keys":
                    sftKeyTbl[row.Int(0)] = row.Text(1);
                    e_sftKeyTbl[row.Int(0)] = row.Text(2);
                    break;
                case "no or yes": Pair(row, ask_str, e_ask_str); break;
                case "yes or no": Pair(row, ask_str2, e_ask_str2); break;
                case "flee or stay": Pair(row, esc_ask_str, e_esc_ask_str); break;
                case "cabinet controller": Pair(row, icade_opt_str, e_icade_opt_str); break;
                case "cabinet buttons": Pair(row, icade_opt_btn_str, e_icade_opt_btn_str); break;
                case "help chapters": Pair(row, help_head, e_help_head); break;
                default: throw row.Error($"[{row.Section}] belongs to no table");
            }
    }
}
