// While the game is minimised it gives back the pictures that it can load again, and on return loads them group by group.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Groups of pictures, in the order in which they come back.</summary>
    const int CommonGroup = 0, MapGroup = 1;
    public const int ImageGroups = 2;

    bool OnField => gamPha == game_phase_field;

    /// <summary>Gives back what lies over every picture, and on the field its map and people, too.</summary>
    public void map_img_free()
    {
        draw.image_delete([ImageSlot.System, ImageSlot.SystemMore, ImageSlot.BattleEntry]);
        if (!OnField) return;
        draw.app_image_delate();
        chars.map_chr_img_free();
        FreeFieldSheets();
    }

    /// <summary>Loads a group of them again.</summary>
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
