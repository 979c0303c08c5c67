/*
 * Lets the player pick a member and opens FieldSkillScreen for them. Open first finds out who has
 * a skill for the field, and the picker dims the others. Step gives its input to an open question
 * before the members, and Back undoes in the same order.
 */
using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>Skills that help outside of battles: who uses one, and which.</summary>
public sealed class SkillScreen(gameSystem game) : Screen(game)
{
    readonly MemberPicker members = new(game);
    readonly Question question = new(game);

    /// <summary>Who has learned any of them.</summary>
    readonly bool[] helps = new bool[CharacterRecord.Count];

    public override Text Title => data.main_menu_str_tbl[1];

    public override void Open()
    {
        for (int chr = 0; chr < helps.Length; chr++)
        {
            // The list lies in party and is filled for one character at a time, so its length must
            // be read before the next round.
            party.use_skill_list_set(chr, FieldSkillScreen.ForField);
            helps[chr] = party.have_item_list_max > 0;
        }
        members.Open(isDim: chr => !helps[chr] || !party.CanAct(chr));
    }

    public override void Step()
    {
        if (question.IsOpen) question.Step();
        else if (members.Step())
        {
            // Asked again here, apart from the dimming, so that the player is told why a member is
            // refused.
            if (party.CanAct(members.Member)) menu.add_menu(new FieldSkillScreen(game, members.Member));
            else question.Ask(new Prompt([new("使用できる状態ではありません！", "Cannot use.")], []) { Top = 138 });
        }
    }

    /// <summary>
    /// The screen closes only when neither had anything to take back. An open question uses up the
    /// key, and the picker isn't asked then.
    /// </summary>
    public override bool Back() => !question.Back() && !members.Back();

    public override void Draw()
    {
        draw.Rule(8, 356);
        draw.Caption(new Text("スキルを使用する", "Uses a skill."), 360, 378);
        draw.Caption(new Text("キャラクターを選んでください", "Select a character."), 360, 406);
        members.Draw();
        question.Draw();
    }
}
