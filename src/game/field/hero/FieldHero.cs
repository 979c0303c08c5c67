namespace Tollmire.Field.Hero;

/// <summary>The hero on the field: what his steps meet, what he touches, and how the player controls him, on foot and aboard.</summary>
public sealed partial class FieldHero(gameSystem game) : Subsystem(game)
{
    /// <summary>Who is under the player's control.</summary>
    internal FieldCharacter Self => app.gchr[app.plyIdx];
}
