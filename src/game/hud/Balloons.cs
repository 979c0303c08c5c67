// Speech balloons over people's heads, with a picture of what they think.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>How long a balloon stays: so many frames below 100, for good, until its page or its message is over.</summary>
    public const int UntilMessageEnds = 253, UntilPageEnds = 254, All = -1, Frame = 100;

    /// <summary>Frames in which it opens.</summary>
    const int Opening = 12;

    struct Balloon
    {
        /// <summary>Its picture and 1, 0 when there is none.</summary>
        public int Icon;

        /// <summary>How long it stays, and for how many frames it has been there.</summary>
        public int Stays, Age;
    }

    readonly Balloon[] balloons = new Balloon[180];

    public void ShowBalloon(int num, int icon, int stays)
    {
        if ((uint)num < (uint)balloons.Length) balloons[num] = new() { Icon = icon + 1, Stays = stays & 255 };
    }

    /// <summary>The balloons over people's heads: 100 counts them down, 253 and 254 end those of a message and of a page, -1 all.</summary>
    public void fukidasi_ctrl(int mode)
    {
        foreach (ref Balloon balloon in balloons.AsSpan())
        {
            if (balloon.Icon == 0) continue;
            if (mode == Frame) balloon.Age++;
            if (mode == All || mode == balloon.Stays && mode != Frame || balloon.Stays < Frame && balloon.Age > balloon.Stays) balloon = default;
        }
    }

    /// <summary>Draws them in the current view. Variables hold the pictures of those who always think of something.</summary>
    public void fukidasi_draw()
    {
        for (int num = app.eveChrCnt - 1; num >= 0; num--)
        {
            Balloon balloon = balloons[num];
            FieldCharacter chr = app.gchr[num];
            int icon = balloon.Icon - 1;
            if (icon < 0 || !chr.IsPresent || chr.image_num == 0 || !chars.chk_scr_area(num, chr.x, chr.y, 0)) continue;
            DrawBalloon(icon, balloon.Icon > 0 && balloon.Age < Opening ? balloon.Age : Opening, map.ScreenX(chr.x), map.ScreenY(chr.y) - 60 - chr.Height);
        }
    }

    /// <summary>Small, larger, and then it breathes.</summary>
    void DrawBalloon(int icon, int age, int x, int y)
    {
        const int Smallest = 234, FirstIcon = 236, OtherIcons = 300;
        int beat = app.sysTim / 4 % 2, size = age < Opening ? Math.Min(age / 4, 2) : 1 + beat;
        draw.draw_ptn(Smallest + size, x, y);
        if (size > 0) draw.draw_ptn(icon >= 4 ? OtherIcons + icon : FirstIcon + icon + (icon is 1 or 3 ? beat : 0), x, y);
    }
}
