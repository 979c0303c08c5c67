/*
 * Reads numbers and names out of the item and skill descriptions, in both languages, and compares
 * them with the tables. Each test goes through a range of numbers and hands its findings to
 * Expect, which gathers the failures instead of stopping at the first. NothingBroken then reports
 * them together, so a test has to end with it; without that call broken promises would go
 * unnoticed.
 */
using System.Text.RegularExpressions;
using Tollmire.Data;

namespace Tollmire.Tests.Data;

/// <summary>What descriptions promise is what the tables behind them give.</summary>
public sealed partial class PromiseTests : IDisposable
{
    readonly Play play = new();
    readonly List<string> broken = [];
    GameData data => play.game.data;

    public void Dispose() => play.Dispose();

    void Expect(bool kept, int number, string promise)
    {
        if (!kept) broken.Add($"{number}: {promise}");
    }

    void NothingBroken() => Assert.True(broken.Count == 0, string.Join('\n', broken));

    /// <summary>Both lines with narrow digits and signs.</summary>
    static Text Narrow(Text[] lines, int number)
    {
        Text first = lines[number * 2], second = lines[number * 2 + 1];
        return new(Narrow($"{first.Ja} {second.Ja}"), Narrow($"{first.En} {second.En}"));
    }

    /// <summary>
    /// The full-width signs from ！ to ～ stand in the same order as the plain ones, so one offset
    /// turns ５０％ into 50%.
    /// </summary>
    static string Narrow(string text) => string.Concat(text.Select(letter => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter));

    /// <summary>
    /// STR &amp; VIT+20% gives also = STR, what = VIT and percent = +20, and the raise then counts
    /// for both.
    /// </summary>
    [GeneratedRegex(@"(?:(?<also>[A-Z]{2,3}) & )?(?<what>HP|MP|STR|VIT|INT|SPD)(?<percent>[+-]\d+)%")]
    private static partial Regex Raise();

    [Fact]
    public void Gear_raises_what_it_says()
    {
        string[] columns = ["HP", "MP", "STR", "VIT", "INT", "SPD", "ATK", "DEF"];
        const int onlyAgainstMighty = 100, onlyAgainstPuny = 101;
        for (int item = 115; item < 287; item++)
        {
            if (data.soubi_kouka_tbl[item - 115][0] is onlyAgainstMighty or onlyAgainstPuny) continue;
            var promised = new short[columns.Length];
            var (japanese, english) = Narrow(data.item_setumei_tbl, item);
            english = english.Replace(" x2", "+100%");
            foreach (Match raise in Raise().Matches(english))
                foreach (string name in new[] { raise.Groups["what"].Value, raise.Groups["also"].Value }.Where(name => name != ""))
                    promised[Array.IndexOf(columns, name)] = short.Parse(raise.Groups["percent"].Value);
            // Columns without a promise stay 0, so a raise that the text leaves out is found as
            // well as a wrong one. The names in columns have to keep the order of the table's
            // numbers.
            Expect(promised.SequenceEqual(data.equ_up_stat_tbl[item - 115]), item, english);

            foreach (short percent in promised)
                Expect(percent is 0 or 100 || japanese.Contains($"{Math.Abs(percent)}%"), item, japanese);
        }
        NothingBroken();
    }

    [Fact]
    public void Medicine_restores_what_it_says()
    {
        for (int item = 0; item < 14; item++)
        {
            int amount = data.item_effect_no_tbl[item][3];
            var (japanese, english) = Narrow(data.item_setumei_tbl, item);
            // Digits on either side are ruled out, so that 50 isn't found in 150 or 500.
            foreach (string text in new[] { japanese, english })
                Expect(Regex.IsMatch(text, $@"(?<!\d){amount}(?!\d)"), item, text);
        }
        NothingBroken();
    }

    [Fact]
    public void A_scroll_names_the_skill_that_it_teaches()
    {
        for (int item = 39; item < 55; item++)
        {
            int skill = data.item_dat_tbl[item][1];
            Text promise = data.item_setumei_tbl[item * 2], name = data.skill_name_tbl[skill];
            Expect(promise.Ja.Contains($"　{name.Ja}　"), item, promise.Ja);
            Expect(promise.En.Contains($"”{name.En}.”"), item, promise.En);
        }
        NothingBroken();
    }

    /// <summary>A skill that opens a level of magic lists the spells of that level by their names.</summary>
    [Fact]
    public void A_level_of_magic_brings_its_spells()
    {
        const int kind = 3, level = 8;
        for (int skill = 0; skill < GameData.FirstMonsterSkill; skill++)
        {
            short[][]? levels = data.skill_data_tbl[skill][kind] switch
            {
                19 => data.hikari_magic_set_tbl,
                20 => data.yami_magic_set_tbl,
                21 => data.hika_yami_magic_set_tbl,
                _ => null,
            };
            if (levels is null) continue;
            // Levels count from 1, the rows of the set from 0.
            short[] spells = levels[data.skill_data_tbl[skill][level] - 1];

            // The slash between the lines separates the last name of one from the first of the
            // next.
            Text first = data.skill_setumei_tbl[skill * 2], second = data.skill_setumei_tbl[skill * 2 + 1];
            string japanese = $"{first.Ja}/{second.Ja}", english = $"{first.En}/{second.En}";
            Expect(japanese[(japanese.LastIndexOf('【') + 1)..japanese.LastIndexOf('】')].Split('/')
                .SequenceEqual(spells.Select(spell => data.skill_name_tbl[spell].Ja)), skill, japanese);
            // From "【A】/B/C can be used." this leaves B and C, which have to come in the table's
            // order.
            Expect(english[(english.IndexOf('】') + 1)..].Replace(" can be used.", "").TrimStart('/', ' ').Split('/')
                .SequenceEqual(spells.Select(spell => data.skill_name_tbl[spell].En)), skill, english);
        }
        NothingBroken();
    }
}
