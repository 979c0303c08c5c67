namespace Tollmire.Party;

/// <summary>
/// Who has a record in the saved game, and what some of its numbers mean. <see cref="Member"/> tells what stands in it.
/// 0-2 are the heroes, 3-18 their companions, 19-24 the animals of the lottery, 25 is a spare.
/// </summary>
public static class CharacterRecord
{
    public const int Count = 26, Size = 130;
    public const int Heroes = 3, FirstAnimal = 19;

    public const int NameLength = 10, TopLevel = 98, SkillWords = 21, MostExperience = 999_999_999;

    public const int Poisoned = 0x0200, Paralyzed = 0x0400, Idle = 0x2000, SafeOnFloors = 0x4000, Confused = 0x8000;

    public const int HeroJob = 16, Jobs = 17;

    public const int FrontRow = 0, BackRow = 1;
}
