namespace Tollmire.Draw.Stage;

/// <summary>Plays the clips of one model. While one follows another, they share the model by their weights.</summary>
public sealed class ClipPlayer
{
    readonly ClipState[] states;
    readonly (SceneNode Node, Pose Still)[] moved;

    public IReadOnlyList<Clip> Clips { get; }

    public ClipPlayer(SceneNode model, IReadOnlyList<Clip> clips)
    {
        Clips = clips;
        states = new ClipState[clips.Count];
        var parts = new List<SceneNode>();
        for (int i = 0; i < states.Length; i++)
        {
            states[i] = new(clips[i]);
            foreach (Track track in clips[i].Tracks)
                if (model.Find(track.Part) is { } part && !parts.Contains(part)) parts.Add(part);
        }
        moved = new (SceneNode, Pose)[parts.Count];
        for (int i = 0; i < moved.Length; i++) moved[i] = (parts[i], new(parts[i].Place, parts[i].Turn, parts[i].Scale));
    }

    /// <summary>How far a clip has come; null when the model has none of this name.</summary>
    ClipState? Find(string name)
    {
        foreach (ClipState state in states)
            if (state.Clip.Name == name) return state;
        return null;
    }

    public bool Playing(string name) => Find(name) is { On: true };

    /// <summary>Starts a clip in place of the others. One that runs already runs on.</summary>
    public void Play(string name) => CrossFade(name, 0);

    /// <summary>The same, but over some seconds.</summary>
    public void CrossFade(string name, float seconds)
    {
        if (Find(name) is not { } clip) return;
        foreach (ClipState other in states)
            if (other != clip) other.Fade(0, seconds);
        clip.Fade(1, seconds);
    }

    public void Rewind(string name)
    {
        if (Find(name) is { } clip) clip.Time = 0;
    }

    /// <summary>Lets time pass and moves the model.</summary>
    public void Advance(float seconds)
    {
        foreach (ClipState state in states) state.Advance(seconds);
        foreach (var (node, still) in moved)
        {
            Pose pose = PoseOf(node.Name, still);
            (node.Place, node.Turn, node.Scale) = (pose.Place, pose.Turn, pose.Scale);
        }
    }

    Pose PoseOf(string part, Pose pose)
    {
        float sum = 0;
        Pose mixed = pose;
        foreach (ClipState state in states)
        {
            if (state.Weight <= 0 || state.TrackOf(part) is not { } track) continue;
            sum += state.Weight;
            mixed = Pose.Mix(mixed, track.At(state.Time), state.Weight / sum);
        }
        return Pose.Mix(pose, mixed, Math.Min(sum, 1));
    }
}

/// <summary>How far a clip has come on one model, and how much of it is seen.</summary>
sealed class ClipState(Clip clip)
{
    float target, change;

    public Clip Clip => clip;
    public float Time { get; set; }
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
        change = seconds > 0 ? Math.Abs(weight - Weight) / seconds : 0;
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
        Time += seconds;
        if (Math.Abs(target - Weight) <= change * seconds) Settle();
        else Weight += Math.Sign(target - Weight) * change * seconds;
        if (Time < clip.Length) return;
        if (clip.End == ClipEnd.Loop && clip.Length > 0) Time %= clip.Length;
        else if (clip.End == ClipEnd.Hold) Time = clip.Length;
        else (On, Weight) = (false, 0);
    }
}
