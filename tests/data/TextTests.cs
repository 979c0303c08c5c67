/*
 * Checks the text tables that are embedded in the assembly of GameData, together with the rules
 * that judge them and the fonts that draw them. The tables are read once into a shared dictionary,
 * and a test that needs a faulty one goes through Faults, which changes a copy and hands the whole
 * set to TableFamily. The large theory puts one wrong piece into a right table and expects a fault
 * with the proper file, line and reason. Further tests cover a table that has no lines, numbers
 * that saved games rely on, the letters the font must have, and the widths assumed for Latin
 * letters.
 */
using System.Text.RegularExpressions;
using SkiaSharp;
using Tollmire.Content;
using Tollmire.Content.Tables;
using Tollmire.Data;
using Tollmire.Host;

namespace Tollmire.Tests.Data;

/// <summary>The builder refuses mistakes in the game's tables.</summary>
public partial class TextTests
{
    /// <summary>
    /// Maps each embedded name that ends in ".txt" to its whole text. The tests look tables up by
    /// bare names such as "items.txt", so the resources must be embedded under those names, without
    /// a prefix. All tests of the class share this dictionary, so none may write to it.
    /// </summary>
    static readonly Dictionary<string, string> texts = typeof(GameData).Assembly.GetManifestResourceNames()
        .Where(name => name.EndsWith(".txt")).ToDictionary(name => name, Source);

    /// <summary>
    /// Opens the resource by its exact name and decodes it to the end; StreamReader takes UTF-8
    /// unless a byte order mark says otherwise, and drops the mark. Line ends stay as they are in
    /// the table, which the counting of lines depends on.
    /// </summary>
    static string Source(string file)
    {
        using Stream stream = typeof(GameData).Assembly.GetManifestResourceStream(file)!;
        return new StreamReader(stream).ReadToEnd();
    }

    /// <summary>What the rules say to a file, and what the game says to it, when it can't read it.</summary>
    static IReadOnlyList<ContentException> Faults(string file, string text)
    {
        // The copy keeps the shared texts right for the other tests. Only the entry of this file
        // is replaced, so rules that compare tables still see the others as they are: a monster's
        // item, for example, is looked up in the true items.txt.
        var changed = new Dictionary<string, string>(texts) { [file] = text };
        // The rules for this one file speak first. Only when they find nothing is the whole
        // changed set given to Unreadable, so a slip that passes the rules can still be caught
        // there. The result may be empty, and the callers then fail for want of a fault.
        return TableFamily.FaultsOf(file, changed) is { Count: > 0 } faults ? faults : TableFamily.Unreadable(changed);
    }

    /// <summary>
    /// Finds a space in the form that Regex.Escape gives it, a backslash and a blank. Replacing
    /// each with " +" lets one space in a sample stand for one or more in the table: "17 | 8" is
    /// escaped to "17\ \|\ 8" and becomes "17 +\| +8". The full-width space is not touched and must
    /// match exactly.
    /// </summary>
    [GeneratedRegex(@"\\ ")] private static partial Regex Blank();
    /// <summary>
    /// Finds the number that opens a line, with spaces before it allowed, when spaces and a bar
    /// follow. The lookahead leaves the bar out of the match, so " 12 | x" gives " 12", which
    /// int.Parse accepts with its leading space. Lines that begin with "#" or a minus sign don't
    /// count.
    /// </summary>
    [GeneratedRegex(@"^ *\d+(?= +\|)", RegexOptions.Multiline)] private static partial Regex Numbers();

