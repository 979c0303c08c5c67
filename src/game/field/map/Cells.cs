// Cells of the screen, and who stands on a moving floor. Walking on them comes with the field itself.
namespace Tollmire
{
    public sealed partial class GameLib
    {
        /// <summary>Cells that the screen shows, in a row and in a column; pixels of a cell; cells in a line of the layer.</summary>
        public int map_put_size_x, map_put_size_y, map_cel_size, map_cel_line_x;

        /// <summary>Riders of moving floors: their positions and characters, 200 nobody.</summary>
        public readonly short[] mov_yuka_x = new short[2], mov_yuka_y = new short[2], mov_yuka_chk_chr = new short[2];
    }
}

namespace Tollmire.Field.Map
{
    public sealed partial class FieldMap
    {
        /// <summary>Nobody rides; the hero takes the first place.</summary>
        public void mov_yuka_chk_init()
        {
            Array.Clear(app.mov_yuka_x);
            Array.Clear(app.mov_yuka_y);
            app.mov_yuka_chk_chr[0] = (short)app.plyIdx;
            app.mov_yuka_chk_chr[1] = 200;
        }
    }
}
