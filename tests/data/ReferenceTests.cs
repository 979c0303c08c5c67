using Tollmire.Data;

namespace Tollmire.Tests.Data;

public class ReferenceTests
{
    [Fact]
    public void What_a_table_names_exists()
    {
        using var play = new Play();
        List<string> problems = References.Problems(play.game.data, play.host.Assets);
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>One entry of each kind put wrong in a game of its own, and what the check says.</summary>
    static readonly Dictionary<string, Action<GameData>> Slips = new()
    {
        ["item_shop_tbl[39]: a shop has it, but it has no price"] = data => data.item_shop_tbl[39] = 1,
        ["item_dat_tbl[40]: skill 53 is no first skill of a job"] = data => data.item_dat_tbl[40][1] = 53,
        ["sup_skill_tbl: skill 0 supports nobody"] = data => data.sup_skill_tbl[3] = 0,
        ["ran_dam_draw_wait, skill 117: 3 numbers for 4 hits"] = data => data.skill_data_tbl[117][12] = 4,
        ["map_monster_group_tbl[7]: group 150 is no random group"] = data => data.map_monster_group_tbl[7][0] = 150,
        ["gatya_rare_tbl: the chances 80, 12, 6, 3 make no hundred"] = data => data.gatya_rare_tbl[3][0][3] = 3,
        ["fld_menu_idx_tbl: there is no picture 300"] = data => data.fld_menu_idx_tbl[2] = 300,
        ["chr_ptn_idx_tbl[5]: there is no look 116"] = data => data.chr_ptn_idx_tbl[5][0] = 116,
        ["monster_dat_tbl2[30]: mon00p15.png was never built"] = data => data.monster_dat_tbl2[30][0] = 15 * 256,
        ["map_ptn_file_tbl[4]: m_map33_mp.bin was never built"] = data => data.map_ptn_file_tbl[4][0] = "m_map33_mp",
    };

    public static TheoryData<string> Reasons => [.. Slips.Keys];

    [Theory, MemberData(nameof(Reasons))]
    public void A_wrong_entry_is_found(string reason)
    {
        using var play = new Play();
        Slips[reason](play.game.data);
        Assert.Contains(reason, References.Problems(play.game.data, play.host.Assets));
    }
}
