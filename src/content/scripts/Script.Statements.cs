// Statements by their first word, or by what somebody does.
using System.Text.RegularExpressions;
using Tollmire.Party;
using Tollmire.Shop;

namespace Tollmire.Content.Scripts;

public sealed partial class Script
{
    /// <summary>
    /// Upper end of the number that Hops accepts behind 'hops'; without a number it is one hop.
    /// </summary>
    const int MostHops = 9;

    /// <summary>Pixels of the screen that somebody can rise: a cell.</summary>
    const int Highest = 64;
    /// <summary>
    /// Goes into Joining for 'joins' without a team, and for 'leaves', where no team is ever read.
    /// </summary>
    const int AnyTeam = Talk.Messages.AnyTeam;
    /// <summary>
    /// Speakers with a higher number have a name plate but are refused by order, joins, leaves and
    /// rename. 'leads' has a bound of its own, CharacterRecord.Heroes.
    /// </summary>
    internal const int LastCharacter = 25;
    /// <summary>
    /// These are the last valid numbers and not counts, since the ranges given to words.Number
    /// include both ends; that is why one is taken off the number of battlefields.
    /// </summary>
    const int LastShop = 19, LastPicture = 99, LastBackground = Data.GameData.Battlefields - 1;
    const int MostAtOnce = 99;      // of one item

    /// <summary>
    /// The keys are also the words that are looked for behind a walk or a camera. Without one of
    /// them a walk gets null as its speed and the camera gets 8, which lies between the two.
    /// </summary>
    static readonly Dictionary<string, int> speeds = new() { ["slowly"] = 4, ["fast"] = 16 };
    /// <summary>
    /// The keys serve as the words that 'open' accepts, so a new entry here is enough for a new
    /// screen. 'box' must not become a key, as Verb adds it to the list and treats it separately.
    /// </summary>
    static readonly Dictionary<string, (SideMode Mode, int Parameter)> screens = new()
    {
        ["arena"] = (SideMode.Arena, 0), ["points-shop"] = (SideMode.PremiumShop, 0), ["review"] = (SideMode.Review, 0), ["lottery"] = (SideMode.Lottery, 0),
        ["job-change"] = (SideMode.Job, 0), ["exchange"] = (SideMode.Shop, (int)Trade.Exchange), ["monster-book"] = (SideMode.MonsterBook, 0),
    };
    /// <summary>
    /// The keys are what 'tint' accepts. 'off' needs no branch of its own, because it is a tint of
    /// 0 percent.
    /// </summary>
    static readonly Dictionary<string, (int Color, int Percent)> tints = new()
    {
        ["night"] = (0x101840, 45), ["dusk"] = (0x602000, 30), ["gray"] = (0x808080, 50), ["red"] = (0xA00000, 40), ["off"] = (0, 0),
    };

    /// <summary>By their number, as the tactics of the menu have them.</summary>
    public static readonly string[] Orders = ["onslaught", "balanced-strike", "pulverize", "life-watcher", "defender"];

    /// <summary>The first words of statements, for those who miss one by a letter.</summary>
    static readonly string[] statements =
    [
        "raw", "if", "else", "together", "remember", "forget", "give", "take", "quest",
        "order", "heal", "wait", "fade", "dark", "flash", "shake", "tint", "music",
        "sound", "camera", "picture", "party", "notice", "battle", "shop", "open",
        "rename", "saving", "go", "again", "stop", "ending", "title", "clear", "keep",
    ];

    /// <summary>
    /// Passes over three fields that end with a comma and captures the fourth, up to a comma or the
    /// closing bracket: in %T(a,b,c,5) that is 5.
    /// </summary>
    [GeneratedRegex(@"%T\((?:[^,)]*,){3}([^,)]*)")]
    private static partial Regex ColourOfNotice();

    /// <summary>
    /// Deed compares the second word of a line with these, and Unknown lists them as advice. A new
    /// word here also needs a branch in Action or DeedInFight; otherwise Action finds no steps and
    /// answers with the fault about walking.
    /// </summary>
    static readonly string[] actions =
        ["thinks", "walks", "stands", "faces", "hops", "rises", "shakes", "fades", "appears", "vanishes", "joins", "leaves", "leads"];

