// Conditions: 'story >= 30 and not (has ether or quest 7 solved)'.
namespace Tollmire.Content.Scripts;

public sealed partial class Script
{
    static readonly string[] rules = ["=", "!=", "<", ">", "<=", ">=", "has"];

    /// <summary>Flags from these on: the state of a quest, a story event is done, a character has joined.</summary>
    internal const int FirstQuest = SavedGame.flg_quests, FirstEvent = SavedGame.flg_event_done;
    internal const int Joined = SavedGame.flg_joined;

    /// <summary>Variables: the last battle was lost; the chosen team; the leader of the first team, four places for each.</summary>
    const int Lost = SavedGame.hensu_lost, Team = SavedGame.hensu_current_team, TeamLeader = SavedGame.hensu_teams, PlacesInTeam = 4, Teams = 3;

    /// <summary>
    /// Two words share state 1. One accepts "running" but not "starts", so a condition can't ask
    /// for the latter.
    /// </summary>
    static readonly Dictionary<string, int> questStates = new()
    {
        ["unknown"] = 0, ["starts"] = 1, ["running"] = 1, ["solved"] = 2, ["again"] = 3,
    };

    /// <summary>The flag that counts the monsters of a hunt.</summary>
    internal static int Felled(int quest) => SavedGame.flg_hunts + quest - Data.GameData.FirstHunt;

    /// <summary>
    /// The loosest level: "or" joins what BothOf has read, so "and" binds tighter. In 'a or b and
    /// c' BothOf gives a, then b &amp; c, and the result is a | (b &amp; c). Reading stops at the
    /// first word that continues nothing, such as a closing parenthesis, and leaves it to the
    /// caller.
    /// </summary>
    Condition ReadCondition(LineWords words)
    {
        Condition left = BothOf(words);
        while (words.Has("or")) left |= BothOf(words);
        return left;
    }

    Condition BothOf(LineWords words)
    {
        Condition left = One(words);
        while (words.Has("and")) left &= One(words);
        return left;
    }

    Condition One(LineWords words)
    {
        // Negates just the next single condition: 'not a and b' is (not a) and b. To negate more
        // takes parentheses, which lead back to ReadCondition.
        if (words.Has("not")) return new Not(One(words));
        if (words.Has("("))
        {
            Condition inner = ReadCondition(words);
            words.Take(")");
            return inner;
        }
        string word = words.Take();
        switch (word)
        {
            case "has":
                int item = Item(words);
                // The number may be left out: 'has ether' tests >= 1, 'has ether 3' tests >= 3.
                return new Test(Subject.Item, item, ">=", words.IsNumber() ? words.Number() : 1);
            case "quest":
                int quest = Quest(words);
                // "hunted" asks the counter of felled monsters and not the quest's state, so it
                // holds from the needed number of kills on.
                if (!words.Has("hunted"))
                    return new Test(Subject.Flag, FirstQuest + quest, "=", questStates[words.Take("unknown", "running", "solved", "again", "hunted")]);
                return GameTables.Hunts.TryGetValue(quest, out int kills)
                    ? new Test(Subject.Flag, Felled(quest), ">=", kills)
                    : throw words.Where.Fault($"quest {quest} is no hunt; quests.txt names the monster behind its lines");
            case "event":
                int number = words.Number();
                // Refused while reading, because FirstEvent + number would otherwise test a flag
                // that belongs to something else.
                if (GameTables.Events.All(e => e.Event != number)) throw words.Where.Fault($"there is no event {number}");
                words.Take("done");
                return new Test(Subject.Flag, FirstEvent + number, "=", 1);
            case "lost":
                return new Test(Subject.Variable, Lost, "=", 1);
        }
        // A name that memory holds too is read below as the remembered value, not as the speaker.
        if (Names.Speakers.TryGetValue(word, out Speaker? speaker) && !memory.ContainsKey(word))
            return words.Take("joined", "leads") == "joined" ? new Test(Subject.Flag, Joined + speaker.Number, "=", 1)
                : Leads(speaker.Number, 0) | Leads(speaker.Number, 1) | Leads(speaker.Number, Teams - 1);
        var (subject, index) = word == "gold" ? (Subject.Gold, 0) : Remembered(word, words.Where);
        // Without a comparison the word asks for anything but zero: 'gold' alone means gold != 0.
        return words.TakeAny(rules) is { } rule ? new Test(subject, index, rule, subject == Subject.Gold ? words.Number() : words.Memorable())
            : new Test(subject, index, "!=", 0);
    }

    /// <summary>
    /// Teams count from 0. The place of the leader depends on the team, and a Test names one fixed
    /// variable, so One joins such a pair for each team. For team 2 the leader is at TeamLeader + 4
    /// * 2.
    /// </summary>
    static Condition Leads(int who, int number) =>
        new Test(Subject.Variable, Team, "=", number) & new Test(Subject.Variable, TeamLeader + PlacesInTeam * number, "=", who);

    static int Quest(LineWords words)
    {
        int quest = words.Number();
        return GameTables.Quests.ContainsKey(quest) ? quest : throw words.Where.Fault($"quests.txt has no quest {quest}");
    }

    static int Item(LineWords words)
    {
        string name = words.Take();
        return GameTables.Items.TryGetValue(name, out int item) ? item
            : throw words.Where.Fault($"no item is called '{name}'{Spelling.Hint(name, GameTables.Items.Keys, "items.txt lists them")}");
    }
}
