// What others ask about the title.
namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>The screen was opened from the title.</summary>
    public bool title_jump { get; private set; }

    /// <summary>The save screen stores the game that follows the ending.</summary>
    public bool clr_save_flg { get; private set; }
}
