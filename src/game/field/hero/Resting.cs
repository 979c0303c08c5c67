// The game keeps itself: in a file when the hero has walked and stands again, in memory when he was put down somewhere.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Frames for which he has been standing.</summary>
    int rested;

    /// <summary>The game is worth to be kept as soon as he rests.</summary>
    public void SaveAtRest() => game_q_save_flg = true;

    /// <summary>He was put down somewhere, which is kept in memory where events allow it.</summary>
    public void KeepPlace() => q_save_flg |= hensu[hensu_save_lock] == 0;

    void RestOrSave(sbyte way)
    {
        const int SavesAfter = 10;                  // a file takes its time, and whoever walks on at once must not feel it
        if (q_save_flg)
        {
            q_save_flg = false;
            sys.q_save();
        }
        if (way != Facing.None)
        {
            rested = 0;
            SaveAtRest();
        }
        else if (++rested >= SavesAfter && game_q_save_flg && hensu[hensu_save_lock] == 0)
        {
            game_q_save_flg = false;
            sys.game_save(sys.now_get_game_time(), App.AppFrame.AutomaticSlot);
        }
    }
}
