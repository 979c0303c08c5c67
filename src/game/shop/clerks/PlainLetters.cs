namespace Tollmire.Shop;

/// <summary>Names have no accents: ü becomes u, and ß becomes ss.</summary>
static class PlainLetters
{
    /// <summary>A letter, and behind it all that become this one. The runtime doesn't know them: it is built without languages.</summary>
    static readonly string[] families =
    [
        "aàáâãäåāăąǎạảấầẩẫậắằẳẵặ", "cçćĉċč", "dðďđ", "eèéêëēĕėęěẹẻẽếềểễệ", "gĝğġģ", "hĥħ", "iìíîïĩīĭįıİǐỉị", "jĵ", "kķ", "lĺļľŀł",
        "nñńņňŋ", "oòóôõöøōŏőơǒọỏốồổỗộớờởỡợ", "rŕŗř", "sśŝşšș", "tţťŧț", "uùúûüũūŭůűųưǔụủứừửữự", "wŵẁẃẅ", "yýÿŷỳỵỷỹ", "zźżž",
    ];

    static readonly Dictionary<char, string> pairs = new() { ['æ'] = "ae", ['œ'] = "oe", ['ß'] = "ss", ['þ'] = "th" };

    public static string Of(char letter)
    {
        char small = char.ToLowerInvariant(letter);
        if (!pairs.TryGetValue(small, out string? plain)) plain = families.FirstOrDefault(family => family.IndexOf(small) > 0)?[..1];
        if (plain == null) return letter.ToString();
        return char.IsUpper(letter) ? char.ToUpperInvariant(plain[0]) + plain[1..] : plain;
    }
}
