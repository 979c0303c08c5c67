namespace Tollmire.Draw;

/// <summary>A picture that belongs to the screen which loads it, in a texture slot of its own. Whoever loads it frees it.</summary>
public sealed class Sheet(gameSystem game) : Subsystem(game)
{
    const int FirstSlot = 161, None = -1;

    int slot = None;

    /// <summary>Loads a picture by its name, in place of the one before. In English one with an "e" in front of its name comes first.</summary>
    public void Load(string name)
    {
        Free();
        if (Array.IndexOf(draw.tex_tbl, null, FirstSlot) is >= 0 and var free) slot = draw.LoadSheet(free, name);
    }

    public void Free()
    {
        draw.deleteTexture(slot);
        slot = None;
    }

    public int Height => draw.tex_getHeight(slot);

    /// <summary>Draws one of its cuts, each of which has four numbers: x, y, width and height.</summary>
    public void Draw(ReadOnlySpan<short> cuts, int cut, int x, int y)
    {
        cuts = cuts.Slice(4 * cut, 4);
        Draw(x, y, cuts[0], cuts[1], cuts[2], cuts[3]);
    }

    /// <summary>Draws a piece of it.</summary>
    public void Draw(float x, float y, int left, int top, int width, int height, float zoom = 1)
    {
        if (slot >= 0) draw.SprReqSubF(slot, x, y, left, top, width, height, zoom, zoom);
    }
}
