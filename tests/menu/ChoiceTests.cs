using Tollmire.Menu;
using Screen = Tollmire.Tests.Input.Screen;

namespace Tollmire.Tests.Menus;

public class ChoiceTests
{
    /// <summary>A choice on a screen of its own, with the entries that the player has decided for.</summary>
    sealed class Cursor
    {
        public readonly Screen Screen = new();
        public readonly Choice Choice;
        public readonly List<int> Decided = [];

        public Cursor(int count, int columns, bool explained = false, int gap = -1, bool answers = false)
        {
            Choice = new(Screen.Game, columns, explained: explained) { Has = entry => entry != gap, AlwaysShown = explained || answers };
            Choice.Reset(count);
            Screen.Shows(() =>
            {
                if (Choice.Step()) Decided.Add(Choice.Chosen);
                for (int i = 0; i < count; i++) Choice.Button(i, "", 100 + i % columns * 150, 100 + i / columns * 100, 100, 64);
            });
        }

        public int Press(string keys)
        {
            foreach (string key in keys.Split(", ")) Screen.Press(key).Step().Release(key).Step(2);
            return Choice.Chosen;
        }

        public void Tap(int x, int y) => Screen.Down(x, y).Up(x, y).Step();
    }

    /// <summary>Rows of three, the last with one entry; and the same with a gap in the middle of the first row.</summary>
    [Theory]
    [InlineData(7, 3, -1, "left", 2)]
    [InlineData(7, 3, -1, "right, down", 4)]
    [InlineData(7, 3, -1, "right, up", 4)] // there is no 7 below
    [InlineData(7, 3, -1, "down, right, right, down", 2)]
    [InlineData(7, 3, -1, "up, left", 6)]
    [InlineData(7, 3, 1, "right", 2)]
    [InlineData(7, 3, 1, "down, right, up", 0)] // above there is a gap
    [InlineData(4, 1, -1, "up", 3)]
    [InlineData(4, 1, -1, "down, down, down, down, down", 1)]
    [InlineData(4, 4, -1, "down, right", 1)]
    public void The_cursor_comes_in_again_at_the_other_end(int count, int columns, int gap, string keys, int entry) =>
        Assert.Equal(entry, new Cursor(count, columns, gap: gap).Press(keys));

    /// <summary>The same buttons, one after the other, by finger, by keys and by gamepad.</summary>
    [Theory]
    [InlineData("finger", "")]
    [InlineData("keys", "")]
    [InlineData("pad", "pad ")]
    public void The_same_choices_come_from_mouse_keys_and_pad(string with, string prefix)
    {
        var cursor = new Cursor(count: 6, columns: 3);
        if (with == "finger")
            foreach (var (x, y) in new[] { (260, 110), (270, 220), (110, 110) }) cursor.Tap(x, y);
        else
        {
            string confirm = with == "keys" ? "enter" : "pad a";
            cursor.Press($"{prefix}right"); // it begins at the first entry
            cursor.Press(confirm);
            cursor.Press($"{prefix}down");
            cursor.Press(confirm);
            cursor.Press($"{prefix}up");
            cursor.Press($"{prefix}left");
            cursor.Press(confirm);
        }
        Assert.Equal([1, 4, 0], cursor.Decided);
    }

    /// <summary>Whether it has come there or only rests on the button that is lit.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_first_Enter_takes_what_the_mouse_points_at(int moves)
    {
        var cursor = new Cursor(count: 6, columns: 3);
        for (int i = 0; i < moves; i++)
        {
            cursor.Screen.Controls.Point(260, 200 + 10 * i);
            cursor.Screen.Step();
        }
        cursor.Press("enter");
        Assert.Equal([4], cursor.Decided);
    }

    /// <summary>In a menu the cursor stands where the mouse rests, until a key is used; answers keep theirs until it moves.</summary>
    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 0)]
    public void A_mouse_that_rests_leads_no_answer(bool answers, int led)
    {
        var cursor = new Cursor(count: 6, columns: 3, answers: answers);
        foreach (int x in (int[])[255, 260])
        {
            cursor.Screen.Controls.Point(x, 210);
            cursor.Screen.Step();
        }
        cursor.Choice.Reset(6); // as if it had opened just now
        cursor.Screen.Step();
        Assert.Equal(led, cursor.Choice.Chosen);
        cursor.Press("right");
        cursor.Screen.Step(5);
        Assert.Equal(led + 1, cursor.Choice.Chosen);
        cursor.Screen.Controls.Point(110, 210);
        cursor.Screen.Step();
        Assert.Equal(3, cursor.Choice.Chosen);
    }

    /// <summary>The desk shakes below whoever types.</summary>
    [Fact]
    public void A_mouse_that_trembles_takes_no_cursor_from_the_keys()
    {
        var cursor = new Cursor(count: 6, columns: 3);
        PointAt(255);
        PointAt(260);
        cursor.Press("right");
        PointAt(262);
        Assert.Equal(5, cursor.Choice.Chosen);

        cursor.Screen.Controls.LoseFocus();
        cursor.Screen.Step();
        foreach (int x in (int[])[110, 112, 111]) PointAt(x);           // the window lies elsewhere now, or has another size
        Assert.Equal(5, cursor.Choice.Chosen);
        PointAt(280);
        Assert.Equal(4, cursor.Choice.Chosen);

        cursor.Screen.Controls.LoseFocus();
        cursor.Press("right");
        foreach (int x in (int[])[110, 112, 111]) PointAt(x);           // the key came first, and then the mouse was found again
        cursor.Screen.Controls.LoseFocus();
        cursor.Screen.Step();
        foreach (int x in (int[])[150, 152, 151]) PointAt(x);           // and once more
        Assert.Equal(5, cursor.Choice.Chosen);
        PointAt(270);
        PointAt(280);
        Assert.Equal(4, cursor.Choice.Chosen);

        cursor.Press("right");
        cursor.Screen.Controls.LoseFocus();
        foreach (int x in (int[])[110, 112, 111]) PointAt(x);           // lost and found again between two frames
        Assert.Equal(5, cursor.Choice.Chosen);

        void PointAt(int x)
        {
            cursor.Screen.Controls.Point(x, 210);
            cursor.Screen.Step();
        }
    }

    [Fact]
    public void A_held_direction_moves_the_cursor_again_and_again()
    {
        var cursor = new Cursor(count: 9, columns: 9);
        var moves = new List<int>();
        cursor.Screen.Controls.Down("right");
        for (int i = 0, before = 0; i < 18; i++, before = cursor.Choice.Chosen)
        {
            cursor.Screen.Step();
            if (cursor.Choice.Chosen != before) moves.Add(i);
        }
        Assert.Equal([0, 8, 12, 16], moves);
    }

    [Fact]
    public void What_is_explained_is_chosen_before_it_is_decided()
    {
        var cursor = new Cursor(count: 3, columns: 3, explained: true);
        cursor.Tap(260, 110);
        Assert.Empty(cursor.Decided);
        cursor.Tap(260, 110);
        cursor.Press("enter");
        Assert.Equal([1, 1], cursor.Decided);
    }

    [Fact]
    public void A_confirm_key_decides_nothing_that_the_player_could_not_see()
    {
        var cursor = new Cursor(count: 3, columns: 3);
        cursor.Press("enter"); // only shows the cursor
        Assert.Empty(cursor.Decided);
        cursor.Press("enter");
        Assert.Equal([0], cursor.Decided);
    }
}
