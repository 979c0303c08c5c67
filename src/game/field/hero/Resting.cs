// The game keeps itself: in a file when the hero has walked and stands again, in memory when he was put down somewhere.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Frames for which he has been standing.</summary>
    int rested;

    void RestOrSave(sbyte way)
    {
        const int SavesAfter = 10;                  // a file takes its time, and whoever walks on at once must not feel it
        if (app.q_save_flg)
        {
            app.q_save_flg = false;
            sys.q_save();
        }
        if (way != Facing.None)
        {
            rested = 0;
            app.game_q_save_flg = 1;
        }
        else if (++rested >= SavesAfter && app.game_q_save_flg != 0 && hensu[hensu_save_lock] == 0)
        {
            app.game_q_save_flg = 0;
            sys.game_save(sys.now_get_game_time(), App.AppFrame.AutomaticSlot);
        }
    }
}
