using System.Numerics;
using Tollmire.Draw;
using Tollmire.Draw.Stage;

namespace Tollmire.Battle.View.Effects;

/// <summary>A small square that flies, changes its colour and shrinks; afterwards it serves for another one.</summary>
sealed class Mote
{
    readonly Material material = new();
    MoteKind kind = null!;
    Ground ground;
    Vector3 origin;
    Vector2 place, speed;
    float age, life;

    public SceneNode Node { get; }
    public bool Free => !Node.Active;

    public Mote() => Node = new SceneNode("mote") { Active = false, Picture = new Picture(material, 1, 1) { Foot = default } };

    /// <summary>Begins somewhere round a place. Chance is a generator for decoration alone.</summary>
    public void Begin(MoteCue cue, in Ground ground, Random chance)
    {
        (kind, this.ground, age) = (cue.Kind, ground, 0);
        origin = ground.Over(ground.At(cue.Place), cue.Y, cue.X);
        place = new(Between(-kind.Width, kind.Width), Between(0, kind.Height));
        speed = new(Between(-kind.Aside, kind.Aside), Between(kind.LeastUp, kind.MostUp));
        life = Between(kind.ShortestLife, kind.LongestLife);
        Node.Active = true;
        Show();

        float Between(float least, float most) => least + (most - least) * chance.NextSingle();
    }

    public void End() => Node.Active = false;

    /// <summary>Goes a frame further, until its life is over.</summary>
    public void Next()
    {
        const float Frame = 1f / Effect.FramesASecond;
        age += Frame;
        speed.Y -= kind.Pull * Frame;
        place += speed * Frame;
        if (age >= life) End();
        else Show();
    }

    /// <summary>On whole art pixels, like everything round it. It begins a pixel larger than it ends.</summary>
    void Show()
    {
        const float Small = 0.4f;
        float share = age / life, size = share < Small ? kind.Size + 1 : kind.Size;
        var (from, to) = (new Rgba(kind.From), new Rgba(kind.To));
        material.Colour = new(Mix(from.r, to.r), Mix(from.g, to.g), Mix(from.b, to.b), 1);
        Node.Scale = new(size * ground.Pixel.X, size * ground.Pixel.Y, 1);
        Node.Place = ground.Over(origin, MathF.Round(place.Y), MathF.Round(place.X));

        float Mix(float one, float other) => one + (other - one) * share;
    }
}
