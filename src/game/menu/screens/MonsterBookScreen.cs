// The monster book: a page for each kind of which the party has met somebody, with room for the others.
using Tollmire.Data;
using Tollmire.Input;

namespace Tollmire.Menu;

public sealed class MonsterBookScreen : Screen, ICells
{
    const int Rows = 5, OnPage = 2 * Rows, Nobody = -1;

    public static readonly Text Unknown = new("？？？", "???");

    readonly PagedGrid grid;
    readonly MonsterPictures pictures;

    /// <summary>The monsters in the cells of all pages, each kind on pages of its own; and those of them whom the party has met.</summary>
    readonly List<short> cells = [], met = [];

    /// <summary>By page: the kind.</summary>
    readonly List<Text> headings = [];
    Text count;

    public MonsterBookScreen(gameSystem game) : base(game)
    {
        grid = new(game, Rows, explained: false) { Has = cell => cells[cell] != Nobody };
        pictures = new(game);
    }

    public override Text Title => headings.Count == 0 ? new("魔物図鑑", "Monster Book") : headings[grid.InView[0].Page];

    public override void Open()
    {
        int all = 0;
        foreach (MonsterChapter chapter in data.MonsterBook)
        {
            short[] monsters = [.. chapter.Monsters.Where(monster => flow.HasMet(monster) || data.CanBeMet(monster))];
            all += monsters.Length;
            short[] known = [.. monsters.Where(monster => flow.HasMet(monster))];
            if (known.Length == 0) continue;
            met.AddRange(known);
            cells.AddRange(monsters);
            while (cells.Count % OnPage != 0) cells.Add(Nobody);
            while (headings.Count < cells.Count / OnPage) headings.Add(new($"【{chapter.Name.Ja}】", $"【{chapter.Name.En}】"));
        }
        count = new($"出会った数　{draw.get_str_large_num(met.Count, 1)}／{draw.get_str_large_num(all, 1)}", $"Met: {met.Count} of {all}");
        grid.Reset(cells.Count);
        AskPictures();
    }

    public override void Close() => pictures.Free();

    public override void Step()
    {
        bool decides = grid.Step() && IsMet(grid.Chosen);
        AskPictures();
        if (!decides) return;
        snd.Play(sound_id_decide);
        menu.add_menu(new MonsterPageScreen(game, pictures, [.. met], met.IndexOf(cells[grid.Chosen])), ComeBack);
    }

    /// <summary>The cursor stands on whom the player has seen last.</summary>
    void ComeBack(int? last)
    {
        if (last is { } monster) grid.Reset(cells.Count, cells.IndexOf((short)monster));
        AskPictures();
    }

    /// <summary>Those of the pages that are seen now.</summary>
    void AskPictures()
    {
        foreach (var (page, _) in grid.InView)
            for (int cell = page * OnPage; cell < Math.Min((page + 1) * OnPage, cells.Count); cell++)
                if (IsMet(cell)) pictures.Ask(cells[cell]);
    }

    bool IsMet(int cell) => cells[cell] != Nobody && flow.HasMet(cells[cell]);

    public bool IsDim(int entry) => !IsMet(entry);

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        const int Size = 64, Twice = 2;
        bool isMet = IsMet(entry);
        if (isMet) pictures.Draw(cells[entry], x + 46, y + Size - 6, Twice, Size);
        draw.LabelWithin(196, Say(isMet ? data.monster_name_tbl[cells[entry]] : Unknown), x + 84, y + 20, look.Colour);
    }

    public override void Draw()
    {
        if (cells.Count == 0) draw.Caption(new Text("まだ、だれも署名していません。", "Nobody has signed yet."), 360, 210);
        else grid.Draw(this, 62, 56, 290, 306);
        draw.Caption(count, 360, 420);
    }
}
