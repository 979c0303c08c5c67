// Who is drawn in a view, from the back to the front.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Numbers behind those of the characters, for the followers.</summary>
    const int FirstFollower = FieldCharacter.Most;

    /// <summary>Who stands in the current view, from back to front, and how many they are.</summary>
    readonly (short Y, short Who)[] row = new (short, short)[FieldCharacter.Most + 3];
    int inRow;

    /// <summary>Draws everybody in the current view. Whoever stands further down covers the others; what lies on the ground covers nobody.</summary>
    public void char_disp()
    {
        inRow = 0;
        for (int i = eveChrCnt - 1; i >= 0; i--)
        {
            int num = hero.SlotOf(i);           // of two heroes in one cell the leader comes last
            FieldCharacter chr = app.gchr[num];
            if (!IsSeen(chr) || LevelOf(num) != 0 || chr.lifted || chr.IsCard) continue;
            if (chr.char_type is CharacterKind.Area or CharacterKind.AreaFromAbove or CharacterKind.MarkedArea) DrawCharacter(num);
            else
            {
                if (num == hero.plyIdx) LineUpFollowers();
                LineUp(chr.y, num);
                if (num == hero.plyIdx && hero.ply_act_num >= 0) LineUp(app.gchr[hero.ply_act_num].y, hero.ply_act_num);
            }
        }
        for (int i = 0; i < inRow; i++)
            if (row[i].Who < FirstFollower) DrawCharacter(row[i].Who);
            else DrawFollower(row[i].Who - FirstFollower);
    }

    /// <summary>Among equals, who comes later stands in front.</summary>
    void LineUp(short y, int who)
    {
        int place = inRow++;
        for (; place > 0 && row[place - 1].Y > y; place--) row[place] = row[place - 1];
        row[place] = (y, (short)who);
    }

    /// <summary>Those who fly above the upper tiles; and those who fly above clouds, balloons and all else.</summary>
    public void char_disp_sub() => DrawLevel(1);
    public void top_draw_chr_disp() => DrawLevel(2);

    void DrawLevel(int level)
    {
        for (int num = eveChrCnt - 1; num >= 0; num--)
            if (LevelOf(num) == level && IsSeen(app.gchr[num])) DrawCharacter(num);
    }

    /// <summary>0 among the people, where nearly all are. Only airships rise.</summary>
    int LevelOf(int num)
    {
        const int High = 48;
        bool aboard = IsAboard(num, Ride.Airship);
        if (!aboard && app.gchr[num].image_num != AirshipImage) return 0;
        return HeightOf(num) >= High ? 2 : aboard ? 1 : 0;
    }

    bool IsAboard(int num, int vehicle) => num == hero.plyIdx && InTheWorld && app.scr_flg[flg_vehicle] == vehicle;

    bool IsSeen(FieldCharacter chr)
    {
        if (!chr.IsPresent || (chr.flg & CharacterMark.Off) != 0 || chr.image_num is <= 0 or >= Data.GameData.FieldImages || (chr.x | chr.y) == 0) return false;
        return ((chr.flg & CharacterMark.Blinks) == 0 || sys.sysTim % 2 != 0) && IsInView(chr, chr.x, chr.y, 0);
    }

    /// <summary>Is a character at this place in a view, or no more than some pixels beside it?</summary>
    public bool chk_scr_area(int num, int x, int y, int ofs)
    {
        int current = map.v2_scr_idx;
        bool seen = false;
        for (int view = 0; !seen && view <= app.scr_hensu[hensu_view_cnt] && view < map.v2_scr.Length; view++)
        {
            map.LookThrough(view);
            seen = IsInView(app.gchr[num], x, y, ofs);
        }
        map.LookThrough(current);
        return seen;
    }

    /// <summary>Pictures are larger than cells, so a cell beside the view counts, too; of a field seen from afar, a whole screen.</summary>
    bool IsInView(FieldCharacter chr, int x, int y, int ofs)
    {
        (x, y) = (map.InViewX(x), map.InViewY(y));
        ofs += draw.layer_zoom[1] == 1 ? CellSize : sys.screen_width;
        return x + Math.Max(chr.atr_size_x, (short)CellSize) > -ofs && x < map.scr.put_dot_size_x + ofs
            && y + Math.Max(chr.atr_size_y, (short)CellSize) > -ofs && y < map.scr.put_dot_size_y + ofs;
    }
}
