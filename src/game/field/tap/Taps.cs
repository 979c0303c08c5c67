// What the finger says: a tap sends the hero to a place or to somebody, and a finger that stays leads him on.
namespace Tollmire.Field.Tap;

public sealed partial class TapWalk
{
    /// <summary>The first finger leads the hero.</summary>
    const int Finger = 0;

    /// <summary>It does so now, and for how many frames it has been on the screen.</summary>
    bool leads;
    int held;

    /// <summary>Where it came down, and the cell to which it showed last.</summary>
    int downX, downY;
    (int X, int Y) shown;

    /// <summary>It came down on the hero, or on the vehicle that carries him.</summary>
    bool onHero;

    /// <summary>A finger that stays for fewer frames has tapped.</summary>
    const int ShortTap = 15;

    /// <summary>A frame in which the player may lead the hero.</summary>
    public void route_ctrl_exec()
    {
        GoOnAfterEvent();
        GoWithFloor();
        int x = input.touch_pos_x[Finger], y = input.touch_pos_y[Finger];
        bool comesDown = input.first_touch_pos_x[Finger] >= 0;
        if (leads && x < 0 && held < ShortTap && onHero) TapHero();
        if (x < 0 || comesDown) staysBehindDoor = false;
        if (staysBehindDoor && held++ == ShortTap) (leads, staysBehindDoor) = (true, false);
        if (input.LedByStick || x < 0 || ply_next_pos_wait > 0 || comesDown && (input.HoldsButton(Finger) || IsMeantAlready)) leads = false;
        else if (comesDown)
        {
            (leads, held, downX, downY) = (true, 0, x, y);
            if (ChangesHero(x, y)) return;
            Point(x, y, tap: true);
            onHero = shown == (Self.x / CellSize, Self.y / CellSize);
        }
        else if (leads && LeadsOn(x, y) && !hero.IsSliding && (Self.OnCell || ply_next_pos_x < 0)) Point(x, y, tap: false);
    }

    /// <summary>
    /// The second one of a double click adds nothing: it ended a page, or the first one has sent him to somebody or to a door, and the map has gone by since.
    /// </summary>
    bool IsMeantAlready => input.IsSecondClick && (StillReads || ply_next_pos_x >= 0 && ledTo == null && target.Who != Target.Nobody);

    /// <summary>Whoever taps his vehicle wants to leave it, and with something on his head he puts that down.</summary>
    void TapHero()
    {
        if (hero.Rides) input.PressKeys(0, down: _KEY_DIR_SELECT);
        else if (hero.Carries) input.PressKeys(_KEY_DIR_SOFT1);
    }

    /// <summary>
    /// The finger was on the screen while that opened on another room. Whoever taps a door twice does not mean what lies there behind it, but a finger
    /// that stays leads on.
    /// </summary>
    bool staysBehindDoor;

    void WatchBehindDoor()
    {
        if (draw.efe_wait_pha == WarpBox.Opening) (staysBehindDoor, held) = (input.touch_pos_x[Finger] >= 0, 0);
    }

    /// <summary>
    /// Whoever taps holds his finger still for a moment, while the map already moves below it. It leads on when it moves or stays,
    /// sooner when the hero has come to where it sent him. Somebody on whom it rests is meant until he is there.
    /// </summary>
    bool LeadsOn(int x, int y)
    {
        const int Far = 24, LongAtRest = 8;
        held++;
        if (Math.Abs(x - downX) > Far || Math.Abs(y - downY) > Far) held = Math.Max(held, ShortTap);
        else if (ply_next_pos_x >= 0 && ledTo == null && target.IsSomebody) return false;
        return held >= ShortTap || held >= LongAtRest && ply_next_pos_x < 0;
    }

    /// <summary>Whoever taps the hero who waits wants to lead him.</summary>
    bool ChangesHero(int x, int y)
    {
        (x, y) = OnMap(x, y);
        if (!hero.CanChange || hero.chr_hit_chk_sub(hero.plyIdx, x, y) is not (>= 0 and var num) || !hero.IsWaiting(num)) return false;
        input.PressKeys(Hero.FieldHero.ChangeButton);
        leads = false;
        return true;
    }

