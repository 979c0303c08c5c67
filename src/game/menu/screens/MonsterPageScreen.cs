// A page of the monster book for everybody whom the party has met: what he looks like, what he carries, and what he wrote there.
namespace Tollmire.Menu;

/// <summary>It answers with the monster that was seen last.</summary>
/// <param name="pictures">Those of the list, which frees them.</param>
public sealed class MonsterPageScreen(gameSystem game, MonsterPictures pictures, short[] monsters, int first) : Screen<int>(game)
{
    /// <summary>
    /// Meadow counts in the same numbers as btl_btbg_tbl, since either can become the ground of a
    /// page.
    /// </summary>
    const int NoGround = -1, Meadow = 3;

    /// <param name="Ground">The battlefield where it is met first.</param>
    sealed record Page(short Monster, Text Class, Text[] Things, int Ground)
    {
        public bool HasHome => Ground != NoGround;
    }

    readonly Pages pages = new(game);
    readonly Choice button = new(game);
    Page[] written = [];

    public override Text Title => new("魔物図鑑", "Monster Book");

    public override void Open()
    {
        // All pages are written at once, so what is known of a monster's things stays as it was on
        // opening. The page number is the index into both monsters and written.
        written = Array.ConvertAll(monsters, Write);
        pages.Reset(monsters.Length, first);
        button.Reset(1);
        AskPictures();
    }

    Page Write(short no)
    {
        Monster monster = data.Monster(no);
        Text kind = monster.Kind switch
        {
            MonsterKind.Beast => new("けもの", "Beast"),
            MonsterKind.Evil => new("じゃあく", "Evil"),
            MonsterKind.Craft => new("つくりもの", "Craft"),
            _ => new("むぞくせい", "Void"),
        };
        // A negative number means no item, so a page lists between none and three things.
        int[] things = [.. new[] { monster.Item, monster.RareItem, monster.ThirdItem }.Where(item => item >= 0)];
        var (cells, points) = data.HomesOf(no);
        // Homes given as cells win and stand on the meadow; otherwise the first point decides.
        // With neither, the page has no ground, and no button that leads to a habitat.
        int ground = cells.Length > 0 ? Meadow : points.Length > 0 ? data.btl_btbg_tbl[points[0]] : NoGround;
        bool known = flow.KnowsThingsOf(no) || ground == NoGround;      // who lives nowhere may not be met again, and keeps no secrets
        // Unknown things keep their line, so the player sees how many there are without their
        // names.
        return new(no, kind, Array.ConvertAll(things, item => known ? data.item_nam_tbl[item] : MonsterBookScreen.Unknown), ground);
    }

    public override void Step()
    {
        pages.Step();
        AskPictures();
        // Renewed after each step of the pages, so that leaving at any time answers with the
        // monster in view; the list puts its cursor there.
        Result = monsters[pages.Page];
        // The button is stepped only when Draw shows it: not during a turn, and not for a monster
        // without a home.
        if (pages.Turning || !written[pages.Page].HasHome || !button.Step()) return;
        snd.Play(sound_id_decide);
        menu.add_menu(new HabitatScreen(game, monsters[pages.Page]));
    }

    void AskPictures()
    {
        // Goes through all pages in view rather than the current one, since Draw draws each of
        // them.
        foreach (var (page, _) in pages.InView)
        {
            pictures.Ask(written[page].Monster);
            if (written[page].HasHome) pictures.AskGround(written[page].Ground);
        }
    }

    public override void Draw()
    {
        foreach (var (page, x) in pages.InView) DrawPage(written[page], x);
        pages.Draw(left: 28, right: 670, y: 190, numberY: 395);
        // The button and the line in its place have fixed positions and do not move along with a
        // page, so they wait until the turn is over.
        if (pages.Turning) return;
        if (written[pages.Page].HasHome) button.Button(0, Say("どこにいる？", "Where?"), 418, 296, 200, 48);
        else draw.Caption(new Text("住所不定", "No fixed address"), 518, 308, TextColour.Grey);
    }

    void DrawPage(Page page, int x)
    {
        const int Left = 76, Top = 66, Width = 256, Height = 268, Frame = 4, Caption = 370, Value = 480, Line = 28, Dot = 4;
        if (page.HasHome) pictures.DrawGround(page.Ground, x + Left, Top, Width, Height);
        // Horizontally the middle of the ground, 76 + 128 = 204 from the page's own x, and 16
        // above its lower edge.
        pictures.Draw(page.Monster, x + Left + Width / 2, Top + Height - 16, Dot, Width);
        // Drawn after ground and monster so that it lies over their edges; with 4 more on each
        // side it measures 264 by 276.
        draw.window_draw(x + Left - Frame, Top - Frame, Width + 2 * Frame, Height + 2 * Frame, WindowStyle.FrameOnly, 0, 100);

        draw.Label(data.monster_name_tbl[page.Monster], x + Caption, 76);
        draw.Label(new Text("しゅぞく", "Class"), x + Caption, 116, TextColour.Yellow);
        draw.Label(page.Class, x + Value, 116);
        draw.Label(new Text("持ちもの", "Carries"), x + Caption, 148, TextColour.Yellow);
        // Three things stand at 148, 176 and 204.
        for (int thing = 0; thing < page.Things.Length; thing++)
            draw.LabelWithin(184, Say(page.Things[thing]), x + Value, 148 + Line * thing, TextColour.White);
        draw.Caption(data.parting_words[page.Monster], x + 360, 376);
    }
}
