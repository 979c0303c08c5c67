/*
 * Checks the command line, opens the desktop host and runs frames until its window is closing. The
 * exit code is 2 for wrong arguments, 1 for missing files or an unsupported platform, otherwise 0.
 */
using Tollmire;
using Tollmire.Host;
using Tollmire.Host.Desktop;

// tollmire [--cabinet] [--saves FOLDER]
bool cabinet = args is ["--cabinet", ..];
// Only a leading --cabinet is taken off; behind --saves FOLDER it makes three arguments, which are
// refused below.
string[] others = cabinet ? args[1..] : args;
if (others is not ([] or ["--saves", not ""]))
{
    DesktopMachine.Tell("usage: tollmire [--cabinet] [--saves FOLDER]");
    return 2;
}

string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
// An empty home gives null, not a folder relative to the working directory.
string? saves = others.Length == 2 ? others[1] : home.Length > 0 ? Path.Combine(home, "tollmire") : null;
try
{
    using var host = new DesktopHost(AssetFolder.Find(), saves, lettersByPlace: cabinet);
    var game = new gameSystem(host);
    game.input.HasCabinet = cabinet;
    game.sys.Start();
    game.sys.Frame();
    if (!host.Controls.PadConnected) host.Machine.Report("pad", "No gamepad is connected: mouse and keyboard play the game.");
    while (!host.Window.Closing) game.sys.Frame();
    game.sys.End();
    return 0;
}
catch (FileNotFoundException e)
{
    DesktopMachine.Tell($"The game's own files are not complete. {e.Message}");
    return 1;
}
catch (PlatformNotSupportedException e)
{
    DesktopMachine.Tell(e.Message);
    return 1;
}
