// For whoever leads the hero by a finger: the stick in the lower left, and the button that talks, boards and goes ashore.
using Tollmire.Input;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>What the select button shows: nothing, a bell, or what the hero could do with a vehicle here.</summary>
    const int NoButton = 0, Bell = 1, BoardShip = 2, BoardFlying = 3, LeaveVehicle = 4;

    /// <summary>Pictures of them, in the order in which they are loaded.</summary>
    const int ButtonPicture = 0, PressedPicture = 1, StickPicture = 2, RightPicture = 3, UpPicture = 4, LeftPicture = 5, DownPicture = 6;

    /// <summary>Kind of the select button that the field shows, 0 none.</summary>
    public int select_btn_typ_get() => hero.ship_btn_ctrl_typ switch
    {
        Field.Hero.FieldHero.GetsOff => LeaveVehicle,
        Field.Hero.FieldHero.GoesAboard => BoardShip,
        Field.Hero.FieldHero.ClimbsIn => BoardFlying,
        _ => StickShows ? Bell : NoButton,
    };

    bool StickShows => input.LedByStick && !input.CursorShown;

    /// <summary>All of the field's buttons and the stick are as clear as the player wants them.</summary>
    int TouchOpacity => opacity * app.sys_save[Setting.StickOpacity] / 100;

    void DrawSelectButton()
    {
        const int Size = 128, X = 586, Y = 346;
        int kind = select_btn_typ_get(), x = X + sys.screen_ofx, y = Y + sys.screen_ofy;
        if (kind == NoButton) return;
        bool held = input.Held(KEY_DIR_SELECT);
        draw.SprReqSub(draw.sys_tex_font[held ? PressedPicture : ButtonPicture], x, y, 0, 0, Size, Size, alpha: TouchOpacity);
        if (kind == Bell) return;
        var (left, top) = kind switch { BoardShip => (0, Size), BoardFlying => (Size, 0), _ => (Size, Size) };
        draw.SprReqSub(draw.sys_tex_font[ButtonPicture], x, y, left, top, Size, Size, alpha: TouchOpacity);
    }

    void DrawStick()
    {
        const int X = 30, Y = 250, Large = 120;
        if (!StickShows) return;
        int picture = draw.sys_tex_font[PictureOfStick], zoom = app.sys_save[Setting.Controls] == InputControls.LargeStick ? Large : 100;
        KeyOfs place = input.key_disp_ofs[0];
        draw.SprReqSub(picture, place.ofsX - sys.screen_ofx + X, place.ofsY + sys.screen_ofy + Y, -1, 0, 0, 0, zoom, zoom, alpha: TouchOpacity);
    }

    int PictureOfStick
    {
        get
        {
            long keys = input.key_deg == -1 ? 0 : input.analog_key_dir_flg;
            return (keys & _KEY_DIR_RIGHT) != 0 ? RightPicture : (keys & _KEY_DIR_LEFT) != 0 ? LeftPicture
                : (keys & _KEY_DIR_UP) != 0 ? UpPicture : (keys & _KEY_DIR_DOWN) != 0 ? DownPicture : StickPicture;
        }
    }
}
