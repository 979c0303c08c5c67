// The pictures of the people on the field: the same sheets on every map.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>The heroes, the townspeople, and the companions by race and job.</summary>
    static readonly (string Name, int Number, int Slot)[] sheets =
    [
        ("set", 2, ImageSlot.Heroes), ("set1", 20, ImageSlot.Townspeople),
        ("set1", 85, 13), ("set1", 86, 14), ("set1", 87, 15), ("set1", 88, 16),
        ("set1", 89, 58), ("set1", 90, 59), ("set1", 91, 60), ("set1", 92, 61), ("set1", 93, 62),
    ];

    /// <summary>Loads all of them at once. They are small.</summary>
    public void map_chr_img_set()
    {
        foreach (var (name, number, slot) in sheets) draw.image_ptn_set_name_png(name, slot, number);
    }

    /// <summary>Gives all of them back.</summary>
    public void map_chr_img_free()
    {
        foreach (var (_, _, slot) in sheets) draw.image_delete(slot);
    }
}
