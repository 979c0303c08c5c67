// How far what is drawn has moved since the last picture. The window shows it half-way there first, so that it glides.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>The ground's number, behind those of everybody who stands on it.</summary>
    public const int Ground = 190;

    /// <summary>Whoever is further away than a cell was put down there: nothing glides.</summary>
    const int Farthest = 64;

    /// <summary>Where somebody was on the screen, in which picture, and how far he had come since the one before it.</summary>
    record struct Spot(int Picture, int X, int Y, int? Height, int Across, int Down);

    readonly Spot[] places = new Spot[Ground + 1];

    /// <summary>Counts the pictures; and the one of whom things are drawn.</summary>
    int picture, mover;

    /// <summary>The way of what is drawn now, in pixels of the screen.</summary>
    public int moved_x { get; private set; }
    public int moved_y { get; private set; }

    /// <summary>What is drawn from now on keeps its place on the screen, or goes by itself.</summary>
    public void MoveBy(int x, int y) => (moved_x, moved_y) = (x, y);
    public void MoveFurther(int x, int y) => MoveBy(moved_x + x, moved_y + y);

    /// <summary>
    /// What is drawn from now on belongs to somebody, or to the ground, at this place of the screen. Where the ground doesn't glide, nobody does.
    /// </summary>
    public void MoveWith(int who, int x, int y)
    {
        ref Spot place = ref places[who];
        if (place.Picture != picture)
        {
            bool seen = place.Picture == picture - 1;
            int across = x - place.X, down = y - place.Y;
            if (!seen || Math.Abs(across) > Farthest || Math.Abs(down) > Farthest) (across, down) = (0, 0);
            if (who != Ground && (!seen || places[Ground].Picture != picture)) (across, down) = Way(Ground);
            place = new(picture, x, y, seen ? place.Height : null, across, down);
        }
        MoveWith(who);
    }

    /// <summary>The same for what hangs over him.</summary>
    public void MoveWith(int who)
    {
        mover = places[who].Picture == picture ? who : Ground;
        (moved_x, moved_y) = Way(mover);
    }

    (int, int) Way(int who) => places[who].Picture == picture ? (places[who].Across, places[who].Down) : (0, 0);

    /// <summary>He is so high above the place that was told: his shadow has been drawn.</summary>
    public void Rise(int height)
    {
        if (places[Ground].Picture != picture) return;
        moved_y += (places[mover].Height ?? height) - height;
        places[mover].Height = height;
    }

    /// <summary>The ground has got other numbers for the same places.</summary>
    public void Renumber(int x, int y) => places[Ground] = places[Ground] with { X = places[Ground].X - x, Y = places[Ground].Y - y };
}
