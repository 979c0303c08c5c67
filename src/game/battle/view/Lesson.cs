// The lesson about teams: a card that grows out of the middle of the screen, and then its words.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Frames until it has its full size.</summary>
    public const int LessonGrows = 5;

    /// <summary>A text begins at x, or has its middle there.</summary>
    readonly record struct CardWord(int X, int Y, Text Words, int Colour = TextColour.White, bool Centred = false);

    const int Cyan = 0x00FFFF;

    /// <summary>
    /// Places are fixed and belong to the card at its full size; they do not scale with it. Each
    /// Command call adds two entries, a name and its purpose.
    /// </summary>
    static readonly CardWord[] cardWords =
    [
        new(59, 78, new("めいれいを えらぶ", "Choose for everyone"), TextColour.Yellow),
        new(59, 184, new("すばやい順に うごく", "The fastest act first"), TextColour.Yellow),
        new(59, 260, new("みんな うごいたら １へ", "Everyone done? Back to 1"), TextColour.Yellow),
        .. Command(0, 0, new("じどう", "Auto"), new("おまかせ", "hands off")),
        .. Command(1, 0, new("スキル", "Skill"), new("ＨＰかＭＰ", "HP or MP")),
        .. Command(2, 0, new("こうげき", "Attack"), new("武器をふる", "a weapon")),
        .. Command(0, 1, new("チェンジ", "Swap"), new("チーム交代", "other team")),
        .. Command(1, 1, new("ぼうぎょ", "Guard"), new("半分ですむ", "half damage")),
        .. Command(2, 1, new("どうぐ", "Item"), new("ひとつ使う", "use an item")),
        new(36, 295, new("マウス", "Mouse"), Cyan), new(96, 295, new("コマンド、つぎに 相手を クリック", "click a command, then its target")),
        new(36, 315, new("キー", "Keys"), Cyan), new(96, 315, new("矢印で えらび、Enterで きめる。Escで もどる", "arrows and Enter; Esc goes back")),
        new(638, 299, new("つづける", "Go on"), Centred: true),
        new(36, 345, new("チェンジ：べつの チームが 出る", "Swap: another team steps in"), TextColour.Yellow),
        new(446, 366, new("・一ターンに 一度だけ", "- once a turn")),
        new(446, 387, new("・さいしょに えらぶ人が よべる", "- the first to choose calls it")),
        new(446, 408, new("・全員たおれても、べつの", "- if everyone falls, the")),
        new(446, 429, new("　チームで つづけられる", "  next team can go on")),
    ];

    /// <summary>The two lines of a button: what it is called, and what it is for.</summary>
    static CardWord[] Command(int column, int row, Text name, Text what)
    {
        // Columns are 106 apart and rows 100: Guard, in column 1 and row 1, gets x = 424 + 106 =
        // 530 and y = 128 + 100 = 228, with its second line at 248.
        int x = 424 + 106 * column, y = 128 + 100 * row;
        return [new(x, y, name, Centred: true), new(x, y + 20, what, Cyan, Centred: true)];
    }

    /// <summary>
    /// Has to come before btl_chart_draw shows the card, which takes its picture from this slot;
    /// CloseLesson gives the slot up again.
    /// </summary>
    public void OpenLesson() => draw.image_ptn_set_name_png("set1", ImageSlot.Lesson, 80);
    public void CloseLesson() => draw.image_delete(ImageSlot.Lesson);

    /// <summary>Draws the card.</summary>
    public void btl_chart_draw()
    {
        const int Width = 1024, Height = 512;
        if (fight.btl_pha != battle_phase_chart) return;
        // The cast keeps the fraction, as whole numbers would give 0 until the last frame. At
        // lesson_time 2 the size is 0.4, a card of about 410 by 205; from 5 on it stays 1. The
        // time is only read here, not advanced.
        float size = Math.Min((float)fight.lesson_time / LessonGrows, 1);
        draw.Stretched(draw.all_img[ImageSlot.Lesson], 360, 240, Width * size, Height * size, 100);
        // Words, button and mark wait for the full size, since their places would not fit a
        // smaller card.
        if (size < 1) return;
        // These letters are given back right after the title, before the next size is chosen.
        using (draw.Letters(32)) draw.Caption(new Text("たたかいの ながれ", "How a Battle Goes"), 360, 16, TextColour.Yellow);
        // Held until the method ends, so it covers all the words of the table.
        using var letters = draw.Letters(japan ? 16 : 20);
        foreach (CardWord word in cardWords)
            if (word.Centred) draw.Caption(word.Words, word.X, word.Y, word.Colour);
            else draw.Label(word.Words, word.X, word.Y, word.Colour);
        input.PlaceScreenButton(KEY_DIR_0);
        draw.NextMark(NextMark, 562, 300);
    }
}
