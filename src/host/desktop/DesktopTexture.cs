using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>A picture on the graphics card. Its colours are stored times their alpha, so that no dark edge shows where it is scaled.</summary>
sealed class DesktopTexture(string name, Texture2D texture, List<DesktopTexture> disposed) : ITexture
{
    public string Name => name;
    public uint Id => texture.Id;
    public int Width => texture.Width;
    public int Height => texture.Height;

    public static DesktopTexture? Read(string name, byte[] png, List<DesktopTexture> disposed)
    {
        if (PictureFile.Unpack(png) is not { } image) return null;
        DesktopTexture texture = Make(name, image, disposed);
        Raylib.UnloadImage(image);
        return texture;
    }

    public static DesktopTexture Make(string name, Image image, List<DesktopTexture> disposed)
    {
        Texture2D texture = Raylib.LoadTextureFromImage(image);
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return new(name, texture, disposed);
    }

    /// <summary>A layer may still show it: it goes when the next picture begins.</summary>
    public void Dispose() => disposed.Add(this);

    public void Unload()
    {
        if (texture.Id != 0) Raylib.UnloadTexture(texture);
        texture.Id = 0;
    }
}
