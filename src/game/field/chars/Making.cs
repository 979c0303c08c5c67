// Who is on the map: its script has a table of characters with conditions, and whatever changes, the field follows it.
using Tollmire.Script;

namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    const int EntrySize = 16;

    /// <summary>Closed boxes; each has its open picture behind it.</summary>
    const int FirstBox = 113, LastBox = 119;

    public const int ShipImage = 158, AirshipImage = 159;
    const int TubImage = 173;

    /// <summary>0 ship, 1 airship, 2 tub; below 0 it is no vehicle.</summary>
    internal static int VehicleOf(int image) => image switch { ShipImage => 0, AirshipImage => 1, TubImage => 2, _ => -1 };

    /// <summary>Nobody is on the map any more: another one is entered.</summary>
    public void gchr_init()
    {
        foreach (FieldCharacter chr in app.gchr) chr.flg = CharacterMark.None;
        foreach (WalkList walk in walks) walk.chr = -1;
        eveChrCnt = 0;
        floors.Clear();
        pens.Clear();
        watchmen.Clear();
        ForgetPuzzles();
        chrMakChk = false;
        move_act_flg = false;
        chr_mov_flg = 0;
        move_aft_eve = npc_eve_req = -1;
        worp_chr_idx = -1;
        foreach (Warp warp in map.worp) warp.flg = WarpSource.None;
        hud.fukidasi_ctrl(-1);
    }

    /// <summary>A variable or a flag has changed: who is on the map is looked up before the frame ends.</summary>
    public void LookAgain() => chrMakChk = true;

    /// <summary>Looks at the table again if a variable or a flag has changed since.</summary>
    public void mes_chr_make_chk()
    {
        int table = (ushort)app.scr_hensu[hensu_make_table];
        if (!chrMakChk || table == 0) return;
        if (script.scr_action_chk_sub(table, EntrySize, EventScripts.Collect) >= 0) char_make_ctrl();
        chrMakChk = false;
    }

    /// <summary>Whoever the table names now comes, whoever it does not name any more goes; the others stay as they are.</summary>
    public void char_make_ctrl()
    {
        eveChrCnt = script.makFlgCnt;
        if (eveChrCnt == 0) return;
        bool heroComes = (Hero.flg & CharacterMark.Alive) == 0;
        if (heroComes) ExpectBlocks();
        for (int num = 0; num < eveChrCnt; num++)
        {
            int entry = script.makFlgIdx[num];
            if (entry == 0) Remove(num);
            else if ((app.gchr[num].flg & CharacterMark.Alive) == 0) gchr_Chara(num, script.scr_data.AsSpan(entry, EntrySize));
        }
        bool goesOn = heroComes && map.continue_flg;
        if (heroComes)
        {
            map.HeroArrives();
            hero.CarryOn();
            FindPuzzles(goesOn);
        }
        FindFloors();
        map.worp_make_ctrl();
        if (goesOn) hero.ComeFree();
    }

    /// <summary>Somebody goes. Nobody waits any longer for him to walk on.</summary>
    void Remove(int num)
    {
        if (num == hero.plyIdx) hero.TakeFirstNumber();          // the second hero is no longer here, whoever is led
        app.gchr[num].flg = CharacterMark.None;
        move_chr_kill(num);
    }

    /// <summary>Makes a character out of its entry in the table.</summary>
    public void gchr_Chara(int num, ReadOnlySpan<byte> entry)
    {
        const int Image = 1, Muki = 2, Type = 3, X = 4, Y = 5, Hp = 6, Width = 7, Height = 8, ShiftX = 9, ShiftY = 10, Think = 11, Weight = 12;
        const int Thought = 13, Opacity = 14, Turn = 15;
        FieldCharacter chr = app.gchr[num];
        chr.flg = CharacterMark.Alive | HabitOf(entry[Think]);
        chr.char_type = (CharacterKind)(entry[Type] >> 4) is var kind && kind == CharacterKind.AlsoOverWay ? CharacterKind.AreaOverWay : kind;
        chr.move_type = (sbyte)(entry[Type] & 15);
        chr.image_num = entry[Image];
        chr.die = 0;
        if (chr.char_type == CharacterKind.Die && chr.move_type is 5 or 6) (chr.die, chr.char_type, chr.move_type) = (chr.move_type, CharacterKind.Block, 1);
        (chr.atr_size_x, chr.atr_size_y) = ((short)(CellSize * entry[Width]), (short)(CellSize * entry[Height]));
        (int moveX, chr.ofs_x) = Shift(entry[ShiftX]);
        (int moveY, chr.ofs_y) = Shift(entry[ShiftY]);
        PutDown(chr, CellSize * entry[X] + moveX, CellSize * entry[Y] + moveY, entry[Muki]);
        (chr.make_x, chr.make_y, chr.make_muki) = (chr.x, chr.y, chr.muki);
        (chr.spd, chr.bas_spd, chr.hp) = chr.WalksByItself ? ((short)6, (short)6, (short)1) : ((short)12, (short)8, (short)(10 * entry[Hp]));
        (chr.talk_flg, chr.ptn_cnt, chr.sunk, chr.carried, chr.route) = (-1, 0, 0, false, null);
        (chr.weight, chr.lifted, chr.think_cnt) = ((sbyte)entry[Weight], false, 0);
        if (chr.IsShortLived) (chr.think_cnt, chr.hp) = ((short)(App.AppFrame.FPS * entry[Hp]), 0);
        chr.alpha = chr.make_alpha = OpacityOf(entry[Opacity]);
        (chr.ang, chr.make_ang, chr.eve) = (entry[Turn], entry[Turn], entry[Thought]);
        (chr.hasMetHero, chr.away) = (false, false);
        chr.Rest();

        if (VehicleOf(chr.image_num) is >= 0 and var vehicle && app.scr_hensu[hensu_map] < 1) PutToVehicle(chr, vehicle);
        else if (chr.image_num is >= FirstBox and <= LastBox && chr.image_num % 2 == 1) map.ShowBox(num);
        else if (chr.char_type == CharacterKind.Block || chr.CanBeLifted) sp_chr_req(num);
        else if (chr.IsFloor) PrepareFloor(num);
        else if (chr.char_type == CharacterKind.WayMarker)
        {
            if (chr.move_type > 2) return;      // one that is seen; no map has any today
            if (chr.move_type == 0) worp_chr_idx = num;
            chr.flg |= CharacterMark.Hidden;
            chr.char_type = CharacterKind.Area;
        }
        else PutOnFloor(num);
    }

    static CharacterMark HabitOf(int think) => think switch
    {
        1 => CharacterMark.Still,
        2 => CharacterMark.Blinks,
        3 => CharacterMark.KeepsFacing,
        4 => CharacterMark.KeepsFacing | CharacterMark.TurnsInScenes,
        5 => CharacterMark.KeepsFacing | CharacterMark.TurnsInScenes | CharacterMark.Still,
        6 => CharacterMark.Greets,
        7 => CharacterMark.SeenFromNear,
        _ => CharacterMark.None,
    };

    /// <summary>Percent, but 0 is opaque and 1 nothing at all; the same again from 100 on.</summary>
    static int OpacityOf(int value) => (value > 100 ? value - 100 : value) switch { 1 => 0, > 1 and <= 100 and var percent => percent, _ => 100 };

    /// <summary>Up to 100 the character stands so many pixels aside, above that only its picture does; the last 28 numbers move it to the left or up.</summary>
    static (int Move, sbyte Picture) Shift(int value) => value > 100 ? (0, (sbyte)(value - (value > 100 + sbyte.MaxValue ? 256 : 100))) : (value, (sbyte)0);

    /// <summary>Puts a character to a place, where it stands still.</summary>
    public static void PutDown(FieldCharacter chr, int x, int y, int muki)
    {
        chr.x = chr.object_x = (short)x;
        chr.y = chr.object_y = (short)y;
        chr.muki = chr.move_muki = (sbyte)muki;
    }

    /// <summary>Puts a character back to where it was made.</summary>
    public void gchr_Reset(int num)
    {
        FieldCharacter chr = app.gchr[num];
        PutDown(chr, chr.make_x, chr.make_y, chr.make_muki);
        chr.ang = chr.make_ang;
    }

    /// <summary>Vehicles are where the party has left them, and wait.</summary>
    void PutToVehicle(FieldCharacter chr, int vehicle)
    {
        chr.flg |= CharacterMark.Still;
        int x = world_ride_pos_get(vehicle, 0), y = world_ride_pos_get(vehicle, 1);
        if ((x | y) == 0) return;
        PutDown(chr, x, y, world_ride_pos_get(vehicle, 2));
        (chr.make_x, chr.make_y, chr.make_muki) = (chr.x, chr.y, chr.muki);
    }
}
