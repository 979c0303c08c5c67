// What a statement becomes: in full, in brief, or only as a note of what the brief version leaves out.
using Tollmire.Data;

namespace Tollmire.Content.Scripts;

sealed partial class SceneWriter
{
    /// <summary>So many seconds a scene waits until a balloon has been seen.</summary>
    const double Seen = 1.2;

    /// <summary>What a side quest brings besides its reward. A hunt can be repeated, and brings none.</summary>
    const int PointsOfRequest = 35;

    const int LastPlace = 29;               // the map of the world shows the places where one has been, and leads to the towns among them

    /// <summary>The job that comes with a character.</summary>
    static readonly Dictionary<int, int> jobs = new()
    {
        [3] = 2, [4] = 3, [5] = 0, [6] = 5, [7] = 14, [8] = 6, [9] = 12, [10] = 10, [11] = 9, [12] = 11, [13] = 7, [14] = 4,
        [15] = 13, [16] = 1, [17] = 8, [18] = 15,
    };

    /// <summary>
    /// Writes one statement of the full version. If, Battle and questions with answers are taken
    /// out earlier, by the Full that walks a block, because they need labels or the next statement.
    /// What lasts goes through Keep, which also moves the place where a skip enters the brief
    /// version, so that a skip doesn't do it twice.
    /// </summary>
    void Full(Statement statement)
    {
        switch (statement)
        {
            case Say say: FullSay(say, 0, 0); break;
            case Set set: Full(set); break;
            case Give give: Full(give, give.Quiet); break;
            case Gold gold: Full(gold, gold.Quiet); break;
            case Quests quests: Full(quests, quests.Quiet); break;
            case Take take:
                var (group, index) = GameData.PlaceOf(take.Item);
                Keep($"%I({group},{index},{take.Count})%");
                break;
            case Joining joining: Full(joining); break;
            case Heal: Keep("%c(YAD=0)%"); break;
            case Presence someone:
                // Set looks into this list to find people who appeared before the line that allows
                // them to be here.
                if (someone.There) appeared.Add(script.Stage.Things[someone.Who]);
                Keep($"%H({presence[someone.Who]},{(someone.There ? 1 : 0)})%");
                if (!someone.There && view.Picture == 0 && script.PlateOf(someone.Who) is { Portrait: > 0 }) Code("%h300%");    // he listens no more
                Turn();
                break;
            case Followers others: KeepAlone($"%z({(others.Seen ? 0 : 1)})%"); break;
            case Raw raw: KeepAlone(raw.Codes); break;
            case Tint tint: Keep(tint.Percent == 0 ? "%c(HALF=0,0)%" : $"%c(HALF=1,{tint.Color},{tint.Percent})%"); break;
            case Music music:
                Keep($"%M0{music.Number:D2}%");
                view = view with { Music = music.Number };
                break;
            case Picture picture:
                view = view with { Picture = picture.Number };
                Keep($"%h0{picture.Number:D2}%");
                break;
            case Move move: Slow(MovesOf([move])); break;
            case Together together: Full(together); break;
            case Camera { To: var (x, y) } camera: Slow($"%m201(X{x},Y{y},S{camera.Speed})%"); break;
            case Camera:
                Slow("%m201(X255,Y255,S12)%");
                Code("%c(VLOCK=0)%");
                break;
            case Thinks thinks: Slow(CodeOf(thinks), $"%E(17,{Script.Time(Seen)},0,0,0)%"); break;
            case Announcement notice:
                Turn();
                // The time is counted in thirtieths of a second and cut to a whole number: 2.5
                // seconds give 75.
                Write($"%T(360,96,0,0,1,0,{(int)(30 * notice.Seconds)})%");
                if (notice.Text.In(language) is not [[var line]]) throw notice.Where.Fault("a notice has one line");
                Write([.. Letters.Notice(line, notice.Where), .. @"\K"u8]);
                break;
            case Wait wait: Slow($"%E(17,{Script.Time(wait.Seconds)},0,0,0)%"); break;
            case Effect effect: Slow(effect.Code); break;
            case Sound sound: Code(sound.Code); break;
            case Fade fade:
                // A fade in takes its colour from what covers the screen, so after a white fade
                // out it gives 13 + 2 = 15 even if the script doesn't say white. This must be read
                // before Note changes the cover.
                bool white = fade.White || !fade.Away && view.Cover == Cover.White;
                Slow($"%E({(fade.Away ? 14 : 13) + (white ? 2 : 0)},{Script.Time(fade.Seconds)},0,0,0)%");
                Note(fade);
                if (fade.Away) Code([Covers(fade.White), .. view.Picture == 0 ? (string[])["%h300%"] : []]);
                break;
            case Dark:
                Code(Covers());
                Note(statement);
                break;
            case Shop shop: Full(shop); break;
            case Screen screen: Full(screen); break;
            case OpenBox: Leave(statement, OpenBoxCode); break;
            case AskAgain: Again(Question(statement).Again); break;
            case Stop: Finish(); break;
            case Travel travel: Full(travel); break;
            case Finale finale:
                Keep("%H(9999,1)%", $"%H(6,{finale.Request})%");
                Finish();
                break;
            // A new kind of statement needs a case here, or must be handled by the Full that walks
            // a block.
            default: throw new InvalidOperationException($"nobody writes {statement.GetType().Name}");
        }
    }

