using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>
/// What lies still at the very back, such as the title's picture. Without a graphics card a large picture is slow to draw when
/// its pixels don't fall on whole ones of the window; so it is drawn once, aside, and copied from there until something in it changes.
/// </summary>
sealed class DesktopStill
{
    /// <summary>So many frames a run must have been the same, and only so many quads are compared.</summary>
    const int Rest = 15, MostQuads = 256;

    readonly Vertex[] corners = new Vertex[4 * MostQuads];
    readonly List<Run> runs = [];
    View view;

    /// <summary>The fewest runs that were the same in the frames since the last look, from the first one on.</summary>
    int same, frames;

    RenderTexture2D copy;
    bool made;

    /// <summary>The runs of the first layer that are copied.</summary>
    public int Runs { get; private set; }

    /// <summary>Compares the first layer with that of the last frame.</summary>
    public void Look(in View shown, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> order)
    {
        if (order.IsEmpty) return;      // the layer is still open
        if (order[0].Even) order = [];
        int alike = shown == view ? Alike(vertices, order) : 0;
        view = shown;
        runs.Clear();
        runs.AddRange(order);
        vertices = vertices[..Math.Min(vertices.Length, corners.Length)];
        vertices.CopyTo(corners);

        if (alike < Runs) Runs = 0;
        same = Math.Min(same, alike);
        if (++frames < Rest) return;
        if (same > Runs) (Runs, made) = (same, false);
        (same, frames) = (int.MaxValue, 0);
    }

    int Alike(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> order)
    {
        int alike = 0, at = 0;
        for (; alike < Math.Min(order.Length, runs.Count) && order[alike] == runs[alike]; alike++)
        {
            int end = at + 4 * order[alike].Quads;
            if (end > corners.Length || !MemoryMarshal.AsBytes(vertices[at..end]).SequenceEqual(MemoryMarshal.AsBytes(corners.AsSpan(at..end)))) break;
            at = end;
        }
        return alike;
    }

    /// <summary>Whether the copy must be drawn now, within a window of this size. <see cref="Made"/> ends that.</summary>
    public bool Make(int width, int height)
    {
        if (Runs == 0 || made && Fits()) return false;
        if (!Fits())
        {
            if (copy.Id != 0) Raylib.UnloadRenderTexture(copy);
            copy = Raylib.LoadRenderTexture(width, height);
        }
        Rlgl.EnableFramebuffer(copy.Id);
        Rlgl.ClearScreenBuffers();
        return true;

        bool Fits() => (copy.Texture.Width, copy.Texture.Height) == (width, height);
    }

    public void Made()
    {
        Rlgl.DisableFramebuffer();
        made = true;
    }

    /// <summary>Puts the copy into the window.</summary>
    public void Show()
    {
        if (Runs == 0) return;
        Rlgl.DisableColorBlend();
        Raylib.DrawTextureRec(copy.Texture, new(0, 0, copy.Texture.Width, -copy.Texture.Height), default, Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
    }
}
