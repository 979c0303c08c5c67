using System.Globalization;
using System.Numerics;

namespace Tollmire.Draw.Stage;

/// <summary>
/// Reads a model: its parts with their pictures, then its clips. A line holds words and numbers; # begins a remark.
/// <code>
/// part body                      hangs on the model; "part wing on body" hangs on another part
///   place 0 0 0                  also: turn x y z in degrees, scale x y z
///   picture mon_24 0.3 0.3       material, width and height; "add" at the end: added to what lies below
///   cut 0 0 0.25 1               left, bottom, right and top of the texture, 1 = all of it
/// clip death hold 1              once, loop or hold; its length in seconds
///   0.5 body scale 1 0.5 1       at half a second; what isn't named stays as the part has it
/// </code>
/// </summary>
public sealed class ModelText
{
    readonly SceneNode model;
    readonly List<Clip> clips = [];
    readonly List<(string Part, float Time, Pose Pose)> keys = [];
    SceneNode? part;
    (string Name, ClipEnd End, float Length)? clip;
    string[] words = [];

    ModelText(string name) => model = new SceneNode(name);

    /// <summary>Throws a <see cref="ModelException"/> with the line that can't be understood.</summary>
    public static SceneNode Read(string name, string text)
    {
        var reader = new ModelText(name);
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            reader.words = line.Split('#')[0].Split((char[])[' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (reader.words.Length == 0) continue;
            try { reader.Line(); }
            catch (FormatException e) { throw new ModelException(number, e.Message); }
        }
        reader.EndClip();
        if (reader.model.Parts.Count == 0) throw new ModelException(number, "the model has no part");
        reader.model.Clips = new ClipPlayer(reader.model, reader.clips);
        return reader.model;
    }

    void Line()
    {
        switch (words[0])
        {
            case "part": BeginPart(); break;
            case "clip": BeginClip(); break;
            case "place" when part != null: part.Place = Vector(1); break;
            case "turn" when part != null: part.Turn = Turn(1); break;
            case "scale" when part != null: part.Scale = Vector(1); break;
            case "picture" when part != null:
                part.Picture = new Picture(new Material { Additive = words[^1] == "add" }, Size(1), Size(2));
                break;
            case "cut" when part?.Picture != null:
                part.Picture = part.Picture with { CutFrom = new(Share(1), Share(2)), CutTo = new(Share(3), Share(4)) };
                break;
            default:
                if (clip == null) throw new FormatException($"\"{words[0]}\" means nothing here");
                Key();
                break;
        }
    }

    void BeginPart()
    {
        if (clip != null) throw new FormatException("parts come before clips");
        SceneNode on = words.Length > 2 && Word(2) == "on" ? Part(Word(3)) : model;
        if (model.Find(Word(1)) != null) throw new FormatException($"there is a part {words[1]} already");
        on.Add(part = new SceneNode(words[1]));
    }

    void BeginClip()
    {
        EndClip();
        part = null;
        ClipEnd end = Word(2) switch
        {
            "once" => ClipEnd.Once,
            "loop" => ClipEnd.Loop,
            "hold" => ClipEnd.Hold,
            _ => throw new FormatException($"\"{words[2]}\" is not once, loop or hold"),
        };
        clip = (Word(1), end, Size(3));
    }

    void Key()
    {
        float time = Number(0);
        SceneNode moved = Part(Word(1));
        if (time < 0 || time > clip!.Value.Length) throw new FormatException("this moment lies outside the clip");
        if (keys.Exists(k => k.Part == moved.Name && k.Time >= time)) throw new FormatException("moments follow each other");
        var pose = new Pose(moved.Place, moved.Turn, moved.Scale);
        for (int i = 2; i < words.Length; i += 4)
            pose = words[i] switch
            {
                "place" => pose with { Place = Vector(i + 1) },
                "turn" => pose with { Turn = Turn(i + 1) },
                "scale" => pose with { Scale = Vector(i + 1) },
                _ => throw new FormatException($"\"{words[i]}\" is not place, turn or scale"),
            };
        keys.Add((moved.Name, time, pose));
    }

    void EndClip()
    {
        if (clip is not var (name, end, length)) return;
        var tracks = new List<Track>();
        foreach (var (moved, _, _) in keys)
            if (!tracks.Exists(track => track.Part == moved)) tracks.Add(TrackOf(moved));
        clips.Add(new Clip(name, end, length, [.. tracks]));
        keys.Clear();
        clip = null;
    }

    Track TrackOf(string moved)
    {
        int count = 0;
        foreach (var key in keys)
            if (key.Part == moved) count++;
        var track = new Track(moved, new (float, Pose)[count]);
        count = 0;
        foreach (var key in keys)
            if (key.Part == moved) track.Keys[count++] = (key.Time, key.Pose);
        return track;
    }

    SceneNode Part(string name) => model.Find(name) ?? throw new FormatException($"there is no part {name}");
    string Word(int i) => i < words.Length ? words[i] : throw new FormatException("the line ends too early");
    Vector3 Vector(int i) => new(Number(i), Number(i + 1), Number(i + 2));
    Quaternion Turn(int i) => SceneNode.Degrees(Number(i), Number(i + 1), Number(i + 2));

    float Size(int i) => Number(i) is > 0 and < 100 and var size ? size : throw new FormatException($"{words[i]} is too small or too large");
    float Share(int i) => Number(i) is >= 0 and <= 1 and var share ? share : throw new FormatException($"{words[i]} is not between 0 and 1");

    float Number(int i) =>
        float.TryParse(Word(i), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number : throw new FormatException($"\"{words[i]}\" is not a number");
}

/// <summary>A model that can't be read, and the line.</summary>
public sealed class ModelException(int line, string reason) : Exception(reason)
{
    public int Line => line;
}
