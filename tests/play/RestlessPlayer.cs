using Tollmire.Host;
using Tollmire.Party;

namespace Tollmire.Tests;

/// <summary>What somebody plays with.</summary>
public enum Hands { Finger, Keys, Gamepad }

/// <summary>
/// Somebody who looks at nothing and presses whatever comes under his hands, while the window changes. Then he wants to play on, and
/// must be able to.
/// </summary>
public sealed class RestlessPlayer(Play play, Hands hands, int seed)
{
    static readonly string[] keys =
        ["up", "down", "left", "right", "up", "down", "left", "right", "enter", "enter", "f1", "x", "r", "l", "p", "shift", "page down", "escape"];
    static readonly string[] buttons =
        ["pad up", "pad down", "pad left", "pad right", "pad a", "pad a", "pad a", "pad b", "pad x", "pad y", "pad start", "pad select",
            "pad left shoulder", "pad right shoulder"];

    readonly Random random = new(seed);

    GameLib app => play.app;

    (int X, int Y) Anywhere => (random.Next(-play.game.sys.screen_ofx, 720 + play.game.sys.screen_ofx), random.Next(480));

    /// <summary>Plays at random for some frames, or until he has left the game.</summary>
    public void Fidget(int frames)
    {
        Strengthen();
        int end = play.game.input.Steps + frames;
        for (; play.game.input.Steps < end && !play.game.sys.OnTitle; play.Frames(random.Next(8) == 0 ? random.Next(90) : random.Next(12)))
        {
            if (random.Next(100) == 0) DisturbWindow();
            if (hands == Hands.Finger) Tap();
            else if (hands == Hands.Keys) play.Press(keys[random.Next(keys.Length)], random.Next(1, 20));
            else PressPad();
        }
    }

    /// <summary>Fights are not what this is about: monsters stay away, and whom a scene brings he beats.</summary>
    void Strengthen()
    {
        play.Peace = true;
        for (int chr = 0; chr < CharacterRecord.Count; chr++)
        {
            play.game.party.Record(chr).Level = CharacterRecord.TopLevel;
            play.game.party.lvup_dat_set(chr, 2);
        }
    }

    /// <summary>It gets another shape, or loses his attention in the middle of a press.</summary>
    void DisturbWindow()
    {
        if (random.Next(2) == 0) play.Resize(random.Next(320, 1600), random.Next(240, 1200));
        else play.host.Controls.LoseFocus();
    }

    /// <summary>Mostly short; sometimes the finger stays, and wanders.</summary>
    void Tap()
    {
        var (x, y) = Anywhere;
        play.TouchDown(x, y).Frames(random.Next(1, 5));
        while (random.Next(4) == 0)
        {
            (x, y) = Anywhere;
            play.TouchMove(x, y).Frames(random.Next(1, 30));
        }
        play.TouchUp(x, y).Frames();
    }

    void PressPad()
    {
        if (random.Next(3) > 0)
        {
            play.Press(buttons[random.Next(buttons.Length)], random.Next(1, 20));
            return;
        }
        play.host.Controls.Tilt(PadAxis.LeftX, random.Next(-1, 2));
        play.host.Controls.Tilt(PadAxis.LeftY, random.Next(-1, 2));
        play.Frames(random.Next(30));
        play.host.Controls.Tilt(PadAxis.LeftX, 0);
        play.host.Controls.Tilt(PadAxis.LeftY, 0);
    }

    /// <summary>Now he minds what he does: he reads on, answers, fights and leaves whatever is open, until he can walk, and walks.</summary>
    public void PlayOn()
    {
        const int AtRest = 5, Longest = 10 * 60 * 30;
        for (int rest = 0, end = play.game.input.Steps + Longest, i = 0; rest < AtRest; i++)
        {
            if (play.game.input.Steps > end) throw new PlayException($"He can't play on: {Now}");
            rest = GoOn(i) ? 0 : rest + 1;
            play.Frames();
        }
        if (!Walks() && !OtherWalks()) throw new PlayException($"He can't walk: {Now}");
    }

    /// <summary>False: nothing keeps him.</summary>
    bool GoOn(int turn)
    {
        const int ContinueX = 102, ContinueY = 324;
        if (play.game.sys.Ends || play.game.hero.heal_auto_pha != 0) play.Press("escape");
        else if (play.game.sys.OnTitle) play.ToTitle().Tap(ContinueX, ContinueY).Frames(30);
        else if (play.Phase == game_phase_battle && play.game.menu.Top == null) Strike(turn);
        else if (play.game.menu.Top != null) play.Press(random.Next(5) == 0 ? "enter" : "escape");
        else if (play.Phase == game_phase_field && (play.game.script.Scr_lock_chk() || play.game.talk.scr_msg_wait != MessageWait.None)) Read(turn);
        else return play.Phase != game_phase_field || play.game.draw.efe_wait_pha != 0 || play.game.draw.efe_runs;
        return true;
    }

    /// <summary>The same blow for whoever comes, wherever the cursor was left.</summary>
    void Strike(int turn)
    {
        const int AttackX = 662, AttackY = 396, Often = 40;
        if (turn % Often == 0) Strengthen();
        if (turn % 4 == 0) play.Tap(AttackX + play.game.sys.screen_ofx, AttackY + play.game.sys.screen_ofy);
        else play.Press("enter", 1);
    }

    /// <summary>Sometimes he gives another answer than the first, or closes what was said before.</summary>
    void Read(int turn)
    {
        const int Often = 40;
        if (turn % Often == 0) play.Press("escape");
        else play.Press(random.Next(3) == 0 && play.game.talk.question.IsOpen ? "down" : "enter", 1);
    }

    /// <summary>One of the arrow keys takes him somewhere, or into something that happens.</summary>
    bool Walks()
    {
        FieldCharacter hero = play.Hero;
        foreach (string key in Play.Arrows)
        {
            var from = (hero.x, hero.y);
            play.Press(key, 20).Frames(5);
            if (from != (hero.x, hero.y) || play.Phase != game_phase_field || play.game.script.Scr_lock_chk() || play.game.draw.efe_runs) return true;
        }
        return false;
    }

    /// <summary>He may stand in a corner, and the other hero before it.</summary>
    bool OtherWalks()
    {
        if (!play.game.hero.AreApart) return false;
        play.Press("l").Frames(5);
        return Walks();
    }

    string Now =>
        $"map {app.scr_hensu[SavedGame.hensu_map]} at {play.Hero.x / 64f},{play.Hero.y / 64f}, phase {play.Phase}, "
        + $"event {app.scr_hensu[SavedGame.hensu_event_kind]}, message {play.game.talk.scr_msg_idx} waits for {play.game.talk.scr_msg_wait}. "
        + $"He sees:\n{play.Seen}";
}
