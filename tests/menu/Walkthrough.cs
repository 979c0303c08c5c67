namespace Tollmire.Tests.Menus;

static class Walkthrough
{
    /// <summary>Goes a way through the menus with taps on places ("120 100, 190 120") or with keys ("right, enter"), and looks at what is
    /// seen then: one text, or "Yes|はい" for the language of the play.</summary>
    public static Play Follow(this Play play, bool fingers, params (string Taps, string Keys, string Seen)[] way) =>
        play.Follow(fingers ? "fingers" : "keys", way);

    /// <summary>The same with "fingers", "keys" or a "pad".</summary>
    public static Play Follow(this Play play, string with, params (string Taps, string Keys, string Seen)[] way)
    {
        foreach (var (taps, keys, seen) in way)
        {
            if (with != "fingers") foreach (string key in keys.Split(", ")) play.Press(with == "pad" ? OnPad(key) : key).AfterAnswer();
            else foreach (string place in taps.Split(", "))
            {
                int[] point = [.. place.Split(' ').Select(int.Parse)];
                play.Tap(point[0], point[1]).AfterAnswer();
            }
            Assert.Contains(seen.Split('|') is [_, var japanese] && play.game.japan ? japanese : seen.Split('|')[0], play.Seen);
        }
        return play;
    }

    /// <summary>An answer blinks before it counts.</summary>
    static void AfterAnswer(this Play play) => play.Until(() => !play.game.talk.question.IsAnswered).Frames(8);

    static string OnPad(string key) => "pad " + key switch { "enter" => "a", "escape" => "b", "page down" => "right shoulder", _ => key };

    /// <summary>One step of somebody who reads on and says yes to whatever he is asked, until it is <paramref name="reached"/>.</summary>
    public static bool ReadsOn(this Play play, bool reached)
    {
        if (reached) return true;
        if (play.game.talk.question.IsOpen) play.Answer(0);
        else play.Press("enter", 1);
        return false;
    }
}
