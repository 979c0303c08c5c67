// What the player decides, and what is told at the end: a step for each phase. Until then members fight by themselves.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>The command window of the member whose turn it is.</summary>
    void ChooseCommand() => rules.auto_brain_set(fight.Actor);

    void ChooseTarget() { }
    void ChooseItem() { }
    void ChooseSkill() { }
    void AskWhetherToFlee() { }
    void ChooseTeam() { }
    void ChangeTeams() { }

    /// <summary>What has been won is taken at once, until there is a screen that shows it.</summary>
    void Win()
    {
        if (non_result_btl_chk() == -1 && !InArena)
        {
            btl_pha_result_ini_set();
            TakeRewards();
        }
        fight.btl_pha = battle_phase_close;
    }

    void Lose() => fight.btl_pha = battle_phase_close;
    void AskAfterDefeat() => fight.btl_pha = battle_phase_close;
    void ShowResults() => Close();

    void Close()
    {
        app.battle_flg = false;
        app.gamPha = game_phase_battle_close;
    }
}
