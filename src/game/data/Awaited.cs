/*
 * Adds one string to GameData that cannot be reassigned after construction.
 */
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly string name_str_tbl = "";
}
