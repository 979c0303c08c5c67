/*
 * Goes through the game's tables and gathers entries that point to nothing or contradict another
 * table. Problems is the way in: it makes one instance, runs the checks group by group and returns
 * the list they share. The checks hand their conditions to That, and those about files mostly go
 * through File, which asks the assets. They don't depend on one another, so their order just sets
 * the order of the messages.
 */
using System.Text;
using Tollmire.Content.Scripts;
using Tollmire.Data;
using Tollmire.Host;
using Tollmire.Sound;

namespace Tollmire.Tests.Data;

/// <summary>
/// Everything that one table says about another, and every file that a table names. What is wrong is told with table, row and reason.
/// </summary>
sealed partial class References(GameData data, IAssets assets)
{
    readonly List<string> problems = [];

    public static List<string> Problems(GameData data, IAssets assets)
    {
        var check = new References(data, assets);
        check.Items();
        check.Skills();
        check.Monsters();
        check.Pictures();
        check.Sounds();
        check.Models();
        check.MapFiles();
        check.PictureFiles();
        check.Effects();
        return check.problems;
    }

    /// <summary>
    /// Place and reason make up the message that ReferenceTests looks for word by word. Both texts
    /// are built even when the entry is good.
    /// </summary>
    void That(bool good, string place, string reason)
    {
        if (!good) problems.Add($"{place}: {reason}");
    }

    void Items()
    {
        for (int item = 0; item < 331; item++)
        {
            int[] row = data.item_dat_tbl[item];
            That(data.item_shop_tbl[item] == 0 || data.item_price_tbl[item] >= 0, $"item_shop_tbl[{item}]", "a shop has it, but it has no price");
            // Items below 115 need both or neither: bit 0x80 in their first number, and an effect
            // row of at least 4 numbers. The test for 115 comes first, so the effect table isn't
            // asked for later items.
            That(item >= 115 || (row[0] & 0x80) != 0 == data.item_effect_no_tbl[item].Length >= 4, $"item_effect_no_tbl[{item}]",
                "what is used in battle needs an effect there, and nothing else");
            if (row[2] == 57 && item < 115)
                That(data.skl_start_tbl.AsSpan(2, 16).Contains(row[1]), $"item_dat_tbl[{item}]", $"skill {row[1]} is no first skill of a job");
        }
        // Entries of the three lists are reported alike under heel_item_tbl.
        foreach (int item in (int[])[.. data.heel_item_tbl, .. data.hp_heel_item_tbl, .. data.sp_heel_item_tbl])
            That((data.item_dat_tbl[item][0] & 0x80) != 0, "heel_item_tbl", $"item {item} is of no use in battle");

        // The range is checked before the name is looked up, so a prize such as 999 is reported
        // instead of ending the run.
        for (int rank = 0; rank < 2; rank++)
            foreach (short[] prize in data.gatya_seed_item_tbl[rank].SelectMany(prizes => prizes))
                That(prize[0] is >= 0 and <= 330 && !data.item_nam_tbl[prize[0]].Ja.StartsWith("予備") && prize[1] > 0,
                    $"gatya_seed_item_tbl[{rank}]", $"nobody can win {prize[0]}");
        foreach (short[] chances in data.gatya_rare_tbl)
            That(chances.Sum(c => c) == 100, "gatya_rare_tbl", $"the chances {string.Join(", ", chances)} make no hundred");
    }

    void Skills()
    {
        // Adds up the sizes of the blocks so far: the first two hold 38 skills, so block 2 has to
        // begin with 38. A wrong start doesn't upset the blocks behind it, since the sum comes
        // from skl_max_tbl.
        int next = 0;
        for (int block = 0; block < data.skl_start_tbl.Length; next += data.skl_max_tbl[block++])
            That(data.skl_start_tbl[block] == next, $"skl_start_tbl[{block}]", $"the block should begin with skill {next}");
        foreach (int skill in data.sup_skill_tbl)
            That(data.skill_data_tbl[skill][3] == 11, "sup_skill_tbl", $"skill {skill} supports nobody");
        foreach (int skill in data.heel_skill_tbl)
            That(data.skill_data_tbl[skill][3] is 10 or 11, "heel_skill_tbl", $"skill {skill} cures nobody");
        foreach (int skill in data.hp_heel_item_tbl_num)
            That(data.skill_data_tbl[skill][3] == 10 && data.skill_data_tbl[skill][8] > 0, "hp_heel_item_tbl_num", $"skill {skill} heals nobody");

        // A skill with several hits has a number for each of them.
        const int Any = -1;
        // A row is a skill and then its numbers, so 4 entries make 3 hits. A negative second entry
        // accepts any count. A skill listed twice would make ToDictionary throw.
        var hits = data.ran_dam_draw_wait.ToDictionary(row => (int)row[0], row => row[1] < 0 ? Any : row.Length - 1);
        for (int skill = 0; skill < data.skill_data_tbl.Length; skill++)
        {
            short[] row = data.skill_data_tbl[skill];
            // Skills of other kinds count 0 strokes, and a skill without a row has 0 numbers, so a
            // needless row is reported as well as a missing one.
            int strokes = row[3] == 2 || row[4] == 13 ? row[12] + row[14] : 0;
            int numbers = hits.GetValueOrDefault(skill);
            That(numbers == strokes || numbers == Any, $"ran_dam_draw_wait, skill {skill}", $"{numbers} numbers for {strokes} hits");
        }
    }

