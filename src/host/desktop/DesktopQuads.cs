using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>
/// Quads that a layer shows, and the part of the window in which they are seen. Their corners are placed by us: on whole
/// pixels, wherever neighbours must meet without a seam.
/// </summary>
sealed unsafe class DesktopQuads
{
    /// <summary>A little above the half, so that two corners a whole number of pixels apart never part ways.</summary>
    const float Half = 0.515625f;

    /// <summary>Two triangles for each quad.</summary>
    static readonly ushort[] triangles =
        [.. Enumerable.Range(0, IGraphics.LayerQuads).SelectMany(quad => new[] { 0, 1, 2, 0, 2, 3 }.Select(corner => (ushort)(4 * quad + corner)))];

    readonly List<Run> runs = [];

    /// <summary>In the window, with the part of their way that they still lack half-way; and a run of them as the renderer wants them.</summary>
    Vertex[] corners = [];
    SDL_Vertex[] drawn = [];

    /// <summary>Nothing is seen beyond it.</summary>
    SDL_Rect frame;

    public bool IsEmpty => runs.Count == 0;
    public void Clear() => runs.Clear();

    /// <summary>Of a flat layer, in a window of this size.</summary>
    public void Set(in View view, int width, int height, ReadOnlySpan<Vertex> shown, ReadOnlySpan<Run> order)
    {
        int left = Edge(view.X), right = Edge(view.X + view.Width), top = Edge(view.Y), bottom = Edge(view.Y + view.Height);
        // A bar thinner than a pixel of the game looks like a fault: what ends beside it goes on to the edge of the window.
        int leftBar = Thin(left, view), topBar = Thin(top, view), rightBar = Thin(width - right, view), bottomBar = Thin(height - bottom, view);
        See(left - leftBar, top - topBar, right + rightBar, bottom + bottomBar);
        int count = Begin(shown.Length, order);
        for (int i = 0; i < count; i++)
        {
            ref readonly Vertex corner = ref shown[i];
            float x = (corner.X - view.Left) * view.Scale + view.X, y = (corner.Y - view.Top) * view.Scale + view.Y;
            float halfX = x - corner.MovedX * view.Scale / 2, halfY = y - corner.MovedY * view.Scale / 2;
            if (corner.Snap != 0)
                (x, y, halfX, halfY) = (MathF.Floor(x + Half), MathF.Floor(y + Half), MathF.Floor(halfX + Half), MathF.Floor(halfY + Half));
            float movedX = x - halfX, movedY = y - halfY;
            if (x == leftBar) x = 0;
            if (y == topBar) y = 0;
            if (x == width - rightBar) x = width;
            if (y == height - bottomBar) y = height;
            corners[i] = corner with { X = x, Y = y, MovedX = movedX, MovedY = movedY };
        }
    }

    static int Edge(float pixel) => (int)MathF.Floor(pixel + Half);

    static int Thin(int bar, in View view) => bar > 0 && bar <= view.Scale ? bar : 0;

    /// <summary>Of a layer in space, in a window of this height.</summary>
    public void Set(in Eye eye, int height, ReadOnlySpan<Corner> shown, ReadOnlySpan<Run> order)
    {
        // Measured from below: figures stand on the ground, and must not slip off it by a pixel in windows of an odd height.
        int left = (int)MathF.Round(eye.X), across = (int)MathF.Round(eye.Width), up = (int)MathF.Round(eye.Height);
        int ground = height - (int)MathF.Round(height - eye.Y - eye.Height);
        See(left, ground - up, left + across, ground);
        int count = Begin(shown.Length, order);
        for (int i = 0; i < count; i++)
        {
            ref readonly Corner corner = ref shown[i];
            var place = Vector3.Transform(corner.Place, eye.Sight);
            float x = left + MathF.Floor((place.X + 1) * 0.5f * across + Half), y = ground - MathF.Floor((place.Y + 1) * 0.5f * up + Half);
            corners[i] = new() { X = x, Y = y, U = corner.U, V = corner.V, Colour = corner.Colour };
        }
    }

