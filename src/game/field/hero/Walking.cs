// Which way the hero goes: out of a way by himself, where the keys or a tap lead him, or on as before.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>The direction that was pressed last. It leads while its key is held, whatever else is held.</summary>
    sbyte lead = Facing.None;

    /// <summary>Back through the door out of which he has come: a key that has been held since then doesn't lead there.</summary>
    sbyte back = Facing.None;

    /// <summary>He has been put down, looking in this direction.</summary>
    public void ComeOut(int muki) => back = Facing.Opposite((sbyte)(muki & 3));

    /// <summary>Of several keys that come at once the first of these counts.</summary>
    static readonly (long Key, sbyte Way)[] ways =
        [(_KEY_DIR_LEFT, Facing.Left), (_KEY_DIR_RIGHT, Facing.Right), (_KEY_DIR_UP, Facing.Up), (_KEY_DIR_DOWN, Facing.Down)];

    /// <summary>Begins the next step, if there is one to take. Where the way is barred, another key that is held leads along it.</summary>
    void Walk()
    {
        int speed = Speed;
        sbyte wish = ChooseWay(), way = worpWalk != 0 ? Self.muki : slide != Facing.None ? slide : wish;
        RestOrSave(way);
        if (way != Facing.None && !Go(way, speed))
        {
            slide = jidou_muki = Facing.None;
            long others = input.joy & ~KeyOf(way);
            if (way == wish) others &= ~KeyOf(Facing.Opposite(way));    // or he would run to and fro while both are held
            if (WayOf(others) is not (>= 0 and var other) || !Go(other, speed)) Self.muki = Self.move_muki = way;
        }
        if (way != Facing.None) TakeAlong(way);
        hensu[hensu_hero_muki] = Self.muki;
    }

    bool Go(sbyte way, int speed)
    {
        Self.muki = Self.move_muki = way;
        return !HesitatesAtEdge(way) && (Hop(way) || Step(way, speed));
    }

    int Speed => Riding switch
    {
        0 when map.cobweb_speed_down_chk(Self.x, Self.y) => Pace / 2,
        0 => worpWalk == 0 && !InStep && Runs ? 2 * Pace : Pace,
        Ride.Ship => Pace,
        _ => 2 * Pace,
    };

    sbyte ChooseWay()
    {
        long keys = input.joyNowTrg & DEF_KEY_MOVE;
        if (!input.LedByStick) tap.touch_pos_chg_key(ref keys);
        if (!input.Deaf && (input.joy & ~keys & KeyOf(back)) == 0) back = Facing.None;
        if (WayOf(keys) is >= 0 and var pressed) lead = pressed;
        else if (lead == Facing.None || (input.Straight & KeyOf(lead)) == 0) lead = WayOf(input.Straight & ~KeyOf(back));
        if (input.pinch_flg != 0) return jidou_muki;
        if (lead != Facing.None && draw.layer_zoom[1] != 1) return ZoomBack();
        if (app.sys_save[Setting.WalksOn] == 0 || tap.ply_next_pos_x >= 0) jidou_muki = Facing.None;
        else if (lead != Facing.None) jidou_muki = lead;
        return lead != Facing.None ? lead : jidou_muki;
    }

    static sbyte WayOf(long keys)
    {
        foreach (var (key, way) in ways)
            if ((keys & key) != 0) return way;
        return Facing.None;
    }

    internal static long KeyOf(sbyte way)
    {
        foreach (var (key, each) in ways)
            if (each == way) return key;
        return 0;
    }

    /// <summary>
    /// A field that a script has left enlarged or small is seen as usual again before anybody walks in it. Where a tap has sent him, he goes then.
    /// </summary>
    sbyte ZoomBack()
    {
        const int Frames = 3, Percent = 100;
        draw.efe_set(Draw.Transition.Zoom, Frames, Percent, 0, 0);
        input.EndPinch();
        return lead = Facing.None;
    }
}
