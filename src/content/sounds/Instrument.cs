/*
 * Reads the table of instruments into objects that the renderer looks up by name. ReadAll joins
 * continued lines into one text, Read splits it at '|' into a head and layers, and Layer.Read
 * takes one layer apart; both rely on Pair for words of the form name=value. Wrong words and
 * missing numbers come up as exceptions, which ReadAll turns into one with file and line. In
 * layers, decibels become factors and milliseconds become seconds while reading.
 */
using System.Globalization;

namespace Tollmire.Content.Sounds;

/// <summary>
/// The table uses these names, in capitals or not, so renaming one changes what the table must say.
/// </summary>
enum LayerKind { Saw, Sine, Pulse, Tone, Fm, Modes, Pluck, Noise }

/// <summary>One instrument: what is done to the whole part, and the layers that make each note. Times are in seconds.</summary>
sealed class Instrument
{
    public required string Name { get; init; }
    public int Lowest = 0, Highest = 127;
    /// <summary>
    /// High at 0 means no low-pass, Chorus at 0 no chorus. Strum is the delay from one note of a
    /// chord to the next, Loose scales a random delay of the chord; the table gives both in
    /// milliseconds.
    /// </summary>
    public double Low = 20, High, Chorus, Alive, Swell, Strum, Drift = 2, Loose = 0.005;
    /// <summary>
    /// Legato joins single notes that follow each other without a gap; Tie holds notes that
    /// neighbouring chords share.
    /// </summary>
    public bool Legato, Tie;
    public (double Hertz, double Level, double Q)[] Body = [];
    public readonly List<Layer> Layers = [];

    /// <summary>Reads the table of instruments: one a line, an indented line goes on.</summary>
    public static Dictionary<string, Instrument> ReadAll(string file)
    {
        var all = new Dictionary<string, Instrument>();
        string[] lines = [.. TextFile.Lines(file)];
        for (int i = 0; i < lines.Length;)
        {
            // Kept for messages, because i runs on over the continued lines and an error should
            // name the line where the entry begins, counted from 1.
            int first = i;
            string text = lines[i++];
            while (i < lines.Length && lines[i].StartsWith(' ')) text += lines[i++];
            // Indented lines are joined before this test, so those below a comment line count as
            // part of the comment and are skipped with it.
            if (text.Trim().Length == 0 || text.StartsWith("//", StringComparison.Ordinal)) continue;
            try
            {
                Instrument one = Read(text);
                if (!all.TryAdd(one.Name, one)) throw new FormatException($"{one.Name} stands here twice");
            }
            catch (FormatException e) { throw new ContentException(file, first + 1, e.Message); }
            catch (IndexOutOfRangeException) { throw new ContentException(file, first + 1, "a number is missing"); }
        }
        return all;
    }

    static Instrument Read(string text)
    {
        string[] pieces = text.Split('|');
        string[] head = TextFile.Words(pieces[0]);
        var made = new Instrument { Name = head[0] };
        foreach (string word in head[1..])
        {
            var (name, value) = Pair(word);
            switch (name)
            {
                case "range":
                    // A single pitch without '..' gives one piece, so both ends are the same and
                    // the range is that one note.
                    string[] ends = value.Split("..");
                    made.Lowest = Pitch.Read(ends[0]) ?? throw new FormatException($"'{value}' is no range");
                    made.Highest = Pitch.Read(ends[^1]) ?? throw new FormatException($"'{value}' is no range");
                    break;
                case "legato": made.Legato = value == "1"; break;
                case "tie": made.Tie = value == "1"; break;
                case "alive": made.Alive = Number(value); break;
                case "swell": made.Swell = Number(value); break;
                case "low": made.Low = Number(value); break;
                case "high": made.High = Number(value); break;
                case "drift": made.Drift = Number(value); break;
                case "loose": made.Loose = Number(value) / 1000; break;
                case "strum": made.Strum = Number(value) / 1000; break;
                case "chorus": made.Chorus = Number(value); break;
                // Peaks are parted by ';', their numbers by ',': 300,4,1;900,-3,2 gives two, at
                // 300 and 900 Hz. The level stays in dB, as the filter takes it.
                case "body": made.Body = [.. value.Split(';').Select(b => Numbers(b)).Select(b => (b[0], b[1], b[2]))]; break;
                default: throw new FormatException($"'{word}' is not understood");
            }
        }
        foreach (string piece in pieces[1..]) made.Layers.Add(Layer.Read(TextFile.Words(piece)));
        if (made.Layers.Count == 0) throw new FormatException($"{made.Name} has no layers");
        return made;
    }

    internal static (string Name, string Value) Pair(string word)
    {
        // Splits at the first '='. One at the very start leaves no name and is refused; an empty
        // value passes and is left to the caller.
        int at = word.IndexOf('=');
        return at > 0 ? (word[..at], word[(at + 1)..]) : throw new FormatException($"'{word}' is not understood");
    }

    const int Most = 100_000;

    /// <summary>
    /// The comparison is false for NaN as well, so NaN and the infinities are refused along with
    /// numbers beyond the limit.
    /// </summary>
    internal static double Number(string text) =>
        !double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) ? throw new FormatException($"'{text}' is no number")
            : Math.Abs(value) <= Most ? value : throw new FormatException($"'{text}' is too large");

    internal static double[] Numbers(string text) => [.. text.Split(',').Select(Number)];
}

