// The quests that the party knows, a page for each, and a button that leads from one in progress to the next.
using Tollmire.Draw;

namespace Tollmire.Menu;

/// <param name="requests">What people ask for, not the story.</param>
public sealed class QuestPagesScreen(gameSystem game, bool requests) : Screen(game)
{
    /// <summary>
    /// Positions in the lines of a quest: 0 is the client, 1 the place, 2 to 4 what is asked, 5 the
    /// reward. Only DrawRequest reads them so; a story quest draws its lines one below the other.
    /// </summary>
    const int Middle = 360, Client = 0, Place = 1, Request = 2, Reward = 5;

    /// <summary>What has become of a quest.</summary>
    enum State { InProgress = 1, Done = 2, Again = 3 }

    /// <summary>A quest with the names that everybody bears now, and the hunt that it asks for.</summary>
    sealed record Page(State State, string Title, string[] Lines, Hunt? Hunt);

    sealed record Hunt(int Done, int Needed, string StillToGo);

    static readonly Text noneInProgress = new("進行中のクエストはありません。", "No quest is in progress.");

    readonly Pages pages = new(game);
    readonly Choice button = new(game);
    /// <summary>
    /// Page numbers of pages are positions in this array, so Open must fill both together.
    /// </summary>
    Page[] quests = [];

    public override Text Title => requests ? new("サブ", "Sub") : new("メイン", "Main");

    public override void Open()
    {
        // States, names and hunts are read here once. What changes in scr_flg later shows only
        // after Open has run again.
        quests = [.. menu.KnownQuests(requests).Select(Written)];
        // Of requests the first in progress is opened, of the story the last. With the states
        // Done, InProgress, Done, InProgress that is page 1 for requests and page 3 for the story.
        int current = requests ? First(State.InProgress) : Array.FindLastIndex(quests, quest => quest.State == State.InProgress);
        // With none in progress current is -1; then the first quest that can be taken again is
        // opened, or page 0 if there is none of these either.
        pages.Reset(quests.Length, current >= 0 ? current : Math.Max(First(State.Again), 0));
        button.Reset(1);
    }

    int First(State state) => Array.FindIndex(quests, quest => quest.State == state);

    /// <summary>
    /// The flag is cast without a check, so the numbers of State must stay those that scr_flg
    /// holds.
    /// </summary>
    Page Written(short quest) => new((State)app.scr_flg[Menus.QuestStates + quest], WithNames(data.quest_name_tbl[quest]),
        [.. data.quest_setumei_tbl[quest].Select(WithNames)], HuntFor(quest));

    /// <summary>
    /// Each row of the table names a quest, the flag that tells whether the hunt is active, the
    /// number needed, and the flag that counts. The first row of this quest whose active flag is 1
    /// wins, so a quest may have several rows; null means that no hunt is on.
    /// </summary>
    Hunt? HuntFor(short quest)
    {
        const int Quest = 0, Active = 1, Needed = 2, Count = 3;
        short[,] hunts = data.sub_quest_mon_cnt;
        for (int i = 0; i < hunts.GetLength(0); i++)
        {
            if (hunts[i, Quest] != quest || app.scr_flg[hunts[i, Active]] != (int)State.InProgress) continue;
            int done = app.scr_flg[hunts[i, Count]], needed = hunts[i, Needed];
            // With 5 needed and 2 done the text says 3. It is made here and not while drawing, as
            // the page keeps it.
            string left = draw.get_str_large_num(needed - done, 1);
            return new(done, needed, Say($"あと{left}体", $"{left} to go"));
        }
        return null;
    }

    string WithNames(Text text) => talk.get_pname_chg(Say(text));

    /// <summary>The page of the next quest in progress; the one that is seen when there is no other.</summary>
    int NextInProgress
    {
        get
        {
            int page = pages.Page;
            // Steps on before it looks, and wraps at the end: from page 3 of four, with only page
            // 1 in progress, it passes 0 and stops at 1. Coming back to the page in view ends the
            // search. It needs at least one quest, as the remainder by zero would throw.
            do page = (page + 1) % quests.Length;
            while (page != pages.Page && quests[page].State != State.InProgress);
            return page;
        }
    }

