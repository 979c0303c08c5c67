// The map of the place where the party is, and how many of its chests are still closed.
namespace Tollmire.Menu;

public sealed class PlaceMapScreen(gameSystem game) : Screen(game)
{
    Text boxes;

    public override Text Title => new("周辺地図", "Area Map");

    public override void Open() => boxes = map.CountBoxes() switch
    {
        (0, _) => new("ここに宝箱はありません。", "There are no chests here."),
        (_, 0) => new("宝箱はすべて開けました。", "All chests are open."),
        (_, 1) => new("宝箱があと１個あります。", "One chest is still closed."),
        var (_, closed) => new($"宝箱があと{draw.get_str_large_num(closed, 1)}個あります。", $"{closed} chests are still closed."),
    };

    public override bool OnlyShows => true;
    public override void Step() { }

    public override void Draw()
    {
        hud.DrawPlaceMap(40, 60, 640, 340);
        draw.Caption(boxes, 360, 410);
    }
}
