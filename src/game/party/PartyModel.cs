using System.Runtime.InteropServices;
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

    /// <summary>A character by the names of his values.</summary>
    public ref readonly Member Member(int chr) => ref Record(chr);

    /// <summary>The same in the variables of any saved game.</summary>
    public static ref readonly Member MemberIn(short[] variables, int chr) => ref RecordIn(variables, chr);

    /// <summary>The same to write into.</summary>
    ref Member Record(int chr) => ref RecordIn(hensu, chr);

    static ref Member RecordIn(short[] variables, int chr) => ref MemoryMarshal.AsRef<Member>(MemoryMarshal.AsBytes(variables.AsSpan(At(chr), Size)));

    static int At(int chr) => hensu_characters + Size * chr;

    /// <summary>The variable with which scenes tell somebody how to fight by himself.</summary>
    public static int OrderOf(int chr) => At(chr) + Tollmire.Member.OrderPlace;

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
