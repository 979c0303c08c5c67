namespace Tollmire.Host.Desktop;

/// <summary>
/// Brings a picture that was made for one size of the window into another one, whole and in the middle: a game that
/// holds still behind other windows makes no new picture, but its window can still be resized.
/// </summary>
readonly struct Fit
{
    readonly float scale, x, y;

    public Fit(int madeWidth, int madeHeight, int width, int height)
    {
        scale = Math.Min((float)width / madeWidth, (float)height / madeHeight);
        x = (width - madeWidth * scale) / 2;
        y = (height - madeHeight * scale) / 2;
    }

    public View Of(in View view) => view with
    {
        X = x + view.X * scale, Y = y + view.Y * scale, Width = view.Width * scale, Height = view.Height * scale, Scale = view.Scale * scale,
    };

    public Eye Of(in Eye eye) => eye with { X = x + eye.X * scale, Y = y + eye.Y * scale, Width = eye.Width * scale, Height = eye.Height * scale };
}
