// The picture of the world, and on it what the party knows: places, its vehicles, itself, and where it is to go.
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>The upper edge of the picture, wherever it stands.</summary>
    const int WorldTop = 54;

    /// <summary>Something that the party is on, in its own words, and the points to which it leads.</summary>
    readonly record struct Errand(string[] Words, int[] Points);

    /// <summary>What leads somewhere, the newest first; or else the newest of all. Each has its turn below the map.</summary>
    Errand[] errands = [];

    /// <summary>When the first turn began.</summary>
    int errandsSince;

    /// <summary>The points of all of them.</summary>
    int[] goals = [];

    /// <summary>The one that is told, and whose goals are bright.</summary>
    Errand Told => errands[(sys.sysTim - errandsSince) / (6 * App.AppFrame.FPS) % errands.Length];

    /// <summary>Loads the picture. Whoever shows it gives it back with <see cref="ForgetWorldMap"/>.</summary>
    public void world_map_show_init()
    {
        LoadWorld();
        short newest = (short)menu.get_now_quest();
        app.scr_hensu[hensu_world_quest] = newest;
        errandsSince = sys.sysTim;
        errands =
        [
            .. Goals().Where(goal => goal.Point >= 0 && goal.Point < data.world_point_tbl.Length)
                .Reverse().DistinctBy(goal => goal.Point)       // it belongs to the last that leads there
                .GroupBy(goal => goal.Quest, goal => goal.Point)
                .OrderByDescending(errand => errand.Key)
                .Select(errand => new Errand(WordsOf(errand.Key), [.. errand])),
        ];
        goals = [.. errands.SelectMany(errand => errand.Points)];
        if (errands.Length == 0) errands = [new(WordsOf(newest), [])];
    }

    string[] WordsOf(short quest) => quest < 0 ? [] : [.. data.quest_setumei_tbl[quest].Select(line => talk.get_pname_chg(Say(line)))];

    /// <summary>Where the story's quests go on, and what scripts point at for those that have no single place.</summary>
    IEnumerable<(int Point, short Quest)> Goals()
    {
        const int OtherGoal = 45;
        short[] running = [.. menu.CurrentQuests], roaming = Array.FindAll(running, quest => data.quest_place[quest] == 0);
        if (roaming.Length == 0) roaming = running;
        short first = roaming.FirstOrDefault((short)-1), last = roaming.LastOrDefault((short)-1);
        foreach (short quest in running) yield return (data.quest_place[quest] - 1, quest);
        yield return (app.scr_hensu[hensu_map_goal], last);
        yield return (app.scr_hensu[hensu_second_goal] - 1, first);
        if (app.scr_hensu[hensu_other_goal] != 0) yield return (OtherGoal, last);
    }

    /// <summary>Loads the picture alone.</summary>
    public void LoadWorld() => draw.image_ptn_set_name_png("set", ImageSlot.WorldMap, data.world_map_img_tbl[0]);

    public void ForgetWorldMap() => draw.image_delete(ImageSlot.WorldMap);

    /// <summary>Draws the picture with its left edge at x, and below it what the party is on.</summary>
    public void world_map_show(int x)
    {
        DrawWorld(x);
        string[] words = Told.Words;
        for (int line = 0; line < words.Length; line++) draw.Caption(words[line], 360, 348 + 28 * line);
    }

    /// <summary>The picture alone, with room for a text below it.</summary>
    public void DrawWorld(int x)
    {
        draw._drawImageNum(ImageSlot.WorldMap, x, WorldTop);
        draw.Rule(8, 332);
    }

    /// <summary>The party has been to a place; towns are the first ones.</summary>
    public bool HasSeen(int point)
    {
        if (point >= data.map_bit_tbl.Length) return Seen(point);
        foreach (short visit in data.map_bit_tbl[point])
            if (Seen(visit)) return true;
        return false;

        bool Seen(int visit) => visit is >= 0 and < Towns && sys.sint_bit_get(app.scr_hensu, hensu_town_visit_bits, Towns / 16, visit + 1) != 0;
    }

    const int Towns = 48;

    /// <summary>Towns count from 1 on here; ways into other places have higher numbers.</summary>
    public void MarkTown(int town, bool seen)
    {
        if (town is >= 1 and <= Towns) sys.sint_bit_set(app.scr_hensu, hensu_town_visit_bits, Towns / 16, town, seen ? 1 : 0);
    }

    /// <summary>The party is to go there: a castle lies in its city.</summary>
    public bool IsGoal(int point)
    {
        foreach (int goal in goals)
            if (data.world_point_tbl[goal].AsSpan(0, 2).SequenceEqual(data.world_point_tbl[point].AsSpan(0, 2))) return true;
        return false;
    }

    /// <summary>Its name is read. What has no mark of its own lies within another place, and is named while one is sent there.</summary>
    public bool IsNamed(int point) => data.world_point_tbl[point][2] < 0 ? goals.Contains(point) : HasSeen(point) || IsGoal(point);

    /// <summary>Marks a place of the picture.</summary>
    public void MarkPlace(int point, int x, int light = 100)
    {
        int[] place = data.world_point_tbl[point];
        if (place[0] >= 0 && place[1] >= 0 && place[2] >= 0) DrawMark(data.point_col_tb[place[2]], x + place[0] + 1, WorldTop + place[1], light);
    }

    /// <summary>A ring grows out of a place again and again, and ends with the picture: here it is.</summary>
    public void RingPlace(int point, int x) => Ring(x + data.world_point_tbl[point][0] + 1, WorldTop + data.world_point_tbl[point][1], x);

    /// <summary>The same round a cell of the world.</summary>
    public void RingCell(Point2D cell, int x)
    {
        var (atX, atY) = OnWorld(CellSize * cell.x + CellSize / 2, CellSize * cell.y + CellSize / 2);
        Ring(x + atX, WorldTop + atY, x);
    }

    void Ring(int atX, int atY, int x)
    {
        const int Widest = 30, Growth = 2, Thick = 2;
        int picture = draw.all_img[ImageSlot.WorldMap], width = draw.tex_getWidth(picture), height = draw.tex_getHeight(picture);
        int radius = Growth * (sys.sysTim % (Widest / Growth + 1));
        draw.req_flush();
        draw.g2d_req_init(1, x, WorldTop, width, height, x + width / 2, WorldTop + height / 2);
        for (int line = 0; line < Thick; line++) draw.drawCirclePoly(radius + line, radius + line, atX, atY, Palette.White);
        draw.req_flush();
        draw.g2d_req_init(1);
    }

    /// <summary>
    /// Writes the name of a place beside its mark, over whatever is there, but not beyond the picture.
    /// Where towns stand alone, names have other places.
    /// </summary>
    public void NamePlace(int point, int x, bool townsAlone = false)
    {
        const int PictureWidth = 470, Edge = 9, Town = 0;
        int[] place = data.world_point_tbl[point];
        short[,] beside = data.world_point_str_pos_tbl;
        int column = townsAlone ? 2 : 0;
        if (place[0] < 0 || place[1] < 0 || place[3] == 0) return;
        using var letters = draw.Letters(japan ? 16 : 20);
        string name = Say(data.world_point_str[point]);
        int half = Edge + draw.str_getWidth(name) / 2, middle = Math.Clamp(place[0] + 1 + beside[point, column], half, PictureWidth - half);
        draw.Inscription(name, x + middle, WorldTop + place[1] + beside[point, column + 1], place[2] == Town ? TextColour.White : TextColour.Yellow);
    }

    /// <summary>The vehicles where they wait, and the goals of the party.</summary>
    public void DrawVehiclesAndGoals(int x)
    {
        const int Dim = 50;
        const int Ship = 254, ShipRocks = 260, Airship = 278, Tub = 279, Goal = 249;
        if (chars.world_flg_ride_map_get(1) != 0 && app.scr_flg[flg_vehicle] != Ride.Ship) DrawVehicle(0, SecondPicture ? ShipRocks : Ship);
        if (chars.world_flg_ride_map_get(2) != 0 && app.scr_flg[flg_vehicle] != Ride.Airship) DrawVehicle(1, Airship);
        if (chars.world_flg_ride_map_get(3) != 0 && app.scr_flg[flg_vehicle] != Ride.Tub) DrawVehicle(2, Tub);
        foreach (int goal in goals)
            DrawMark(Goal + sys.sysTim / 3 % 3, x + data.world_point_tbl[goal][0] + 1, WorldTop + data.world_point_tbl[goal][1],
                Told.Points.Contains(goal) ? 100 : Dim);

        void DrawVehicle(int vehicle, int picture)
        {
            var (atX, atY) = OnWorld(chars.world_ride_pos_get(vehicle, 0), chars.world_ride_pos_get(vehicle, 1));
            DrawMark(picture, x + atX, WorldTop + atY);
        }
    }

    /// <summary>Whoever moves on a map has two pictures, by turns.</summary>
    bool SecondPicture => sys.sysTim / 6 % 2 != 0;

    /// <summary>Marks where the party is, or where it has left the world. The hero is small, and one steers by him: he lies over names, too.</summary>
    public void MarkParty(int x)
    {
        const int Lowest = 324;
        short[] hensu = app.scr_hensu;
        if (hensu[hensu_world_pos] <= 0 || hensu[hensu_world_pos + 1] <= 0) return; // it has not been out there
        var (partyX, partyY) = OnWorld(hensu[hensu_world_pos], hensu[hensu_world_pos + 1]);
        DrawParty(x + partyX, Math.Min(WorldTop + partyY, Lowest));
    }

    /// <summary>The hero, around the point where the party is.</summary>
    void DrawParty(int x, int y)
    {
        const int Party = 255, PartySteps = 261;
        DrawMark(SecondPicture ? PartySteps : Party, x, y);
    }

    /// <summary>Where a map pixel of the world lies on the picture, which leaves the rim of the world out.</summary>
    static (int X, int Y) OnWorld(int x, int y)
    {
        const int Rim = 640;
        const float Across = 470f / (234 * CellSize), Down = 2f / CellSize;
        return ((int)(Across * (x - Rim)) + 1, (int)(Down * (y - Rim)));
    }

    void DrawMark(int pattern, int x, int y, int light = 100) =>
        draw.draw_ptn_center(pattern, x, y - draw.get_ptn_height(pattern) / 2, rgb_alpha: light);
}
