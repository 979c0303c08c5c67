// Who is on the map, and who walks.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>So many can walk at one time.</summary>
    public const int MostWalks = 16;

    /// <summary>Characters that the current map can have; 0: there is no map.</summary>
    public short eveChrCnt { get; private set; }

    /// <summary>A variable or flag has changed: who stands on the map is to be looked up again.</summary>
    public bool chrMakChk { get; private set; }

    /// <summary>The field character that stands for a way when the hero takes it (-1 none).</summary>
    public int worp_chr_idx { get; private set; } = -1;

    /// <summary>The scripted walks that are under way.</summary>
    readonly WalkList[] walks = WalkList.Many(MostWalks);

    /// <summary>Scripted moves are under way.</summary>
    public sbyte chr_mov_flg { get; private set; }

    /// <summary>An event waits for the walks, and whoever takes part steps in spite of it.</summary>
    public bool move_act_flg { get; private set; }

    /// <summary>Whose event follows his walk (-1 nobody), and who has arrived and asks for it.</summary>
    public int move_aft_eve { get; private set; } = -1;
    public int npc_eve_req { get; private set; } = -1;

    /// <summary>The members behind the hero, the nearest first. They are seen while flag 80 is set.</summary>
    public readonly Follower[] fairy = [new(), new(), new()];

    /// <summary>They come back to the hero and disappear into him.</summary>
    public bool fairy_end_flg { get; private set; }

    /// <summary>A belt takes the hero along as soon as the others have caught up.</summary>
    public bool mov_yuka_wait { get; private set; }
}
