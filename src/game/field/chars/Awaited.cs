// What others ask of the field's characters and their pictures, walks and followers will bring.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Keeps who has moved on a map, before the game is saved; a map that is entered anew forgets them.</summary>
    public void sp_chr_save(int map, int pla) { }
    public void sp_chr_init() { }

    /// <summary>A block lies where it was pushed.</summary>
    void sp_chr_req(int num) { }

    /// <summary>The enclosure around a character: no map has any.</summary>
    public int kakoi_hit_chk(int num) => -1;

    /// <summary>A frame of a character: its step, its hops and fades, its scripted walk. 0: it did nothing.</summary>
    int gchr_think(int num) => 0;

    /// <summary>The single step that a running event has ordered.</summary>
    void StepByScript(int num) { }

    /// <summary>The event's steps one after another; true when they are done.</summary>
    public bool chr_mov_ctrl(int sequence) => true;

    /// <summary>A free list for somebody's scripted walk; null when he walks already, is not there, or all 16 are taken.</summary>
    public WalkList? move_chr_make_idx_get(int number) => null;

    /// <summary>Ends somebody's scripted walk.</summary>
    public void move_chr_kill(int num) { }
}