    /// <summary>One slip of the pen for each rule, in a file that is otherwise right, and what the rule says to it.</summary>
    [Theory]
    [InlineData("people.txt", "27 | \"国王\"  ", "27 | \"\"  ", "a name is missing")]
    [InlineData("people.txt", "139 | \"\" | \"\"", "139 | \"\" | \"Nobody\"", "a name is missing")]
    [InlineData("party.txt", "\"ソレル\"", "\"空豆\"", "name input")]
    [InlineData("drifting.txt", "17 | 8 | snow", "17 | 8 | sow", "nothing that drifts is called sow")]
    [InlineData("places.txt", "30 | \"\"", "30 | \"沼\"", "have no name")]
    [InlineData("places.txt", "\"Marone Cave\"", "\"\"", "missing in one language")]
    [InlineData("items.txt", "\"Ultra Potion\"", "\"\"", "the name is missing in one language")]
    [InlineData("items.txt", " 116 | sentrys-sword", " 100 | sentrys-sword", "number 100 belongs to another kind of item")]
    [InlineData("items.txt", "\"Normal attacks may cause paralysis.\"", "\"Normal attacks sometimes cause paralysis.\"", "reaches the figure")]
    [InlineData("items.txt", "\"味方１人のＨＰを１００回復する。\"", "\"\"", "first line of the description")]
    [InlineData("items.txt", "\"味方１人のＨＰを１００", "\"%P00のＨＰを１００", "would become a name")]
    [InlineData("items.txt", " 1 | mid-potion", " 0 | mid-potion", "number 0 stands here twice; the next free one is {next}")]
    [InlineData("quests.txt", "96 | \"いまのは", "95 | \"いまのは", "number 95 stands here twice; the next free one is {next}")]
    [InlineData("items.txt", " 1 | mid-potion", " 1 | low-potion", "low-potion stands here twice")]
    [InlineData("items.txt", "| 12 ", "| -12 ", "a price below 0")]
    [InlineData("items.txt", "| 12 ", "| 99999999 ", "a price above 999999")]
    [InlineData("items.txt", "| both | hp | 100 |", "| both | hp | -100 |", "it would take instead of giving")]
    [InlineData("items.txt", "| 12 ", "| 12 ||||||||||||||||||||||||||||||||||||||||||||||||||||||||||||||||||||", "a line has 64 columns at most")]
    [InlineData("items.txt", "\"低級きずぐすり\"", "\"低級きず🍵\"", "the font has no letter \"🍵\"")]
    [InlineData("items.txt", "\"低級きずぐすり\"", "\"低級きずぐすり", "a quote is never closed")]
    [InlineData("items.txt", "\"低級きずぐすり\"", "\"低級き\uFFFDぐすり\"", "save the file as UTF-8")]
    [InlineData("saved.txt", " 25 | 1 | extra", " 24 | 1 | extra", "24 belongs to scene-goes-on already")]
    [InlineData("saved.txt", " 84 | 1 | kept-84", " 83 | 1 | kept-84", "83 belongs to thoughts already")]
    [InlineData("items.txt", "\"Low Potion\"", "\"Low Potion for Beginners\"", "longer than 21")]
    [InlineData("items.txt", "\"低級きずぐすり\"", "\"とても低級なきずぐすり\"", "wider than 8")]
    [InlineData("items.txt", "paralyzes 25", "paralizes 25", "there is no gear paralizes; did you mean paralyzes?")]
    [InlineData("items.txt", "both | hp |", "both | hq |", "there is no use kind hq; did you mean hp?")]
    [InlineData("skills.txt", "\"Twin Edge\"", "\"\"", "the name is missing in one language")]
    [InlineData("skills.txt", "\"敵単体を どく にする。\"", "\"\"", "first line of the description")]
    [InlineData("skills.txt", "\"敵単体を どく", "\"敵単体を #どく", "would begin a number")]
    [InlineData("skills.txt", "投げるウホ。\" | \"　　　　　　　　　　　　　　　　　　　　いりょく　小　\"", "投げるウホ。\" | \"　　　　　　　　　　　　　　　　　　　　いりょく　中　\"", "different strengths")]
    [InlineData("skills.txt", "Causes poison.\" | \"\"", "Causes poison.\" | \"Strength: E\"", "only one language gives the strength")]
    [InlineData("skills.txt", "| 5 | dark | harm |", "| 101 | dark | harm |", "costs more")]
    [InlineData("skills.txt", "| dark | harm | one |", "| dark | harn | one |", "there is no skill kind harn; did you mean harm?")]
    [InlineData("skills.txt", "| dark | harm | one |", "| dark | harm | all |", "there is no target kind all")]
    [InlineData("skills.txt", "| dark | harm | one |", "| light | harm | one |", "kind of magic differ")]
    [InlineData("skills.txt", "| lower-all |", "| lower-al |", "there is no skill effect lower-al; did you mean lower-all?")]
    [InlineData("skills.txt", "| poison | | 2 | 50 |", "| poison | | 237 | 50 |", "no effect 237 to be shown")]
    [InlineData("skills.txt", "| passive | one | | | |", "| support | one | | | |", "works by itself")]
    [InlineData("skills.txt", "| light-magic | one | | | 1 | 1 |", "| light-magic | one | | | 1 | 10 |", "no step 10")]
    [InlineData("skills.txt", "| | hand-axe |", "| | hand-ax |", "there is no item hand-ax; did you mean hand-axe?")]
    [InlineData("skills.txt", "| drain | | 5100 | hp |", "| drain | | 5100 | gold |", "gold says nothing to these effects")]
    [InlineData("skills.txt", "\"敵単体に炎でダメージをあたえる。\" | \"　", "\"敵単体に炎でダメージをあたえる。\" | \"", "after 20 letters")]
    [InlineData("skills.txt", "burning fire.\" | \"Strength: E\"", "burning fire.\" | \"Strength: A\"", "different strengths")]
    [InlineData("skills.txt", "| taught | 900 |", "| 3 | 900 |", "nobody learns this")]
    [InlineData("monsters.txt", "\"Mire Boar\"", "\"\"", "the name is missing in one language")]
    [InlineData("monsters.txt", "| 7 | 4 | two |", "| 24 | 4 | two |", "models go to 23")]
    [InlineData("monsters.txt", "| 7 | 4 | two |", "| 7 | 4 | three |", "no monster takes three cells")]
    [InlineData("monsters.txt", "| two | 6 | 600 |", "| two | 0 | 600 |", "no level 0")]
    [InlineData("monsters.txt", "| two | 6 | 600 | 100 |", "| two | 6 | 600 | -1 |", "MP is negative")]
    [InlineData("monsters.txt", "| two | 6 | 600 |", "| two | 6 | 0 |", "no hit points")]
    [InlineData("monsters.txt", "| crystal-grain |", "| crystal-grane |", "there is no item crystal-grane; did you mean crystal-grain?")]
    [InlineData("monsters.txt", "\"Wyrmvarg\"", "\"Wyrmvårg\"", "'å' in an English text")]
    [InlineData("monsters.txt", "ten-skill-points, acts-twice | nailed-wyrmvarg",
        "ten-skill-points, acts-twice | nail-wyrmvarg", "there is no line of thoughts nail-wyrmvarg")]
    [InlineData("monsters.txt", "2 | mire-boar", "3 | mire-boar", "number 2 is expected here")]
    [InlineData("monster_groups.txt", "| red-slime, moss-beetle |", "| rad-slime, moss-beetle |", "there is no monster rad-slime; did you mean red-slime")]
    [InlineData("monster_groups.txt", "| slime | 1-2 |", "| slime | 2-1 |", "2 to 1 monsters")]
    [InlineData("monster_groups.txt", "| moss-gnat 1", "| mire-boar 1", "not in the group")]
    [InlineData("monster_groups.txt", "| 2-3  | blue-boar 1", "| 1-3  | blue-boar 1", "a box cannot come alone")]
    [InlineData("monster_book.txt", "mire-boar |", "mier-boar |", "there is no monster mier-boar; did you mean mire-boar or")]
    [InlineData("monster_book.txt", "\"'I shall report this. Accurately.'\"",
        "\"'I shall report this, and everything else, down to the last comma.'\"", "longer than 54")]
    [InlineData("monsters.txt", "| 7 | 4 | two |", "| 25 | 4 | two |", "picture 25 has no chapter in monster_book.txt")]
    [InlineData("boxes.txt", "moss-lidling ", "moss-magpie ", "moss-magpie is no box")]
    [InlineData("areas.txt", "| \"Marone Cave\"", "| \"Marrone Cave\"", "there is no place Marrone Cave; did you mean Marone Cave?")]
    [InlineData("areas.txt", "| 5 | 2, 3 |", "| 5 | 2, 500 |", "there is no group 500 in monster_groups.txt")]
    [InlineData("areas.txt", "| 57, 77 |", "| 57, 177 |", "the world has no cell 57, 177")]
    [InlineData("areas.txt", "| 106, 136 |", "| 306, 136 |", "the world has no cell 306, 136")]
    [InlineData("areas.txt", "| 57, 77 |", "| |", "has a cell when it lies in the open country")]
    [InlineData("monster_skills.txt", "| level, weather, tide", "| levle, weather, tide", "there is no skill levle; did you mean level?")]
    [InlineData("monster_skills.txt", "| level, weather, tide", "| level, weather, tide, level, tide, tide", "more than five skills")]
    [InlineData("thinking.txt", "| else: attack", "| else attack", "write a moment, a colon and a deed")]
    [InlineData("thinking.txt", "| every 2 turns:", "| every 0 turns:", "there is no moment")]
    [InlineData("thinking.txt", "| else: attack", "| else: atack", "no monster can \"atack\"; did you mean attack?")]
    [InlineData("thinking.txt", "| else: attack", "| turn 1: attack", "last thought must always hold")]
    [InlineData("thinking.txt", "at 10% once: runs away", "below 10% once: runs away", "may come in the turn of somebody else")]
    [InlineData("thinking.txt", "at 10% once: runs away", "at 10%: runs away", "what is done out of turn has an end")]
    [InlineData("thinking.txt", "somebody has fallen once: says", "at least 2 stand once: says",
        "there is no moment \"at least 2 stand\" for what is done out of turn")]
    [InlineData("thinking.txt", "at 35% once: now deep-breath", "at 35% while weakened once: now deep-breath", "only for what is chosen")]
    [InlineData("thinking.txt", "「反対だ。」", "", "write says")]
    [InlineData("thinking.txt", "/ as moss-boar", "/ as moss-bore", "there is no line of thoughts moss-bore; did you mean moss-boar?")]
    [InlineData("thinking.txt", "/ as overtime-mole", "/ as blue-boar", "blue-boar thinks as moss-boar itself")]
    [InlineData("events.txt", " 3 |  38 |", " 0 |  38 |", "the maps are out of order")]
    [InlineData("events.txt", " 0 |  39 |", " 0 |  40 |", "stands here twice")]
    [InlineData("events.txt", "flag 76 >= 5", "variable 25 >= 15", "the event above takes its place")]
    [InlineData("quests.txt", "\"村人%P07\"        |", "\"村人%P08\"        |", "another follower")]
    [InlineData("quests.txt", "\"村人の%P07が", "\"村人の%P19が", "%P names nobody")]
    [InlineData("quests.txt", "\"Thief, %P09\"", "\"Thief and occasional returner of lost rings, %P09\"", "longer than 53 letters")]
    [InlineData("quests.txt", "| turquoise-hermit | 3", "| turquoise-hermit | 0", "1 to 99 monsters")]
    [InlineData("quests.txt", "| turquoise-hermit | 3", "| turquoise-hermt | 3", "there is no monster turquoise-hermt; did you mean turquoise-hermit")]
    [InlineData("quests.txt", "\"テントｘ2\"", "\"テソトｘ2\"", "no item \"テソト\"")]
    [InlineData("quests.txt", "96 | \"いまのは", "100 | \"いまのは", "the saved game has clock-hand at the place of quest 100")]
    [InlineData("quests.txt", "\"05: A", "\"06: A", "this is chapter 05")]
    [InlineData("skills.txt", "| blindness |", "| idleness |", "idleness does nothing here")]
    [InlineData("skills.txt", "| provoke | |", "| thicker-skin | |", "thicker-skin does nothing without provoke")]
    [InlineData("items.txt", "| battle | cure-sleep", "| both | cure-sleep", "cure-sleep does nothing on the field")]
    [InlineData("options.txt", "| 71 | Window", "| 65 | Window", "65 keeps another option already")]
    [InlineData("options.txt", "| 65 | On", "| 31 | On", "31 belongs to something else: new options take the places behind 71")]
    [InlineData("options.txt", "| 71 | Window", "| 256 | Window", "256 has no name in Setting")]
    [InlineData("options.txt", "| 71 | Window", "| 90 | Window", "89 is free: new options take one place after another")]
    [InlineData("options.txt", "| 71 | Window", "| 71 | Windows", "the option cannot begin with \"Windows\": it has no such value; did you mean Window?")]
    [InlineData("options.txt", "| 2 | 50", "| 2 | 500", "the option cannot begin with \"500\"")]
    [InlineData("options.txt", "\"Mini Map\"", "\"\"", "the name is missing in one language")]
    [InlineData("options.txt", "Window/Full screen", "Window", "one language has more values")]
    [InlineData("options.txt", "Stabilize/", "Stabilize for the sake of everybody/", "wider than its box")]
    [InlineData("prompts.txt", "\"Warp to {0}?\" ", " ", "both languages ask two lines")]
    [InlineData("prompts.txt", "\"Return to title\"", "", "one language has more answers")]
    [InlineData("prompts.txt", "\"Warp to {0}?\"", "\"Warp there?\"", "name is missing")]
    [InlineData("arena.txt", " 4 | \"今夜はシーフード\"", " 4 | \"今夜はカレー\"", "the same group is called")]
    [InlineData("team_effects.txt", "65 | 1 10 ", "65 | 1 15 ", "make no team")]
    [InlineData("team_effects.txt", "Magic skill damage dealt 25％", "Magic skill damage dealt 20％", "different shares")]
    [InlineData("opening.txt", " 4 | \"\"", " 4 | \"・\"", "other lines")]
    [InlineData("help_en.txt", "#010$33$ a", "#072$33$ a", "belongs to another chapter")]
    [InlineData("help_en.txt", "#004$10$@3", "#004@3$10$", "cannot be laid out")]
    [InlineData("help_en.txt", "&skills", "&skils", "no page is called skils")]
    [InlineData("help_en.txt", "#004$10$@3", "#004$410$@3", "reaches from 710")]
    [InlineData("staff_en.txt", "0 | \"　\"", "0 | \"\"", "one full-width space")]
    [InlineData("staff_en.txt", "4 | \"Tollmire\"",
        "4 | \"Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire \"",
        "wider than the screen")]
    [InlineData("staff_en.txt", "4 | \"Tollmire\"", "5 | \"Tollmire\"", "color 5")]
    public void A_slip_is_found_and_told_with_its_line(string file, string right, string wrong, string reason)
    {
        // The untouched text is kept, because the place of the slip, its line and the next free
        // number are all worked out from it.
        string text = texts[file];
        // The first match in the file is taken, so a sample must be long enough that nothing like
        // it stands further up; otherwise the slip lands in another line and a different rule may
        // answer.
        Match slip = Regex.Match(text, Blank().Replace(Regex.Escape(right), " +")); // columns may be wider
        // A failed match has index 0 and length 0, and the wrong piece would then be put in front
        // of the whole table. Stopping here tells that the table has changed and the sample must
        // follow it.
        Assert.True(slip.Success, $"{file} has no {right}");
        // Lines count from 1. With no line feed before the slip the result is 1, with three it is
        // 4. It is the line where the match begins, and it holds for the changed text too, as the
        // samples contain no line feeds.
        int line = text.AsSpan(0, slip.Index).Count('\n') + 1;

        // The next free number is one more than the highest that opens a line in the untouched
        // table, so these reasons needn't be changed when lines are added. Numbers 0, 1 and 4 give
        // 5, not the gap at 2; a table without numbers gives 1. A reason without {next} stays as
        // it is.
        reason = reason.Replace("{next}", $"{1 + Numbers().Matches(text).Select(number => int.Parse(number.Value)).DefaultIfEmpty().Max()}");

        // The length of the match is cut out, not that of the sample, since the match may have
        // taken in more spaces. The wrong piece goes in as it is written, so a column in that line
        // may become narrower than in its neighbours.
        IReadOnlyList<ContentException> faults = Faults(file, text[..slip.Index] + wrong + text[(slip.Index + slip.Length)..]);

        // One and the same fault must have the right line, file and reason. Other faults may stand
        // beside it, because one slip can break several rules or upset another table. The reason
        // need only be a part of the message, with the same upper and lower case. If nothing fits,
        // the faults that were found are printed instead.
        Assert.True(faults.Any(fault => fault.Line == line && fault.File == TableCheck.Folder + file && fault.Message.Contains(reason)),
            string.Join('\n', faults));
    }

