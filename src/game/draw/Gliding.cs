// How far what is drawn has moved on the screen since the last picture. The window shows it half-way there first: so the field glides.
namespace Tollmire.Draw;

/// <summary>Where something was drawn last, and in which step. Whoever draws what goes its own way over the field keeps one for it.</summary>
public record struct Glider(int Step, int X, int Y);

public sealed partial class DrawLayer
{
    /// <summary>Whoever is a cell away was put down there, and doesn't glide.</summary>
    const int Cell = 64;

    /// <summary>The way of the ground, and that of what is drawn now, in pixels of the screen.</summary>
    Point2D ground;
    public Point2D Way { get; private set; }

    /// <summary>The step that showed the ground last, and whether the field glides from its place in the step before this one.</summary>
    int groundSeen;
    bool glides;

    /// <summary>The ground has moved, or somebody on it: that is worth a second picture.</summary>
    public bool FieldMoves { get; private set; }

    /// <summary>From now on a field is drawn, until its layer is closed. Its ground has come so far.</summary>
    public void GlideOver(Point2D moved)
    {
        glides = groundSeen == input.Steps - 1 && IsNear(moved);
        ground = glides ? moved : default;
        groundSeen = input.Steps;
        LieOnGround();
        WidenClip(Cell / 2);            // half-way, more is seen of what lies at the edges
        FieldMoves |= Way != default;
    }

    /// <summary>What is drawn from now on lies on the ground.</summary>
    public void LieOnGround() => Way = ground;

    /// <summary>What is drawn from now on goes its own way, and is here now. Who has just come goes with the ground.</summary>
    /// <param name="weather">Rain or snow: without a graphics card they aren't worth a second picture when nothing else moves.</param>
    public void Glide(ref Glider glider, int x, int y, bool weather = false)
    {
        Point2D own = new(x - glider.X, y - glider.Y), step = weather ? own : new(own.x - ground.x, own.y - ground.y);
        Way = glides && glider.Step == input.Steps - 1 && IsNear(step) ? own : ground;
        glider = new(input.Steps, x, y);
        FieldMoves |= !weather && Way != default;
    }

    static bool IsNear(Point2D way) => Math.Abs(way.x) < Cell && Math.Abs(way.y) < Cell;

    void StopGliding() => (ground, Way, glides) = (default, default, false);
}
