// Characters that are a floor: the hero walks on them, whatever is below. Today's maps have none.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    readonly List<FieldCharacter> floors = [];

    void FindFloors()
    {
        const int Floor = 5;
        floors.Clear();
        for (int num = 0; num < app.eveChrCnt; num++)
            if (app.gchr[num].move_type == Floor && app.gchr[num].IsPresent) floors.Add(app.gchr[num]);
    }

    /// <summary>Does one of them lie over a cell?</summary>
    public bool kotei_flo_chk(int mx, int my)
    {
        int x = CellSize * mx, y = CellSize * my;
        foreach (FieldCharacter floor in floors)
            if (floor.x <= x && x < floor.x + floor.atr_size_x && floor.y <= y && y < floor.y + floor.atr_size_y) return true;
        return false;
    }
}
