using System.Collections;

namespace Tollmire.Field.Map;

/// <summary>The field's maps.</summary>
public sealed partial class FieldMap(gameSystem game) : Subsystem(game)
{
    // The maps themselves come with their loader.
    public IEnumerator task_map_res_read()
    {
        sys.task_pha = 0;
        yield break;
    }

    public int select_btn_typ_get() => 0;
    public int map_stop_area_chk(int x, int y) => 0;
}
