// Keys of the name-input screen and the buttons drawn over the field.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>The letters that names are made of; a letter is stored as its place in here. From the 67th on they are as wide as two.</summary>
    public readonly string name_str_tbl =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZ" +
        "abcdefghijklmnopqrstuvwxyz" +
        "1234567890*-+/=" +
        "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほまみむめもやゆよらりるれろわをん" +
        "がぎぐげござじずぜぞだぢづでどばびぶべぼぱぴぷぺぽぁぃぅぇぉっゃゅょ" +
        "ー" +
        "アイウエオカキクケコサシスセソタチツテトナニヌネノハヒフヘホマミムメモヤユヨラリルレロワヲン" +
        "ガギグゲゴザジズゼゾダヂヅデドバビブベボパピプペポァィゥェォッャュョヴ" +
        "ΚΛΜΝΠΡΣΥΦΧΨΩ" +
        "αβγδεζηθικλμνπρσυφχψω" +
        "愛暁悪嵐家犬狗壱王男女改風神雷漢旧氷号参式様鹿小真新邪聖精零空大罪巴弐猫美光姫古炎魔水無目目闇霊" +
        "０１２３４５６７８９一二";

    /// <summary>
    /// Letters of each key by page: capitals, small letters, digits, hiragana, katakana, kanji. Tapping a key again takes its next letter.
    /// A letter is its place in name_str_tbl.
    /// </summary>
    public readonly short[][][] name_input_btn_tbl = NameKeys();

    static short[][][] NameKeys()
    {
        static short[] Letters(int first, int last) => Each(last - first + 1, i => (short)(first + i));

        // Keys that follow each other in the alphabet, each with so many letters.
        static short[][] Keys(int first, params ReadOnlySpan<int> letters)
        {
            var keys = new short[letters.Length][];
            for (int i = 0; i < keys.Length; first += letters[i++]) keys[i] = Letters(first, first + letters[i] - 1);
            return keys;
        }

        // The small kana and the long vowel stand behind the alphabet; they join the key of their row.
        static short[][] Kana(int first, int small)
        {
            short[][] keys = Keys(first, 5, 5, 5, 5, 5, 5, 5, 3, 5, 3, 5, 5, 5, 5, 5);
            keys[0] = [.. keys[0], .. Letters(small, small + 4)];
            keys[3] = [.. keys[3], (short)(small + 5)];
            keys[7] = [.. keys[7], .. Letters(small + 6, small + 8)];
            keys[9] = [.. keys[9], 147];
            return keys;
        }

        short[][] katakana = Kana(148, 219);
        katakana[0] = [.. katakana[0], 228];    // ヴ, which hiragana does without
        return
        [
            [.. Keys(0, 3, 3, 3, 3, 3, 4, 3, 4), .. Keys(229, 3, 3, 3, 3)],
            [.. Keys(26, 3, 3, 3, 3, 3, 4, 3, 4), .. Keys(241, 3, 3, 3, 3, 3, 3, 3)],
            [.. Keys(52, 1, 1, 1, 1, 1, 1, 1, 1, 1), [62], [61], [63], [64], [65], [66]],
            Kana(67, 138),
            katakana,
            Keys(262, Same(60, 1)),
            .. Each<short[][]>(14, _ => []),
        ];
    }

    /// <summary>What stands on the keys: their letters, or the first one for a whole row of kana.</summary>
    public readonly string[][] name_input_btn_str_tbl = new string[20][];

    void WriteNameKeys()
    {
        for (int page = 0; page < 20; page++)
            name_input_btn_str_tbl[page] = Array.ConvertAll(name_input_btn_tbl[page], key =>
                page is 3 or 4 ? name_str_tbl[key[0]] + "行" : new string(Each(key.Length, i => name_str_tbl[key[i]])));
    }

    /// <summary>Pictures of the buttons, some with words on them. The last one is the first picture of all; a number follows its name.</summary>
    public readonly Text[] texture_tbl =
    [
        new("sousa_button", "esousa_button"), new("sousa_button_push"), new("sousa_key"),
        new("key_right"), new("key_up"), new("key_left"), new("key_down"), new("default_", "edefault_"),
    ];

    /// <summary>Width and height of the first seven.</summary>
    public readonly int[] image_file_size = [128, 128, 128, 128, 164, 164, 164, 164, 164, 164, 164, 164, 164, 164];
}
