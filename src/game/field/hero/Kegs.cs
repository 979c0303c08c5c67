// A keg that was thrown bursts where it lands. The fire shakes the field, and breaks what is badly built beside it.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Pixels to each side of its middle.</summary>
    const int FireReach = 64;

    /// <summary>It burns, and sinks while what it has broken falls; then there is only smoke.</summary>
    const int Burning = 20, Sinking = 16, Smoking = 24;

    /// <summary>Frames for which there is something to see, and its middle.</summary>
    int fire;
    (int X, int Y) hearth;

    /// <summary>Who is asked next whether the fire has broken him; -1 nobody.</summary>
    int burnt = -1;

    void Burst()
    {
        const int Bang = 17;
        FieldCharacter keg = Thing;
        hearth = (keg.x + CellSize / 2, keg.y + CellSize / 2);
        ForgetHands();
        keg.Vanish();
        chars.sp_chr_save();
        snd.Play(Bang);
        draw.efe_start(Draw.Transition.Shake, Burning);
        fire = Burning + Sinking + Smoking;
    }

    /// <summary>A frame of the fire, also while the field shakes and holds everybody else.</summary>
    public void Burn()
    {
        if (fire > 0 && --fire == Sinking + Smoking) burnt = Heroes;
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
        chr.x < hearth.X + FireReach && hearth.X - FireReach < chr.x + chr.atr_size_x
        && chr.y < hearth.Y + FireReach && hearth.Y - FireReach < chr.y + chr.atr_size_y;

    /// <summary>A fire of two pictures sinks into the ground, and three puffs of smoke rise one after the other.</summary>
    public void DrawFire()
    {
        const int First = 9, Side = 26, Scale = 4, FramesOfPicture = 3;
        const int Smoke = 15, Puffs = 3, SmokeWidth = 16, Apart = 10, Rising = 20, Rise = 3;
        if (fire == 0) return;
        int x = map.ScreenX(hearth.X), y = map.ScreenY(hearth.Y), left = fire - Smoking;
        if (left > 0)
        {
            int rows = Side * Math.Min(left, Sinking) / Sinking;
            map.DrawFieldCut(First + fire / FramesOfPicture % 2, x - Side * Scale / 2, y + (Side / 2 - rows) * Scale, 100 * Scale, rows);
        }
        for (int puff = 0; puff < Puffs; puff++)
        {
            int risen = Sinking + Smoking - fire - Apart * puff;
            if (risen is >= 0 and < Rising) map.DrawFieldCut(Smoke + puff, x - SmokeWidth * Scale / 2, y - risen * Rise, 100 * Scale);
        }
    }
}
