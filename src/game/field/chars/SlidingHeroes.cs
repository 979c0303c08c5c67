// What sliding and tap-to-move leave on the heroes. The walking that heeds it comes with the field's characters.
namespace Tollmire
{
    public sealed partial class GameLib
    {
        /// <summary>The other hero.</summary>
        public int ply_sub_num;

        /// <summary>Speed of the field characters in pixels a frame, and the direction of their last step.</summary>
        public readonly short[] gchr_spd = new short[180];
        public readonly sbyte[] gchr_move_muki = new sbyte[180];

        /// <summary>For both heroes: the direction in which they slide, and the one in which they are drawn walking (0 free) and for how long.</summary>
        public readonly long[] suberi_key = new long[2], chr_ptn_lock = new long[2];
        public readonly short[] chr_ptn_lock_wait = new short[2];

        /// <summary>Speed in pixels a frame that replaces the usual one, 0 none.</summary>
        public readonly short[] ply_spd_chg = new short[2];

        /// <summary>Countdown after the longest slide was first reached.</summary>
        public sbyte first_suberi_flg;

        /// <summary>Steps onto a cell since the last slide.</summary>
        public int not_srip_cnt;

        /// <summary><see cref="worpWalk"/> as it was when the hero arrived on his cell.</summary>
        public sbyte worpWalkOld;

        /// <summary>The character that a script moves.</summary>
        public int chr_mov_num;

        /// <summary>The cell to which a tap sends the hero, -1 none.</summary>
        public short ply_next_pos_x = -1, ply_next_pos_y = -1;

        /// <summary>The point that the zoomed field moves to, -1 none.</summary>
        public int zoom_tx = -1, zoom_ty = -1;
    }
}

namespace Tollmire.Field.Chars
{
    public sealed partial class FieldCharacters
    {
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
    }
}
