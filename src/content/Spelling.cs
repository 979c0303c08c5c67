// What a writer may have meant by a name that nobody has.
namespace Tollmire.Content;

static class Spelling
{
    const int Most = 4;

    /// <summary>"; did you mean high-herb or high-potion?" behind a message, or the advice if no name is like this one.</summary>
    public static string Hint(string word, IEnumerable<string> names, string advice = "")
    {
        string[] like = [.. from name in names.Distinct()
                            let off = name.StartsWith(word + "-") || name.EndsWith("-" + word) ? 1 : Distance(word, name)
                            where off <= Math.Max(1, word.Length / 3)
                            orderby off
                            select name];
        return like.Length > 0 ? $"; did you mean {string.Join(" or ", like.Take(Most))}?" : advice == "" ? "" : "; " + advice;
    }

    /// <summary>How many letters have to be put in, taken out, changed, or swapped with the next.</summary>
    static int Distance(string a, string b)
    {
        int[] before = [], row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            int[] last = row;
            row = new int[b.Length + 1];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                row[j] = Math.Min(Math.Min(last[j], row[j - 1]) + 1, last[j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1));
                if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1]) row[j] = Math.Min(row[j], before[j - 2] + 1);
            }
            before = last;
        }
        return row[^1];
    }
}
