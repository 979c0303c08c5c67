using Tollmire.Data;
using Tollmire.Host;

namespace Tollmire.Tests.Data;

public sealed class TableTests : IDisposable
{
    readonly Play play = new();
    GameData data => play.game.data;

    public void Dispose() => play.Dispose();

    [Fact]
    public void A_button_sets_the_bits_of_its_directions_or_its_own()
    {
        Assert.Equal([0x1, 0x41, 0x81, 0x8, 0x48, 0x88, 0x40, 0x80, 0x100], data.key_idx_flg_tbl[..9]);
        Assert.Equal([0x40000000000000, 0, 0, 0, 0], data.key_idx_flg_tbl[54..]);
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

    [Theory]
    [InlineData("a %12%#-5# b", "a １２－５ b", "a 12-5 b")]
    [InlineData("100% sure", "100% sure", "100% sure")]
    public void Numbers_in_descriptions_have_the_digits_of_the_language(string line, string japanese, string english)
    {
        Assert.Equal(japanese, GameData.skl_setumei_chk(line, wide: true));
        Assert.Equal(english, GameData.skl_setumei_chk(line, wide: false));
    }

    enum Spices { Salt = 1, Sugar = 1 }

    [Fact]
    public void Two_words_with_one_number_are_refused() =>
        Assert.Contains("salt and sugar are both 1", Assert.Throws<InvalidOperationException>(() => new Words(typeof(Spices))).Message);

    /// <summary>What stands in each shop, worked out from the towns that it serves. Kind 0 sells goods, 1 weapons and armor.</summary>
    [Theory]
    [InlineData(0, 0, "0 5 17 19 31 32 33 34 35 36 38 58 59 60 61")]
    [InlineData(0, 1, "115 116 135 136 155 156 175 176 177 178 179 180")]
    [InlineData(10, 1, "131 133 151 153 171 173 223 224 225 229 230 231")]
    [InlineData(19, 0, "17 19 31 32 33 34 35 36 38 58 59 60 61")]
    public void Shops_have_their_stock(int shop, int kind, string items)
    {
        int flags = kind == 0 ? 0xB0 : 0x07;
        var stock = Enumerable.Range(0, 331).Where(item => (data.item_shop_tbl[item] >> shop & 1) != 0 && (data.item_dat_tbl[item][0] & flags) != 0);
        Assert.Equal(items, string.Join(' ', stock));
    }

    [Fact]
    public void Lots_and_encounters_have_their_weights()
    {
        // A ticket: the fourth prize up to a roll of 79, then the third to 91, the second to 97, the first to 99. Points are kinder.
        static int[] Up(short[] weights) => [.. weights.Select((_, i) => weights.Take(i + 1).Sum(w => w))];
        Assert.Equal([80, 92, 98, 100], Up(data.gatya_rare_tbl[0]));
        Assert.Equal([60, 88, 96, 100], Up(data.gatya_rare_tbl[1]));

        // Level of the monsters near the first town, and far away for experts (half as high again); nobody is too strong for area 43.
        Assert.Equal((3, 103, 999), (data.map_monster_lv_tbl[0], data.map_monster_lv_tbl[15] * data.slv_late[3] / 100, data.map_monster_lv_tbl[43]));
        Assert.Equal(3, data.map_monster_group_tbl[48].Count(group => group == 98)); // every second battle there
    }

    /// <summary>The shrine, the broken castle, the sea of the first acts and the crickets of a quest are empty or out of reach in the end.</summary>
    [Fact]
    public void Nobody_lives_only_where_he_can_be_missed_for_good()
    {
        int[] passing = [31, 32, 33, 34, 38, 47], others = [48, 49];         // in these a quest looks for whoever lives nowhere else
        IEnumerable<short> In(IEnumerable<int> areas) => areas.SelectMany(area => data.map_monster_group_tbl[area])
            .SelectMany(group => data.monster_group_tbl[group].Take(4)).Where(monster => monster >= 0).Distinct();
        Assert.Empty(In(passing).Except(In(Enumerable.Range(0, GameData.EncounterAreas).Except(passing).Except(others))));
    }

    /// <summary>On the map and in the warp list, which shows the towns alone.</summary>
    [Theory]
    [InlineData(29, 0)]
    [InlineData(10, 2)]
    public void Names_on_the_picture_of_the_world_lie_apart(int places, int offset)
    {
        const int Picture = 470, Beside = 32, Font = 16;
        foreach (var (face, language) in new (Typeface, Func<Text, string>)[] { (Typeface.Japanese, text => text.Ja), (Typeface.English, text => text.En) })
        {
            var names = new List<(string Name, float Left, float Right, int Top)>();
            for (int place = 0; place < places; place++)
            {
                int[] point = data.world_point_tbl[place];
                if (point[3] == 0) continue;
                string name = language(data.world_point_str[place]);
                float x = point[0] + data.world_point_str_pos_tbl[place, offset], half = Font * face.Width(name) / 2;
                names.Add((name, x - half, x + half, point[1] + data.world_point_str_pos_tbl[place, offset + 1]));
            }
            var overlaps = from a in names
                           from b in names
                           where a.Name != b.Name && a.Left < b.Right && b.Left < a.Right && Math.Abs(a.Top - b.Top) < Font - 2
                           select $"{a.Name} and {b.Name}";
            Assert.Equal([], overlaps);
            Assert.All(names, name => Assert.True(name.Left > -Beside && name.Right < Picture + Beside, name.Name));
            Assert.Equal(places == 10 ? 10 : 21, names.Count);
        }
    }

    [Fact]
    public void No_table_misses_a_text()
    {
        static int Missing(object? entry) => entry switch
        {
            Text text => text.Ja is null || text.En is null ? 1 : 0,
            Array rows => rows.Cast<object?>().Sum(Missing),
            _ => 0,
        };

        var missing = typeof(GameData).GetFields().ToDictionary(field => field.Name, field => Missing(field.GetValue(data)));
        Assert.Equal([], missing.Where(table => table.Value > 0));
        data.item_nam_tbl[3] = default;
        Assert.Equal(1, Missing(data.item_nam_tbl));
    }
}
