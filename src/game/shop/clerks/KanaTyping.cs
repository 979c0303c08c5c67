namespace Tollmire.Shop;

/// <summary>Kana typed with Latin letters: "ka" か, "kya" きゃ, "kka" っか, "nn" ん.</summary>
sealed class KanaTyping
{
    const string Vowels = "aiueo";

    /// <summary>What a vowel makes of the consonants before it, in the order of <see cref="Vowels"/>.</summary>
    static readonly Dictionary<string, string[]> syllables = new()
    {
        [""] = ["あ", "い", "う", "え", "お"], ["k"] = ["か", "き", "く", "け", "こ"], ["s"] = ["さ", "し", "す", "せ", "そ"],
        ["t"] = ["た", "ち", "つ", "て", "と"], ["n"] = ["な", "に", "ぬ", "ね", "の"], ["h"] = ["は", "ひ", "ふ", "へ", "ほ"],
        ["m"] = ["ま", "み", "む", "め", "も"], ["y"] = ["や", "い", "ゆ", "いぇ", "よ"], ["r"] = ["ら", "り", "る", "れ", "ろ"],
        ["w"] = ["わ", "うぃ", "う", "うぇ", "を"], ["g"] = ["が", "ぎ", "ぐ", "げ", "ご"], ["z"] = ["ざ", "じ", "ず", "ぜ", "ぞ"],
        ["d"] = ["だ", "ぢ", "づ", "で", "ど"], ["b"] = ["ば", "び", "ぶ", "べ", "ぼ"], ["p"] = ["ぱ", "ぴ", "ぷ", "ぺ", "ぽ"],
        ["sh"] = ["しゃ", "し", "しゅ", "しぇ", "しょ"], ["ch"] = ["ちゃ", "ち", "ちゅ", "ちぇ", "ちょ"], ["j"] = ["じゃ", "じ", "じゅ", "じぇ", "じょ"],
        ["ts"] = ["つぁ", "つぃ", "つ", "つぇ", "つぉ"], ["f"] = ["ふぁ", "ふぃ", "ふ", "ふぇ", "ふぉ"], ["v"] = ["ヴぁ", "ヴぃ", "ヴ", "ヴぇ", "ヴぉ"],
        ["x"] = ["ぁ", "ぃ", "ぅ", "ぇ", "ぉ"], ["xt"] = ["っ", "っ", "っ", "っ", "っ"], ["xy"] = ["ゃ", "ぃ", "ゅ", "ぇ", "ょ"],
    };

    /// <summary>Consonants that wait for their vowel.</summary>
    public string Begun { get; private set; } = "";

    /// <summary>Takes a letter, and gives the kana that are complete with it. What is no small Latin letter stays as it is.</summary>
    public string Type(char letter)
    {
        if (letter == '-') return Finish() + "ー";
        if (letter is < 'a' or > 'z') return Finish() + (letter == '\'' ? "" : letter);
        if (Vowels.Contains(letter)) return Complete(Vowels.IndexOf(letter));
        string before = "";
        if (Begun == "n" && letter != 'y') before = Finish();
        else if (Begun == letter.ToString()) (before, Begun) = ("っ", "");
        Begun = before == "ん" && letter == 'n' ? "" : Begun + letter;
        return before;
    }

    string Complete(int vowel)
    {
        string consonants = Begun;
        Begun = "";
        if (syllables.TryGetValue(consonants, out string[]? kana)) return kana[vowel];
        // "kya" is き with a small や. Consonants that nothing begins with are forgotten.
        return consonants is [var first, 'y'] && syllables.TryGetValue(first.ToString(), out kana) ? kana[1] + syllables["xy"][vowel] : syllables[""][vowel];
    }

    /// <summary>No vowel comes any more: an "n" was ん.</summary>
    public string Finish()
    {
        string last = Begun == "n" ? "ん" : "";
        Begun = "";
        return last;
    }

    /// <summary>Takes back the last letter that waits. False: none does.</summary>
    public bool Delete()
    {
        if (Begun == "") return false;
        Begun = Begun[..^1];
        return true;
    }
}
