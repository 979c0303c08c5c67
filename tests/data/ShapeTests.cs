/*
 * Compares the tables of a new game with a written list of their shapes. Problems turns the list
 * into a dictionary from table name to shape, walks the public fields of GameData by reflection
 * and lets Shape write down what it finds, so that two strings are compared. The test does this
 * once with the tables as they are and once with a row spoiled, which shows that a difference is
 * noticed. Types and lengths count here, not the values.
 */
using Tollmire.Data;

namespace Tollmire.Tests.Data;

/// <summary>
/// Tables that are written out in the code are read by plain index, so a row too few shows up as a lost frame far away. Here stands how wide and
/// how long each must be. Those that text files fill have room for whatever stands there.
/// </summary>
public class ShapeTests
{
    // short[230][4-8] are 230 rows of 4 to 8 numbers, short[9,4] is one block. Where the languages differ, both are counted.
    const string Shapes = """
        sbyte[11]              up_move
        sbyte[15]              dam_move dam_move2
        sbyte[2][3-6]          get_res_mode_tbl
        sbyte[4][2-12]         btl_mon_tag_thk_tbl
        sbyte[6][2]            shake_pos_tbl
        sbyte[8][2-3]          move_point_tbl
        sbyte[15,14]           job_brain_tbl_sub
        byte[23]               enchou_kouka_tbl
        short[2]               gatya_price_tbl flg_eve_sys_set_cancel_tbl
        short[3]               gatya_op_lv_rare_tbl
        short[4]               gatya_op_num_tbl btbg_ptn equ_par_tbl item_skill_gage_add_tbl
        short[6]               pri_tbl item_base_tbl
        short[8]               help_set_no_tbl
        short[16]              item_guild_shop_tbl
        short[18]              non_result_btl_no
        short[99]              job_equ_stat_tbl
        short[1][4]            ran_end_efe_draw_tbl
        short[3][8]            flo_thk_tbl
        short[2][2]            kyousei_end_btl_emy_no_tbl
        short[2][6]            seibetu_hosei_tbl
        short[3][6]            syuzoku_hosei_tbl
        short[4,4]             world_ride_map_flg_idx_tbl
        short[9][1-3]          hikari_magic_set_tbl yami_magic_set_tbl
        short[9][1-6]          hika_yami_magic_set_tbl
        short[9][3-12]         map_dmg_ptn_tbl
        short[9,4]             world_ride_pos_idx_tbl
        short[12][4]           face_pos_tbl
        short[14,3]            world_ptn_enc_tbl
        short[22][3-7]         btl_anime_ptn_tbl
        short[24][4]           ran_efe_draw_tbl
        short[33][3-11]        ran_dam_draw_wait
        short[39][5]           btl_mon_tap_aera_ofs_tbl
        short[25][5]           icade_key_code_tbl
        short[51,6]            kakin_item_para
        short[67,2]            btl_bgm_bos_tbl
        short[202][2]          chr_ptn_idx_tbl
        short[2][4]            gatya_rare_tbl
        short[20][0-60][1-11]  name_input_btn_tbl
        short[43][4]           map_escape_tbl
        short[4][2-4]          gatya_wep_rare_tbl gatya_atk_tbl
        short[4][3]            gatya_op_rare_tbl gatya_op_lv_tbl
        short[4][4]            world_snow_area_tbl
        short[4][3][5-8]       gatya_op_tbl
        short[4][1-4][2-4][0]  gatya_item_tbl
        int[10][2]             main_menu_lock_tbl
        short[0][]             map_escape_ex_tbl
        sbyte[0]               map_escape_ex_idx_tbl
        short[2][4][4-12][2]   gatya_seed_item_tbl
        short[9][3][1-38][1-8] map_ani_ofs_tbl
        int[1]                 logo_img_tbl logo_cnt_tim
        int[2]                 point_col_tb
        int[3]                 bup_pos_tbl
        int[4]                 game_lv_late slv_late game_lv_def_late game_lv_spd_late soubi_type_tbl item_type_tbl
                               world_map_img_tbl stat_up_flg_list stat_down_flg_list stat_icon_list b_chk_area
        int[5]                 y_mon_idx_tbl2
        int[6]                 top_msg_col_tbl lvup_par_tbl lvup_par_tbl3 help_col_tbl ptn_col_tbl
                               stat_idx_tbl soubi_stat_idx_tbl
        int[9]                 ptn_img_tbl
        int[10]                mark_alpha_tbl
        int[11]                chr_name_col
        int[14]                image_file_size ptn_top_tbl
        int[16]                col_tbl
        int[18]                non_repeat_effect_list
        int[21]                skl_start_tbl skl_max_tbl
        int[91]                sin90_tbl
        int[99]                ply_next_lv
        int[3][1-4]            fall_worp_tbl
        int[3][1-6]            fall_area_tbl
        int[3][7]              cobweb_data_tbl
        int[0][]               top_half_area_tbl
        int[2][2]              y_mon_idx_tbl
        int[2,2]               num_size_tbl2
        int[2][6]              item_heal_hmp_add_tbl
        int[4][3-10]           mini_map_town_point
        int[5][2]              pyon_spd_tbl
        int[5,2]               num_size_tbl
        int[8][4]              rnd_sel_tbl
        int[12,2]              tougijyou_info_tbl
        int[13][3-5]           anime_link_tbl
        int[16,4]              top_obj_make_tbl
        int[2][8-12][6]        prologue_img_tbl
        int[8,3,3]             kumo2_ctrl_tbl
        long[59]               key_idx_flg_tbl
        float[20]              fuyuu_pos_ofs
        float[39,7]            btl_cam_dat
        float[45,6]            btl_mon_pos_dat
        float[4][1-4][6]       btl_chr_pos_dat_sub
        string[6]              gacha_chr_tex_name
        string[17]             chr_obj_job_str
        string[9][1]           map_png_name_tbl
        string[8][26-184]      help
        string[149-156][2-3]   prologue2_str
        Text[8]                texture_tbl
        Text[47]               world_point_str
        """;

