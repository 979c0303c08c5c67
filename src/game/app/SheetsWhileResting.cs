// While the game is minimised it gives back the pictures that it can load again, and on return loads them group by group.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Groups of pictures, in the order in which they come back.</summary>
    const int CommonGroup = 0, MapGroup = 1;
    public const int ImageGroups = 2;

    bool OnField => app.gamPha == game_phase_field;

    public void map_img_free()
    {
        draw.image_delete([39, 45, 52, 44, 53, 38, 35, 36, 46, 47, 54, 55, 56]);
        if (OnField) draw.app_image_delate();
        if (OnField) draw.image_delete([0, 12, 13, 14, 15, 16, 58, 59, 60, 61, 62, 11, 49, 9, 51, 50, 57]);
    }

    public void map_img_set(int group)
    {
        if (group == CommonGroup)
        {
            char_font_set(SystemSheets);
            if (OnField) draw.app_image_load();
        }
        if (group != MapGroup || !OnField) return;
        int number = app.scr_hensu[hensu_map];
        chars.map_chr_img_set();
        LoadFieldSheets();
        map.gctrl_map_png_set(number);
    }
}