    /// <summary>The map pixel that is seen at a point of the screen.</summary>
    (int X, int Y) OnMap(int x, int y)
    {
        float zoom = draw.layer_zoom[1];
        int middleX = sys.screen_width / 2, middleY = sys.screen_height / 2;
        (x, y) = (middleX + (int)((x - middleX) / zoom), middleY + (int)((y - middleY) / zoom));
        FieldView view = map.v2_scr[app.scr_hensu[hensu_view_cnt] != 0 && x >= map.v2_scr[1].ofs_x ? 1 : 0];
        (x, y) = (view.x + x - view.ofs_x, view.y + y - view.ofs_y);
        // Where a wide room ends the view goes on for the sake of the buttons. Whoever points there means the end.
        bool isWide = !hero.InTheWorld && view.max_x - view.min_x >= view.put_dot_size_x;
        return (isWide ? Math.Min(x, view.max_x - 1) : x, y);
    }

    /// <summary>Where on the screen it was when it last sent him somewhere, and that he has stopped since.</summary>
    (int X, int Y) sentFrom;
    bool stopped;

    /// <summary>
    /// The finger shows to a point of the screen. While it rests there, the map goes by below it: if something bars his way, and he went back to
    /// get round it, it would soon lead him here again. So he stops until it moves.
    /// </summary>
    void Point(int x, int y, bool tap)
    {
        const int Tremble = 12;
        var finger = (x, y);
        bool rests = !tap && Math.Abs(x - sentFrom.X) <= Tremble && Math.Abs(y - sentFrom.Y) <= Tremble;
        if (rests && stopped) return;
        (x, y) = OnMap(x, y);
        if (hero.Riding == Ride.Airship) (x, y) = BelowBalloon(x, y, tap);
        else (x, y) = OutOfTheDark(x, y);
        (int X, int Y) cell = (x / CellSize, y / CellSize);
        if (x < 0 || y < 0 || ground.CellAt(cell.X, cell.Y) < 0) return;
        ledTo = tap ? null : (x, y);
        if (tap) slant.Begin();
        else if (cell == shown) return;
        shown = cell;
        wentOn.Clear();
        slid = false;
        bool reached = GoTo(TargetAt(x, y, tap), cell);
        stopped = rests && TurnsBack(reached);
        if (stopped) ply_next_pos_init();
        else sentFrom = finger;
    }

    /// <summary>Around a room it is dark. Whoever points there, straight below a door mat, means the way out.</summary>
    (int X, int Y) OutOfTheDark(int x, int y)
    {
        const int Dark = 0;
        if (hero.InTheWorld || app.scr_hensu[hensu_view_cnt] != 0) return (x, y);
        int top = y;
        while (top >= CellSize && map.map_ptn_no_get(x, top, layer: 0) == Dark) top -= CellSize;
        if (!hero.IsFirmGround(x / CellSize, top / CellSize)) top -= CellSize;      // the foot of its wall
        return WayAt(x, top) is { } way && (map.worp[way.Who - Target.FirstWay].muki & 3) == Facing.Down ? (x, top) : (x, y);
    }

    /// <summary>Only a tap means somebody: a finger that leads the hero past people does not.</summary>
    Target TargetAt(int x, int y, bool tap)
    {
        const int Head = CellSize / 4;
        if (tap && PictureAt(x, y) is { } picture) return picture;
        if (tap && SomebodyAt(x, y) is { } inTheWay) return inTheWay;       // a shut door stands on its way
        if (tap && BalloonBelow(x, y) is { } balloon) return balloon;
        Target? head = tap ? SomebodyAt(x, y + Head) : null;
        if (head is { } person && app.gchr[person.Who] is { image_num: > 0, IsPerson: true }) return person;     // he is seen before the door
        if (WayAt(x, y) is { } way) return way;
        if (head is { } somebody) return somebody;
        if (!hero.IsFirmGround(x / CellSize, y / CellSize) && WayAt(x, y + CellSize) is { } door) return door;      // doors are higher than their cell
        if (tap && hero.InTheWorld && PlaceAt(x / CellSize, y / CellSize) is { } place) return place;
        if (tap && !hero.Carries && (WallBelow(x / CellSize, y / CellSize) ?? ThingBefore(x / CellSize, y / CellSize)) is { } thing) return thing;
        var (mx, my) = RouteMap.PlaceOf(ground.CellAt(x / CellSize, y / CellSize));
        return new(mx, my, mx, my, tap && hero.IsShore(mx, my) ? Target.Shore : Target.Nobody);
    }

