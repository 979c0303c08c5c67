/*
 * Offers the build one job, which turns effects.txt, once EffectText has checked it, into a binary
 * table and draws a doubled picture of each strip that has a large form. Jobs only gathers names;
 * parsing, checking and drawing wait inside the job's delegate. Write puts bare values one after
 * another, so whoever reads the table must take them in the same order and with the same types.
 */
using System.Text;
using Tollmire.Battle.View.Effects;
using Tollmire.Content.Pictures;

namespace Tollmire.Content.Effects;

/// <summary>The effects of battles: effects.txt beside their strips becomes the one file that the game reads.</summary>
public sealed class EffectFamily : Family
{
    public override string Folder => "effects";
    public override IEnumerable<string> OtherCode => ["src/game/battle/view/effects/EffectTable.cs", "src/content/pictures/Pixels.cs"];

    public override IEnumerable<Job> Jobs(string sources)
    {
        string content = Above(sources), palette = content + "/pictures/palette.txt";
        string folder = content + "/pictures/battle/effects", file = folder + "/effects.txt";
        string[] strips = [.. Files(folder, "*.png")], sounds = [.. Files(content + "/sounds", "fx_*.song")];
        // Only the names of the songs are used, but as inputs their paths enter the job's key: a
        // new or removed fx_ song has the sound cues checked again. EffectText is made inside the
        // lambda, so nothing is parsed while the record holds.
        yield return new(file, [file, palette, .. strips, .. sounds], () => Build(folder, new EffectText(file, palette, strips, sounds)));
    }

    static IEnumerable<Built> Build(string folder, EffectText text) =>
    [
        new(EffectTable.File, Write(text)),
        .. from strip in text.Strips.Values
           where strip.HasLarge
           select new Built(strip.Large + ".png", Doubling.Of(Pixels.Read($"{folder}/{strip.Name}.png"), strip.Cell).ToPng()),
    ];

    static byte[] Write(EffectText text)
    {
        var bytes = new MemoryStream();
        using var to = new BinaryWriter(bytes, Encoding.UTF8);
        // Cues refer to strips and motes by their position in these two lists, so both are written
        // in this very order, ahead of the effects.
        List<Strip> strips = [.. text.Strips.Values];
        List<MoteKind> kinds = [.. text.Motes.Values];
        All(strips, s => Put(s.Name, s.Cell, s.Frames, s.Anchor));
        All(kinds, m => Put(m.Name, m.From, m.To, m.Size, m.Width, m.Height, m.LeastUp, m.MostUp, m.Aside, m.Pull, m.ShortestLife, m.LongestLife));
        All(text.Effects, effect =>
        {
            Put(effect.Number, effect.Reach, effect.Length);
            All(effect.Strips, s => Put(strips.IndexOf(s.Strip), s.Start, s.FramesASecond, s.Plays, s.X, s.Y, s.Place, s.Arc, s.Trail, s.Adds, s.Fades));
            All(effect.Motes, m => Put(kinds.IndexOf(m.Kind), m.Start, m.Count, m.X, m.Y, m.Place));
            All(effect.Flashes, f => Put(f.Start, f.Colour, f.Times));
            All(effect.Shakes, s => Put(s.Start, s.Seconds));
            All(effect.Sounds, s => Put(s.Start, s.Clip));
            All(effect.Moves, m => Put(m.Start, m.Seconds, m.What, m.How, m.X, m.Y, m.ToActor));
            All(effect.Clips, c => Put(c.Start, c.Name, c.OfActor));
            All(effect.Tints, t => Put(t.Start, t.Seconds, t.Colour));
        });
        return bytes.ToArray();

        void All<T>(IReadOnlyCollection<T> things, Action<T> write)
        {
            to.Write(things.Count);
            foreach (T thing in things) write(thing);
        }
        // The runtime type picks the layout: a string with its length before it, four bytes for a
        // float, one for a bool, and a four-byte integer for the rest, enums included. Changing a
        // member from float to int therefore changes the file without a compile error.
        void Put(params object[] values)
        {
            foreach (object value in values)
                switch (value)
                {
                    case string text: to.Write(text); break;
                    case float number: to.Write(number); break;
                    case bool yes: to.Write(yes); break;
                    default: to.Write(Convert.ToInt32(value)); break;
                }
        }
    }
}
