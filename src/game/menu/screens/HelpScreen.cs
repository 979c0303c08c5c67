/*
 * Lists the eight chapters of the manual in two columns and opens a HelpPage for the one chosen,
 * with a short account of the chapter under the cursor at the foot.
 */
namespace Tollmire.Menu;

/// <summary>The manual: its chapters, and what each is about.</summary>
public sealed class HelpScreen(gameSystem game) : Screen(game)
{
    const int Chapters = 8;

    readonly Choice chapters = new(game, columns: 2, explained: true);

    public override Text Title => new("ヘルプ", "Help");

    public override void Open() => chapters.Reset(Chapters);

    public override void Step()
    {
        if (!chapters.Step()) return;
        snd.Play(sound_id_decide);
        menu.add_menu(new HelpPage(game, chapters.Chosen));
    }

    public override void Draw()
    {
        for (int i = 0; i < Chapters; i++) chapters.Button(i, Say(data.help_head[i]), 50 + 320 * (i % 2), 74 + 68 * (i / 2), 300, 52);
        draw.Rule(8, 356);
        // Each chapter owns two neighbouring lines: chapter 3 has entries 6 and 7.
        for (int line = 0; line < 2; line++) draw.Caption(data.help_head_setumei[2 * chapters.Chosen + line], 360, 372 + 28 * line);
    }
}