    /// <summary>
    /// The length is tested first, which keeps NextInProgress from running on an empty array.
    /// Getting the same page back means that there is nowhere to jump to.
    /// </summary>
    bool CanJump => quests.Length > 1 && !pages.Turning && NextInProgress != pages.Page;

    public override void Step()
    {
        // The pages take their input first. A turn that they start here makes CanJump false, so
        // the button can't start a second one in the same step.
        pages.Step();
        if (!CanJump || !button.Step()) return;
        snd.Play(sound_id_decide);
        pages.TurnTo(NextInProgress, 1);
    }

    public override void Draw()
    {
        // Without quests there is no page to look up, so DrawPages, which indexes by pages.Page,
        // must not run.
        if (quests.Length == 0)
        {
            draw.Caption(requests ? new Text("受注しているクエストがありません。", "No subquests available.") : new Text("クエストがありません。", "No quests available."), Middle, 172);
            menu.DrawBand(Title, noneInProgress);
        }
        else DrawPages();
        menu.DrawParty();
    }

    void DrawPages()
    {
        const int NextQuest = 54;
        // While the pages turn more than one can be in view, each with its own distance from the
        // middle.
        foreach (var (page, x) in pages.InView) DrawPage(quests[page], Middle + x);
        pages.Draw(left: 30, right: 660, y: 156, numberY: 260);
        menu.DrawBand(Title);
        if (CanJump)
        {
            var look = button.Window(0, 640, 40, 56, 56);
            draw.draw_ptn(NextQuest, 647, 48 + look.Lower);
            draw.Caption(new Text("現在進行中の内容は", "Current progress can be viewed by"), 468, 300);
            draw.Caption(new Text("右上のボタンで呼び出せます。", "using the upper right button."), 468, 328);
        }
        else if (!pages.Turning)
            draw.Caption(quests[pages.Page].State == State.InProgress ? new Text("現在進行中のクエストです。", "This quest is in progress.") : noneInProgress, 468, 314);
    }

    void DrawPage(Page quest, int x)
    {
        // A quest that is done or can be taken again shows only that, even if it has a hunt. The
        // last case matches only when Hunt isn't null, so other quests get no label here.
        if (quest.State == State.Done) draw.Label(new Text("解決済み", "Resolved"), x - 322, 62, TextColour.Red);
        else if (quest.State == State.Again) draw.Label(new Text("再受付可能", "Available"), x - 322, 62, Palette.Mint2);
        else if (quest.Hunt is var (done, needed, stillToGo))
        {
            draw.Label(stillToGo, x - 322, 62, TextColour.Yellow);
            draw.stat_gage_draw(done, needed, x - 322, 96, GaugeStyle.Long);
        }
        // The large letters hold for the title alone: the using ends with this statement, before
        // the lines are drawn.
        using (draw.Letters(36)) draw.CaptionWithin(requests ? 400 : 540, quest.Title, x, requests ? 64 : 90, TextColour.White);
        if (requests) DrawRequest(quest.Lines, x);
        else for (int line = 0; line < quest.Lines.Length; line++) draw.Caption(quest.Lines[line], x, 146 + 30 * line);
    }

    void DrawRequest(string[] lines, int x)
    {
        // Stays in force to the end of the method, so Detail and the reward are drawn in these
        // letters too.
        using var letters = draw.Letters(20);
        Detail(new("依頼主：", "Client: "), lines[Client], x, 108);
        Detail(new("場所　：", "Location: "), lines[Place], x, 132);
        // Three lines at 160, 184 and 208, which leaves 232 for the heading of the reward.
        for (int line = Request; line < Reward; line++) draw.Caption(lines[line], x, 160 + 24 * (line - Request));
        // Without a text for the reward its heading is left out as well.
        if (lines[Reward] == "") return;
        draw.Caption(new Text("－－－－－－－ おれい －－－－－－－", "－－－－－－－ Reward －－－－－－－"), x, 232, TextColour.Yellow);
        draw.Caption(lines[Reward], x, 256);
    }

    void Detail(Text caption, string text, int x, int y)
    {
        draw.Label(caption, x - 152, y, TextColour.Yellow);
        // The text starts where the caption ends, so the caption must be measured in the language
        // in which it is drawn.
        draw.Label(text, x - 152 + draw.str_getWidth(Say(caption)), y);
    }
}