    string CodeOf(Thinks thinks) => $"%c(FUKI={script.Stage.Slot(thinks.Who)},{(int)thinks.Picture},45)%";

    /// <summary>
    /// Gets just the statements that GivePoints marked for the brief version; for the others Note
    /// is called instead. Gifts and quests still count but are not announced, and cameras jump.
    /// </summary>
    void Brief(Statement statement)
    {
        switch (statement)
        {
            case Give give: Full(give, quiet: true); break;
            case Gold gold: Full(gold, quiet: true); break;
            case Quests quests: Full(quests, quiet: true); break;
            case Move move: Brief(move); break;
            case Together together:
                // Sounds, balloons and waits leave nothing behind, so they are dropped.
                foreach (Statement part in together.Parts.Where(part => part is Move or Camera)) Brief(part);
                break;
            case Camera { To: var (x, y) }: Slow($"%m201(X{x},Y{y},J)%"); break;
            case Camera: Code("%c(VLOCK=0)%"); break;
            // Goes to the question's own place in the brief version, where AskInFull restores the
            // screen and leads back to the full one.
            case AskAgain: Again(Question(statement).Point); break;
            case Stop:
                // The skip left the screen black, so it has to be restored before the scene ends.
                Restore();
                Finish();
                break;
            default: Full(statement); break;
        }
    }

    /// <summary>What is left out still changes what the script can know.</summary>
    void Note(Statement statement)
    {
        // A walk is run for its effect on the places, and its codes are thrown away. After a
        // skipped walk of 3 cells to the right from x 10, a later step still counts from 13.
        if (statement is Fade fade) view = view with { Cover = !fade.Away ? Cover.None : fade.White ? Cover.White : Cover.Dark };
        else if (statement is Dark) view = view with { Cover = Cover.Dark };
        else foreach (Move move in Walks(statement)) Walk(move);
    }

    void KeepAlone(string code)
    {
        Keep(code);
        Turn();
    }

    void Full(Set set)
    {
        bool variable = set.Subject == Subject.Variable;
        // The key has the form used in the conditions of the stage, such as f120 for flag 120. If
        // somebody who appeared earlier in this scene is allowed from exactly this value on, the
        // script has the two lines in the wrong order.
        string turn = $"{(variable ? 'v' : 'f')}{set.Index}";
        if (appeared.Find(thing => thing.Placed.When.Any(when => when.Key == turn && when.Word == "from" && when.Value == set.Value)) is { } early)
            throw set.Where.Fault($"only this line lets {early.Name} be here; write it before: {early.Name} appears");
        // For a protected number the unlocking code goes first, in the same Keep: flag 30 set to 1
        // becomes %H(9999,1)% and then %F(30,1)%.
        bool open = variable ? set.Index is >= 18 and <= 268 : set.Index is 27 or >= 53 and <= 599;
        string code = $"%{(variable ? set.Adds ? 'A' : 'H' : set.Adds ? 'f' : 'F')}({set.Index},{set.Value})%";
        Keep(open ? [code] : ["%H(9999,1)%", code]);                // the others are protected
    }

    void Full(Give give, bool quiet)
    {
        var (group, index) = GameData.PlaceOf(give.Item);
        string code = $"%i({group},{index},{give.Count})%";
        if (quiet)
        {
            Keep(code);
            return;
        }
        Keep(code, "%M212%");
        Turn();
        Say(give.Count == 1 ? script.Use("received", give.Where) : script.Use("received_many", give.Where, $"{give.Count}"));
    }

    void Full(Gold gold, bool quiet)
    {
        string code = $"%y({gold.Amount})%";
        Keep(quiet ? [code] : [code, "%M212%"]);
        if (!quiet) Say(script.Use("received_gold", gold.Where, $"{gold.Amount}"));
    }

