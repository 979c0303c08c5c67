using static Tollmire.BattlePhase;

namespace Tollmire.Tests;

/// <summary>Somebody who fights a battle with a finger alone or with keys alone, and looks at the screen like anybody else.</summary>
public sealed partial class FightingPlayer(Play play, bool fingers)
{
    const int LongestWait = 9000;

    GameLib app => play.app;
    Fight fight => app.fight;

    /// <summary>The window asks what a member shall do.</summary>
    public bool IsAsked => play.Phase == game_phase_battle && fight.btl_pha == battle_phase_decide && app.turn.asked && play.game.menu.Top == null;

    /// <summary>Lets the battle go on until a member is asked, or until it is over. A lesson is read on the way.</summary>
    public FightingPlayer Await()
    {
        Wait();
        if (fight.btl_pha != battle_phase_chart) return this;
        Do("360 240", "enter");
        return Wait();
    }

    FightingPlayer Wait()
    {
        play.Until(frames: LongestWait,
            reached: () => ReadsOn() || IsAsked || play.Phase != game_phase_battle
                || fight.result_start_flg || fight.btl_pha is battle_phase_wiped_menu or battle_phase_chart);
        play.Frames(2);
        return this;
    }

    /// <summary>Somebody speaks in the middle of the fight.</summary>
    bool ReadsOn()
    {
        if (play.game.talk.SpeaksInBattle) Do("360 240", "enter");
        return false;
    }

    /// <summary>Chooses an entry of the command window: its place, and the keys that lead there from the attack, where the cursor begins.</summary>
    public FightingPlayer Choose(string entry)
    {
        var (x, y, keys) = entry switch
        {
            "Auto" => (434, 396, "right"),
            "Skill" => (548, 396, "left"),
            "Attack" => (662, 396, ""),
            "Return" or "Swap" => (434, 450, "right, down"),
            "Guard" => (548, 450, "left, down"),
            "Item" => (662, 450, "down"),
            "Flee" => (662, 32, "up"),
            _ => throw new ArgumentException(entry),
        };
        if (entry != "Flee") y += play.game.sys.screen_ofy;
        return Do($"{x + play.game.sys.screen_ofx} {y}", keys == "" ? "enter" : keys + ", enter");
    }

    /// <summary>Taps places ("120 100, 60 60") or presses keys ("left, enter").</summary>
    public FightingPlayer Do(string taps, string keys)
    {
        foreach (string step in (fingers ? taps : keys).Split(", "))
        {
            if (!fingers) play.Press(step);
            else if (step.Split(' ') is [var x, var y]) play.Tap(int.Parse(x), int.Parse(y));
            play.Frames(4);
        }
        return this;
    }

    /// <summary>Goes through with the command for the one at whom the hand points.</summary>
    public FightingPlayer Confirm()
    {
        Fighter aim = app.btl_chr[play.game.flow.targets.Chosen];
        return Do($"{aim.down_x} {aim.down_y - 20}", "enter");
    }

    /// <summary>Attacks until the battle is over, and looks at what it has brought.</summary>
    public void FightToTheEnd()
    {
        for (int step = 0; play.Phase == game_phase_battle; step++)
        {
            if (step == 2000) throw new PlayException($"The fight has no end: it stays in phase {fight.btl_pha}.");
            Await();
            if (IsAsked) Choose("Attack").Confirm();
            else if (play.Phase == game_phase_battle) Do("360 240", "enter");
        }
    }

    /// <summary>
    /// Gives these commands over and over until the battle is won or lost: a letter each, for attack, skill, guard, item, and M for the machine.
    /// </summary>
    public void Follow(string commands)
    {
        for (int i = 0; play.Phase == game_phase_battle && fight.btl_pha != battle_phase_wiped_menu; i++)
        {
            Await();
            if (fight.btl_pha == battle_phase_wiped_menu) return;
            if (!IsAsked) Do("360 240", "enter");
            else Give(commands[i % commands.Length]);
        }
    }

    void Give(char command)
    {
        string entry = command switch { 'S' => "Skill", 'G' => "Guard", 'I' => "Item", 'M' => "Auto", _ => "Attack" };
        Choose(entry);
        if (play.game.menu.Top != null) Do("200 90", "enter");
        if (play.game.menu.Top != null) Do($"{672 + play.game.sys.screen_ofx} {440 + play.game.sys.screen_ofy}", "escape");
        if (fight.btl_pha is battle_phase_target_ally or battle_phase_target_enemy) Confirm();
        else if (IsAsked && !fight.btl_auto_flg_keep) Choose("Attack").Confirm();
    }
}