    /// <summary>
    /// Reads one line in a fixed order: speech, phrase, word of the language, and last what
    /// somebody does. It returns a list because a phrase can stand for several statements, while
    /// the other ways give one.
    /// </summary>
    List<Statement> Statement(SourceLine line)
    {
        Spot where = line.Where;
        // A line with a text is speech, except for raw and notice, which carry a text of their own
        // and are read by Verb.
        if (line.Text != null && line.First is not ("raw" or "notice")) return [Speech(line)];
        var words = new LineWords(line);
        List<Statement> made;
        // Phrases are looked up before the words of the language, so a phrase with the name of a
        // statement takes its place from there on.
        if (line.First is { } name && phrases.ContainsKey(name))
        {
            // Drops the name of the phrase, so that only the words to be filled in remain for Use.
            words.Take();
            string[] given = [.. words.Rest];
            made = Use(name, where, given);
        }
        else
        {
            // The order matters, because both methods share one position in the line. Verb takes
            // the first word even when it returns null, so Deed starts at the second word and gets
            // the first one from line.First.
            made = [Verb(line, words) ?? Deed(line, words) ?? throw Unknown(line)];
            words.End();
        }
        // Only a single If, Together or Battle may have lines below it, since these are the
        // statements whose branches read line.Block. The fault names the first indented line, not
        // the one above it.
        if (line.Block.Count > 0 && made is not [If or Together or Battle]) throw line.Block[0].Where.Fault("this line is indented, but belongs to nothing");
        return made;
    }

    /// <summary>
    /// Returns the fault instead of throwing it, so that the caller can write it behind ?? as a
    /// throw expression.
    /// </summary>
    ContentException Unknown(SourceLine line)
    {
        string[] verbs = [.. statements, .. phrases.Keys];
        // If the line has several words and begins with somebody who has a place on the map, the
        // mistake is probably in the second word, so the advice lists the actions.
        string advice = line.Words.Count > 1 && Stage.Slot(line.First!) != null
            ? $"what somebody does: {string.Join(", ", actions)}" : "LANGUAGE.md lists all statements";
        return line.Where.Fault($"nobody knows what '{string.Join(' ', line.Words)}' means{Spelling.Hint(line.First!, verbs, advice)}");
    }

    /// <summary>The lines of a block; a statement with nothing below it would quietly do nothing.</summary>
    List<Statement> Inside(SourceLine line) =>
        line.Block.Count > 0 ? Block(line.Block) : throw line.Where.Fault($"nothing belongs to this {line.First}: indent the lines below it");

