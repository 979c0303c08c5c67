// Saves the running game into one of the player's three slots.
namespace Tollmire.Menu;

/// <summary>Why the player saves: because he likes to, to keep what follows the ending, or since something he has bought must be kept.</summary>
public enum SaveFor { Himself, Ending, Purchase, Lottery }

/// <summary>Its answer is the slot that holds the game now; none when the player went back without having saved.</summary>
public sealed class SaveScreen(gameSystem game, SaveFor reason = SaveFor.Himself) : Screen<int>(game)
{
    const int SaveOrNot = 2, OverwriteOrNot = 3;

    static readonly Text eachTime = new("挑戦１回ごとにこのデータにセーブされます", "The game will be saved after every challenge.");
    static readonly Text[] lotteryNote =
    [
        new("うんだめしに１回挑戦するたびにセーブが行われます。", "Each time the Lottery is challenged, the game"),
        new("データ破損を防ぐため、うんだめし中は電源を切ったり", "will be saved. To prevent data corruption, do"),
        new("しないようお願いします。", "not turn off the computer while playing."),
    ];

    readonly SlotPages slots = new(game, new("セーブ", "Save"), new("セーブをする", "Save"));
    readonly Question question = new(game);

    /// <summary>What the open question is about.</summary>
    enum Asks { ToSave, Nothing, ToLeave }
    Asks asks;

    public override Text Title => new("セーブ", "Save");
    public override void Open() => slots.Open();

    public override void Step()
    {
        if (!question.IsOpen)
        {
            if (slots.Step()) AskToSave();
        }
        else if (question.Step()) Answer(yes: question.Answer == 0);
    }

    void AskToSave()
    {
        snd.Play(sound_id_decide);
        bool overwrites = slots.Saved != null;
        Prompt prompt = new(data, overwrites ? OverwriteOrNot : SaveOrNot, slots.Number) { Cursor = overwrites ? 1 : 0, Top = 138 };
        Ask(Asks.ToSave, reason == SaveFor.Lottery ? prompt with { Lines = [prompt.Lines[0], eachTime] } : prompt);
    }

    void Ask(Asks what, Prompt prompt)
    {
        asks = what;
        question.Ask(prompt);
    }

    void Answer(bool yes)
    {
        switch (asks)
        {
            case Asks.ToSave when yes: Save(); break;
            case Asks.ToLeave when yes: menu.kill_menu(); break;
            case Asks.Nothing when IsDone: menu.kill_menu(); break;
        }
    }

    /// <summary>A shop goes on by itself. Everybody else may look at the slots, and save into another one.</summary>
    bool IsDone => Result != null && reason is SaveFor.Purchase or SaveFor.Lottery;

    void Save()
    {
        // What was bought and could not be kept is given back: it must not be in the automatic save.
        bool saved = sys.SaveBoth(slots.Slot, together: reason == SaveFor.Purchase).Slot;
        sys.save_item_make();
        int number = slots.Slot + 1;
        if (saved) Result = slots.Slot;
        else sys.ToldOfWriting();
        Text[] lines = saved
            ? [new($"データ．{(char)('０' + number)}にセーブしました。", $"Saved to File {number}."), .. reason == SaveFor.Lottery ? lotteryNote : []]
            : [new($"データ．{(char)('０' + number)}にセーブできませんでした。", $"Cannot save to File {number}."),
                new("ディスクの空きと、セーブのフォルダを確かめてください。", "Is the disk full, or the folder of saves locked?")];
        Ask(Asks.Nothing, new(lines, []) { Top = 138 });
    }

    /// <summary>Continue has what follows the ending, too. Only where that could not be written a file is the last chance.</summary>
    public override bool Back()
    {
        if (question.Back()) return asks == Asks.Nothing && IsDone;
        if (reason != SaveFor.Ending) return true;
        Text leave = new("タイトルに戻りますか？", "Return to title?");
        Text[] lines = Result != null || sys.KeepsItself ? [leave] : [leave, App.AppFrame.LostSinceSaving];
        Ask(Asks.ToLeave, new(lines, Prompt.YesOrNo) { Cursor = Result == null ? 1 : 0 });
        return false;
    }

    public override void Draw()
    {
        slots.Draw();
        question.Draw();
    }
}
