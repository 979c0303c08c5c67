using Tollmire.Input;

namespace Tollmire.Menu;

/// <summary>Where the stick on the screen stands, counted from its usual place. It never leaves its area in the lower left.</summary>
sealed class StickPlace(gameSystem game) : Subsystem(game)
{
    public int X = game.input.key_disp_ofs[0].ofsX, Y = game.input.key_disp_ofs[0].ofsY;

    /// <summary>Percent.</summary>
    public int Zoom => app.sys_save[Setting.Controls] == InputControls.LargeStick || app.sys_save[Setting.StickSize] == 1 ? 120 : 100;
    public int Width => data.image_file_size[4] * Zoom / 100;
    public int Height => data.image_file_size[5] * Zoom / 100;

    public void MoveTo(int x, int y) => (X, Y) = (Math.Clamp(x, -8, 322 - Width), Math.Clamp(y, -120, 210 - Height));

    public void Store()
    {
        MoveTo(X, Y);
        input.key_pos_chg(X, Y);
        input.key_pos_save(X, Y);
    }
}
