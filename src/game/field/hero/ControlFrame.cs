// A frame of the player's control. First the hero goes on with what he is about; when he has come to its end, things happen
// to him; when nothing does, the player is heard.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>A frame in which nothing else holds the field.</summary>
    public void gctrl_player_main()
    {
        if (encounters.TellWardEnds()) return;
        if (app.sys_save[Setting.HealButton] != 0 && input.Pressed(Input.Control.Heal)) input.PressKeys(HealButton);
        if (input.Pressed(Input.Control.Wait)) input.PressKeys(WaitButton);
        tap.CountRest();
        if (WalksByScript()) return;
        SeeToPair();
        CountPowerUps();
        hud.Fill(ScreenFill.None);
        flags[flg_map_in_events] = 0;
        if (ply_atr_now_eve_set_flg) TakeGround();
        if (VehicleMoves)
        {
            StepVehicle();
            return;
        }
        if (chars.mov_yuka_wait) return;         // the others come to him first
        CaptionSoftKeys();
        if (GoOn())
        {
            KeepKeys();
            if (Riding != 0) ShowVehicleButton(-1);
        }
        else StandFree();
        HurtByFloor();
    }

    /// <summary>An event waits for people's walks, or his own has not come to its end.</summary>
    bool WalksByScript()
    {
        if (talk.scr_msg_wait == MessageWait.Moves || talk.mov_next_flg) return true;
        if (chars.WalkOf(plyIdx) is not { } walk) return false;
        if (!walk.Loops) return true;
        chars.move_chr_kill(plyIdx);            // a round would never give him back
        return false;
    }

    /// <summary>He stands, and nothing else keeps him.</summary>
    void StandFree()
    {
        ReturnKeys();
        NoteSentBack();
        if (InTheWorld) NoteInWorld(Self.x, Self.y);
        Self.flg &= ~(CharacterMark.Still | CharacterMark.KeepsFacing);
        flags[flg_bit_index] = (sbyte)(plyIdx + 1);
        if (Arrive() || StartFall() || encounters.map_effect_mode) return;
        if (gchr_talk_id != -1) app.gchr[gchr_talk_id].talk_flg = Facing.None;
        gchr_talk_id = -1;
        int ahead = SomebodyAhead();
        ShowVehicleButton(ahead);
        if (!HearButtons() && !HearDecide(ahead)) Walk();
    }

    void CaptionSoftKeys()
    {
        const int KnowsWorld = 0;
        if ((Self.flg & (CharacterMark.OnBelt | CharacterMark.OnIce)) != 0 || heal_auto_pha != 0) return;
        input.SoftKeys(Carries ? Caption.Return : flags[flg_no_menu] != 0 ? Caption.None : Caption.Menu,
            chars.world_flg_ride_map_get(KnowsWorld) != 0 ? Caption.Map : Caption.None);
    }

    /// <summary>Keys that were pressed while a step was under way. They count when it has ended, so that none is lost; of directions the last.</summary>
    long keptKeys, keptTaps;

    void KeepKeys()
    {
        if ((input.joyNowTrg & DEF_KEY_MOVE) != 0) keptKeys &= ~DEF_KEY_MOVE;
        keptKeys |= input.joyNowTrg;
        keptTaps |= input.joyTrg;
    }

    void ReturnKeys()
    {
        input.PressKeys(keptTaps, down: keptKeys);
        keptKeys = keptTaps = 0;
    }
}
