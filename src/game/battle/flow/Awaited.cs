// The way into a battle and out of it. Until it is built nobody stands there, and each phase only names the next one.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    public void pha_btl_ini() => app.gamPha = game_phase_battle_retry;
    public void pha_btl_retry_ini() => app.gamPha = game_phase_battle_map;

    public void pha_btl_ini_map()
    {
        btl_init();
        app.gamPha = game_phase_battle_init;
    }

    public void pha_btl_ini_map2() => app.gamPha = game_phase_battle_loading;
    public void pha_btl_ini2() => app.gamPha = game_phase_battle_setup3;

    public void pha_btl_ini3()
    {
        app.now_loading_type = 0;
        app.gamPha = game_phase_battle;
    }

    public void pha_btl_end_ini() => app.gamPha = game_phase_battle_end;
    public void pha_btl_end() => app.gamPha = game_phase_battle_return;
}
