namespace Tollmire.Menu;

/// <summary>Goes on with a game from one of the player's three slots, or with one that "Continue" had before.</summary>
public sealed class LoadScreen(gameSystem game) : Screen(game)
{
    const int LoadOrNot = 4;

    readonly SlotPages slots = new(game, new("ロード", "Load"), new("ロードをする", "Load"));
    readonly Question question = new(game);

    public override Text Title => new("ロード", "Load");
    public override void Open() => slots.Open(gamesBefore: true);
    public override bool Back() => !question.Back();

    public override void Step()
    {
        if (question.IsOpen)
        {
            if (question.Step() && question.Answer == 0) Load();
        }
        else if (slots.Step() && slots.Saved != null) Ask();
    }

    void Ask()
    {
        snd.Play(sound_id_decide);
        var prompt = new Prompt(data, LoadOrNot, slots.Number) { Cursor = 1, Top = 138 };
        if (!title.title_jump) prompt.Lines[1] = new("注意：現在のプレイ状況は失われます！", "Warning: The current game data will be lost!");
        if (slots.IsGameBefore)
        {
            prompt.Lines[0] = new("前のゲームをロードしますか？", "Load the previous game?");
            // They change places, which is no loss for whoever shares the computer.
            if (title.title_jump || sys.KeepsItself) prompt.Lines[1] = App.AppFrame.ContinueIsKept;
        }
        question.Ask(prompt);
    }

    /// <summary>A game that can't be read any more leaves the player where he is.</summary>
    void Load()
    {
        if (sys.KeepsItself) hero.SaveBeforeLeaving(); // with what was done in the menu
        if (title.GoOnWith(slots.Slot)) return;
        sys.save_item_make();
        question.Ask(new([new("このデータは、もう読みこめません。", "This file cannot be read any more.")], []) { Top = 138 });
    }

    public override void Draw()
    {
        slots.Draw(dim: slots.Saved == null);
        question.Draw();
    }
}
