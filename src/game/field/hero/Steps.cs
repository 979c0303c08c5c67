// The hero's steps. With keys a step leads to the next cell, and so it does while he slides; on the way to a tapped place half as far.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Begins a step and takes its first frame. False: something is in the way.</summary>
    bool Step(int way, int speed)
    {
        var (x, y) = Ahead(way);
        if (!Aligned(way, ref x, ref y))
        {
            worpWalk = 0;                       // whoever can't come in stands where he is, and is free
            if (SomebodyAhead(way) is not (>= 0 and var num)) return false;
            DriveAway(app.gchr[num]);
            return Push(num, way, Math.Min(speed, Pace));
        }
        stepBegan = (Self.x, Self.y);
        (Self.object_x, Self.object_y, Self.spd) = ((short)x, (short)y, (short)speed);
        Advance();
        return true;
    }

    /// <summary>Where his step has begun.</summary>
    (int X, int Y) stepBegan;

    /// <summary>Nothing else would be undone if he stood again where his step has begun: he neither pushes nor slides, hops or falls.</summary>
    bool OnlyWalks => pshChr < 0 && !IsSliding && !Self.carried && hop == 0 && falling == 0 && !CanWait;

    /// <summary>Where the next step in a direction leads.</summary>
    (int X, int Y) Ahead(int way) => (Next(Self.x, Facing.X(way)), Next(Self.y, Facing.Y(way)));

    int Next(int at, int sense) => sense > 0 ? (at / StepSize + 1) * StepSize : sense < 0 ? ((at + StepSize - 1) / StepSize - 1) * StepSize : at;

    /// <summary>On a floor that travels, half of him would stay behind, and who slides stops on whole cells.</summary>
    int StepSize => tap.ply_next_pos_x >= 0 && worpWalk == 0 && !IsSliding && chars.FloorUnderHero == null ? CellSize / 2 : CellSize;

    /// <summary>
    /// Whoever stands between two rows turns into one of them with his step, the nearer one if it is free. So he gets through every
    /// door, wherever a tap has left him. False: nothing is free there.
    /// </summary>
    bool Aligned(int way, ref int x, ref int y)
    {
        ref int across = ref Facing.X(way) == 0 ? ref x : ref y;
        int from = across, near = (from + StepSize / 2) / StepSize * StepSize;
        for (int i = 0; i < 2; i++)
        {
            across = i == 0 ? near : near > from ? near - StepSize : near + StepSize;
            if (IsFree(mov_hit_chk(plyIdx, x, y, way))) return true;
            if (near == from) break;
        }
        return false;
    }

    /// <summary>Goes on with the step. True while he is about something.</summary>
    bool GoOn()
    {
        if (falling > 0) return Fall();
        if (MoveHands()) return true;
        if (Self.Arrived) return false;
        Advance();
        return true;
    }

    /// <summary>A frame of his step, or of a ride on the floor.</summary>
    void Advance()
    {
        bool carried = Self.carried;
        chars.gchr_move_add(plyIdx);
        if (hop > 0) Rise();
        else if (carried) edgeFrames = 0;                // what he held his key against is far behind
        else if ((Self.flg & CharacterMark.OnBelt) != 0) Whirl();
        else Slide();
    }

    /// <summary>Frames for which a belt has carried him.</summary>
    int ridden;

    /// <summary>A belt turns whoever rides on it.</summary>
    void Whirl()
    {
        const int FramesOfTurn = 3;
        if (++ridden % FramesOfTurn == 0) Self.muki = (sbyte)(Self.muki + 1 & 3);
    }

    /// <summary>It has let him go: he looks where it has brought him.</summary>
    internal void EndRide() => (ridden, Self.muki) = (0, Self.move_muki);
}
