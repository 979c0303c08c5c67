// Carries out what a tactician has decided: by keys, through windows and lists, like anybody else.
using Tollmire.Battle;
using Tollmire.Menu;
using Tollmire.Party;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests;

public sealed partial class FightingPlayer
{
    /// <summary>
    /// Fights as the tactician says. True: the battle is over and left. False: nobody stands any more, in no team, and the window asks how to go on.
    /// </summary>
    public bool Fight(Tactician tactician)
    {
        const int Longest = 5000;
        for (int step = 0; step < Longest; step++)
        {
            Await();
            if (play.Phase != game_phase_battle) return true;
            if (fight.btl_pha == battle_phase_wiped_menu)
            {
                if (!SendNextTeam()) return false;
            }
            else if (IsAsked) Obey(tactician.Decide());
            else Do("360 240", "enter");
        }
        throw new PlayException($"The fight has no end: it stays in phase {fight.btl_pha}.");
    }

    /// <summary>Tells the member who is asked what to do.</summary>
    public void Obey(Decision decision)
    {
        switch (decision.Entry)
        {
            case CommandMenu.Attack: Choose("Attack"); break;
            case CommandMenu.Guard: Choose("Guard"); break;
            case CommandMenu.Skill: Choose("Skill").Seek(decision.What, () => (play.game.menu.Top as BattleSkillScreen)?.Chosen); break;
            case CommandMenu.Item: Choose("Item").Seek(decision.What, () => (play.game.menu.Top as BattleItemScreen)?.Chosen); break;
            case CommandMenu.BackOrTeams: Choose("Swap").ChooseTeam(decision.What); break;
            default: throw new ArgumentException($"Nobody decides {decision.Entry}.");
        }
        if (fight.btl_pha is battle_phase_target_ally or battle_phase_target_enemy) AimAt(decision.Target);
    }

    /// <summary>Walks through a list until the cursor is on an entry, and takes it. Pages have three rows of two.</summary>
    void Seek(int wanted, Func<int?> chosen)
    {
        const int Columns = 2, OnPage = 6, TurnsPage = 12;
        short[] listed = play.game.party.have_item_list[..play.game.party.have_item_list_max];
        int to = Array.IndexOf(listed, (short)wanted);
        for (int step = 0; chosen() != wanted; step++)
        {
            if (to < 0 || step > listed.Length + OnPage) throw new PlayException($"The list does not offer {wanted}.");
            int from = Array.IndexOf(listed, (short)chosen()!.Value);
            // The last row may be short, so that one leaves its left cell and comes to it from above.
            string key = from / OnPage != to / OnPage ? "right"
                : from % Columns > to % Columns ? "left"
                : from / Columns != to / Columns ? to > from ? "down" : "up" : "right";
            play.Press(key).Frames(TurnsPage);
        }
        play.Press("enter").Frames(4);
    }

    void AimAt(int target)
    {
        for (int step = 0; !play.game.rules.target_set_chk(target); step++)
        {
            if (step > Fighter.Most) throw new PlayException($"The command cannot be aimed at {target}.");
            play.Press("down");
        }
        play.Press("enter").Frames(4);
    }

    void ChooseTeam(int team)
    {
        for (int step = 0; play.game.flow.teams.Chosen != team && step < PartyModel.TeamCount; step++) play.Press("right");
        play.Press("enter").Frames(4);
    }

    /// <summary>The team has fallen. The healthiest of the others comes, if there is one.</summary>
    public bool SendNextTeam()
    {
        const int Swap = 0;
        var question = play.game.flow.question;
        play.Until(() => question.IsOpen && !play.game.input.Deaf);
        if (fight.btl_death_party_count >= fight.btl_party_max) return false;
        for (int step = 0; question.Answer != Swap && step < 5; step++) play.Press("down");
        play.Press("enter").Frames(4);
        ChooseTeam(Enumerable.Range(0, PartyModel.TeamCount).Where(play.game.flow.CanCome).MaxBy(new Tactician(play).HealthOfTeam));
        return true;
    }
}