    void Monsters()
    {
        // Groups below 150 are met at random; those from 150 to 229 are formations.
        for (int area = 0; area < data.map_monster_group_tbl.Length; area++)
            foreach (short group in data.map_monster_group_tbl[area])
                That(group is >= 0 and < 150, $"map_monster_group_tbl[{area}]", $"group {group} is no random group");
        for (int i = 0; i < data.btl_bgm_bos_tbl.GetLength(0); i++)
            That(data.btl_bgm_bos_tbl[i, 0] is >= 150 and < 230, $"btl_bgm_bos_tbl[{i}]", $"there is no formation {data.btl_bgm_bos_tbl[i, 0]}");
        foreach (int monster in (int[])[.. data.y_mon_idx_tbl.Select(row => row[1]), .. data.y_mon_idx_tbl2])
            That(monster is >= 0 and < 222, "y_mon_idx_tbl", $"there is no monster {monster}");
    }

    // A pattern is a cut of the system sheets; without size nothing would be drawn.
    void Pictures()
    {
        void Pattern(int pattern, string table)
        {
            // The three lists share one run of numbers, and a cut takes four, the last two being
            // its size: pattern 371 is cut 109 of sys00_ex_ptn, with numbers 436 to 439.
            short[] cuts = pattern < 262 ? data.sys00_ptn : pattern < 400 ? data.sys00_ex_ptn : data.sys01_ptn;
            int cut = pattern < 262 ? pattern : pattern < 400 ? pattern - 262 : pattern - 400;
            That(4 * cut + 3 < cuts.Length && cuts[4 * cut + 2] > 0 && cuts[4 * cut + 3] > 0, table, $"there is no picture {pattern}");
        }

        // The first 11 styles need ten digits in a row, the later ones a single picture.
        for (int style = 0; style < data.ptn_top_tbl.Length; style++)
            for (int digit = 0; digit < (style < 11 ? 10 : 1); digit++) Pattern(data.ptn_top_tbl[style] + digit, "ptn_top_tbl");
        foreach (short icon in data.fld_menu_idx_tbl) Pattern(icon, "fld_menu_idx_tbl");
        foreach (int icon in data.stat_icon_list) Pattern(icon, "stat_icon_list");
        foreach (short icon in data.stat_darw_icon_tbl) Pattern(icon, "stat_darw_icon_tbl");
        foreach (int marker in data.point_col_tb) Pattern(marker, "point_col_tb");

        int cuts = data.chr_ptn.Length / 6;
        for (int image = 0; image < data.chr_ptn_idx_tbl.Length; image++)
        {
            // A negative look names a cut directly, in its lower 15 bits: -32763 is cut 5.
            // Otherwise it is a row of chr_ptn_tbl.
            int look = data.chr_ptn_idx_tbl[image][0];
            That(look < 0 ? (look & 0x7FFF) < cuts : look < data.chr_ptn_tbl.Length, $"chr_ptn_idx_tbl[{image}]", $"there is no look {look & 0x7FFF}");
        }
        for (int set = 0; set < data.chr_ptn_tbl.Length; set++)
        {
            // -1 ends a walk early, in all four directions.
            short[] walk = data.chr_ptn_tbl[set];
            // Numbers four apart are the same step in different directions: where entry 3 is
            // negative, entries 7, 11 and so on have to be negative too. Sets 22, 23 and 28 are
            // exempt.
            That(set is 22 or 23 or 28 || walk[0] >= 0 && walk.Index().All(step => step.Item < cuts && step.Item < 0 == walk[step.Index % 4] < 0),
                $"chr_ptn_tbl[{set}]", "a cut is missing");
        }
    }

    void File(string name, string place) => That(assets.Has(name), place, $"{name} was never built");

