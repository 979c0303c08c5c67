using System.Numerics;
using Tollmire.Host;

namespace Tollmire.Draw.Stage;

/// <summary>Everything that stands in space, and what of it each layer shows.</summary>
public sealed class Scene
{
    readonly List<SceneNode> things = [];
    readonly List<(SceneNode Node, Matrix4x4 World)> seen = [];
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

    /// <summary>Lets everything that moves go on.</summary>
    public void Advance(float seconds)
    {
        foreach (SceneNode thing in things)
        {
            if (!thing.Active) continue;
            thing.Clips?.Advance(seconds);
            thing.Lives?.Invoke();
        }
    }

    /// <summary>Puts on each layer what has its number. A layer that wasn't opened has no eye, and neither has the first, number 0.</summary>
    public void Show(IStage stage, ReadOnlySpan<Eye> eyes)
    {
        for (int layer = 1; layer < eyes.Length; layer++)
        {
            if (eyes[layer].Width == 0) continue;
            seen.Clear();
            foreach (SceneNode thing in things) Collect(thing, Matrix4x4.Identity, layer);
            if (seen.Count > 0) ShowSeen(stage, layer, eyes[layer]);
        }
    }

    /// <summary>Sorted by their order; of equals, the later one covers the earlier.</summary>
    void Collect(SceneNode node, in Matrix4x4 parent, int layer)
    {
        if (!node.Active) return;
        Matrix4x4 world = node.Local * parent;
        if (node.Picture != null && node.Layer == layer)
        {
            int at = seen.Count;
            while (at > 0 && seen[at - 1].Node.Order > node.Order) at--;
            seen.Insert(at, (node, world));
        }
        for (int i = 0; i < node.Parts.Count; i++) Collect(node.Parts[i], world, layer);
    }

    void ShowSeen(IStage stage, int layer, in Eye eye)
    {
        if (runs.Length < seen.Count)
        {
            runs = new Run[2 * seen.Count];
            corners = new Corner[4 * runs.Length];
        }
        int count = 0;
        for (int i = 0; i < seen.Count; i++)
        {
            Picture picture = seen[i].Node.Picture!;
            picture.Write(corners.AsSpan(4 * i, 4), seen[i].World);
            var run = new Run(picture.Material.Texture, picture.Material.Additive, 1);
            if (count > 0 && runs[count - 1].Texture == run.Texture && runs[count - 1].Additive == run.Additive)
                runs[count - 1] = run with { Quads = runs[count - 1].Quads + 1 };
            else runs[count++] = run;
        }
        stage.Show(layer, eye, corners.AsSpan(0, 4 * seen.Count), runs.AsSpan(0, count));
    }
}
