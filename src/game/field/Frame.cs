// A frame of the field: first the script, then whoever has the player's attention, then everybody else.
namespace Tollmire.Field;

public sealed partial class FieldPhases
{
    /// <summary>What the keys do while the hero walks.</summary>
    public void AskForFieldKeys() => input.SoftKeys(Caption.Menu, chars.world_flg_ride_map_get(0) != 0 ? Caption.Map : Caption.None);

    /// <summary>No message has the frame.</summary>
    bool Quiet => talk.scr_msg_idx == -1 && talk.scr_msg_wait == MessageWait.None;

    /// <summary>An event lets people walk.</summary>
    bool WalksRun => talk.scr_msg_wait == MessageWait.Moves || talk.mov_next_flg;

    /// <summary>The field's step: whoever is served first has the rest of the frame.</summary>
    void run_scr()
    {
        script.run_scr_work_clr();
        script.scr_go();
        if (chars.eveChrCnt == 0) return;
        if (draw.efe_wait_pha != WarpBox.None)
        {
            ServeWarp();
            return;
        }
        if (Quiet && menu.Top == null && hero.Self.OnCell)
        {
            map.jidou_yuka_mov_chk();
            map.ice_yuka_mov_chk();
        }
        if (Quiet && menu.Top == null && !script.Scr_lock_chk())
        {
            chars.MoveFloors();
            map.StepWebs();
        }
        hero.Burn();
        chars.StepPuzzles();
        StartEventAfterWalk();
        hud.fukidasi_ctrl(100);
        if (script.Scr_lock_chk() || menu.Top != null) tap.PauseWalk();
        if (!ServePlayer()) return;
        StepEverybody();
        chars.fairy_ctrl();
    }

    /// <summary>
    /// The hero is on his way behind a closed box: nobody moves until it has opened again. For a story event that covers the screen at once
    /// it stays dark: one would see the map for a moment, and then another place.
    /// </summary>
    void ServeWarp()
    {
        if (draw.efe_wait_pha == WarpBox.Closed)
        {
            if (Ends) return;                       // a scene has just sent him to another map, which is not there yet
            if (script.StoryBeginsInTheDark)
            {
                draw.ForgetWarp();
                draw.EndTransition();
                hud.Fill(ScreenFill.Black);
                return;
            }
            draw.efe_wait_set(WarpBox.Opening);
        }
        draw.disp_efe_ctrl();
    }

    /// <summary>Somebody whose event was to follow his walk has arrived: it begins as soon as the hero stands.</summary>
    void StartEventAfterWalk()
    {
        if (chars.npc_eve_req == -1 || script.IsAsked || hero.player_walk_end_flg == HeroStep.Scripted || !hero.Self.Arrived) return;
        script.RequestFor(chars.npc_eve_req);
        chars.EventBegins();
    }

    /// <summary>One of them has the frame: an event, a menu, a transition, a shop or the hero. False: everybody else stands still meanwhile.</summary>
    bool ServePlayer()
    {
        if (script.Scr_lock_chk())
        {
            hero.Halt();
            hero.NoteGround();
            tap.ply_next_pos_init();
            return menu.Top == null;
        }
        hero.encounters.Begin();
        if (menu.Top != null)
        {
            for (int num = 0; num < chars.eveChrCnt; num++) Animate(num);
            menu.StepScreen();
            return false;
        }
        if (talk.scr_msg_wait == MessageWait.None && draw.efe_runs)
        {
            ServeTransition();
            return false;
        }
        if (app.scr_hensu[hensu_open_shop] != 0) return false; // the player has left it, and the scene does not know yet
        hero.gctrl_player_main();
        if (talk.scr_msg_wait != MessageWait.None) tap.ply_next_pos_init();
        return menu.Top == null;
    }

    /// <summary>Of the screen; the one into a battle ends in it.</summary>
    void ServeTransition()
    {
        draw.disp_efe_ctrl();
        if (draw.efe_runs) return;
        if (hero.encounters.map_effect_mode) sys.GoTo(game_phase_battle_setup);
        hero.encounters.NoBattleFollows();
        draw.EndTransition();
        hero.ShowWorld();
    }

    void StepEverybody()
    {
        bool held = script.Scr_lock_chk(), walksRun = WalksRun, quiet = Quiet;
        map.view_scrl_ctrl();
        for (int num = 0; num < chars.eveChrCnt; num++)
        {
            FieldCharacter chr = app.gchr[num];
            if (chr.flg == 0) continue;
            bool led = num == hero.plyIdx && !held, walks = chars.WalkOf(num) != null;
            bool steps = led ? walks : walksRun ? chars.move_act_flg || walks : quiet;
            // A hero whom the player leads has been moved by him.
            if (steps ? chars.gchr_think(num) == 0 : led) chars.StepByScript(num);
            Animate(num);
        }
        hero.CarryAlong();
    }

    void Animate(int num)
    {
        if ((app.gchr[num].flg & (CharacterMark.Hidden | CharacterMark.Off)) == 0) chars.gchr_ptn_add(num, 1);
    }
}
