// Battles, shops and other screens that a message opens. It waits until they are over.
using Tollmire.Draw;
using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>What a message asks for by number; the battles that may be lost let the story go on.</summary>
public enum SideMode
{
    Battle = 0, Shop = 1, BattleMayBeLost = 2, Name = 4, Arena = 5, SameBattle = 7, PremiumShop = 8, Review = 9, Lottery = 10, Job = 11, MonsterBook = 12,
}

public sealed partial class Shops
{
    const int Over = 1, Begins = 2, Runs = 3;

    /// <summary>The kind of the battle that was begun last.</summary>
    SideMode battle;

    ref short State => ref app.scr_hensu[hensu_side_state];

    /// <summary>What a message has opened and waits for, null for nothing.</summary>
    public SideMode? Opened => State == 0 ? null : Mode;

    SideMode Mode
    {
        get => (SideMode)app.scr_hensu[hensu_side_mode];
        set => app.scr_hensu[hensu_side_mode] = (short)value;
    }

    /// <summary>A message opens something and waits until it is over. It says what that is while it is read.</summary>
    public void OpenFromMessage() => State = Begins;

    public void Choose(SideMode mode) => Mode = mode;

    /// <summary>It is over, and the message hears it once.</summary>
    public bool TakeEnd()
    {
        if (State != Over) return false;
        State = 0;
        return true;
    }

    /// <summary>The battle is over for which a message waits.</summary>
    public void EndBattle() => State = Over;

    /// <summary>A step of what a message has opened.</summary>
    public void msg_game_ctrl()
    {
        if (State == Begins)
        {
            State = Runs;
            input.Take(); // the key that has read the message on does nothing else
            Begin();
        }
        if (State != Runs) return;
        if (Mode is SideMode.Battle or SideMode.BattleMayBeLost) StepIntoBattle();
        else
        {
            menu.StepScreen();
            if (menu.Top == null) EndMode();
        }
    }

    void Begin()
    {
        const int Frames = 24;
        short parameter = app.scr_hensu[hensu_battle_group];
        switch (Mode)
        {
            case SideMode.Battle or SideMode.BattleMayBeLost:
                battle = Mode;
                draw.efe_start(Transition.BattleBegins, Frames);
                snd.Play(sound_id_encounter);
                break;
            case SideMode.SameBattle: Mode = battle; break;
            case SideMode.Shop: menu.add_menu(To((Trade)parameter, 0)); break;
            case SideMode.Name:
                menu.add_menu(parameter < 0 ? new Renaming(game) : new NameScreen(game, parameter));
                app.scr_hensu[hensu_battle_group] = -1;
                break;
            case SideMode.Arena: menu.add_menu(new ArenaScreen(game)); break;
            case SideMode.PremiumShop: menu.add_menu(new PremiumShop(game)); break;
            case SideMode.Lottery: menu.add_menu(new LotteryScreen(game, inTown: true)); break;
            case SideMode.Review:
                platform.review_jump_set();
                EndMode();
                break;
            case SideMode.MonsterBook: menu.add_menu(new MonsterBookScreen(game)); break;
            case SideMode.Job:
                app.scr_hensu[hensu_job_changed] = 0;
                menu.add_menu(new JobChange(game), changed => app.scr_hensu[hensu_job_changed] = (short)(changed == true ? 1 : 0));
                break;
        }
    }

    void StepIntoBattle()
    {
        if (draw.efe_runs) draw.disp_efe_ctrl();
        if (draw.efe_runs) return;
        draw.EndTransition();
        sys.GoTo(game_phase_battle_setup);
    }

    void EndMode()
    {
        State = Over;
        Mode = 0;
    }
}
