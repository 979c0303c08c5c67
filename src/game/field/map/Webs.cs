// Webs over holes: the hero walks on them. Some hold only for a moment after he has stepped there; then he drops with them.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    sealed class Web(int mx, int my, bool lasts, bool sticky)
    {
        public int X => mx;
        public int Y => my;
        public bool Sticky => sticky;

        /// <summary>Its piece of the picture: three rows of three.</summary>
        public int Piece { get; set; }

        /// <summary>Frames since somebody came.</summary>
        public int Age { get; private set; }

        const int Trembles = 4, Wears = 20, Drops = 30, Gone = 40;

        public bool IsGone => Age >= Gone;
        public bool Shakes => Age >= Trembles;
        public bool Worn => Age >= Wears;

        /// <summary>Percent of its size.</summary>
        public int Size => Math.Clamp(100 * (Gone - Age) / (Gone - Drops), 0, 100);

        public void Mend() => Age = 0;

        public void Step(bool steppedOn)
        {
            if (!lasts && !IsGone && (Age > 0 || steppedOn)) Age++;
        }
    }

    readonly Dictionary<int, Web> webs = [];

    static int WebKey(int mx, int my) => my * LargestMap + mx;

    /// <summary>Spans the webs of the map that is entered.</summary>
    void MakeWebs()
    {
        const int OnGround = 0, ForAMoment = 2;
        webs.Clear();
        foreach (int[] row in data.cobweb_data_tbl)
        {
            if (row[0] != hensu[hensu_map]) continue;
            for (int y = row[4]; y < row[4] + row[6]; y++)
                for (int x = row[3]; x < row[3] + row[5]; x++)
                    if (map_data_get(x, y) is var ground && ground < atrWlk[TileKind.Wall]
                        && IsOfKind(ground, TileKind.FirstHole, TileKind.Hole) == (row[1] != OnGround))
                        webs[WebKey(x, y)] = new(x, y, lasts: row[1] != ForAMoment, sticky: row[2] != 0);
        }
        foreach (Web web in webs.Values)
            web.Piece = 3 * Part(WebAt(web.X, web.Y - 1), WebAt(web.X, web.Y + 1)) + Part(WebAt(web.X - 1, web.Y), WebAt(web.X + 1, web.Y));

        static int Part(Web? before, Web? behind) => before == null ? 0 : behind == null ? 2 : 1;
    }

    Web? WebAt(int mx, int my) => webs.Count > 0 && webs.TryGetValue(WebKey(mx, my), out Web? web) && !web.IsGone ? web : null;

    /// <summary>The hero comes through webs at half his pace where they are sticky.</summary>
    public bool cobweb_speed_down_chk(int x, int y) => WebUnder(x, y) is { Sticky: true };

    /// <summary>The web on a cell will drop soon.</summary>
    public bool WebIsWorn(int mx, int my) => WebAt(mx, my) is { Worn: true };

    /// <summary>Monsters are at home on webs. One that has dropped they spin anew before they set foot on it, once nobody falls there.</summary>
    public bool WebCarriesMonster(int mx, int my)
    {
        if (!webs.TryGetValue(WebKey(mx, my), out Web? web)) return false;
        bool holds = !web.IsGone;
        if (!holds && (mx, my) != CellUnder(Hero.x, Hero.y)) web.Mend();
        return holds;
    }

    static (int X, int Y) CellUnder(int x, int y) => ((x + CellSize / 2) / CellSize, (y + CellSize - 1) / CellSize);

    Web? WebUnder(int x, int y)
    {
        var (mx, my) = CellUnder(x, y);
        return WebAt(mx, my);
    }

    /// <summary>A frame in which people may move.</summary>
    public void StepWebs()
    {
        if (webs.Count == 0) return;
        Web? under = Hero.Arrived && flags[flg_vehicle] == 0 ? WebUnder(Hero.x, Hero.y) : null;
        foreach (Web web in webs.Values) web.Step(web == under);
    }

    /// <summary>A web that trembles moves to both sides. One that drops becomes smaller, towards the foot of its cell.</summary>
    void cobweb_draw()
    {
        const int Scale = 4, Shake = 2;
        foreach (Web web in webs.Values)
        {
            int x = ScreenX(CellSize * web.X), y = ScreenY(CellSize * web.Y), lost = CellSize * (100 - web.Size) / 100;
            if (web.IsGone || x <= -CellSize || y <= -CellSize || x >= sys.screen_width || y >= sys.screen_height) continue;
            if (web.Shakes && lost == 0) x += sys.sysTim % 2 == 0 ? -Shake : Shake;
            DrawFieldCut(web.Piece, x + lost / 2, y + lost, Scale * web.Size);
        }
    }

    /// <summary>One of the pictures that lie over the ground, enlarged by so many percent; or no more than its upper rows.</summary>
    public void DrawFieldCut(int cut, int x, int y, int percent = 400, int rows = int.MaxValue)
    {
        ReadOnlySpan<short> at = data.field_ptn.AsSpan(4 * cut, 4);
        draw.SprReqSub(draw.all_img[ImageSlot.Vehicles], x, y, at[0], at[1], at[2], Math.Min(at[3], rows), percent, percent);
    }
}
