// What others ask of the field's characters and more machinery will bring.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>The enclosure around a character: no map has any.</summary>
    public int kakoi_hit_chk(int num) => -1;
}
