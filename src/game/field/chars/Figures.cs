// Draws everybody on the field, from the back to the front.
using Tollmire.Draw;

namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    const int CellSize = 64;

    /// <summary>Numbers behind those of the characters, for the followers.</summary>
    const int FirstFollower = 180;

    /// <summary>Who stands in the current view, from back to front, and how many they are.</summary>
    readonly (short Y, short Who)[] row = new (short, short)[183];
    int inRow;

    bool InTheWorld => app.scr_hensu[hensu_map] < 1;

    /// <summary>Draws everybody in the current view. Whoever stands further down covers the others; what lies on the ground covers nobody.</summary>
    public void char_disp()
    {
        inRow = 0;
        for (int num = app.eveChrCnt - 1; num >= 0; num--)
        {
            FieldCharacter chr = app.gchr[num];
            if (!IsSeen(chr) || LevelOf(num) != 0) continue;
            if (chr.char_type is CharacterKind.Area or CharacterKind.AreaFromAbove or CharacterKind.MarkedArea) DrawCharacter(num);
            else
            {
                if (num == app.plyIdx) LineUpFollowers();
                LineUp(chr.y, num);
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
        for (int num = app.eveChrCnt - 1; num >= 0; num--)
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

    bool IsAboard(int num, int vehicle) => num == app.plyIdx && InTheWorld && app.scr_flg[ride_state] == vehicle;

    /// <summary>In pixels above the ground.</summary>
    int HeightOf(int num) => IsAboard(num, Ride.Airship) ? app.air_ship_ofy : app.gchr[num].Height;

    bool IsSeen(FieldCharacter chr)
    {
        if (!chr.IsPresent || (chr.flg & CharacterMark.Off) != 0 || chr.image_num is <= 0 or >= Images || (chr.x | chr.y) == 0) return false;
        return ((chr.flg & CharacterMark.Blinks) == 0 || app.sysTim % 2 != 0) && IsInView(app.scr, chr, chr.x, chr.y, 0);
    }

    /// <summary>Is a character at this place in a view, or no more than some pixels beside it?</summary>
    public bool chk_scr_area(int num, int x, int y, int ofs)
    {
        for (int v = 0; v <= app.scr_hensu[hensu_view_cnt] && v < app.v2_scr.Length; v++)
            if (IsInView(app.v2_scr[v], app.gchr[num], x, y, ofs)) return true;
        return false;
    }

    /// <summary>Pictures are larger than cells, so a cell beside the view counts, too; of a field seen from afar, a whole screen.</summary>
    bool IsInView(FieldView view, FieldCharacter chr, int x, int y, int ofs)
    {
        int width = Math.Max(chr.atr_size_x, (short)CellSize), height = Math.Max(chr.atr_size_y, (short)CellSize);
        ofs += draw.layer_zoom[1] == 1 ? CellSize : sys.screen_width;
        return x + width > view.x - ofs && x < view.x + view.put_dot_size_x + ofs && y + height > view.y - ofs && y < view.y + view.put_dot_size_y + ofs;
    }

    void DrawCharacter(int num)
    {
        const int Translucent = 79, Half = 60;
        FieldCharacter chr = app.gchr[num];
        int x = map.ScreenX(chr.x) + chr.ofs_x + chr.Aside, y = map.ScreenY(chr.y) + chr.ofs_y, height = HeightOf(num);
        int muki = chr.talk_flg >= 0 ? chr.talk_flg : chr.muki;
        int alpha = num == app.plyIdx && app.scr_flg[Translucent] != 0 ? Half : chr.alpha;
        if (IsAboard(num, Ride.Airship) || chr.image_num == AirshipImage) DrawAirship(x, y, height, muki, chr.ptn_cnt, alpha);
        else if (IsAboard(num, Ride.Ship)) DrawCut(LookOf(ShipImage), muki, chr.ptn_cnt, x, y);
        else if (!IsAboard(num, Ride.Fourth)) DrawLook(chr, muki, x, y - height, alpha);
    }

    /// <summary>Some things glimmer: they show the still picture before theirs, brighter and darker.</summary>
    void DrawLook(FieldCharacter chr, int muki, int x, int y, int alpha)
    {
        const int Glint = 124, Crystal = 126, EchoStone = 164;
        ReadOnlySpan<byte> glimmer = [100, 70, 40, 70];
        bool glimmers = chr.image_num is Glint or Crystal or EchoStone;
        Look look = LookOf(glimmers ? chr.image_num - 1 : chr.image_num);
        int bright = glimmers ? glimmer[chr.ptn_cnt / FramesOfPicture] : 100;
        DrawCut(look, muki, chr.ptn_cnt, x, y, alpha, bright, chr.ang, sunk: chr.sunk);
        for (int i = 0; i < chr.glows; i++) DrawCut(look, muki, chr.ptn_cnt, x, y, alpha * chr.glow / 100, bright, chr.ang, DrawLayer.SpriteAdd);
    }

    /// <summary>With its shadow on the ground, which is smaller when it is high. To the right it flies as it does to the left, mirrored.</summary>
    void DrawAirship(int x, int y, int height, int muki, int ptn_cnt, int alpha)
    {
        const int Low = 36, Shadow = 181, SmallShadow = 373, Dim = 70;
        if (height > Low) draw.draw_ptn_sub2(SmallShadow, x + 18, y + 40, alpha: Dim);
        else draw.draw_ptn_sub2(Shadow, x + 10, y + 36, alpha: Dim);
        DrawCut(LookOf(AirshipImage), muki, ptn_cnt, x, y - height, alpha, ang: muki == Facing.Right ? Mirrored : 0);
    }

    /// <summary>From this on a turn of <see cref="FieldCharacter.ang"/> is mirrored, too.</summary>
    const int Mirrored = 4;

    /// <summary>One picture of a look, four times enlarged. The place is that of its cell's upper left corner on the screen.</summary>
    void DrawCut(Look look, int muki, int ptn_cnt, int x, int y, int alpha = 100, int bright = 100, int ang = 0, int flg = 0, int sunk = 0)
    {
        const int Scale = 4, Percent = 100, QuarterTurn = 90;
        ReadOnlySpan<short> cut = data.chr_ptn.AsSpan(6 * CutOf(look, muki, ptn_cnt), 6);
        draw.sprite_hanten_flg = (byte)(ang >= Mirrored ? 1 : 0);
        draw.SprReqSub(draw.all_img[look.Sheet], x - Scale * cut[4], y - Scale * cut[5] + sunk, cut[0], cut[1], cut[2], Math.Max(cut[3] - sunk / Scale, 0), 0, 0,
            Scale * Percent, Scale * Percent, QuarterTurn * (ang & 3), 0, flg, alpha, bright);
        draw.sprite_hanten_flg = 0;
    }
}
