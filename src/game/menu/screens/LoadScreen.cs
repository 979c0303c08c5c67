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
        bool isKept = title.title_jump || sys.KeepsItself;
        if (isKept) hero.SaveBeforeLeaving(); // with what was done in the menu
        var prompt = new Prompt(data, LoadOrNot, slots.Number) { Cursor = 1, Top = 138 };
        Text what = slots.IsGameBefore ? new("前のゲームをロードしますか？", "Load the previous game?") : prompt.Lines[0];
        Text[] warning = isKept ? [] : [new("注意：現在のプレイ状況は失われます！", "Warning: The current game data will be lost!")];
        question.Ask(prompt with { Lines = [what, .. warning, .. sys.WhatIsKept(slots.Slot)] });
    }

    /// <summary>A game that can't be read any more leaves the player where he is.</summary>
    void Load()
    {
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
