// Boxes of words, questions, and other screens that a scene opens.
using Tollmire.Shop;

namespace Tollmire.Content.Scripts;

sealed partial class SceneWriter
{
    const int Nobody = MessagePage.Nobody;  // no name plate
    const int FirstAnswer = 4000;

    /// <summary>A text; or a question, whose answers go on at 'join' and whose skips go on at 'point'.</summary>
    bool FullSay(Say say, int join, int point)
    {
        if (say.Answers.Count > 0)
        {
            if (!skippable) say.Again = Label();
            Go(say.Again);
            Mark(say.Again);
            Aim(say.Point);
        }
        if (say.Text != null) Box(say, say.Text);
        if (say.Answers.Count == 0) return true;

        byte[][] rows = [.. say.Answers.Select(Row)];
        string back = say.LastSaysNo ? $"\\C{rows.Length - 1}" : "";
        Write($"{TakeCodes()}{back}{(say.Hurried ? @"\T020" : "")}{(say.Shuffled ? @"\R" : "")}\\M{rows.Length}");
        for (int k = 0; k < rows.Length; k++)
        {
            if (k > 0) Write("\0");
            Write(rows[k]);
        }
        Write(@"\U");
        int[] ways = [.. rows.Select(_ => Label())];
        for (int k = 0; k < ways.Length; k++) Write($"\\{FirstAnswer + k}\0{Jump.To(ways[k])}\\K");
        questions.Push(say);
        bool flows = Forks(say.Where, say.Answers.Select((answer, k) => (Func<bool>)(() =>
        {
            Mark(ways[k]);
            return Full(answer.Block, join, point);
        })));
        questions.Pop();
        return flows;
    }

    byte[] Row(Answer answer) => answer.Text.In(language) is [[var line]]
        ? [.. @"\P%G0%"u8, .. Letters.Answer(line, answer.Text.Where), .. @"\P"u8] : throw answer.Text.Where.Fault("an answer has one line");

    /// <summary>
    /// The portrait, the name plate, the words. While somebody without a portrait speaks, those who have one stay; nobody sits over a picture.
    /// </summary>
    void Box(Say say, Wording text)
    {
        string face = view.Picture > 0 ? "" : say.Who == null || say.Side == "unseen" ? "%h300%" : "%h200%";
        if (say.Who is { Portrait: > 0 } who && say.Side != "unseen" && view.Picture == 0)
        {
            bool right = say.Side == null ? fights ? who.Number <= Script.LastCharacter : who.Right : say.Side == "right";
            int place = (right ? 0 : 1) + (say.Mood == Mood.Shy ? 4 : 0);
            face = $"%l{place}{who.Portrait:D2}{say.Mood.Eyes:D2}{say.Mood.Mouth:D2}%";
        }
        string first = face + $"%N{say.Who?.Number ?? Nobody:D3}%";
        foreach (List<string> lines in text.In(language))
        {
            Write(TakeCodes() + first);
            Write([.. Letters.Box(lines, text.Where), .. @"\K"u8]);
            Lines[written.Count] = text.Where;
            openBox = true;
            first = "";
        }
    }

    void Again(int label) => Slow($"%R({label})%");

    Say Question(Statement again) => questions.TryPeek(out Say? question) ? question : throw again.Where.Fault("again: but nothing was asked");

    /// <summary>A skip that ends at this statement enters here.</summary>
    void Resume(Statement statement)
    {
        if (!skippable) return;
        Go(statement.Again);
        Mark(statement.Again);
        Aim(statement.Point);
    }

    /// <summary>Nobody may skip while the scene is away, or it would happen twice or never.</summary>
    void Lock(params IEnumerable<string> together) => Code(skippable ? [.. together, "%F(137,1)%"] : [.. together]);

    void Unlock(params IReadOnlyCollection<string> together)
    {
        if (skippable) Keep([.. together, "%F(137,0)%"]);
        else if (together.Count > 0) Code(together);
    }

    /// <summary>Ends the message; the common script does its part and starts it again behind this place.</summary>
    void Leave(Statement statement, params IEnumerable<string> together)
    {
        int back = Point(statement.Where);
        Lock([.. together, $"%H({ComeBack},{back})%"]);
        Finish();
        Mark(back);
        Unlock();
    }

    /// <param name="staysDark">Nobody sees the field when it is over: with the lock the game doesn't show it by itself.</param>
    void Full(Battle battle, bool staysDark)
    {
        Resume(battle);
        string moments = string.Concat(WriteMoments(battle.Asides));
        string[] before = staysDark ? [$"%H({SavedGame.hensu_save_lock},1)%"] : [];
        string[] music = battle.StaysSilent ? [] : ["%M098%"];
        string[] after = staysDark ? [.. music, Covers(), $"%H({SavedGame.hensu_save_lock},0)%"] : music;
        Lock(view.Music == Music.Off ? before : ["%M099%", .. before]);        // silence can't be remembered
        Turn();
        Write($"\\G(G={(int)(battle.MayBeLost ? SideMode.BattleMayBeLost : SideMode.Battle)},P={battle.Group}{battle.Settings}{moments})\\K");
        view = view with { Music = battle.StaysSilent ? Music.Off : Music.Resumed };
        if (battle.MayBeLost) Leave(battle, [.. after, $"%H({Call},{CallBattleEnd})%"]);
        else Unlock(after);
    }

    /// <summary>
    /// What is said in the middle of a battle stands before it, and the scene passes over it. Gives what the battle is told of each
    /// moment: its kind, whose it is, the number, and the mark of the words.
    /// </summary>
    List<string> WriteMoments(List<Aside> moments)
    {
        if (moments.Count == 0) return [];
        int over = Label();
        Go(over);
        var (before, canBeSkipped, next, aim) = (view, skippable, following, aimed);
        (skippable, fights) = (false, true);
        var told = new List<string>();
        foreach (Aside moment in moments)
        {
            int words = Label();
            Mark(words);
            view = before with { At = new(before.At), Cover = Cover.None, Picture = 0 };
            Full(moment.Block, 0, 0);
            told.Add($",W={(int)moment.Kind},C={Aside.FirstOpponent + moment.Who},D={moment.Number},L={words}");
        }
        Mark(over);
        (view, skippable, following, aimed, fights) = (before, canBeSkipped, next, aim, false);
        return told;
    }

    void Full(Shop shop)
    {
        Resume(shop);
        Leave(shop, $"%H({ShopKind},{(shop.Arms ? 1 : 0)})%", $"%H({ShopNumber},{shop.Number})%", $"%H({Call},{CallShop})%");
    }

    void Full(Screen screen)
    {
        Resume(screen);
        Lock();
        Turn();
        Write($"\\G(G={(int)screen.Mode},P={screen.Parameter})\\K");
        Unlock();
    }
}
