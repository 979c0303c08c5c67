/*
 * Parses effects.txt in one pass, all of it inside the constructor, and leaves the result in
 * Strips, Motes and Effects. The current section decides who takes a line: AddStrip, AddMotes,
 * Begin for a line at the left edge, or Cue for an indented one. Names are looked up among what
 * has been read so far, so strips and motes must stand above the effects that use them. The small
 * parsers at the end throw FormatException, which TextFile.Read gathers with the line number, so
 * one bad line doesn't hide the next.
 */
using System.Globalization;
using Tollmire.Battle.View.Effects;
using Tollmire.Content.Pictures;

namespace Tollmire.Content.Effects;

/// <summary>Reads effects.txt, whose head tells how it is written, and refuses what could not be seen or heard.</summary>
sealed class EffectText
{
    /// <summary>
    /// Longest is in seconds and bounds whatever goes through Seconds: starts, durations, lives of
    /// motes and the length of an effect.
    /// </summary>
    const int MostFlashes = 3, Longest = 10;

    /// <summary>Lengths are written with two digits.</summary>
    const float Rounding = 0.01f;

    static readonly Dictionary<string, EffectReach> reaches = new() { ["each"] = EffectReach.Each, ["once"] = EffectReach.Once, ["2d"] = EffectReach.Screen };
    /// <summary>
    /// The words of the file are the enum's own names in lower case, so a new member can be written
    /// at once, and renaming one breaks the lines that use it. Lookup is exact: "Back" is not
    /// found.
    /// </summary>
    static readonly Dictionary<string, MoveKind> moves = Enum.GetValues<MoveKind>().ToDictionary(move => move.ToString().ToLowerInvariant());
    static readonly Dictionary<string, EffectPlace> places = Enum.GetValues<EffectPlace>().ToDictionary(place => place.ToString().ToLowerInvariant());

    readonly string folder;
    readonly Dictionary<string, int> colours;
    readonly HashSet<string> sounds;

    /// <summary>The effect that the lines below its own are about.</summary>
    EffectPlan effect = null!;

    /// <summary>
    /// Keeps the order of the file, which becomes the numbering of strips in the built table.
    /// </summary>
    public OrderedDictionary<string, Strip> Strips { get; } = [];
    public OrderedDictionary<string, MoteKind> Motes { get; } = [];
    public List<EffectPlan> Effects { get; } = [];

    public EffectText(string file, string palette, string[] pictures, string[] songs)
    {
        folder = Family.Above(file);
        colours = ReadColours(palette);
        // The prefix is cut off because cues name a sound without it; SoundOf puts it back. Each
        // song's name must begin with fx_, as the pattern that gathers them ensures.
        sounds = [.. songs.Select(song => Path.GetFileNameWithoutExtension(song)["fx_".Length..])];
        string section = "";
        TextFile.Read(file, (text, _) =>
        {
            string[] words = TextFile.Words(text);
            if (text[0] == '[') section = text.Trim();
            else if (section == "[strips]") AddStrip(words);
            else if (section == "[motes]") AddMotes(words);
            else if (section != "[effects]") throw new FormatException("a line stands below [strips], [motes] or [effects]");
            else if (text[0] != ' ') Begin(words);
            else if (Effects.Count > 0) Cue(words);
        });
        // Reached only when no line was at fault, since Read throws before this. Otherwise a strip
        // whose line was refused would also be told as one that no line names.
        ContentException.ThrowAll([.. from picture in pictures
            where !Strips.ContainsKey(Path.GetFileNameWithoutExtension(picture))
            select new ContentException(picture, 0, $"no line of {Path.GetFileName(file)} names this strip")]);
    }

