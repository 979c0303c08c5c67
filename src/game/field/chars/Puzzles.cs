// Two puzzles that a map can have: a scale that wants to hang level, and cards of which two and two are alike. Whoever leaves the map finds them as they
// were at first.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Flags: the scale of this map moves; it has hung level. And a variable: what the cards are about.</summary>
    const int ScaleMoves = flg_field_games, ScaleIsLevel = flg_field_games + 7, Cards = hensu_games;

    /// <summary>Values of that variable: two cards differ, and all will be turned back; all pairs are found.</summary>
    const short Differ = 2, Won = 4;

    /// <summary>Pixels that a pan hangs above and below level.</summary>
    const int Swing = 18;

    /// <summary>
    /// The pan to fill and the one against it, if this map has them;
    /// by how many pixels the first is below level; and whether its load was right in the frame before.
    /// </summary>
    FieldCharacter? pan, against;
    int panHeight;
    bool wasRight;

    /// <summary>Cards that were turned one after another since the last mistake, and frames until they are turned back.</summary>
    readonly List<FieldCharacter> turned = [];
    int cardsRest;

    void ForgetPuzzles()
    {
        (pan, against, panHeight, wasRight, cardsRest) = (null, null, -Swing, false, 0);
        turned.Clear();
    }

    /// <summary>A map that is entered anew has both puzzles before it.</summary>
    void BeginPuzzles() => app.scr_flg[ScaleMoves] = app.scr_flg[ScaleIsLevel] = (sbyte)(app.scr_hensu[Cards] = 0);

    /// <summary>Everybody is there. In a saved game that goes on the puzzles are as far as they were.</summary>
    void FindPuzzles(bool goesOn)
    {
        foreach (FieldCharacter chr in app.gchr.AsSpan(0, eveChrCnt))
            if (!chr.IsPresent) continue;
            else if (chr.IsPanToFill) pan = chr;
            else if (chr.IsOtherPan) against = chr;
        if (goesOn) LayCards();
        else if (pan != null) app.scr_flg[ScaleMoves] = 1;
        if (app.scr_flg[ScaleIsLevel] != 0) panHeight = 0;
    }

    /// <summary>A frame of both, before the player is served.</summary>
    public void StepPuzzles()
    {
        eve_sikake_ctrl();
        TurnCardsBack();
    }

    /// <summary>The scale.</summary>
    void eve_sikake_ctrl()
    {
        if (pan == null || app.scr_flg[ScaleMoves] == 0 || app.scr_flg[ScaleIsLevel] != 0) return;
        int load = LoadOf(pan), needed = pan.weight + (against == null ? 0 : LoadOf(against));
        int belongs = Math.Min(Swing * load / needed - Swing, Swing);
        panHeight += Math.Sign(belongs - panHeight);
        bool right = panHeight == 0 && load == needed, solved = right && wasRight;
        wasRight = right;
        bool isFree = talk.scr_msg_idx == -1 && talk.scr_msg_wait == MessageWait.None && menu.Top == null && !script.Scr_lock_chk() && Hero.Arrived;
        if (solved && isFree && hero.Answers(Array.IndexOf(app.gchr, pan), TouchedBy.Solution)) app.scr_flg[ScaleIsLevel] = 1;
    }

    /// <summary>What lies on a pan. What somebody holds or has just thrown does not count yet.</summary>
    int LoadOf(FieldCharacter pan)
    {
        int load = 0;
        foreach (FieldCharacter chr in app.gchr.AsSpan(0, eveChrCnt))
            if (chr is { char_type: CharacterKind.Thing, IsPresent: true, lifted: false } && pan.Covers(chr.x + CellSize / 2, chr.y + CellSize / 2))
                load += chr.weight % 10;
        return load;
    }

    /// <summary>Pixels by which somebody at a place is drawn further down, because a pan carries him: as much of it as his cell lies over the pan.</summary>
    int PanUnder(int x, int y) => SinksWith(pan, panHeight, x, y) + SinksWith(against, -panHeight, x, y);

    static int SinksWith(FieldCharacter? pan, int height, int x, int y)
    {
        const int SeenFromAbove = 12;
        if (pan == null) return 0;
        int across = Math.Min(x + CellSize, pan.x + pan.atr_size_x) - Math.Max(x, (int)pan.x),
            down = Math.Min(y + CellSize, pan.y + pan.atr_size_y) - Math.Max(y, (int)pan.y);
        return across <= 0 || down <= 0 ? 0 : (height - SeenFromAbove) * across * down / (CellSize * CellSize);
    }

    /// <summary>The player examines a card. True: it was turned, or has to wait until others are turned back.</summary>
    public bool eve_sinkei_ctrl(int num)
    {
        const int Flip = 27, Rest = 30;
        FieldCharacter card = app.gchr[num];
        if (!card.IsFaceDown) return false;
        if (app.scr_hensu[Cards] == Differ) return true;
        card.TurnCard(open: true);
        snd.Play(Flip);
        if (app.scr_hensu[Cards] == Won) return true;
        turned.Add(card);
        if (turned.Count % 2 != 0) return true;
        if (turned[^2].image_num != card.image_num) (app.scr_hensu[Cards], cardsRest) = (Differ, Rest);
        else
        {
            snd.Play(sound_id_decide);
            if (PairsLeft()) return true;
            app.scr_hensu[Cards] = Won;
            hero.Answers(num, TouchedBy.Solution);
        }
        return true;
    }

    bool PairsLeft()
    {
        foreach (FieldCharacter card in app.gchr.AsSpan(0, eveChrCnt))
            if (card is { IsPresent: true, IsFaceDown: true } && HasPartner(card)) return true;
        return false;
    }

    bool HasPartner(FieldCharacter card)
    {
        foreach (FieldCharacter other in app.gchr.AsSpan(0, eveChrCnt))
            if (other != card && other is { IsPresent: true, IsCard: true } && other.image_num == card.image_num) return true;
        return false;
    }

    /// <summary>After a moment all cards lie face down again, those of earlier pairs, too.</summary>
    void TurnCardsBack()
    {
        const int Rustle = 18;
        if (cardsRest == 0 || --cardsRest > 0) return;
        foreach (FieldCharacter card in turned) card.TurnCard(open: false);
        turned.Clear();
        app.scr_hensu[Cards] = 0;
        snd.Play(Rustle);
    }

    /// <summary>A game that was won shows its pairs, any other begins anew.</summary>
    void LayCards()
    {
        if (app.scr_hensu[Cards] != Won) app.scr_hensu[Cards] = 0;
        else
            foreach (FieldCharacter card in app.gchr.AsSpan(0, eveChrCnt))
                if (card is { IsPresent: true, IsFaceDown: true } && HasPartner(card)) card.TurnCard(open: true);
    }

    /// <summary>Both lie on the ground. A card is larger than its cell, and of a pan one sees no more than its pit shows.</summary>
    public void DrawPuzzles()
    {
        const int FaceDown = 11, Open = 12, Pit = 13, Plate = 14, Margin = 8, Rim = 4;
        if (pan != null) DrawPan(pan, panHeight);
        if (against != null) DrawPan(against, -panHeight);
        foreach (FieldCharacter card in app.gchr.AsSpan(0, eveChrCnt))
        {
            if (!card.IsCard || !IsSeen(card)) continue;
            int x = map.ScreenX(card.x), y = map.ScreenY(card.y);
            map.DrawFieldCut(card.IsFaceDown ? FaceDown : Open, x - Margin, y - Margin);
            if (!card.IsFaceDown) DrawCut(LookOf(card.image_num), card.muki, card.ptn_cnt, x, y);
        }
        if (pan != null && against != null && pan.y == against.y)
            if (pan.x < against.x) DrawBeam(pan, panHeight, against, -panHeight);
            else DrawBeam(against, -panHeight, pan, panHeight);

        void DrawPan(FieldCharacter pan, int height)
        {
            int x = map.ScreenX(pan.x), y = map.ScreenY(pan.y);
            map.DrawFieldCut(Pit, x, y);
            map.DrawFieldCut(Plate, x + Rim, y + Rim + height, rows: (pan.atr_size_y - Rim - height) / 4);
        }
    }
}
