using Tollmire.Menu;

namespace Tollmire.Battle.View;

/// <summary>
/// What a member can be told to do: six buttons at the lower right corner of the window,
/// one to flee at the upper one, and opposite to it one to do the same as before.
/// </summary>
public sealed class CommandWindow(gameSystem game) : Subsystem(game)
{
    const int Columns = 3, InGrid = 6;

    readonly Choice entries = new(game, Columns, KEY_DIR_1) { AlwaysShown = true };

    public CommandMenu Chosen => (CommandMenu)entries.Chosen;

    public void Open(CommandMenu chosen) => entries.Reset(fight.btl_esc_flg ? InGrid + 1 : InGrid, (int)chosen);

    /// <summary>True: the player has decided for the <see cref="Chosen"/> entry, which can be chosen.</summary>
    public bool Step()
    {
        // The window opens below a mouse that rests: one light is enough.
        if (input.LitAmong(KEY_DIR_1, entries.Count) is >= 0 and var lit) entries.PointAt(lit);
        return entries.Step(keys: !GoesToFleeOrBack()) && flow.Offers(Chosen);
    }

    /// <summary>The mouse rests on "Repeat": the cursor of the entries steps back.</summary>
    public bool IsAtRepeat => flow.CanRepeat && input.IsUnderMouse(KEY_DIR_SOFT2);

    /// <summary>The button to flee lies above the upper row, and so also below the lower one.</summary>
    bool GoesToFleeOrBack()
    {
        bool up = (input.joyCnt & _KEY_DIR_UP) != 0, down = (input.joyCnt & _KEY_DIR_DOWN) != 0;
        if (!fight.btl_esc_flg || up == down) return false;
        CommandMenu? to = Chosen switch
        {
            CommandMenu.Flee => up ? CommandMenu.Item : CommandMenu.Attack,
            < CommandMenu.BackOrTeams => up ? CommandMenu.Flee : null,
            _ => down ? CommandMenu.Flee : null,
        };
        if (to is not { } entry) return false;
        entries.MoveTo((int)entry);
        return true;
    }

    const int Left = 384, Top = 372, Right = 114, Down = 54, FleeLeft = 612, FleeTop = 8, RepeatLeft = 8, Letters = 20;

    /// <summary>While the party fights by itself a touch anywhere ends that, and one place says so.</summary>
    public void DrawStop()
    {
        input.PlaceScreenButton(KEY_DIR_4);
        if (!fight.btl_auto_flg_keep) return;
        input.DrawButton(NoSlot, Say("とめる", "Stop"), Left + sys.screen_ofx, Top + sys.screen_ofy, 100, 48, chosen: input.Held(KEY_DIR_4), letters: Letters);
    }

    public void Draw()
    {
        for (int entry = 0; entry < InGrid; entry++) Button(entry, Left + Right * (entry % Columns), Top + Down * (entry / Columns) + sys.screen_ofy);
        if (fight.btl_esc_flg) Button((int)CommandMenu.Flee, FleeLeft, FleeTop - sys.screen_ofy);
        if (flow.CanRepeat) DrawRepeat();
    }

    /// <summary>On a keyboard and a gamepad it has the key of the map.</summary>
    void DrawRepeat()
    {
        input.DrawButton(KEY_DIR_SOFT2, Say("もう一度", "Repeat"), RepeatLeft - sys.screen_ofx, FleeTop - sys.screen_ofy, 100, 48, letters: Letters);
        input.icase_joy_act_req(Setting.MapAction);
    }

    void Button(int entry, int x, int y)
    {
        x += sys.screen_ofx;
        bool goesBack = entry == (int)CommandMenu.BackOrTeams && flow.CanTakeBack;
        string caption = goesBack ? Say("もどる", "Return") : Say(data.btl_command_str[entry]);
        bool chosen = entries.Shows(entry) && !IsAtRepeat;
        input.DrawButton(KEY_DIR_1 + entry, caption, x, y, 100, 48, chosen, dim: !flow.Offers((CommandMenu)entry), letters: Letters);
        if (chosen) view.DrawHand(x - 22, y + 10);
    }
}