    [Fact]
    public void A_table_without_lines_is_told_by_its_name()
    {
        // The complete printed form is compared here: folder, file, line in brackets, "error" and
        // the message. Contains lets other faults pass, which matters when other tables refer to
        // names that have just vanished.
        foreach (string file in texts.Keys)
            Assert.Contains(Faults(file, "# nothing\n"), fault => $"{fault}" == $"{TableCheck.Folder}{file}(1): error: this table has no lines");
    }

    /// <summary>Two monsters that exchange their names would be taken for each other in every saved game.</summary>
    [Fact]
    public void What_saved_games_know_by_number_keeps_it()
    {
        const string Before = "# no | name | HP\n 0 | slime | 5\n 1 | bat | 6\n 2 | mole | 7";
        // These changes are allowed: number 1 gets the new name moth while bat is gone altogether,
        // the mole gets other hit points, and number 3 is added at the end. No old name turns up
        // under another number, so nothing is reported.
        Assert.Empty(TableFamily.Moved("monsters.txt", Before, "# no | name | HP\n 0 | slime | 5\n 1 | moth | 6\n 2 | mole | 8\n 3 | owl | 8"));
        // Here bat has moved from 1 to 0 and slime from 0 to 1. Each fault names the number that
        // the monster had before, but points to the line where it stands now, and they come in the
        // order of the new lines.
        Assert.Equal(["src/game/data/monsters.txt(2): error: saved games know bat as number 1",
            "src/game/data/monsters.txt(3): error: saved games know slime as number 0"],
            TableFamily.Moved("monsters.txt", Before, "# no | name | HP\n 0 | bat | 5\n 1 | slime | 6\n 2 | mole | 7").Select(fault => $"{fault}"));
    }

