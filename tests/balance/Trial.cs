using Tollmire.Battle;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Balance;

/// <summary>
/// What is tried. With an order, 0 to 4, the party fights by itself; without one a tactician tells it what to do.
/// With a rank, 0 to 2, it is fought in the arena.
/// </summary>
readonly record struct Match(int Group, int Level, int? Order = null, int? Rank = null)
{
    public const int FirstOfArena = 170, GroupsOfGrade = 4;

    public bool IsBoss => Group >= Battles.FirstBoss;
}

readonly record struct Outcome(bool Won, int Rounds, int ItemsUsed, int Fallen);

/// <summary>Fights matches, each with a new game, without pictures and as fast as the machine goes.</summary>
sealed class Trial : IDisposable
{
    const int Normal = 1, Longest = 30 * 60 * 20;

    /// <summary>The dragon stands up once more, and nobody is healed in between. All three teams have come.</summary>
    const int Dragon = 164, NailedDragon = 165;
    static readonly int[][] sixOfTheStory = [[0, 5, 3, 4], [1], [2]];

    readonly Play play;
    readonly FightingPlayer player;
    GameLib app => play.app;

    public Trial()
    {
        play = new Play().ToTitle();
        player = new FightingPlayer(play, fingers: false);
    }

    public void Dispose() => play.Dispose();

    /// <summary>The same seed gives the same fight.</summary>
    public Outcome Fight(Match match, int seed)
    {
        Prepare(match, new Random(seed));
        play.game.sys.set_seed(0, seed);
        if (match.Group != NailedDragon) return Meet(match);
        Outcome first = Meet(match with { Group = Dragon });
        if (!first.Won) return first;
        play.Until(() => play.Phase == game_phase_field);
        return Meet(match);
    }

    void Prepare(Match match, Random luck)
    {
        Lesson? lesson = match.Order == null ? Tactician.LessonOf(match.Group) : null;
        int[][] teams = match.Group is Dragon or NailedDragon ? sixOfTheStory
            : [match.Level > 12 && lesson?.Team is { } chosen ? chosen : Battles.MembersAt(match.Level)];
        play.game.sys.game_data_init();
        app.sys_save[Setting.BattleEffects] = 0;        // the rules are the same, and it takes a third of the time
        app.scr_flg[SavedGame.flg_difficulty] = Normal;
        UsualParty.Muster(play, teams, match.Level, lesson?.BehindAll == true);
        if (match.IsBoss) UsualParty.Pack(play, match.Level);
        else UsualParty.Tire(play, luck);
        play.GiveOrder(match.Order ?? 0);
    }

    Outcome Meet(Match match)
    {
        app.scr_flg[SavedGame.flg_arena_fight] = (sbyte)(match.Rank == null ? 0 : 1);
        (app.scr_hensu[SavedGame.hensu_arena_grade], app.scr_hensu[SavedGame.hensu_arena_rank]) =
            ((short)((match.Group - Match.FirstOfArena) / Match.GroupsOfGrade), (short)(match.Rank ?? 0));
        play.Meet(match.Group).Until(() => play.Phase == game_phase_battle);

        var tactician = new Tactician(play);
        var books = new Books(play);
        int rounds = 0;
        bool hasResults = false;
        for (int frame = 0; play.Phase == game_phase_battle; frame++)
        {
            Fight fight = app.fight;
            if (frame == Longest) throw new PlayException($"{match} has no end: it stays in phase {fight.btl_pha}.");
            if (fight.btl_pha == battle_phase_wiped_menu && !player.SendNextTeam()) return new(false, rounds, books.Used, fight.btl_ply_max);
            if (match.Order != null) fight.btl_auto_flg_keep = true;
            else if (fight.btl_pha == battle_phase_decide && app.turn.asked) Give(tactician.Decide());
            rounds += books.Note();
            hasResults |= fight.result_start_flg;
            if (fight.btl_pha == battle_phase_chart) play.Press("enter");
            else play.FightOn();
        }
        int fallen = Enumerable.Range(0, app.fight.btl_ply_max).Count(idx => app.btl_chr[idx].hp < 1);
        books.Close(hasResults);
        return new(fallen < app.fight.btl_ply_max, rounds, books.Used, fallen);
    }

    void Give(Decision decision)
    {
        if (decision.Entry == CommandMenu.BackOrTeams)
        {
            player.Obey(decision);
            return;
        }
        CommandCode code = decision.Entry switch
        {
            CommandMenu.Skill => CommandCode.Skill,
            CommandMenu.Item => CommandCode.Item,
            CommandMenu.Guard => CommandCode.Guard,
            _ => CommandCode.Attack,
        };
        play.game.flow.Give(code, decision.What, decision.Target);
    }
}
