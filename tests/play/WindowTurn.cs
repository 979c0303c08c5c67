namespace Tollmire.Tests;

/// <summary>The library hears the events of all windows of a process at once, and tests run side by side: who opens one waits for his turn.</summary>
public sealed class WindowTurn : IDisposable
{
    static readonly SemaphoreSlim free = new(1);

    public WindowTurn() => free.Wait();
    public void Dispose() => free.Release();
}
