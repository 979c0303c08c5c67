using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>
/// What lies still at the very back, such as the title's picture. Without a graphics card a large picture is slow to draw when
/// its pixels don't fall on whole ones of the window; so it is drawn once, aside, and copied from there until something in it changes.
/// </summary>
sealed unsafe class DesktopStill(DesktopWindow window)
{
    /// <summary>So many frames a run must have been the same, and only so many quads are compared.</summary>
    const int Rest = 15, MostQuads = 256;

    readonly Vertex[] corners = new Vertex[4 * MostQuads];
    readonly List<Run> runs = [];
    View view;

    /// <summary>The fewest runs that were the same in the frames since the last look, from the first one on.</summary>
    int same, frames;

    SDL_Texture* copy;
    bool made;

    /// <summary>The renderer that has the copy.</summary>
    int card;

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
            if (end > corners.Length || vertices[at] is not { MovedX: 0, MovedY: 0 }
                || !MemoryMarshal.AsBytes(vertices[at..end]).SequenceEqual(MemoryMarshal.AsBytes(corners.AsSpan(at..end)))) break;
            at = end;
        }
        return alike;
    }

    /// <summary>True when the copy must be drawn now, at this size: until <see cref="End"/>, all that is drawn goes there.</summary>
    public bool Begin(int width, int height)
    {
        bool there = copy != null && card == window.Card, fits = there && (copy->w, copy->h) == (width, height);
        if (Runs == 0 || made && fits) return false;
        if (!fits)
        {
            if (there) SDL_DestroyTexture(copy);
            copy = SDL_CreateTexture(window.Renderer, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, SDL_TextureAccess.SDL_TEXTUREACCESS_TARGET, width, height);
            card = window.Card;
            SDL_SetTextureBlendMode(copy, SDL_BlendMode.SDL_BLENDMODE_NONE);
        }
        SDL_SetRenderTarget(window.Renderer, copy);
        SDL_RenderClear(window.Renderer);
        return true;
    }

    public void End()
    {
        SDL_SetRenderTarget(window.Renderer, null);
        made = true;
    }

    /// <summary>Puts the copy into the window.</summary>
    public void Show()
    {
        if (Runs > 0) SDL_RenderTexture(window.Renderer, copy, null, null);
    }
}