    void Sounds()
    {
        foreach (AudioTable clip in SoundDriver.sample_table) File(clip.name + ".ogg", "sample_table");
        for (int map = 0; map < data.map_bgm_tbl.Length; map++) Music(data.map_bgm_tbl[map], $"map_bgm_tbl[{map}]");
        for (int i = 0; i < data.btl_bgm_bos_tbl.GetLength(0); i++) Music(data.btl_bgm_bos_tbl[i, 1], $"btl_bgm_bos_tbl[{i}]");

        void Music(int no, string place) => That(no is >= 0 and < 10, place, $"sound {no} is no music");
    }

    void Models()
    {
        File("cha.model", "btl_anime_ptn_tbl"); // people only change their pose
        foreach (int file in data.btl_mon_model_type.Distinct())
        {
            // A missing model reads as an empty text and is reported for both motions. The line
            // break and the blank around the name keep a longer clip name from passing for it.
            string model = Encoding.UTF8.GetString(assets.Read($"mon_{file}.model") ?? []);
            foreach (string motion in (string[])["wait00", "death"])
                That(model.Contains($"\nclip {motion} "), "btl_mon_model_type", $"mon_{file}.model has no motion {motion}");
        }
    }

    void MapFiles()
    {
        for (int map = 0; map < data.map_ptn_file_tbl.Length; map++)
        {
            foreach (string part in data.map_ptn_file_tbl[map])
                if (part != "") File(part + ".bin", $"map_ptn_file_tbl[{map}]");
            File(data.map_atr_file_table[map][0] + ".bin", $"map_atr_file_table[{map}]");
            foreach (string picture in data.map_atr_file_table[map][1..]) File(picture + ".png", $"map_atr_file_table[{map}]");
        }
    }

    void PictureFiles()
    {
        for (int monster = 0; monster < data.Monsters.Count; monster++)
        {
            // An Image of 542 is 30 + 2 * 256 and asks for mon30p2.png.
            int look = data.Monster(monster).Image;
            File($"mon{look & 0xFF:00}p{look >> 8}.png", $"monster {monster}");
        }

        // A character with 16 as its second number has one look for all jobs, entry 16.
        foreach (short[] character in data.ini_ply_data[..19])
            for (int job = 0; job < 16; job++)
                File($"cha{character[2]}{character[3]}{data.chr_obj_job_str[character[1] == 16 ? 16 : job]}.png", "chr_obj_job_str");
        foreach (string job in data.chr_obj_job_str[..16])                              // companions come in any shape, and take up any job
            for (int shape = 0; shape < 6; shape++) File($"cha{shape / 2}{shape % 2}{job}.png", "chr_obj_job_str");
        foreach (string animal in data.gacha_chr_tex_name) File(animal + ".png", "gacha_chr_tex_name");

        // A name that ends in _ gets a 1 behind it: x_ is looked for as x_1.png.
        foreach (Text button in data.texture_tbl)
            foreach (string name in new[] { button.Ja, button.En }) File(name.EndsWith('_') ? name + "1.png" : name + ".png", "texture_tbl");

        // Background 0 is set_050.png; a negative one in btl_btbg_chg_tbl names no picture and is
        // passed over.
        foreach (sbyte background in (sbyte[])[.. data.btl_btbg_tbl, .. data.btl_btbg_chg_tbl.Select(row => row[0]).Where(b => b >= 0)])
            File($"set_{50 + background:000}.png", "btl_btbg_tbl");
        foreach (int world in data.world_map_img_tbl) File($"set_{world:000}.png", "world_map_img_tbl");
        foreach (int[] step in data.prologue_img_tbl[0])
            if (step[0] >= 0) File($"set1_{step[0]:000}.png", "prologue_img_tbl");
        // These numbers are listed by hand, so a further sheet is checked once it is added here.
        foreach (int sheet in (int[])[0, 2, 4, 5, 6, 12, 13, 18]) File($"set_{sheet:000}.png", "the cut lists");
        for (int portrait = 0; portrait < 11; portrait++) File($"set1_{portrait:000}.png", "bup_ptn");
        // Speakers come from the scripts, not from the tables. A portrait from FirstStill on has a
        // file of its own, numbered 17 higher.
        foreach (var (name, speaker) in new Names(SourceTree.Scripts).Speakers)
            if (speaker.Portrait >= Portrait.FirstStill) File($"set1_{speaker.Portrait + 17:000}.png", $"speaker {name}");
        foreach (int sheet in (int[])[19, 20, 85, 86, 87, 88, 89, 90, 91, 92, 93]) File($"set1_{sheet:000}.png", "chr_ptn_idx_tbl");
        foreach (int sheet in (int[])[1, 3, 7]) File($"set_{sheet:000}.png", "the title, and the dark");
        foreach (int sheet in (int[])[25, 80, .. Enumerable.Range(27, 16)]) File($"set1_{sheet:000}.png", "scenes, the staff roll and lessons");
    }
}
