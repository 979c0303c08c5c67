namespace Tollmire.Field.Map;

/// <summary>The field's maps.</summary>
public sealed partial class FieldMap(gameSystem game) : Subsystem(game)
{
}
