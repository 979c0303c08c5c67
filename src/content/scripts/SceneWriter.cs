// Writes scenes as message text, which holds their logic, their staging and their words. Here: pages and marks.
namespace Tollmire.Content.Scripts;

/// <summary>
/// Writes the scenes of one map in one language.
///
/// A page is what the game runs between two waits: codes, then perhaps a box of words. Codes that take time have a
/// page of their own; a page that only jumps takes no time at all.
///
/// A scene that the player may skip is written twice, in full and in brief. The brief version says nothing and waits
/// for nothing, it only does what lasts. A variable always holds the place in the brief version that belongs to the
/// page on the screen.
/// </summary>
sealed partial class SceneWriter
{
    // Variables shared with the common script: what a scene asks for, where it goes on, where a skip goes on, the shop.
    const int Call = 23, ComeBack = 24, Shortcut = 27, ShopKind = 30, ShopNumber = 31;
    const int CallShop = 1, CallBattleEnd = 2, CallBox = 3;

    /// <summary>What asks the common script to open the box of an 'on open' scene.</summary>
    public static readonly string OpenBoxCode = $"%H({Call},{CallBox})%";

    /// <summary>The field is black, or white, until something else is asked for.</summary>
    static string Covers(bool white = false) => $"%F({SavedGame.flg_screen_fill},{(int)(white ? ScreenFill.WhiteBelow : ScreenFill.BlackBelow)})%";

    /// <summary>The brief version's number lies this much above the scene's.</summary>
    const int BriefAbove = 10000;

    /// <summary>Places to which a variable can point, and targets of jumps.</summary>
    const int FirstPoint = 30001, LastPoint = 32767, FirstLabel = 40001;

    readonly Script script;
    readonly Language language;
    readonly IReadOnlyDictionary<string, int> presence;
    readonly List<byte> written = [];
    readonly List<string> codes = [];
    readonly List<Thing> appeared = [];     // in this scene
    readonly Dictionary<string, int> used = [];
    int points = FirstPoint, labels = FirstLabel;
    bool openBox;                           // the last page written is a box of words: the message may end with it

    public Lettering Letters { get; }

    /// <summary>The numbers of all marks, in their order.</summary>
    public List<int> Marks { get; } = [];

    /// <summary>Where each box of words ends, and where the script says it.</summary>
    public Dictionary<int, Spot> Lines { get; } = [];

    /// <param name="presence">The variable of everybody who comes and goes.</param>
    public SceneWriter(Script script, Language language, IReadOnlyDictionary<string, int> presence)
    {
        (this.script, this.language, this.presence) = (script, language, presence);
        Letters = new Lettering(script, language);
        Fresh();
    }

    /// <summary>What has been written since this was called last.</summary>
    public byte[] Written()
    {
        byte[] bytes = [.. written];
        written.Clear();
        return bytes;
    }

    int Label() => labels++;

    int Point(Spot where) => points <= LastPoint ? points++ : throw where.Fault("this map has too many places to return to");

    /// <summary>Codes that act together, in a page that has room for all of them.</summary>
    void Code(params IReadOnlyCollection<string> together)
    {
        if (together.GroupBy(FamilyOf).Any(family => used.GetValueOrDefault(family.Key) + family.Count() > Room(family.Key))) Turn();
        foreach (string code in together)
        {
            codes.Add(code);
            used[FamilyOf(code)] = used.GetValueOrDefault(FamilyOf(code)) + 1;
        }
    }

    /// <summary>So many codes of one family take effect in a page.</summary>
    static int Room(string family) => family is "variable" or "flag" or "item" or "command" ? 30 : 1;

    static string FamilyOf(string code) => code[1] switch
    {
        'H' or 'A' => "variable",
        'U' or 'D' or 'F' or 'f' => "flag",
        'i' or 'I' => "item",
        'm' => MoveOf(code[2..code.IndexOf('(')]),
        'M' => code[2] == '0' ? "music" : "sound",
        'c' => code.StartsWith("%c(YAD") || code.StartsWith("%c(HAL") ? "once" : "command",
        var other => other.ToString(),
    };

    static string MoveOf(object slot) => $"move {slot}";

    bool Moves(int slot) => used.ContainsKey(MoveOf(slot));

    /// <summary>Codes that take time: nothing else happens before they are done.</summary>
    void Slow(params IReadOnlyCollection<string> together)
    {
        Code(together);
        Turn();
    }

    void Turn()
    {
        if (codes.Count > 0) Write(TakeCodes() + @"\K");
    }

    string TakeCodes()
    {
        string all = string.Concat(codes);
        codes.Clear();
        used.Clear();
        return all;
    }

    void Write(string text) => Write(Lettering.CodePage.GetBytes(text));

    void Write(byte[] bytes)
    {
        written.AddRange(bytes);
        openBox = false;
    }

    void Mark(int label)
    {
        Turn();
        Write($"\\{label}\0");
        Marks.Add(label);
        aimed = 0;
    }

    void Go(int label)
    {
        Turn();
        Write(Jump.To(label) + @"\K");
    }

    /// <summary>The end of the message; it needs a last page, or the portraits would stay.</summary>
    void Finish()
    {
        if (codes.Count > 0) Write(TakeCodes() + @"\E");
        else if (openBox)
        {
            written[^1] = (byte)'E';
            openBox = false;
        }
        else Write(@"%~000%\E");
    }
}
