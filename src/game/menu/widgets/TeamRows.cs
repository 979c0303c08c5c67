namespace Tollmire.Menu;

/// <summary>
/// A cursor over rows that belong to a team, and over the button below them that leads to the next team.
/// How many <paramref name="rows"/> a team has is for the screen to say. Their buttons follow each other from <paramref name="slot"/> on.
/// </summary>
public sealed class TeamRows(gameSystem game, Func<int, int> rows, int slot = KEY_DIR_0, bool explained = false) : Subsystem(game)
{
    readonly Choice entries = new(game, slot: slot, explained: explained) { Below = KEY_DIR_21 };

    public int Team { get; private set; }
    public int Chosen => entries.Chosen;
    public int Count => entries.Count;

    public void Reset(int team, int chosen = 0)
    {
        Team = team;
        entries.Reset(rows(team), chosen);
        entries.BelowWorks = party.NextTeam(team) != team;
    }

    /// <summary>True: the player has decided for the chosen row. Taps are always heard, <paramref name="keys"/> while they are for the rows.</summary>
    public bool Step(bool keys = true)
    {
        bool decided = entries.Step(keys);
        if (entries.PressedBelow && entries.BelowWorks)
        {
            snd.Play(sound_id_decide);
            Reset(party.NextTeam(Team));
        }
        return decided;
    }

    /// <summary>The cursor comes back from the button to the row that was chosen last.</summary>
    public void Return() => entries.Tap(Chosen);

    public Input.ButtonLook Window(int row, int x, int y, int width, int height) => entries.Window(row, x, y, width, height);

    /// <summary>In the left part of the band: which team this is. It can't be pressed where there is no other one.</summary>
    public void DrawButton() => entries.ButtonBelow(Say(Menus.TeamNames[Team]), 28, 308, 184, 36);
}
