// The System screen: save, load, records, options, and the way back to the title.
namespace Tollmire.Menu;

/// <summary>
/// Offers five entries, of which Save and Load can be barred. An open question takes the input
/// before the entries do, and going back closes it before the screen.
/// </summary>
public sealed class SystemScreen(gameSystem game) : Screen(game)
{
    /// <summary>
    /// The numbers are also positions in sys_menu_str_tbl and, counted from FirstIcon, in
    /// fld_menu_idx_tbl. A new order must be made in those tables too.
    /// </summary>
    const int Save = 0, Load = 1, Records = 2, Option = 3, ToTitle = 4, Count = 5, FirstIcon = 10;

    readonly Choice entries = new(game, columns: Count);
    readonly Question question = new(game);

    public override Text Title => new("システム", "System");

    public override void Open()
    {
        entries.Reset(Count);
        sys.save_item_make();
    }

    /// <summary>
    /// Draw dims by this and Step refuses by it, so what looks barred can't be chosen. Saving needs
    /// the lock at 0.
    /// </summary>
    bool CanChoose(int entry) => entry switch
    {
        Save => app.scr_hensu[hensu_save_lock] == 0,
        Load => sys.AnyGameSaved,
        _ => true,
    };

    public override bool Back() => !question.Back();

    public override void Step()
    {
        if (question.IsOpen)
        {
            // Only the first answer leads to the title; any other just ends the question.
            if (question.Step() && question.Answer == 0) sys.ReturnToTitle(frames: 20);
        }
        else if (entries.Step() && CanChoose(entries.Chosen)) Choose(entries.Chosen);
    }

    void Choose(int entry)
    {
        snd.Play(sound_id_decide);
        switch (entry)
        {
            case Save: menu.add_menu(new SaveScreen(game)); break;
            case Load: menu.add_menu(new LoadScreen(game)); break;
            case Records: menu.add_menu(new RecordsScreen(game)); break;
            case Option: menu.add_menu(new OptionScreen(game)); break;
            case ToTitle: AskToLeave(); break;
        }
    }

    /// <summary>Where the game does not save by itself, it says so.</summary>
    void AskToLeave()
    {
        const int LeavePrompt = 0;
        Prompt leave = new(data, LeavePrompt);
        // Copies the prompt with the cursor on the second answer, so that a hasty press doesn't
        // leave the game. Where a warning is needed, it follows the first line of the prompt and
        // the rest of the lines drop out.
        question.Ask(leave with { Lines = sys.KeepsItself ? leave.Lines : [leave.Lines[0], App.AppFrame.LostSinceSaving], Cursor = 1 });
    }

    public override void Draw()
    {
        for (int i = 0; i < Count; i++)
            entries.IconButton(i, data.fld_menu_idx_tbl[FirstIcon + i], data.sys_menu_str_tbl[i], 69 + 120 * i, 126, dim: !CanChoose(i));
        menu.DrawBand(Title, new("操作したい項目を選択してください", "Select an item to control."));
        menu.DrawParty();
        // Drawn last, so that it lies over the entries and the party.
        question.Draw();
    }
}
