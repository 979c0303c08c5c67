// Who walks by himself, cell after cell, and what he does at a wall.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>How somebody takes a wall: he begins again at the other end of his row, turns back, or is gone (12 and 13), the last kind also when he meets somebody.</summary>
    const int BeginsAgain = 10, Bursts = 13;

    void WalkOn(int num)
    {
        const int SomebodyThere = 0x2000;
        FieldCharacter chr = app.gchr[num];
        int across = CellSize * Facing.X(chr.move_muki), down = CellSize * Facing.Y(chr.move_muki);
        int met = hero.mov_hit_chk(num, chr.x + across, chr.y + down, chr.move_muki);
        if ((met & SomebodyThere) != 0) Meet(num, hero.chr_hit_chk_sub(num, chr.x + across + CellSize / 2, chr.y + down + CellSize / 2));
        else if (met < map.atrWlk[TileKind.Wall]) (chr.object_x, chr.object_y) = ((short)(chr.x + across), (short)(chr.y + down));
        else if (chr.KeepsWatch) chr.move_muki = Facing.Opposite(chr.move_muki);
        else if (chr.move_type == BeginsAgain) PutDown(chr, OtherEnd(chr.x, across, map.map_size_x), OtherEnd(chr.y, down, map.map_size_y), chr.muki);
        else chr.flg |= CharacterMark.Hidden;
        if ((chr.flg & CharacterMark.KeepsFacing) == 0) chr.muki = chr.move_muki;
    }

    /// <summary>His event begins when he runs into somebody who can be hurt. A block is the end of him.</summary>
    void Meet(int num, int whom)
    {
        if (whom >= 0 && app.gchr[whom].hp > 0)
        {
            (app.scr_hensu[hensu_touched_by], app.scr_hensu[hensu_event_target]) = (0, (short)whom);
            if (script.Scr_event_go_chk_sub(num) && whom == hero.plyIdx) hero.LookTo(app.gchr[num].x / CellSize, app.gchr[num].y / CellSize);
        }
        if (app.gchr[num].move_type == Bursts || whom >= 0 && app.gchr[whom].char_type == CharacterKind.Block) app.gchr[num].flg |= CharacterMark.Hidden;
    }

    /// <summary>The hero comes from elsewhere: monsters are where they first were, unless a script wants them to stay.</summary>
    public void SendMonstersBack()
    {
        for (int num = 0; num < eveChrCnt && app.scr_flg[flg_map_held] == 0; num++)
            if (app.gchr[num] is { char_type: CharacterKind.Monster, IsPresent: true }) gchr_Reset(num);
    }

    static int OtherEnd(int at, int step, int cells) => step > 0 ? 0 : step < 0 ? CellSize * (cells - 1) : at;
}
