/*
 * Lets the player pick a member, then opens a JobChoice for that member on top. Its answer comes
 * back to Change, which hands the job to the party, sets Result and closes this screen.
 */
using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>A companion takes up another job. Its answer is true when one has; then it closes by itself.</summary>
public sealed class JobChange(gameSystem game) : Screen<bool>(game)
{
    readonly MemberPicker members = new(game);

    public override Text Title => new("Ｊｏｂ．へんこう", "Change Job");

    public override void Open() => members.Open(Party.PartyModel.ChangeJob);

    public override void Step()
    {
        if (members.Step()) menu.add_menu(new JobChoice(game, members.Member), Change);
    }

    void Change(int? job)
    {
        // Null means that no job was chosen: the picker stays open for another try.
        if (job == null) return;
        party.TakeUpJob(members.Member, job.Value);
        Result = true;
        menu.kill_menu();
    }

    /// <summary>
    /// The picker is asked first; while it answers true, this screen stays.
    /// </summary>
    public override bool Back() => !members.Back();

    public override void Draw()
    {
        draw.Rule(8, 356);
        if (members.IsEmpty) draw.Caption(new Text("Ｊｏｂ．を変更できる仲間がいません。", "Nobody here could have another job."), 360, 392);
        else
        {
            draw.Caption(new Text("Ｊｏｂ．を変更したいキャラクターを", "Select a member who wants another job."), 360, 378);
            draw.Caption(new Text("選んでください", ""), 360, 406);
        }
        members.Draw();
    }
}
