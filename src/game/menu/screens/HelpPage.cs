// One chapter of the manual: a long page of lines with strips of pictures beside them.
using System.Globalization;
using Tollmire.Data;
using Tollmire.Draw;
using Tollmire.Input;

namespace Tollmire.Menu;

sealed class HelpPage(gameSystem game, int chapter) : Screen(game), ICells
{
    const int NoPicture = -1, Top = 56, Rows = 12, Width = 670, LineHeight = 28, Middle = 300;   // the knob of the bar comes to rest above the arrow back

    readonly record struct Line(int Picture, int Colour, bool Centred, (int X, string Text)[] Parts, HelpPicture Page = HelpPicture.None);

    readonly ScrollList page = new(game, Rows, LineHeight, cursor: false);
    readonly Sheet strips = new(game);
    readonly HelpPictures pages = new(game);
    Line[] lines = [];

    public override Text Title => data.help_head[chapter];

    public override void Open()
    {
        lines = Array.ConvertAll(Say(data.help[chapter]), Read);
        page.Reset(lines.Length);
        strips.Load($"set_{data.help_set_no_tbl[chapter]:D3}");
    }

    public override void Close() => strips.Free();

    /// <summary>
    /// Takes the marks off the beginning of a line: #nnn a picture, &amp;name a page of the game,
    /// $n$ where the text begins or goes on, @n its colour, * in the middle.
    /// </summary>
    Line Read(string text)
    {
        if (text.StartsWith('&')) return new(NoPicture, TextColour.White, false, [], Enum.Parse<HelpPicture>(text.AsSpan(1), ignoreCase: true));
        int picture = NoPicture, x = Middle, colour = TextColour.White;
        ReadOnlySpan<char> rest = text;
        if (rest.StartsWith("#"))
        {
            picture = int.Parse(rest[1..4], CultureInfo.InvariantCulture);
            rest = rest[4..];
        }
        if (rest.StartsWith("$")) x = Place(ref rest);
        if (rest.StartsWith("@"))
        {
            colour = data.help_col_tbl[rest[1] - '0'];
            rest = rest[2..];
        }
        bool centred = rest.StartsWith("*");
        if (centred) rest = rest[1..];
        var parts = new List<(int, string)>();
        while (rest.IndexOf('$') is >= 0 and var end)
        {
            parts.Add((x, talk.get_pname_chg(rest[..end].ToString())));
            rest = rest[end..];
            x = Place(ref rest);
        }
        return new(picture, colour, centred, [.. parts, (x, talk.get_pname_chg(rest.ToString()))]);
    }

    /// <summary>Takes $n$ off: so far from the middle of the page.</summary>
    static int Place(ref ReadOnlySpan<char> rest)
    {
        int end = 1 + rest[1..].IndexOf('$'), x = Middle + int.Parse(rest[1..end], CultureInfo.InvariantCulture);
        rest = rest[(end + 1)..];
        return x;
    }

    public override bool OnlyShows => true;
    public override void Step() => page.Step();

    public override void Draw()
    {
        using (draw.Letters(20)) page.Draw(this, 0, Top, Width, LineHeight);
        DrawPages();
    }

    /// <summary>They reach over several lines, and are still seen when the first one is not.</summary>
    void DrawPages()
    {
        draw.setClipPush();
        draw.setClip(0, Top, Width, Rows * LineHeight);
        for (int line = 0; line < lines.Length; line++)
        {
            int y = Top + line * LineHeight - page.Position;
            if (lines[line].Page != HelpPicture.None && y > Top - HelpPictures.Height && y < Top + Rows * LineHeight) pages.Draw(lines[line].Page, 22, y);
        }
        draw.setClipPop();
    }

    public bool IsDim(int entry) => false;

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        ref readonly Line line = ref lines[entry];
        if (line.Picture != NoPicture) strips.Draw(data.help_ptn, line.Picture, 22, y);
        foreach (var (left, text) in line.Parts)
            if (line.Centred) draw.Caption(text, 359, y, line.Colour);
            else draw.Label(text, left, y, line.Colour);
    }
}
