// What others ask of the field's characters and their life on the field will bring.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Frees the pictures of the people on the map, and loads those of another.</summary>
    public void map_chr_img_free() { }
    public void map_chr_img_set(int map_num) { }

    /// <summary>Keeps who has moved on a map, before the game is saved.</summary>
    public void sp_chr_save(int map, int pla) { }

    /// <summary>The enclosure around a character: no map has any.</summary>
    public int kakoi_hit_chk(int num) => -1;

    /// <summary>The followers' trail starts anew at the hero.</summary>
    public void fairy_init() { }

    /// <summary>Drops the way that a tap asked for.</summary>
    public int route_ctrl_init(int mode) => 0;
}
