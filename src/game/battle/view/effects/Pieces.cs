using Tollmire.Draw.Stage;
using Tollmire.Host;

namespace Tollmire.Battle.View.Effects;

/// <summary>What is seen of effects on one layer. All of it is made beforehand and serves again and again; what finds nothing free is not seen.</summary>
sealed class Pieces
{
    readonly PlayedStrip[] strips;
    readonly Mote[] motes;

    /// <summary>Luck that no rule knows of.</summary>
    readonly Random chance = new(1);

    public SceneNode Node { get; } = new("pieces");

    public Pieces(int strips, int motes)
    {
        this.strips = [.. Enumerable.Range(0, strips).Select(_ => new PlayedStrip())];
        this.motes = [.. Enumerable.Range(0, motes).Select(_ => new Mote())];
        foreach (PlayedStrip strip in this.strips) Node.Add(strip.Node);
        foreach (Mote mote in this.motes) Node.Add(mote.Node);
    }

    public void Begin(StripCue cue, in Ground ground, ITexture texture)
    {
        int copy = cue.Trail;
        foreach (PlayedStrip strip in strips)
        {
            if (!strip.Free) continue;
            strip.Begin(cue, ground, texture, copy);
            if (copy-- == 0) return;
        }
    }

    public void Begin(MoteCue cue, in Ground ground, int count)
    {
        foreach (Mote mote in motes)
        {
            if (count == 0) return;
            if (!mote.Free) continue;
            mote.Begin(cue, ground, chance);
            count--;
        }
    }

    public void Next()
    {
        foreach (PlayedStrip strip in strips)
            if (!strip.Free) strip.Next();
        foreach (Mote mote in motes)
            if (!mote.Free) mote.Next();
    }

    public void End()
    {
        foreach (PlayedStrip strip in strips) strip.End();
        foreach (Mote mote in motes) mote.End();
    }
}
