// What comes between his steps: scenes, questions, screens that open by themselves, and fights.
using Tollmire.Battle;
using Tollmire.Party;
using static Tollmire.SavedGame;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    const int FirstBoss = 150;

    /// <summary>Ordinary fights go by themselves, bosses want his head.</summary>
    readonly FightingPlayer hands = new(play, fingers: false);
    readonly Tactician mind = new(play);

    int fights, lost;

    /// <summary>The levels that the steps advise, and where to earn them.</summary>
    readonly List<Deed> training = [];

    int Level => app.scr_hensu[CharacterRecord.At(0) + CharacterRecord.Level] + 1;

    /// <summary>He can walk.</summary>
    bool IsFree => app.gamPha == game_phase_field && app.scr_flg[flg_event_running] == 0 && app.scr_hensu[hensu_event_request] == 0 && app.efe_wait_pha == 0 && app.map_effect_mode == 0
        && !play.game.talk.question.IsOpen && play.game.menu.Top == null && !play.game.script.Scr_lock_chk();

    /// <summary>Reads, answers and fights on until he can walk again.</summary>
    void Settle()
    {
        const int AtRest = 4, Longest = 30 * 60 * 20;
        for (int rest = 0, frames = 0; rest < AtRest; frames++)
        {
            if (frames == Longest) throw new PlayException("It does not go on.");
            if (HasSeenEnding) return;
            if (IsFree)
            {
                rest++;
                play.Frames();
                continue;
            }
            rest = 0;
            if (app.gamPha == game_phase_battle) Fight();
            else if (play.game.talk.question.IsOpen) play.Answer(answers.TryDequeue(out int answer) ? answer : 0);
            else if (play.game.menu.Top != null) play.Press("escape");
            else if (app.gamPha == game_phase_field && app.scr_flg[flg_event_running] != 0) play.Press("enter", 1);
            else play.Frames();
        }
    }

    /// <summary>After the first staff roll a page asks whether to keep the game; after the second one the title comes.</summary>
    bool HasSeenEnding => app.gamPha is game_phase_clear_save or game_phase_title_menu;

    void Fight()
    {
        const int Longest = 30 * 60 * 15;
        fights++;
        for (int frames = 0; app.gamPha == game_phase_battle; frames++)
        {
            if (frames == Longest) throw new PlayException($"The fight against group {app.scr_hensu[hensu_battle_group]} has no end: phase {app.fight.btl_pha}.");
            FightOn();
        }
    }

    void FightOn()
    {
        if (play.game.menu.Top != null) play.Press("escape");
        else switch (app.fight.btl_pha)
        {
            case battle_phase_decide when app.turn.asked && !app.fight.btl_auto_flg_keep:
                if (app.scr_hensu[hensu_battle_group] >= FirstBoss) hands.Obey(mind.Decide());
                else Command(play.game.flow.Offers(CommandMenu.Automatic) ? CommandMenu.Automatic : CommandMenu.Attack);
                break;
            case battle_phase_wiped_menu or battle_phase_wiped_confirm: TryAgain(); break;
            case battle_phase_team_select or battle_phase_target_enemy or battle_phase_target_ally or battle_phase_chart or battle_phase_result or battle_phase_result_init or battle_phase_defeat: play.Press("enter", 1); break;
            default: play.Frames(); break;
        }
    }

    void Command(CommandMenu entry)
    {
        const int Left = 434, Top = 396, Right = 114, Down = 54, Columns = 3;
        play.Tap(Left + play.game.sys.screen_ofx + Right * ((int)entry % Columns), Top + play.game.sys.screen_ofy + Down * ((int)entry / Columns));
    }

    /// <summary>Sends the next team; when all of them have fallen, he begins the fight anew.</summary>
    void TryAgain()
    {
        const int Swap = 0, Retry = 2, Yes = 0, Enough = 12;
        var question = play.game.flow.question;
        bool confirms = app.fight.btl_pha == battle_phase_wiped_confirm, hasTeams = app.fight.btl_death_party_count < app.fight.btl_party_max;
        if (!question.IsOpen)
        {
            play.Frames();
            return;
        }
        if (!confirms && !hasTeams && ++lost == Enough) throw new PlayException($"He loses every fight: the last one against group {app.scr_hensu[hensu_battle_group]} at level {Level}.");
        int answer = confirms ? Yes : hasTeams ? Swap : Retry;
        for (int i = 0; question.Answer != answer && i < 10; i++) play.Press("down", 1);
        play.Press("enter", 1);
    }

    /// <summary>Walks to and fro where monsters are, until he has the level that the steps advise.</summary>
    void Train()
    {
        const int Quiet = 200;
        if (training.Find(IsHere) is not { } lesson) return;
        int level = int.Parse(lesson.Words[app.scr_flg[flg_difficulty] == Easy ? 3 : 1]), from = Level;
        StandStill();
        var home = Here;
        for (int steps = 0, before = fights; Level < level; steps++)
        {
            if (steps == Quiet) return;         // he tries again farther on
            if (fights != before) (steps, before) = (0, fights);
            int way = Here == home ? FreeWay() : Array.FindIndex([0, 1, 2, 3], way => (Here.X + Facing.X(way), Here.Y + Facing.Y(way)) == home);
            if (way < 0) GoTo(home, null);
            else Step(way);
            Heal();
        }
        training.Remove(lesson);
        if (Level > from) diary.WriteLine($"   ? trains from level {from} to {Level}");
        GoTo(home, null);
    }

    bool IsHere(Deed lesson)
    {
        string[] field = lesson.Field("map");
        return int.Parse(field[0]) == MapNumber && !(Map.Stops.Any(stop => field.Length > 2 && stop.Name == field[2]) && MapNumber != 0 && PlaceName().Split(' ')[0] != field[2]);
    }

    int FreeWay() => Array.FindIndex([0, 1, 2, 3], way => play.WayTo(Here.X + Facing.X(way), Here.Y + Facing.Y(way)) is { Count: 1 } && !IsWay(Here.X + Facing.X(way), Here.Y + Facing.Y(way)));

    bool IsWay(int x, int y) => app.worp.Take(app.worp_chr_cnt)
        .Any(way => way.flg != WarpSource.None && way.x <= Cell * x && Cell * x < way.x + way.atr_size_x && way.y <= Cell * y && Cell * y < way.y + way.atr_size_y);
}