    /// <summary>
    /// The clean run has to come first, as the second half shortens a row of the same data. Five
    /// rows of shake_pos_tbl keep two numbers and the sixth has one, so [2] turns into [1-2].
    /// </summary>
    [Fact]
    public void Every_table_has_its_width_and_length()
    {
        using var play = new Play();
        List<string> problems = Problems(play.game.data);
        // The joined lines become the message, so that one failed run names all the wrong tables.
        Assert.True(problems.Count == 0, string.Join('\n', problems));

        play.game.data.shake_pos_tbl[5] = new sbyte[1];
        Assert.Equal(["shake_pos_tbl: sbyte[6][1-2] instead of sbyte[6][2]"], Problems(play.game.data));
    }

    /// <summary>
    /// A field that the list does not name passes without a word, so a new table is watched only
    /// once it stands in Shapes.
    /// </summary>
    static List<string> Problems(GameData data)
    {
        var expected = new Dictionary<string, string>();
        string shape = "";
        foreach (string line in Shapes.Split('\n'))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // The raw string loses the indentation of its closing quotes, so only a continued line
            // still begins with a space; shape then stays as it was. An empty line would fail at
            // line[0].
            bool more = line[0] == ' '; // names that did not fit on the line above
            if (!more) shape = words[0];
            // Add throws on a name that is listed twice, so no table can have two expected shapes.
            foreach (string name in words.Skip(more ? 0 : 1)) expected.Add(name, shape);
        }

        var problems = new List<string>();
        foreach (var field in typeof(GameData).GetFields().Where(f => f.FieldType.IsArray || IsBoth(f.FieldType)))
        {
            string found = Shape(field.GetValue(data)!);
            // Remove fetches the expected shape and also strikes the name off, whether the shape
            // is right or not. What is left after the loop has no field.
            if (expected.Remove(field.Name, out string? right) && found != right) problems.Add($"{field.Name}: {found} instead of {right}");
        }
        problems.AddRange(expected.Keys.Select(name => $"{name}: there is no such table"));
        return problems;
    }

    static bool IsBoth(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Both<>);

    /// <summary>
    /// Goes down one dimension per round: level holds the values at the present depth, element
    /// their declared type. The type steers the loop, so a table without rows still shows its
    /// depth, as in int[0][].
    /// </summary>
    static string Shape(object table)
    {
        string shape = "";
        Type element = table.GetType();
        object?[] level = [table];
        while (true)
        {
            if (IsBoth(element))
            {
                // Both languages go into one level and share one range. The 149-156 of
                // prologue2_str can only come from here, since otherwise the first level is a
                // single array.
                level = [.. level.SelectMany(both => new[] { element.GetProperty("Ja")!.GetValue(both), element.GetProperty("En")!.GetValue(both) })];
                element = element.GetGenericArguments()[0];
            }
            if (!element.IsArray) break;
            // A null row counts as length 0, so it lowers the minimum instead of going unnoticed.
            int[] lengths = [.. level.Select(rows => rows is Array array ? array.Length : 0)];
            // A block is measured on the table itself and so must be the outermost dimension. The
            // test for no rows comes before Min, which throws on an empty array.
            shape += element.GetArrayRank() > 1 ? "[" + string.Join(',', Enumerable.Range(0, element.GetArrayRank()).Select(((Array)table).GetLength)) + "]"
                : lengths.Length == 0 ? "[]" : lengths.Min() == lengths.Max() ? $"[{lengths[0]}]" : $"[{lengths.Min()}-{lengths.Max()}]";
            // Null rows are dropped here, after they have been counted.
            level = [.. level.OfType<Array>().SelectMany(rows => rows.Cast<object?>())];
            element = element.GetElementType()!;
        }
        // Reflection gives the .NET names, the list has the C# keywords. Types without a keyword,
        // such as Text, keep their name.
        return element.Name switch
        {
            "SByte" => "sbyte", "Byte" => "byte", "Int16" => "short", "Int32" => "int", "Int64" => "long", "Single" => "float", "String" => "string",
            var name => name,
        } + shape;
    }
}
