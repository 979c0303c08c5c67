// The buttons of the field: menu, saving, healing, the map of the world. They act when they are let go; whoever holds one stands.
using Tollmire.Menu;

namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    const long MenuButton = _KEY_DIR_SOFT1, WorldButton = _KEY_DIR_SOFT2, SaveButton = _KEY_DIR_2, HealButton = _KEY_DIR_3;

    /// <summary>For two heroes: the other one leads, and he waits or comes along. A gamepad gives the first as what turns pages elsewhere.</summary>
    internal const long ChangeButton = _KEY_DIR_15, ChangeByPad = _KEY_DIR_1, WaitButton = _KEY_DIR_10;

    /// <summary>True: one of them has the frame.</summary>
    bool HearButtons()
    {
        input.MenuKeyGives(flags[flg_no_menu] == 0 || Carries ? MenuButton : 0);
        if (Heal()) return true;
        if (hud.SceneWasJustSkipped) input.Take(MenuButton);
        const long All = MenuButton | WorldButton | SaveButton | HealButton | ChangeButton | WaitButton;
        if (!input.Pressed(All | ChangeByPad)) return (input.joy & All) != 0;
        if (draw.layer_zoom[1] != 1) ZoomBack();
        else if (input.Pressed(MenuButton) && Carries) PutDown();
        else if (input.Pressed(MenuButton) && flags[flg_no_menu] == 0) menu.OpenMainMenu();
        else if (input.Pressed(SaveButton) && flags[flg_map_held] == 0 && hensu[hensu_save_lock] == 0) OpenSaving();
        else if (input.Pressed(HealButton)) AskToHeal();
        else if (input.Pressed(WorldButton)) OpenWorld();
        else if (input.Pressed(ChangeButton | ChangeByPad) && CanChange) ChangeByButton();
        else if (input.Pressed(WaitButton) && CanWait) PartOrMeet();
        else return false;
        Rest();
        return true;
    }

    /// <summary>Before a screen opens: he stands as he is, and what has moved is kept.</summary>
    void Rest()
    {
        NotePosition();
        hud.HidePlaceName();
        jidou_muki = Facing.None;
        tap.StopWalk();
        chars.sp_chr_save();
    }

    void ChangeByButton()
    {
        snd.Play(sound_id_decide);
        ply_main_chg();
    }

    void OpenSaving()
    {
        snd.Play(sound_id_decide);
        menu.add_menu(new SaveScreen(game));
    }

    /// <summary>The field fades, and the map of the world comes behind that.</summary>
    bool worldOpens;

    void OpenWorld()
    {
        snd.Play(sound_id_decide);
        worldOpens = true;
        draw.efe_start(Draw.Transition.FadeToBlack, WorldMapScreen.FadeFrames);
    }

    /// <summary>A transition of the field is over.</summary>
    internal void ShowWorld()
    {
        if (worldOpens) menu.add_menu(new WorldMapScreen(game));
        worldOpens = false;
    }
}
