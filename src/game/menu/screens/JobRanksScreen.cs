/*
 * Draws one character's rank in each job as a table of two columns, with the name of his present
 * job in yellow, and takes no input.
 */
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Menu;

/// <summary>How far somebody is in each of the sixteen jobs.</summary>
public sealed class JobRanksScreen(gameSystem game, int chr) : Screen(game)
{
    public override Text Title { get; } = new(game.party.get_chr_name(chr), game.party.get_chr_name(chr));

    public override bool OnlyShows => true;
    public override void Step() { }

    public override void Draw()
    {
        const int Left = 40, Top = 72, Pitch = 34, Small = 20;
        draw.__setColor(TextColour.White);
        // The height has room for eight rows, which is sixteen jobs in two columns.
        draw.window_draw(Left, Top, 640, 8 * Pitch + 32, WindowStyle.Framed, 0, 100);
        using var letters = draw.Letters(Small);
        int own = party.Member(chr).Job;
        for (int job = 0; job < HeroJob; job++)
        {
            // Job 5 stands right in the third row: x = 64 + 306 = 370, y = 92 + 34 * 2 = 160.
            int x = Left + 24 + 306 * (job % 2), y = Top + 20 + Pitch * (job / 2);
            draw.Label(data.zoku_name_tbl[job], x, y + (Small - draw.font_size) / 2, job == own ? TextColour.Yellow : TextColour.White);
            menu.boxes.Rank(chr, job, x + 130, y, x + 206, y + 4);
        }
    }
}
