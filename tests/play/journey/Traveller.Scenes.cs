// What comes between his steps: scenes, questions, screens that open by themselves, and fights.
using Tollmire.Battle;
using static Tollmire.SavedGame;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    readonly FightingPlayer hands = new(play, fingers: false);
    readonly Tactician mind = new(play);

    /// <summary>
    /// Grows by one for each call of Fight, not for each retry, and Heal and WalkToAndFro compare
    /// against it; defeats starts from zero in each fight.
    /// </summary>
    int fights, defeats;

    /// <summary>The fight that was lost begins anew.</summary>
    bool again;

    int Level => play.game.party.Member(0).Level + 1;

    /// <summary>He can walk.</summary>
    bool IsFree => play.Phase == game_phase_field
        && app.scr_flg[flg_event_running] == 0 && app.scr_hensu[hensu_event_request] == 0
        && play.game.draw.efe_wait_pha == 0 && !play.game.hero.encounters.map_effect_mode
        && !play.game.talk.question.IsOpen && play.game.menu.Top == null && !play.game.script.Scr_lock_chk();

    /// <summary>Reads, answers and fights on until he can walk again.</summary>
    void Settle()
    {
        // He must be free for four passes in a row, so that a short gap between two scenes is not
        // taken for the end. A whole fight is one pass of the 36000.
        const int AtRest = 4, Longest = 30 * 60 * 20;
        for (int rest = 0, frames = 0; rest < AtRest; frames++)
        {
            if (frames == Longest) throw new PlayException("It does not go on.");
            // IsFree needs the field phase, which neither screen of the ending is, so the loop has
            // to be left here.
            if (HasSeenEnding) return;
            if (IsFree)
            {
                rest++;
                play.Frames();
                continue;
            }
            rest = 0;
            // The order matters: an open question comes before the running event, or Enter would
            // take whichever answer is marked instead of the next one queued. With an empty queue
            // the answer is 0.
            if (play.Phase == game_phase_battle) Fight();
            else if (play.game.talk.question.IsOpen) play.Answer(answers.TryDequeue(out int answer) ? answer : 0);
            else if (play.game.menu.Top != null) play.Press("escape");
            else if (play.Phase == game_phase_field && app.scr_flg[flg_event_running] != 0) play.Press("enter", 1);
            else play.Frames();
        }
    }

    /// <summary>After the first staff roll a page asks whether to keep the game; after the second one the title comes.</summary>
    bool HasSeenEnding => play.Phase is game_phase_clear_save or game_phase_title_menu;

    void Fight()
    {
        const int Longest = 30 * 60 * 15;
        // Read before the fight, since winning may raise it.
        int level = Level;
        fights++;
        defeats = 0;
        string enemy = "";
        // Keeps the loop going while a lost fight is set up anew and the phase may not be battle.
        for (int frames = 0; play.Phase == game_phase_battle || again; frames++)
        {
            if (frames == Longest)
                throw new PlayException($"The fight against group {app.scr_hensu[hensu_battle_group]} has no end: phase {app.fight.btl_pha}.");
            // The enemy's name is read here, while the fight is on, for the diary. In a fight
            // begun anew the frame count restarts too; the right side is evaluated first, so it
            // still sees the old value of again.
            if (play.Phase == game_phase_battle && app.fight.btl_pha == battle_phase_decide) (enemy, frames, again) = (Strongest, again ? 0 : frames, false);
            FightOn();
        }
        // Giving up is allowed if it leaves him on the field; if it ends at the title, the journey
        // cannot go on.
        if (gaveUp && !IsOnField()) throw new PlayException($"{enemy} is too strong for him at level {level}.");
        gaveUp = false;
        if (!IsBoss && defeats == 0) return;
        int fallen = Team.Count(chr => Hp(chr) == 0);
        diary.WriteLine(
            $"   {(defeats > 0 ? "?" : "-")} fights {enemy} at level {level}"
            + $"{(fallen > 0 ? $"; {fallen} of {Team.Count()} fall" : "")}{(defeats > 0 ? $"; lost before: {defeats}" : "")}");
    }

    bool IsOnField()
    {
        play.Until(() => play.Phase is game_phase_field or game_phase_title_menu or game_phase_title_setup);
        return play.Phase == game_phase_field;
    }

    /// <summary>The enemy after whom he remembers a fight.</summary>
    string Strongest => app.btl_emy[Enumerable.Range(0, app.fight.btl_emy_max).MaxBy(enemy => app.btl_chr[app.fight.btl_ply_max + enemy].hp_max)].name;

    bool IsBoss => app.scr_hensu[hensu_battle_group] >= Battles.FirstBoss;

    /// <summary>On the easiest difficulty ordinary fights go by themselves.</summary>
    bool NeedsHisHead => !LeavesItToThem && (IsBoss || defeats > 0 || app.scr_flg[flg_difficulty] != Easy);

    void FightOn()
    {
        if (play.game.menu.Top != null) play.Press("escape");
        else if (play.game.talk.SpeaksInBattle) play.Press("enter", 1);
        else switch (app.fight.btl_pha)
        {
            // Until the game asks for a command, or while btl_auto_flg_keep is set, this case does
            // not match and the default lets a frame pass.
            case battle_phase_decide when app.turn.asked && !app.fight.btl_auto_flg_keep:
                if (NeedsHisHead) hands.Obey(mind.Decide());
                else Command(play.game.flow.Offers(CommandMenu.Automatic) ? CommandMenu.Automatic : CommandMenu.Attack);
                break;
            case battle_phase_wiped_menu or battle_phase_wiped_confirm: TryAgain(); break;
            case battle_phase_team_select or battle_phase_flee_confirm or battle_phase_target_enemy or battle_phase_target_ally
                or battle_phase_chart or battle_phase_result or battle_phase_result_init or battle_phase_defeat: play.Press("enter", 1); break;
            default: play.Frames(); break;
        }
    }

    void Command(CommandMenu entry)
    {
        const int Left = 434, Top = 396, Right = 114, Down = 54, Columns = 3;
        // Three entries to a row: entry 4 is in column 1 of row 1, so at 548, 450 before the
        // screen's offset.
        play.Tap(Left + play.game.sys.screen_ofx + Right * ((int)entry % Columns), Top + play.game.sys.screen_ofy + Down * ((int)entry / Columns));
    }

    /// <summary>He has been beaten too often: he flees, or goes back to his saved game where one can't.</summary>
    bool gaveUp;

    /// <summary>Sends the next team; when all of them have fallen, he begins the fight anew, for some time.</summary>
    void TryAgain()
    {
        const int Swap = 0, Retry = 2, GiveUp = 3, Yes = 0, Enough = 5;
        var question = play.game.flow.question;
        bool confirms = app.fight.btl_pha == battle_phase_wiped_confirm, hasTeams = app.fight.btl_death_party_count < app.fight.btl_party_max;
        // Nothing is counted or chosen until the question is open and input is heard.
        if (!question.IsOpen || play.game.input.Deaf)
        {
            play.Frames();
            return;
        }
        // Only the loss of the last team counts as a defeat. The first four lead to Retry; the
        // fifth sets gaveUp and leads to GiveUp.
        if (!confirms && !hasTeams) gaveUp = ++defeats == Enough;
        again = confirms && !gaveUp;
        int answer = confirms ? Yes : hasTeams ? Swap : gaveUp ? GiveUp : Retry;
        for (int i = 0; question.Answer != answer && i < 10; i++) play.Press("down", 1);
        play.Press("enter", 1);
    }
}
