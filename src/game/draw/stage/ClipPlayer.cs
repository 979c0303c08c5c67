namespace Tollmire.Draw.Stage;

/// <summary>
/// Plays the clips of one model. Clips of the same layer share the model by their weights,
/// and a higher layer covers the lower ones as far as its weights reach.
/// </summary>
public sealed class ClipPlayer
{
    readonly ClipState[] states;
    readonly (SceneNode Node, Pose Still)[] moved;
    string? queued;

    public IReadOnlyList<Clip> Clips { get; }

    public ClipPlayer(SceneNode model, IReadOnlyList<Clip> clips)
    {
        Clips = clips;
        states = [.. clips.Select(c => new ClipState(c))];
        moved = [.. clips.SelectMany(c => c.Tracks).Select(t => t.Part).Distinct()
            .Select(model.Find).OfType<SceneNode>().Select(n => (n, new Pose(n.Place, n.Turn, n.Scale)))];
    }

    /// <summary>Time, speed, weight and layer of a clip; null when the model has none of this name.</summary>
    public ClipState? this[string name]
    {
        get
        {
            foreach (ClipState state in states)
                if (state.Clip.Name == name) return state;
            return null;
        }
    }

    public bool Playing(string name) => this[name] is { On: true };

    /// <summary>Starts a clip in place of the others of its layer. One that runs already runs on.</summary>
    public void Play(string name) => CrossFade(name, 0);

    /// <summary>The same, but over some seconds.</summary>
    public void CrossFade(string name, float seconds)
    {
        if (this[name] is not { } clip) return;
        foreach (ClipState other in states)
            if (other != clip && other.Layer == clip.Layer) other.Fade(0, seconds);
        clip.Fade(1, seconds);
    }

    /// <summary>Starts a clip when nothing else of its layer plays any more.</summary>
    public void PlayQueued(string name)
    {
        queued = name;
        StartQueued();
    }

    public void Rewind(string name)
    {
        if (this[name] is { } clip) clip.Time = 0;
    }

    public void Stop(string name) => this[name]?.Fade(0, 0);

    /// <summary>Lets time pass and moves the model.</summary>
    public void Advance(float seconds)
    {
        foreach (ClipState state in states) state.Advance(seconds);
        StartQueued();
        foreach (var (node, still) in moved)
        {
            Pose pose = PoseOf(node.Name, still);
            (node.Place, node.Turn, node.Scale) = (pose.Place, pose.Turn, pose.Scale);
        }
    }

    void StartQueued()
    {
        if (queued == null || this[queued] is not { } next) return;
        foreach (ClipState state in states)
            if (state.On && state.Layer == next.Layer) return;
        queued = null;
        next.Fade(1, 0);
    }

    Pose PoseOf(string part, Pose pose)
    {
        int top = 0;
        foreach (ClipState state in states) top = Math.Max(top, state.Layer);
        for (int layer = 0; layer <= top; layer++)
        {
            float sum = 0;
            Pose mixed = pose;
            foreach (ClipState state in states)
            {
                if (state.Layer != layer || state.Weight <= 0 || state.TrackOf(part) is not { } track) continue;
                sum += state.Weight;
                mixed = Pose.Mix(mixed, track.At(state.Time), state.Weight / sum);
            }
            pose = Pose.Mix(pose, mixed, Math.Min(sum, 1));
        }
        return pose;
    }
}

/// <summary>How far a clip has come on one model, and how much of it is seen.</summary>
public sealed class ClipState(Clip clip)
{
    float target, change;

    public Clip Clip => clip;
    public float Time { get; set; }
    public float Speed { get; set; } = 1;
    public int Layer { get; set; }
    public float Weight { get; private set; }
    public bool On { get; private set; }

    internal Track? TrackOf(string part)
    {
        foreach (Track track in clip.Tracks)
            if (track.Part == part) return track;
        return null;
    }

    internal void Fade(float weight, float seconds)
    {
        if (weight > 0 && !On) (On, Time) = (true, 0);
        target = weight;
        change = seconds > 0 ? Math.Abs(weight - Weight) / seconds : float.PositiveInfinity;
        if (seconds <= 0) Settle();
    }

    void Settle()
    {
        Weight = target;
        if (Weight <= 0) On = false;
    }

    internal void Advance(float seconds)
    {
        if (!On) return;
        Time += seconds * Speed;
        if (Math.Abs(target - Weight) <= change * seconds) Settle();
        else Weight += Math.Sign(target - Weight) * change * seconds;
        if (Time < clip.Length) return;
        if (clip.End == ClipEnd.Loop && clip.Length > 0) Time %= clip.Length;
        else if (clip.End == ClipEnd.Hold) Time = clip.Length;
        else (On, Weight) = (false, 0);
    }
}
