// The map as it is, small: all its tiles, without people.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>Draws so many cells of the room where the hero is, with so many pixels for each side of a cell.</summary>
    public void DrawSmall(int mx, int my, int columns, int rows, int x, int y, int cell)
    {
        int before = v2_scr_idx, percent = 100 * cell / TilePixels;
        v2_scr_idx = ViewOfHero;
        foreach (Pass pass in (ReadOnlySpan<Pass>)[Pass.Ground, Pass.BelowPeople, Pass.AbovePeople, Pass.Top])
        {
            MoveTiles(pass);
            int texture = draw.all_img[pass == Pass.Ground ? ImageSlot.MapTiles : ImageSlot.MapUpperTiles];
            for (int j = 0; j < rows; j++)
                for (int i = 0; i < columns; i++)
                    if (TileAt(pass, mx + i, my + j) is >= 0 and var tile)
                        draw.SprReqSub(texture, x + cell * i, y + cell * j,
                            tile % TilesInRow * TilePixels, tile / TilesInRow * TilePixels, TilePixels, TilePixels, percent, percent);
        }
        v2_scr_idx = before;
    }

    /// <summary>The view that follows the hero whom the player leads.</summary>
    public int ViewOfHero => hensu[hensu_view_cnt] != 0 && v2_scr[1].chr == hero.plyIdx ? 1 : 0;
}
