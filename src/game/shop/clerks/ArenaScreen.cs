// The arena: one chooses a grade, then one of its three ranks, and pays before one fights. The scene that has opened it goes on from there.
using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>
/// Keys belong either to the grades or to the ranks, as onRanks says, and an open question takes
/// precedence over both. Confirming an open rank leads to Choose, and a yes to Pay. What the scene
/// reads afterwards lies in app's variables and flags.
/// </summary>
public sealed class ArenaScreen(gameSystem game) : Screen(game)
{
    const int Ranks = 3, Fights = 4, LastGrade = 3, FirstRankSlot = KEY_DIR_10;

    /// <summary>What its words are for, by their places in arena.txt.</summary>
    const int RankWords = 4, MenuWord = 7, ClosedWord = 8, PriceWord = 9, RuleWord = 10, QuestionWord = 11, NoWord = 12, YesWord = 13, PoorWord = 14;

    /// <summary>The answer of somebody who does not fight; and what the scene counts from the start.</summary>
    const short NoFight = 99;

    /// <summary>
    /// Place of the yes among the answers that Choose gives to the question; it has to follow their
    /// order.
    /// </summary>
    const int Pays = 0;

    readonly Choice grades = new(game, explained: true);
    readonly Choice ranks = new(game, columns: Ranks, slot: FirstRankSlot, explained: true);
    readonly Question question = new(game);

    /// <summary>A grade is chosen, and keys belong to its ranks.</summary>
    bool onRanks;

    /// <summary>The price of a seat, as it is shown.</summary>
    string price = "";

    public override Text Title => new("闘技場", "Battle Arena");

    /// <summary>
    /// Each grade takes three rows, one for each rank: grade 2, rank 1 is row 7. The price changes
    /// with either cursor.
    /// </summary>
    int Fee => data.tougijyou_info_tbl[Ranks * grades.Chosen + ranks.Chosen, 1];

    /// <summary>Each rank that is won opens another one; the very first is always open.</summary>
    bool IsOpen(int grade, int rank)
    {
        // One below the first flag, since grade 0, rank 0 has none and is answered before the
        // array is read. Grade 0, rank 1 then reads flg_lunch_2 itself, and grade 1, rank 0 the
        // flag two after it.
        const int FirstOpened = flg_lunch_2 - 1;
        return grade == 0 && rank == 0 || app.scr_flg[FirstOpened + Ranks * grade + rank] != 0;
    }

    public override void Open()
    {
        // The last grade is left out of the list until its first rank is open. Other closed grades
        // are listed, but dim.
        grades.Reset(IsOpen(LastGrade, 0) ? LastGrade + 1 : LastGrade);
        ranks.Reset(Ranks);
    }

    public override void Step()
    {
        if (question.IsOpen)
        {
            // Noted before the question steps. The notice of too little gold has no answers, so
            // closing it can't count as paying, whatever Answer holds.
            bool asks = question.Asked!.Answers.Length > 0;
            if (question.Step() && asks && question.Answer == Pays) Pay();
            return;
        }
        int before = grades.Chosen;
        // The order matters: a confirmed open grade wins over a mere move to another one, and
        // ranks step only when neither has happened. Confirming a closed grade without moving
        // falls through to the ranks.
        if (grades.Step(keys: !onRanks) && IsOpen(grades.Chosen, 0)) ToRanks();
        else if (grades.Chosen != before) ToGrades();
        else if (ranks.Step(keys: onRanks)) Choose();
        else if (IsTapped()) onRanks = true;
    }

    bool IsTapped()
    {
        for (int rank = 0; rank < Ranks; rank++)
            if (input.Tapped(FirstRankSlot + rank)) return true;
        return false;
    }

    void ToRanks()
    {
        snd.Play(sound_id_decide);
        ranks.Reset(Ranks);
        onRanks = true;
    }

    void ToGrades()
    {
        // A rank chosen in one grade must not carry over to the next, where it may be closed.
        ranks.Reset(Ranks);
        onRanks = false;
    }