    /// <summary>A ramp and its shade, the darkest is 0: gold4.</summary>
    static Dictionary<string, int> ReadColours(string file)
    {
        var found = new Dictionary<string, int>();
        TextFile.Read(file, (text, _) =>
        {
            string[] words = TextFile.Words(text);
            // The first word is the ramp, so shades are numbered one below their column: "gold
            // 402000 806000" gives gold0 = 0x402000 and gold1 = 0x806000.
            for (int shade = 1; shade < words.Length; shade++)
                found[$"{words[0]}{shade - 1}"] = int.Parse(words[shade], NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        });
        return found;
    }

    void AddStrip(string[] words)
    {
        var strip = new Strip(words[0], Whole(words[1], 1, 128), Whole(words[2], 1, 64), Find(words[3], places, "place"));
        if (!File.Exists($"{folder}/{strip.Name}.png")) throw new FormatException($"there is no {strip.Name}.png");
        var (width, height) = Pixels.SizeOf($"{folder}/{strip.Name}.png");
        // The cells lie side by side in a single row: 6 frames of 32 need a picture of exactly 192
        // x 32.
        if ((width, height) != (strip.Cell * strip.Frames, strip.Cell))
            throw new FormatException(
                $"{strip.Name}.png is {width} x {height}, and {strip.Frames} cells of {strip.Cell} make {strip.Frames * strip.Cell} x {strip.Cell}");
        if (!Strips.TryAdd(strip.Name, strip)) throw new FormatException($"{strip.Name} stands here twice");
    }

    void AddMotes(string[] words)
    {
        float Value(int column) => Number(words[column], -1000, 1000);
        int Length(int column) => Whole(words[column], 0, 100);
        var kind = new MoteKind(words[0], Colour(words[1]), Colour(words[2]), Length(3), Length(4),
            Length(5), Value(6), Value(7), Value(8), Value(9), Seconds(words[10]), Seconds(words[11]));
        if (kind.LeastUp > kind.MostUp || kind.ShortestLife > kind.LongestLife || kind.LongestLife == 0)
            throw new FormatException("of two numbers the smaller one comes first");
        if (!Motes.TryAdd(kind.Name, kind)) throw new FormatException($"{kind.Name} stands here twice");
    }

    void Begin(string[] words)
    {
        if (words[0] != "effect")
            throw new FormatException("an effect is written: effect NUMBER each|once|2d LENGTH NAME, and what it does stands indented below it");
        // The words from the fifth on, the NAME, are neither kept nor required. The eight empty
        // lists are filled by the cues below.
        effect = new(Whole(words[1], 0, 5000), Find(words[2], reaches, "way to show an effect"), Seconds(words[3]), [], [], [], [], [], [], [], []);
        if (effect.Length == 0) throw new FormatException("an effect needs a length: the battle waits for its end");
        if (Effects.Exists(other => other.Number == effect.Number)) throw new FormatException($"effect {effect.Number} stands here twice");
        Effects.Add(effect);
    }

    /// <summary>
    /// Adds one indented line to the current effect. A line with too few words runs past the end of
    /// the array, which TextFile.Read reports as a line that ends too early; that is why no count
    /// is checked here.
    /// </summary>
    void Cue(string[] words)
    {
        float start = Seconds(words[1]);
        if (start > effect.Length) throw new FormatException($"this begins when effect {effect.Number} is over");
        // Any first word that isn't listed is taken for the name of a strip, so a strip called
        // "flash" or "tint" could not be played, and a misspelt keyword is reported as an unknown
        // strip.
        effect = words[0] switch
        {
            "motes" => effect with { Motes = [.. effect.Motes, Scattered(words, start)] },
            "flash" => effect with { Flashes = [.. effect.Flashes, new(start, Colour(words[2]), words.Length > 3 ? Whole(words[3], 1, 20) : 1)] },
            "shake" => effect with { Shakes = [.. effect.Shakes, new(start, Seconds(words[2]))] },
            "sound" => effect with { Sounds = [.. effect.Sounds, new(start, SoundOf(words[2]))] },
            "actor" or "target" or "camera" => effect with { Moves = [.. effect.Moves, Move(words, start)] },
            "clip" => effect with { Clips = [.. effect.Clips, new(start, words[2], IsOfActor(words, 3))] },
            "tint" => effect with { Tints = [.. effect.Tints, new(start, Seconds(words[2]), Colour(words[3]))] },
            _ => effect with { Strips = [.. effect.Strips, Played(words, start)] },
        };
        if (effect.Flashes.Length > MostFlashes) throw new FormatException($"an effect flashes {MostFlashes} times at most");
        // "with" made a new plan, and the list still holds the one from before this line; without
        // this step the cue would be lost.
        Effects[^1] = effect;
    }

    MoteCue Scattered(string[] words, float start) =>
        new(Find(words[2], Motes, "kind of motes"), start, Whole(words[3], 1, 100), X(words[4]), X(words[5]), Find(words[6], places, "place"));

    string SoundOf(string name) => sounds.Contains(name) ? "fx_" + name : throw Unknown(name, sounds, "sound");

    /// <summary>Clips and the camera belong to the target, unless "actor" stands behind them.</summary>
    static bool IsOfActor(string[] words, int at) => words.Length > at
        && (words[at] == "actor" ? true : throw new FormatException($"\"{words[at]}\" means nothing here; without \"actor\" it is about the target"));

    /// <summary>
    /// The words are: who, start, seconds, way, then what that way needs. "back" needs nothing
    /// more, so "actor 0.5 0.2 back" is complete and its x and y become 0; only "to" reads a second
    /// number. For the camera, x is an enlargement from 1 to 4.
    /// </summary>
    static MoveCue Move(string[] words, float start)
    {
        Moved what = Enum.Parse<Moved>(words[0], ignoreCase: true);
        MoveKind how = Find(words[3], moves, "way to move something");
        if (what == Moved.Camera && how is MoveKind.To or MoveKind.Turn) throw new FormatException("the camera only leans in, by size, and back");
        // From further away one would see where the battlefield ends.
        float x = how == MoveKind.Back ? 0 : what == Moved.Camera ? Number(words[4], 1, 4) : Number(words[4], -1000, 1000);
        return new(start, Seconds(words[2]), what, how, x, how == MoveKind.To ? Number(words[5], -1000, 1000) : 0,
            ToActor: what == Moved.Camera && how == MoveKind.Size && IsOfActor(words, 5));
    }

    StripCue Played(string[] words, float start)
    {
        Strip strip = Find(words[0], Strips, "strip");
        int arc = 0, trail = 0;
        bool adds = false, fades = false;
        // The first seven words are fixed, and options follow in any order. "arc" and "trail" also
        // take the next word, hence the ++i; if it is missing, the line ends too early.
        for (int i = 7; i < words.Length; i++)
            switch (words[i])
            {
                case "arc": arc = Whole(words[++i], 1, 100); break;
                case "trail": trail = Whole(words[++i], 1, 10); break;
                case "add": adds = true; break;
                case "fade": fades = true; break;
                default: throw new FormatException($"\"{words[i]}\" means nothing here; there are arc, trail, add and fade");
            }
        var cue = new StripCue(strip, start, Number(words[2], 1, 60), Whole(words[3], 1, 100),
            X(words[4]), X(words[5]), Find(words[6], places, "place"), arc, trail, adds, fades);
        // Written lengths are rounded, so a strip that takes 0.583 seconds must still fit an
        // effect of 0.58: 0.583 is below 0.58 + 0.01.
        return start + cue.Seconds <= effect.Length + Rounding ? cue
            : throw new FormatException(string.Create(CultureInfo.InvariantCulture,
                $"{strip.Name} ends after {start + cue.Seconds:0.00} seconds, and effect {effect.Number} after {effect.Length:0.00}"));
    }

    int Colour(string name) => Find(name, colours, "colour");

    static T Find<T>(string name, IReadOnlyDictionary<string, T> all, string what) =>
        all.TryGetValue(name, out T? found) ? found : throw Unknown(name, all.Keys, what);

    static FormatException Unknown(string name, IEnumerable<string> names, string what) => new($"there is no {what} \"{name}\"{Spelling.Hint(name, names)}");

    static int X(string word) => Whole(word, -200, 200);
    static float Seconds(string word) => Number(word, 0, Longest);

    /// <summary>
    /// Judges the value and not the spelling: "3.0" and "1e2" pass as 3 and 100, while "2.5" is
    /// refused.
    /// </summary>
    static int Whole(string word, int least, int most) =>
        Number(word, least, most) is var value && value == (int)value ? (int)value : throw new FormatException($"\"{word}\" is no whole number");

    /// <summary>
    /// The invariant culture makes "0.5" mean the same on every machine, and "0,5" is refused.
    /// "NaN" does parse, but fails both comparisons and is told as out of range.
    /// </summary>
    static float Number(string word, float least, float most) =>
        !float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? throw new FormatException($"\"{word}\" is no number")
            : value >= least && value <= most ? value : throw new FormatException($"{word} is not between {least} and {most}");
}
