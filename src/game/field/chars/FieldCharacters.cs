namespace Tollmire.Field.Chars;

/// <summary>The people, vehicles and things that move on the field.</summary>
public sealed partial class FieldCharacters(gameSystem game) : Subsystem(game)
{
    FieldCharacter Hero => hero.Self;

    bool InTheWorld => hero.InTheWorld;

    /// <summary>Frames in which a walking character crosses a cell of 64 pixels: 4, on the world map 8, with quick shoes 2.</summary>
    public short cel_move_cnt { get; private set; } = 4;

    public void SetPace()
    {
        const int QuickShoes = 277;
        cel_move_cnt = party.chk_equ_party(QuickShoes) != 0 ? (short)2 : hero.InTheWorld ? (short)8 : (short)4;
    }
}
