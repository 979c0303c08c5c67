namespace Tollmire.Field.Chars;

// Pictures of the people on the map; they come with the field's characters.
public sealed partial class FieldCharacters
{
    public void map_chr_img_free() { }
    public void map_chr_img_set(int map_num) { }

    /// <summary>Portrait pattern of a character.</summary>
    public int get_ply_ptn(int chr)
    {
        const int Heroes = 82, Guests = 74, Sex = 107, Job = 21;
        if (chr is >= 0 and < 3) return Heroes + chr;
        if (chr > 18) return chr + Guests;
        if (chr < 0) return Heroes;
        int record = 4001 + 130 * chr;
        return Heroes + (app.scr_hensu[record + Sex] + 2 * app.scr_hensu[record + Job]) % 11;
    }
}
