namespace Tollmire.Title;

/// <summary>The screens around the game: its start, the title and what it leads to, the opening and the ending.</summary>
public sealed partial class TitlePhases(gameSystem game) : Subsystem(game)
{
    /// <summary>Frames of the running phase, and when a notice appeared, in seconds.</summary>
    int clock;
    double noticeSince;

    /// <summary>How far the screen is darkened, in fifths; -1 before the first fade.</summary>
    int fade;

    /// <summary>The title stands still, with its logo and its menu.</summary>
    public bool IsReady => sys.gamPha == game_phase_title_menu && logoTime == -1 && fade == 0;

    /// <summary>Runs the phase if it is one of these.</summary>
    public bool StepPhase()
    {
        switch (sys.gamPha)
        {
            case game_phase_boot: StepBoot(); break;
            case game_phase_first_notice_setup: BeginNotice(); StepNotice(); break;
            case game_phase_first_notice: StepNotice(); break;
            case game_phase_already_open: StepAlreadyOpen(); break;
            case game_phase_font_setup: StepFontSetup(); break;
            case game_phase_version: EndStartImage(); LoadLogo(); break;
            case game_phase_logo_load: LoadLogo(); break;
            case game_phase_logo: StepLogo(); break;

            case game_phase_title_setup: SetUpTitle(); SetUpTitleMenu(); StepTitle(); break;
            case game_phase_title_menu_setup: SetUpTitleMenu(); StepTitle(); break;
            case game_phase_title_menu: StepTitle(); break;

            case game_phase_over_title: StepOverTitle(); break;

            case game_phase_pictures: StepPictures(); break;
            case game_phase_clear_save: StepClearPrompt(); break;
            default: return false;
        }
        return true;
    }
}
