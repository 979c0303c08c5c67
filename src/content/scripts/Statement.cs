// What can happen in a scene: one record for each kind of statement.
using Tollmire.Shop;

namespace Tollmire.Content.Scripts;

/// <summary>What a skip makes of a statement.</summary>
public enum Nature
{
    /// <summary>Seen or heard, then over: a skip leaves it out.</summary>
    Passing,
    /// <summary>It changes the game.</summary>
    Lasting,
    /// <summary>It changes the game, and nothing comes after it.</summary>
    Ending,
    /// <summary>The player has to do something: a skip stops there.</summary>
    Asking,
}

public abstract class Statement(Spot where, Nature nature = Nature.Passing)
{
    public Spot Where => where;
    public bool Lasts => nature is Nature.Lasting or Nature.Ending;
    public bool Ends => nature is Nature.Ending;
    public virtual bool Asks => nature is Nature.Asking;

    /// <summary>The blocks inside of it.</summary>
    public virtual IEnumerable<List<Statement>> Blocks => [];

    // What the writer notes while it writes a scene that can be skipped:

    /// <summary>Is it part of the brief version?</summary>
    internal bool Brief;
    /// <summary>The place in the brief version where a skip goes on, 0 if there is none.</summary>
    internal int Point;
    /// <summary>The place in the full version where it is asked again.</summary>
    internal int Again;

    public static bool EndsWith(List<Statement> block) => block.Count > 0 && block[^1].Ends;

    /// <summary>Does something come of a block, or is it only words?</summary>
    protected static bool Matters(List<Statement> block) =>
        block.Any(statement => statement is not (Stop or AskAgain)
            && (statement.Lasts || statement is not (If or Say) && statement.Asks || statement.Blocks.Any(Matters)));
}

/// <summary>A block and what must be true for it.</summary>
public sealed record Way(Condition When, List<Statement> Block);

public sealed class If(Spot where, List<Way> ways) : Statement(where)
{
    public List<Way> Ways => ways;
    public List<Statement>? Otherwise { get; set; }
    public override bool Asks => true;
    public override IEnumerable<List<Statement>> Blocks => [.. ways.Select(way => way.Block), Otherwise ?? []];
}

public sealed record Answer(Wording Text, List<Statement> Block);

public readonly record struct Mood(int Eyes, int Mouth)
{
    public static readonly Mood Neutral = new(1, 1), Shy = new(4, 8);
}

/// <summary>A text, a question, or only the answers to what a text before it has asked.</summary>
public sealed class Say(Spot where, Speaker? who, Mood mood, string? side, Wording? text, List<Answer> answers) : Statement(where)
{
    /// <summary>The answers stand in another order each time.</summary>
    public bool Shuffled { get; init; }
    /// <summary>Who has given none after some seconds has given the one at which the cursor stands.</summary>
    public bool Hurried { get; init; }
    public Speaker? Who => who;
    public Mood Mood => mood;
    /// <summary>left, right or unseen.</summary>
    public string? Side => side;
    public Wording? Text => text;
    public List<Answer> Answers => answers;
    public override bool Asks => answers.Count > 0;
    public override IEnumerable<List<Statement>> Blocks => answers.Select(answer => answer.Block);

    /// <summary>The last answer leaves everything as it is, and another one doesn't: whoever goes back gives it.</summary>
    public bool LastSaysNo => answers.Count > 1 && !Matters(answers[^1].Block) && answers[^1].Block is not [.., AskAgain]
        && answers.SkipLast(1).Any(answer => Matters(answer.Block) || EndsWith(answers[^1].Block) && !EndsWith(answer.Block));
}

/// <summary>A remembered number becomes, or grows by, a value.</summary>
public sealed class Set(Spot where, Subject subject, int index, bool adds, int value) : Statement(where, Nature.Lasting)
{
    public Subject Subject => subject;
    public int Index => index;
    public bool Adds => adds;
    public int Value => value;
}

/// <summary>Quests that begin or end at the same moment: one notice names them all.</summary>
public sealed class Quests(Spot where, List<(int Quest, int State)> turns, bool quiet) : Statement(where, Nature.Lasting)
{
    public const int Running = 1, Solved = 2;
    public List<(int Quest, int State)> Turns => turns;
    public bool Quiet => quiet;
}

public sealed class Give(Spot where, int item, int count, bool quiet) : Statement(where, Nature.Lasting)
{
    public int Item => item;
    public int Count => count;
    public bool Quiet => quiet;
}

public sealed class Take(Spot where, int item, int count) : Statement(where, Nature.Lasting)
{
    public int Item => item;
    public int Count => count;
}

public sealed class Gold(Spot where, int amount, bool quiet) : Statement(where, Nature.Lasting)
{
    public int Amount => amount;
    public bool Quiet => quiet;
}

/// <summary>Team 3 is any that has room.</summary>
public sealed class Joining(Spot where, int who, bool joins, int team) : Statement(where, Nature.Lasting)
{
    public int Who => who;
    public bool Joins => joins;
    public int Team => team;
}

public sealed class Heal(Spot where) : Statement(where, Nature.Lasting);

public sealed class Presence(Spot where, string who, bool there) : Statement(where, Nature.Lasting)
{
    public string Who => who;
    public bool There => there;
}

