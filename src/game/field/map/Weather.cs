// Weather over the map: things that fall, mist, and storms. A table says in which rooms there is any; today in none.
namespace Tollmire.Field.Map;

sealed class Weather(gameSystem game) : Subsystem(game)
{
    /// <summary>Kinds of weather beside what simply falls, and the frames from one falling thing or cloud to the next.</summary>
    const int Mist = 2, Storm = 3, Pause = 600;

    /// <summary>A pixel in the speeds of things.</summary>
    const int Pixel = 65535;

    /// <summary>A storm gathers, rages and clears.</summary>
    enum Sky { Calm, Gathers, Rages, Clears }

    /// <summary>Something over the map, at a map pixel x <see cref="Pixel"/>. Mist pulses in one of eight ways, other things have none.</summary>
    record struct Thing(int Pattern, int X, int Y, int SpeedX, int SpeedY, int Pulse, int Age = 0, int Alpha = 100);

    readonly List<Thing> things = [];
    int frames, kind;
    Sky sky;
    int skyFrames;

    /// <summary>Another map: the sky is clear.</summary>
    public void Forget()
    {
        things.Clear();
        (frames, sky, skyFrames) = (0, Sky.Calm, 0);
    }

    /// <summary>Is there any where the hero is?</summary>
    bool IsHere()
    {
        int map = app.scr_hensu[hensu_map];
        if (map < 1 || app.scr_flg[flg_frozen] != 0) return false;
        short[] rooms = data.top_obj_make_area_tbl[map - 1];
        kind = rooms[0];
        return Array.IndexOf(rooms, (short)Room(), 1) > 0;
    }

    int Room() => map.map_stop_area_chk(app.gchr[app.plyIdx].x, app.gchr[app.plyIdx].y);

    /// <summary>A frame of what moves over the current view.</summary>
    public void Draw()
    {
        if (!IsHere()) return;
        bool moves = app.rireki_disp_flg == 0;
        if (moves)
        {
            frames++;
            if (kind == Storm) StepSky();
            if (frames % Pause == 0 && sky == Sky.Calm) Make();
        }
        for (int i = things.Count - 1; i >= 0; i--)
        {
            Thing thing = things[i];
            if (moves) thing = thing with { X = thing.X + thing.SpeedX, Y = thing.Y + thing.SpeedY, Age = thing.Age + 1, Alpha = sky == Sky.Calm ? thing.Alpha : thing.Alpha - 10 };
            things[i] = thing;
            int x = map.ScreenX(thing.X / Pixel), y = map.ScreenY(thing.Y / Pixel);
            if (y >= sys.screen_height * 3 / 2 || thing.Alpha <= 0) things.RemoveAt(i);
            else if (thing.Pulse < 0) draw.draw_ptn_sub2(thing.Pattern, x, y, 200, 200, alpha: thing.Alpha);
            else DrawMist(thing, x, y);
        }
    }

    /// <summary>Comes in at the upper edge.</summary>
    void Make()
    {
        int row = sys.srnd() & 7 | (kind == Mist ? 8 : 0);
        int pulse = kind == Mist ? sys.srnd() & 7 : -1, pattern = data.top_obj_make_tbl[row, 1] + (kind == Mist ? 0 : sys.srnd() % 3);
        int x = app.scr.x + data.top_obj_make_tbl[row, 0] + sys.srnd() % 128 - 64, y = app.scr.y - draw.get_ptn_height(pattern) * (kind == Mist ? 1 : 2);
        things.Add(new(pattern, x * Pixel, y * Pixel, data.top_obj_make_tbl[row, 2], data.top_obj_make_tbl[row, 3], pulse));
    }

    void DrawMist(in Thing thing, int x, int y)
    {
        int height = Wave(thing, 1), width = Wave(thing, 2);
        draw.draw_ptn_sub_rgb(thing.Pattern, x - draw.get_ptn_width(thing.Pattern) * width / 200, y - draw.get_ptn_height(thing.Pattern) * height / 200,
            width, height, data.kumo2_col_tbl[Math.Min((int)app.scr_hensu[hensu_map], data.kumo2_col_tbl.Length) - 1], Wave(thing, 0));
    }

    /// <summary>Opacity (0), height (1) or width (2): they go to and fro.</summary>
    int Wave(in Thing thing, int which)
    {
        int from = data.kumo2_ctrl_tbl[thing.Pulse, which, 0], to = data.kumo2_ctrl_tbl[thing.Pulse, which, 1], period = data.kumo2_ctrl_tbl[thing.Pulse, which, 2];
        int half = period / 2, time = thing.Age % period;
        return time < half ? from + (to - from) * time / half : to + (from - to) * (time - half) / half;
    }

    void StepSky()
    {
        bool busy = script.Scr_lock_chk() || app.scr_msg_wait != MessageWait.None;
        Sky next = sky switch
        {
            Sky.Calm when frames % Pause == 0 && !busy && sys.srnd() % 100 < 30 => Sky.Gathers,
            Sky.Gathers when skyFrames == 9 => Sky.Rages,
            Sky.Rages when busy || frames % 300 == 0 && sys.srnd() % 100 < 40 => Sky.Clears,
            Sky.Clears when skyFrames == 19 => Sky.Calm,
            _ => sky,
        };
        skyFrames = next == sky ? skyFrames + 1 : 0;
        sky = next;
    }

    /// <summary>Darkens the whole screen in a storm, and tints some rooms.</summary>
    public void DrawOver()
    {
        if (sky != Sky.Calm && IsHere())
        {
            int tenths = sky switch { Sky.Gathers => skyFrames / 2, Sky.Clears => 5 - Math.Max(skyFrames - 10, 0) / 2, _ => 5 };
            draw.FillScreen((long)(tenths * 255 / 10) << 24);
        }
        foreach (int[] row in data.top_half_area_tbl)
        {
            const int Flag = 0, Map = 1, Colour = 2, Opacity = 3, Mode = 4, Rooms = 5;
            if (row[Map] != app.scr_hensu[hensu_map] || row[Flag] >= 0 && app.scr_flg[row[Flag]] == 0 || Array.IndexOf(row, Room(), Rooms) < 0) continue;
            draw.alpha_mode = (sbyte)row[Mode];
            draw.FillScreen(row[Colour] + ((long)(row[Opacity] * 255 / 100) << 24));
            draw.alpha_mode = 0;
            break;
        }
    }
}
