using Tollmire.Menu;

namespace Tollmire.Title;

/// <summary>Terms and privacy. After a player has withdrawn the consent, the page asks for it again.</summary>
sealed class TermsPage(gameSystem game, bool asks) : Screen(game)
{
    readonly Choice answer = new(game) { AlwaysShown = true };

    public override Text Title => data.terms_str[0];

    public override void Open() => answer.Reset(asks ? 1 : 0);

    public override void Step()
    {
        if (!answer.Step()) return;
        snd.Play(sound_id_decide);
        platform.RememberConsent(given: true);
        menu.kill_menu();
    }

    public override void Draw()
    {
        const int AboutLetters = 7;     // from this line on; the title has a button for them when somebody receives them
        bool letters = platform.ContactAddress != null || platform.ReviewPage != null;
        for (int i = 1; i < (letters ? data.terms_str.Length : AboutLetters); i++) draw.Caption(data.terms_str[i], 360, 40 + 34 * i);
        if (asks) answer.Button(0, Say("同意する", "Accept"), 260, 384, 200, 56);
    }
}
