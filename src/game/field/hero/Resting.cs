// The game keeps itself: in a file when the hero has walked and stands again, in memory when he was put down somewhere.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Frames for which he has been standing.</summary>
    int rested;

    /// <summary>The game is worth to be kept as soon as he rests.</summary>
    public void SaveAtRest() => game_q_save_flg = true;

    /// <summary>A saved game goes on, and the hero has not had a free frame yet.</summary>
    bool comesBack;

    /// <summary>A game that was loaded writes itself only when something has been done in it: the player may have meant another one.</summary>
    public void GoOnLoaded() => comesBack = true;

    /// <summary>Between two maps the game can't be kept: he has to come in first.</summary>
    public bool IsInDoor => !comesBack && (draw.efe_wait_pha != WarpBox.None || worpWalk != 0);

    /// <summary>
    /// The player leaves the game: what he has done since it was saved is kept, unless an event or a fight that is not won has the hero.
    /// In the middle of a step he goes back to where it has begun.
    /// </summary>
    public void SaveBeforeLeaving()
    {
        bool stands = sys.gamPha == game_phase_field && hud.FieldIsFree && (!draw.efe_runs || draw.RevealsScreen)
            && (Self.Arrived || OnlyWalks) && deed == Deed.None && worpWalk == 0
            && hensu[hensu_open_shop] == 0 && !game.field.Ends && hensu[hensu_save_lock] == 0;
        if (stands && !Self.Arrived)
        {
            Chars.FieldCharacters.PutDown(Self, stepBegan.X, stepBegan.Y, Self.muki);
            CarryAlong();
        }
        if (stands && (game_q_save_flg && !comesBack || sys.HasChanged) || flow.SettleVictory()) SaveNow();
    }

    void SaveNow()
    {
        game_q_save_flg = false;
        sys.game_save(sys.now_get_game_time(), App.AppFrame.AutomaticSlot);
    }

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
        if (comesBack) comesBack = game_q_save_flg = false;
        if (way != Facing.None)
        {
            rested = 0;
            SaveAtRest();
        }
        else if (++rested >= SavesAfter && game_q_save_flg && hensu[hensu_save_lock] == 0) SaveNow();
    }
}