    /// <summary>Statements that begin with a word of the language; null if this is none.</summary>
    Statement? Verb(SourceLine line, LineWords words)
    {
        Spot where = line.Where;
        // Taken before the switch is decided; Deed relies on this when the default branch returns
        // null.
        string verb = words.Take();
        switch (verb)
        {
            case "raw":
                string codes = line.Text?.English?[0][0] ?? throw where.Fault("write: raw \"%...%\"");
                // An odd number of signs means that a code is left open: %a%b% has three and is
                // refused.
                if (codes.Count(c => c == '%') % 2 != 0) throw where.Fault("a code begins and ends with %");
                // Without a match the group is an empty string and the check is left out. A colour
                // that is a word fails in TryParse and gets the same fault as a number that is too
                // high.
                if (ColourOfNotice().Match(codes).Groups[1].Value is not "" and var colour
                    && !(int.TryParse(colour, out int number) && number < Notice.Colours))
                    throw where.Fault($"a notice has one of the colours 0 to {Notice.Colours - 1}, not {colour}");
                return new Raw(where, codes);
            case "notice":
                return new Announcement(where, line.Text ?? throw where.Fault("write: notice \"A day later.\" 「つぎの日。」"), words.Seconds(3));
            case "if":
                // The condition has to be read first, while its words are next in line; Inside
                // then refuses an 'if' without indented lines.
                return new If(where, [new Way(ReadCondition(words), Inside(line))]);
            case "together":
                return AtOnce(where, Inside(line));
            case "remember" or "forget":
                // Both words write a fixed value, 1 or 0. The false says that the value replaces
                // the old one instead of being added to it, as in Deed.
                var (subject, index) = Remembered(words.Take(), where);
                return new Set(where, subject, index, false, verb == "remember" ? 1 : 0);
            case "give":
                // Asked before the item or the gold is read, so the word stands directly behind
                // 'give'. In a quest line it stands at the end.
                bool quiet = words.Has("quietly");
                // Gold is tried first. When SomeGold returns null it has taken no word, so Item
                // begins at the same place.
                return SomeGold(words) is { } gift ? new Gold(where, gift, quiet) : new Give(where, Item(words), Times(words), quiet);
            case "take":
                // A price is a gift below zero: 'take 50 gold' becomes Gold with -50, and with the
                // quiet flag set.
                return SomeGold(words) is { } price ? new Gold(where, -price, true) : new Take(where, Item(words), Times(words));
            case "quest":
                // The name of the quest is read before its state. Each of the four words must also
                // be a key of questStates, or the lookup fails.
                var turn = (Quest(words), questStates[words.Take("starts", "solved", "again", "unknown")]);
                return new Quests(where, [turn], words.Has("quietly"));
            case "order":
                if (!Names.Speakers.TryGetValue(words.Take(), out Speaker? member) || member.Number > LastCharacter)
                    throw where.Fault("write: order tobin life-watcher");
                // What is stored is the position in Orders, so life-watcher is 3. Another order of
                // that array would change the meaning of the values in saved games.
                return new Set(where, Subject.Variable, PartyModel.OrderOf(member.Number), false, Array.IndexOf(Orders, words.Take(Orders)));
            case "heal":
                return new Heal(where);
            case "wait":
                return new Wait(where, words.Seconds());
            case "fade":
                bool away = words.Take("in", "out") == "out", white = words.Has("white");
                return new Fade(where, away, white, words.Seconds(0.7));
            case "dark":
                return new Dark(where);
            case "flash":
                // Time turns seconds into units of a fifteenth and gives at least 1; 0.4 seconds
                // become 6.
                return new Effect(where, $"%E(18,{Time(words.Seconds(0.4))},255,0,0)%");
            case "shake":
                return new Effect(where, $"%E(7,{Time(words.Seconds(1))},0,0,0)%");
            case "tint":
                var (color, percent) = tints[words.Take(tints.Keys)];
                return new Tint(where, color, percent);
            case "music":
                return new Music(where, MusicOf(words));
            case "sound":
                return new Sound(where, SoundOf(words));
            case "camera":
                // A camera without a place is the one that goes back. It returns before a pace is
                // read, and AtOnce uses the missing place to refuse it inside of 'together'.
                if (words.Take("to", "back") == "back") return new Camera(where, null, 0);
                Place to = Spot(words);
                return new Camera(where, (to.X, to.Y), words.TakeAny(speeds.Keys) is { } pace ? speeds[pace] : 8);
            case "picture":
                // 'picture off' and 'picture 0' give the same statement.
                return new Picture(where, words.Has("off") ? 0 : words.Number(0, LastPicture));
            case "party":
                return new Followers(where, words.Take("follows", "gathers") == "follows");
            case "battle":
                return Fight(words, line.Block);
            case "shop":
                bool arms = words.Take("goods", "arms") == "arms";
                return new Shop(where, arms, words.Number(0, LastShop));
            case "open":
                string what = words.Take(["box", .. screens.Keys]);
                if (what != "box") return new Screen(where, screens[what].Mode, screens[what].Parameter);
                // Occasion sets opening while it reads the block of an 'on open' scene, so the
                // statement is refused in other scenes when the script is read, not when it is
                // played.
                return opening ? new OpenBox(where) : throw where.Fault("open box stands in a scene that begins with: on open");
            case "rename":
                string name = words.Take();
                // Tested before the speakers, with -1 in the place of a character's number.
                if (name == "anyone") return new Screen(where, SideMode.Name, -1);
                return Names.Speakers.TryGetValue(name, out Speaker? speaker) && speaker.Number <= LastCharacter
                    ? new Screen(where, SideMode.Name, speaker.Number) : throw where.Fault($"{name} has no name to change");
            case "saving":
                // The variable is a lock, so the values are the reverse of the words: 'off' writes
                // 1 and 'on' writes 0.
                return new Set(where, Subject.Variable, SavedGame.hensu_save_lock, false, words.Take("on", "off") == "off" ? 1 : 0);
            case "go":
                return Journey(words);
            case "again":
                return new AskAgain(where);
            case "stop":
                return new Stop(where);
            case "ending":
                return new Finale(where, Finale.Ending);
            case "title":
                words.Take("screen");
                return new Finale(where, Finale.Title);
            case "clear":
                words.Take("data");
                return new Raw(where, "%c(CLRSAV=0)%");
            case "keep":
                words.Take("the");
                words.Take("door");
                return new Raw(where, "%c(TKSAV=0)%");
            default:
                return null;
        }
    }

