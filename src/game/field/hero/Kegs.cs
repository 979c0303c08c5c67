// A keg that was thrown bursts where it lands. The fire shakes the field, and breaks what is badly built beside it.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Pixels to each side of its middle.</summary>
    const int FireReach = 64;

    /// <summary>Frames for which it still burns, and its middle.</summary>
    int fire;
    (int X, int Y) hearth;

    /// <summary>Who is asked next whether the fire has broken him; -1 nobody.</summary>
    int burnt = -1;

    void Burst()
    {
        const int Bang = 17, Frames = 20;
        FieldCharacter keg = Thing;
        hearth = (keg.x + CellSize / 2, keg.y + CellSize / 2);
        ForgetHands();
        keg.Vanish();
        chars.sp_chr_save();
        snd.Play(Bang);
        draw.efe_start(Draw.Transition.Shake, Frames);
        fire = Frames;
    }

    /// <summary>A frame of the fire, also while the field shakes and holds everybody else.</summary>
    public void Burn()
    {
        if (fire > 0 && --fire == 0) burnt = Heroes;
        if (burnt < 0 || draw.efe_runs || script.Scr_lock_chk() || menu.Top != null) return;
        while (burnt < chars.eveChrCnt)
            if (Breaks(burnt++)) return;            // and the others when its event is over
        burnt = -1;
    }

    /// <summary>True: an event has begun.</summary>
    bool Breaks(int num)
    {
        FieldCharacter chr = app.gchr[num];
        if (chr.hp == 0 || !IsMet(chr) || !IsInFire(chr)) return false;
        if (chr.char_type == CharacterKind.Monster)
        {
            chr.flg |= CharacterMark.Hidden;
            return false;
        }
        return Answers(num, TouchedBy.Fire);
    }

    bool IsInFire(FieldCharacter chr) =>
        chr.x < hearth.X + FireReach && hearth.X - FireReach < chr.x + chr.atr_size_x && chr.y < hearth.Y + FireReach && hearth.Y - FireReach < chr.y + chr.atr_size_y;

    public void DrawFire()
    {
        const int First = 9, Side = 26, Scale = 4, FramesOfPicture = 3;
        if (fire > 0) map.DrawFieldCut(First + fire / FramesOfPicture % 2, map.ScreenX(hearth.X) - Side * Scale / 2, map.ScreenY(hearth.Y) - Side * Scale / 2, 100 * Scale);
    }
}
