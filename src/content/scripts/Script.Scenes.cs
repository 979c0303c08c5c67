// Blocks of a scene: who says what, what the player can answer, and phrases with their words filled in.
namespace Tollmire.Content.Scripts;

public sealed partial class Script
{
    static readonly Dictionary<string, Mood> moods = new()
    {
        ["neutral"] = Mood.Neutral, ["joy"] = new(2, 2), ["anger"] = new(3, 3), ["worry"] = new(4, 4), ["calm"] = new(5, 5),
        ["sad"] = new(6, 4), ["surprise"] = new(7, 6), ["wink"] = new(8, 7), ["resolve"] = new(9, 5), ["doubt"] = new(10, 5),
        ["smile"] = new(1, 9), ["shy"] = Mood.Shy,
    };

    /// <summary>
    /// Turns lines into statements, and calls itself through the answers for what stands below
    /// them. Not every line makes a statement of its own: an else goes into the if before it, a
    /// lone dash into the open question, and quest turns into the Quests just before when both are
    /// equally quiet.
    /// </summary>
    List<Statement> Block(List<SourceLine> lines)
    {
        var block = new List<Statement>();
        foreach (SourceLine line in lines)
        {
            if (line.First == "else") Else(line, block);
            else if (line.Words is ["-"])
            {
                // Answers without a text of their own ask about what was said before.
                if (block.LastOrDefault() is not Say { Text: null } question)
                    block.Add(question = new Say(line.Where, null, Mood.Neutral, null, null, []));
                // Here 'question' is either the textless Say that ended the block or the one just
                // added. Dashes in a row therefore share one question, and any other statement
                // between them begins a new one.
                question.Answers.Add(AnswerOf(line));
            }
            else if (Statement(line) is var made && made is [Quests next] && block.LastOrDefault() is Quests before && next.Quiet == before.Quiet)
                before.Turns.AddRange(next.Turns);
            else block.AddRange(made);
        }
        // These questions grow line by line, so their answers can be counted only now. Speech has
        // already checked those with a text.
        foreach (Statement statement in block)
            if (statement is Say { Text: null } question) CheckAnswers(question.Where, question.Answers);
        // Needs the whole block, since it looks at what follows each battle.
        StaySilent(block);
        return block;
    }

    /// <summary>
    /// Music comes back after a battle, but not for the moment until the scene changes it. Whoever wants silence there has it already,
    /// and what was heard before the battle stays remembered.
    /// </summary>
    static void StaySilent(List<Statement> block)
    {
        for (int k = 0; k < block.Count; k++)
        {
            if (block[k] is not Battle battle) continue;
            // Passes over statements that may stand between the battle and the change of music. At
            // the end of the block the search finds nothing, and the music comes back as usual.
            int next = block.FindIndex(k + 1, statement => statement is not (Set or Presence or Dark or Fade { Away: true }));
            if (next < 0 || block[next] is not Music music) continue;
            battle.StaysSilent = true;
            // The silent battle already leaves the music off, so the statement would only repeat
            // it. Battle, set, music off becomes battle, set; music with another number stays and
            // starts there. What is removed lies behind k, so the loop misses nothing.
            if (music.Number == Music.Off) block.RemoveAt(next);
        }
    }

    void Else(SourceLine line, List<Statement> block)
    {
        // Once Otherwise is filled the chain is closed: a second else, or an "else if" after the
        // else, ends here too. "else if" only adds a way and leaves the chain open.
        if (block.LastOrDefault() is not If { Otherwise: null } before) throw line.Where.Fault("an else without its if");
        var words = new LineWords(line);
        words.Take("else");
        if (words.Has("if")) before.Ways.Add(new Way(ReadCondition(words), Inside(line)));
        else before.Otherwise = Inside(line);
        words.End();
    }

    Answer AnswerOf(SourceLine line)
    {
        if (line.First != "-" || line.Text == null) throw line.Where.Fault("only answers can stand under a text:  - \"Yes.\" 「はい」");
        if (line.Words.Count > 1) throw line.Where.Fault("an answer is a dash and a text, nothing else");
        return new Answer(line.Text, Block(line.Block));
    }

    static void CheckAnswers(Spot where, List<Answer> answers)
    {
        // None is allowed, because Speech also passes plain texts through here.
        if (answers.Count is 1 or > 3) throw where.Fault("a question has two or three answers");
    }

