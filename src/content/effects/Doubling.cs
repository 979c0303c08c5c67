using Tollmire.Content.Pictures;

namespace Tollmire.Content.Effects;

/// <summary>
/// Draws a strip anew in twice its size, for great monsters: its dots stay as large as all others, and no colour is added. Each dot becomes
/// four, and a corner of them takes the colour of its two outer neighbours if these are equal and differ from the other two.
/// </summary>
public static class Doubling
{
    public static Pixels Of(Pixels strip, int cell)
    {
        var doubled = new Pixels(2 * strip.Width, 2 * strip.Height);
        for (int y = 0; y < strip.Height; y++)
            for (int x = 0; x < strip.Width; x++)
            {
                uint dot = strip[x, y], up = Beside(0, -1), down = Beside(0, 1), left = Beside(-1, 0), right = Beside(1, 0);
                doubled[2 * x, 2 * y] = Corner(left, up, right, down);
                doubled[2 * x + 1, 2 * y] = Corner(right, up, left, down);
                doubled[2 * x, 2 * y + 1] = Corner(left, down, right, up);
                doubled[2 * x + 1, 2 * y + 1] = Corner(right, down, left, up);

                uint Corner(uint one, uint other, uint across, uint below) => one == other && one != across && other != below ? one : dot;

                // Beyond the edge of a cell begins another drawing.
                uint Beside(int dx, int dy) => (x + dx) / cell == x / cell && x + dx >= 0 && y + dy >= 0 && y + dy < strip.Height ? strip[x + dx, y + dy] : dot;
            }
        return doubled;
    }
}
