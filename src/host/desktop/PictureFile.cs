using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>Unpacks pictures for the renderer.</summary>
public static unsafe class PictureFile
{
    internal const SDL_PixelFormat Format = SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888;

    /// <summary>
    /// Fresh memory comes so slowly from some systems that a large portrait would take a whole frame: what one picture needed
    /// is kept for the next. Elsewhere than in Linux' usual C library that is left to the system.
    /// </summary>
    static PictureFile()
    {
        const int TrimAbove = -1, MapAbove = -3, Largest = 32 << 20;
        if (!NativeLibrary.TryLoad("libc.so.6", out nint library) || !NativeLibrary.TryGetExport(library, "mallopt", out nint option)) return;
        ((delegate* unmanaged[Cdecl]<int, int, int>)option)(TrimAbove, Largest);
        ((delegate* unmanaged[Cdecl]<int, int, int>)option)(MapAbove, Largest);
    }

    /// <summary>With its colours times their alpha, if that is asked for. Null when the file is damaged.</summary>
    public static SDL_Surface* Unpack(byte[] png, bool multiply)
    {
        SDL_Surface* picture;
        fixed (byte* file = png) picture = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)file, (nuint)png.Length), closeio: true);
        if (picture == null) return null;
        bool solid = picture->format == SDL_PixelFormat.SDL_PIXELFORMAT_RGB24;
        if (picture->format != Format)
        {
            SDL_Surface* converted = SDL_ConvertSurface(picture, Format);
            SDL_DestroySurface(picture);
            picture = converted;
        }
        if (multiply && !solid) Multiply(new Span<uint>((void*)picture->pixels, picture->pitch / sizeof(uint) * picture->h));
        return picture;
    }

    static void Multiply(Span<uint> pixels)
    {
        foreach (ref uint pixel in pixels)
        {
            uint alpha = pixel >> 24;
            if (alpha == 255) continue;
            uint red = (pixel >> 16 & 255) * alpha / 255, green = (pixel >> 8 & 255) * alpha / 255, blue = (pixel & 255) * alpha / 255;
            pixel = alpha << 24 | red << 16 | green << 8 | blue;
        }
    }
}
