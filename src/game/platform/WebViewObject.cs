namespace Tollmire.Platform;

/// <summary>What shows web pages for a <see cref="WebViewObject"/>.</summary>
public interface IWebView : IDisposable
{
    void LoadURL(string url);
    void SetMargins(int left, int top, int right, int bottom);
    void SetVisibility(bool visible);
    void ViewPageUp();
    void ViewPageDown();
}

/// <summary>
/// A web page beside the game. Before <see cref="Init"/> every call is ignored. The page answers through the three
/// callbacks: a message, the end of loading, and its failure.
/// </summary>
public sealed class WebViewObject(Func<IWebView> create) : IDisposable
{
    Action<string>? callback;
    Action? onFinishCallback;
    Action<int, string, string>? onFailCallback;
    IWebView? webView;
    bool visibility;

    public void Init(Action<string>? cb, Action? finishcb = null, Action<int, string, string>? failcb = null)
    {
        (callback, onFinishCallback, onFailCallback) = (cb, finishcb, failcb);
        webView?.Dispose();
        webView = create();
    }

    public void SetMargins(int left, int top, int right, int bottom) => webView?.SetMargins(left, top, right, bottom);

    public void SetVisibility(bool v)
    {
        if (webView == null) return;
        visibility = v;
        webView.SetVisibility(v);
    }

    public bool GetVisibility() => visibility;
    public void LoadURL(string url) => webView?.LoadURL(url);
    public void EvaluateJS(string js) => webView?.LoadURL("javascript:" + js);
    public void ViewPageUp() => webView?.ViewPageUp();
    public void ViewPageDown() => webView?.ViewPageDown();

    public void CallFromJS(string message) => callback?.Invoke(message);
    public void CallOnFinish(string message) => onFinishCallback?.Invoke();
    public void CallOnFail(string message) => onFailCallback?.Invoke(0, "", "");

    public void Dispose() => webView?.Dispose();
}

/// <summary>Shows pages in the player's own browser. That has margins, visibility and scripts of its own.</summary>
public sealed class BrowserView(Host.IMachine machine) : IWebView
{
    public void LoadURL(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out Uri? page) && page.Scheme is "https" or "http") machine.Open(page);
    }

    public void SetMargins(int left, int top, int right, int bottom) { }
    public void SetVisibility(bool visible) { }
    public void ViewPageUp() { }
    public void ViewPageDown() { }
    public void Dispose() { }
}
