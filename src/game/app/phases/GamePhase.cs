// The phases of the application, known by name in the whole game.
global using static Tollmire.App.GamePhase;

namespace Tollmire.App;

/// <summary>Values of <see cref="AppFrame.gamPha"/>, between which <see cref="AppFrame.GoTo"/> leads.</summary>
public enum GamePhase
{
    game_phase_boot = 0,
    game_phase_version = 2, game_phase_logo_load = 3, game_phase_logo = 4,
    game_phase_title_setup = 5, game_phase_title_menu_setup = 6, game_phase_title_menu = 7,
    game_phase_font_setup = 9,

    game_phase_map_change = 11, game_phase_map_load_wait = 12, game_phase_field = 13,

    /// <summary>A screen of the menus lies over the title.</summary>
    game_phase_over_title = 19,

    // A battle, in the order in which it goes through them; a second try begins with the retry.
    game_phase_battle_setup = 32, game_phase_battle_retry = 49, game_phase_battle_map = 33, game_phase_battle_init = 52,
    game_phase_battle_loading = 75, game_phase_battle_setup2 = 76, game_phase_battle_setup3 = 77,
    game_phase_battle = 34, game_phase_battle_close = 47, game_phase_battle_end = 37, game_phase_battle_return = 71,

    /// <summary>The opening and the ending.</summary>
    game_phase_pictures = 43,
    game_phase_clear_save = 44,
    game_phase_first_notice_setup = 78, game_phase_first_notice = 79,
    game_phase_already_open = 108,
}
