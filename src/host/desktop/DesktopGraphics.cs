/*
 * Collects what the game shows in numbered layers and draws them from the first to the last. A
 * picture begins with Clear, which notes the window's size and empties the layers; the Show
 * methods then fill them, and Draw can put the same content on the window more than once. The
 * first runs of layer 1 may come from a kept copy, the still, instead of being drawn again.
 */
using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>Draws the layers, each with what lies flat on it and then with what stands in space there.</summary>
public sealed unsafe class DesktopGraphics : IGraphics, IStage
{
    readonly IAssets assets;
    readonly IMachine machine;
    readonly List<(DesktopQuads Flat, DesktopQuads InSpace)> layers = [];
    /// <summary>
    /// Textures wait here until the next Clear, because the present picture may be drawn again and
    /// still need them.
    /// </summary>
    readonly List<DesktopTexture> disposed = [];
    readonly DesktopTexture white;
    readonly DesktopStill still;
    DesktopFont? font;

    /// <summary>Size of the window for which the picture was made.</summary>
    int madeWidth = 1, madeHeight = 1;

    internal DesktopWindow Window { get; }

    public DesktopGraphics(DesktopWindow window, IAssets assets, IMachine machine)
    {
        (Window, this.assets, this.machine) = (window, assets, machine);
        still = new DesktopStill(window);
        white = new DesktopTexture("white", 1, 1, this, () =>
        {
            SDL_Surface* dot = SDL_CreateSurface(1, 1, PictureFile.Format);
            *(uint*)dot->pixels = uint.MaxValue;
            return dot;
        });
    }

    public bool Visible { get; set; } = true;

    public ITexture? LoadTexture(string name)
    {
        SDL_Surface* picture = Unpack();
        if (picture == null) return null;
        // The picture is unpacked at once to learn its size. Unpack goes along as well, so that
        // the texture can ask for its dots later.
        var texture = new DesktopTexture(name, picture->w, picture->h, this, Unpack);
        texture.Make(picture);
        return texture;

        // DesktopFont.Dots makes the same choice by IsPlain. Both must agree on whether colours
        // are multiplied by their cover.
        SDL_Surface* Unpack() => assets.Read(name + ".png") is { } png ? PictureFile.Unpack(png, multiply: !Window.IsPlain) : null;
    }

    internal void LetGo(DesktopTexture texture) => disposed.Add(texture);

    public IFont LoadFont()
    {
        if (font != null) return font;
        var (latin, other) = FontFile.Find(assets, machine);
        return font = new DesktopFont(latin, other, this);
    }

    public void Clear()
    {
        (madeWidth, madeHeight) = (Window.Width, Window.Height);
        foreach (var (flat, inSpace) in layers)
        {
            flat.Clear();
            inSpace.Clear();
        }
        // The layers are emptied first, so that none of their quads still names a texture that is
        // unloaded here.
        foreach (DesktopTexture texture in disposed) texture.Unload();
        disposed.Clear();
        // Glyphs may lose their places here, so this must come before any text of the new picture
        // is laid out.
        font?.MakeRoom();
    }

    (DesktopQuads Flat, DesktopQuads InSpace) Layer(int number)
    {
        while (layers.Count < number) layers.Add((new(), new()));
        // Layers count from 1. Asking for layer 3 first also makes 1 and 2, which stay empty until
        // something is shown there.
        return layers[number - 1];
    }

    public void Show(int layer, in View view, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs)
    {
        Layer(layer).Flat.Set(view, madeWidth, madeHeight, vertices, runs);
        // Only the first layer has a still, and ShowStill relies on that when it takes layers[0].
        if (layer == 1) still.Look(view, vertices, runs);
    }

    public void Show(int layer, in Eye eye, ReadOnlySpan<Corner> corners, ReadOnlySpan<Run> runs) =>
        Layer(layer).InSpace.Set(eye, madeHeight, corners, runs);

    public void Draw(bool halfWay)
    {
        if (!Visible) return;
        // A game that holds still behind other windows makes no new picture, but its window can still be resized.
        bool fits = (madeWidth, madeHeight) == (Window.Width, Window.Height);
        SDL_SetRenderLogicalPresentation(Window.Renderer, madeWidth, madeHeight,
            fits ? SDL_RendererLogicalPresentation.SDL_LOGICAL_PRESENTATION_DISABLED : SDL_RendererLogicalPresentation.SDL_LOGICAL_PRESENTATION_LETTERBOX);
        int copied = ShowStill();
        foreach (var (flat, inSpace) in layers)
        {
            flat.Draw(Window, white, first: copied, halfWay: halfWay);
            inSpace.Draw(Window, white);
            // The count belongs to the first layer alone. The others must be drawn from their
            // first run.
            copied = 0;
        }
        if (font is { LeavesGaps: true }) TellOfFont();
    }

    /// <summary>The number of runs that need not be drawn any more.</summary>
    int ShowStill()
    {
        if (layers.Count == 0 || layers[0].Flat.IsEmpty) return 0;
        // Only when Begin says so are the runs drawn, between Begin and End. Otherwise Show alone
        // is enough.
        if (still.Begin(madeWidth, madeHeight))
        {
            layers[0].Flat.Draw(Window, white, count: still.Runs);
            still.End();
        }
        still.Show();
        return still.Runs;
    }

    /// <summary>In the few letters that the library has of its own.</summary>
    void TellOfFont()
    {
        const int Side = SDL_DEBUG_TEXT_FONT_CHARACTER_SIZE;
        string text = $"Texts are missing: please install the font {Typeface.Other}.";
        // The divisions by 720 and 480 drop the remainder: 1920 by 1080 gives 2 and 2, so the
        // scale is 4 and the picture measures 480 by 270 in scaled units.
        float scale = 2 * Math.Max(1, Math.Min(madeWidth / 720, madeHeight / 480)), width = madeWidth / scale, height = madeHeight / scale;
        var ground = new SDL_FRect { y = height - 2 * Side, w = width, h = 2 * Side };
        SDL_SetRenderScale(Window.Renderer, scale, scale);
        SDL_SetRenderDrawColor(Window.Renderer, 0, 0, 0, byte.MaxValue);
        SDL_RenderFillRect(Window.Renderer, &ground);
        SDL_SetRenderDrawColor(Window.Renderer, byte.MaxValue, byte.MaxValue, byte.MaxValue, byte.MaxValue);
        SDL_RenderDebugText(Window.Renderer, (width - text.Length * Side) / 2, height - 1.5f * Side, text);
        // Left as it was, the scale would enlarge the next picture too.
        SDL_SetRenderScale(Window.Renderer, 1, 1);
    }
}
