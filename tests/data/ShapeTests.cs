using Tollmire.Data;

namespace Tollmire.Tests.Data;

/// <summary>
/// Everybody reads the tables by plain index, so a row too few shows up as a lost frame far away. Here stands how wide and how long each must be.
/// </summary>
public class ShapeTests
{
    // short[230][4-8] are 230 rows of 4 to 8 numbers, short[9,4] is one block. Where the languages differ, both are counted.
    const string Shapes = """
        sbyte[11]              up_move
        sbyte[15]              dam_move dam_move2
        sbyte[19]              opt_idx_cnt
        sbyte[38]              btl_btbg_tbl
        sbyte[39]              map_pla_cnt_tbl btl_mon_model_type
        sbyte[41]              map_kabuse_start_tbl
        sbyte[2][3-6]          get_res_mode_tbl
        sbyte[4][2-12]         btl_mon_tag_thk_tbl
        sbyte[6][2]            shake_pos_tbl
        sbyte[8][2-3]          move_point_tbl
        sbyte[12][2]           KyukaTbl
        sbyte[15,14]           job_brain_tbl_sub
        sbyte[26][17]          ini_zoku_data
        sbyte[30][2]           map_item_max_tbl
        sbyte[38][1-4]         btl_btbg_chg_tbl
        sbyte[42][2]           encount_hosuu_tbl
        sbyte[51][2-6]         btl_mon_act_tbl
        byte[23]               enchou_kouka_tbl
        short[0]               item_guild_shop_tbl
        short[2]               gatya_price_tbl flg_eve_sys_set_cancel_tbl
        short[4]               title_new_ptn btbg_ptn equ_par_tbl item_skill_gage_add_tbl
        short[5]               item_heal_mp_add_tbl
        short[6]               pri_tbl item_base_tbl
        short[8]               item_heal_hp_add_tbl
        short[9]               stat_darw_icon_tbl
        short[8]               help_set_no_tbl
        short[12]              copy_ptn
        short[15]              fld_menu_idx_tbl
        short[18]              non_result_btl_no
        short[19]              buki_effect_no_tbl
        short[20]              ply_next_skill_lv weather_ptn
        short[19]              sys_sav_tbl
        short[37]              jidou_non_use_skill_kouka_list
        short[39]              map_bgm_tbl btl_mon_atk_efe_dat
        short[46]              face_ptn_ofs_tbl
        short[60]              wep_str_tbl wep_list_idx_tbl
        short[64]              map_monster_lv_tbl
        short[70]              amr_def_tbl
        short[98]              quest_narabi_tbl
        short[99]              job_equ_stat_tbl
        short[288]             help_ptn
        short[427]             skl_hatudou_motion_type
        short[448]             sys00_ex_ptn
        short[1048]            sys00_ptn
        short[1292]            sys01_ptn
        short[2754]            chr_ptn
        short[0,0]             sub_quest_mon_cnt
        short[1][4]            ran_end_efe_draw_tbl
        short[1][8]            flo_thk_tbl
        short[2][2]            kyousei_end_btl_emy_no_tbl
        short[2][6]            seibetu_hosei_tbl
        short[3][6]            syuzoku_hosei_tbl
        short[4,4]             world_ride_map_flg_idx_tbl
        short[9][1-3]          hikari_magic_set_tbl yami_magic_set_tbl
        short[9][1-6]          hika_yami_magic_set_tbl
        short[9][3-12]         map_dmg_ptn_tbl
        short[9,4]             world_ride_pos_idx_tbl
        short[10][2]           map_jump_pos_tbl ship_jump_pos_tbl air_ship_jump_pos_tbl map_bit_tbl
        short[10][188]         bup_ptn
        short[11][4]           bup_num_tbl
        short[12][2]           kakusi_yuka_tbl
        short[12][3]           MyukaTbl
        short[12][4]           face_pos_tbl
        short[14,3]            world_ptn_enc_tbl
        short[16][2]           job_equ_rank
        short[22][3-7]         btl_anime_ptn_tbl
        short[24][4]           ran_efe_draw_tbl
        short[26][14]          ini_ply_data
        short[33][3-11]        ran_dam_draw_wait
        short[34][1-6]         map_circle_tbl
        short[34][1-12]        map_floor_tbl
        short[38][2]           map_pos_tbl
        short[39][5]           btl_mon_tap_aera_ofs_tbl
        short[43][1-6]         map_over_ptn_tbl
        short[44][1-3]         top_obj_make_area_tbl
        short[45][5]           icade_key_code_tbl
        short[46,4]            world_point_str_pos_tbl
        short[50][1-6]         map_monster_group_tbl
        short[51,6]            kakin_item_para
        short[67,2]            btl_bgm_bos_tbl
        short[70][3]           jinkei_shokugyou_tbl
        short[75][8-50]        btl_mon_thk_tbl
        short[99][6]           stat_tbl
        short[116][16]         chr_ptn_tbl
        short[133]             quest_place
        short[165][2]          chr_ptn_idx_tbl
        short[180][8]          equ_up_stat_tbl
        short[221][5]          monster_skill_tbl
        short[222][6]          monster_dat_tbl2
        short[230][4-8]        monster_group_tbl
        short[427][15]         skill_data_tbl
        short[2][4]            gatya_rare_tbl
        short[20][0-60][1-11]  name_input_btn_tbl
        short[41][1-14][1-7]   eve_field_map_tbl
        short[2][4][4-12][2]   gatya_seed_item_tbl
        short[9][3][1-38][1-8] map_ani_ofs_tbl
        int[1]                 logo_cnt_tim logo_pha_chg
        int[2]                 point_col_tb
        int[3]                 bup_pos_tbl
        int[4]                 hp_heel_item_tbl_num game_lv_late slv_late game_lv_def_late
                               game_lv_spd_late soubi_type_tbl item_type_tbl world_map_img_tbl stat_up_flg_list
                               stat_down_flg_list stat_icon_list b_chk_area
        int[5]                 y_mon_idx_tbl2
        int[6]                 ijyou_tbl heel_item_tbl heel_skill_tbl top_msg_col_tbl lvup_par_tbl lvup_par_tbl3
                               help_col_tbl ptn_col_tbl stat_idx_tbl soubi_stat_idx_tbl
        int[9]                 hp_heel_item_tbl sp_heel_item_tbl ptn_img_tbl stat_darw_list
        int[10]                mark_alpha_tbl
        int[11]                chr_name_col
        int[14]                image_file_size ptn_top_tbl
        int[16]                col_tbl
        int[18]                non_repeat_effect_list
        int[19]                chr_brain_idx_tbl
        int[21]                skl_start_tbl skl_max_tbl
        int[32]                sup_skill_tbl
        int[33]                sort_mode_tbl
        int[38]                kumo2_col_tbl
        int[91]                sin90_tbl
        int[99]                ply_next_lv
        int[331]               item_price_tbl item_shop_tbl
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
        int[26][6]             chr_stat_hosei
        int[26][7]             chr_up_rank
        int[47][5]             world_point_tbl
        int[115][1-4]          item_effect_no_tbl
        int[180][4]            soubi_kouka_tbl
        int[331][3-4]          item_dat_tbl
        int[2][8-12][6]        prologue_img_tbl
        int[8,3,3]             kumo2_ctrl_tbl
        long[59]               key_idx_flg_tbl
        float[20]              fuyuu_pos_ofs
        float[22][4]           btl_chr_amb_light_col_tbl
        float[39][3]           monster_pos_hosei
        float[39,7]            btl_cam_dat
        float[45,6]            btl_mon_pos_dat
        float[4][1-4][6]       btl_chr_pos_dat_sub
        string[6]              gacha_chr_tex_name
        string[17]             chr_obj_job_str
        string[9][1]           map_png_name_tbl
        string[8][26-180]      help
        string[20][0-60]       name_input_btn_str_tbl
        string[39][4]          map_atr_file_table
        string[39][7]          map_ptn_file_tbl
        string[149-156][2]     prologue2_str
        BattlefieldPart[22][0-5] bt_map_kousei_dat
        Text[1]                eula_pp_str
        Text[2]                esc_ask_str gatya_seed_type_tbl news_str forget_str
        Text[4]                gatya_seed_str_tbl item_grp_str_tbl btl_death_msg btl_death_msg2 name_input_str_tbl name_input_str2_tbl
                               name_input_str3_tbl
        Text[5]                sys_menu_str_tbl
        Text[6]                sort_str_tbl stat_str_tbl soubi_str_tbl
        Text[7]                btl_command_str
        Text[8]                help_head gatya_rare_str_tbl gatya_seed_setumei_tbl btl_death_ask_msg texture_tbl
        Text[9]                rireki_str_tbl
        Text[10]               main_menu_str_tbl terms_str
        Text[12]               gatya_seed_help arena_rules
        Text[14]               shokai_msg_str
        Text[15]               arena_words tactics_str
        Text[19]               prologue_str
        Text[16]               help_head_setumei
        Text[25]               type_name_tbl
        Text[19]               opt_idx_str
        Text[28]               zoku_name_tbl
        Text[29]               mini_map_str
        Text[32]               job_setumei_str_tbl
        Text[43]               map_str
        Text[47]               world_point_str
        Text[48]               tougijyou_emy_grp_name
        Text[70]               jinkei_name_tbl jinkei_setumei_tbl
        Text[57]               opt_setumei_tbl
        Text[133]              quest_name_tbl
        Text[140]              chr_name_tbl
        Text[222]              monster_name_tbl
        Text[331]              item_nam_tbl
        Text[469]              skill_name_tbl
        Text[662]              item_setumei_tbl
        Text[728]              skill_setumei_tbl
        Text[6,4]              spe_chr_soubi_tbl
        Text[19][1-6]          opt_dat_str
        Text[20][2]            menu_sel_str_tbl
        Text[20][2-3]          menu_sel_ans_str_tbl
        Text[133][3-8]         quest_setumei_tbl
        """;

