using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>Makes the dots of a texture, each time anew; null when they can't be had any more.</summary>
unsafe delegate SDL_Surface* Dots();

/// <summary>
/// A picture where the renderer can draw it. Its colours are stored times their alpha where that is possible, so that no dark
/// edge shows where it is scaled. When the graphics card has lost it, it is made again.
/// </summary>
sealed unsafe class DesktopTexture(string name, int width, int height, DesktopGraphics graphics, Dots dots) : ITexture
{
    readonly DesktopWindow window = graphics.Window;
    SDL_Texture* handle;
    int card;

    public string Name => name;
    public int Width => width;
    public int Height => height;

    public SDL_Texture* Handle
    {
        get
        {
            if (card != window.Card) Make(dots());
            return handle;
        }
    }

    /// <summary>Out of dots that are there already. It lets go of them.</summary>
    public void Make(SDL_Surface* picture)
    {
        card = window.Card;
        handle = SDL_CreateTexture(window.Renderer, PictureFile.Format, SDL_TextureAccess.SDL_TEXTUREACCESS_STATIC, Side(width), Side(height));
        if (picture != null) Change(new() { w = width, h = height }, picture);

        int Side(int length) => window.IsPlain ? (int)BitOperations.RoundUpToPowerOf2((uint)length) : length;
    }

    /// <summary>Puts other dots into a part of it.</summary>
    public void Change(SDL_Rect place, SDL_Surface* picture)
    {
        SDL_UpdateTexture(Handle, &place, picture->pixels, picture->pitch);
        SDL_DestroySurface(picture);
    }

    /// <summary>A layer may still show it: it goes when the next picture begins.</summary>
    public void Dispose() => graphics.LetGo(this);

    public void Unload()
    {
        if (card == window.Card) SDL_DestroyTexture(handle);
        card = 0;
    }
}