public abstract record Step;
public sealed record StepBy(int Facing, int Cells) : Step;
public sealed record StepTo(int X, int Y) : Step;
public sealed record StandAt(int X, int Y, int? Facing) : Step;
/// <summary>To a side, or towards somebody.</summary>
public sealed record Face(int? Facing, string Whom) : Step;
public sealed record Hop(int Times) : Step;
/// <summary>By so many pixels. He stays up there.</summary>
public sealed record Rise(int Pixels) : Step;
public sealed record Shake(int Times) : Step;
public sealed record Opacity(int Percent) : Step;

public sealed class Move(Spot where, string who, List<Step> steps, int? speed) : Statement(where, Nature.Lasting)
{
    public string Who => who;
    public List<Step> Steps => steps;
    public int? Speed => speed;
}

/// <summary>Walks, balloons, sounds, waiting and the camera at the same time.</summary>
public sealed class Together(Spot where, List<Statement> parts) : Statement(where, Nature.Lasting)
{
    public List<Statement> Parts => parts;
}

/// <summary>To a cell, or back to the hero.</summary>
public sealed class Camera(Spot where, (int X, int Y)? to, int speed) : Statement(where, Nature.Lasting)
{
    public (int X, int Y)? To => to;
    public int Speed => speed;
}

public sealed class Tint(Spot where, int color, int percent) : Statement(where, Nature.Lasting)
{
    public int Color => color;
    public int Percent => percent;
}

public sealed class Music(Spot where, int number) : Statement(where, Nature.Lasting)
{
    /// <summary>98 what was remembered, 99 silence.</summary>
    public const int Resumed = 98, Off = 99;
    public int Number => number;
}

public sealed class Picture(Spot where, int number) : Statement(where, Nature.Lasting)
{
    public int Number => number;
}

/// <summary>The others step out behind the hero, or back.</summary>
public sealed class Followers(Spot where, bool seen) : Statement(where, Nature.Lasting)
{
    public bool Seen => seen;
}

/// <summary>Any codes of a text, on a page of their own.</summary>
public sealed class Raw(Spot where, string codes) : Statement(where, Nature.Lasting)
{
    public string Codes => codes;
}

public sealed class Travel(Spot where, int map, int x, int y, int facing) : Statement(where, Nature.Ending)
{
    public int Map => map;
    public int X => x;
    public int Y => y;
    public int Facing => facing;
}

/// <summary>The last things of a round: what the field is asked to do.</summary>
public sealed class Finale(Spot where, int request) : Statement(where, Nature.Ending)
{
    public const int Title = 1, Ending = 10;
    public int Request => request;
}

/// <summary>Asks the question round it once more.</summary>
public sealed class AskAgain(Spot where) : Statement(where, Nature.Ending);

public sealed class Stop(Spot where) : Statement(where, Nature.Ending);

/// <summary>What is said in the middle of a battle, once. Who is the opponent whose moment it is, counted from 0 on.</summary>
public sealed record Aside(Spot Where, int Who, MomentKind Kind, int Number, List<Statement> Block)
{
    /// <summary>In a battle, texts know the first ten characters and their opponents from these numbers on.</summary>
    public const int FirstMember = Talk.Messages.FirstMember, FirstOpponent = Talk.Messages.FirstOpponent;
}

public sealed class Battle(Spot where, int group, bool mayBeLost, string settings, List<Aside> asides) : Statement(where, Nature.Asking)
{
    /// <summary>They are no blocks of the scene: whoever skips it still hears them.</summary>
    public List<Aside> Asides => asides;
    public int Group => group;
    public bool MayBeLost => mayBeLost;
    public string Settings => settings;

    /// <summary>The music doesn't come back by itself: other music follows at once, or none.</summary>
    internal bool StaysSilent;
}

public sealed class Shop(Spot where, bool arms, int number) : Statement(where, Nature.Asking)
{
    public bool Arms => arms;
    public int Number => number;
}

/// <summary>Another screen of the game, by its mode.</summary>
public sealed class Screen(Spot where, SideMode mode, int parameter) : Statement(where, Nature.Asking)
{
    public SideMode Mode => mode;
    public int Parameter => parameter;
}

public sealed class OpenBox(Spot where) : Statement(where, Nature.Asking);

/// <summary>A balloon over somebody's head.</summary>
public sealed class Thinks(Spot where, string who, Thought picture) : Statement(where)
{
    public string Who => who;
    public Thought Picture => picture;
}

/// <summary>A line over the scene for a while.</summary>
public sealed class Announcement(Spot where, Wording text, double seconds) : Statement(where)
{
    public Wording Text => text;
    public double Seconds => seconds;
}

public sealed class Wait(Spot where, double seconds) : Statement(where)
{
    public double Seconds => seconds;
}

public sealed class Fade(Spot where, bool away, bool white, double seconds) : Statement(where)
{
    public bool Away => away;
    public bool White => white;
    public double Seconds => seconds;
}

public sealed class Dark(Spot where) : Statement(where);

/// <summary>A transition that leaves nothing behind.</summary>
public sealed class Effect(Spot where, string code) : Statement(where)
{
    public string Code => code;
}

public sealed class Sound(Spot where, string code) : Statement(where)
{
    public string Code => code;
}
