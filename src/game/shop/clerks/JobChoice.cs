/*
 * Offers a member the open jobs other than the present one, and asks before it settles on one.
 * Open fills the list of jobs, and the grid knows them only by their places in it, so the list
 * must not change while the grid is in use. A yes puts the job into Result and closes the screen;
 * giving the job is left to whoever opened it.
 */
using Tollmire.Input;
using Tollmire.Menu;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Shop;

/// <summary>The jobs that somebody could have instead. Its answer is the one that the player has chosen for him.</summary>
public sealed class JobChoice(gameSystem game, int chr) : Screen<int>(game), ICells
{
    const int ChangePrompt = 19, Yes = 0;

    readonly PagedGrid grid = new(game, rows: 4);
    readonly Question question = new(game);
    readonly List<int> jobs = [];

    public override Text Title => new("Ｊｏｂ．へんこう", "Change Job");

    public override void Open()
    {
        // Bit n opens job n. With jobs 0, 1 and 3 open, all below HeroJob, a member who has job 1
        // is offered 0 and 3.
        for (int job = 0; job < HeroJob; job++)
            if ((app.scr_hensu[hensu_job_open_bits] >> job & 1) != 0 && job != party.Member(chr).Job) jobs.Add(job);
        grid.Reset(jobs.Count);
    }

    public override void Step()
    {
        if (question.IsOpen)
        {
            if (!question.Step() || question.Answer != Yes) return;
            Result = jobs[grid.Chosen];
            menu.kill_menu();
        }
        else if (grid.Step()) Ask();
    }

    /// <summary>Whoever has said no once finds the cursor there again.</summary>
    void Ask()
    {
        snd.Play(sound_id_decide);
        question.Ask(new(data, ChangePrompt, data.zoku_name_tbl[jobs[grid.Chosen]]) { Cursor = question.Answer });
    }

    public override bool Back() => !question.Back();

    public override void Draw()
    {
        draw.Rule(8, 356);
        // An empty list must be caught before grid.Chosen is used as an index. Each job has two
        // lines of text: job 5 has 10 and 11.
        if (jobs.Count == 0) draw.Caption(new Text("ほかのＪｏｂ．は、まだ選べません。", "No other job is open yet."), 360, 392);
        else if (!grid.Turning)
            for (int line = 0; line < 2; line++) draw.Caption(data.job_setumei_str_tbl[2 * jobs[grid.Chosen] + line], 360, 378 + 28 * line);
        grid.Draw(this, 62, 63, 290, 306);
        question.Draw();
    }

    public bool IsDim(int entry) => false;

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        draw.Label(data.zoku_name_tbl[jobs[entry]], x + 34, y + 20, look.Colour);
        menu.boxes.Rank(chr, jobs[entry], x + 196, y + 14, x + 202, y + 38);
    }
}
