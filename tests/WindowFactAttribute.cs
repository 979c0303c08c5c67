using System.Runtime.InteropServices;

namespace Tollmire.Tests;

/// <summary>A test that opens a real window. It is skipped where there is no screen; ./test brings one.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            Skip = "There is no screen.";
    }

    /// <summary>A library that the game itself does without.</summary>
    public string Needs
    {
        get;
        set
        {
            field = value;
            if (!NativeLibrary.TryLoad(value, out _)) Skip ??= $"There is no {value}.";
        }
    } = "";
}
