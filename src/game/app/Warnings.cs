// What players must know about the files in their folder. They are told once, in the window, as soon as they are on the title or walk the field.
using Tollmire.Host;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>What is wrong, what it means, and the file or folder that it is about.</summary>
    readonly record struct Warning(Text What, Text Meaning, string Path);

    /// <summary>Steps for which a warning stays in any case.</summary>
    public const int ReadingTime = 2 * FPS;

    readonly Queue<Warning> warnings = [];
    readonly HashSet<string> warned = [];

    void Warn(string name, Text what, Text meaning)
    {
        if (!warned.Add(name)) return;
        string path = Path.Combine(host.Saves.Path ?? "", name);
        warnings.Enqueue(new Warning(what, meaning, path));
        host.Machine.Report("saves " + name, $"{what.En} {meaning.En} {path}");
    }

    /// <summary>The folder was closed from the start: told before the player has done anything that would be lost.</summary>
    void WarnOfFolder()
    {
        if (host.Saves.State == FolderState.Closed)
            Warn("", new("このゲームは、なにも残せません。", "Nothing that you do will be kept."),
                new("セーブのフォルダに書きこめません。", "The game cannot write to its folder."));
    }

    static readonly Text notSaved = new("セーブできませんでした。", "The game could not be saved.");

    void WarnOfWriting()
    {
        if (host.Saves.State == FolderState.Ours)
            Warn("", notSaved, new("ディスクの空きと、このフォルダを確かめてください。", "Is the disk full, or this folder locked?"));
    }

    /// <summary>A screen has told the player by itself that his game could not be saved.</summary>
    public void ToldOfWriting()
    {
        for (int left = warnings.Count; left > 0; left--)
            if (warnings.Dequeue() is var warning && warning.What != notSaved) warnings.Enqueue(warning);
    }

    void WarnOfRecord(int num)
    {
        Text what = num switch
        {
            SystemRecord => new("せっていを読みこめません。", "Your settings cannot be read."),
            PointsRecord => new("ＴＬＰを読みこめません。", "Your Tollmire Points cannot be read."),
            AutomaticSlot + 2 => new("コンティニューのデータを読みこめません。", "The game to continue cannot be read."),
            > AutomaticSlot + 2 => new("前のゲームを読みこめません。", "The previous game cannot be read."),
            _ => new($"データ．{(char)('０' + num - 1)}を読みこめません。", $"File {num - 1} cannot be read."),
        };
        Text meaning = num is not (SystemRecord or PointsRecord) ? new("空のデータとして扱います。", "It counts as empty.")
            : IsLeftAlone(num) ? new("このファイルがあるあいだ、新しいものは残りません。", "While this file is there, no new ones are kept.")
            : new("ファイルが空なので、新しいものを残します。", "The file is empty, and new ones take its place.");
        Warn(NameOf(num), what, meaning);
    }

    /// <summary>Music of the player's own can't be played: he hears the game's.</summary>
    public void WarnOfMusic(string file, Text why) => Warn(file, new("自分の曲をながせません。", "Your own music cannot be played."), why);

    /// <summary>Opens the next warning where a notice disturbs nothing.</summary>
    void ShowWarning()
    {
        bool onField = gamPha == game_phase_field && draw.efe_draw_flg == 0 && app.scr_hensu[hensu_event_kind] == 0;
        if (menu.Top != null || !title.IsReady && !onField || !warnings.TryDequeue(out Warning warning)) return;
        script.MenuNotice(Say(warning.What), Say(warning.Meaning), Shortened(warning.Path));
        input.Blank(ReadingTime); // it never comes again: a hasty press must not take it away unread
    }

    /// <summary>Of a long path the end is seen.</summary>
    string Shortened(string path)
    {
        const int Room = 660;
        string shown = path;
        for (int cut = 1; draw.str_getWidth(shown) > Room; cut++) shown = "..." + path[cut..];
        return shown;
    }
}
