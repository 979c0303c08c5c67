// The same finger taps people, boxes and doors, and each of them must answer.
namespace Tollmire.Tests.Field;

sealed partial class TapTour
{
    /// <summary>
    /// Taps everybody to whom one can go from a region, and every way out of it. What happens then is undone by whoever brings the hero back.
    /// </summary>
    public void Try(HashSet<(int X, int Y)> region, int each, Action back)
    {
        int n = 0;
        for (int num = 0; num < play.game.chars.eveChrCnt; num++)
            if (game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, app.gchr[num].x, app.gchr[num].y) == num
                && Near(region, app.gchr[num].x, app.gchr[num].y, app.gchr[num].atr_size_x, app.gchr[num].atr_size_y) && n++ % each == 0)
                Note(TapOn(region, num), $"{app.gchr[num].image_num} at {app.gchr[num].x / Cell},{app.gchr[num].y / Cell}", back);
        for (int i = 0; i < play.game.map.worp_chr_cnt; i++)
            if (play.game.map.worp[i] is { flg: not WarpSource.None } way && Near(region, way.x, way.y, way.atr_size_x, way.atr_size_y) && n++ % each == 0)
                Note(TapOn(region, way), $"way at {way.x / Cell},{way.y / Cell}", back);
    }

    void Note(bool answered, string what, Action back)
    {
        if (answered) Reached++;
        else Missed.Add($"{what} from {At}");
        if (!begun) return;
        play.PastScenes();
        back();
        Calm();
    }

    /// <summary>The last tap has begun an event.</summary>
    bool begun;

    /// <summary>Lies a cell of the region beside a box?</summary>
    static bool Near(HashSet<(int, int)> region, int x, int y, int width, int height) => Before(region, x, y, width, height).Any();

    static IEnumerable<(int X, int Y)> Before(HashSet<(int, int)> region, int x, int y, int width, int height) =>
        from mx in Enumerable.Range(x / Cell, (width + Cell - 1) / Cell)
        from my in Enumerable.Range(y / Cell, (height + Cell - 1) / Cell)
        from beside in Beside((mx, my))
        where region.Contains(beside)
        select beside;

    /// <summary>Somebody is spoken to, or has nothing to say and has the hero before him. A block is pushed, a crate lifted.</summary>
    bool TapOn(HashSet<(int X, int Y)> region, int num)
    {
        FieldCharacter chr = app.gchr[num];
        PutNear(region, chr.x, chr.y, chr.atr_size_x, chr.atr_size_y);
        var (x, y) = (chr.x + chr.atr_size_x / 2, chr.y + chr.atr_size_y / 2);
        if (game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, x, y) != num) return true;        // somebody else stands there, too
        // at the end of a room a button can lie over him: only keys speak to him there
        if (!IsSeen(game.map.ScreenX(x), game.map.ScreenY(y))) return true;
        play.WithGrip(() => Follow(game.map.ScreenX(x), game.map.ScreenY(y)));
        if (chr.lifted) return begun = true;
        return begun || game.hero.SomebodyAhead() == num || chr.char_type == CharacterKind.Block && Beside(At).Contains((chr.x / Cell, chr.y / Cell));
    }

    /// <summary>The hero has come out elsewhere, or stands on a way that leads nowhere now.</summary>
    bool TapOn(HashSet<(int X, int Y)> region, Warp way)
    {
        var cell = Beside(PutNear(region, way.x, way.y, way.atr_size_x, way.atr_size_y)).First(IsWay);
        var (x, y) = OnScreen(cell);
        play.WithGrip(() => Follow(x, y));
        return begun || IsWay(At);
    }

    /// <summary>Taps, and looks on until the hero has come to the end of his way, or something begins.</summary>
    void Follow(float x, float y)
    {
        const int Longest = 600;
        play.TouchDown(x, y);
        begun = false;
        for (int frame = 0, stands = 0; stands < 4 && frame < Longest && !begun; frame++)
        {
            play.Frames();
            if (frame == 2) play.TouchUp(x, y);
            begun = game.script.Scr_lock_chk() || play.Phase != game_phase_field || game.draw.efe_runs;
            stands = play.game.tap.ply_next_pos_x < 0 ? stands + 1 : 0;
        }
        play.TouchUp(x, y);
    }

    /// <summary>Some steps away from a box, where its middle is still seen.</summary>
    (int X, int Y) PutNear(HashSet<(int X, int Y)> region, int x, int y, int width, int height)
    {
        const int Steps = 5;
        var beside = Before(region, x, y, width, height).OrderBy(cell => IsFree(cell) ? 0 : 1).First();
        var start = Spread(beside).Keys.Take(Steps * Steps).Last();     // the nearest come first
        PutTo(Spread(start).ContainsKey(beside) ? start : beside);
        if (!IsSeen(((x + width / 2) / Cell, (y + height / 2) / Cell))) PutTo(beside);
        return beside;
    }
}
