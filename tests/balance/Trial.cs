using Tollmire.Battle;
using Tollmire.Party;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Balance;

/// <summary>How a fight has ended.</summary>
readonly record struct Outcome(bool Won, int Rounds, int ItemsUsed, int Fallen, int Frames);

/// <summary>Fights against one group of monsters, each begun anew, without pictures and as fast as the machine goes.</summary>
sealed class Trial(int group, int level) : IDisposable
{
    const int FirstBoss = 150, Setting = 140, Normal = 1, GroupAtHand = 317, EventState = 276, EventEnd = 277;

    readonly Play play = new Play().ToTitle();
    GameLib app => play.app;
    bool IsBoss => group >= FirstBoss;

    public void Dispose() => play.Dispose();

    /// <param name="seed">The same one gives the same fight.</param>
    /// <param name="order">How the automatic battle fights, 0 to 4; without it a tactician does.</param>
    public Outcome Fight(int seed, int? order = null, bool isNew = false)
    {
        Begin(seed, isNew ? null : Tactician.LessonOf(group), order ?? 0);
        play.Until(() => app.gamPha == game_phase_battle);
        var tactician = new Tactician(play) { IsNew = isNew };
        int rounds = 0, frames = 0, items = Held, fallen = 0;
        bool carriedOut = false;
        for (; app.gamPha == game_phase_battle; frames++)
        {
            Fight fight = app.fight;
            if (frames == 30 * 60 * 30) throw new PlayException($"Group {group}, seed {seed}: the fight has no end, it stays in phase {fight.btl_pha}.");
            if (fight.btl_pha == battle_phase_wiped_menu) return new(false, rounds, items - Held, fight.btl_ply_max, frames);
            if (fight.btl_command_set_end && !carriedOut) rounds++;
            carriedOut = fight.btl_command_set_end;
            fallen = fight.btl_ply_death;
            if (order != null) fight.btl_auto_flg_keep = true;
            else if (fight.btl_pha == battle_phase_decide && app.turn.asked) Give(tactician.Decide());
            play.FightOn();
        }
        return new(app.fight.btl_ply_death < app.fight.btl_ply_max, rounds, items - Held, fallen, frames);
    }

    void Begin(int seed, Lesson? lesson, int order)
    {
        var luck = new Random(seed);
        play.game.sys.game_data_init();
        app.scr_flg[Setting] = Normal;
        app.scr_hensu.AsSpan(PartyModel.Teams, PartyModel.TeamCount * PartyModel.TeamSize).Fill(-1);
        UsualParty.Muster(play, 0, level > 12 && lesson?.Team is { } team ? team : UsualParty.MembersAt(level), level, lesson?.BehindAll == true);
        if (IsBoss) UsualParty.Pack(play, level);
        else UsualParty.Tire(play, luck);
        play.GiveOrder(order);
        app.scr_hensu[GroupAtHand] = (short)group;
        (app.scr_hensu[EventState], app.scr_hensu[EventEnd]) = IsBoss ? ((short)3, (short)0) : ((short)0, (short)0);
        play.game.sys.set_seed(0, seed);
        app.gamPha = game_phase_battle_setup;
    }

    void Give(Decision decision)
    {
        CommandCode code = decision.Entry switch
        {
            CommandMenu.Skill => CommandCode.Skill,
            CommandMenu.Item => CommandCode.Item,
            CommandMenu.Guard => CommandCode.Guard,
            _ => CommandCode.Attack,
        };
        play.game.flow.Give(code, decision.What, decision.Target);
    }

    int Held => Enumerable.Range(0, PartyModel.FirstWeapon).Sum(item => play.game.party.get_have_item_num(item, 1));
}