    [Fact]
    public void Every_table_has_its_width_and_length()
    {
        using var play = new Play();
        List<string> problems = Problems(play.game.data);
        Assert.True(problems.Count == 0, string.Join('\n', problems));

        play.game.data.stat_tbl[98] = new short[5];
        Assert.Equal(["stat_tbl: short[99][5-6] instead of short[99][6]"], Problems(play.game.data));
    }

    static List<string> Problems(GameData data)
    {
        var expected = new Dictionary<string, string>();
        string shape = "";
        foreach (string line in Shapes.Split('\n'))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            bool more = line[0] == ' '; // names that did not fit on the line above
            if (!more) shape = words[0];
            foreach (string name in words.Skip(more ? 0 : 1)) expected.Add(name, shape);
        }

        var problems = new List<string>();
        foreach (var field in typeof(GameData).GetFields().Where(f => f.FieldType.IsArray || IsBoth(f.FieldType)))
        {
            string found = Shape(field.GetValue(data)!);
            if (!expected.Remove(field.Name, out string? right)) problems.Add($"{field.Name}: {found} stands in no list");
            else if (found != right) problems.Add($"{field.Name}: {found} instead of {right}");
        }
        problems.AddRange(expected.Keys.Select(name => $"{name}: there is no such table"));
        return problems;
    }

    static bool IsBoth(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Both<>);

    static string Shape(object table)
    {
        string shape = "";
        Type element = table.GetType();
        object?[] level = [table];
        while (true)
        {
            if (IsBoth(element))
            {
                level = [.. level.SelectMany(both => new[] { element.GetProperty("Ja")!.GetValue(both), element.GetProperty("En")!.GetValue(both) })];
                element = element.GetGenericArguments()[0];
            }
            if (!element.IsArray) break;
            int[] lengths = [.. level.Select(rows => rows is Array array ? array.Length : 0)];
            shape += element.GetArrayRank() > 1 ? "[" + string.Join(',', Enumerable.Range(0, element.GetArrayRank()).Select(((Array)table).GetLength)) + "]"
                : lengths.Length == 0 ? "[]" : lengths.Min() == lengths.Max() ? $"[{lengths[0]}]" : $"[{lengths.Min()}-{lengths.Max()}]";
            level = [.. level.OfType<Array>().SelectMany(rows => rows.Cast<object?>())];
            element = element.GetElementType()!;
        }
        return element.Name switch
        {
            "SByte" => "sbyte", "Byte" => "byte", "Int16" => "short", "Int32" => "int", "Int64" => "long", "Single" => "float", "String" => "string",
            var name => name,
        } + shape;
    }
}
