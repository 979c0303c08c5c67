using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

/// <summary>
/// The characters, what they can do and carry, and the teams they form. All of it lives in the saved variables
/// and flags; this class alone changes it.
/// </summary>
public sealed partial class PartyModel(gameSystem game) : Subsystem(game)
{
    /// <summary>Everybody who has joined, in that order; -1 behind the last.</summary>
    public const int Roster = hensu_roster, RosterSize = 30;

    /// <summary>Three teams of four, -1 for nobody; the first of each leads it.</summary>
    public const int Teams = hensu_teams, TeamCount = 3, TeamSize = 4;

    /// <summary>The team that walks the field.</summary>
    public const int CurrentTeam = hensu_current_team;

    short[] hensu => app.scr_hensu;
    sbyte[] flags => app.scr_flg;

    /// <summary>The roster without its empty end.</summary>
    ReadOnlySpan<short> Members
    {
        get
        {
            ReadOnlySpan<short> roster = hensu.AsSpan(Roster, RosterSize);
            int empty = roster.IndexOfAnyExceptInRange((short)0, (short)(Count - 1));
            return empty < 0 ? roster : roster[..empty];
        }
    }
}
