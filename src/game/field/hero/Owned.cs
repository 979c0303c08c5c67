// What others may look at, and only this room changes.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>What he has on his head, or what is on its way there or out of his hands; -1 nothing.</summary>
    public int ply_act_num { get; private set; } = -1;

    /// <summary>Pattern and cell of the damage floor in force; pattern -1: none.</summary>
    public short yuka_dam_ptn { get; private set; } = -1;
    public short yuka_dam_posx { get; private set; }
    public short yuka_dam_posy { get; private set; }

    /// <summary>Not 0 while the player is asked whether to heal everybody, or told what came of it.</summary>
    public byte heal_auto_pha { get; private set; }

    /// <summary>A skill has called the monsters: they bring everything twice.</summary>
    public bool emy_call_btl_flg { get; private set; }
}
