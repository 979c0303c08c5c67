using System.Numerics;
using Tollmire.Draw;
using Tollmire.Draw.Stage;
using Tollmire.Host;

namespace Tollmire.Battle.View.Effects;

/// <summary>A strip while it is seen; afterwards it serves for another one.</summary>
sealed class PlayedStrip
{
    readonly Material material = new();
    StripCue cue = null!;
    Ground ground;
    int frame, copy, size;

    public SceneNode Node { get; }
    public bool Free { get; private set; } = true;

    public PlayedStrip() => Node = new SceneNode("strip") { Active = false, Picture = new Picture(material, 1, 1) };

    /// <summary>Copies follow what flies, each later and fainter than the one before it.</summary>
    public void Begin(StripCue cue, in Ground ground, ITexture texture, int copy)
    {
        (this.cue, this.ground, this.copy, frame, size) = (cue, ground, copy, -1, cue.IsLargeOn(ground) ? 2 : 1);
        (material.Texture, material.Additive, material.CutScale) = (texture, cue.Adds, new(1f / cue.Strip.Frames, 1));
        // All are drawn on their way from the right to the left, so what flies home is turned round.
        Node.Scale = new Vector3(cue.Place == EffectPlace.Home ? ground.Pixel.X : -ground.Pixel.X, ground.Pixel.Y, 1) * cue.Strip.Cell * size;
        Next();
    }

    public void End() => (Free, Node.Active) = (true, false);

    /// <summary>Goes a frame further, until its time is over.</summary>
    public void Next()
    {
        const int Apart = 2;
        const float Rounding = 0.001f;
        float seconds = (++frame - Apart * copy) / (float)Effect.FramesASecond, share = seconds / cue.Seconds;
        Free = share > 1 - Rounding;
        Node.Active = !Free && seconds >= 0;
        if (!Node.Active) return;
        int cell = (int)(seconds * cue.FramesASecond + Rounding) % cue.Strip.Frames;
        material.CutOffset = new((float)cell / cue.Strip.Frames, 0);
        material.Colour = new Rgba(1, 1, 1, (cue.Fades ? 1 - share : 1) / (1 + copy));
        Node.Place = ground.Over(ground.At(cue.Place, share),
            size * cue.Y + 4 * cue.Arc * share * (1 - share) - (Stands ? 0 : cue.Strip.Cell / 2f), size * cue.X);
    }

    /// <summary>It stands on its place; all others have their middle there.</summary>
    bool Stands => cue.Place is EffectPlace.Feet or EffectPlace.Side;
}