    /// <summary>
    /// Goes through the tables letter by letter, so that a new text with a letter the font can't
    /// draw fails here and not on the screen.
    /// </summary>
    [Fact]
    public void The_font_has_every_letter()
    {
        // The name is compared first because loading may yield null: a font that is absent or
        // another one fails at the next line, and the loop below can rely on having the right one.
        using var font = SKTypeface.FromFile($"{AssetFolder.Find()}/{Typeface.Other}.ttf");
        Assert.Equal("BIZ UDGothic", font?.FamilyName);
        // Sorted by letter, so a failure lists them in a steady order. TryAdd keeps the first file
        // in which a letter was met, which is enough to find it.
        var missing = new SortedDictionary<char, string>();
        // Characters below the space, such as line feeds and tabs, are part of the table's form
        // and need no picture in the font.
        foreach (string file in texts.Keys)
            foreach (char letter in texts[file])
                if (letter >= ' ' && !font!.ContainsGlyph(letter)) missing.TryAdd(letter, file);
        Assert.Empty(missing);
    }

    /// <summary>
    /// Typeface.WidthOf answers without the font being asked in this test, so its figures must
    /// agree with the font file. Whoever exchanges the font has to bring the widths along.
    /// </summary>
    [Fact]
    public void Latin_letters_take_the_room_that_their_font_gives_them()
    {
        using var face = SKTypeface.FromFile($"{AssetFolder.Find()}/{Typeface.Latin}.ttf");
        // At size 1000 a width is measured in thousandths of the letter size, fine enough to
        // compare after rounding.
        using var font = new SKFont(face, 1000);
        // The printable ASCII letters from "!" to "~", 126 - 33 + 1 = 94 of them. The space lies
        // before "!" and is not compared.
        string letters = string.Concat(Enumerable.Range('!', '~' - '!' + 1).Select(letter => (char)letter));
        // WidthOf gives a share of the letter size, so 0.5 stands for 500 here. Both sides are
        // rounded to whole thousandths, which keeps tiny differences between floats from failing
        // the test. The order is that of the letters.
        Assert.Equal(font.GetGlyphWidths(letters).Select(width => MathF.Round(width)), letters.Select(letter => MathF.Round(1000 * Typeface.WidthOf(letter))));
    }
}
