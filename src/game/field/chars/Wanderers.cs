// Who walks by himself, cell after cell, and what he does at a wall, or when the hero stands before him.
using Tollmire.Field.Hero;

namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Frames in which somebody fades at the end of his lane, or comes again.</summary>
    const int FramesToFade = 8;

    /// <summary>He stands on a cell and goes on to the next. While an event has the field he waits.</summary>
    void WalkOn(int num)
    {
        FieldCharacter chr = app.gchr[num];
        if (hero.heal_auto_pha != 0 || script.Scr_lock_chk()) return;       // nobody is caught while he is asked something
        if (chr.away)
        {
            ComeAgain(num);
            return;
        }
        int x = chr.x + CellSize * Facing.X(chr.move_muki), y = chr.y + CellSize * Facing.Y(chr.move_muki);
        int met = hero.mov_hit_chk(num, x, y, chr.move_muki);
        if ((met & FieldHero.SomebodyThere) != 0) Meet(num, hero.chr_hit_chk_sub(num, x + CellSize / 2, y + CellSize / 2));
        else if (met >= map.atrWlk[TileKind.Wall]) EndLane(chr);
        else (chr.object_x, chr.object_y, chr.hasMetHero) = ((short)x, (short)y, false);
        if ((chr.flg & CharacterMark.KeepsFacing) == 0) chr.muki = chr.move_muki;
    }

    /// <summary>
    /// His event begins when he runs into somebody who can be hurt; once that is over,
    /// a hero who still stands there is a wall to him. A block is the end of him.
    /// </summary>
    void Meet(int num, int whom)
    {
        FieldCharacter chr = app.gchr[num];
        bool canBeHurt = whom >= 0 && app.gchr[whom].hp > 0;
        if (canBeHurt && !chr.hasMetHero)
        {
            const int Startled = 6;
            chr.hasMetHero = true;
            if (chr.char_type == CharacterKind.Monster) chr.Shake(Startled);
            if (script.BeginEvent(num, toucher: whom) && whom == hero.plyIdx) hero.LookTo(chr.x / CellSize, chr.y / CellSize);
        }
        else if (canBeHurt) EndLane(chr);
        if (chr.BurstsAtAnybody || whom >= 0 && app.gchr[whom].char_type == CharacterKind.Block) chr.flg |= CharacterMark.Hidden;
    }

    /// <summary>A wall, or what is one to him.</summary>
    static void EndLane(FieldCharacter chr)
    {
        if (chr.Patrols) chr.move_muki = Facing.Opposite(chr.move_muki);
        else if (chr.BurstsAtAnybody) chr.flg |= CharacterMark.Hidden;
        else
        {
            chr.away = true;
            chr.FadeTo(0, FramesToFade);
        }
    }

    /// <summary>He has faded. Whoever returns is seen again where his lane begins, as soon as nobody stands there.</summary>
    void ComeAgain(int num)
    {
        FieldCharacter chr = app.gchr[num];
        if (chr.Leaves)
        {
            chr.flg |= CharacterMark.Hidden;
            return;
        }
        int back = Facing.Opposite(chr.move_muki), across = CellSize * Facing.X(back), down = CellSize * Facing.Y(back);
        while ((hero.mov_hit_chk(num, chr.x + across, chr.y + down, back) & ~FieldHero.SomebodyThere) < map.atrWlk[TileKind.Wall])
        {
            chr.x = chr.object_x += (short)across;
            chr.y = chr.object_y += (short)down;
        }
        if (hero.chr_hit_chk_sub(num, chr.x + CellSize / 2, chr.y + CellSize / 2) >= 0) return;
        chr.away = false;
        chr.FadeTo(chr.make_alpha, FramesToFade);
    }

    /// <summary>The hero comes from elsewhere: monsters are where they first were, unless a script wants them to stay.</summary>
    public void SendMonstersBack()
    {
        for (int num = 0; num < eveChrCnt && app.scr_flg[flg_map_held] == 0; num++)
            if (app.gchr[num] is { char_type: CharacterKind.Monster, IsPresent: true }) gchr_Reset(num);
    }
}