    /// <summary>
    /// Whoever taps into a well, over a rail or on the upper half of a big cask means what can be examined at its edge, on the hero's side.
    /// What the floor already shows has no picture of its own. A tap on a wall leads to its foot, past the wheel or the box that is beside it.
    /// </summary>
    Target? ThingBefore(int mx, int my)
    {
        const int Deep = 2;
        if (hero.IsFirmGround(mx, my) || map.LeadsDown(mx, my)) return null;
        int across = Self.x / CellSize - mx, down = Self.y / CellSize - my;
        bool wide = Math.Abs(across) >= Math.Abs(down);
        bool passes = wide && (hero.IsFirmGround(mx, my + 1) || hero.IsFirmGround(mx, my - 1));
        int reach = Math.Min(passes ? 1 : Deep, Math.Abs(wide ? across : down));        // not beyond himself
        for (int i = 1; i <= reach; i++)
        {
            int x = mx + (wide ? i * Math.Sign(across) : 0), y = my + (wide ? 0 : i * Math.Sign(down));
            if (hero.chr_hit_chk_sub(hero.plyIdx, x * CellSize, y * CellSize) is >= 0 and var num)
                return app.gchr[num] is { image_num: > 0 } chr && (passes || chr.IsPerson) ? null : BoxOf(num);
            if (hero.IsFirmGround(x, y)) return null;       // he can stand there
        }
        return null;
    }

    /// <summary>A portrait hangs high on its wall: what answers is the cell below it, also when he comes along the wall.</summary>
    Target? WallBelow(int mx, int my)
    {
        bool isWall = !hero.IsFirmGround(mx, my) && !hero.IsFirmGround(mx, my + 1) && hero.IsFirmGround(mx, my + 2) && Self.y / CellSize > my + 1;
        return isWall && SomebodyAt(mx * CellSize, (my + 1) * CellSize) is { } thing && app.gchr[thing.Who].image_num == 0 ? thing : null;
    }

    /// <summary>Some things are seen beside their cells, as lamps over a well are. The player means what he sees; of several the nearest.</summary>
    Target? PictureAt(int x, int y)
    {
        const int Half = CellSize / 2;
        int found = -1, nearest = Half;
        for (int num = 0; num < chars.eveChrCnt; num++)
        {
            FieldCharacter chr = app.gchr[num];
            if (!chr.IsPresent || chr.image_num == 0 || (chr.ofs_x | chr.ofs_y) == 0) continue;
            int far = Math.Max(Math.Abs(chr.x + chr.ofs_x + Half - x), Math.Abs(chr.y + chr.ofs_y + Half - y));
            if (far < nearest && hero.chr_hit_chk_sub(hero.plyIdx, chr.x, chr.y) == num) (found, nearest) = (num, far);
        }
        return found < 0 ? null : BoxOf(found);
    }

    /// <summary>Of a balloon that waits one sees more above its cell than on it.</summary>
    Target? BalloonBelow(int x, int y) =>
        SomebodyAt(x, y + CellSize) is { } found && app.gchr[found.Who].image_num == Chars.FieldCharacters.AirshipImage ? found : null;

    Target? SomebodyAt(int x, int y) => hero.chr_hit_chk_sub(hero.plyIdx, x, y) is >= 0 and var num ? BoxOf(num) : null;

    Target? WayAt(int x, int y)
    {
        var (mx, my) = RouteMap.PlaceOf(ground.CellAt(x / CellSize, y / CellSize));
        for (int i = map.worp_chr_cnt - 1; i >= 0 && !hero.Flies; i--)
            if (map.worp[i] is { flg: not WarpSource.None } way && way.Covers(x, y)) return new(mx, my, mx, my, Target.FirstWay + i);
        return null;
    }

    /// <summary>On the map of the world a town takes several cells, and one of them is its way in. Whoever taps one of its houses means that.</summary>
    Target? PlaceAt(int mx, int my)
    {
        const int FirstOfPlaces = 138, Near = 3;
        if (hero.Rides || hero.IsFirmGround(mx, my) || map.map_data_put[mx, my] < FirstOfPlaces) return null;
        Target? found = null;
        for (int i = 0, nearest = Near + 1; i < map.worp_chr_cnt; i++)
        {
            Warp way = map.worp[i];
            int wx = way.x / CellSize, wy = way.y / CellSize, far = Math.Max(Math.Abs(wx - mx), Math.Abs(wy - my));
            if (way.flg != WarpSource.None && far < nearest) (found, nearest) = (new(wx, wy, wx, wy, Target.FirstWay + i), far);
        }
        return found;
    }

    Target BoxOf(int num)
    {
        FieldCharacter chr = app.gchr[num];
        var (left, top) = RouteMap.PlaceOf(ground.CellAt(chr.x / CellSize, chr.y / CellSize));
        return new(left, top, left + (chr.x % CellSize + chr.atr_size_x - 1) / CellSize, top + (chr.y % CellSize + chr.atr_size_y - 1) / CellSize, num);
    }
}
