// The view of the map: it has the hero in its middle, stays within his room, and glides when somebody else is followed.
// Its size is that of the window in every frame, so a window that is pulled shows more of the map at once.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>What is drawn or asked from now on is seen through this view.</summary>
    public void LookThrough(int view) => v2_scr_idx = view;

    /// <summary>A view that a script moves sets out from where it is.</summary>
    public void SetOutFromHere() => (view_x, view_y) = (view_object_x, view_object_y) = (scr.x, scr.y);

    /// <summary>From further away the view jumps.</summary>
    const int LongestGlide = 320;

    /// <summary>So many frames the view jumps after somebody was put down elsewhere, so that nothing glides in.</summary>
    const int JumpsAfterWarp = 2;

    /// <summary>The world repeats its first 20 columns and rows at the other end. Between the middles of both the hero changes sides, unseen.</summary>
    const int Seam = 10 * CellSize;

    /// <summary>The view makes room for messages, or comes back from there: it hurries then.</summary>
    bool somebodySpeaks, hurries;

    /// <summary>A new map: the views follow the heroes and see all of it.</summary>
    void SetViews()
    {
        bool split = hensu[hensu_view_cnt] != 0;
        for (int v = 0; v < v2_scr.Length; v++)
        {
            FieldView view = v2_scr[v];
            view.chr = split ? v : hero.plyIdx;
            hensu[hensu_view_cnt + 1 + v] = (short)view.chr;
            SetLimits(view, WholeMap);
            view.next_sroll_init = JumpsAfterWarp;
        }
        v2_scr_idx = 0;
    }

    /// <summary>A scene moves the view, or gives it back to the hero.</summary>
    public void LeadView(bool byScene) => flags[flg_view_camera] = (sbyte)(byScene ? 1 : 0);

    /// <summary>One view that follows somebody, or two beside each other.</summary>
    public void ShowViews(int first, int? second)
    {
        hensu[hensu_view_cnt] = (short)(second == null ? 0 : 1);
        if (second != null) LeadView(false);          // the place where a camera stands would be seen twice
        Follow(0, first);
        if (second is { } other) Follow(1, other);
    }

    /// <summary>A view follows somebody from now on, until the hero is put down elsewhere. The second one may wait for its turn.</summary>
    public void Follow(int view, int num)
    {
        hensu[hensu_view_cnt + 1 + view] = (short)num;
        v2_scr[view].chr = num;
        if (view <= hensu[hensu_view_cnt]) gctrl_char_view_change(num);
    }

    ScrollStop WholeMap => new(0, 0, map_size_x * CellSize, map_size_y * CellSize);

    static void SetLimits(FieldView view, ScrollStop room) => (view.min_x, view.min_y, view.max_x, view.max_y) = room;

    /// <summary>Number of the room that holds a point, 0 when none does.</summary>
    public int map_stop_area_chk(int x, int y) => Math.Max(RoomAt(x, y), 0);

    public int RoomAt(int x, int y)
    {
        for (int i = 0; i < scr_stop_cnt; i++)
            if (scr_stop[i].Holds(x, y)) return i;
        return -1;
    }

    /// <summary>Keeps the current view within the room that holds a point.</summary>
    public void gctrl_map_stop_set(int x, int y)
    {
        int room = RoomAt(x, y);
        SetLimits(scr, room < 0 ? WholeMap : scr_stop[room]);
    }

    /// <summary>The view that follows a character looks at him anew: he is in another room, or the player leads somebody else.</summary>
    public void gctrl_char_view_change(int num)
    {
        const int Jumps = 5;
        int before = v2_scr_idx;
        for (int v = 0; v <= hensu[hensu_view_cnt] && v < v2_scr.Length; v++)
        {
            if (hensu[hensu_view_cnt] == 0) v2_scr[v].chr = num;
            else if (v2_scr[v].chr != num) continue;
            v2_scr_idx = v;
            gctrl_map_stop_set(app.gchr[num].x, app.gchr[num].y);
            scr.next_sroll_init += Jumps;
        }
        v2_scr_idx = before;
    }

    /// <summary>The player leads another hero now. Of two views the one turns to him that followed the last one, unless he is seen already.</summary>
    public void FollowInstead(int num, int other)
    {
        FieldView[] views = v2_scr;
        if (hensu[hensu_view_cnt] == 0 || views[0].chr == other || views[1].chr == other) gctrl_char_view_change(other);
        else Follow(views[1].chr == num ? 1 : 0, other);
    }

    /// <summary>A frame of the current view.</summary>
    void gctrl_scroll_map()
    {
        FieldView view = scr;
        FitToWindow(view);
        if (InTheWorld && view.chr == hero.plyIdx) RoundTheWorld();
        if (flags[flg_view_camera] != 0) (view.now_x, view.now_y) = (view_x, view_y);
        else
        {
            FieldCharacter chr = app.gchr[view.chr];
            (view.now_x, view.now_y) = Centred(view, chr.x, chr.y);
            view.now_y += HiddenByMessage(view, chr);
            if (view.chr == hero.plyIdx && !InTheWorld) view.now_x += HiddenByButtons(view);
        }
        Glide(view);
    }

    /// <summary>
    /// Where a room ends and the view with it, the window of messages would lie over the hero: so far the view goes beyond the
    /// room, as long as somebody speaks. Whoever stands before him when he looks down is below him.
    /// </summary>
    int HiddenByMessage(FieldView view, FieldCharacter chr)
    {
        if (flags[flg_event_running] == 0) somebodySpeaks = false;
        else if (talk.Shown != null) somebodySpeaks = true;
        if (!somebodySpeaks || InTheWorld) return 0;
        int lowest = chr.y + CellSize + (chr.muki == Facing.Down ? SeenBelow(view) : 0);
        return Math.Max(lowest - view.now_y - (Hud.BoxY + 2 * sys.screen_ofy), 0);
    }

    /// <summary>So much of whom the hero looks down at has to be seen: all but the feet, and of something long two cells.</summary>
    int SeenBelow(FieldView view)
    {
        const int Feet = 16;
        int met = view.chr == hero.plyIdx ? hero.SomebodyAhead(Facing.Down) : -1;
        return (met < 0 ? CellSize : Math.Clamp((int)app.gchr[met].atr_size_y, CellSize, 2 * CellSize)) - Feet;
    }

    /// <summary>
    /// There the field's buttons, too, would lie over whoever stands at the rim, and over ways out, and no finger could reach them. The view makes
    /// room when the hero comes close.
    /// </summary>
    int HiddenByButtons(FieldView view)
    {
        const int Close = 2 * CellSize, Enough = 2 * CellSize;      // of a long picture a piece is enough
        int hidden = 0;
        for (int num = 0; num < chars.eveChrCnt; num++)
        {
            FieldCharacter chr = app.gchr[num];
            if (hero.IsInTheWay(num)) MakeRoom(chr.x, chr.y, Math.Min((int)chr.atr_size_x, Enough), chr.atr_size_y);
        }
        foreach (Warp way in worp.AsSpan(0, worp_chr_cnt))
            if (way.flg != WarpSource.None) MakeRoom(Beside(way.x, way.atr_size_x, Hero.x), Beside(way.y, way.atr_size_y, Hero.y), CellSize, CellSize);
        return hidden;

        void MakeRoom(int x, int y, int width, int height)
        {
            if (Math.Abs(x - Hero.x) > Close || Math.Abs(y - Hero.y) > Close) return;
            hidden = Math.Max(hidden, hud.CoveredByButtons(x - view.now_x + view.ofs_x - sys.screen_ofx,
                y - view.now_y + view.ofs_y - sys.screen_ofy, width, height));
        }

        static int Beside(int start, int size, int here) => Math.Clamp(here, start, start + size - CellSize);       // of a wide way the cell next to him
    }

    void FitToWindow(FieldView view)
    {
        int views = hensu[hensu_view_cnt] != 0 ? 2 : 1, width = sys.screen_width / views;
        if (view.put_dot_size_x != width || view.put_dot_size_y != sys.screen_height) view.next_sroll_init = Math.Max(view.next_sroll_init, 1);
        (view.put_dot_size_x, view.put_dot_size_y) = (width, sys.screen_height);
        view.ofs_x = views == 2 && view == v2_scr[1] ? view.put_dot_size_x : 0;
    }

    /// <summary>Where the view lies when it has a cell in its middle, as far as its room allows. A room that is smaller lies in the middle itself.</summary>
    (int, int) Centred(FieldView view, int x, int y) =>
        (Centred(x, view.put_dot_size_x, view.min_x, view.max_x), Centred(y, view.put_dot_size_y, view.min_y, view.max_y));

    int Centred(int at, int size, int min, int max)
    {
        at += CellSize / 2 - size / 2;
        if (InTheWorld || flags[flg_free_view] != 0) return at;
        return max - min <= size ? min + (max - min - size) / 2 : Math.Clamp(at, min, max - size);
    }

    /// <summary>Towards where the view should be, no slower than whom it follows.</summary>
    void Glide(FieldView view)
    {
        const int Hurry = 16;
        hurries = somebodySpeaks || hurries && view.y != view.now_y;
        int speed = hurries ? Hurry : Math.Max(CellSize / chars.cel_move_cnt, (int)app.gchr[view.chr].spd);
        bool jumps = view.next_sroll_init > 0 || flags[flg_view_camera] != 0 || flags[flg_screen_fill] != 0
            || Math.Abs(view.now_x - view.x) > LongestGlide || Math.Abs(view.now_y - view.y) > LongestGlide;
        if (view.next_sroll_init > 0) view.next_sroll_init--;
        (view.x, view.y) = jumps ? (view.now_x, view.now_y) : (Toward(view.x, view.now_x, speed), Toward(view.y, view.now_y, speed));
    }

    static int Toward(int from, int to, int step) => from + Math.Clamp(to - from, -step, step);

    /// <summary>A hero who stands near the rim of the world is put to the same place at its other end.</summary>
    void RoundTheWorld()
    {
        int x = Hero.x, y = Hero.y;
        if (!Hero.Arrived) return;
        int moveX = AcrossTheSeam(x, map_size_x * CellSize), moveY = AcrossTheSeam(y, map_size_y * CellSize);
        if (moveX == 0 && moveY == 0) return;
        Chars.FieldCharacters.PutDown(Hero, x + moveX, y + moveY, Hero.muki);
        gctrl_char_view_change(hero.plyIdx);
    }

    static int AcrossTheSeam(int at, int size) => at < Seam ? size - 2 * Seam : at > size - Seam ? 2 * Seam - size : 0;

    /// <summary>Pace of that view.</summary>
    int view_spd;

    /// <summary>Nobody wants to look at half a world that passes by: a long way begins shortly before its end.</summary>
    void CutShort()
    {
        const int Long = 40 * CellSize, Shown = 10 * CellSize;
        int x = view_object_x - view_x, y = view_object_y - view_y, way = Math.Max(Math.Abs(x), Math.Abs(y));
        if (way > Long) (view_x, view_y) = (view_object_x - x * Shown / way, view_object_y - y * Shown / way);
    }

    /// <summary>A frame of a view that a script moves from place to place.</summary>
    public void view_scrl_ctrl()
    {
        if (talk.scr_msg_wait != MessageWait.Moves && !talk.mov_next_flg) return;
        if ((chars.WalkOf(WalkList.Scroll) ?? chars.WalkOf(WalkList.View)) is not { } walk) return;
        if (flags[flg_screen_fill] != 0) (view_x, view_y) = (view_object_x, view_object_y);
        if (view_x != view_object_x || view_y != view_object_y)
        {
            view_x = Toward(view_x, view_object_x, view_spd);
            view_y = Toward(view_y, view_object_y, view_spd);
            return;
        }
        if (walk.wait_time > 0)
        {
            walk.wait_time = talk.IsSkipped ? 0 : walk.wait_time - 1;
            return;
        }
        if (walk.pos_idx == walk.pos_cnt)
        {
            if (walk.Loops) walk.pos_idx = 0;
            else chars.move_chr_kill(walk.chr);
            return;
        }
        ref WalkStep step = ref walk.steps[walk.pos_idx++];
        (view_object_x, view_object_y) = walk.chr == WalkList.Scroll ? Centred(scr, step.pos_x, step.pos_y) : (step.pos_x, step.pos_y);
        bool seen = flags[flg_screen_fill] == 0;        // in the dark nobody waits for a way that can't be seen
        if (step.jmp || !seen) (view_x, view_y) = (view_object_x, view_object_y);
        else CutShort();
        (view_spd, walk.wait_time) = (step.spd, step.wait);
    }
}
