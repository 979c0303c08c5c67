// What others may look at, and only this room changes.
namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>1 while the save screen stores the game that follows the ending.</summary>
    public sbyte clr_save_flg { get; private set; }
}
