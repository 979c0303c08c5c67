// Working state of what the player decides, and of what he is told at the end.
using Tollmire.Battle.View;
using static Tollmire.Party.PartyModel;

namespace Tollmire;

public sealed partial class Fight
{
    /// <summary>The enemy at which a member aimed last, by its own number: the next one begins there.</summary>
    public int last_aim = -1;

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

public enum ResultStage { Counting, Counted, Skills, Items, Over }

/// <summary>How far the player has seen what a battle has brought.</summary>
public sealed class Results
{
    /// <summary>What is shown, and for how many frames.</summary>
    public ResultStage Stage;
    public int Frames;

    /// <summary>What was won, which stays on the screen while it is shared out; More came on top. And the experience that is shared out in a frame.</summary>
    public int Experience, MoreExperience, Points, MorePoints, Share;

    /// <summary>Parameters of the team that has fought as they were before.</summary>
    public readonly int[,] Before = new int[TeamSize, BattleView.Raised.Length];

    /// <summary>Levels and ranks before the battle, by the places in the teams, and frames since the last rise of each.</summary>
    public readonly int[] Levels = new int[TeamCount * TeamSize], Ranks = new int[TeamCount * TeamSize];
    public readonly int[] LevelRises = new int[TeamCount * TeamSize], RankRises = new int[TeamCount * TeamSize];

    /// <summary>How far the window is open that tells what new levels have brought.</summary>
    public int GainsOpen;

    /// <summary>Of all that everybody has learned, the skills with this number are told.</summary>
    public int Skill;

    public void Enter(ResultStage stage) => (Stage, Frames) = (stage, 0);
}
