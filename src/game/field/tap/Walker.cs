// Walks the way to a tapped place, step by step.
using Tollmire.Field.Hero;

namespace Tollmire.Field.Tap;

public sealed partial class TapWalk
{
    /// <summary>Where he is to go, and where that was when the way was found.</summary>
    Target target, sought;

    /// <summary>The cell of the way that comes next.</summary>
    int next;

    /// <summary>Sends the hero to what was tapped, or as near as he gets. False: that is not there.</summary>
    bool GoTo(in Target to, (int X, int Y) tapped)
    {
        target = to;
        if (hero.IsSliding)
        {
            afterSlide = (to, tapped);
            return true;
        }
        bool reached = FindWay();
        later = reached ? null : LaterOn(to, tapped);
        if (search.Way.Count == 0 || !reached && slid) return false;
        bool isThere = Self.OnCell && search.Way is [var here] && here == HereCell;
        if (!reached && !(isThere && Push(tapped)))
        {
            if (isThere) hero.LookTo(tapped.X, tapped.Y);       // he has heard, and there he would throw what he carries
            tapped = RouteMap.PlaceOf(search.Way[^1]);
        }
        (ply_next_pos_x, ply_next_pos_y) = (ply_next_pos_disp_x, ply_next_pos_disp_y) = ((short)(tapped.X * CellSize), (short)(tapped.Y * CellSize));
        ply_next_talk_id = (short)(IsBlock ? Target.Nobody : to.Who);
        return reached;
    }

    /// <summary>He has slid since the last tap: from here on he keeps to firm ground.</summary>
    bool slid;

    /// <summary>Tapped while he was sliding: that counts when he has come to rest.</summary>
    (Target Target, (int X, int Y) Tapped)? afterSlide;

    /// <summary>There is no way, and he is as near as he gets. Whoever taps on means a push: a step onto smooth ground, along the longer side first.</summary>
    bool Push((int X, int Y) tapped)
    {
        var (across, down) = (tapped.X - Self.x / CellSize, tapped.Y - Self.y / CellSize);
        sbyte aside = across < 0 ? Facing.Left : Facing.Right, along = down < 0 ? Facing.Up : Facing.Down;
        bool wide = Math.Abs(across) >= Math.Abs(down);
        return !slid && ((wide ? across : down) != 0 && Leads(wide ? aside : along) || (wide ? down : across) != 0 && Leads(wide ? along : aside));

        bool Leads(sbyte way)
        {
            int next = ground.Beside(HereCell, way);
            if (next < 0 || !ground.IsSmooth(next) || !ground.LeadsOver(HereCell, next)) return false;
            search.Way.Add(next);
            return true;
        }
    }

    int HereCell => ground.CellAt(Self.x / CellSize, Self.y / CellSize);

    bool IsBlock => target.IsSomebody && app.gchr[target.Who].char_type == CharacterKind.Block;

    /// <summary>From where his step ends.</summary>
    bool FindWay()
    {
        (next, sought) = (0, target);
        return search.Find(Self.object_x, Self.object_y, target, straight: input.LedStraight, slides: !slid, across: LedAcross());
    }

    /// <summary>Adds the key of the next step on the way to a tapped place. A key that the player presses ends the way.</summary>
    public void touch_pos_chg_key(ref long key)
    {
        if (key != 0) StopWalk();
        else if (hero.IsSliding) (slid, sought) = (true, default);
        else if (afterSlide is var (to, tapped))
        {
            (slid, afterSlide) = (false, null);
            GoTo(to, tapped);
            if (ply_next_pos_x >= 0) key = NextKey();
        }
        else if (ply_next_pos_x >= 0) key = NextKey();
    }

    long NextKey()
    {
        if (target.IsSomebody) target = BoxOf(target.Who);
        if ((target != sought || SomebodyComesBy() || TurnsAside()) && !FindWay() && slid) return End();
        sbyte way = NextWay();
        if (way == Facing.None)
        {
            bool standsBefore = target.IsSomebody && Self.OnCell && ground.StepsTo(target, HereCell) == 0;
            return standsBefore ? TurnTo(hero.WayTo(target.Who)) : End();
        }
        if ((target.IsSomebody || target.Who == Target.Shore) && ground.StepsTo(target, search.Way[next]) == 0) return TurnTo(way);
        if (!LeadsOn(way))
        {
            if (hero.SomebodyAhead(way) is >= 0 and var ahead && app.gchr[ahead].WalksByItself) return 0;       // until he is past
            FindWay();
            way = NextWay();
            if (way == Facing.None || !LeadsOn(way)) return End();
        }
        if (!hero.IsFreeAhead(way)) sought = default;
        if (ground.IsBelt(search.Way[next]))
        {
            if (ground.StepsTo(target, search.Way[next]) == 0) End();       // else he would come back for ever
            else sought = default;                                          // the way goes on where he gets off
        }
        return FieldHero.KeyOf(way);
    }

    bool LeadsOn(sbyte way) => hero.IsFreeAhead(way) || hero.HopsAhead(way);

    /// <summary>
    /// He is next to whom he was sent to. A block is pushed only by whoever has come to it before: else one could push it the wrong way.
    /// </summary>
    long TurnTo(sbyte way)
    {
        bool turned = target.IsSomebody ? hero.SomebodyAhead() == target.Who : Self.muki == way, block = IsBlock;
        if (block ? next > 1 : turned) return End();
        if (block) End();
        return FieldHero.KeyOf(way);
    }

    /// <summary>The ship lies before the shore that was tapped.</summary>
    public bool LandsHere => ply_next_talk_id == Target.Shore && NextWay() == Self.muki && ground.StepsTo(target, search.Way[next]) == 0;

    long End()
    {
        ply_next_pos_init();
        return 0;
    }

    /// <summary>The direction of the next step, none when he is there. Whoever was taken elsewhere looks for his way anew.</summary>
    sbyte NextWay()
    {
        for (int tries = 0; tries < 2; tries++)
        {
            for (; next < search.Way.Count; next++)
            {
                var (across, down) = ground.WayTo(search.Way[next], Self.x, Self.y);
                if (Math.Max(Math.Abs(across), Math.Abs(down)) > CellSize) break;
                if (across != 0) return across > 0 ? Facing.Right : Facing.Left;
                if (down != 0) return down > 0 ? Facing.Down : Facing.Up;
            }
            if (next == search.Way.Count) break;
            FindWay();
        }
        return Facing.None;
    }
}
