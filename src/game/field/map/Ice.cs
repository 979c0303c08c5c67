// Ice: whoever comes onto it slides on until something stops him. The tables name no tile of ice today.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>A frame of everybody who rides on floors.</summary>
    public void ice_yuka_mov_chk()
    {
        if (imageSet < 0 || InTheWorld || data.KyukaTbl[imageSet] is not [>= 0 and var ice, var layer]) return;
        foreach (FloorRider rider in mov_yuka)
        {
            if (rider.chr == FloorRider.Nobody || rider.chr == hero.plyIdx && (hensu[hensu_sure_feet] | hensu[hensu_warded]) != 0) continue;
            FieldCharacter chr = app.gchr[rider.chr];
            if (!chr.Arrived || (chr.flg & CharacterMark.OnBelt) != 0) continue;
            bool slides = map_ptn_no_get(chr.x + CellSize / 2, chr.y + CellSize / 2, layer) == ice && Slide(rider, chr);
            if (!slides && rider.Moves) StopSliding(rider, chr);
        }
    }

    /// <summary>A cell on in the direction of the walk; where a diagonal is blocked, along the wall. False: nothing is free.</summary>
    bool Slide(FloorRider rider, FieldCharacter chr)
    {
        tap.StopWalk();
        int across = Facing.X(chr.move_muki), down = Facing.Y(chr.move_muki);
        if (SlideTo(rider, chr, across, down, chr.move_muki)) return true;
        if (across == 0 || down == 0) return false;
        return SlideTo(rider, chr, across, 0, across > 0 ? Facing.Right : Facing.Left) || SlideTo(rider, chr, 0, down, down > 0 ? Facing.Down : Facing.Up);
    }

    bool SlideTo(FloorRider rider, FieldCharacter chr, int across, int down, sbyte muki)
    {
        int met = hero.mov_hit_chk(rider.chr, chr.x + CellSize * across, chr.y + CellSize * down, muki);
        if ((met & Field.Hero.FieldHero.SomebodyThere) != 0 || met >= atrWlk[TileKind.Wall]) return false;
        (rider.x, rider.y, chr.move_muki) = (CellSize * across, CellSize * down, muki);
        chr.object_x += (short)rider.x;
        chr.object_y += (short)rider.y;
        chr.flg |= CharacterMark.OnIce | CharacterMark.Still;
        input.SoftKeys(Caption.None, Caption.None);
        return true;
    }

    void StopSliding(FloorRider rider, FieldCharacter chr)
    {
        (rider.x, rider.y) = (0, 0);
        chr.flg &= ~(CharacterMark.OnIce | CharacterMark.Still);
    }
}
