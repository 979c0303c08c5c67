namespace Tollmire.Draw;

/// <summary>Everything that is drawn: 2D requests in ordered layers, and the 3D objects of battles.</summary>
public sealed partial class DrawLayer(gameSystem game) : Subsystem(game)
{
    /// <summary>Current colour of fills, lines and texts.</summary>
    public Rgba req_col2 = new(1, 1, 1, 1);

    /// <summary>The same colour as 0xRRGGBB, for whoever must bring it back.</summary>
    public int now_col { get; private set; }

    /// <summary>1: fills with a colour of their own are added to what lies below.</summary>
    public sbyte alpha_mode { get; private set; }

    /// <summary>Says how the next pictures are laid over what is there; 0: as usual.</summary>
    public void Blend(int mode) => alpha_mode = (sbyte)mode;

    /// <summary>The next sprites are mirrored.</summary>
    public bool sprite_hanten_flg { get; private set; }

    public void Mirror(bool mirrored) => sprite_hanten_flg = mirrored;

    /// <summary>Current colour from 0xRRGGBB.</summary>
    public void _setColor(int col) => req_col2 = new(col);

    /// <summary>The same with an alpha from 0 to 255.</summary>
    public void setColor(int rgb, int a) => req_col2 = new(rgb, a / 255f);

    /// <summary>Current colour from 0xRRGGBB, remembered in <see cref="now_col"/>.</summary>
    public void __setColor(int col)
    {
        req_col2 = new(col);
        now_col = col;
    }
}

/// <summary>Red, green, blue and alpha from 0 to 1.</summary>
public struct Rgba(float r, float g, float b, float a)
{
    public float r = r, g = g, b = b, a = a;

    /// <summary>As a vertex holds it: red in the lowest byte.</summary>
    public readonly uint Packed => Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(a) << 24;

    /// <summary>As 0xRRGGBB.</summary>
    public readonly int Rgb => (int)(Byte(r) << 16 | Byte(g) << 8 | Byte(b));

    static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    public Rgba(int rgb, float a = 1) : this((rgb >> 16 & 0xFF) / 255f, (rgb >> 8 & 0xFF) / 255f, (rgb & 0xFF) / 255f, a) { }
}
