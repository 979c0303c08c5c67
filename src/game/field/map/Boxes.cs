// Treasure boxes. Their numbers begin with the first place behind the hero and the marks; which ones are open is saved, a bit for each.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>The character that is box 0, whether it is there or not.</summary>
    public const int FirstBox = 3;

    /// <summary>A closed box has just been made. One that was opened before is open.</summary>
    public void ShowBox(int num)
    {
        if (BoxNumber(num) is >= 0 and var box && sys.sint_bit_get(hensu, OpenedBoxes, 2, box + 1) != 0) tbx_open_set(num);
    }

    /// <summary>Number of a box on this map. -1: the map has no such box; it is a piece of furniture that looks like one.</summary>
    int BoxNumber(int num)
    {
        int map = hensu[hensu_map], box = num - FirstBox;
        return (uint)map < (uint)data.map_item_max_tbl.Length && box >= 0 && box < data.map_item_max_tbl[map][0] ? box : -1;
    }

    /// <summary>How many boxes this map has, and how many of them are still closed.</summary>
    public (int All, int Closed) CountBoxes()
    {
        int all = (uint)hensu[hensu_map] < (uint)data.map_item_max_tbl.Length ? data.map_item_max_tbl[hensu[hensu_map]][0] : 0, closed = 0;
        for (int box = 0; box < all; box++)
            if (sys.sint_bit_get(hensu, OpenedBoxes, 2, box + 1) == 0) closed++;
        return (all, closed);
    }

    /// <summary>Two words for each map. The castle shares those of its ruin.</summary>
    int OpenedBoxes
    {
        get
        {
            const int Castle = 22, Ruin = 20;
            return hensu_opened_boxes + 2 * (hensu[hensu_map] == Castle ? Ruin : hensu[hensu_map]);
        }
    }

    /// <summary>Somebody has opened a box: it stays so for ever.</summary>
    public void NoteOpened(int num)
    {
        if (BoxNumber(num) is not (>= 0 and var box)) return;
        sys.sint_bit_set(hensu, OpenedBoxes, 2, box + 1, 1);
        party.Update_Counter(hensu_boxes_opened, 1);
        tbx_open_set(num);
    }

    /// <summary>Shows a box as opened: its open picture follows the closed one, and nothing happens at it any more.</summary>
    public void tbx_open_set(int num)
    {
        app.gchr[num].image_num++;
        app.gchr[num].flg |= CharacterMark.HasNoEvents;
    }
}
