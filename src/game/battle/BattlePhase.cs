// The phases of a battle, known by name in all its rooms.
global using static Tollmire.BattlePhase;

namespace Tollmire;

/// <summary>
/// Values of <see cref="Fight.btl_pha"/>. In a round first everybody chooses: next actor, events, round start, decision. Then the
/// commands are carried out: next actor, command, act, effects, end of the action.
/// </summary>
public enum BattlePhase
{
    battle_phase_start = 0,
    battle_phase_next_actor = 1,

    /// <summary>The command window, an enemy's choice, or the beginning of a skill.</summary>
    battle_phase_decide = 2,

    /// <summary>The action is seen; the picture finds the frame in which it takes effect.</summary>
    battle_phase_act = 4,
    battle_phase_action_end = 5,

    // Choices of the player.
    battle_phase_target_ally = 6, battle_phase_target_enemy = 7,
    battle_phase_escape = 12, battle_phase_flee_confirm = 49,
    battle_phase_team_select = 51, battle_phase_team_swap = 58,

    // The end of the battle.
    battle_phase_close = 16, battle_phase_close_wait = 17, battle_phase_result_init = 18, battle_phase_result = 19,
    battle_phase_victory = 27, battle_phase_defeat = 28,

    /// <summary>What ailments do, once a round.</summary>
    battle_phase_turn_start = 26,

    // What monsters do by themselves.
    battle_phase_event_check = 29, battle_phase_event = 30,

    battle_phase_effect_wait = 32,

    /// <summary>What a draining skill brings to each.</summary>
    battle_phase_skill_hit = 33,

    /// <summary>The lesson about teams lies over the battle.</summary>
    battle_phase_chart = 38,

    /// <summary>A command is carried out.</summary>
    battle_phase_command = 52,

    // The team has fallen.
    battle_phase_wiped_menu = 53, battle_phase_wiped_confirm = 54,
    battle_phase_wiped_defeat = 55, battle_phase_wiped_leave = 56, battle_phase_wiped_retry = 57,
}
