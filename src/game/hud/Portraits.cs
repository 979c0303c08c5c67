// The portraits beside messages, with the faces that people make; and pictures that fill the screen.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>The right seat, the left one, whose portrait is mirrored, and one beyond the right one.</summary>
    const int RightSeat = 0, LeftSeat = 1, AllSeats = 3;

    const int MostFaces = 15, YearOfCrown = 5;

    readonly Portrait[] bup = [new(), new(), new()];

    /// <summary>The one who speaks: the others stand in the dark.</summary>
    int speakingSeat;

    /// <summary>The first one of this conversation sits on the other side, and so does everybody who follows.</summary>
    bool changedSides;

    /// <summary>Where the hero stood when that was decided, and where he looked. A narrator's word between two of theirs moves nobody.</summary>
    (bool Fights, int Map, int X, int Y, int Facing) seatedAt;

    public bool ShowsPicture => Array.Exists(bup, seat => seat.IsPicture);

    /// <summary>Nobody has a seat, and no picture is loaded any more.</summary>
    public void bup_init()
    {
        ClearPortraits();
        foreach (Portrait seat in bup) seat.Loaded = 0;
    }

    public void ClearPortraits()
    {
        foreach (Portrait seat in bup) seat.Number = 0;
    }

    /// <summary>Gives somebody a seat, and a face; number 0 empties the seat, or all of them.</summary>
    public void ShowPortrait(int place, int number, int eyes, int mouth, bool blushes)
    {
        if (place == AllSeats && number == 0) ClearPortraits();
        if ((uint)place >= bup.Length) return;
        bool crowned = app.scr_hensu[hensu_year] >= YearOfCrown;
        // also in scenes that are older than his crown
        if (number == Portrait.Abram && crowned) number = Portrait.CrownedAbram;
        if (Portrait.IsPerson(number) && place is RightSeat or LeftSeat) place = SeatFor(number, place);
        speakingSeat = place;
        Portrait seat = bup[place];
        (seat.Number, seat.Eyes, seat.Mouth, seat.Blushes) = (number, Math.Min(eyes, MostFaces), Math.Min(mouth, MostFaces), blushes);
        if (number == 0) return;
        if (seat.Loaded == number && seat.Crowned == crowned) return;
        foreach (Portrait other in bup)
            if (other.Loaded == number) other.Loaded = 0;       // his patterns lead to the new seat from now on
        (seat.Loaded, seat.Crowned) = (number, crowned);
        Load(place, number);
    }

    /// <summary>
    /// Who has a seat keeps it. The first one sits before the hero only where both seats would hide him, and not before those to whom he talks:
    /// where people stand on both sides, before whom the hero turns. But who has a still picture is one of those, and sits on their side.
    /// Whoever finds his seat taken has the other one, where it is free and hides nobody.
    /// </summary>
    int SeatFor(int number, int place)
    {
        if (bup[RightSeat].Number == number) return RightSeat;
        if (bup[LeftSeat].Number == number) return LeftSeat;
        var here = (flow.battle_flg, app.scr_hensu[hensu_map], hero.Self.x, hero.Self.y, hero.Self.muki);
        if (bup[RightSeat].Number == 0 && bup[LeftSeat].Number == 0 && seatedAt != here)
        {
            seatedAt = here;
            int crowded = number >= Portrait.FirstStill ? Beside(place) : place;
            bool hidesHero = IsBeforeHero(place);
            changedSides = hidesHero != IsBeforeHero(Beside(place)) ? hidesHero : Company(crowded) > Company(Beside(crowded));
        }
        if (changedSides) place = Beside(place);
        return Portrait.IsPerson(bup[place].Number) && bup[Beside(place)].Number == 0 && HidesNobody(Beside(place)) ? Beside(place) : place;

        static int Beside(int place) => place == RightSeat ? LeftSeat : RightSeat;
        bool HidesNobody(int place) => !IsBeforeHero(place) && Company(place) == 0;
    }

    /// <summary>Where a room ends the hero is not in the middle, and a portrait may hide him, if the message doesn't.</summary>
    bool IsBeforeHero(int place)
    {
        const int Width = 280, Right = 400;
        return !flow.battle_flg && hero.Self.IsPresent
            && HidesHero(place == LeftSeat ? -sys.screen_ofx : Right, -sys.screen_ofy, Width, BoxY + 2 * sys.screen_ofy);
    }

    /// <summary>
    /// Whom a portrait in this seat would hide: 0 = nobody, 1 = people close to the hero,
    /// 2 = those before whom he turns. In a battle there are some on both sides.
    /// </summary>
    int Company(int place)
    {
        const int Aside = 5 * CellSize, Down = 3 * CellSize;
        if (flow.battle_flg) return 1;
        FieldCharacter self = hero.Self;
        foreach (FieldCharacter chr in app.gchr.AsSpan(0, chars.eveChrCnt))
        {
            if (!chr.IsPresent || chr == self || chr.image_num == 0 || !chr.IsPerson && !chr.IsLarge) continue;
            int down = chr.y + chr.atr_size_y / 2 - (self.y + CellSize / 2);
            if (Across(chr, place) is >= CellSize / 2 and <= Aside && Math.Abs(down) <= Down) return TurnsTo(place) ? 2 : 1;
        }
        return 0;
    }

    /// <summary>He faces that side, or who he talks to is large and reaches into it.</summary>
    bool TurnsTo(int place)
    {
        if (hero.Self.muki == (place == RightSeat ? Facing.Right : Facing.Left)) return true;
        int num = app.scr_hensu[hensu_event_chr];       // a place has events, too
        return num < chars.eveChrCnt && app.gchr[num] is { IsPresent: true, IsLarge: true } chr && Across(chr, place) > 0;
    }

    /// <summary>How far his middle lies from the hero's, towards a seat.</summary>
    int Across(FieldCharacter chr, int place)
    {
        int right = chr.x + chr.atr_size_x / 2 - (hero.Self.x + CellSize / 2);
        return place == LeftSeat ? -right : right;
    }

    void Load(int place, int number)
    {
        const int FirstPicture = 17, CrownedSorrel = 10;
        int slot = ImageSlot.Portrait + place;
        if (number > Portrait.LastFace) draw.image_ptn_set_name_png("set1", slot, number + FirstPicture);
        else
        {
            int sheet = number == Portrait.Sorrel && bup[place].Crowned ? CrownedSorrel : number - 1;
            draw.image_ptn_set_name_png("set1", slot, sheet, data.bup_ptn[number - 1], data.bup_num_tbl[number - 1][0]);
        }
    }

    /// <summary>The right seat lies over the others, and who speaks over everybody: in narrow windows they meet.</summary>
    void DrawPortraits()
    {
        for (int place = bup.Length - 1; place >= 0; place--)
            if (place != speakingSeat) DrawSeat(place);
        DrawSeat(speakingSeat);
    }

    void DrawSeat(int place)
    {
        if (bup[place].IsPicture) DrawPicture(place);
        else if (bup[place].Number != 0 && talk.ShowsPortraits) DrawPortrait(place);
    }

    void DrawPicture(int place)
    {
        draw.FillBlack();
        draw._drawImageCenter(draw.all_img[ImageSlot.Portrait + place], 360, -sys.screen_ofy);
    }

    void DrawPortrait(int place)
    {
        const int InTheDark = 50;
        int middle = data.bup_pos_tbl[place] + place switch { LeftSeat => -sys.screen_ofx, RightSeat => 0, _ => sys.screen_ofx };
        int bottom = sys.screen_ofy + 480, light = place == speakingSeat ? 100 : InTheDark;
        draw.Mirror(place == LeftSeat);
        if (bup[place].Number >= Portrait.FirstStill)
        {
            int still = draw.all_img[ImageSlot.Portrait + place];
            draw._drawImage(still, middle - draw.tex_getWidth(still) / 2, bottom - draw.tex_getHeight(still), rgb_alpha: light);
        }
        else DrawWithFace(place, middle, bottom, light);
        draw.Mirror(false);
    }

    void DrawWithFace(int place, int middle, int bottom, int light)
    {
        const int Blushing = 30, Mouths = 14;
        Portrait who = bup[place];
        short[] row = data.bup_num_tbl[who.Number - 1], faces = data.face_pos_tbl[row[2]];
        int body = row[0], width = draw.get_ptn_width(body), inwards = place == LeftSeat ? row[3] : -row[3];
        int x = middle + inwards - width / 2, y = bottom - draw.get_ptn_height(body);
        draw.draw_ptn_sub2(body, x, y, rgb_alpha: light);
        if (who.Blushes) Part(Blushing + who.Eyes, faces[0], faces[1]);
        else if (who.Eyes > 0) Part(who.Eyes - 1, faces[0], faces[1]);
        if (who.Mouth > 0) Part(Mouths + who.Mouth, faces[2], faces[3]);

        void Part(int number, int right, int down)
        {
            int pattern = body + data.face_ptn_ofs_tbl[number];
            if (place == LeftSeat) right = width - right - draw.get_ptn_width(pattern);
            draw.draw_ptn_sub2(pattern, x + right, y + down, rgb_alpha: light);
        }
    }
}
