namespace Tollmire.Battle.View;

// The comb: strips of 20 pixels from both sides, with ends that step by 4 pixels so that they form chevrons.
public sealed partial class BattleView
{
    /// <summary>Heights of the three steps of a strip: in the upper half of the screen the long step comes first, in the lower last.</summary>
    static ReadOnlySpan<int> UpperSteps => [7, 7, 6];
    static ReadOnlySpan<int> LowerSteps => [6, 7, 7];

    void DrawOpeningComb() => DrawComb(Passed, W + 128, withdraws: true);

    void DrawClosingComb() => DrawComb(Passed + 1, 0, withdraws: false);

    /// <summary>Even strips hold on to the left edge of the screen, odd ones to the right.</summary>
    void DrawComb(int frames, int length, bool withdraws)
    {
        SetBlack();
        for (int i = 0; 20 * i < H; i++)
        {
            int moved = frames * app.efe_draw_slide_spd[i % 32], shift = app.efe_draw_slide_x[i % 32];
            int shortest = withdraws ? length - moved : moved;
            bool upper = i % 32 < 16;
            ReadOnlySpan<int> heights = upper ? UpperSteps : LowerSteps;
            for (int step = 0, y = Y0 + 20 * i; step < 3; y += heights[step++])
            {
                int w = shortest + 4 * (upper ? 2 - step : step);
                Fill(i % 2 == 0 ? X0 + shift : X0 + W - shift - w, y, w, heights[step]);
            }
        }
    }
}
