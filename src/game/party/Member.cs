using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire;

/// <summary>
/// The record of a character in the saved game, where each value has its name, its place and its width. Everybody reads it with
/// <c>party.Member(chr).Level</c>, which copies nothing; only the party writes, and the compiler sees to that.
/// The words that have no name here are the parts of his stats (Stats.cs).
/// </summary>
[StructLayout(LayoutKind.Explicit, Size = Word * CharacterRecord.Size)]
public struct Member
{
    const int Word = sizeof(short);

    /// <summary>Codes of its letters, -1 for none; a wide letter fills two places.</summary>
    [FieldOffset(0)] public Letters Name;

    /// <summary>0 to 98; players see one more.</summary>
    [FieldOffset(Word * 12)] public short Level;

    /// <summary>The ailments that outlast a battle, and whether floors can hurt him.</summary>
    [FieldOffset(Word * 13)] public short Status;

    [FieldOffset(Word * 14)] public int Hp;
    [FieldOffset(Word * 18)] public short Mp;

    /// <summary>Number of the team and 1; 0 for none.</summary>
    [FieldOffset(Word * 20)] public short Team;

    /// <summary>0-15 jobs, 16 the heroes' own.</summary>
    [FieldOffset(Word * 21)] public short Job;

    /// <summary>Experience still missing for the next level.</summary>
    [FieldOffset(Word * 22)] public int NextLevel;

    [FieldOffset(Word * 24)] uint experience;
    [FieldOffset(Word * 26)] ushort experienceAbove;

    /// <summary>All experience that was ever gained.</summary>
    public long Experience
    {
        readonly get => experience | (long)experienceAbove << 32;
        set => (experience, experienceAbove) = ((uint)value, (ushort)(value >> 32));
    }

    /// <summary>A bit for each of the skills 0 to 335.</summary>
    [FieldOffset(Word * 27)] public SkillBits Skills;

    /// <summary>What equipment adds to attack and defense on top.</summary>
    [FieldOffset(Word * 66)] public short AttackExtra;
    [FieldOffset(Word * 67)] public short DefenseExtra;

    /// <summary>Weapon, armor and two accessories; -1 for none.</summary>
    [FieldOffset(Word * 68)] public Slots Equipment;

    /// <summary>For each job its rank, from 0, and the job points still missing for the next one.</summary>
    [FieldOffset(Word * 72)] public ByJob Ranks;
    [FieldOffset(Word * 89)] public ByJob RankPoints;

    public readonly int Rank => Ranks[Job];

    [FieldOffset(Word * 106)] public short Row;
    [FieldOffset(Word * 107)] public short Sex;
    [FieldOffset(Word * 108)] public short Race;

    /// <summary>How he fights by himself.</summary>
    [FieldOffset(Word * OrderPlace)] public short Order;
    public const int OrderPlace = 109;

    /// <summary>How long his <see cref="PartyModel.LastingAilments"/> still last.</summary>
    [FieldOffset(Word * 110)] public Lasting Rounds;

    public readonly bool Has(int status) => (Status & status) != 0;

    [InlineArray(NameLength)] public struct Letters { short first; }
    [InlineArray(SkillWords)] public struct SkillBits { short first; }
    [InlineArray(PartyModel.SlotCount)] public struct Slots { short first; }
    [InlineArray(Jobs)] public struct ByJob { short first; }
    [InlineArray(3)] public struct Lasting { short first; }
}
