// Where a monster lives: the map of the world, with a ring round each of its places that the party knows.
namespace Tollmire.Menu;

public sealed class HabitatScreen(gameSystem game, int monster) : Screen(game)
{
    const int WorldLeft = 127;

    Point2D[] cells = [];
    int[] places = [];

    public override Text Title => data.monster_name_tbl[monster];

    public override void Open()
    {
        (cells, places) = data.HomesOf(monster);
        // Only places that the party has seen stay; the cells are kept as they come.
        places = Array.FindAll(places, hud.HasSeen);
        hud.LoadWorld();
    }

    /// <summary>
    /// Counterpart to LoadWorld in Open.
    /// </summary>
    public override void Close() => hud.ForgetWorldMap();

    public override bool OnlyShows => true;
    public override void Step() { }

    public override void Draw()
    {
        hud.DrawWorld(WorldLeft);
        // Separate loops keep the layers apart: all marks first, then the rings, and the names
        // last, so that no ring of a neighbouring place covers a name.
        foreach (int place in places) hud.MarkPlace(place, WorldLeft);
        foreach (int place in places) hud.RingPlace(place, WorldLeft);
        foreach (Point2D cell in cells) hud.RingCell(cell, WorldLeft);
        foreach (int place in places) hud.NamePlace(place, WorldLeft);
        // The places are counted after the filter, so a monster with no cells and only unseen
        // places gets the second text.
        draw.Caption(cells.Length + places.Length > 0 ? new Text("このあたりで見かけました。", "Seen around here.")
            : new Text("すみかには、まだ行っていません。", "It lives where you have not been yet."), 360, 376);
    }
}