    void Choose()
    {
        onRanks = true;
        // A rank's own flag is not enough: the first rank of its grade must be open, too. A closed
        // one still gets the cursor, as onRanks is set before.
        if (!IsOpen(grades.Chosen, 0) || !IsOpen(grades.Chosen, ranks.Chosen)) return;
        snd.Play(sound_id_decide);
        price = draw.get_str_large_num(Fee, 1);
        Text[] words = data.arena_words;
        question.Ask(new([words[QuestionWord], new($"{words[PriceWord].Ja}：{price}ＧＯＬＤ", $"{words[PriceWord].En}: {price} gold")],
            [words[YesWord], words[NoWord]]));
    }

    void Pay()
    {
        // Gold is counted only after the yes. Exactly the fee is enough; with less, a notice
        // replaces the question and nothing has been written or taken.
        if (shop.Owned(Money.Gold) < Fee)
        {
            question.Ask(new([data.arena_words[PoorWord]], []) { Top = 138 });
            return;
        }
        (app.scr_hensu[hensu_arena_grade], app.scr_hensu[hensu_arena_rank]) = ((short)grades.Chosen, (short)ranks.Chosen);
        app.scr_hensu[hensu_arena_wins] = 0;
        app.scr_flg[flg_arena_fight] = 1;
        party.hen_gold_add(-Fee);
        menu.kill_menu();
    }

    public override bool Back()
    {
        if (question.Back()) return false;
        // Read before ToGrades clears onRanks; otherwise the first step back from the ranks would
        // already leave the arena.
        bool leaves = !onRanks;
        ToGrades();
        // Overwrites the variable in which Pay puts the grade, 0 to 3, so that leaving can't be
        // taken for a choice.
        if (leaves) app.scr_hensu[hensu_arena_grade] = NoFight;
        return leaves;
    }

    public override void Draw()
    {
        const int Left = 44, Top = 64, RanksLeft = 232;
        shop.DrawPurse(Money.Gold);
        for (int grade = 0; grade < grades.Count; grade++)
            grades.Button(grade, Say(data.arena_words[grade]), Left, Top + 68 * grade, 164, 56, dim: !IsOpen(grade, 0));
        for (int rank = 0; rank < Ranks; rank++)
            input.DrawButton(FirstRankSlot + rank, Say(data.arena_words[RankWords + rank]), RanksLeft + 152 * rank, Top, 144, 56,
                chosen: onRanks && rank == ranks.Chosen, dim: !IsOpen(grades.Chosen, rank), letters: 20);
        DrawCourse(RanksLeft, Top + 68);
        menu.DrawFoot();
        question.Draw();
    }

    /// <summary>Whom one meets there, one after the other, what it costs, and what is forbidden.</summary>
    void DrawCourse(int x, int y)
    {
        const int Width = 448, Height = 192, Small = 1;
        using var letters = draw.Letters(20);
        // Grade 1, rank 2 is course 5, whose four fights have the names 20 to 23. They stand in
        // two columns: the last one is at middle + 110, y + 72.
        int course = Ranks * grades.Chosen + ranks.Chosen, middle = x + Width / 2;
        draw.__setColor(TextColour.White);
        draw.window_draw(x, y, Width, Height, WindowStyle.Framed, 0, 100);
        if (!IsOpen(grades.Chosen, ranks.Chosen))
        {
            draw.Caption(data.arena_words[ClosedWord], middle, y + 84, TextColour.Grey);
            return;
        }
        draw.Caption(data.arena_words[MenuWord], middle, y + 12, TextColour.Yellow);
        for (int fight = 0; fight < Fights; fight++)
            draw.CaptionWithin(210, Say(data.tougijyou_emy_grp_name[Fights * course + fight]),
                middle - 110 + 220 * (fight % 2), y + 44 + 28 * (fight / 2), TextColour.White);
        draw.Label(data.arena_words[PriceWord], middle - 70, draw.BesideNumber(y + 108));
        draw.draw_kazu_img(Fee, 1, middle + 54, y + 108, 0, Small);
        shop.DrawMark(Money.Gold, middle + 69, y + 106);
        Text rule = data.arena_rules[course];
        // The Japanese text decides for both languages whether there is a rule; without one the
        // panel ends at the price.
        if (rule.Ja == "") return;
        draw.Caption(data.arena_words[RuleWord], middle, y + 134, TextColour.Yellow);
        draw.CaptionWithin(Width - 20, Say(rule), middle, y + 160, TextColour.White);
    }
}
