namespace Tollmire.Menu;

/// <summary>Asks whether to leave a cave or a ruin by means of a thing, and leads the party out before the door.</summary>
public sealed class WayOutScreen(gameSystem game, int item) : Screen(game)
{
    readonly Question question = new(game);
    readonly Departure departure = new(game);

    public override Text Title => data.item_nam_tbl[item];
    public override bool ActsAtOnce => true;

    public override void Open() => question.Ask(new Prompt([new("外へ出ますか？", "Leave this place?")], Prompt.YesOrNo));

    public override bool HearsBack => !departure.HasBegun;

    public override void Step()
    {
        if (departure.HasBegun) departure.Step();
        else if (!question.Step()) return;
        else if (question.Answer == 0) departure.Begin(sound_id_use, () => party.TakeOne(item), hud.LeavePlace);
        else menu.kill_menu();
    }

    public override void Draw()
    {
        menu.DrawFoot();
        question.Draw();
    }
}