    void Full(Quests quests, bool quiet)
    {
        foreach (var (quest, state) in quests.Turns)
        {
            Full(new Set(quests.Where, Subject.Flag, Script.FirstQuest + quest, false, state));
            // A hunt can be taken again, so its felled flag is cleared at the start; otherwise the
            // last kill would still count.
            if (state == Quests.Running && GameTables.Hunts.ContainsKey(quest)) Full(new Set(quests.Where, Subject.Flag, Script.Felled(quest), false, 0));
        }
        // Two solved requests that are not hunts give 2 * 35 = 70. The points are paid even when
        // quiet.
        int points = PointsOfRequest * quests.Turns.Count(turn =>
            turn.State == Quests.Solved && turn.Quest >= GameData.FirstRequest && !GameTables.Hunts.ContainsKey(turn.Quest));
        if (points > 0) Keep($"%c(KP_ADD={points})%");
        List<Wording> lines = [.. quests.Turns.Where(turn => !quiet && turn.State is Quests.Running or Quests.Solved)
            .Select(turn => Notice(turn.Quest, turn.State == Quests.Solved, quests.Where))];
        // Without lines there is no sound and no box: when quiet, or when no quest begins or ends.
        if (lines.Count == 0) return;
        if (points > 0) lines.Add(Phrase("quest_pays", quests.Where, new Text(Script.Wide($"{points}"), $"{points}")));
        Code("%M212%");
        Turn();
        FullSay(new Say(quests.Where, null, Mood.Neutral, null, Wording.InOneBox(lines), []), 0, 0);
    }

    Wording Notice(int quest, bool solved, Spot where) => Phrase(solved ? "quest_ends" : "quest_begins", where, Named(GameTables.Quests[quest]));

    /// <summary>
    /// The phrase must begin with a Say that has a text, for just that first statement is used.
    /// </summary>
    Wording Phrase(string name, Spot where, Text given) => ((Say)script.Use(name, where, [given])[0]).Text!;

    /// <summary>In the tables %P06 is the name that character 6 bears.</summary>
    Text Named(Text title)
    {
        var (ja, en) = (Script.Wide(title.Ja).Replace(':', '：'), title.En);
        // Turns %P06 into the braced name of the speaker with number 6. The Japanese title was
        // widened before, so the mark is sought there in its wide form. If several speakers share
        // a number, the first one replaces it and the others find nothing.
        foreach (var (name, speaker) in script.Names.Speakers)
            (ja, en) = (ja.Replace(Script.Wide($"%P{speaker.Number:D2}"), $"{{{name}}}"), en.Replace($"%P{speaker.Number:D2}", $"{{{name}}}"));
        return new(ja, en);
    }

    void Say(List<Statement> notice)
    {
        foreach (Statement statement in notice) Full(statement);
    }

    void Full(Joining joining)
    {
        if (!joining.Joins)
        {
            Keep($"%c(COF_PARTY={joining.Who})%", $"%F({Script.Joined + joining.Who},0)%");
            return;
        }
        string[] welcome = [$"%c(CON_PARTY={joining.Who},{joining.Team})%", $"%F({Script.Joined + joining.Who},1)%"];
        // Job 0 is a real job, so a missing entry must be told by the lookup and not by the
        // number.
        if (!jobs.TryGetValue(joining.Who, out int job))
        {
            Keep(welcome);
            return;
        }
        Slow("%z(1)%");                                             // the others come to the hero, and step out again with the new one
        int known = Label();                                        // the job's bit is added only once
        Turn();
        // Jumps over the addition if the bit is set. Job 2 has the value 4; adding it twice would
        // give 8, which is the bit of job 3. Both ways meet at the label, so the welcome below is
        // written once for both.
        Write($"%j(HBIT=170,1,{job}:{known})%\\K");
        Code($"%A(170,{1 << job})%");
        Go(known);
        Mark(known);
        Keep([.. welcome, "%z(0)%"]);
    }

    void Full(Travel travel)
    {
        string[] visited = travel.Map is >= 1 and <= LastPlace ? [$"%c(MBIT={travel.Map})%"] : [];
        // The map is given twice, plainly in variable 260 and four times as large, in hexadecimal,
        // in the jump: map 12 becomes 0x30.
        Keep([.. visited, $"%H(260,{travel.Map})%", $"%t(X{travel.X},Y{travel.Y},{Turns[travel.Facing]},0x{4 * travel.Map:X})%"]);
        Finish();
    }
}
