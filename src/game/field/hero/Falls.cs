// Holes: the hero hesitates at their edge, and whoever goes on all the same falls in and comes back to where he entered the map.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Frames for which he has been pressed towards a hole.</summary>
    int edgeFrames;

    /// <summary>Frames in which somebody sinks out of sight, and pixels for each of them.</summary>
    const int SinkingFrames = 11, SinksBy = 7;

    /// <summary>Not 0: he falls, and for so many frames.</summary>
    int falling;

    /// <summary>
    /// Nobody falls by accident: he stops before a hole and at the edge of higher ground, and only who keeps on for half a second goes over it. One who
    /// came sliding needs longer, since his key was held already. A tap leads over an edge only when it means to.
    /// </summary>
    bool HesitatesAtEdge(int way)
    {
        const int SlidTo = -20;
        var (x, y) = Ahead(way);
        bool hole = Riding == 0 && IsHole(GroundUnderFeet(x, y)) && IsFree(mov_hit_chk(plyIdx, x, y, way));
        if (!hole && (tap.ply_next_pos_x >= 0 && !IsSliding || !HopsAhead(way)))
        {
            edgeFrames = 0;
            return false;
        }
        if (hole && chars.FloorUnderHero != null) return true;
        if (slide != Facing.None) edgeFrames = SlidTo;
        slide = Facing.None;
        int patience = japan ? 12 : 14;
        if (edgeFrames++ < patience) return true;
        edgeFrames = 0;
        return false;
    }

    bool IsOverHole => Riding == 0 && GroundUnderFeet(Self.x, Self.y) is var ground && IsHole(ground) && IsFree(ground);

    /// <summary>He stands over a hole: there he goes.</summary>
    bool StartFall()
    {
        const int Helpless = 15;
        if (!IsOverHole) return false;
        snd.Play(sound_id_decide);
        input.HoldBackKeys(Helpless);
        slide = Facing.None;
        falling = 1;
        return true;
    }

    /// <summary>There is a floor below the hole, and the way there is told already.</summary>
    internal void ComeDown()
    {
        const int FloorBelow = 46;
        script.Request(FloorBelow);
    }

    /// <summary>A frame of the fall: to the middle of the hole, then down, out of sight.</summary>
    bool Fall()
    {
        int x = (Self.x + CellSize / 2) / CellSize * CellSize, y = (Self.y + CellSize * 3 / 4) / CellSize * CellSize;
        if ((x, y) != (Self.x, Self.y))
        {
            (Self.object_x, Self.object_y, Self.spd) = ((short)x, (short)y, (short)Pace);
            Self.x += (short)Math.Clamp(x - Self.x, -Pace, Pace);
            Self.y += (short)Math.Clamp(y - Self.y, -Pace, Pace);
            return true;
        }
        Self.sunk = (sbyte)(SinksBy * falling);
        if (falling++ < SinkingFrames) return true;
        falling = 0;
        map.worp_pos_para_set(plyIdx);
        return true;
    }
}
