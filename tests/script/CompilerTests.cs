/*
 * Checks the script compiler from both ends: which scripts it refuses, with what complaint on what
 * line, and which bytes and scenes it makes of those it accepts. Most tests hand a script text to
 * the workshop and look at what comes back: complaints, compiled data by language, a proof of the
 * scenes, or the lines told while a scene is played. The scripts speak of people and things such
 * as miller, hen, guest and crate, so the expected texts hold only as long as the workshop's map
 * has them. The test of name plates does without the workshop and reads a names.txt of its own.
 */
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Tollmire.Content;
using Tollmire.Content.Scripts;

namespace Tollmire.Tests.Script;

public sealed class CompilerTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test and each row of a theory, so no test
    /// sees what another has left in the workshop, and Dispose runs after each of them.
    /// </summary>
    readonly Workshop workshop = new();
    public void Dispose() => workshop.Dispose();

    [Fact]
    public void Every_mistake_is_named_with_its_line()
    {
        const string talk = "on talk miller\n  miller ";
        (string Script, string Complaint)[] cases =
        [
            ("on talk miller\n  miller \"Hi.\"", "3: the Japanese"),
            ("on talk miller\n  miller 「やあ」", "3: the English"),
            (talk + $"\"{new string('x', 51)}\" 「やあ」", "3: English line too long by 1 half-width"),
            (talk + $"\"Hi.\" 「{new string('あ', 25)}」", "3: Japanese line too long by 2 half-width"),
            (talk + "\"1\n2\n3\n4\" 「やあ」", "3: 4 English lines in one box"),
            (talk + "\"Café\" 「やあ」", "write e"),
            (talk + "\"Hi.\" 「\U0001f600」", "3: the game has no letter"),
            (talk + "\"100%\" 「やあ」", "write '%' as a full-width letter"),
            (talk + "\"Hi\" 「Hi」", "full-width letters, please"),
            ("on talk miler\n  miller \"Hi.\" 「やあ」", "2: there is no 'miler' on this map"),
            ("on talk miller\n  wrote = 1", "3: nobody remembers 'wrote'"),
            ("on talk miller\n  give hammer", "3: no item is called 'hammer'"),
            ("on talk miller\n  miller dances", "3: nobody knows what 'miller dances' means"),
            ("on talk miller\n  fade out", "2: this scene ends in the dark"),
            ("on talk miller\n  stop\n  heal", "4: nobody ever gets here"),
            ("on talk crate\n  heal", "2: crate is a box"),
            (talk + "\"A?\" 「あ？」\n    - \"B\" 「い」\n      again", "a question has two or three answers"),
            (talk + "\"A?\" 「あ？」\n    - \"B\" 「い」\n      again\n    - \"C\" 「う」\n      again", "the player never gets free"),
            ("on talk miller\n  heal\non talk miller if story = 3\n  heal", "4: this never takes place: line 2 has no condition"),
            ("phrase dance\n  dance\non talk miller\n  dance", "3: the phrase dance uses itself"),
            ("on talk hen if story >= 10\n  heal", "2): nobody can ever get here"),
            ("on talk miller\n  if story = 3\n  heal", "3: nothing belongs to this if"),
            (talk + "\"Hi. 「やあ」\n  miller \"Ho.\" 「ほう」", "3: the English text runs on"),
            ("on talk miller\n  give low-hreb", "3: no item is called 'low-hreb'; did you mean low-herb"),
            ("on talk miller\n  raw \"%V05\"", "3: a code begins and ends with %"),
            ("on talk miller\n  raw \"%T(360,60,0,6,1,0,60)%Boo\"", "3: a notice has one of the colours 0 to 5, not 6"),
            ("on talk miller\n  notice \"One.\nTwo.\" 「一」", "3: a notice has one line"),
            ("on talk miller\n  miller thinks tee", "3: nobody thinks of 'tee'; did you mean tea?"),
            ("miller thinks tea if story = 3\nmiller thinks new if story = 4", "3: miller thinks of something already"),
            (talk + "shuffled \"Hi.\" 「やあ」", "3: shuffled: but there are no answers"),
            ("on talk miller if quest 69 hunted\n  heal", "2: quest 69 is no hunt"),
            ("on talk miller\n  battle 9999", "3: there is no monster group 9999"),
            ("on talk miller\n  battle 0 with skill = 1", "3: 'skill' can't stand here, only us, sc"),
            ("on talk miller\n  battle 0 with top = 214", "3: 214 is neither a member"),
            ("on talk miller\n  battle 155\n    when captain-isle loses 1\n      heal", "4: captain-isle isn't in this battle; did you mean captain-ilse"),
            ("on talk miller\n  battle 0\n    when slime loses 1\n      heal", "4: slime isn't in this battle; its group comes by chance"),
            ("on talk miller\n  battle 155\n    when captain-ilse at 50 percent\n      give low-herb", "in a battle: only texts"),
            ("on talk miller\n  battle 155\n    when captain-ilse at 50 percent\n      hen hops", "hen stands still in a battle"),
            ("on talk miller\n  battle 155\n    when captain-ilse at 50 percent\n      captain-ilse walks right 3", "5: 3 is no number from 1 to 2"),
            ("on talk miller\n  battle 155\n    when captain-ilse at 50 percent\n      captain-ilse walks to hen",
                "5: in a battle write: captain-ilse walks right 1"),
            ("on talk miller\n  battle 155\n    when captain-ilse at 50 percent\n      \"A?\" 「あ？」\n        - \"B\" 「い」\n        - \"C\" 「う」",
                "in a battle: only texts"),
            ("on talk miller\n  battle 155\n    when captain-ilse loses 3\n      \"Hi.\" 「やあ」", "4: 3 is no number from 1 to 2"),
            ("on talk miller\n  battle 155\n    when captain-ilse loses 1\n      captain-ilse \"Hi.\" 「やあ」\non talk hen\n  abram walks right 3",
                "5: captain-ilse has no name plate"),
            ("on talk miller\n  battle 155\n    when captain-ilse loses 1\n      captain-ilse \"Hi.\" 「やあ」\non talk hen\n  abram walks right 3",
                "7: abram has no figure on this map"),
            ("on talk miller\n  battle 155\n    heal", "4: below a battle stands what is said in it"),
            ("on talk miller\n  battle 155\n"
                + string.Concat(Enumerable.Range(5, 5).Select(round => $"    when captain-ilse in round {round}\n      \"Hi.\" 「やあ」\n")),
                "12: a battle has at most 4 moments"),
            ("on talk miller\n  give 114", "3: no item is called '114'"),
            ("on talk miller\n  give low-herb x100", "3: 100 of them"),
            ("on talk miller if event 170 done\n  heal", "2: there is no event 170"),
            ("on story 26\n  heal", "2: the table of events has no event 26 for this map"),
            ("on talk miller\n  wait 61", "3: 61 seconds"),
            ("on talk miller\n  tobin joins team 4", "3: 4 is no number from 1 to 3"),
            ("on talk miller\n  hen stands at yard 20,3", "3: yard has only 20 x 12 cells"),
            ("on talk miller\n  dance\non talk hen\n  jump", "5: nobody knows what 'jump' means"),
            ("on talk miller\n  guest appears\n  story = 10", "4: only this line lets guest be here"),
            (string.Concat(Enumerable.Range(1, 180).Select(no => $"actor clone-{no} as 60 at yard 1,1\n")), "no room for clone-1"),
            (talk + "\"—\" 「ab」\n  miller \"Ha%\" 「は」", "4: write '%'"),
        ];
        // The fragment is only searched for, so further complaints beside it do no harm, while a
        // script that passes without complaint fails here. The "is var" pattern matches whatever
        // comes and just keeps the complaints for the message. The first failing case ends the
        // test; those after it are not tried.
        foreach (var (script, wanted) in cases)
            if (workshop.Complaints(script) is var complaints && !complaints.Contains(wanted))
                Assert.Fail($"{script}\nshould be refused with \"{wanted}\", not \"{complaints}\"");
    }

    /// <summary>
    /// Silent goes by scenes, not by spoken words: miller's scene only heals and says nothing, and
    /// still he is not listed. The comparison also fixes the order of the names.
    /// </summary>
    [Fact]
    public void Whoever_has_nothing_to_say_is_missed() =>
        Assert.Equal(["hen", "guest"], workshop.Compile("on talk miller\n  heal\n")[Language.English].Script.Silent.Select(person => person.Name));

    /// <summary>
    /// Three names claim plate 30. The second, sleepy-hedda, passes beside hedda; the third, clerk,
    /// is the one fault, and its message names the first holder of the plate.
    /// </summary>
    [Fact]
    public void A_name_plate_belongs_to_one_person_who_may_have_two_faces()
    {
        using var folder = new TemporaryFolder();
        File.WriteAllText(folder["names.txt"], "speaker 30 hedda\nspeaker 30 sleepy-hedda\nspeaker 30 clerk\n");
        // Faults are gathered and thrown together, possibly nested, hence Flatten. The cast makes
        // the test fail if anything but a ContentException is among them.
        var faults = Assert.Throws<AggregateException>(() => new Names(folder.Path)).Flatten().InnerExceptions.Cast<ContentException>();
        Assert.Equal([(3, "speaker 30 is hedda")], faults.Select(fault => (fault.Line, fault.Message)));
    }

    [Fact]
    public void The_examples_of_the_description_can_be_played()
    {
        // Takes the text between fences. Singleline lets the dot run over line ends, and the lazy
        // star stops at the next fence. A block is found by a fence with nothing after it on its
        // line, so the blocks in LANGUAGE.md have to open that way.
        string[] examples =
            [.. Regex.Matches(File.ReadAllText(SourceTree.Scripts + "/LANGUAGE.md"), "```\n(.*?)```", RegexOptions.Singleline)
                .Select(match => match.Groups[1].Value)];
        // The blocks are picked by position, the first and the third, and compiled as one script.
        // Putting a new block before either of them in LANGUAGE.md changes what is tested here.
        SceneProof proof = workshop.Proof(examples[0] + examples[2], people: "");
        Assert.Empty(proof.Faults);
        Assert.Empty(proof.Unread);
    }

    /// <summary>He goes on behind a door, and comes out again.</summary>
    [Fact]
    public void Whoever_has_come_in_again_is_seen_after_a_skip() => Assert.Empty(workshop.Proof("""
        on talk miller skippable
          hero stands at yard 5,6
          hero fades out
          wait 1
          hero fades in
          hero walks down 1

        """).Faults);

    /// <summary>Saved games hold numbers of scenes and memories: the same script has to give the same bytes for ever.</summary>
    [Fact]
    public void A_question_becomes_these_bytes_and_is_listed_as_text()
    {
        // The blank line before the closing quotes gives the script its final newline, which a raw
        // string would otherwise leave off.
        var made = workshop.Compile("""
            on talk miller if gold >= 5
              miller "Do you like 3 hens?" 「めんどりは好き？」
                - "Yes" 「はい」
                  give quietly low-herb x3
                - "No" 「いいえ」
              take 5 gold

            """);
        // The listing is read back from the compiled bytes, so the fragments below show what the
        // game data says and not what the script said. They make a change visible in words where
        // the hashes would only differ.
        string listing = Listing.Of(made[Language.English].Data);
        Assert.Contains("  slot 7: image 60 facing 3 x 8 y 5 width 1 height 1, v20 < 10\n", listing);
        Assert.Contains("  event: kind 1, touched 6, parameters 11 0\n", listing);
        Assert.Contains("  gosub           <98>\n", listing);
        Assert.Contains("""
            40004:
              {others stay}{speaker 047}Do you like 3 hens?
              {back is 1}{answers 2}‹Yes›
                ‹No›{choose}
            """, listing);
        Assert.Contains("めんどりは好き？", Listing.Of(made[Language.Japanese].Data));
        // The hashes cover all the data of a language, so one changed byte anywhere fails the
        // test, even where no fragment above looks.
        Assert.Equal("d210e927de8a277d", Hash(Language.English));
        Assert.Equal("be1f393946038bfc", Hash(Language.Japanese));

        // Keeps the first 16 of the 64 hex digits, that is 8 bytes of the SHA-256.
        string Hash(Language language) => Convert.ToHexStringLower(SHA256.HashData(made[language].Data))[..16];
    }

    const string Found = "Inside: Low Potion x3.", Left = "Inside: Low Potion./Your bag is full. You close the lid again.";

    /// <summary>
    /// The crate holds three. With 97 in the bag they would make 100, and the box keeps all three
    /// instead of filling the bag up: 97 stays 97. Without the quest the scene's condition fails
    /// and the box opens by itself, so no answer is needed and -1 stands for none. In the told
    /// lines the brackets mark the chosen answer.
    /// </summary>
    [Theory]
    [InlineData("an empty bag", 0, 0, -1, Found, 3)]
    [InlineData("a full bag", 97, 0, -1, Left, 97)]
    [InlineData("opened in its scene", 0, 1, 0, "Asleep.|[Open.]   Leave.|" + Found + "|Oh.", 3)]
    [InlineData("left alone in its scene", 0, 1, 1, "Asleep.|Open.   [Leave.]", 0)]
    public void A_box_gives_what_it_holds_and_loses_nothing(string what, int held, int quest, int answer, string told, int heldThen)
    {
        // "open box" comes before miller's line, so the lines told must have the contents of the
        // box between the question and "Oh."
        const string scene = """
            on open crate if quest 83 running
              "Asleep." 「眠っている」
                - "Open." 「あける」
                  open box
                  miller "Oh." 「おや」
                - "Leave." 「やめる」

            """;
        // Two facts set the stage: how many of item 0 the hero has, and flag 483, on which "quest
        // 83 running" depends.
        var (lines, stage) = workshop.Play(scene, new Cause("open", "crate"),
            [new Fact(Subject.Item, 0, held), new Fact(Subject.Flag, 483, quest)], answer < 0 ? [] : [answer]);
        // f[660] is the number held of item 0 after the scene. The name of the row is compared
        // with itself, only so that a failure tells which row it was.
        Assert.Equal((what, told, heldThen), (what, string.Join('|', lines), stage.f[660]));
    }
}
