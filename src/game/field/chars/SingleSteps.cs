// Steps that the common script orders one after another: so the hero comes aboard a vehicle and goes ashore.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>
    /// Bytes that are no steps: the end, another walker, he stands stiff, he moves again,
    /// he leaves the screen, onto or off the ship, or a vehicle that flies.
    /// </summary>
    const int End = 0x80, Walker = 0x81, Stiff = 0x82, Loose = 0x83, OffScreen = 0x84, ByShip = 0x85, ByAirship = 0x86, ByTub = 0x87;

    /// <summary>Values of <see cref="Tollmire.Field.Chars.FieldCharacters.chr_mov_flg"/>: a step is ordered; the next may come.</summary>
    const sbyte Ordered = 1, Taken = 2;

    const CharacterMark StandsStiff = CharacterMark.Still | CharacterMark.KeepsFacing;

    /// <summary>Who takes the steps.</summary>
    int chr_mov_num;

    /// <summary>Where the next byte stands, and the ordered step: a direction, its length and its speed in pixels, or a place.</summary>
    int nextByte, direction, length, pixels;
    (short X, short Y)? goal;

    /// <summary>A frame of the steps that stand at a place of the script; true when all are done.</summary>
    public bool chr_mov_ctrl(int sequence)
    {
        if (chr_mov_flg == 0)
        {
            (chr_mov_flg, chr_mov_num, nextByte, goal) = (Taken, hero.plyIdx, 0, null);
            (length, pixels) = (CellSize, CellSize / cel_move_cnt);
        }
        while (chr_mov_flg == Taken)
        {
            FieldCharacter chr = app.gchr[chr_mov_num];
            int order = script.ByteAt(sequence + nextByte++);
            switch (order)
            {
                case End when !chr.Arrived:
                    nextByte--;
                    return false;
                case End:
                    if (chr_mov_num == hero.plyIdx) hero.StepEnds(HeroStep.Scripted);
                    chr.flg &= ~StandsStiff;
                    chr_mov_flg = 0;
                    return true;
                case Walker:
                    chr.flg &= ~StandsStiff;
                    int who = script.ByteAt(sequence + nextByte++);
                    if (who >= app.gchr.Length) who = script.Break(sequence + nextByte, $"moves character {who}");
                    chr_mov_num = hero.SlotOf(who);
                    break;
                case Stiff: chr.flg |= StandsStiff; break;
                case Loose: chr.flg &= ~StandsStiff; break;
                case OffScreen: Order(direction, WayOffScreen(chr), 2 * CellSize / cel_move_cnt); break;
                case ByShip or ByAirship or ByTub: ChangeVehicle(chr, order == ByShip); break;
                default: Order((sbyte)order, length, pixels); break;
            }
        }
        return false;
    }

    /// <summary>The script that ordered the steps is no more.</summary>
    public void ForgetSteps() => chr_mov_flg = 0;

    void Order(int to, int far, int speed) => (chr_mov_flg, direction, length, pixels) = (Ordered, to, far, speed);

    /// <summary>
    /// Whoever leaves a vehicle leaves it as he looks, and takes a step. Whoever boards one turns to it and goes there; without one he stays.
    /// </summary>
    void ChangeVehicle(FieldCharacter chr, bool ship)
    {
        const int ShipSlot = 1, FairyLeads = 41;
        ReadOnlySpan<short> eventsOfLeaving = [27, 29, 40];
        int left = eventsOfLeaving.IndexOf(app.scr_hensu[hensu_event_kind]);
        if (left >= 0)
        {
            world_ride_pos_set(left, VehicleFacing, chr.muki);
            if (ship) app.gchr[ShipSlot].muki = chr.muki;
        }
        else if (ship && app.scr_hensu[hensu_event_kind] == FairyLeads) chr.muki = Facing.Left;
        else if ((ship ? ShipSlot : hero.SomebodyAhead()) is >= 0 and var slot)
        {
            FieldCharacter to = app.gchr[slot];
            goal = (to.object_x, to.object_y);
            int across = to.object_x - chr.x, down = to.object_y - chr.y;
            chr.muki = Math.Abs(across) >= Math.Abs(down) ? across < 0 ? Facing.Left : Facing.Right : down > 0 ? Facing.Down : Facing.Up;
        }
        else return;
        Order(chr.muki, CellSize, pixels);
    }

    /// <summary>Pixels until somebody is out of sight. The view stays where it is.</summary>
    int WayOffScreen(FieldCharacter chr)
    {
        map.LeadView(true);
        map.SetOutFromHere();
        return CellSize + direction switch
        {
            Facing.Right => map.scr.x + sys.screen_width - chr.x,
            Facing.Up => chr.y - map.scr.y,
            Facing.Left => chr.x - map.scr.x,
            _ => map.scr.y + sys.screen_height - chr.y,
        };
    }

    /// <summary>Begins the step that a running event has ordered of a character. Nothing stops it.</summary>
    public void StepByScript(int num)
    {
        if (chr_mov_flg != Ordered || num != chr_mov_num) return;
        FieldCharacter chr = app.gchr[num];
        chr.spd = (short)pixels;
        if (goal is var (x, y))
        {
            (chr.object_x, chr.object_y) = (x, y);
            if (chr.Arrived) chr_mov_flg = Taken;
            return;
        }
        const int OnlyTurns = 0x10, AsBefore = -1;
        chr_mov_flg = Taken;
        if (direction >= 0) chr.move_muki = (sbyte)(direction & 7);
        if ((chr.flg & CharacterMark.KeepsFacing) == 0) chr.muki = Facing.Side(chr.move_muki);
        if (direction < AsBefore || (direction & OnlyTurns) != 0 && direction >= 0) return;
        chr.object_x += (short)(length * Facing.X(chr.move_muki));
        chr.object_y += (short)(length * Facing.Y(chr.move_muki));
        gchr_move_add(num);
    }
}
