// The pictures of the monster book: everybody as in a battle, and the ground on which he is met.
using Tollmire.Draw;

namespace Tollmire.Menu;

/// <summary>
/// Pictures that are loaded when they are asked for; the oldest makes room. The list of the book owns them, and frees them when it closes.
/// </summary>
public sealed class MonsterPictures(gameSystem game) : Subsystem(game)
{
    const int Most = 39, None = -1, Grounds = 1 << 16;

    readonly Sheet[] sheets = [.. Enumerable.Range(0, Most).Select(_ => new Sheet(game))];

    /// <summary>What each of them holds: the image of a monster, or a battlefield; and when it was asked for last.</summary>
    readonly int[] held = Enumerable.Repeat(None, Most).ToArray(), asked = new int[Most];
    int clock;

    public void Ask(int monster) => Load(data.Monster(monster).Image);
    public void AskGround(int battlefield) => Load(Grounds + battlefield);

    void Load(int picture)
    {
        int place = Array.IndexOf(held, picture);
        if (place < 0)
        {
            place = Array.IndexOf(asked, asked.Min());
            held[place] = picture;
            sheets[place].Load(picture < Grounds ? $"mon/mon{picture & 0xFF:D2}p{picture >> 8}" : $"set_{50 + picture - Grounds:D3}");
        }
        asked[place] = ++clock;
    }

    public void Free()
    {
        foreach (Sheet sheet in sheets) sheet.Free();
        held.AsSpan().Fill(None);
    }

    /// <summary>
    /// Draws a monster that breathes, with the middle of its feet at (x, y).
    /// One dot is so many pixels, but it is never higher than <paramref name="highest"/>.
    /// </summary>
    public void Draw(int monster, int x, int y, int dot, int highest)
    {
        const int Drawings = 4, Breath = 16;
        if (Array.IndexOf(held, data.Monster(monster).Image) is not (>= 0 and var place) || sheets[place].Height is not (> 0 and var cell)) return;
        float zoom = Math.Min(dot, (float)highest / cell);
        int drawing = data.Monster(monster).Is(MonsterMark.Box) ? (int)BoxPicture.Open : sys.sysTim / Breath % Drawings;
        sheets[place].Draw(x - cell * zoom / 2, y - cell * zoom, drawing * cell, 0, cell, cell, zoom);
    }

    /// <summary>Draws a piece of a battlefield, in dots as large as in a battle.</summary>
    public void DrawGround(int battlefield, int x, int y, int width, int height)
    {
        const int Dot = 4, Left = 75, Top = 16;
        if (Array.IndexOf(held, Grounds + battlefield) is >= 0 and var place) sheets[place].Draw(x, y, Left, Top, width / Dot, height / Dot, Dot);
    }
}
