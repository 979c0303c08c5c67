// Working state of what the player decides, and of what he is told at the end.
using Tollmire.Battle.View;
using static Tollmire.Party.PartyModel;

namespace Tollmire;

public sealed partial class Fight
{
    /// <summary>The enemy at which a member aimed last, by its own number: the next one begins there.</summary>
    public int last_aim = -1;

    /// <summary>The enemy at whom each place in battle has aimed last.</summary>
    public readonly Fighter?[] aims = new Fighter?[TeamSize];

    /// <summary>The teams have changed places in this round.</summary>
    public bool btl_change_flg;

    /// <summary>What the player wanted to do last after a defeat.</summary>
    public int way_on;

    public Results? results;

    /// <summary>Frames for which the lesson about teams has been seen.</summary>
    public int lesson_time;
}

public sealed partial class Turn
{
    /// <summary>The player sees what the member can do.</summary>
    public bool asked;
}

public enum ResultStage { Counting, Counted, Over }

/// <summary>Somebody has learned a skill.</summary>
public readonly record struct LearnedSkill(int Chr, int Skill);

/// <summary>So many of a thing were found.</summary>
public readonly record struct FoundThing(int Item, int Count);

/// <summary>How far the player has seen what a battle has brought.</summary>
public sealed class Results
{
    /// <summary>What is shown, and for how many frames.</summary>
    public ResultStage Stage;
    public int Frames;

    /// <summary>
    /// What the team that has fought gets, which stays on the screen while it is shared out; More came on top, also by what its leader wears.
    /// And the experience that is shared out in a frame.
    /// </summary>
    public int Experience, MoreExperience, Points, MorePoints, Share;

    /// <summary>Parameters of the team that has fought as they were before.</summary>
    public readonly int[,] Before = new int[TeamSize, BattleView.Raised.Length];

    /// <summary>Levels and ranks before the battle, by the places in the teams, and frames since the last rise of each.</summary>
    public readonly int[] Levels = new int[TeamCount * TeamSize], Ranks = new int[TeamCount * TeamSize];
    public readonly int[] LevelRises = new int[TeamCount * TeamSize], RankRises = new int[TeamCount * TeamSize];

    /// <summary>How far the window is open that tells what new levels have brought.</summary>
    public int GainsOpen;

    /// <summary>Told when all is counted. There may be more of it than fits: then the lines from this one on are seen.</summary>
    public LearnedSkill[] Learned = [];
    public FoundThing[] Found = [];
    public int FirstLine;

    /// <summary>Things stand beside skills; what has no other beside it takes both columns.</summary>
    public int Lines => Found.Length == 0 || Learned.Length == 0 ? (Found.Length + Learned.Length + 1) / 2 : Math.Max(Found.Length, Learned.Length);

    public void Enter(ResultStage stage) => (Stage, Frames) = (stage, 0);
}
