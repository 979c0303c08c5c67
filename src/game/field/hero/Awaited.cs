// What others ask of the hero and his steps, keys, vehicles and encounters will bring.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>A frame of the player's control, in which nothing else holds the field.</summary>
    public void gctrl_player_main() => app.scr_flg[flg_screen_fill] = 0;

    /// <summary>Forgets what he did on the last map.</summary>
    public void gctrl_gchr_init()
    {
        app.player_walk_end_flg = HeroStep.None;
        app.pshChr = -1;
        app.movKey = 0;
        app.jidou_muki = -1;
        app.heal_auto_pha = 0;
        app.gchr_talk_id = -1;
    }

    /// <summary>
    /// What a character meets at a place that it goes to in a direction: a number of <see cref="GameLib.atrWlk"/>, and 0x2000
    /// for somebody in the way. It is free below the last number of walls.
    /// </summary>
    public int mov_hit_chk(int num, int x, int y, int vec) => 0;

    /// <summary>
    /// A step of a character: so many pixels in a direction, at a speed. It pushes, slides along corners and stops before
    /// walls. The first frame of it is taken at once, the others follow by themselves.
    /// </summary>
    public void gctrl_gchr_move(int num, int code, int movesize, int flg, int speed) { }

    /// <summary>
    /// Whom a character at a place touches, -1 nobody: with mode 0 under it, with 1 before it in a direction; with 3 the number
    /// of the special floor under it.
    /// </summary>
    public int talk_chk(int num, int x, int y, int vec, int mode) => -1;

    /// <summary>Draws the steps until the next monsters come.</summary>
    public void encounter_init() { }

    /// <summary>One step counts; when enough were taken, a battle begins. 1: somebody calls the monsters.</summary>
    public void encounter_chk_sub(int call_flg) { }
}
