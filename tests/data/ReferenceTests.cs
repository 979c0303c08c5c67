/*
 * Runs the checks of References over the game's own tables, and then tests the checks themselves.
 * For that, slips pairs a change that spoils one entry with the whole message it has to cause, and
 * A_wrong_entry_is_found makes a case of each pair. A further test works out from the map files
 * where an encounter area lies and compares that with areas.txt. Each test makes its own game, as
 * the slips write into the tables.
 */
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

    [Fact]
    public void Encounter_areas_lie_where_their_table_says()
    {
        // The first 4 bytes of the file are no areas, and 255 marks a place without one.
        const int header = 4, none = 255;
        using var play = new Play();
        GameData data = play.game.data;
        // Distinct names a map once for an area however many places have it, and the maps come in
        // rising order, which the text in areas.txt has to follow. An area on no map gets an empty
        // text.
        var maps = from map in Enumerable.Range(0, 30)
                   where GameData.HasEncounters(map)
                   from area in play.host.Assets.Read(data.map_ptn_file_tbl[map][5] + ".bin")!.Skip(header).Distinct()
                   where area != none
                   select (area, name: data.map_str[map].En);
        var where = maps.ToLookup(found => (int)found.area, found => found.name);
        // The number stands on both sides so that a failure tells which area it was.
        foreach (TableText.Row row in TableText.Read("areas.txt").Where(row => row.Section == ""))
            Assert.Equal((row.Int(0), row.Text(row["where"])), (row.Int(0), string.Join(", ", where[row.Int(0)])));
    }

    /// <summary>One entry of each kind put wrong in a game of its own, and what the check says.</summary>
    static readonly Dictionary<string, Action<GameData>> slips = new()
    {
        ["item_shop_tbl[39]: a shop has it, but it has no price"] = data => data.item_shop_tbl[39] = 1,
        ["item_dat_tbl[40]: skill 53 is no first skill of a job"] = data => data.item_dat_tbl[40][1] = 53,
        ["item_effect_no_tbl[3]: what is used in battle needs an effect there, and nothing else"] = data => data.item_effect_no_tbl[3] = [-1],
        ["heel_item_tbl: item 38 is of no use in battle"] = data => data.heel_item_tbl[0] = 38,
        ["gatya_seed_item_tbl[1]: nobody can win 90"] = data => data.gatya_seed_item_tbl[1][0][0][0] = 90,
        ["skl_start_tbl[2]: the block should begin with skill 38"] = data => data.skl_start_tbl[2] = 39,
        ["heel_skill_tbl: skill 0 cures nobody"] = data => data.heel_skill_tbl[0] = 0,
        ["hp_heel_item_tbl_num: skill 0 heals nobody"] = data => data.hp_heel_item_tbl_num[0] = 0,
        ["sup_skill_tbl: skill 0 supports nobody"] = data => data.sup_skill_tbl[3] = 0,
        ["ran_dam_draw_wait, skill 117: 3 numbers for 4 hits"] = data => data.skill_data_tbl[117][12] = 4,
        ["map_monster_group_tbl[7]: group 150 is no random group"] = data => data.map_monster_group_tbl[7][0] = 150,
        ["btl_bgm_bos_tbl[0]: there is no formation 149"] = data => data.btl_bgm_bos_tbl[0, 0] = 149,
        ["y_mon_idx_tbl: there is no monster 222"] = data => data.y_mon_idx_tbl2[0] = 222,
        ["gatya_rare_tbl: the chances 80, 12, 6, 3 make no hundred"] = data => data.gatya_rare_tbl[0][3] = 3,
        ["fld_menu_idx_tbl: there is no picture 371"] = data => data.fld_menu_idx_tbl[2] = 371,
        ["chr_ptn_idx_tbl[5]: there is no look 122"] = data => data.chr_ptn_idx_tbl[5][0] = 122,
        ["chr_ptn_tbl[0]: a cut is missing"] = data => data.chr_ptn_tbl[0][0] = (short)(data.chr_ptn.Length / 6),
        ["btl_mon_model_type: mon_25.model has no motion death"] = data => data.btl_mon_model_type[0] = 25,
        ["map_bgm_tbl[0]: sound 13 is no music"] = data => data.map_bgm_tbl[0] = 13,
        ["skill_data_tbl[50]: there is no effect 43"] = data => data.skill_data_tbl[50][11] = 43,
        ["monster 30: mon00p15.png was never built"] = data =>
        {
            // The low byte picks the monster's file and the rest its variant: 15 * 256 gives 0 and
            // 15, thus mon00p15.png.
            Monster gull = data.Monster(30);
            gull.Image = 15 * 256;
        },
        ["map_ptn_file_tbl[4]: m_map33_mp.bin was never built"] = data => data.map_ptn_file_tbl[4][0] = "m_map33_mp",
    };

    /// <summary>
    /// A new entry in slips becomes a case by itself.
    /// </summary>
    public static TheoryData<string> Reasons => [.. slips.Keys];

    [Theory, MemberData(nameof(Reasons))]
    public void A_wrong_entry_is_found(string reason)
    {
        using var play = new Play();
        slips[reason](play.game.data);
        // The message has to match to the letter, so rewording one in References means changing
        // its key here. Other problems beside it do no harm.
        Assert.Contains(reason, References.Problems(play.game.data, play.host.Assets));
    }
}
