using System.Buffers.Binary;
using SkiaSharp;

namespace Tollmire.Content.Pictures;

/// <summary>A picture in memory: red, green, blue and cover of each pixel, not multiplied with each other.</summary>
public sealed class Pixels(int width, int height)
{
    public int Width => width;
    public int Height => height;

    readonly uint[] at = new uint[width * height];

    /// <summary>One pixel; red is the lowest byte, cover the highest.</summary>
    public ref uint this[int x, int y] => ref at[y * width + x];

    public static unsafe Pixels Read(string file)
    {
        if (!File.Exists(file)) throw new ContentException(file, 0, "this picture is missing");
        byte[] bytes = File.ReadAllBytes(file);
        if (!bytes.AsSpan().StartsWith(PngMark)) throw new ContentException(file, 0, "this is no PNG file");
        if (!bytes.AsSpan().EndsWith(PngEnd)) throw new ContentException(file, 0, "the picture breaks off");
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is null) throw new ContentException(file, 0, "the picture cannot be read");
        var picture = new Pixels(codec.Info.Width, codec.Info.Height);
        fixed (uint* to = picture.at)
            if (codec.GetPixels(Format(picture.Width, picture.Height), (nint)to) != SKCodecResult.Success)
                throw new ContentException(file, 0, "the picture is damaged");
        return picture;
    }

    /// <summary>The size that the head of a PNG file gives.</summary>
    public static (int Width, int Height) SizeOf(string file)
    {
        Span<byte> head = stackalloc byte[24];
        using (FileStream stream = File.OpenRead(file))
            if (stream.ReadAtLeast(head, 24, throwOnEndOfStream: false) < 24 || !head.StartsWith(PngMark))
                throw new ContentException(file, 0, "this is no PNG file");
        return (BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
    }

    static ReadOnlySpan<byte> PngMark => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];
    static ReadOnlySpan<byte> PngEnd => [(byte)'I', (byte)'E', (byte)'N', (byte)'D', 0xAE, 0x42, 0x60, 0x82];

    public unsafe byte[] ToPng()
    {
        fixed (uint* from = at)
        {
            using var map = new SKPixmap(Format(width, height), (nint)from);
            using SKData? data = map.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, 9));
            return data?.ToArray() ?? throw new InvalidOperationException("the picture cannot be written as PNG");
        }
    }

    /// <summary>Copies a whole picture to a place here.</summary>
    public void Put(Pixels picture, int x, int y)
    {
        for (int row = 0; row < picture.Height; row++)
            picture.at.AsSpan(row * picture.Width, picture.Width).CopyTo(at.AsSpan((y + row) * width + x));
    }

    /// <summary>Repeats the border of a rectangle one pixel outwards, so that enlarging it never mixes in what lies beside it.</summary>
    public void Extend(int x, int y, int w, int h)
    {
        for (int j = -1; j <= h; j++)
            for (int i = -1; i <= w; i++)
            {
                int toX = x + i, toY = y + j;
                if (i >= 0 && i < w && j >= 0 && j < h || toX < 0 || toY < 0 || toX >= width || toY >= height) continue;
                this[toX, toY] = this[x + Math.Clamp(i, 0, w - 1), y + Math.Clamp(j, 0, h - 1)];
            }
    }

    static SKImageInfo Format(int w, int h) => new(w, h, SKColorType.Rgba8888, SKAlphaType.Unpremul);
}