/// <summary>One sound source of a note.</summary>
sealed class Layer
{
    /// <summary>
    /// The fields start with what holds when the table leaves a word out. Reading does not check
    /// whether a word suits the kind.
    /// </summary>
    public LayerKind Kind;
    public double Gain = 1;

    /// <summary>Rise, decay, level held and release.</summary>
    public double Attack = 0.001, Decay, Sustain = 1, Release = 0.1;

    /// <summary>Sounds that long whatever is written; 0 as written.</summary>
    public double Free;

    /// <summary>Fixed frequency; 0 the note's own.</summary>
    public double At;
    public double DropSemitones, DropTime;
    public double VibratoHertz, VibratoCents, VibratoDelay;

    /// <summary>Low-pass: frequency for a4, how far it follows the note, how much it opens at first and for how long.</summary>
    public double Cut, CutTrack, CutOpen, CutFall = 0.1;

    public int Voices = 1;
    public double VoiceCents, VoiceWidth;

    public double[] Harmonics = [];
    public double Width = 0.5, WidthSway, WidthHertz;
    public double Carrier = 1, Ratio = 1, IndexFrom = 1, IndexTo = 1, IndexFall = 1;
    public (double Ratio, double Gain, double Seconds)[] Modes = [];
    public double Hard = 1, Spot = 0.3, Ring = 2, Damp = 0.4, Soft = 4000;
    public double Band = 1000, BandQ = 1, BandTrack, BandTo, BandTime;

    /// <summary>
    /// 0 dB gives 1, -20 dB gives 0.1.
    /// </summary>
    static double Ratioed(double dB) => Math.Pow(10, dB / 20);

    public static Layer Read(string[] words)
    {
        // TryParse takes digits too, so "3" would pass as a kind without the test for a letter.
        if (!Enum.TryParse(words[0], true, out LayerKind kind) || !char.IsLetter(words[0][0])) throw new FormatException($"'{words[0]}' is no kind of layer");
        var layer = new Layer { Kind = kind };
        foreach (string word in words[1..])
        {
            var (name, value) = Instrument.Pair(word);
            // The value of m has colons in it, which Numbers would refuse, so its own case takes
            // it apart.
            double[] v = name is "m" ? [] : Instrument.Numbers(value);
            // Numbers read through Or may be left out. Those read as v[i] must be there, or the
            // index throws and ReadAll reports that a number is missing.
            double Or(int i, double other) => i < v.Length ? v[i] : other;
            switch (name)
            {
                case "gain": layer.Gain = Ratioed(v[0]); break;
                // The level held is a plain factor, not decibels: 5,200,0.6,300 gives 0.005 s, 0.2
                // s, 0.6 and 0.3 s.
                case "env": (layer.Attack, layer.Decay, layer.Sustain, layer.Release) = (v[0] / 1000, v[1] / 1000, v[2], v[3] / 1000); break;
                case "free": layer.Free = v[0] / 1000; break;
                case "at": layer.At = v[0]; break;
                case "drop": (layer.DropSemitones, layer.DropTime) = (v[0], v[1] / 1000); break;
                case "vib": (layer.VibratoHertz, layer.VibratoCents, layer.VibratoDelay) = (v[0], v[1], v[2] / 1000); break;
                // One number is enough: cut=2000 follows no note, opens by nothing and keeps a
                // fall of 0.1 s.
                case "cut": (layer.Cut, layer.CutTrack, layer.CutOpen, layer.CutFall) = (v[0], Or(1, 0), Or(2, 0), Or(3, 100) / 1000); break;
                case "uni": (layer.Voices, layer.VoiceCents, layer.VoiceWidth) = ((int)v[0], v[1], v[2]); break;
                case "h": layer.Harmonics = [.. v.Select(Ratioed)]; break;
                case "w": (layer.Width, layer.WidthSway, layer.WidthHertz) = (v[0], Or(1, 0), Or(2, 0)); break;
                case "carrier": layer.Carrier = v[0]; break;
                case "ratio": layer.Ratio = v[0]; break;
                case "index": (layer.IndexFrom, layer.IndexTo) = (v[0], v[1]); break;
                case "fall": layer.IndexFall = v[0] / 1000; break;
                case "m":
                    // Each mode is ratio, dB and milliseconds: 1:0:800,2.5:-20:400 gives (1, 1,
                    // 0.8) and (2.5, 0.1, 0.4).
                    layer.Modes = [.. value.Split(',').Select(m => m.Split(':').Select(Instrument.Number).ToArray())
                        .Select(m => (m[0], Ratioed(m[1]), m[2] / 1000))];
                    break;
                case "hard": layer.Hard = v[0]; break;
                case "spot": layer.Spot = v[0]; break;
                case "ring": layer.Ring = v[0]; break;
                case "damp": layer.Damp = v[0]; break;
                case "soft": layer.Soft = v[0]; break;
                case "band": (layer.Band, layer.BandQ, layer.BandTrack) = (v[0], Or(1, 1), Or(2, 0)); break;
                case "to": (layer.BandTo, layer.BandTime) = (v[0], v[1] / 1000); break;
                default: throw new FormatException($"'{word}' is not understood");
            }
        }
        return layer;
    }
}
