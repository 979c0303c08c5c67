namespace Tollmire.Host.Headless;

/// <summary>Draws nothing and keeps what would have been drawn.</summary>
public sealed class HeadlessStage : IStage
{
    readonly List<HeadlessLayer<Corner>> layers = [];

    /// <summary>What stands on each layer of the picture so far, from the first to the last.</summary>
    public IReadOnlyList<HeadlessLayer<Corner>> Layers => layers;

    public void Clear()
    {
        foreach (var layer in layers) layer.Set(default, default);
    }

    public void Show(int layer, in Eye eye, ReadOnlySpan<Corner> corners, ReadOnlySpan<Run> runs)
    {
        while (layers.Count < layer) layers.Add(new());
        layers[layer - 1].Set(corners, runs);
    }
}
