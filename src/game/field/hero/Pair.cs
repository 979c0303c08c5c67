// A second hero, if a map has one. Scripts choose which of the two the player leads, and whether the other takes every step along; then they
// pass through each other. Today's maps have one hero.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    const int Heroes = 2;

    bool HasSecond => app.gchr[1] is { IsPresent: true, image_num: > 0 and <= LastPerson };

    /// <summary>Whom the player is to lead.</summary>
    public int Chosen
    {
        get
        {
            const int Led = 3701;
            return hensu[Led] == 1 && HasSecond ? 1 : 0;
        }
    }

    /// <summary>Nobody changes places between two cells.</summary>
    void ChangeHero()
    {
        if (Chosen == app.plyIdx || !Self.Arrived) return;
        app.plyIdx = Chosen;
        Self.flg |= CharacterMark.Led;
        Halt();
        tap.StopWalk();
        app.player_walk_end_flg = HeroStep.None;
        app.ply_atr_now_eve_set_flg = 1;
        map.gctrl_char_view_change(app.plyIdx);
        chars.fairy_init();
    }

    bool InStep
    {
        get
        {
            const int Pair = 3700, Both = 0x82;
            return (hensu[Pair] & Both) == Both && HasSecond;
        }
    }

    bool ArePair(int one, int other) => (one | other) == 1 && one != other && HasSecond;

    /// <summary>The other goes the same way, as far as he can: he stops before holes.</summary>
    void TakeAlong(sbyte way)
    {
        FieldCharacter other = app.gchr[1 - app.plyIdx];
        if (!InStep || !other.Arrived) return;
        other.muki = other.move_muki = way;
        int x = other.x + CellSize * Facing.X(way), y = other.y + CellSize * Facing.Y(way);
        if (mov_hit_chk(1 - app.plyIdx, x, y, way) is var met && IsFree(met) && !IsHole(met)) (other.object_x, other.object_y, other.spd) = ((short)x, (short)y, (short)Pace);
    }
}
