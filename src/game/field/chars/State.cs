// Working state of the field characters.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Everybody and everything that stands on the map. 0 and 1 are the heroes; who follows, the map's script says.</summary>
    public readonly FieldCharacter[] gchr = FieldCharacter.Many(180);

    /// <summary>Not 0: an event waits for the walks, and whoever takes part steps in spite of it.</summary>
    public int move_act_flg;

    /// <summary>Whose event follows his walk (-1 nobody), and who has arrived and asks for it.</summary>
    public int move_aft_eve = -1, npc_eve_req = -1;

    /// <summary>Not 0: they come back to the hero and disappear into him.</summary>
    public sbyte fairy_end_flg;
}
