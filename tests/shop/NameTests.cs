/*
 * Tests how names are entered: by the letter keys of the editor alone, on the screen by finger or
 * cursor, and with a real keyboard. Pressing a letter key again changes the pending letter until
 * it is left to stay, and a name has room for ten narrow letters. The tests on the screen go on
 * until the name is confirmed and read it back from the party.
 */
using Tollmire.Shop;
using Tollmire.Tests.Menus;

namespace Tollmire.Tests.Shop;

public sealed class NameTests
{
    /// <summary>Keys by what stands on them; "." waits until the letter stays, "&lt;" deletes.</summary>
    [Theory]
    [InlineData("ABC ABC ABC", "C")]
    [InlineData("ABC ABC ABC ABC", "A")]
    [InlineData("ABC . ABC", "AA")]
    [InlineData("ABC DEF DEF", "AE")]
    [InlineData("1 1", "11")]
    [InlineData("愛 暁", "愛暁")]
    [InlineData("ABC <", "A")]
    [InlineData("ABC . DEF <", "A")]
    [InlineData("か行 . ワ行 . <", "か")]
    [InlineData("1 2 3 4 5 6 7 8 9 か行 ABC DEF", "123456789A")]      // room for a small letter, but not for a wide one
    [InlineData("か行 . か行 . か行 . か行 . か行 か行 ABC", "かかかかき")]
    public void Keys_make_a_name(string pressed, string name)
    {
        using var play = new Play();
        var editor = new NameEditor(play.game);
        foreach (string key in pressed.Split(' '))
            if (key == "<") editor.Delete();
            else if (key == ".") for (int i = 0; i < 20; i++) editor.Step();
            else editor.Press(KeyOf(play, key));
        // The letter that could still change counts as part of the name: after "ABC DEF DEF" the A
        // is fixed and the E may still be pending.
        Assert.Equal(name, editor.Written + editor.Pending);
    }

    /// <summary>
    /// Looks through the six pages in order and takes the first key with this caption. A caption
    /// that is on none of them makes First throw.
    /// </summary>
    static short[] KeyOf(Play play, string caption) =>
        (from page in Enumerable.Range(0, 6)
         from key in Enumerable.Range(0, play.game.data.name_input_btn_tbl[page].Length)
         where play.game.data.name_input_btn_str_tbl[page][key] == caption
         select play.game.data.name_input_btn_tbl[page][key]).First();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Somebody_gets_another_name_and_keeps_it(bool fingers)
    {
        using Play play = SideModeTests.Scene("rename anyone");
        play.Follow(fingers,
            ("200 95", "enter", "Confirm"),
            ("100 330, 100 330, 100 330, 100 330, 360 190", "left, down, down, down, enter, enter, enter, enter, up, up, right, right, enter", "M")).Frames(25);
        Assert.Contains("AM", play.Seen);
        play.Follow(fingers,
            ("620 330", "right, right, enter", "Is this name okay?"),
            ("360 220", "enter", "AM"),
            ("200 95, 234 120", "enter, enter", "Confirm"),
            ("672 440", "escape", "Keep this name?"),
            ("360 220", "enter", "Select a character"),
            ("672 440", "escape", "")).Frames(20);
        Assert.Contains("Well?", play.Seen);
        Assert.Equal("AM", play.game.party.get_chr_name(0));
    }

    /// <summary>Typed with a keyboard, after the name was deleted. Nothing that is typed moves a cursor, confirms or goes back.</summary>
    [Theory]
    [InlineData("en", 0, "Abby", "Abby")]
    [InlineData("en", 0, "lay x\b\bR-2", "laR-2")]             // names have no spaces
    [InlineData("en", 0, "Ａｂｙ!é", "Abye")]
    [InlineData("en", 0, "Müller", "Muller")]
    [InlineData("en", 0, "ÆØğżßẞ", "AeOgzssSs")]
    [InlineData("en", 0, "Großmeißen", "Grossmeiss")]       // as much as there is room for
    [InlineData("en", 0, "BartholomewX", "Bartholome")]
    [InlineData("ja", 3, "kyatto", "きゃっと")]
    [InlineData("ja", 4, "ka-n", "カーン")]
    [InlineData("ja", 4, "vivia", "ヴィヴィア")]
    [InlineData("ja", 3, "kk\b\bshin'ichi", "しんいち")]
    [InlineData("ja", 3, "あbアk愛", "あア愛")]
    [InlineData("ja", 3, "rénī", "れに")]
    public void Names_can_be_typed(string language, int set, string typed, string name)
    {
        using var play = new Play(language).ToTitle().ToMap(1);
        play.game.menu.add_menu(new NameScreen(play.game, 0));
        play.Frames(3);
        Assert.NotNull(play.host.Controls.TakesLetters);
        // The other rows type into the set that the screen opens with; set 4 has to be chosen by a
        // tap.
        if (set == 4) play.Tap(620, 190);
        // Ten is the most letters a name can have, so this empties any name.
        play.Type(new string('\b', 10));
        foreach (char letter in typed)
        {
            // Small letters, space and backspace go in as keys, which elsewhere could steer a
            // menu; everything else arrives as text only.
            string key = letter switch { ' ' => "space", '\b' => "backspace", >= 'a' and <= 'z' => letter.ToString(), _ => "" };
            if (key != "") play.Press(key);
            else play.Type(letter.ToString());
            // Backspace closes the message here and must not take a letter with it. In
            // "BartholomewX" both w and X are refused after ten letters, and "Bartholome" is still
            // whole at the end.
            if (play.Seen.Contains("No more letters")) play.Press("backspace").Frames(2);
        }
        play.Press("enter").Frames(3).Press("enter").Frames(3);
        Assert.Null(play.game.menu.Top);
        // Once the screen is closed, nothing may go on taking letters from the keyboard.
        Assert.Null(play.host.Controls.TakesLetters);
        Assert.Equal(name, play.game.party.get_chr_name(0));
    }
}
