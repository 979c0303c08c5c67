// Floors that carry: belts, and water that flows. They take whoever stands on them along, a cell at a time.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>The others walked behind the hero before a belt took him.</summary>
    bool followersWait;

    /// <summary>Nobody rides; the hero takes the first place.</summary>
    public void mov_yuka_chk_init()
    {
        foreach (FloorRider rider in mov_yuka) (rider.chr, rider.x, rider.y) = (FloorRider.Nobody, 0, 0);
        mov_yuka[0].chr = hero.plyIdx;
        followersWait = false;
    }

    /// <summary>Moving floors take somebody else along, too, if there is a place; or no longer.</summary>
    public void LetRide(int num, bool rides)
    {
        FloorRider? rider = Array.Find(mov_yuka, rider => rider.chr == num);
        if (rides) rider ??= Array.Find(mov_yuka, rider => rider.chr == FloorRider.Nobody);
        else if (rider is { Moves: true }) LetGo(rider, app.gchr[num]);
        rider?.chr = rides ? num : FloorRider.Nobody;
    }

    /// <summary>The player leads another hero now: that is the one who rides.</summary>
    public void LetRideInstead(int num, int other)
    {
        foreach (FloorRider rider in mov_yuka)
            if (rider.chr == num) rider.chr = other;
    }

    /// <summary>Carries everybody who rides and has come to the end of his step.</summary>
    public void jidou_yuka_mov_chk()
    {
        if (!HasBelts) return;
        foreach (FloorRider rider in mov_yuka)
        {
            if (rider.chr == FloorRider.Nobody || !app.gchr[rider.chr].Arrived) continue;
            FieldCharacter chr = app.gchr[rider.chr];
            if (BeltAt((chr.x + CellSize / 2) / CellSize, (chr.y + CellSize / 2) / CellSize) is >= 0 and var muki) Carry(rider, chr, muki);
            else if (rider.Moves) LetGo(rider, chr);
        }
    }

    bool HasBelts => imageSet >= 0 && data.MyukaTbl[imageSet][0] >= 0;

    /// <summary>The way in which a belt carries whoever stands on a cell, -1 none.</summary>
    public int BeltAt(int mx, int my)
    {
        if (!HasBelts) return Facing.None;
        const int First = 0, Last = 1, Layer = 2;
        short[] belts = data.MyukaTbl[imageSet];
        int tile = belts[Layer] == 0 ? map_data_put[mx, my] : map_ex_data[mx, my];
        return belts[First] <= tile && tile <= belts[Last] ? tile - belts[First] : Facing.None;
    }

    /// <summary>Does such a floor hold somebody? Then he takes no steps of his own, and no monsters come.</summary>
    public bool mov_yuka_chk(int cidx)
    {
        foreach (FloorRider rider in mov_yuka)
            if (rider.chr == cidx) return rider.Moves;
        return false;
    }

    /// <summary>On to the next cell. The four tiles of a belt lead right, up, left and down, at twice the pace of a walk.</summary>
    void Carry(FloorRider rider, FieldCharacter chr, int muki)
    {
        if (!rider.Moves && rider.chr == hero.plyIdx && flags[flg_followers] != 0) LeaveFollowers();
        (rider.x, rider.y) = (CellSize * Facing.X(muki), CellSize * Facing.Y(muki));
        chr.object_x += (short)rider.x;
        chr.object_y += (short)rider.y;
        chr.move_muki = (sbyte)muki;
        chr.spd = (short)(2 * CellSize / chars.cel_move_cnt);
        chr.flg |= CharacterMark.OnBelt | CharacterMark.Still;
        if (rider.chr != hero.plyIdx) return;
        input.SoftKeys(Caption.None, Caption.None);
        hero.StopWalkingOn();
    }

    /// <summary>Whoever follows the hero comes to him first, and is out of sight while he rides.</summary>
    void LeaveFollowers()
    {
        followersWait = true;
        chars.GatherForRide();
        for (int i = 0; i < chars.fairy.Length; i++) chars.fairy[i].rot_cnt = (sbyte)(-4 * (i + 1));
    }

    void LetGo(FloorRider rider, FieldCharacter chr)
    {
        (rider.x, rider.y) = (0, 0);
        chr.flg &= ~(CharacterMark.OnBelt | CharacterMark.Still);
        if (rider.chr != hero.plyIdx) return;
        hero.EndRide();
        if (!followersWait) return;
        followersWait = false;
        chars.EndGathering();             // a short ride is over before they have come to him
        chars.LetFollow();
        chars.fairy_init();
    }
}
