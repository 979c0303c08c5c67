using System.Globalization;

namespace Tollmire.Content.Sounds;

/// <summary>One clip as its file tells it: the header lines and the sections.</summary>
sealed class Song
{
    /// <summary>A bar is this long on paper. It divides by every number of cells that a bar may hold, and once more.</summary>
    public const int BarTicks = 40320;

    public required string File { get; init; }
    public string Title = "";
    public string Kind = "music";
    public Key Key = new(0, Key.Modes["major"]);
    public (int Beats, int Unit) Metre = (4, 4);
    public double Tempo = 120;
    public double Room = 1;
    public double Loudness = -16;
    public double? Length;
    public readonly List<PartLine> Parts = [];
    public readonly Dictionary<string, Section> Sections = [];
    public List<string> Form = [];

    public bool Loops => Kind == "music";
    public bool Effect => Kind == "effect";

    /// <summary>Beats as the tempo counts them: quarter notes, in 6/8 dotted ones.</summary>
    public double BeatsInBar => Metre == (6, 8) ? 2 : Metre.Beats * 4.0 / Metre.Unit;
    public double BarSeconds => BeatsInBar * 60 / Tempo;

    /// <summary>The numbers of equal cells into which a bar may be cut.</summary>
    public int[] Cells => Metre switch
    {
        (4, 4) => [1, 2, 4, 8, 16, 32],
        (3, 4) => [1, 3, 6, 12],
        (6, 8) => [1, 2, 6, 12],
        (5, 4) => [1, 5, 10],
        _ => [1],
    };
}

sealed record PartLine(string Name, string Instrument, double Level, double Pan, double Room, bool Bass, int Line);

/// <summary>A tonic and the steps above it.</summary>
sealed record Key(int Tonic, int[] Steps)
{
    public static readonly Dictionary<string, int[]> Modes = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11], ["minor"] = [0, 2, 3, 5, 7, 8, 10], ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
        ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10], ["phrygian"] = [0, 1, 3, 5, 7, 8, 10], ["lydian"] = [0, 2, 4, 6, 7, 9, 11],
    };

    public bool Has(int pitch) => Array.IndexOf(Steps, Pitch.Class(pitch - Tonic)) >= 0;

    public int StepAbove(int pitch)
    {
        do pitch++; while (!Has(pitch));
        return pitch;
    }
}

sealed class Section
{
    public required string Name { get; init; }
    public int Bars;
    public Voice? Chords, Dynamics;
    public readonly Dictionary<string, Voice> Voices = [];
}

/// <summary>One part's bars in a section, each a row of cells.</summary>
sealed class Voice
{
    public required string Name { get; init; }
    public bool Lead;
    public int? From;
    public double Volume;
    public readonly List<Bar> Bars = [];
}

sealed record Bar(int Line, IReadOnlyList<Cell> Cells);

/// <summary>A word of a bar, where it begins and how long it is; both in ticks of its bar.</summary>
readonly record struct Cell(string Text, int Start, int Length);

/// <summary>Pitches are numbered by semitones, middle C is 60.</summary>
static class Pitch
{
    public static int Class(int pitch) => (pitch % 12 + 12) % 12;

    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>Reads a letter and its sharp or flat; null when there is none.</summary>
    public static int? Letter(string text, ref int at)
    {
        if (at >= text.Length) return null;
        int letter = "c d ef g a b".IndexOf(char.ToLowerInvariant(text[at]));
        if (letter < 0 || text[at] == ' ') return null;
        at++;
        if (at < text.Length && text[at] == '#') { at++; letter++; }
        else if (at < text.Length && text[at] == 'b') { at++; letter--; }
        return letter;
    }

    /// <summary>Such as "f#4". The octave is always written.</summary>
    public static int? Read(string text, ref int at)
    {
        if (at >= text.Length || !char.IsLower(text[at]) || Letter(text, ref at) is not { } letter) return null;
        if (at >= text.Length || !char.IsDigit(text[at])) return null;
        return letter + 12 * (text[at++] - '0' + 1);
    }

    public static int? Read(string text)
    {
        int at = 0;
        return Read(text, ref at) is { } pitch && at == text.Length ? pitch : null;
    }

    public static string Name(int pitch) =>
        new[] { "c", "c#", "d", "eb", "e", "f", "f#", "g", "ab", "a", "bb", "b" }[Class(pitch)] + (pitch / 12 - 1).ToString(CultureInfo.InvariantCulture);
}

/// <summary>The classes of a chord's tones and of its bass.</summary>
sealed record Chord(int Root, int[] Tones, int Bass)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["7sus4"] = [0, 5, 7, 10],
        ["add9"] = [0, 2, 4, 7], ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["aug"] = [0, 4, 8],
    };

    public static Chord? Read(string text)
    {
        string[] sides = text.Split('/');
        int at = 0;
        if (sides.Length > 2 || !char.IsUpper(text[0]) || Pitch.Letter(sides[0], ref at) is not { } root) return null;
        if (!kinds.TryGetValue(sides[0][at..], out int[]? kind)) return null;
        int bass = root;
        if (sides.Length == 2)
        {
            at = 0;
            if (Pitch.Letter(sides[1], ref at) is not { } named || at != sides[1].Length) return null;
            bass = named;
        }
        return new(Pitch.Class(root), [.. kind.Select(step => Pitch.Class(root + step))], Pitch.Class(bass));
    }

    public bool Has(int pitch) => Pitch.Class(pitch) == Bass || Array.IndexOf(Tones, Pitch.Class(pitch)) >= 0;

    /// <summary>
    /// The n-th tone at or above a pitch. Chords of four notes leave their root out: the bass has it,
    /// and no root rubs against its seventh.
    /// </summary>
    public int Tone(int n, int from)
    {
        for (int pitch = from; ; pitch++)
        {
            int tone = Pitch.Class(pitch);
            if (Array.IndexOf(Tones, tone) < 0 || Tones.Length == 4 && tone == Root) continue;
            if (--n == 0) return pitch;
        }
    }
}
