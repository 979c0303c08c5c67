using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>Unpacks pictures for the graphics card, with their colours times their alpha.</summary>
public static unsafe class PictureFile
{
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

    /// <summary>Null when the file is damaged.</summary>
    public static Image? Unpack(byte[] png)
    {
        Image image = Raylib.LoadImageFromMemory(".png", png);
        if (image.Data == null) return null;
        if (image.Format == PixelFormat.UncompressedR8G8B8) return image;
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        Multiply(new Span<uint>(image.Data, image.Width * image.Height));
        return image;
    }

    /// <summary>In place: the library's own way takes the memory of two more pictures, and with it most of the time that a frame has.</summary>
    static void Multiply(Span<uint> pixels)
    {
        foreach (ref uint pixel in pixels)
        {
            uint alpha = pixel >> 24;
            if (alpha == 255) continue;
            uint blue = (pixel >> 16 & 255) * alpha / 255, green = (pixel >> 8 & 255) * alpha / 255, red = (pixel & 255) * alpha / 255;
            pixel = alpha << 24 | blue << 16 | green << 8 | red;
        }
    }
}