    void See(int left, int top, int right, int bottom) => frame = new() { x = left, y = top, w = Math.Max(0, right - left), h = Math.Max(0, bottom - top) };

    /// <summary>Takes over the runs, as far as there is room, and gives the number of their corners.</summary>
    int Begin(int count, ReadOnlySpan<Run> order)
    {
        runs.Clear();
        int quads = 0;
        foreach (Run run in order)
        {
            int fit = Math.Min(run.Quads, IGraphics.LayerQuads - quads);
            if (fit > 0) runs.Add(run with { Quads = fit });
            quads += fit;
        }
        if (corners.Length < 4 * quads) corners = new Vertex[8 * quads];
        return Math.Min(count, 4 * quads);
    }

    /// <summary>Draws some of the runs, or all; where they are, or half-way there.</summary>
    public void Draw(DesktopWindow window, DesktopTexture white, int first = 0, int count = int.MaxValue, bool halfWay = false)
    {
        if (IsEmpty) return;
        fixed (SDL_Rect* clip = &frame) SDL_SetRenderClipRect(window.Renderer, clip);
        int at = 0;
        for (int i = 0; i < runs.Count && i < (long)first + count; i++)
        {
            Run run = runs[i];
            if (i >= first) Draw(window, run, run.Texture as DesktopTexture, white, corners.AsSpan(at, 4 * run.Quads), back: halfWay ? 1 : 0);
            at += 4 * run.Quads;
        }
        SDL_SetRenderClipRect(window.Renderer, null);
    }

    /// <summary>What has no picture gets a single white dot: some renderers draw bare colours with faults.</summary>
    void Draw(DesktopWindow window, Run run, DesktopTexture? picture, DesktopTexture white, ReadOnlySpan<Vertex> from, float back)
    {
        SDL_Texture* texture = (picture ?? white).Handle;
        SDL_SetTextureBlendMode(texture, (run.Additive, window.IsPlain) switch
        {
            (false, false) => SDL_BlendMode.SDL_BLENDMODE_BLEND_PREMULTIPLIED,
            (true, false) => SDL_BlendMode.SDL_BLENDMODE_ADD_PREMULTIPLIED,
            (false, true) => SDL_BlendMode.SDL_BLENDMODE_BLEND,
            (true, true) => SDL_BlendMode.SDL_BLENDMODE_ADD,
        });
        SDL_SetTextureScaleMode(texture, run.Even ? SDL_ScaleMode.SDL_SCALEMODE_NEAREST : SDL_ScaleMode.SDL_SCALEMODE_PIXELART);

        if (drawn.Length < from.Length) drawn = new SDL_Vertex[2 * from.Length];
        float across = 1f / texture->w, down = 1f / texture->h;
        uint packed = 0;
        SDL_FColor colour = default;
        for (int i = 0; i < from.Length; i++)
        {
            ref readonly Vertex corner = ref from[i];
            if (corner.Colour != packed) colour = Unpack(packed = corner.Colour, multiply: !window.IsPlain);
            drawn[i].position = new() { x = corner.X - back * corner.MovedX, y = corner.Y - back * corner.MovedY };
            drawn[i].color = colour;
            drawn[i].tex_coord = picture != null ? new() { x = corner.U * across, y = corner.V * down } : new() { x = (i + 1 & 2) / 2, y = (i & 2) / 2 };
        }
        fixed (SDL_Vertex* data = drawn)
        fixed (ushort* order = triangles)
            SDL_RenderGeometryRaw(window.Renderer, texture, &data->position.x, sizeof(SDL_Vertex), &data->color, sizeof(SDL_Vertex),
                &data->tex_coord.x, sizeof(SDL_Vertex), from.Length, (nint)order, 6 * run.Quads, sizeof(ushort));
    }

    static SDL_FColor Unpack(uint colour, bool multiply)
    {
        float alpha = (colour >> 24) / 255f, part = multiply ? alpha / 255 : 1 / 255f;
        return new() { r = (colour & 255) * part, g = (colour >> 8 & 255) * part, b = (colour >> 16 & 255) * part, a = alpha };
    }
}
