// The places of saved numbers, known by name in the whole game.
global using static Tollmire.SavedGame;

namespace Tollmire;

/// <summary>
/// Where a saved game keeps what: <c>hensu_</c> are places of <see cref="GameLib.scr_hensu"/>, <c>flg_</c> of <see cref="GameLib.scr_flg"/>.
/// data/saved.txt says what each of them holds; scripts call them by the same names.
/// </summary>
public static class SavedGame
{
    /// <summary>How many places there are of both.</summary>
    public const int VariableCount = 8000, FlagCount = 2000;

    public const int
        hensu_event_request = 0, hensu_make_table = 1, hensu_msg_table_pos = 2, hensu_event_kind = 3, hensu_answer = 4, hensu_event_end_code = 6,
        hensu_event_chr = 10, hensu_event_target = 11, hensu_touched_by = 13,
        hensu_event_table = 15, hensu_arena_grade = 18, hensu_arena_rank = 19, hensu_story = 20,
        hensu_year = 22, hensu_scene_asks = 23, hensu_scene_goes_on = 24,
        hensu_extra = 25, hensu_spent_high = 26, hensu_arena_wins = 28, hensu_greeting = 29, hensu_other_goal = 33, hensu_lost = 34,
        hensu_on_plate = 35, hensu_arena_guest = 48, hensu_kept_53 = 53, hensu_last_door = 55, hensu_thoughts = 59, hensu_music = 88,
        hensu_round = 90, hensu_hero_muki = 92, hensu_second_goal = 97, hensu_kept_98 = 98, hensu_switches = 100, hensu_crystals = 140, hensu_spent_low = 154,
        hensu_arena_record = 155, hensu_arena_thousands = 156, hensu_job_changed = 169,
        hensu_job_open_bits = 170, hensu_scroll_job = 171, hensu_world_pos = 251,
        hensu_coins = 255, hensu_travel_lock = 256, hensu_dice = 257, hensu_map_goal = 258, hensu_town = 260, hensu_save_lock = 261,
        hensu_tint_colour = 262, hensu_kept_pos = 265, hensu_entrance = 268, hensu_battle_slots = 269, hensu_event_id = 275, hensu_side_state = 276,
        hensu_side_mode = 277, hensu_event_msg = 278, hensu_play_time = 280, hensu_play_hours = 284, hensu_play_seconds = 285, hensu_item_kind = 288,
        hensu_drawn = 289, hensu_view_cnt = 290, hensu_event_line = 293, hensu_pos_x = 294, hensu_pos_y = 295, hensu_map_script = 298,
        hensu_map = 299, hensu_place = 300, hensu_open_shop = 301, hensu_pending_item = 302, hensu_shelf = 303, hensu_sure_feet = 304,
        hensu_map_msg_block = 306, hensu_gold = 308, hensu_calm_steps = 310, hensu_town_visit_bits = 312, hensu_start_muki = 316,
        hensu_battle_group = 317, hensu_found_count = 318, hensu_opened_boxes = 319, hensu_script_skills = 602, hensu_kept_762 = 762,
        hensu_world_quest = 765, hensu_team_changes = 766, hensu_skills_at_hand = 768, hensu_classes = 848, hensu_last_commands = 984,
        hensu_gold_spent = 1005, hensu_coins_spent = 1007, hensu_most_taken = 1010, hensu_longest_row = 1012, hensu_battle_order = 1013,
        hensu_battle_hovering = 1029,
        hensu_job_changes = 1037, hensu_accessory_changed = 1077, hensu_arena_damage = 1079,
        hensu_hurting_floor = 1082, hensu_skills_used = 1085, hensu_message_pos = 1088,
        hensu_event_map = 1090, hensu_steps_left = 1092, hensu_spared = 1094, hensu_nameless = 1095, hensu_hidden_floor = 1096,
        hensu_steps_walked = 1097, hensu_monsters_felled = 1099, hensu_skills_on_field = 1101, hensu_largest_damage = 1103, hensu_boxes_opened = 1105,
        hensu_steps_to_battle = 1106, hensu_stop_area = 1108, hensu_warded = 1109, hensu_pos_muki = 1110, hensu_start = 1111, hensu_last_town = 1114,
        hensu_held_list = 1237, hensu_ply_state = 3700, hensu_led = 3701, hensu_games = 3702,
        hensu_marked_spot = 3708, hensu_other_team = 3713, hensu_waits_at = 3714,
        hensu_breath = 3722, hensu_waits_on = 3730, hensu_entry = 3732, hensu_kept_blocks = 3736, hensu_block_names = 3738, hensu_kept_block = 3740,
        hensu_kept_floors = 3840, hensu_ride_block = 3871, hensu_entry_muki = 3873, hensu_power_ups = 3874, hensu_way = 3900, hensu_ways_before = 3902,
        hensu_check_sum = 3991, hensu_came_from = 3993, hensu_characters = 4001, hensu_roster = 7901, hensu_teams = 7931, hensu_current_team = 7943;

