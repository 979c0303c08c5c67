// Speech balloons over people's heads, with a picture of what they think.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>How long a balloon stays: so many frames below 100, for good, until its message or its page is over.</summary>
    public const int ForGood = 100, UntilMessageEnds = 253, UntilPageEnds = 254;

    /// <summary>Frames in which it opens.</summary>
    const int Opening = 12;

    struct Balloon
    {
        /// <summary>Its picture and 1, 0 when there is none.</summary>
        public int Icon;

        /// <summary>How long it stays, and for how many frames it has been there.</summary>
        public int Stays, Age;

        /// <summary>Its way over the screen.</summary>
        public Draw.Glider Picture;
    }

    readonly Balloon[] balloons = new Balloon[FieldCharacter.Most];

    public void ShowBalloon(int num, int icon, int stays)
    {
        if ((uint)num < (uint)balloons.Length) balloons[num] = new() { Icon = icon + 1, Stays = stays & 255 };
    }

    /// <summary>The balloons over people's heads: 100 counts them down, 253 and 254 end those of a message and of a page, -1 all.</summary>
    public void fukidasi_ctrl(int mode)
    {
        const int All = -1, Frame = 100;
        for (int num = 0; num < balloons.Length; num++)
        {
            ref Balloon balloon = ref balloons[num];
            if (mode == Frame)
            {
                if (Greets(num)) Greet(num);
                balloon.Age++;
            }
            if (mode == All || mode != Frame && mode == balloon.Stays || balloon.Stays < ForGood && balloon.Age > balloon.Stays) balloon = default;
        }
    }

    bool Greets(int num) => (app.gchr[num].flg & CharacterMark.Greets) != 0;

    /// <summary>Some notice the hero when he comes near. What a scene lets them think meanwhile is not theirs to end.</summary>
    void Greet(int num)
    {
        const int Near = 128;
        FieldCharacter chr = app.gchr[num], hero = this.hero.Self;
        bool near = ThinksForHimself(num) && sys.get_distance(chr.x, chr.y, hero.x, hero.y) < Near;
        if (near && balloons[num].Icon == 0) ShowBalloon(num, (int)Thought.Surprise, ForGood);
        else if (!near && balloons[num].Stays == ForGood) balloons[num] = default;
    }

    /// <summary>Whoever the hero talks to is busy with him, and in the story's own scenes all are busy.</summary>
    bool ThinksForHimself(int num) => app.scr_flg[flg_event_running] == 0 || !script.InStoryEvent && app.scr_hensu[hensu_event_chr] != num;

    /// <summary>Script variables hold what some people think of all the time.</summary>
    int ThoughtOf(int num) => app.gchr[num].eve is > 0 and var variable && ThinksForHimself(num) ? app.scr_hensu[hensu_thoughts - 1 + variable] : 0;

    /// <summary>Until somebody talks to him.</summary>
    public bool Sleeps(int num) => ThoughtOf(num) == (int)Thought.Asleep;

    /// <summary>Draws them in the current view, over the pictures of those who think.</summary>
    public void fukidasi_draw()
    {
        const int Icons = 25, HalfCell = 32, Above = 60, AboveWide = 48;
        for (int num = chars.eveChrCnt - 1; num >= 0; num--)
        {
            ref Balloon balloon = ref balloons[num];
            FieldCharacter chr = app.gchr[num];
            int icon = balloon.Icon != 0 ? balloon.Icon - 1 : ThoughtOf(num) is not 0 and var thought ? thought : -1;
            bool seen = chr.IsPresent && (chr.flg & CharacterMark.Off) == 0 && (chr.image_num != 0 || Greets(num)), wide = chr.IsLarge;
            if ((uint)icon >= Icons || !seen || !chars.chk_scr_area(num, chr.x, chr.y, 0)) continue;
            int x = map.ScreenX(chr.x) + chr.ofs_x + (wide ? HalfCell : 0), y = map.ScreenY(chr.y) + chr.ofs_y - (wide ? AboveWide : Above) - chr.Height;
            draw.Glide(ref balloon.Picture, x, y);
            DrawBalloon(icon, balloon.Icon != 0 ? balloon.Age : Opening, x, y);
        }
    }

    /// <summary>Small, larger, and then it breathes.</summary>
    void DrawBalloon(int icon, int age, int x, int y)
    {
        const int Smallest = 234, FirstIcon = 236, OtherIcons = 300, Dizzy = 22;
        int beat = sys.sysTim / 4 % 2, size = age < Opening ? Math.Min(age / 4, 2) : 1 + beat;
        draw.draw_ptn(Smallest + size, x, y);
        if (size == 0) return;
        if (icon == Dizzy) draw.Turn(sys.sysTim / 4 % 4);
        draw.draw_ptn(icon >= 4 ? OtherIcons + icon : FirstIcon + icon + (icon is 1 or 3 ? beat : 0), x, y);
        draw.Turn(0);
    }
}
