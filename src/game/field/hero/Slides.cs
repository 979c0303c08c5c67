// Slippery floor: whoever walks onto it slides on until something stops him or the floor is firm again. With the keys he can lean
// another way, but it takes a while until he goes there.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>The direction in which he slides, and for how many frames he has been leaning another way.</summary>
    sbyte slide = Facing.None;
    int leaning;

    internal bool IsSliding => slide != Facing.None;

    /// <summary>A script can make a whole map so smooth that one goes straight on until something stops one.</summary>
    bool Smooth => flags[flg_smooth] != 0;

    bool SlidesOver(int ground) => Riding == 0 && (Smooth || IsSlippery(ground) && !Has(PowerUp.Grip));

    /// <summary>Whoever steps onto this cell slides on.</summary>
    internal bool SlidesOn(int mx, int my) => SlidesOver(map.map_hit_get(plyIdx, mx, my));

    /// <summary>A frame on the floor under him.</summary>
    void Slide()
    {
        const int TurnsAfter = 10;
        if (!SlidesOver(GroundUnderFeet(Self.x, Self.y)))
        {
            slide = Facing.None;
            return;
        }
        if (slide == Facing.None)
        {
            (slide, leaning) = (Self.move_muki, 0);
            snd.Play(sound_id_decide);
        }
        sbyte wish = Smooth ? Facing.None : WayOf(input.Straight & KeyOf(lead)) is >= 0 and var led ? led : WayOf(input.Straight);
        leaning = wish == Facing.None || wish == slide ? 0 : leaning + 1;
        Self.spd = (short)(leaning > 0 ? Pace / 2 : Pace);
        Self.muki = leaning > 0 ? wish : slide;
        if (leaning > TurnsAfter) (slide, leaning) = (wish, 0);
    }
}
