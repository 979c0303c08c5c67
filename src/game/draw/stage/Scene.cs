using System.Numerics;
using Tollmire.Host;

namespace Tollmire.Draw.Stage;

/// <summary>Everything that stands in space, and what of it each layer shows.</summary>
public sealed class Scene
{
    readonly List<SceneNode> things = [];
    readonly List<Seen> seen = [];
    Matrix4x4[] worlds = new Matrix4x4[64];
    Corner[] corners = new Corner[4 * 64];
    Run[] runs = new Run[64];

    public IReadOnlyList<SceneNode> Things => things;
    public void Add(SceneNode thing) => things.Add(thing);
    public void Remove(SceneNode thing) => things.Remove(thing);

    /// <summary>Whether anything here, seen or not, has this texture.</summary>
    public bool Wears(ITexture texture)
    {
        foreach (SceneNode thing in things)
            if (thing.Wears(texture)) return true;
        return false;
    }

    /// <summary>Frames for which the picture still holds, and since it last began to.</summary>
    int holds, sinceHold = Apart;

    /// <summary>Many blows in a row would stutter.</summary>
    const int Apart = 12;

    public bool Holds => holds > 0;

    /// <summary>Everything that moves by itself stands still for some frames, so that one feels a blow. Unless it has done so a moment ago.</summary>
    public void Hold(int frames)
    {
        if (sinceHold >= Apart) (holds, sinceHold) = (frames, 0);
    }

    /// <summary>Lets everything that moves go on.</summary>
    public void Advance(float seconds)
    {
        foreach (SceneNode thing in things)
        {
            if (!thing.Active) continue;
            thing.Clips?.Advance(Holds ? 0 : seconds);
            thing.Lives?.Invoke();
        }
        sinceHold++;
        if (Holds) holds--;
    }

    /// <summary>Puts on each layer what has its number. A layer that wasn't opened has no eye, and neither has the first, number 0.</summary>
    public void Show(IStage stage, ReadOnlySpan<Eye> eyes)
    {
        seen.Clear();
        foreach (SceneNode thing in things) Collect(thing, Matrix4x4.Identity, eyes);
        for (int first = 0, end; first < seen.Count; first = end)
        {
            int layer = seen[first].Layer;
            for (end = first + 1; end < seen.Count && seen[end].Layer == layer;) end++;
            ShowLayer(stage, layer, eyes[layer], first, end - first);
        }
    }

    /// <summary>Sorted by their layers and their order there; of equals, the later one covers the earlier.</summary>
    void Collect(SceneNode node, in Matrix4x4 parent, ReadOnlySpan<Eye> eyes)
    {
        if (!node.Active) return;
        bool isSeen = node.Picture != null && node.Layer < eyes.Length && eyes[node.Layer].Width != 0;
        if (!isSeen && node.Parts.Count == 0) return;
        Matrix4x4 world = node.Local * parent;
        if (isSeen)
        {
            if (worlds.Length == seen.Count) Array.Resize(ref worlds, 2 * seen.Count);
            worlds[seen.Count] = world;
            var one = new Seen(node.Layer, node.Order, seen.Count, node.Picture!);
            int at = seen.Count;
            while (at > 0 && seen[at - 1].Covers(one)) at--;
            seen.Insert(at, one);
        }
        for (int i = 0; i < node.Parts.Count; i++) Collect(node.Parts[i], world, eyes);
    }

    /// <summary>A picture, and where in <see cref="worlds"/> its place is.</summary>
    readonly record struct Seen(int Layer, int Order, int World, Picture Picture)
    {
        public bool Covers(in Seen other) => Layer > other.Layer || Layer == other.Layer && Order > other.Order;
    }

    void ShowLayer(IStage stage, int layer, in Eye eye, int first, int length)
    {
        if (runs.Length < length)
        {
            runs = new Run[2 * length];
            corners = new Corner[4 * runs.Length];
        }
        int count = 0;
        for (int i = 0; i < length; i++)
        {
            Picture picture = seen[first + i].Picture;
            picture.Write(corners.AsSpan(4 * i, 4), worlds[seen[first + i].World]);
            var run = new Run(picture.Material.Texture, picture.Material.Additive, 1);
            if (count > 0 && runs[count - 1].Texture == run.Texture && runs[count - 1].Additive == run.Additive)
                runs[count - 1] = run with { Quads = runs[count - 1].Quads + 1 };
            else runs[count++] = run;
        }
        stage.Show(layer, eye, corners.AsSpan(0, 4 * length), runs.AsSpan(0, count));
    }
}
