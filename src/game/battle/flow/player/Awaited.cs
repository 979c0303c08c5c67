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

    void Win() => fight.btl_pha = battle_phase_close;
    void Lose() => fight.btl_pha = battle_phase_close;
    void AskAfterDefeat() => fight.btl_pha = battle_phase_close;
    void ShowResults() => Close();

    void Close()
    {
        app.battle_flg = false;
        app.gamPha = game_phase_battle_close;
    }
}
