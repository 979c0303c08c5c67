// The places of saved numbers, known by name in the whole game.
global using static Tollmire.SavedGame;

namespace Tollmire;

/// <summary>
/// Where a saved game keeps what: <c>hensu_</c> are places of <see cref="GameLib.scr_hensu"/>, <c>flg_</c> of <see cref="GameLib.scr_flg"/>.
/// The party has its own in PartyModel and CharacterRecord. What a single file reads is named there, and places that
/// nobody names belong to the scripts of the story.
/// </summary>
public static class SavedGame
{
    /// <summary>The running script: what it is asked for, where its tables are, and the kind of the running event (0 none).</summary>
    public const int hensu_event_request = 0, hensu_make_table = 1, hensu_msg_table_pos = 2, hensu_event_kind = 3, hensu_event_table = 15;

    /// <summary>The word with which an event ends for the whole game.</summary>
    public const int event_end_code = 6;

    /// <summary>Who was touched (200 nobody in particular), and who touched.</summary>
    public const int hensu_event_chr = 10, hensu_event_target = 11;

    /// <summary>The story event of the map and the number of its message, 9999 none; where such messages stand in the script.</summary>
    public const int hensu_event_id = 275, hensu_event_msg = 278, hensu_map_msg_block = 306;

    /// <summary>The line from which an event goes on, on another map too; 9999 none.</summary>
    public const int hensu_event_line = 293;

    /// <summary>A map number that scripts hand over.</summary>
    public const int hensu_event_map = 1090;

    /// <summary>The item named last: its place among those of its kind, and the kind x 256.</summary>
    public const int hensu_item_kind = 288;

    /// <summary>Map (0 the world) and place on it, and the location whose name players see.</summary>
    public const int hensu_map = 299, hensu_place = 300, hensu_town = 260;

    /// <summary>The way by which the party came into a place that has several.</summary>
    public const int hensu_entrance = 268;

    /// <summary>Where the hero is, in pixels, and the way he faces. Scripts ask for that in the last of them.</summary>
    public const int hensu_pos_x = 294, hensu_pos_y = 295, hensu_pos_muki = 1110, hensu_hero_muki = 92;

    /// <summary>Where the party is in the world, or the place there that it has entered; and where a script can send it back to.</summary>
    public const int hensu_world_x = 251, hensu_world_y = 252, hensu_kept_x = 265, hensu_kept_y = 266, hensu_kept_muki = 267;

    /// <summary>What the heroes are about: <see cref="HeroState"/>.</summary>
    public const int hensu_ply_state = 3700;

    /// <summary>The tile that hurt the hero last, 0 none, and its cell; and not 0 while no floor hurts him or lets him slide.</summary>
    public const int hensu_hurting_floor = 1082, hensu_sure_feet = 304;

    /// <summary>Steps for which hidden floors are seen.</summary>
    public const int hensu_hidden_floor = 1096;

    /// <summary>Steps until monsters come, steps before which that does not count, and steps on which only strong ones come.</summary>
    public const int hensu_steps_to_battle = 1106, hensu_calm_steps = 310, hensu_spared = 1094;

    /// <summary>The music that a script wants on the next map: -1 that of the map, 99 none.</summary>
    public const int hensu_music = 88;

    /// <summary>How many things were found together.</summary>
    public const int hensu_found_count = 318;

    /// <summary>The shop that a scene has open, 0 none; what is on its shelves; what the party has spent there, in two halves; and its coins.</summary>
    public const int hensu_open_shop = 301, hensu_shelf = 303, hensu_spent_low = 154, hensu_spent_high = 26, hensu_coins = 255;

    /// <summary>
    /// Not 0 in the game that follows the first ending; and what has become of the last door: 0 nothing yet, 1 it is to be opened
    /// once more, from 2 on the heroes have turned round before it.
    /// </summary>
    public const int hensu_endings = 90, hensu_last_door = 55;

    /// <summary>Jobs that can be taken up, a bit for each.</summary>
    public const int hensu_job_open_bits = 170;

    /// <summary>Not 0: an event forbids saving, or flying to a town.</summary>
    public const int hensu_save_lock = 261, hensu_travel_lock = 256;

    /// <summary>Highest number of a view of the field, then who is followed by each.</summary>
    public const int hensu_view_cnt = 290;

    /// <summary>Towns that the party has seen, a bit for each.</summary>
    public const int hensu_town_visit_bits = 312;

    /// <summary>The goal shown on the world map, -1 none, and the quest that tells of it.</summary>
    public const int hensu_world_goal = 258, hensu_world_quest = 765;

    /// <summary>The monster group of the battle; and the grade and rank of a fight in the arena.</summary>
    public const int hensu_battle_group = 317, hensu_arena_grade = 18, hensu_arena_rank = 19;

