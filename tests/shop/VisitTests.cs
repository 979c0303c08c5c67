/*
 * Walks through the registry, the change of jobs, the arena, the shop for points and the lottery,
 * by taps and by keys, in English and Japanese. The table visits holds the map, the place to stand
 * and the steps; Visits multiplies its names by language and by way of input, and the test looks
 * the steps up again by name. Each step gives taps, the matching keys and the text to be seen
 * next, English before the bar and Japanese after it. The steps build on one another, so one that
 * is added or taken out shifts the screen on which all later ones of that visit land.
 */
using Tollmire.Shop;
using Tollmire.Tests.Menus;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Shop;

/// <summary>Visits to all that is not a counter, on their real maps: through every question, out again by every way, and on with the game.</summary>
public sealed class VisitTests
{
    /// <summary>
    /// The same way out for both kinds of input: Back is the spot to tap, Escape the key. Steps
    /// join several of them with commas to leave more than one screen.
    /// </summary>
    const string Back = "672 440", Escape = "escape";

    /// <summary>Where one stands to ask for it (nowhere: it is in the main menu), and the way through it.</summary>
    static readonly Dictionary<string, (int Map, string At, (string Taps, string Keys, string Seen)[] Way)> visits = new()
    {
        ["another name"] = (1, "registry 5,5",
        [
            ("200 95", "enter", "Delete|削除"),
            (Back, Escape, "Keep this name?|もとの名前のままにしますか？"),
            ("360 284", "down, enter", "Delete|削除"),
            (Back + ", 360 224", "escape, enter", "Select a character|名前を変更したい"),
            ("200 95, 100 330, 234 120", "enter, down, down, down, left, enter, up, up, up, right, enter", "Delete|削除"),
            ("620 330", "down, down, down, left, left, enter", "Is this name okay?|この名前でよろしいですか？"),
            ("360 284", "down, enter", "Delete|削除"),
            ("620 330, 360 224", "enter, enter", "Select a character|名前を変更したい"),
            (Back, Escape, ""),
        ]),
        ["no other job"] = (3, "vocations 5,5", [("200 95", "enter", "Warrior|戦士"), (Back, Escape, "Select a member|Ｊｏｂ．を変更したい"), (Back, Escape, "")]),
        ["another job"] = (3, "vocations 5,5",
        [
            ("200 95, 200 95", "enter, enter", "Change job to Warrior?|戦士に転職しますか？"),
            ("360 226", "down, enter", "Physical attacker|アタッカー"),
            ("200 95", "enter", "Change job to Warrior?|戦士に転職しますか？"),
            (Back, Escape, "Physical attacker|アタッカー"),
            ("200 95, 360 166", "enter, up, enter", ""),
        ]),
        ["no fight"] = (3, "arena 3,10",
        [
            ("126 92, 304 92", "enter, enter", "Take a seat?|席"),
            ("360 226", "down, enter", "Today's Menu|本日の献立"),
            ("304 92", "enter", "Take a seat?|席"),
            (Back, Escape, "Today's Menu|本日の献立"),
            (Back + ", " + Back, "escape, escape", ""),
        ]),
        ["things for points"] = (1, "",
        [
            ("600 195, 194 162", "left, down, enter, enter", "Proceed|買い物画面へ進む"),
            (Back, Escape, "Play the Lottery!|うんだめし に挑戦！"),
            ("194 162, 360 234", "enter, enter", "Mega Potion|最上級きずぐすり"),
            (Back, Escape, "Quit shopping|買い物終了"),
            ("360 236", "enter", "Play the Lottery!|うんだめし に挑戦！"),           // nothing bought, nothing asked
            ("194 162, 360 234, 200 88, 360 196, 360 173", "enter, enter, enter, enter, enter", "Made the purchase!|購入しました。"),
            ("360 240, " + Back, "enter, escape", "Quit shopping|買い物終了"),
            ("360 176", "up, enter", "Mega Potion|最上級きずぐすり"),
            (Back + ", " + Back, "escape, escape", "Save the current game data?|現在のデータをセーブします"),
            ("360 234", "up, enter", "Nothing has been saved here yet.|まだ"),
            (Back, Escape, "Save the current game data?|現在のデータをセーブします"),
            (Back, Escape, "Item purchase canceled.|キャンセルされました。"),
            ("360 234", "enter", "Play the Lottery!|うんだめし に挑戦！"),
            ("194 162, 360 234, 200 88, 360 196, 360 173", "enter, enter, enter, enter, enter", "Made the purchase!|購入しました。"),
            ("360 240, " + Back + ", 360 236, 300 234", "enter, escape, enter, up, enter", "Nothing has been saved here yet.|まだ"),
            ("360 250, 360 234", "enter, enter", "Saved to File 1.|データ．１にセーブしました。"),
            ("360 240", "enter", "Play the Lottery!|うんだめし に挑戦！"),
            (Back + ", " + Back, "escape, escape", ""),
        ]),
        ["the girl with the wheel"] = (3, "shop 8,4",
        [
            ("194 164, 360 250, 360 234", "enter, enter, enter", "Saved to File 1.|データ．１にセーブしました。"),
            ("360 240", "enter", "Uses 1 Lottery Ticket|ふくびきけんを１枚消費"),
            (Back, Escape, "What is the Lottery?|うんだめしとは？"),
            (Back, Escape, "")
        ]),
        ["the lottery"] = (1, "",
        [
            ("600 195, 522 162, 522 162", "left, down, enter, right, enter", "What is the Lottery?|うんだめしとは？"),
            ("194 240, 194 240", "down, enter", "Explanation|せつめい"),
            (Back, Escape, "View item list|アイテムリスト説明"),
            ("522 240, 522 240", "right, enter", "Prizes:|手に入るアイテム"),
            (Back, Escape, "What is the Lottery?|うんだめしとは？"),
            ("194 164, 194 164", "up, left, enter", "Nothing has been saved here yet.|まだ"),
            (Back, Escape, "What is the Lottery?|うんだめしとは？"),
            ("194 164, 360 250, 360 234", "enter, enter, enter", "Saved to File 1.|データ．１にセーブしました。"),
            ("360 240", "enter", "Uses 1 Lottery Ticket|ふくびきけんを１枚消費"),
            ("360 264", "down, enter", "What is the Lottery?|うんだめしとは？"),
            ("194 164, 360 250, 360 234, 360 240, 360 188", "enter, enter, up, enter, enter, enter", "Skip|スキップ"),
            ("360 416, 360 240", "enter, enter", "Continue playing?|続けて、挑戦しますか？"),
            ("360 288", "down, enter", "Uses 1 Lottery Ticket|ふくびきけんを１枚消費"),
            (Back, Escape, "What is the Lottery?|うんだめしとは？"),
            ("522 164, 522 164, 360 250, 360 234, 360 240, 360 188", "right, enter, enter, up, enter, enter, enter", "(Selecting|挑戦するを選択すると"),
            (Back, Escape, "Uses TLP|ＴＬＰを消費して挑戦します。"),
            (Back + ", " + Back + ", " + Back + ", " + Back, "escape, escape, escape, escape", ""),
        ]),
    };

