// The numbered effects of battles as the content builder writes them: what is seen and heard, and when.
using System.Text;
using Tollmire.Host;

namespace Tollmire.Battle.View.Effects;

/// <summary>For each target, once for an action, or on the screen in front of everything.</summary>
public enum EffectReach { Each, Once, Screen }

/// <summary>
/// Feet and Body: on the target, a strip standing there or with its middle. Screen: the point that was asked for.
/// Side: between all places of the target's side. Fly and Home: on the way from the actor to the target, or back.
/// </summary>
public enum EffectPlace { Feet, Body, Screen, Side, Fly, Home, Actor }

/// <summary>A picture that holds a row of square cells, and where they stand on a fighter.</summary>
public sealed record Strip(string Name, int Cell, int Frames, EffectPlace Anchor)
{
    /// <summary>What stands on the ground and is small has a second picture, drawn in twice the size, for great enemies.</summary>
    public bool HasLarge => Anchor == EffectPlace.Feet && Cell <= 32;
    public string Large { get; } = Name + "_large";
}

/// <summary>
/// Small squares that go from one colour to another, in art pixels and seconds: they begin within an area, fly up and aside,
/// are pulled down, and live between two times.
/// </summary>
public sealed record MoteKind(string Name, int From, int To, int Size, int Width, int Height,
    float LeastUp, float MostUp, float Aside, float Pull, float ShortestLife, float LongestLife);

/// <summary>
/// A strip at its second. x counts towards the opponent and y up, in art pixels. What flies may rise in an arc, and so many
/// fainter copies may follow it. Adds: its light adds up. Fades: it is gone by its end.
/// </summary>
public sealed record StripCue(Strip Strip, float Start, float FramesASecond, int Plays,
    int X, int Y, EffectPlace Place, int Arc, int Trail, bool Adds, bool Fades)
{
    public float Seconds => Strip.Frames * Plays / FramesASecond;

    /// <summary>On great enemies it is seen in twice its size. Blows keep theirs: they would hide the monster.</summary>
    public bool IsLargeOn(in Ground ground) => ground.Great && Place == EffectPlace.Feet && Strip.HasLarge;
}

/// <summary>So many motes within a quarter of a second. They may outlive their effect.</summary>
public sealed record MoteCue(MoteKind Kind, float Start, int Count, int X, int Y, EffectPlace Place);

/// <summary>Fills the whole screen for one frame, so many times, every fourth frame.</summary>
public sealed record FlashCue(float Start, int Colour, int Times);

public sealed record ShakeCue(float Start, float Seconds);
public sealed record SoundCue(float Start, string Clip);

/// <summary>The camera only leans in, and back.</summary>
public enum Moved { Actor, Target, Camera }

/// <summary>To so many art pixels from its own place, towards the opponent and up; by so many degrees; to so many times its size; back to how it was.</summary>
public enum MoveKind { To, Turn, Size, Back }

/// <summary>The camera leans towards the target, or towards the one who makes the effect.</summary>
public sealed record MoveCue(float Start, float Seconds, Moved What, MoveKind How, float X, float Y, bool ToActor = false);

/// <summary>A clip of the target, or of the one who makes the effect.</summary>
public sealed record ClipCue(float Start, string Name, bool OfActor);

/// <summary>The target takes on a colour for so long.</summary>
public sealed record TintCue(float Start, float Seconds, int Colour);

/// <summary>One effect. After Length the battle goes on, even if motes are still on their way.</summary>
public sealed record EffectPlan(int Number, EffectReach Reach, float Length,
    StripCue[] Strips, MoteCue[] Motes, FlashCue[] Flashes, ShakeCue[] Shakes, SoundCue[] Sounds, MoveCue[] Moves, ClipCue[] Clips, TintCue[] Tints)
{
    /// <summary>Something flies from the one who makes it to his target: he stays where he is.</summary>
    public bool Flies => Array.Exists(Strips, cue => cue.Place == EffectPlace.Fly);

    /// <summary>Frames until it hits: then the last strip at the target is widest. And for how many of them one has seen it come there.</summary>
    public int FramesToHit =>
        AtTarget(last: true) is { } cue ? Effect.FrameOf(cue.Start + (cue.Strip.Frames - 1) / 2 / cue.FramesASecond) + 1 : Effect.FrameOf(Length);
    public int FramesOfSwing => AtTarget(last: false) is { } cue ? FramesToHit - Effect.FrameOf(cue.Start) : 0;

    /// <summary>The first strip that is seen at the target, or the last.</summary>
    StripCue? AtTarget(bool last)
    {
        StripCue? found = null;
        foreach (StripCue cue in Strips)
            if (cue.Place is EffectPlace.Feet or EffectPlace.Body or EffectPlace.Side
                && (found == null || (last ? cue.Start >= found.Start : cue.Start < found.Start))) found = cue;
        return found;
    }
}

public sealed class EffectTable
{
    public const string File = "effects.bin";

    readonly Dictionary<int, EffectPlan> effects;

    public IReadOnlyCollection<EffectPlan> All => effects.Values;

    /// <summary>An effect by its number; null when there is none.</summary>
    public EffectPlan? this[int number] => effects.GetValueOrDefault(number);

    public EffectTable(IAssets assets)
    {
        byte[] file = assets.Read(File) ?? throw new FileNotFoundException($"{File}: the effects of battles are missing");
        using var bytes = new BinaryReader(new MemoryStream(file), Encoding.UTF8);
        Strip[] strips = List(() => new Strip(bytes.ReadString(), Int(), Int(), Place()));
        MoteKind[] kinds = List(() => new MoteKind(bytes.ReadString(), Int(), Int(), Int(), Int(), Int(),
            Float(), Float(), Float(), Float(), Float(), Float()));
        effects = List(() => new EffectPlan(Int(), (EffectReach)Int(), Float(),
            List(() => new StripCue(strips[Int()], Float(), Float(), Int(), Int(), Int(), Place(), Int(), Int(), bytes.ReadBoolean(), bytes.ReadBoolean())),
            List(() => new MoteCue(kinds[Int()], Float(), Int(), Int(), Int(), Place())),
            List(() => new FlashCue(Float(), Int(), Int())),
            List(() => new ShakeCue(Float(), Float())),
            List(() => new SoundCue(Float(), bytes.ReadString())),
            List(() => new MoveCue(Float(), Float(), (Moved)Int(), (MoveKind)Int(), Float(), Float(), bytes.ReadBoolean())),
            List(() => new ClipCue(Float(), bytes.ReadString(), bytes.ReadBoolean())),
            List(() => new TintCue(Float(), Float(), Int())))).ToDictionary(effect => effect.Number);

        int Int() => bytes.ReadInt32();
        float Float() => bytes.ReadSingle();
        EffectPlace Place() => (EffectPlace)Int();
        T[] List<T>(Func<T> read)
        {
            var all = new T[Int()];
            for (int i = 0; i < all.Length; i++) all[i] = read();
            return all;
        }
    }
}
