// Short words of the interface, from interface.txt: soft keys, yes and no.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Captions of the two soft keys. The number of a caption is what the key does.</summary>
    public readonly Text[] sftKeyTbl = Same(42, new Text("", ""));

    /// <summary>No and yes, yes and no, and what one is asked on fleeing from a battle.</summary>
    public readonly Text[] ask_str = new Text[2];
    public readonly Text[] ask_str2 = new Text[2];
    public readonly Text[] esc_ask_str = new Text[2];

    /// <summary>Settings and buttons of the cabinet controller.</summary>
    public readonly Text[] icade_opt_str = new Text[3];
    public readonly Text[] icade_opt_btn_str = new Text[8];

    void ReadInterfaceTexts() => ReadTexts("interface.txt", section => section switch
    {
        "soft keys" => sftKeyTbl,
        "no or yes" => ask_str,
        "yes or no" => ask_str2,
        "flee or stay" => esc_ask_str,
        "cabinet controller" => icade_opt_str,
        "cabinet buttons" => icade_opt_btn_str,
        "help chapters" => help_head,
        _ => null,
    });
}
