using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Field.Chars;

/// <summary>The people, vehicles and things that move on the field.</summary>
public sealed partial class FieldCharacters(gameSystem game) : Subsystem(game)
{
    /// <summary>Bits of <see cref="FieldCharacter.flg"/>: the character is not there any more; nothing happens when it is touched.</summary>
    public const int Gone = 0x10, HasNoEvents = 0x20000000;

    /// <summary>Frames in which a walking character crosses a cell of 64 pixels: 4, on the world map 8, with quick shoes 2.</summary>
    public short cel_move_cnt = 4;

    /// <summary>Drops the walk that a tap asked for: its way, its end and the view that follows it.</summary>
    public void StopWalk()
    {
        route_ctrl_init(1);
        ply_next_pos_init();
        app.zoom_tx = app.zoom_ty = -1;
    }

    public void ply_next_pos_init() => app.ply_next_pos_x = app.ply_next_pos_y = -1;

    /// <summary>Puts a character back to the place where it was made.</summary>
    public void gchr_Reset(int num)
    {
        app.gchr[num].object_x = app.gchr[num].make_x;
        app.gchr[num].object_y = app.gchr[num].make_y;
        app.gchr[num].muki = app.gchr[num].make_muki;
    }

    /// <summary>Portrait pattern of a character.</summary>
    public int get_ply_ptn(int chr)
    {
        const int First = 82, Animals = 74;
        if (chr < Heroes) return First + Math.Max(chr, 0);
        if (chr >= FirstAnimal) return chr + Animals;
        return First + (app.scr_hensu[At(chr) + Sex] + 2 * app.scr_hensu[At(chr) + Job]) % 11;
    }
}
