using Tollmire.Data;

namespace Tollmire.Tests.Data;

public sealed class TableTests : IDisposable
{
    readonly Play play = new();
    GameData data => play.game.data;

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(7, 3, "007")]
    [InlineData(-7, 3, "-07")]
    [InlineData(1234, 0, "1234")]
    [InlineData(-1234, 0, "-1234")]
    [InlineData(1234, 3, "234")]
    [InlineData(-7, 1, "-")]
    [InlineData(int.MinValue, 7, "-483648")]
    [InlineData(7, 12, "   7")]
    [InlineData(-7, 12, "  -7")]
    public void A_number_fills_its_width(int number, int width, string text) =>
        Assert.Equal(text, data.NumKeta(number, width));

    [Fact]
    public void A_button_sets_the_bits_of_its_directions_or_its_own()
    {
        Assert.Equal([0x1, 0x41, 0x81, 0x8, 0x48, 0x88, 0x40, 0x80, 0x100], data.key_idx_flg_tbl[..9]);
        Assert.Equal([0x40000000000000, 0, 0, 0, 0], data.key_idx_flg_tbl[54..]);
        for (int number = 0; number < 32; number++)
            Assert.Equal(data.key_idx_flg_tbl[14 + number], data.sc_key_tbl[number]);
    }

    [Theory]
    [InlineData(0, 50, 4, 5, 95)]
    [InlineData(11, 100, 26, 10, 90)]
    [InlineData(13, 100, 39, 1, 3)]
    [InlineData(33, 200, 258, 1, 6)]
    [InlineData(49, 200, 276, 1, 3)]
    [InlineData(50, 300, 277, 1, 1)]
    public void The_TLP_shop_offers(int row, short price, short item, short pack, short limit)
    {
        short[] offer = [.. Enumerable.Range(0, 6).Select(column => data.kakin_item_para[row, column])];
        Assert.Equal([price, -1, item, pack, limit, -1], offer);
    }

    /// <summary>Every table with an English twin is filled like it, down to the last row; only help and opening may have other lines.</summary>
    [Fact]
    public void Both_languages_have_every_text()
    {
        var fields = typeof(GameData).GetFields().ToDictionary(field => field.Name);
        string[] twins = [.. fields.Keys.Where(name => fields.ContainsKey("e_" + name))];
        foreach (string name in twins)
        {
            string japanese = Filling(fields[name].GetValue(data)), english = Filling(fields["e_" + name].GetValue(data));
            Assert.True(japanese == english || name is "help" or "prologue2_str", $"{name}: one language has more than the other");
            Assert.True(!japanese.Contains('-') || name == "menu_sel_str_tbl", $"{name}: a text is missing");
        }
        Assert.True(twins.Length >= 50, $"only {twins.Length} tables have a twin");
    }

    static string Filling(object? entry) => entry switch
    {
        null => "-",
        Array rows => "(" + string.Concat(rows.Cast<object?>().Select(Filling)) + ")",
        _ => ".",
    };
}
