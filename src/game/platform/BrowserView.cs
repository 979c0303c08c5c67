using Tollmire.Host;

namespace Tollmire.Platform;

/// <summary>
/// On a desktop, pages open in the player's own browser. That is a window of its own, which the game neither moves nor hides,
/// and no script reaches it. Anything but a web page is refused: it could start another program.
/// </summary>
public sealed class BrowserView(IMachine machine, WebViewObject view) : IWebView
{
    public void LoadURL(string url)
    {
        bool isPage = Uri.TryCreate(url, UriKind.Absolute, out Uri? address) && address.Scheme is "https" or "http";
        if (isPage && machine.Open(address!)) view.CallOnFinish();
        else view.CallOnFail();
    }

    public void SetMargins(int left, int top, int right, int bottom) { }
    public void SetVisibility(bool visible) { }
    public void ViewPageUp() { }
    public void ViewPageDown() { }
    public void Dispose() { }
}
