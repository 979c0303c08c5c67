// What drifts in the air: snow, seeds, sparks and soap bubbles. drifting.txt says where.
using Tollmire.Data;

namespace Tollmire.Field.Map;

sealed class Drifting(gameSystem game) : Subsystem(game)
{
    /// <summary>Pictures begin here; none is larger than this.</summary>
    public const int FirstPattern = 733;
    const int Largest = 32;

    /// <summary>A place of the screen, in half pixels from its upper left corner, and how far it has come.</summary>
    record struct Flake(int Size, int X, int Y, int Across = 0, int Down = 0);

    /// <summary>Decoration has luck of its own.</summary>
    readonly Random chance = new(9);

    readonly List<Flake> flakes = new(256);
    Drift? kind;

    /// <summary>The area in which it drifts, and where the view was in the last frame.</summary>
    int area = Nowhere, viewX;
    const int Nowhere = -1;

    int Width => 2 * sys.screen_width;
    int Height => 2 * sys.screen_height;

    /// <summary>Whoever comes in finds the air full.</summary>
    public void Forget() => area = Nowhere;

    public void Draw()
    {
        if (app.scr_flg[flg_frozen] != 0) return;
        if (map.v2_scr_idx == 0 && !hud.rireki_disp_flg)
        {
            bool goesOn = LookUp();
            Move(goesOn, Wind());
        }
        foreach (Flake flake in flakes)
        {
            int x = flake.X / 2 - sys.screen_ofx, y = flake.Y / 2 - sys.screen_ofy;
            draw.MoveBy(flake.Across / 2, flake.Down / 2);
            if (map.IsInTheAir(x, y, kind!.Rock)) draw.draw_ptn_sub2(FirstPattern + kind.Picture + flake.Size, x, y);
        }
    }

    /// <summary>
    /// As many as belong on the screen are there.
    /// On the way into a snowfall they begin a screen away, so that it comes by and by. False: no more come in.
    /// </summary>
    bool LookUp()
    {
        const int ScreenArea = 720 * 480;
        FieldCharacter self = hero.Self;
        int here = map.map_stop_area_chk(self.x, self.y);
        bool comesIn = here != area, world = hero.InTheWorld;
        if (comesIn) flakes.Clear();
        area = here;
        Drift? drift = !world ? data.DriftIn(app.scr_hensu[hensu_map], here) : map.snow_area_chk(self.x / CellSize, self.y / CellSize) ? data.Snow : null;
        if (drift == null) return false;
        kind = drift;
        int many = drift.Many * sys.screen_width * sys.screen_height / ScreenArea;
        for (int i = flakes.Count; i < many; i++)
        {
            int size = Size(i), away = comesIn ? 0 : Rises(size) ? Height : -Height;
            flakes.Add(new(size, chance.Next(Width), chance.Next(Height) + away));
        }
        return true;
    }

    /// <summary>Small ones are the most.</summary>
    static int Size(int number) => (number % 6) switch { < 3 => 0, < 5 => 1, _ => 2 };

    /// <summary>Luck takes all of them two half pixels down.</summary>
    bool Rises(int size) => kind!.Down[size] < -2;

    /// <summary>When the view goes aside, all of it stays behind. A jump is no wind.</summary>
    int Wind()
    {
        int moved = map.scr.x - viewX;
        viewX = map.scr.x;
        if (Math.Abs(moved) > CellSize) return 0;
        int speed = !hero.InTheWorld ? 5 : hero.Rides ? 8 : 4;
        return -2 * speed * Math.Sign(moved);
    }

    /// <summary>Who leaves comes in at the other end, from above or below at another place; where it has ended he is gone.</summary>
    void Move(bool goesOn, int wind)
    {
        const int Edge = 2 * Largest;
        for (int i = flakes.Count - 1; i >= 0; i--)
        {
            var (size, fromX, fromY, _, _) = flakes[i];
            int x = fromX, y = fromY;
            x += kind!.Across + chance.Next(3) - 1 + wind;
            y += kind.Down[size] + 2 * chance.Next(3);
            bool aside = x < -Edge || x >= Width, ends = Rises(size) ? y < -Edge : y >= Height;
            if ((aside || ends) && !goesOn)
            {
                flakes.RemoveAt(i);
                continue;
            }
            int across = ends || aside ? 0 : x - fromX, down = ends || aside ? 0 : y - fromY;
            if (ends) (x, y) = (chance.Next(Width), Rises(size) ? Height : -Edge);
            else if (aside) x += x < 0 ? Width + Edge : -Width - Edge;
            flakes[i] = new(size, x, y, across, down);
        }
    }
}
