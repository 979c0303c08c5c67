// The words that tables use for members of enums, and the names by which their rows call each other.
using System.Text;

namespace Tollmire.Data;

/// <summary>The word for a member of an enum is its name in lower case, with dashes: RaiseDefense is raise-defense.</summary>
public sealed class Words
{
    readonly Dictionary<string, int> values = [];

    /// <summary>What such a word is called in messages: "skill effect".</summary>
    public string Kind { get; }

    public IEnumerable<string> All => values.Keys;

    public Words(Type members)
    {
        Kind = WordOf(members.Name).Replace('-', ' ');
        string[] names = Enum.GetNames(members);
        Array numbers = Enum.GetValuesAsUnderlyingType(members);
        for (int i = 0; i < names.Length; i++)
        {
            int number = Convert.ToInt32(numbers.GetValue(i));
            foreach (var (twin, other) in values)
                if (other == number)
                    throw new InvalidOperationException(
                        $"{members.Name}: {twin} and {WordOf(names[i])} are both {number}, so one of them would be taken for the other");
            values[WordOf(names[i])] = number;
        }
    }

    public bool Find(string word, out int value) => values.TryGetValue(word, out value);

    public static string WordOf(Enum member) => WordOf($"{member}");

    static string WordOf(string name)
    {
        var word = new StringBuilder(name.Length + 4);
        for (int i = 0; i < name.Length; i++)
        {
            bool begins = i > 0 && char.IsUpper(name[i]) && (!char.IsUpper(name[i - 1]) || i + 1 < name.Length && char.IsLower(name[i + 1]));
            if (begins) word.Append('-');
            word.Append(char.ToLowerInvariant(name[i]));
        }
        return word.ToString();
    }
}

/// <summary>The names of the rows of a table, which other tables, maps and scenes use. Texts may change, names don't.</summary>
public sealed class RowNames
{
    readonly string kind;
    readonly Dictionary<string, int> numbers = [];

    /// <summary>Rows with a number of their own, or that count from 0 on.</summary>
    public RowNames(string kind, IReadOnlyCollection<TableText.Row> rows, bool numbered = true)
    {
        this.kind = kind;
        if (numbered) TableText.EachNumberOnce(rows);
        foreach (TableText.Row row in rows)
        {
            string name = row.Cell("name").ToString();
            if (!IsName(name)) throw row.Error($"\"{name}\" is no name: use small letters, digits and dashes");
            if (!numbers.TryAdd(name, numbered ? row.Int(0) : numbers.Count)) throw row.Error($"{name} stands here twice");
        }
    }

    static bool IsName(string name)
    {
        foreach (char letter in name)
            if (!char.IsAsciiLetterLower(letter) && !char.IsAsciiDigit(letter) && letter != '-') return false;
        return name != "";
    }

    public int Count => numbers.Count;
    public IReadOnlyDictionary<string, int> Numbers => numbers;

    /// <summary>"" for a number that no row has.</summary>
    public string NameOf(int number)
    {
        foreach (var (name, row) in numbers)
            if (row == number) return name;
        return "";
    }

    /// <summary>The number of the row that a cell names.</summary>
    public int Find(TableText.Row row, ReadOnlySpan<char> name) =>
        numbers.TryGetValue(name.ToString(), out int number) ? number : throw row.Error($"there is no {kind} {name}", name.ToString(), numbers.Keys);

    /// <summary>The same, -1 when nothing stands there.</summary>
    public short Find(TableText.Row row, string heading) => row.Empty(heading) ? (short)-1 : (short)Find(row, row.Cell(heading));
}
