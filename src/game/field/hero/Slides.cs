// Slippery floor: whoever walks onto it with the keys slides on until something stops him or the floor is firm again. He can lean
// another way, but it takes a while until he goes there. Who walks to a tapped place minds his steps and doesn't slide.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>The direction in which he slides, and for how many frames he has been leaning another way.</summary>
    sbyte slide = Facing.None;
    int leaning;

    /// <summary>A frame on the floor under him. A script can make a whole map so smooth that one goes straight on until something stops one.</summary>
    void Slide()
    {
        const int TurnsAfter = 10;
        bool smooth = flags[flg_smooth] != 0;
        bool slides = Riding == 0 && tap.ply_next_pos_x < 0 && (smooth || IsSlippery(GroundAt(Self.x, Self.y)) && !Has(PowerUp.Grip));
        if (!slides)
        {
            slide = Facing.None;
            return;
        }
        if (slide == Facing.None)
        {
            (slide, leaning) = (Self.move_muki, 0);
            snd.Play(sound_id_decide);
        }
        sbyte wish = smooth ? Facing.None : WayOf(input.joy);
        leaning = wish == Facing.None || wish == slide ? 0 : leaning + 1;
        Self.spd = (short)(leaning > 0 ? Pace / 2 : Pace);
        Self.muki = leaning > 0 ? wish : slide;
        if (leaning > TurnsAfter) (slide, leaning) = (wish, 0);
    }
}