    public const int
        flg_item_left = 1, flg_item_chk_result = 2, flg_command_result = 3, flg_bit_index = 10, flg_view_camera = 13, flg_map_held = 15,
        flg_smooth = 16, flg_map_in_events = 25, flg_goes_back = 27, flg_peaceful_steps = 28, flg_cork = 29, flg_tub_muki = 31,
        flg_script_broken = 35, flg_event_running = 36,
        flg_vehicle = 37, flg_outcome = 38, flg_kept_places = 41, flg_kept_rows = 47,
        flg_box_follows = 53, flg_ship_moored = 54, flg_no_back = 55, flg_tint = 56,
        flg_airship_parked = 58, flg_screen_fill = 59, flg_arrival_fill = 60, flg_take_off = 62, flg_free_view = 63, flg_tint_percent = 64,
        flg_tub_parked = 65, flg_never = 66, flg_banner_waits = 71, flg_solemn = 72,
        flg_mud = 78, flg_translucent = 79, flg_followers = 80, flg_no_monsters = 93,
        flg_blank = 101, flg_lunch_2 = 120, flg_supper_1 = 125, flg_supper_2 = 126, flg_teams_explained = 131, flg_skipped = 136,
        flg_no_skipping = 137, flg_frozen = 139, flg_difficulty = 140, flg_arena_fight = 142, flg_no_history = 177, flg_notice_band = 179,
        flg_printed = 185, flg_arena_unheard = 203, flg_arena_beaten = 204, flg_no_menu = 219,
        flg_arena_told = 221, flg_event_done = 230, flg_quests = 400, flg_refused_scrolls = 518,
        flg_joined = 534, flg_hunts = 560, flg_full_warp = 1330, flg_monster_seen = 1331,
        flg_leader_image = 1437, flg_trophies = 1602, flg_box_walked = 1620, flg_field_games = 1650;
}

/// <summary>Where the system save, <see cref="GameLib.sys_save"/>, keeps what belongs to the player and to no saved game.</summary>
public static class Setting
{
    /// <summary>Not 0: the settings were written by the game. And the points were read once.</summary>
    public const int Written = 0, PointsRead = 250;

    /// <summary>
    /// New options take the places behind <see cref="FullScreen"/>, one after another: so many of them were there when these settings were stored.
    /// </summary>
    public const int NewOptions = 1;

    /// <summary>Volumes from 0 to 100, and the switch that mutes all.</summary>
    public const int MusicVolume = 2, EffectVolume = 26, ToneVolume = 27, Mute = 20;

    public const int Vibration = 3, MessageSpeed = 6, BattleEffects = 22, Difficulty = 25, EncounterRate = 54;

    /// <summary>0 Japanese, 1 English.</summary>
    public const int Language = 41;

    /// <summary>How the hero is led: 0 and 1 by touch, 2 and 3 by the stick, normal and large. And what to come back to after a change.</summary>
    public const int Controls = 28, StickSize = 42, TouchMode = 62;

    /// <summary>1: the hero walks on in the direction that was pressed last; and he always runs.</summary>
    public const int WalksOn = 51, AlwaysRuns = 9;

    /// <summary>The stick on the screen: percent, and four bytes for its place.</summary>
    public const int StickOpacity = 44, StickPlace = 200;

    /// <summary>1 while the player uses keys or a gamepad, so that the cursor is shown.</summary>
    public const int KeyCursor = 31;

    /// <summary>The cabinet controller is in use; the buttons of the seven actions, among them the map, saving, and to lead the other hero.</summary>
    public const int Cabinet = 101, FirstAction = 102, MapAction = 105, SaveAction = 106, ChangeAction = 108;

    /// <summary>What the field shows: buttons to heal, to save and to see the world, taps, a warning of monsters, the mini-map.</summary>
    public const int HealButton = 29, SaveButton = 55, WorldButton = 56, TapEffects = 46, EncounterWarning = 61, MiniMap = 65;

    /// <summary>1: the game fills the whole screen from its start on.</summary>
    public const int FullScreen = 71;

    /// <summary>So many of the first characters keep their battle models.</summary>
    public const int ResidentModels = 43;

    /// <summary>Battles against monsters that are far too weak are won at once; and how many were won since the last point.</summary>
    public const int BattleShortcut = 45, BattlesWon = 52;

    /// <summary>The slot used last; 1 when there is an automatic save.</summary>
    public const int LastSlot = 4, AutomaticSaved = 17;

    /// <summary>1 once the story was finished, the page for reviews opened, the last chapters reached.</summary>
    public const int Cleared = 19, Reviewed = 32, LateStory = 70;

    /// <summary>1 once the player has been told what the shop for points is.</summary>
    public const int ShopVisited = 47;

    /// <summary>The four words of the lottery's random stream.</summary>
    public const int LotteryStream = 110;
}
