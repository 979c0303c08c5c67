// Weather over the map: leaves that fall, mist, and storms. places.txt says in which rooms there is any.
namespace Tollmire.Field.Map;

sealed class Weather(gameSystem game) : Subsystem(game)
{
    /// <summary>Kinds of weather beside what simply falls, and the frames from one falling thing or cloud to the next.</summary>
    const int Mist = 2, Storms = 3, Pause = 600;

    /// <summary>A pixel in the speeds of things.</summary>
    const int Pixel = 65535;

    /// <summary>Something over the map, at a map pixel x <see cref="Pixel"/>. Mist pulses in one of eight ways, other things have none.</summary>
    record struct Thing(int Pattern, int X, int Y, int SpeedX, int SpeedY, int Pulse, int Age = 0, int Alpha = 100)
    {
        public Draw.Glider Picture;
    }

    /// <summary>Decoration has luck of its own: a fight after rain is no other one.</summary>
    readonly Random chance = new(8);

    readonly Storm storm = new(game);
    readonly List<Thing> things = new(8);
    int frames, kind;

    /// <summary>The room whose weather this is, and whether it has any in this frame.</summary>
    int room = Nowhere;
    bool isHere;
    const int Nowhere = -1;

    /// <summary>It begins anew.</summary>
    public void Forget() => room = Nowhere;

    int Room => map.map_stop_area_chk(hero.Self.x, hero.Self.y);

    /// <summary>Finds out whether there is any where the hero is. Whoever comes into a room finds it as if it had gone on before.</summary>
    void LookUp()
    {
        int number = app.scr_hensu[hensu_map];
        isHere = false;
        if (number < 1 || app.scr_flg[flg_frozen] != 0) return;
        short[] rooms = data.top_obj_make_area_tbl[number - 1];
        isHere = Array.IndexOf(rooms, (short)Room, 1) > 0;
        if (Room == room) return;
        (room, kind, frames) = (Room, rooms[0], 0);
        things.Clear();
        storm.Forget();
        if (!isHere) return;
        for (int age = Pause; age <= 4 * Pause; age += Pause) Make(age);
    }

    /// <summary>A frame of what moves over the current view.</summary>
    public void Draw()
    {
        LookUp();
        if (!isHere) return;
        bool moves = !hud.rireki_disp_flg;
        if (moves)
        {
            frames++;
            if (kind == Storms) storm.Step(frames);
            if (frames % Pause == 0 && storm.IsOver) Make();
        }
        for (int i = things.Count - 1; i >= 0; i--)
        {
            Thing thing = things[i];
            if (moves)
            {
                (thing.X, thing.Y, thing.Age) = (thing.X + thing.SpeedX, thing.Y + thing.SpeedY, thing.Age + 1);
                if (!storm.IsOver) thing.Alpha -= 10;
            }
            int x = map.ScreenX(thing.X / Pixel), y = map.ScreenY(thing.Y / Pixel);
            draw.Glide(ref thing.Picture, x, y, weather: true);
            things[i] = thing;
            if (y >= sys.screen_height * 3 / 2 || thing.Alpha <= 0) things.RemoveAt(i);
            else if (thing.Pulse < 0) draw.draw_ptn_sub2(thing.Pattern, x, y, 200, 200, alpha: thing.Alpha);
            else DrawMist(thing, x, y);
        }
        storm.DrawRain(moves);
    }

    /// <summary>Comes in at the upper edge, or did so some frames ago.</summary>
    void Make(int age = 0)
    {
        int row = chance.Next(8) | (kind == Mist ? 8 : 0);
        int pulse = kind == Mist ? chance.Next(8) : -1, pattern = data.top_obj_make_tbl[row, 1] + (kind == Mist ? 0 : chance.Next(3));
        int x = map.scr.x + data.top_obj_make_tbl[row, 0] + chance.Next(128) - 64, y = map.scr.y - draw.get_ptn_height(pattern) * (kind == Mist ? 1 : 2);
        int speedX = data.top_obj_make_tbl[row, 2], speedY = data.top_obj_make_tbl[row, 3];
        things.Add(new(pattern, x * Pixel + age * speedX, y * Pixel + age * speedY, speedX, speedY, pulse, age));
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
        int from = data.kumo2_ctrl_tbl[thing.Pulse, which, 0], to = data.kumo2_ctrl_tbl[thing.Pulse, which, 1],
            period = data.kumo2_ctrl_tbl[thing.Pulse, which, 2];
        int half = period / 2, time = thing.Age % period;
        return time < half ? from + (to - from) * time / half : to + (from - to) * (time - half) / half;
    }

    /// <summary>Darkens the whole screen in a storm, and tints some rooms.</summary>
    public void DrawOver()
    {
        if (isHere) storm.Darken();
        foreach (int[] row in data.top_half_area_tbl)
        {
            const int Flag = 0, Map = 1, Colour = 2, Opacity = 3, Mode = 4, Rooms = 5;
            if (row[Map] != app.scr_hensu[hensu_map] || row[Flag] >= 0 && app.scr_flg[row[Flag]] == 0 || Array.IndexOf(row, Room, Rooms) < 0) continue;
            draw.Blend(row[Mode]);
            draw.FillScreen(row[Colour] + ((long)(row[Opacity] * 255 / 100) << 24));
            draw.Blend(0);
            break;
        }
    }
}
