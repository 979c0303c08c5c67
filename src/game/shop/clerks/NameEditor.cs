using System.Text;
using Tollmire.Party;

namespace Tollmire.Shop;

/// <summary>
/// A name while it is written. A key holds several letters: pressed again at once it takes its next one, and after a moment
/// the letter stays. Small letters fill one of ten places, the others two.
/// </summary>
public sealed class NameEditor(gameSystem game) : Subsystem(game)
{
    const int Places = CharacterRecord.NameLength, FirstWide = PartyModel.FirstWideLetter, StaysAfter = 20;

    readonly List<short> letters = [];

    /// <summary>The key of the letter that may still change, which of its letters that is, and for how many steps.</summary>
    short[]? key;
    int place, wait;

    /// <summary>What stays, and the letter that may still change.</summary>
    public string Written { get; private set; } = "";
    public string Pending { get; private set; } = "";

    /// <summary>Places that the letters fill which stay.</summary>
    int Filled => letters.Sum(Width);

    public bool IsEmpty => letters.Count == 0;

    static int Width(short letter) => letter < FirstWide ? 1 : 2;

    public void Load(string name)
    {
        letters.Clear();
        foreach (char letter in name) letters.Add((short)data.name_str_tbl.IndexOf(letter));
        key = null;
        Tell();
    }

    void Tell()
    {
        var name = new StringBuilder(Places);
        foreach (short letter in letters) name.Append(data.name_str_tbl[letter]);
        Written = name.ToString();
        Pending = key == null ? "" : data.name_str_tbl[key[place]].ToString();
    }

    /// <summary>Counts down; true when the letter stays from now on.</summary>
    public bool Step()
    {
        if (key == null || --wait > 0) return false;
        Keep();
        return true;
    }

    void Keep()
    {
        if (key != null) letters.Add(key[place]);
        key = null;
        Tell();
    }

    /// <summary>Writes a letter of a key. False: there is no room for it.</summary>
    public bool Press(short[] pressed)
    {
        if (pressed == key && key.Length > 1) place = (place + 1) % key.Length;
        else
        {
            int pending = key == null ? 0 : Width(key[place]);
            if (Filled + pending + Width(pressed[0]) > Places) return false;
            Keep();
            (key, place) = (pressed, 0);
        }
        wait = StaysAfter;
        Tell();
        return true;
    }

    /// <summary>Writes letters that stay, all of them or, when there is no room, none. What no name has is passed over.</summary>
    public bool Write(string typed)
    {
        Keep();
        short[] codes = [.. typed.Select(CodeOf).Where(code => code >= 0)];
        if (Filled + codes.Sum(Width) > Places) return false;
        letters.AddRange(codes);
        Tell();
        return true;
    }

    /// <summary>Input methods may give Latin letters in their wide form.</summary>
    short CodeOf(char letter)
    {
        const char FirstWideForm = '！', LastWideForm = '～', FirstForm = '!';
        int code = data.name_str_tbl.IndexOf(letter);
        return (short)(code < 0 && letter is >= FirstWideForm and <= LastWideForm
            ? data.name_str_tbl.IndexOf((char)(letter - FirstWideForm + FirstForm)) : code);
    }

    /// <summary>Takes the last letter away. A first one that may still change stays.</summary>
    public void Delete()
    {
        if (IsEmpty) return;
        if (key != null) key = null;
        else letters.RemoveAt(letters.Count - 1);
        Tell();
    }
}
