// What people do in a frame: they walk on, they play, and then their scripted walk leads them further.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>What <see cref="gchr_think"/> answers.</summary>
    public const int Rested = 0, Arrived = 2, OnTheWay = 255;

    /// <summary>A frame of a character. It answers whether he rested when it began, has arrived, or is on the way.</summary>
    public int gchr_think(int num)
    {
        FieldCharacter chr = app.gchr[num];
        int result = Rested;
        WalkList? walk = WalkOf(num);
        if (walk is { Loops: true } && StopsForHero(walk)) return OnTheWay;
        if (!chr.Arrived || chr.Plays)
        {
            result = gchr_move_add(num);
            chr.Play();
            if (!chr.Arrived || chr.Plays) return result;
        }
        if ((chr.flg & CharacterMark.StepsNoMore) != 0) return result;
        if (chr.WalksByItself) WalkOn(num);
        if (chr.think_cnt > 0) tbox_tmp_think(chr);
        if (num == hero.pshChr && LandBlock(num)) return Arrived;
        if (walk != null && !map.mov_yuka_chk(num)) GoOn(walk);
        return result;
    }

    /// <summary>
    /// A frame of the way to where his step leads; each axis by itself, so that a slanting way is straight at its end. After a skip the scene need not
    /// wait in the dark for a walk that nobody sees.
    /// </summary>
    public int gchr_move_add(int num)
    {
        FieldCharacter chr = app.gchr[num];
        bool isThere = talk.IsSkipped && app.scr_flg[flg_screen_fill] != 0 && WalkOf(num) is { Loops: false };
        (chr.x, chr.y) = isThere ? (chr.object_x, chr.object_y) : NextPlace(chr);
        if (!chr.Arrived) return OnTheWay;
        if (num == hero.plyIdx && !chr.carried) hero.StepEnds(hero.player_walk_end_flg | HeroStep.Arrived);
        chr.carried = false;
        return Arrived;
    }

    static (short X, short Y) NextPlace(FieldCharacter chr) =>
        ((short)(chr.x + Math.Clamp(chr.object_x - chr.x, -chr.spd, chr.spd)), (short)(chr.y + Math.Clamp(chr.object_y - chr.y, -chr.spd, chr.spd)));

    /// <summary>
    /// Somebody on his round stops to talk with the hero, and before him. There for two seconds, or for eight while the hero could step aside: then he
    /// squeezes past. When he only sees him come he goes on to the next cell, where one can go up to him.
    /// </summary>
    bool StopsForHero(WalkList walk)
    {
        const int Patience = 60, LongPatience = 240;
        if (walk.chr == hero.gchr_talk_id) return true;
        FieldCharacter chr = app.gchr[walk.chr];
        var (x, y) = NextPlace(chr);
        if (!MeetsHero(chr.x, chr.y) && (MeetsHero(x, y) || chr.OnCell && tap.ComesBy(walk.chr)))
            return walk.stopped++ < (MeetsHero(x, y) && HeroCanStepAside(chr) ? LongPatience : Patience);
        walk.stopped = 0;
        return false;
    }

    /// <summary>Out of the way of somebody who comes along it: back and forth is no help.</summary>
    bool HeroCanStepAside(FieldCharacter from)
    {
        bool across = from.object_x != from.x;
        return hero.IsFreeAhead(across ? Facing.Up : Facing.Right) || hero.IsFreeAhead(across ? Facing.Down : Facing.Left);
    }

    bool MeetsHero(int x, int y) =>
        Math.Abs(x - Hero.x) < CellSize && Math.Abs(y - Hero.y) < CellSize || Math.Abs(x - Hero.object_x) < CellSize && Math.Abs(y - Hero.object_y) < CellSize;

    bool LandBlock(int num)
    {
        FieldCharacter chr = app.gchr[num];
        hero.BlockLies();
        if (chr.muki == PushedOnce) chr.muki = Immovable;
        chr.TurnDie();
        return TellGround(num, WhoLiesUnder(num));
    }

    /// <summary>A thing has come to lie, or has been taken away. What is under it may begin an event: a plate, or a hole that it fills.</summary>
    public bool TellGround(int num, int under)
    {
        sp_chr_save();
        if (under < 0) return false;
        FieldCharacter thing = app.gchr[num];
        return script.BeginEvent(under, num, thing.die != 0 ? thing.Face : TouchedBy.Thing);
    }

    /// <summary>What a block's direction says: it can't be pushed any more, or it can for the last time.</summary>
    internal const int Immovable = 0, PushedOnce = 1;

    /// <summary>The character whose box holds that of another one, -1 nobody.</summary>
    public int WhoLiesUnder(int num)
    {
        FieldCharacter above = app.gchr[num];
        for (int i = eveChrCnt - 1; i >= 0; i--)
        {
            FieldCharacter chr = app.gchr[i];
            if (i != num && chr.IsPresent && !chr.lifted && (chr.flg & CharacterMark.Off) == 0
                && chr.object_x <= above.object_x && above.object_x + above.atr_size_x <= chr.object_x + chr.atr_size_x
                && chr.object_y <= above.object_y && above.object_y + above.atr_size_y <= chr.object_y + chr.atr_size_y) return i;
        }
        return -1;
    }
}
