using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>What is used outside of battles: a thing or a skill.</summary>
public interface IUse
{
    Text Name { get; }

    /// <summary>What is asked before it is used, for what is not for one member.</summary>
    Prompt? Question { get; }

    /// <summary>Who can get it: a mode of party_list_set.</summary>
    int Members { get; }

    /// <summary>It brings job points: ranks are shown instead of strength.</summary>
    bool BringsJobPoints { get; }

    /// <summary>False: there is nothing left to use.</summary>
    bool GoesOn { get; }

    /// <summary>The player may ask to use as many as help, at once.</summary>
    bool CanUseMany => false;

    /// <summary>Uses it, or <paramref name="many"/> of it. Answers what the player must be told, and nothing when he sees it.</summary>
    Text[] On(int member, bool many);
}

/// <summary>
/// Uses something as often as the player likes: on a member, whose state stands below the list, or on everybody. Its answer says that it was used.
/// </summary>
public sealed class UseScreen(gameSystem game, IUse use) : Screen<bool>(game)
{
    const int Yes = 0;

    readonly MemberPicker members = new(game, explained: true);
    readonly Question question = new(game);

    /// <summary>The open question only tells something.</summary>
    bool tells;

    /// <summary>The player wants to use as many as help.</summary>
    bool many;

    public override Text Title => use.Name;
    public override bool ActsAtOnce => true;

    public override void Open()
    {
        members.HasBeside = use.CanUseMany;
        if (use.Question == null) members.Open(use.Members);
        else question.Ask(use.Question);
    }

    public override void Step()
    {
        if (question.IsOpen)
        {
            if (question.Step()) Answer();
        }
        else if (!use.GoesOn) menu.kill_menu();
        else if (use.CanUseMany && input.Pressed(_KEY_DIR_SOFT2)) ChangeMany();
        else if (members.Step()) Use();
        else if (members.PressedBeside) ChangeMany();
    }

    void ChangeMany()
    {
        many = !many;
        snd.Play(sound_id_decide);
    }

    void Answer()
    {
        if (tells) GoOn();
        else if (question.Answer == Yes) Use();
        else menu.kill_menu();
    }

    void Use()
    {
        Text[] outcome = use.On(use.Question == null ? members.Member : -1, many);
        Result = true;
        tells = outcome.Length > 0;
        if (tells) question.Ask(new Prompt(outcome, []) { Top = 138 });
        else GoOn();
    }

    void GoOn()
    {
        tells = false;
        if (use.Question != null && use.GoesOn) question.Ask(use.Question);
    }

    public override bool Back()
    {
        if (!tells) return !members.Back();
        question.Back();
        GoOn();
        return false;
    }

    public override void Draw()
    {
        draw.Rule(8, 356);
        if (use.Question == null)
        {
            members.Draw();
            if (use.CanUseMany) DrawMany();
            using (draw.Letters(20))
                draw.Caption(many ? new Text("だれに、まとめて使いますか？", "Use as many as help on who?") : new Text("だれにつかいますか？", "Use on who?"), 360, 334);
            if (use.BringsJobPoints) menu.boxes.JobLine(members.Member, 169, 374);
            else DrawStrength(members.Member);
        }
        question.Draw();
        if (use.Question != null) menu.boxes.Party();
    }

    /// <summary>The button says what it changes to. On a keyboard and a gamepad it has the key of the map.</summary>
    void DrawMany()
    {
        input.DrawButton(KEY_DIR_SOFT2, Say(many ? new Text("単独使用", "Single Use") : new Text("限界使用", "Maximum Use")), 18, 6, 160, 48, members.IsBeside);
        input.icase_joy_act_req(Setting.MapAction);
    }

    void DrawStrength(int chr)
    {
        const int First = 374, Pitch = 28;
        menu.boxes.Amounts(menu.boxes.Of(chr), 70, First + 4, Pitch);
        for (int i = 0; i < strengths.Length; i++)
        {
            int x = 272 + 192 * (i / 2), y = First + Pitch * (i % 2);
            draw.Label(strengths[i].Name, x, draw.BesideNumber(y + 4));
            draw.draw_kazu(party.chr_para_get(chr, strengths[i].Parameter), 1, x + 140, y + 4);
        }
    }

    static readonly (Text Name, int Parameter)[] strengths =
    [
        (new("ちから", "STR"), Parameter.Str), (new("じょうぶ", "VIT"), Parameter.Vit),
        (new("すばやさ", "SPD"), Parameter.Spd), (new("かしこさ", "INT"), Parameter.Int),
    ];
}
