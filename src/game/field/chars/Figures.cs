// Draws somebody: his picture, his shadow, the vehicle that he is aboard.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>In pixels above the ground.</summary>
    int HeightOf(int num) => IsAboard(num, Ride.Airship) ? hero.air_ship_ofy : IsAboard(num, Ride.Tub) ? hero.air_ship_ofy / 6
        : app.gchr[num].Height + (num == hero.ply_act_num && hero.Carries ? Hero.Height - Hero.sunk : 0);        // it goes up and down with his head

    /// <summary>Pattern of a shadow on the ground. Whoever stands there has his own in his picture.</summary>
    const int Shadow = 372;

    /// <summary>How dark it is below a vehicle, in percent.</summary>
    const int ShadowOfVehicle = 50;

    void DrawCharacter(int num)
    {
        const int Half = 60;
        FieldCharacter chr = app.gchr[num];
        int x = map.ScreenX(chr.x) + chr.ofs_x + chr.Aside, y = map.ScreenY(chr.y) + chr.ofs_y + PanUnder(chr.x, chr.y), height = HeightOf(num);
        draw.Glide(ref chr.shadow, x, y);
        int muki = chr.talk_flg >= 0 ? chr.talk_flg : chr.muki;
        int alpha = num == hero.plyIdx && app.scr_flg[flg_translucent] != 0 ? Half
            : (chr.flg & CharacterMark.SeenFromNear) != 0 ? Math.Clamp((int)((draw.layer_zoom[1] - 1) * 200) + 10, 10, 100) : chr.alpha;
        if (IsAboard(num, Ride.Airship) || chr.image_num == AirshipImage) DrawAirship(chr, muki, x, y, height, alpha);
        else if (IsAboard(num, Ride.Ship)) DrawCut(LookOf(ShipImage), muki, chr.ptn_cnt, x, y);
        else if (IsAboard(num, Ride.Tub)) DrawTub(chr, muki, x, y, height, alpha);
        else DrawLook(chr, muki, x, y, height, alpha, hud.Sleeps(num));
    }

    /// <summary>
    /// A hand's breadth above its shadow. Whoever sits in it is seen between its two sides: the nearer one is the lower part of the same picture.
    /// </summary>
    void DrawTub(FieldCharacter rider, int muki, int x, int y, int height, int alpha)
    {
        const int Steaming = 119, NearSide = 12, NearSideFromBehind = 8, Legs = 24, Seat = 24;
        Look tub = LookOf(TubImage) with { Set = Steaming };
        draw.draw_ptn_sub2(Shadow, x + 10, y + CellSize - 14, alpha: ShadowOfVehicle * alpha / 100);
        y -= height;
        draw.Glide(ref rider.picture, x, y);
        DrawCut(tub, muki, rider.ptn_cnt, x, y, alpha);
        DrawCut(LookOf(rider.image_num), muki, 0, x, y - Seat - Legs, alpha, sunk: Legs);
        DrawCut(tub, muki, rider.ptn_cnt, x, y, alpha, above: muki == Facing.Up ? NearSideFromBehind : NearSide);
    }

    /// <summary>
    /// Whoever hops leaves his shadow on the ground. Some things glimmer, brighter and darker; two of them show the still picture before theirs.
    /// </summary>
    void DrawLook(FieldCharacter chr, int muki, int x, int y, int height, int alpha, bool asleep)
    {
        const int Glint = 124, Crystal = 126, EchoStone = 164, Faint = 34;
        ReadOnlySpan<byte> glimmer = [100, 70, 40, 70];
        bool glimmers = chr.image_num is Glint or Crystal or EchoStone;
        Look look = LookOf(chr.image_num is Glint or EchoStone ? chr.image_num - 1 : chr.image_num);
        if (asleep) look = WithEyesShut(look, muki);
        int bright = glimmers ? glimmer[chr.ptn_cnt / FramesOfPicture] : 100;
        if (height > 0 && !(chr.lifted && hero.Carries))
        {
            int cells = chr.IsLarge ? 2 : 1;
            draw.draw_ptn_sub2(Shadow, x + 10 * cells, y + CellSize * cells - 14, 100 * cells, alpha: Faint * alpha / 100);
        }
        y -= Math.Max(height, 0);
        draw.Glide(ref chr.picture, x, y);
        DrawCut(look, muki, chr.ptn_cnt, x, y, alpha, bright, chr.ang, sunk: Math.Max(chr.sunk, -height));
        for (int i = 0; i < chr.glows; i++) DrawCut(look, muki, chr.ptn_cnt, x, y, alpha * chr.glow / 100, bright, chr.ang, added: true);
    }

    /// <summary>With its shadow on the ground, which is smaller when it is high. To the right it flies as it does to the left, mirrored.</summary>
    void DrawAirship(FieldCharacter chr, int muki, int x, int y, int height, int alpha)
    {
        const int Low = 36, SmallShadow = 373;
        if (height > Low) draw.draw_ptn_sub2(SmallShadow, x + 18, y + 40, alpha: ShadowOfVehicle);
        else draw.draw_ptn_sub2(Shadow, x + 10, y + 36, alpha: ShadowOfVehicle);
        y -= height;
        draw.Glide(ref chr.picture, x, y);
        DrawCut(LookOf(AirshipImage), muki, chr.ptn_cnt, x, y, alpha, ang: muki == Facing.Right ? Mirrored : 0);
    }

    /// <summary>From this on a turn of <see cref="FieldCharacter.ang"/> is mirrored, too.</summary>
    const int Mirrored = 4;

    /// <summary>One picture of a look, four times enlarged. The place is that of its cell's upper left corner on the screen.</summary>
    /// <param name="sunk">So many pixels of the screen are in the ground.</param>
    /// <param name="above">So many of its own upper rows are left out.</param>
    void DrawCut(Look look, int muki, int ptn_cnt, int x, int y, int alpha = 100,
        int bright = 100, int ang = 0, bool added = false, int sunk = 0, int above = 0)
    {
        const int Scale = 4, Percent = 100, QuarterTurn = 90;
        ReadOnlySpan<short> cut = data.chr_ptn.AsSpan(6 * CutOf(look, muki, ptn_cnt), 6);
        draw.Mirror(ang >= Mirrored);
        draw.SprReqSub(draw.all_img[look.Sheet], x - Scale * cut[4], y + Scale * (above - cut[5]) + sunk,
            cut[0], cut[1] + above, cut[2], Math.Max(cut[3] - above - sunk / Scale, 0),
            Scale * Percent, Scale * Percent, QuarterTurn * (ang & 3), added, alpha, bright);
        draw.Mirror(false);
    }
}
