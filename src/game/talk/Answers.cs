// A question: its rows are the answers, and the message goes on at the mark of the one that is given.
using Tollmire.App;
using Tollmire.Menu;
using Tollmire.Shop;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>The answers' marks are numbered from here on, ten for each kind of question.</summary>
    const int FirstMark = 4000, MarksOfKind = 10;

    const int NoAnswer = -1;

    /// <summary>What the page says about its question: the row that is chosen at first, what going back answers, and that the rows are shuffled.</summary>
    int firstRow, backAnswer = NoAnswer;
    bool shuffles;

    /// <summary>Who asks doesn't wait for ever: so much of the time is over with each frame, and what has gone by. 0: there is time.</summary>
    int haste, timeTaken;
    const int TimeToAnswer = 270;

    /// <summary>Hundredths of the time that are left to answer, null where nobody hurries.</summary>
    public int? TimeLeft => haste > 0 && question.IsOpen ? Math.Max(100 - 100 * timeTaken / TimeToAnswer, 0) : null;

    /// <summary>The kind of question, the step in which it was asked, and the answer of each row.</summary>
    int questionKind, askedAt;
    int[] answers = [];

    public readonly Question question = new(game, blinks: 15);

    /// <summary>The words of all questions since the game was started, and that this one is not new: the inn asks each evening.</summary>
    readonly HashSet<string> asked = [];
    bool isKnown;

    /// <summary>What the party has of this is shown beside the question.</summary>
    public Money? Purse { get; private set; }

    void BeginQuestion(int kind)
    {
        EndRun();
        questionKind = kind;
        MessageLine[] rows = [.. page.Lines.Where(row => row.Runs.Count > 0)];
        if (rows.Length == 0) return;
        answers = [.. Enumerable.Range(0, rows.Length)];
        if (shuffles) Shuffle();
        hud.Ask([.. answers.Select(answer => rows[answer])], firstRow);
        isKnown = !asked.Add(string.Concat((Shown?.Lines ?? []).Concat(rows).Select(line => line.Text))) && !shuffles;
        (scr_msg_wait, askedAt) = (MessageWait.Choice, input.Steps);
    }

    /// <summary>One draw decides the order: two rows have two of them, three have six, the last two of which come twice as often.</summary>
    void Shuffle()
    {
        int[] orders = data.rnd_sel_tbl[sys.srnd() & (answers.Length == 2 ? 1 : 7)];
        answers = [.. orders.Where(answer => answer < answers.Length)];
    }

    void StepAnswers()
    {
        const int Moment = 3;                           // who wanted to skip just before it was asked has answered nothing
        sys.BusyWith(AppFrame.ScreenOpen);
        HoldBackPresses();
        int back = AnswerOfBack;
        if (back != NoAnswer) input.SoftKeys(Caption.Leave);
        if (question.Step()) Answer(answers[question.Answer]);
        else if (question.IsAnswered) return;
        else if (back != NoAnswer && input.Steps - askedAt > Moment && input.Pressed(_KEY_DIR_SOFT1))
        {
            snd.Play(sound_id_cancel);
            question.Back();
            Answer(back);
        }
        else if ((timeTaken += haste) >= TimeToAnswer)
        {
            snd.Play(sound_id_decide);
            question.Back();
            Answer(answers[question.Answer]);
        }
    }

    /// <summary>Who taps or clicks through the pages has not seen the answers yet. Who has moved the cursor has; and shops are known.</summary>
    void HoldBackPresses()
    {
        if (showsAtOnce || input.HasSeen(askedAt, isKnown)) return;
        input.Take(((1L << answers.Length) - 1) << KEY_DIR_0);
        if (question.Answer == firstRow) input.Take(_KEY_DIR_SELECT);
    }

    /// <summary>Going back gives one of the answers on the screen.</summary>
    public bool BackIsAnswer => scr_msg_wait == MessageWait.Choice && backAnswer != NoAnswer && AnswerOfBack == backAnswer;

    /// <summary>Shops and their like can be left at any time.</summary>
    int AnswerOfBack => app.scr_hensu[hensu_event_kind] switch
    {
        23 or 24 or 25 or 31 or 32 or 36 => 2,
        30 => 9,
        4 when app.scr_flg[flg_no_back] != 0 => 9,
        _ => backAnswer,
    };

    void Answer(int answer)
    {
        sys.DoneWith(AppFrame.ScreenOpen);
        if (BackIsAnswer) input.ClearSoftKeys();        // or an arrow back would appear behind it
        hasSkipped = false;
        app.scr_hensu[hensu_answer] = (short)answer;
        scr_msg_idx = script.chk_scr_msg(scr_msg_idx, FirstMark + MarksOfKind * questionKind + answer);
        TurnPage();
    }
}