    /// <summary>'fed + 1', or what somebody does.</summary>
    Statement? Deed(SourceLine line, LineWords words)
    {
        // A sign as the second word makes the line a calculation with something remembered; only
        // without a sign is the word looked up among the actions.
        if (words.TakeAny("=", "+", "-") is { } sign)
        {
            var (subject, index) = Remembered(line.First!, line.Where);
            // Catches a second equals sign, as in 'fed + = 1', and shows the right form with the
            // number that follows: fed + 1.
            if (words.Has("=")) throw line.Where.Fault($"write: {line.First} {sign} {words.Number()}");
            int value = words.Memorable();
            // For + and - the value is added to the old one, so 'fed - 2' is stored as a relative
            // -2; with = it replaces the old one.
            return new Set(line.Where, subject, index, sign != "=", sign == "-" ? -value : value);
        }
        // DeedInFight is asked first, and Action gets the line only if that returns null.
        return words.TakeAny(actions) is { } verb ? DeedInFight(line.First!, verb, words) ?? Action(line.First!, verb, words) : null;
    }

    /// <summary>
    /// The party verbs come before the question for a figure, because who joins, leaves or leads is
    /// found among the speakers and needn't be on this map. The other verbs need a place in Stage.
    /// </summary>
    Statement Action(string name, string verb, LineWords words)
    {
        Spot where = words.Where;
        if (verb is "joins" or "leaves")
        {
            if (!Names.Speakers.TryGetValue(name, out Speaker? speaker) || speaker.Number > LastCharacter) throw where.Fault($"{name} can't be in the party");
            // Teams are counted from 1 in the script and from 0 in the statement, so 'team 1'
            // becomes 0.
            return new Joining(where, speaker.Number, verb == "joins", verb == "joins" && words.Has("team") ? words.Number(1, Teams) - 1 : AnyTeam);
        }
        if (verb == "leads")
            return Names.Speakers.TryGetValue(name, out Speaker? hero) && hero.Number < CharacterRecord.Heroes
                ? new Raw(where, $"%c(LEAD={hero.Number})%") : throw where.Fault($"{name} has no team to lead");
        if (Stage.Slot(name) == null) throw where.Fault($"{name} has no figure on this map; at the top of the file: actor {name} at x,y");
        if (verb is "appears" or "vanishes")
        {
            if (name == "hero") throw where.Fault("the hero is always there");
            // Adds only who isn't listed yet. A condition from a 'here if' line above stays, and
            // so does the Never of an actor.
            Present.TryAdd(name, Condition.Always);
            return new Presence(where, name, verb == "appears");
        }
        if (verb == "thinks")
            return name == "hero" || Stage.Things[name].Figure > 0 ? new Thinks(where, name, ThoughtOf(words))
                : throw where.Fault($"{name} has no picture, so nobody sees what he thinks");
        // From here on each verb adds to this list, and they all end in the same Move.
        var steps = new List<Step>();
        int? speed = null;
        switch (verb)
        {
            case "walks":
                if (words.Has("to"))
                {
                    Place to = Spot(words);
                    steps.Add(new StepTo(to.X, to.Y));
                }
                else steps.AddRange(WayOf(words, byte.MaxValue));
                // Read behind the way, since the pace is the last word: 'walks up 2, left 1
                // slowly'.
                speed = words.TakeAny(speeds.Keys) is { } pace ? speeds[pace] : null;
                break;
            case "stands":
                words.Take("at");
                Place at = Spot(words);
                steps.Add(new StandAt(at.X, at.Y, words.Any ? Side(words) : null));
                break;
            case "faces":
                string whom = words.Take();
                // The four sides win over names: 'left' gives 2, and anything else gives -1 and
                // must then be somebody with a place.
                int facing = Array.IndexOf(sides, whom);
                if (facing < 0 && Stage.Slot(whom) == null) throw where.Fault($"faces whom? '{whom}' has no place here");
                steps.Add(new Face(facing < 0 ? null : facing, whom));
                break;
            case "hops":
                steps.Add(new Hop(Hops(words)));
                break;
            case "rises":
                steps.Add(new Rise(words.Number(1, Highest)));
                break;
            case "shakes":
                steps.Add(new Shake(Shakes(words)));
                break;
            case "fades":
                steps.Add(new Opacity(words.Take("in", "out") == "in" ? 100 : 0));
                break;
        }
        // Only 'walks' can get here without a step, when neither 'to' nor a side follows; the
        // other verbs add one or throw. So the advice is about walking.
        if (steps.Count == 0) throw where.Fault($"write: {name} walks up 2, left 1   or: {name} walks to well");
        return new Move(where, name, steps, speed);
    }

