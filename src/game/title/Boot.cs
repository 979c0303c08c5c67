// From the first picture to the logo: settings, the notice of the first start, pictures that all screens share.
using Tollmire.App;
using Tollmire.Host;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    enum BootStep { Begin, Record, Settings, Mark, End }

    BootStep bootStep;

    /// <summary>A picture comes and goes in five steps.</summary>
    const int FadeSteps = 5;

    /// <summary>The logo on show and its frames left; on the title the frames since its logo began to appear, -1 when it is there.</summary>
    int logo, logoTime;

    void StepBoot()
    {
        input.ClearSoftKeys();
        sys.init_start_draw();
        draw.__setColor(TextColour.White);
        switch (bootStep)
        {
            case BootStep.Begin:
                sys.BusyWithNothingBut(AppFrame.Starting);
                bootStep = TakenByAnother ? BootStep.End : BootStep.Record;
                break;
            case BootStep.Record:
                sys.initRecordStore();
                bootStep = BootStep.Settings;
                break;
            case BootStep.Settings:
                bootStep = sys.ReadSettings() ? BootStep.End : BootStep.Mark;
                break;
            case BootStep.Mark:
                app.sys_save[Setting.Written] = 1;
                sys.SaveSystem();
                bootStep = BootStep.End;
                break;
            case BootStep.End:
                bootStep = BootStep.Begin;
                sys.BeginLoadingSequence(AppFrame.StartLoading);
                fade = -1;
                // The notice promises that the game saves.
                sys.GoTo(TakenByAnother ? game_phase_already_open
                    : sys.gamIniFlg2 && sys.CanSave ? game_phase_first_notice_setup : game_phase_font_setup);
                sys.HideButtons();
                SetUpController();
                break;
        }
    }

    bool TakenByAnother => host.Saves.State == FolderState.Taken;

    void SetUpController()
    {
        app.sys_save[Setting.Cabinet] = (sbyte)(input.HasCabinet ? 1 : 0);
        if (input.icade_btn_data_init_chk()) input.icade_btn_data_init();
        input.icade_joy_data_work_set();
    }

    void BeginNotice()
    {
        input._setSoftLabel(0, Caption.None);
        draw.image_ptn_set_name_png("set", ImageSlot.TitleBackground, 3);
        noticeSince = host.Clock.Seconds;
        sys.GoTo(game_phase_first_notice);
        clock = 0;
        sys.FirstStartIsTold();
    }

    /// <summary>What is told once. It stays for three seconds at least, so that a hasty tap does not take it away unread.</summary>
    void StepNotice()
    {
        const double ReadingTime = 3.0;
        const int Mark = 63;
        Text[] lines = data.shokai_msg_str;
        draw_title();
        draw.window_draw(30, 24, 660, 432, WindowStyle.Framed, 0, 100);
        draw._setColor(TextColour.Yellow);
        draw.drawStringCenter(Say(lines[0]), 360, 40);
        for (int i = 1; i < lines.Length; i++)
        {
            draw._setColor(i < lines.Length - 1 ? TextColour.White : TextColour.Gold);
            draw.drawStringCenter(Say(lines[i]), 360, 44 + 30 * (i - 1));
        }
        if (host.Clock.Seconds - noticeSince < ReadingTime) return;
        if (clock == 0)
        {
            input.PlaceScreenButton(KEY_DIR_0);
            draw.NextMark(Mark, 650, 426);
            if (input.Pressed(_KEY_DIR_0 | _KEY_DIR_SELECT)) clock = FadeSteps;
        }
        if (clock == 0) return;
        draw.Darken(FadeSteps - clock);
        if (--clock == 0) sys.GoTo(game_phase_font_setup);
    }

    void StepFontSetup()
    {
        const int FieldSheets = 128;
        if (fade == 0) sys.char_font_set(FieldSheets);
        if (++fade == FadeSteps)
        {
            sys.GoTo(game_phase_version);
            return;
        }
        sys.init_start_draw();
        draw.Darken(noticeSince > 0 ? FadeSteps : fade); // the notice has gone into the dark
    }

    void EndStartImage()
    {
        input._setSoftLabel(0, Caption.None);
        logo = 0;
        sys.init_start_end();
    }

    void LoadLogo()
    {
        draw.image_ptn_set_name_png("set", ImageSlot.Logo, data.logo_img_tbl[logo]);
        logoTime = data.logo_cnt_tim[logo];
        fade = FadeSteps;
        sys.GoTo(game_phase_logo);
    }

    void StepLogo()
    {
        draw.FillScreen(0xFFFFFFFF);
        draw.BackgroundLogo(draw.all_img[ImageSlot.Logo]);
        draw.Darken(fade);
        if (logoTime == data.logo_cnt_tim[logo]) LoadLastingModels();
        input.PlaceScreenButton(KEY_DIR_0);
        if (fade == 0 && input.Pressed(_KEY_DIR_0 | _KEY_DIR_SELECT)) logoTime = FadeSteps;
        if (--logoTime < FadeSteps) fade++;
        else if (fade > 0) fade--;
        if (logoTime > 0) return;

        sys.GoTo(data.logo_pha_chg[logo++]);
        draw.FillBlack();
    }

    /// <summary>As many heroes as the player chose keep their battle models from here on, and battles begin sooner.</summary>
    void LoadLastingModels()
    {
        for (int chr = 0; chr < app.sys_save[Setting.ResidentModels]; chr++) view.LoadMember(chr);
    }
}
