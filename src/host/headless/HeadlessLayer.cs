namespace Tollmire.Host.Headless;

/// <summary>What one layer shows: quads, in the order in which they are drawn.</summary>
public sealed class HeadlessLayer<T> where T : unmanaged
{
    readonly List<Run> runs = [];
    T[] corners = new T[1024];
    int count;

    public IReadOnlyList<Run> Runs => runs;

    /// <summary>Four for each quad.</summary>
    public ReadOnlySpan<T> Corners => corners.AsSpan(0, count);

    public void Set(ReadOnlySpan<T> shown, ReadOnlySpan<Run> order)
    {
        count = shown.Length;
        if (corners.Length < count) corners = new T[count * 2];
        shown.CopyTo(corners);
        runs.Clear();
        foreach (Run run in order) runs.Add(run);
    }
}
