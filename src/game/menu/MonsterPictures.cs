// The pictures of the monster book: everybody as in a battle, and the ground on which he is met.
namespace Tollmire.Menu;

/// <summary>
/// Pictures in texture slots of their own, which are loaded when they are asked for; the oldest makes room. The list of the book owns
/// them, and frees them when it closes.
/// </summary>
public sealed class MonsterPictures(gameSystem game) : Subsystem(game)
{
    const int FirstSlot = 161, Slots = 39, None = -1, Grounds = 1 << 16;

    /// <summary>What each slot holds: the image of a monster, or a battlefield; and when it was asked for last.</summary>
    readonly int[] held = Enumerable.Repeat(None, Slots).ToArray(), asked = new int[Slots];
    int clock;

    public void Ask(int monster) => Load(data.Monster(monster).Image);
    public void AskGround(int battlefield) => Load(Grounds + battlefield);

    void Load(int picture)
    {
        int slot = Array.IndexOf(held, picture);
        if (slot < 0)
        {
            slot = Array.IndexOf(asked, asked.Min());
            held[slot] = picture;
            draw.makeTexture_png(FirstSlot + slot, picture < Grounds ? $"mon/mon{picture & 0xFF:D2}p{picture >> 8}" : $"set_{50 + picture - Grounds:D3}");
        }
        asked[slot] = ++clock;
    }

    public void Free()
    {
        for (int slot = 0; slot < Slots; slot++) draw.deleteTexture(FirstSlot + slot);
        held.AsSpan().Fill(None);
    }

    /// <summary>Draws a monster that breathes, with the middle of its feet at (x, y). One dot is so many pixels, but it is never higher than <paramref name="highest"/>.</summary>
    public void Draw(int monster, int x, int y, int dot, int highest)
    {
        const int Drawings = 4, Breath = 16;
        int slot = FirstSlot + Array.IndexOf(held, data.Monster(monster).Image), cell = draw.tex_getHeight(slot);
        if (slot < FirstSlot || cell == 0) return;
        float zoom = Math.Min(dot, (float)highest / cell);
        draw.SprReqSubF(slot, x - cell * zoom / 2, y - cell * zoom, sys.sysTim / Breath % Drawings * cell, 0, cell, cell, zoom, zoom);
    }

    /// <summary>Draws a piece of a battlefield, in dots as large as in a battle.</summary>
    public void DrawGround(int battlefield, int x, int y, int width, int height)
    {
        const int Dot = 4, Left = 75, Top = 16;
        int slot = Array.IndexOf(held, Grounds + battlefield);
        if (slot >= 0) draw.SprReqSubF(FirstSlot + slot, x, y, Left, Top, width / Dot, height / Dot, Dot, Dot);
    }
}
