namespace Tollmire.Field.Chars;

/// <summary>The people, vehicles and things that move on the field.</summary>
public sealed partial class FieldCharacters(gameSystem game) : Subsystem(game)
{
    // Special characters come with the field characters.
    public void sp_chr_save(int map, int pla) { }
}
