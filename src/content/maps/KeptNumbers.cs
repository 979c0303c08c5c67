namespace Tollmire.Content.Maps;

/// <summary>
/// Lines that have gone from numbers.txt since it was last committed, and names that have another number now. A line may get another name,
/// but without it the next build would give its number away, and saved games would remember something else. What no commit has was only tried out.
/// </summary>
static class KeptNumbers
{
    readonly record struct Line(string File, string Kind, string Number, string Name);

    public static IEnumerable<ContentException> Lost(string maps)
    {
        string file = "";
        var before = new List<Line>();
        var now = new List<Line>();
        foreach (string line in LastCommit.Ask(maps, "diff", "HEAD", "--relative", "--unified=0",
            "--no-color", "--no-ext-diff", "--no-renames", "--src-prefix=a/", "--", $"*{MapNumbers.FileName}"))
            if (line.StartsWith("--- ")) file = $"{maps}/{line["--- a/".Length..].Trim()}";
            else if (line is ['-' or '+', ..] && !line.StartsWith("+++ ") && TextFile.Words(line[1..]) is [var kind, var number, _, ..] words && kind != "#")
                (line[0] == '-' ? before : now).Add(new(file, kind, number, string.Join(' ', words[2..])));
        return [
            .. from line in before
               where !now.Exists(other => (other.File, other.Kind, other.Number) == (line.File, line.Kind, line.Number))
               group $"{line.Kind} {line.Number}" by line.File into lines
               select new ContentException(lines.Key, 0, (File.Exists(lines.Key) ? $"the line of {string.Join(", ", lines)}" : "this file")
                   + " is gone, and saved games know these numbers: take it back out of version control. What is called by no name any more is called gone"),
            .. from line in before
               from moved in now
               where line.Name != MapNumbers.Gone && (moved.File, moved.Kind, moved.Name) == (line.File, line.Kind, line.Name) && moved.Number != line.Number
               select new ContentException(line.File, LineOf(moved), $"saved games know {line.Name} as {line.Kind} {line.Number}, not {moved.Number}"),
        ];
    }

    /// <summary>The last commit, and the one that is being merged, picked, moved or taken back at this moment.</summary>
    static readonly string[] commits = ["HEAD", "MERGE_HEAD", "CHERRY_PICK_HEAD", "REBASE_HEAD", "REVERT_HEAD"];

    /// <summary>
    /// The lines that these have in the numbers.txt of a map, the last one first. Null where nobody can tell: without version control, and where the maps
    /// are in none, as in an archive of the sources that was unpacked somewhere below another project.
    /// </summary>
    public static IReadOnlyCollection<(string Kind, int Number, string Name)>? Committed(string folder) =>
        LastCommit.Ask(folder, "ls-tree", "--name-only", "HEAD", "../").All(map => map == "") ? null
        : [.. from commit in commits
              from line in LastCommit.Ask(folder, "show", $"{commit}:./{MapNumbers.FileName}")
              let words = TextFile.WordsBeforeRemark(line)
              where words.Length > 2 && int.TryParse(words[1], out _)
              select (words[0], int.Parse(words[1]), string.Join(' ', words[2..]))];

    static int LineOf(Line line) =>
        1 + TextFile.Lines(line.File).ToList()
            .FindIndex(text => TextFile.Words(text) is [var kind, var number, ..] && (kind, number) == (line.Kind, line.Number));
}
