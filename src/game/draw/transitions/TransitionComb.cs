// The comb: strips of 20 pixels from both sides, with ends that step by 4 pixels so that they form chevrons.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Heights of the three steps of a strip: in the upper half of the screen the long step comes first, in the lower last.</summary>
    static ReadOnlySpan<int> UpperSteps => [7, 7, 6];
    static ReadOnlySpan<int> LowerSteps => [6, 7, 7];

    /// <summary>Even strips hold on to the left edge of the screen, odd ones to the right.</summary>
    void DrawComb(bool opens)
    {
        SetBlack();
        for (int i = 0; 20 * i < H; i++)
        {
            int shift = efe_draw_slide_x[i % 32], speed = efe_draw_slide_spd[i % 32];
            bool left = i % 2 == 0, upper = i % 32 < 16;
            int shortest = opens ? W + (left ? 120 : 112) - Passed * speed : (Passed + 1) * speed;
            ReadOnlySpan<int> heights = upper ? UpperSteps : LowerSteps;
            for (int step = 0, y = Y0 + 20 * i; step < 3; y += heights[step++])
            {
                int w = shortest + 4 * (upper ? 2 - step : step);
                Fill(left ? X0 + shift : X0 + W - shift - w, y, w, heights[step]);
            }
        }
    }
}
