namespace Tollmire.Platform;

/// <summary>What shows web pages on this computer. It tells a <see cref="WebViewObject"/> what comes of them.</summary>
public interface IWebView : IDisposable
{
    void SetMargins(int left, int top, int right, int bottom);
    void SetVisibility(bool visible);
    void LoadURL(string url);
    void ViewPageUp();
    void ViewPageDown();
}

/// <summary>A web page over the game. Before <see cref="Init"/> there is nothing that could show one, and nothing happens.</summary>
/// <param name="open">Makes the view that this computer has.</param>
public sealed class WebViewObject(Func<WebViewObject, IWebView> open) : IDisposable
{
    IWebView? webView;
    Action<string>? callback;
    Action? onFinishCallback;
    Action<int, string, string>? onFailCallback;

    /// <summary>The left and the upper margin that were set last.</summary>
    public (float X, float Y) Offset { get; private set; }

    bool visibility;

    /// <param name="cb">Hears what the page says.</param>
    /// <param name="finishcb">Hears that a page is there.</param>
    /// <param name="failcb">Hears that one is not: a code and two texts.</param>
    public void Init(Action<string>? cb, Action? finishcb = null, Action<int, string, string>? failcb = null)
    {
        Dispose();
        (callback, onFinishCallback, onFailCallback, Offset) = (cb, finishcb, failcb, default);
        webView = open(this);
    }

    public void SetMargins(int left, int top, int right, int bottom)
    {
        if (webView == null) return;
        Offset = (left, top);
        webView.SetMargins(left, top, right, bottom);
    }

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

    /// <summary>The view tells what the page says, that a page has come, or that none has.</summary>
    public void CallFromJS(string message) => callback?.Invoke(message);
    public void CallOnFinish() => onFinishCallback?.Invoke();
    public void CallOnFail() => onFailCallback?.Invoke(0, "", "");

    public void Dispose()
    {
        webView?.Dispose();
        webView = null;
    }
}