    /// <summary>Not 0 while an event waits for a battle, a shop or another mode that it has opened, then 1; and the kind of that mode.</summary>
    public const int hensu_side_state = 276, hensu_side_mode = 277;

    /// <summary>Result of the last item test: 0 none, 1 held, 2 no room.</summary>
    public const int item_chk_result = 2;

    /// <summary>Flags 6 to 9 are sets of bits; this one says which bit is meant.</summary>
    public const int flg_bit_index = 10;

    /// <summary>A script moves the view; an event runs.</summary>
    public const int flg_view_camera = 13, flg_event_running = 36;

    /// <summary>Vehicle ridden: 0 none, 1 ship, 2 airship, 5 the fourth. And which of them are parked.</summary>
    public const int ride_state = 37, flg_ship_parked = 54, flg_airship_parked = 58, flg_fourth_parked = 65;

    /// <summary>1: the others of the team walk behind the hero.</summary>
    public const int flg_followers = 80;

    /// <summary>Who in the party the hero looks like, and 1; 0 like himself.</summary>
    public const int flg_leader_looks_like = 1437;

    /// <summary>Colour over the whole field (1 black, 3 white), now and after the next change of maps; 0 none.</summary>
    public const int flg_screen_fill = 59, flg_arrival_fill = 60;

    /// <summary>The colour over the field (0 none, 1 laid over, 2 added); and 1 or 2 for a black or white screen in place of all.</summary>
    public const int flg_tint = 56, flg_blank = 101;

    /// <summary>1: the party comes into the world aboard the airship. From 2 on: a box that has closed opens once more where the hero comes out.</summary>
    public const int flg_takes_off = 62, flg_box_follows = 53;

    /// <summary>Not 0: the view may leave its room; tiles and weather stand still; monsters keep their places and the field has no button to save.</summary>
    public const int flg_free_view = 63, flg_frozen = 139, flg_map_held = 15;

    /// <summary>Frames for which the name of a place is still to wait.</summary>
    public const int flg_banner_waits = 71;

    /// <summary>Steps since the party left the ground of monsters, 16 at most; an arrival counts as many.</summary>
    public const int flg_peaceful_steps = 28;

    /// <summary>2: the running scene was skipped. And what scripts take from the player: skipping, reading again, the menu.</summary>
    public const int flg_skipped = 136, flg_no_skipping = 137, flg_no_history = 177, flg_no_menu = 219;

    /// <summary>1: the small map stays while the running event lasts.</summary>
    public const int flg_map_in_events = 25;

    /// <summary>0 easy to 3 expert.</summary>
    public const int flg_difficulty = 140;

    /// <summary>The battle is a fight in the arena.</summary>
    public const int flg_arena_battle = 142;

    /// <summary>The player has seen the lesson about teams.</summary>
    public const int flg_teams_explained = 131;

    /// <summary>From here on four monsters in each flag: who has been met.</summary>
    public const int flg_monster_seen = 1331;

    /// <summary>The player has opened the page for reviews.</summary>
    public const int flg_reviewed = 185;

    /// <summary>From here on a flag for each story event: it is done.</summary>
    public const int flg_event_done = 230;
}

/// <summary>Where the system save, <see cref="GameLib.sys_save"/>, keeps what belongs to the player and to no saved game.</summary>
public static class Setting
{
    /// <summary>Not 0: the settings were written by the game. And the points were read once.</summary>
    public const int Written = 0, PointsRead = 250;

    /// <summary>Volumes from 0 to 100, and the switch that mutes all.</summary>
    public const int MusicVolume = 2, EffectVolume = 26, ToneVolume = 27, Mute = 20;

    public const int Vibration = 3, MessageSpeed = 6, BattleEffects = 22, Difficulty = 25, EncounterRate = 54;

    /// <summary>0 Japanese, 1 English.</summary>
    public const int Language = 41;

    /// <summary>How the hero is led: 0 and 1 by touch, 2 and 3 by the stick, normal and large. And what to come back to after a change.</summary>
    public const int Controls = 28, StickSize = 42, TouchMode = 62;

    /// <summary>The stick on the screen: percent, and four bytes for its place.</summary>
    public const int StickOpacity = 44, StickPlace = 200;

    /// <summary>1 while the player uses keys or a gamepad, so that the cursor is shown.</summary>
    public const int KeyCursor = 31;

    /// <summary>The cabinet controller is in use; the buttons of the seven actions.</summary>
    public const int Cabinet = 101, FirstAction = 102;

    /// <summary>What the field shows: buttons to heal, to save and to see the world, taps, a warning of monsters, the mini-map.</summary>
    public const int HealButton = 29, SaveButton = 55, WorldButton = 56, TapEffects = 46, EncounterWarning = 61, MiniMap = 65;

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