    /// <summary>
    /// Seven visits, two languages and two kinds of input make 28 cases. Only the name is handed
    /// on, which keeps the steps out of the test's arguments; a new entry in visits is picked up by
    /// itself.
    /// </summary>
    public static IEnumerable<object[]> Visits() =>
        from visit in visits.Keys
        from language in (string[])["en", "ja"]
        from fingers in (bool[])[true, false]
        select new object[] { visit, language, fingers };

    [Theory]
    [MemberData(nameof(Visits))]
    public void One_looks_at_everything_and_goes_on(string name, string language, bool fingers)
    {
        // The stock has to last for the longest way. Two potions are bought in "things for
        // points", the first of them given back, and the lottery draws for a ticket, so 500 points
        // and two tickets are enough.
        const int Points = 500;
        var (map, at, way) = visits[name];
        using var play = Play.OnMap(map, at, "v20=130", language);
        FieldCharacter hero = play.Hero;
        // Taken before any key is pressed: the press of up below may turn the hero, but must not
        // move him, or the comparison at the end fails.
        var place = (hero.x, hero.y);
        // In two's complement -1 has all bits set, so no job is held back by what the story has
        // opened so far.
        play.app.scr_hensu[hensu_job_open_bits] = -1;
        play.app.sys_save[Setting.ShopVisited] = 1;
        play.game.shop.kakin_dat_set(Points, 1);
        play.game.party.AddItems(Shops.Ticket, 2);

        // Without a place the way starts in the main menu, which f1 opens. Otherwise the hero
        // turns up to whoever stands there, asks, and reads on until the talk has opened a screen.
        if (at == "") play.Press("f1").Frames(5);
        else play.Press("up", 1).Press("enter").Until(() => play.ReadsOn(play.game.menu.Top != null)).Frames(5);
        play.Follow(fingers, way).PastScenes();
        // The last step of a way names no text to be seen, so this is what shows that all screens
        // are closed.
        Assert.Null(play.game.menu.Top);
        Assert.Equal(place, (hero.x, hero.y));
        // A wall may block one of the two directions, but a step in the other is enough. Down and
        // left cannot cancel each other out, so a hero who is free to walk ends up somewhere else.
        foreach (string key in (string[])["down", "left"]) play.Press(key, 10).Frames(20);
        Assert.NotEqual(place, (hero.x, hero.y));
    }
}
