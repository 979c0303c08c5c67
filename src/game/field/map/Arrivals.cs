// How the hero comes to a place: out of a way, by a message, out of a saved game, or back after a fall.
using Tollmire.Draw;
using Tollmire.Field.Chars;

namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>Script variables: where the hero came into the map, and the way he looked.</summary>
    const int EntryX = hensu_entry, EntryY = hensu_entry + 2, EntryMuki = hensu_entry_muki;

    /// <summary>And the map's own start, where scenes can send somebody.</summary>
    public const int StartX = hensu_start, StartY = hensu_start + 1, StartMuki = hensu_start_muki;

    /// <summary>How a warp arrives: out of a way, walking in, or where it leads.</summary>
    const int WalksIn = 1, OnTheSpot = 2;

    /// <summary>Instead of a map pixel: the map's own start.</summary>
    public const int OwnStart = -1;

    /// <summary>Says where the next warp leads: packed map and place, map pixel and direction.</summary>
    public void LeadTo(int to, int x, int y, int muki, bool walksIn = false, bool byMessage = false)
    {
        (worpMap, worpPosX, worpPosY, worpMuki) = (to, x, y, (sbyte)muki);
        worpFlg = walksIn ? (sbyte)WalksIn : (sbyte)OnTheSpot;
        if (byMessage) mes_worp_flg = true;
    }

    /// <summary>The next map is entered by a game that was just loaded.</summary>
    public void GoOnWithSave() => continue_flg = true;

    /// <summary>What a warp had to note on arrival has been noted.</summary>
    public void ForgetArrival() => worp_name_bk = worp_bit_bk = -1;

    internal int MapAndPlace => hensu[hensu_map] * 4 + hensu[hensu_place];

    /// <summary>
    /// Puts the hero to where he comes in. He stands at the map's own start by now. Who comes through a way appears a cell
    /// before it and walks in.
    /// </summary>
    public void HeroArrives()
    {
        FieldCharacter hero = Hero;
        hero.hp = 1;
        hero.flg |= CharacterMark.Led;
        int x = hero.x, y = hero.y, muki = hero.muki;
        if (continue_flg)
        {
            (x, y, muki) = (hensu[hensu_pos_x], hensu[hensu_pos_y], hensu[hensu_pos_muki]);
            this.hero.WalkIn(false);
        }
        else
        {
            (hensu[StartX], hensu[StartY], hensu[StartMuki]) = ((short)x, (short)y, (short)muki);
            if (worpFlg != 0 && worpPosX >= 0) (x, y, muki) = (worpPosX, worpPosY, worpMuki);
            (hensu[EntryX], hensu[EntryY], hensu[EntryMuki]) = ((short)x, (short)y, (short)muki);
            this.hero.WalkIn(worpFlg != OnTheSpot && this.hero.worpWalk != 0);
            x -= Facing.X(muki) * CellSize * this.hero.worpWalk;
            y -= Facing.Y(muki) * CellSize * this.hero.worpWalk;
        }
        (continue_flg, worpFlg) = (false, 0);
        int step = CellSize / chars.cel_move_cnt;
        chara_worp(x - x % step, y - y % step, muki);
        (hero.make_x, hero.make_y, hero.make_muki) = (hero.x, hero.y, hero.muki);
        this.hero.NoteArrival();
    }

    /// <summary>Puts the hero to another place of the same map, in pixels; behind a closing box as soon as that is closed.</summary>
    public void chara_worp(int chipx, int chipy, int muki)
    {
        hero.KeepPlace();
        if (draw.efe_wait_pha == WarpBox.Closing)
        {
            draw.WarpWhenClosed(chipx, chipy, muki);
            return;
        }
        gctrl_chara_worp(hero.plyIdx, chipx, chipy, muki);
        tap.ply_next_pos_init();
        chars.fairy_init();
        hero.encounters.ArriveInPeace();
    }

    /// <summary>Puts a character down at once, and whatever hangs on the hero with him: his step ends, the view jumps after him.</summary>
    public void gctrl_chara_worp(int num, int chipx, int chipy, int muki)
    {
        FieldCharacters.PutDown(app.gchr[num], chipx, chipy, muki);
        app.gchr[num].sunk = 0;
        if (num != hero.plyIdx) return;
        hero.Halt();
        hero.ComeOut(muki);
        hero.CarryAlong();
        hero.StepEnds(HeroStep.None);
        hud.fukidasi_ctrl(-1);
        chars.SendMonstersBack();
        LeadView(false);
        gctrl_char_view_change(num);
    }

    /// <summary>Goes where a message that has just ended leads, on this map or to another one.</summary>
    public void mes_worp_chk()
    {
        if (!mes_worp_flg) return;
        mes_worp_flg = false;
        if (worpMap == ThisMap) worpMap = MapAndPlace;
        if (worpMap != MapAndPlace || flags[flg_full_warp] != 0)
        {
            set_map_pos(hensu[hensu_town]);
            if (flags[flg_arrival_fill] == 0) draw.ArriveBehindBox();
            game.field.End(EventEnd.ByWarp);
            if (flags[flg_banner_waits] == 0) hud.SkipPlaceName();
            ForgetArrival();
            return;
        }
        chara_worp(worpPosX, worpPosY, worpMuki);
        OpenBox();
    }

    /// <summary>A message that covered the screen before it sent the party here wants it uncovered.</summary>
    void OpenBox()
    {
        if (flags[flg_box_follows] < 2) return;
        draw.efe_set(Transition.BoxOpens, 4, 360, 240, 0);
        flags[flg_box_follows] = 0;
    }

    /// <summary>The map of the world shows the party at a place's door.</summary>
    void set_map_pos(int worp_num)
    {
        if (worp_num < 1 || worp_num > data.map_pos_tbl.Length) return;
        hero.NoteInWorld(CellSize * data.map_pos_tbl[worp_num - 1][0], CellSize * data.map_pos_tbl[worp_num - 1][1]);
    }

    /// <summary>
    /// After a fall into a hole. A few have a floor below. From all others the hero comes in again where he entered the map, and finds it as he
    /// did then; a block lies where it first lay.
    /// </summary>
    public void worp_pos_para_set(int num)
    {
        if (num != hero.plyIdx)
        {
            chars.gchr_Reset(num);
            return;
        }
        if (FindFloorBelow())
        {
            hero.ComeDown();
            return;
        }
        ReturnToEntry(hensu[hensu_map]);
        worpMap = MapAndPlace;
        draw.ArriveBehindBox();
        game.field.End(EventEnd.ByWarp);
    }

    /// <summary>Has the hole of a cell a floor below?</summary>
    public bool LeadsDown(int mx, int my) => HoleAt(mx, my) >= 0;

    int HoleAt(int mx, int my)
    {
        for (int i = 0; data.fall_area_tbl[i] is [>= 0, _, _, _, var at, var shut] row; i++)
            if (row[0] <= mx && mx <= row[2] && row[1] <= my && my <= row[3] && at == MapAndPlace && shut == 0) return i;
        return -1;
    }

    /// <summary>Hands over where the hole leads that the hero has fallen into, as a way would.</summary>
    bool FindFloorBelow()
    {
        if (HoleAt(Hero.x / CellSize, Hero.y / CellSize) is not (>= 0 and var hole)) return false;
        int[] to = data.fall_worp_tbl[hole];
        script.HandOver(to.AsSpan(1), to[0]);
        script.makParDat[0] *= CellSize;
        script.makParDat[1] *= CellSize;
        return true;
    }

    /// <summary>The hero comes into a map once more, as he did the last time.</summary>
    void ReturnToEntry(int map)
    {
        (hensu[hensu_map], hensu[hensu_place]) = ((short)map, 0);
        LeadTo(worpMap, hensu[EntryX], hensu[EntryY], hensu[EntryMuki], walksIn: true);
        hero.WalkIn(true);
        continue_flg = false;
    }
}
