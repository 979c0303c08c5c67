namespace Tollmire.Party;

/// <summary>
/// Where the saved record of a character keeps what. Character c has the words At(c) to At(c) + 129 of scr_hensu;
/// 0-2 are the heroes, 3-18 their companions, 19-24 the animals of the lottery, 25 is a spare.
/// </summary>
public static class CharacterRecord
{
    public const int Count = 26, Size = 130;
    public const int Heroes = 3, FirstAnimal = 19;

    public static int At(int chr) => hensu_characters + Size * chr;

    /// <summary>Codes of the name's letters, -1 for none; a wide letter fills two places.</summary>
    public const int Name = 0, NameLength = 10;

    /// <summary>0 to 98; players see one more.</summary>
    public const int Level = 12, TopLevel = 98;

    public const int Status = 13;
    public const int Poisoned = 0x0200, Paralyzed = 0x0400, Idle = 0x2000, SafeOnFloors = 0x4000, Confused = 0x8000;

    /// <summary>HP fill two words, low half first.</summary>
    public const int Hp = 14, Mp = 18;

    /// <summary>Number of the team and 1; 0 for none.</summary>
    public const int Team = 20;

    /// <summary>0-15 jobs, 16 the heroes' own.</summary>
    public const int Job = 21, HeroJob = 16, Jobs = 17;

    /// <summary>Experience still missing for the next level (two words), and all that was ever gained (three).</summary>
    public const int NextLevel = 22, Experience = 24, MostExperience = 999_999_999;

    /// <summary>A bit for each of the skills 0 to 335.</summary>
    public const int Skills = 27, SkillWords = 21;

    /// <summary>Weapon, armor and two accessories; -1 for none.</summary>
    public const int Equipment = 68;

    /// <summary>For each job its rank, from 0, and the job points still missing for the next one.</summary>
    public const int Ranks = 72, RankPoints = 89;

    public const int Row = 106, FrontRow = 0, BackRow = 1;

    public const int Sex = 107, Race = 108, Order = 109;

    /// <summary>How long poison, paralysis and idleness still last.</summary>
    public const int Poison = 110, Paralysis = 111, Idleness = 112;
}