    /// <summary>up 2, left 1</summary>
    static List<StepBy> WayOf(LineWords words, int furthest)
    {
        var way = new List<StepBy>();
        while (words.TakeAny(sides) is { } side)
        {
            // 'up 2, left 1' gives side 1 for 2 cells and side 2 for 1 cell; a side without a
            // number counts as one cell.
            way.Add(new StepBy(Array.IndexOf(sides, side), words.IsNumber() ? words.Number(1, furthest) : 1));
            if (!words.Has(",")) break;
        }
        return way;
    }

    static int Hops(LineWords words) => words.IsNumber() ? words.Number(1, MostHops) : 1;
    static int Shakes(LineWords words) => words.IsNumber() ? words.Number(1, 99) : 6;

    /// <summary>
    /// Refuses what may not run side by side and names the line of the offending part. The camera
    /// counts only with a place to go to.
    /// </summary>
    static Together AtOnce(Spot where, List<Statement> parts)
    {
        foreach (Statement part in parts)
            if (part is not (Move or Thinks or Sound or Wait or Camera { To: not null }))
                throw part.Where.Fault("together: only walks, balloons, sounds, the camera to a place, and waiting");
        if (parts.OfType<Camera>().Any() && parts.OfType<Move>().Any(move => move.Who == "hero"))
            throw where.Fault("the camera can't travel together with the hero");
        return new Together(where, parts);
    }

    Battle Fight(LineWords words, List<SourceLine> below)
    {
        int group = words.Number();
        if (!GameTables.HasMonsterGroup(group)) throw words.Where.Fault($"there is no monster group {group}");
        bool mayBeLost = false;
        // Kept apart so that the background comes first, wherever it stands in the line: 'with us
        // = 3 background 5' gives ,F=5,US=3. A second background replaces the first, while
        // settings are strung together.
        string field = "", settings = "";
        while (words.Any)
            switch (words.Take("lost", "background", "with"))
            {
                case "lost":
                    words.Take("goes");
                    words.Take("on");
                    mayBeLost = true;
                    break;
                case "background":
                    field = $",F={words.Number(0, LastBackground)}";
                    break;
                default:
                    string name = words.Take("us", "sc", "tgt", "top", "nxt", "nd", "ec", "com").ToUpperInvariant();
                    words.Take("=");
                    // US and COM take any number; the other names mean somebody in the battle and
                    // go through Fighter.
                    settings += $",{name}={(name is "US" or "COM" ? words.Number() : Fighter(words))}";
                    break;
            }
        return new Battle(words.Where, group, mayBeLost, field + settings, Moments(group, below));
    }

