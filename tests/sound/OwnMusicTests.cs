/*
 * Starts the game on a fresh saves folder that holds a data00.bin and checks whose music is then
 * heard. Pack writes that file as a zip with one more entry, Play brings the game to its title,
 * and IsOwn tells by the clip's length whose music was loaded. The package has to be finished
 * before Play is made. For most faults a good package is packed first and the finished file is
 * spoiled afterwards.
 */
using System.IO.Compression;
using Tollmire.App;
using Tollmire.Host;

namespace Tollmire.Tests.Sounds;

/// <summary>Players put music of their own beside their saved games. What can't be played of it leaves the game's to be heard.</summary>
public sealed class OwnMusicTests : IDisposable
{
    const int Title = 0, Battle = 1;

    /// <summary>Something short stands for the player's own, so that one can tell them apart by their length.</summary>
    static readonly byte[] own = new AssetFolder(AssetFolder.Find()).Read("jin_01.ogg")!;
    static readonly double ownLength = OggLength.Seconds(own)!.Value;

    readonly TemporaryFolder saves = new();

    public void Dispose() => saves.Dispose();

    string Package => saves["data00.bin"];

    void Pack(string name, byte[] file)
    {
        // Disposal runs backwards, the entry before the archive, and the archive writes its
        // directory as it closes. So the file is whole once Pack returns and may be read or
        // overwritten.
        using var package = new ZipArchive(File.Open(Package, FileMode.OpenOrCreate), ZipArchiveMode.Update);
        using Stream entry = package.CreateEntry(name, CompressionLevel.NoCompression).Open();
        entry.Write(file);
    }

    static bool IsOwn(Play play, int no)
    {
        play.game.snd.bgm_req(no);
        return play.game.snd.audio_data[no]!.Seconds == ownLength;
    }

    [Theory]
    [InlineData("bgm_01.ogg")]
    [InlineData("my songs/BGM_01.OGG")]
    public void Each_clip_that_is_there_is_heard_and_the_games_for_all_others(string name)
    {
        Pack(name, own);
        using Play play = new Play(saves: saves.Path).ToTitle();
        Assert.True(IsOwn(play, Title));
        Assert.False(IsOwn(play, Battle));
        Assert.Contains("New Game", play.Seen);
        Assert.Equal(["data00.bin", "lock", "savedata0"], Directory.GetFileSystemEntries(saves.Path).Select(Path.GetFileName).Order());
    }

    [Theory]
    [InlineData("no zip", "It is damaged, or no zip file.")]
    [InlineData("cut", "It is damaged, or no zip file.")]
    [InlineData("folder", "It is damaged, or no zip file.")]
    [InlineData("other names", "There is no bgm_01.ogg or the like in it.")]
    [InlineData("a bit", "It is damaged.")]
    [InlineData("no ogg", "It is no Ogg Vorbis file.")]
    [InlineData("huge", "It is larger than 16 MB.")]
    public void What_cannot_be_played_is_told_once_and_the_games_is_heard(string fault, string told)
    {
        // The huge entry has 16,777,217 bytes, one more than 16 MB.
        if (fault == "folder") Directory.CreateDirectory(Package);
        else Pack(fault == "other names" ? "../title.ogg" : "bgm_01.ogg", fault == "no ogg" ? [1, 2, 3] : fault == "huge" ? new byte[(16 << 20) + 1] : own);
        if (fault == "no zip") File.WriteAllBytes(Package, own);
        // A zip ends with a record of 22 bytes that points to its directory; without the last 30
        // bytes nothing in it can be found.
        if (fault == "cut") File.WriteAllBytes(Package, File.ReadAllBytes(Package)[..^30]);
        if (fault == "a bit")
        {
            // The entry is stored uncompressed, so this offset falls within the music and the
            // directory stays readable: hence the shorter message.
            byte[] package = File.ReadAllBytes(Package);
            package[own.Length / 2] ^= 1;
            File.WriteAllBytes(Package, package);
        }

        using Play play = new Play(saves: saves.Path).ToTitle();
        Assert.Contains(told, play.Seen);
        Assert.Single(play.host.Machine.Reports.Values, report => report.Contains(told));
        Assert.True(play.game.snd.audio_data[Title]!.Seconds > ownLength);

        play.Frames(AppFrame.ReadingTime).Tap(360, 240).Frames(10);
        Assert.False(IsOwn(play, Battle) || IsOwn(play, Title));
        play.Frames(10);
        Assert.Contains("New Game", play.Seen);
    }
}
