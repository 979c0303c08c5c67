namespace Tollmire.App;

/// <summary>Saved games: saving, loading, the slots' summaries, a new game and the game after the ending.</summary>
public sealed partial class AppFrame
{
    /// <summary>Saves the game into slot 0 to 2, or 3 for the automatic save; gives the bytes written or -1.</summary>
    public int game_save(long timew, int save_no) => throw new NotImplementedException();

    /// <summary>Loads a slot. False: it could not be read, and the running game is as it was.</summary>
    public bool game_load(int load_no) => throw new NotImplementedException();

    /// <summary>Builds the summaries of the three slots for the save and load screens.</summary>
    public void save_item_make() => throw new NotImplementedException();

    /// <summary>1 when there is a whole automatic save to go on from.</summary>
    public int quick_save_chk() => throw new NotImplementedException();

    /// <summary>Starts a new game.</summary>
    public void game_data_init() => throw new NotImplementedException();

    /// <summary>Makes the game that follows the ending out of the last saved one.</summary>
    public void clear_save_make() => throw new NotImplementedException();
}
