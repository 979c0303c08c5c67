// How the hero stands, and how far his step has come.
namespace Tollmire;

/// <summary>The marks in the variable <see cref="SavedGame.hensu_ply_state"/>, which scripts read, too.</summary>
[Flags]
public enum HeroState : short
{
    None = 0,

    /// <summary>The second hero waits, or a script moves him.</summary>
    Apart = 0x2,

    /// <summary>He has the other one on his head, or a thing.</summary>
    CarriesFriend = 0x4,
    Carries = 0x8,

    /// <summary>A script wants the player to stay with whoever throws the other one, this once.</summary>
    KeepsLead = 0x10,

    /// <summary>Both take the same steps.</summary>
    InStep = 0x82,
}

/// <summary>The marks in <see cref="Tollmire.Field.Hero.FieldHero.player_walk_end_flg"/>.</summary>
[Flags]
public enum HeroStep
{
    None = 0,

    /// <summary>He has come to the end of a step, and what he finds there has not happened yet.</summary>
    Arrived = 4,

    /// <summary>A script moves him.</summary>
    Scripted = 7,
}
