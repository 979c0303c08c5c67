/*
 * Shows the terms and, when asks is set, one button to accept them; Step then records the consent
 * and closes the menu.
 */
using Tollmire.Menu;

namespace Tollmire.Title;

/// <summary>Terms and privacy. After a player has withdrawn the consent, the page asks for it again.</summary>
sealed class TermsPage(gameSystem game, bool asks) : Screen(game)
{
    readonly Choice answer = new(game) { AlwaysShown = true };

    public override Text Title => data.terms_str[0];

    public override bool OnlyShows => !asks;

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
        // Grows by 34 before each line is drawn: the first stands at 74, the next at 108, and the
        // lines about the buttons go on from there.
        int y = 40;
        foreach (Text line in data.terms_str.AsSpan(1)) draw.Caption(line, 360, y += 34);
        if (platform.ContactAddress != null || platform.ReviewPage != null)
            foreach (Text line in data.terms_buttons_str) draw.Caption(line, 360, y += 34);
        if (asks) answer.Button(0, Say("同意する", "Accept"), 260, 384, 200, 56);
    }
}