    Say Speech(SourceLine line)
    {
        var words = new LineWords(line);
        Speaker? who = words.Any ? WhoSpeaks(words.Take(), line.Where) : null;
        Mood mood = Mood.Neutral;
        string? side = null;
        bool shuffled = false, hurried = false;
        while (words.Any)
        {
            // The words may come in any order, and a later one replaces an earlier one of its
            // kind. A slash changes only the mouth: 'calm / joy' has the eyes of calm and the
            // mouth of joy. A full mood after that would replace both.
            string word = words.Take([.. moods.Keys, "unseen", "left", "right", "shuffled", "hurried", "/"]);
            if (word == "shuffled") shuffled = true;
            else if (word == "hurried") hurried = true;
            else if (word is "unseen" or "left" or "right") side = word;
            else mood = word == "/" ? mood with { Mouth = moods[words.Take(moods.Keys)].Mouth } : moods[word];
        }
        // Whatever stands below a speech must be an answer; AnswerOf refuses other lines.
        List<Answer> answers = [.. line.Block.Select(AnswerOf)];
        CheckAnswers(line.Where, answers);
        if ((shuffled || hurried) && answers.Count == 0) throw line.Where.Fault($"{(shuffled ? "shuffled" : "hurried")}: but there are no answers");
        return new Say(line.Where, who, mood, side, line.Text, answers) { Shuffled = shuffled, Hurried = hurried };
    }

    Speaker WhoSpeaks(string name, Spot where) => PlateOf(name) ?? throw where.Fault(Stage.Things.ContainsKey(name)
        ? $"which name plate does {name} have? Write at the top, for example: {name} is woman"
        : opponents.Contains(name) ? $"{name} has no name plate: give it a spare one in people.txt, and a speaker with its number in names.txt"
        : $"nobody is called '{name}'{Spelling.Hint(name, Names.Speakers.Keys.Concat(Stage.Things.Keys))}");

    /// <summary>old-woman-by-the-well has the plate of old-woman.</summary>
    internal Speaker? PlateOf(string name)
    {
        // An alias counts for the full name only. Then the name loses its last part until a
        // speaker fits, so the longest match wins: old-woman-by-the-well, old-woman-by-the,
        // old-woman-by, old-woman. Without a hyphen LastIndexOf gives -1, Max makes it 0, and the
        // empty name ends the loop.
        for (string shorter = speaksAs.GetValueOrDefault(name, name); shorter != ""; shorter = shorter[..Math.Max(0, shorter.LastIndexOf('-'))])
            if (Names.Speakers.TryGetValue(shorter, out Speaker? speaker)) return speaker;
        return null;
    }

    /// <summary>The statements of a phrase with the given words in their places.</summary>
    internal List<Statement> Use(string name, Spot where, params IEnumerable<string> given) =>
        Use(name, where, [.. given.Select(word => new Text(Wide(word), word))]);

    internal List<Statement> Use(string name, Spot where, List<Text> given)
    {
        if (!phrases.TryGetValue(name, out Phrase? phrase)) throw where.Fault($"the common script has no phrase {name}");
        if (given.Count != phrase.Parameters.Count) throw where.Fault($"write: {name} {string.Join(' ', phrase.Parameters)}");
        // Add gives false while the same phrase is still being read further out, directly or
        // through other phrases. The finally below takes the name out again even after a fault, so
        // that later uses aren't mistaken for a circle.
        if (!inUse.Add(name)) throw where.Fault($"the phrase {name} uses itself, and would never end");
        var table = phrase.Parameters.Zip(given).ToDictionary(pair => pair.First, pair => pair.Second);
        try { return Block(table.Count == 0 ? phrase.Lines : [.. phrase.Lines.Select(line => Filled(line, table))]); }
        finally { inUse.Remove(name); }
    }

    /// <summary>Phrases whose lines are being read.</summary>
    readonly HashSet<string> inUse = [];

    /// <summary>
    /// Makes a filled copy, blocks included, and leaves the phrase's own lines as they are for the
    /// next use. A word is replaced only if it equals a parameter as a whole, and by the English
    /// form; within a text {parameter} is replaced in the form of each language. Where is kept, so
    /// faults point into the phrase.
    /// </summary>
    static SourceLine Filled(SourceLine line, Dictionary<string, Text> table) =>
        new(line.Where, line.Indent, [.. line.Words.Select(word => table.TryGetValue(word, out Text given) ? given.En : word)],
            line.Text?.Changed((text, language) => table.Aggregate(text, (done, pair) =>
                done.Replace($"{{{pair.Key}}}", language == Language.Japanese ? pair.Value.Ja : pair.Value.En))))
        { Block = [.. line.Block.Select(inner => Filled(inner, table))] };

    /// <summary>
    /// Moves ASCII digits to their full-width forms for Japanese text, '0' (U+0030) to U+FF10, and
    /// keeps all other characters.
    /// </summary>
    internal static string Wide(string text) => string.Concat(text.Select(c => char.IsAsciiDigit(c) ? (char)(c + 0xFEE0) : c));
}
