// The ways of a map: its script's, which come and go, and its own. Events carry out what they lead to.
using Tollmire.Field.Chars;

namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>Map of a way that stays where it is.</summary>
    public const int ThisMap = 207;

    /// <summary>Opens and shuts the script's ways as its table says now; the map's own ways stand behind them.</summary>
    public void worp_make_ctrl()
    {
        for (int i = 0; i < script.makWorpCnt; i++)
        {
            Warp warp = worp[i];
            if (script.makWorpIdx[i] == 0) warp.flg = WarpSource.None;
            else if (warp.flg == WarpSource.None) MakeWay(warp, script.scr_data.AsSpan(script.makWorpIdx[i]));
        }
        if (!map_worp_make_flg)
            for (int i = 0; i < map_worp_cnt && script.makWorpCnt + i < worp.Length; i++)
                MakeDoor(worp[script.makWorpCnt + i], map_worp.AsSpan(WarpRecord * i));
        map_worp_make_flg = true;
        worp_chr_cnt = Math.Min(script.makWorpCnt + map_worp_cnt, worp.Length);
    }

    /// <summary>A way of the script; its entry is as long as that of a character.</summary>
    static void MakeWay(Warp warp, ReadOnlySpan<byte> entry)
    {
        const int Muki = 2, X = 4, Y = 5, Width = 6, Height = 7, ToX = 8, ToY = 9, ToMuki = 10, ToMap = 11, MoreX = 12, MoreY = 13, Name = 14, Town = 15;
        Place(warp, WarpSource.Script, entry[X], entry[Y], entry[Width], entry[Height], entry[Muki]);
        (warp.para[0], warp.para[1]) = (CellSize * entry[ToX] + (entry[MoreX] & 0xF0), CellSize * entry[ToY] + (entry[MoreY] & 0xF0));
        (warp.para[2], warp.para[3]) = (entry[ToMuki], (sbyte)entry[ToMap]);
        warp.para_cnt = (sbyte)(entry[ToMap] == ThisMap ? 3 : 4);
        warp.target_atr_size_x = warp.target_atr_size_y = CellSize;
        (warp.map_name, warp.bit_num) = ((sbyte)entry[Name], (sbyte)entry[Town]);
    }

    /// <summary>A way of the map itself: it leads to the middle of a piece of ground, and out of it in its own direction.</summary>
    static void MakeDoor(Warp warp, ReadOnlySpan<byte> record)
    {
        const int X = 0, Y = 1, Muki = 2, Width = 3, Height = 4, ToX = 6, ToY = 7, ToWidth = 9, ToHeight = 10;
        Place(warp, WarpSource.Map, record[X], record[Y], record[Width], record[Height], record[Muki]);
        int width = Math.Max((int)record[ToWidth], 1), height = Math.Max((int)record[ToHeight], 1);
        (warp.para[0], warp.para[1]) = (CellSize * record[ToX] + (width - 1) * CellSize / 2, CellSize * record[ToY] + (height - 1) * CellSize / 2);
        warp.para[2] = record[Muki];
        warp.para_cnt = 3;
        (warp.target_atr_size_x, warp.target_atr_size_y) = ((short)(CellSize * width), (short)(CellSize * height));
        warp.map_name = warp.bit_num = 0;
    }

    static void Place(Warp warp, WarpSource source, int x, int y, int width, int height, int muki)
    {
        warp.flg = source;
        (warp.x, warp.y, warp.muki) = ((short)(CellSize * x), (short)(CellSize * y), (sbyte)muki);
        (warp.atr_size_x, warp.atr_size_y) = ((short)(CellSize * width), (short)(CellSize * height));
    }

    /// <summary>
    /// Does the hero take a way when he is at this place? Then the character that stands for ways comes to lie there, and the
    /// event gets to know where it leads. Answers that character, -1 when there is no way.
    /// </summary>
    public int gctrl_worp_hit_chk(int num, int x, int y)
    {
        if (chars.worp_chr_idx < 0) return -1;
        if (num != hero.plyIdx)
        {
            app.gchr[chars.worp_chr_idx].flg = CharacterMark.Alive | CharacterMark.Hidden; // nobody else meets ways
            return -1;
        }
        for (int i = worp_chr_cnt - 1; i >= 0; i--)
        {
            Warp warp = worp[i];
            if (warp.flg == WarpSource.None || !warp.Covers(x, y)) continue;
            if (!StandsWithin(Hero, warp) || GuardTurnsBack(x, y)) return -1;
            worp_hit_idx = i;
            ShowMarker(warp);
            HandOver(warp);
            return chars.worp_chr_idx;
        }
        return -1;
    }

    /// <summary>While a script wants it, whoever rides into a way does not get past a guard who looks at him.</summary>
    bool GuardTurnsBack(int x, int y)
    {
        const int FirstOther = 2, Guard = 2;
        if (flags[flg_vehicle] == 0 || hensu[hensu_ride_block] < 1) return false;
        for (int i = chars.eveChrCnt - 1; i >= FirstOther; i--)
            if (app.gchr[i] is { char_type: CharacterKind.Die, move_type: Guard, IsPresent: true } guard
                && (guard.flg & CharacterMark.Off) == 0 && guard.Covers(x, y))
                return Hero.move_muki == Facing.Opposite(guard.muki);
        return false;
    }

    static bool StandsWithin(FieldCharacter chr, Warp warp) =>
        warp.x <= chr.x && chr.x + chr.atr_size_x <= warp.x + warp.atr_size_x && warp.y <= chr.y && chr.y + chr.atr_size_y <= warp.y + warp.atr_size_y;

    void ShowMarker(Warp warp)
    {
        FieldCharacter marker = app.gchr[chars.worp_chr_idx];
        marker.flg = CharacterMark.Alive;
        FieldCharacters.PutDown(marker, warp.x, warp.y, warp.muki & 3);
        (marker.atr_size_x, marker.atr_size_y) = (warp.atr_size_x, warp.atr_size_y);
    }

    void HandOver(Warp warp)
    {
        script.HandOver(warp.para, warp.para_cnt);
        int[] to = script.makParDat;
        to[2] &= 3;
        if (warp.flg == WarpSource.Map)
        {
            // Out of the door on the other side, not into it.
            to[0] += Facing.X(to[2]) * (warp.target_atr_size_x + CellSize) / 2;
            to[1] += Facing.Y(to[2]) * (warp.target_atr_size_y + CellSize) / 2;
        }
        if (warp.map_name > 0) worp_name_bk = (sbyte)(warp.map_name - 1);
        if (warp.bit_num > 0) worp_bit_bk = warp.bit_num;
    }

    /// <summary>The way that somebody's box touches when it is put to a place, -1 none.</summary>
    public int gctrl_worp_idx_search(int num, int x, int y)
    {
        FieldCharacter chr = app.gchr[num];
        for (int i = worp_chr_cnt - 1; i >= 0; i--)
        {
            Warp warp = worp[i];
            if (warp.flg != WarpSource.None && x + chr.atr_size_x >= warp.x && x < warp.x + warp.atr_size_x
                && y + chr.atr_size_y >= warp.y && y < warp.y + warp.atr_size_y) return i;
        }
        return -1;
    }
}
