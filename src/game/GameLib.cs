namespace Tollmire;

/// <summary>
/// The state that all rooms share: the records that are saved, and one row for each of many who are handed round.
/// All else belongs to the room that writes it, in the State.cs of its folder: others read it there, or ask the room to change it.
/// </summary>
public sealed class GameLib
{
    /// <summary>Script variables and script flags: together they are a saved game.</summary>
    public readonly short[] scr_hensu = new short[SavedGame.VariableCount];
    public readonly sbyte[] scr_flg = new sbyte[SavedGame.FlagCount];

    /// <summary>The system save: settings and lasting values by item number.</summary>
    public readonly sbyte[] sys_save = new sbyte[256];

    /// <summary>The points record; its first two words are the balance, low half first.</summary>
    public readonly short[] kakin_hensu = new short[20];

    /// <summary>Passing buffer for records and files: use what it holds at once.</summary>
    public readonly sbyte[] any_buff = new sbyte[524288];

    /// <summary>Everybody and everything that stands on the map. 0 and 1 are the heroes; who follows, the map's script says.</summary>
    public readonly FieldCharacter[] gchr = FieldCharacter.Many(FieldCharacter.Most);

    /// <summary>Everybody who fights: the party from 0 on, behind it the enemies. Others may stand there in the next battle.</summary>
    public readonly Fighter[] btl_chr = [.. Enumerable.Range(0, Fighter.Most).Select(_ => new Fighter())];

    /// <summary>The enemies by their own numbers.</summary>
    public readonly Foe[] btl_emy = [.. Enumerable.Range(0, Foe.Most).Select(_ => new Foe())];

    /// <summary>The battle that is fought, and the turn that is taken in it.</summary>
    public Fight fight = new();
    public Turn turn = new();
}