    /// <summary>210 to 213 are members, 220 to 223 enemies.</summary>
    static int Fighter(LineWords words) => words.Number(210, 223) is var who && who % 10 < 4 ? who
        : throw words.Where.Fault($"{who} is neither a member (210 to 213) nor an enemy (220 to 223)");

    Travel Journey(LineWords words)
    {
        words.Take("to");
        string name = words.Take();
        if (!Names.Maps.TryGetValue(name, out int number))
            throw words.Where.Fault($"no map is called '{name}'{Spelling.Hint(name, Names.Maps.Keys, SeeNames)}");
        Stage other = atlas[number] ?? throw words.Where.Fault($"there is no map {number}");
        // With no place given, or only a side, the journey ends at the entry of the other map that
        // bears this map's short name. Otherwise the place is looked up on the other map, not on
        // this one.
        Place to = !words.Any || sides.Contains(words.Peek())
            ? other.Entry(Stage.ShortName) ?? throw words.Where.Fault($"map {number} has no entry {Stage.ShortName}")
            : Spot(other, words);
        // A side at the end of the line wins over the one that belongs to the place.
        return new Travel(words.Where, number, to.X, to.Y, words.Any ? Side(words) : to.Facing);
    }

    static int? SomeGold(LineWords words)
    {
        // Looks two words ahead without taking any, so the caller can go on with an item if this
        // isn't gold.
        if (!words.IsNumber() || words.Peek(1) != "gold") return null;
        int amount = words.Number();
        words.Take();
        return amount;
    }

    /// <summary>'x2' or '2' behind an item.</summary>
    static int Times(LineWords words)
    {
        // 'x2' gives 2. A word that merely begins with x fails in TryParse and stays unread, and
        // x0 is refused by the range below.
        if (words.Peek() is ['x', .. var digits] && int.TryParse(digits, out int times))
        {
            words.Take();
            return times is > 0 and <= MostAtOnce ? times : throw words.Where.Fault($"{times} of them, but only 1 to {MostAtOnce} are possible");
        }
        if (!words.IsNumber()) return 1;
        int number = words.Number(1, MostAtOnce);
        // Catches '2 x', which would otherwise leave a stray x, and shows the right form x2.
        return words.Has("x") ? throw words.Where.Fault($"write: x{number}") : number;
    }

    /// <summary>
    /// 'off' and 'again' are matched before the names, so no piece of music can be reached under
    /// these two words.
    /// </summary>
    int MusicOf(LineWords words) => words.Take() switch
    {
        "off" => Music.Off,
        "again" => Music.Resumed,
        var name => Names.Music.TryGetValue(name, out int number) ? number
            : throw words.Where.Fault($"no music is called '{name}'{Spelling.Hint(name, Names.Music.Keys, SeeNames)}"),
    };

    /// <summary>
    /// Sounds are searched before jingles, so a name in both lists means the sound. Numbers get two
    /// digits: 7 becomes %M107% as a sound and %M207% as a jingle.
    /// </summary>
    string SoundOf(LineWords words)
    {
        string name = words.Take();
        return Names.Sounds.TryGetValue(name, out int number) ? $"%M1{number:D2}%"
            : Names.Jingles.TryGetValue(name, out number) ? $"%M2{number:D2}%"
            : throw words.Where.Fault($"no sound is called '{name}'{Spelling.Hint(name, Names.Sounds.Keys.Concat(Names.Jingles.Keys), SeeNames)}");
    }

    /// <summary>Seconds, in the unit of transitions.</summary>
    internal static int Time(double seconds) => Math.Max(1, (int)Math.Round(15 * seconds));
}
