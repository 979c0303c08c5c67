using System.Numerics;

namespace Tollmire.Draw.Stage;

/// <summary>A movement: where parts of a model are at certain moments. Between two moments they move evenly.</summary>
public sealed record Clip(string Name, ClipEnd End, float Length, Track[] Tracks);

/// <summary>What follows after a clip's last moment.</summary>
public enum ClipEnd
{
    /// <summary>It is over.</summary>
    Once,

    /// <summary>It begins again.</summary>
    Loop,

    /// <summary>Its last pose stays.</summary>
    Hold,
}

/// <summary>The moments of one part, in their order.</summary>
public sealed record Track(string Part, (float Time, Pose Pose)[] Keys)
{
    public Pose At(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (next == 0) return Keys[0].Pose;
        if (next == Keys.Length) return Keys[next - 1].Pose;
        var (before, after) = (Keys[next - 1], Keys[next]);
        return Pose.Mix(before.Pose, after.Pose, (time - before.Time) / (after.Time - before.Time));
    }
}

/// <summary>Place, turn and size of a part against its parent.</summary>
public readonly record struct Pose(Vector3 Place, Quaternion Turn, Vector3 Scale)
{
    public static Pose Mix(in Pose a, in Pose b, float share) =>
        new(Vector3.Lerp(a.Place, b.Place, share), Quaternion.Lerp(a.Turn, b.Turn, share), Vector3.Lerp(a.Scale, b.Scale, share));
}
