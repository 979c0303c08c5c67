using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Field.Chars;

// Pictures of the people on the map; they come with the field's characters.
public sealed partial class FieldCharacters
{
    public void map_chr_img_free() { }
    public void map_chr_img_set(int map_num) { }

    /// <summary>Portrait pattern of a character.</summary>
    public int get_ply_ptn(int chr)
    {
        const int First = 82, Animals = 74;
        if (chr < Heroes) return First + Math.Max(chr, 0);
        if (chr >= FirstAnimal) return chr + Animals;
        return First + (app.scr_hensu[At(chr) + Sex] + 2 * app.scr_hensu[At(chr) + Job]) % 11;
    }
}
