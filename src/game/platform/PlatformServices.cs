namespace Tollmire.Platform;

/// <summary>
/// The game's only door to the rest of the computer: version, review page, contact, news, vibration.
/// Every call returns at once; what cannot be opened is told to the player.
/// </summary>
public sealed partial class PlatformServices(gameSystem game) : Subsystem(game)
{
    /// <summary>The last two digits are the second and third part of the version.</summary>
    const int VersionCode = 100;

    /// <summary>Where players write reviews, and whom they write to; null while nobody publishes the game.</summary>
    public Uri? ReviewPage { get; private set; } = game.data.ReviewPage;
    public string? ContactAddress { get; private set; } = game.data.ContactAddress;

    /// <summary>The version as the option screen shows it.</summary>
    public readonly string ver_str = "Ver:" + VersionText(VersionCode);

    /// <summary>When this program was built.</summary>
    public readonly string BuildText = $"Build:{File.GetLastWriteTime(typeof(PlatformServices).Assembly.Location):yyyy/MM/dd HH:mm}";

    public string ver_str_get() => VersionText(VersionCode);

    public static string VersionText(int code) => $"{code / 100}.{code % 100 / 10}.{code % 10}";

    /// <summary>Begins a letter to the publisher in the player's own mail program. The player sends it.</summary>
    public void otoiawase_req()
    {
        string body = $"{data.ContactCode}\n{ver_str_get()}\n{Environment.OSVersion.VersionString}\n\n";
        if (ContactAddress != null && host.Machine.Open(new Uri(
            $"mailto:{ContactAddress}?subject=Tollmire&body={Uri.EscapeDataString(body)}"))) return;
        script.MenuNotice(Say("お問い合わせ先が設定されていません。", "No contact address is set for this copy."));
    }

    /// <summary>Opens the page for reviews and remembers it, in this game and in all others, when it did open.</summary>
    public void review_jump_set()
    {
        bool opened = ReviewPage != null && host.Machine.Open(ReviewPage);
        if (opened)
        {
            sys.StayBlack(frames: 3);
            if (!title.title_jump) app.scr_flg[flg_printed] = 1;
            app.sys_save[Setting.Reviewed] = 1;
            sys.SaveSystem();
            sys.SavePoints();
        }
        else script.MenuNotice(Say("レビューのページが設定されていません。", "There is no review page for this copy."));
    }

    /// <summary>Pulses still to be given to the player's hands.</summary>
    int vib_cnt;

    /// <summary>Asks for one short pulse, when the player wants any.</summary>
    public void vib_time_set()
    {
        if (app.sys_save[Setting.Vibration] != 0) vib_cnt = 1;
    }

    /// <summary>Gives the pulse that the step asked for.</summary>
    public void vib_ctrl()
    {
        if (vib_cnt < 1) return;
        host.Controls.Rumble();
        vib_cnt--;
    }
}
