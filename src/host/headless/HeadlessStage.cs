namespace Tollmire.Host.Headless;

/// <summary>Draws nothing and keeps what would have been drawn.</summary>
public sealed class HeadlessStage : IStage
{
    readonly List<HeadlessScene> layers = [];

    /// <summary>What stands on each layer of the picture so far, from the first to the last.</summary>
    public IReadOnlyList<HeadlessScene> Layers => layers;

    public void Clear()
    {
        foreach (HeadlessScene layer in layers) layer.Set(default, default, default);
    }

    public void Show(int layer, in Eye eye, ReadOnlySpan<Corner> corners, ReadOnlySpan<Run> runs)
    {
        while (layers.Count < layer) layers.Add(new HeadlessScene());
        layers[layer - 1].Set(eye, corners, runs);
    }
}

/// <summary>What stands on one layer.</summary>
public sealed class HeadlessScene
{
    Corner[] corners = new Corner[64];
    readonly List<Run> runs = [];
    int count;

    public Eye Eye { get; private set; }
    public IReadOnlyList<Run> Runs => runs;

    /// <summary>Four for each quad, in the order in which they are drawn.</summary>
    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, count);

    public void Set(in Eye eye, ReadOnlySpan<Corner> shown, ReadOnlySpan<Run> order)
    {
        Eye = eye;
        count = shown.Length;
        if (corners.Length < count) corners = new Corner[count * 2];
        shown.CopyTo(corners);
        runs.Clear();
        foreach (Run run in order) runs.Add(run);
    }
}
