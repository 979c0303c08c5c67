/*
 * Checks WebViewObject from both sides: what it passes to the view that its factory makes, and
 * what it reports through the callbacks given to Init. The first test uses a view that only takes
 * notes and makes the same requests before Init, after it and after Dispose. The second puts a
 * BrowserView behind it and reads from a headless machine which addresses were opened.
 */
using Tollmire.Host.Headless;
using Tollmire.Platform;

namespace Tollmire.Tests.Platform;

public class WebViewTests
{
    /// <summary>Writes down what is asked of it.</summary>
    sealed class Notes : IWebView
    {
        /// <summary>
        /// Keeps the order of the calls, which the test compares as a whole.
        /// </summary>
        public readonly List<string> Asked = [];
        public void SetMargins(int left, int top, int right, int bottom) => Asked.Add($"margins {left} {top} {right} {bottom}");
        public void SetVisibility(bool visible) => Asked.Add($"visible {visible}");
        public void LoadURL(string url) => Asked.Add(url);
        public void ViewPageUp() => Asked.Add("up");
        public void ViewPageDown() => Asked.Add("down");
        public void Dispose() => Asked.Add("gone");
    }

    [Fact]
    public void Nothing_happens_before_there_is_a_view_and_everything_reaches_it_then()
    {
        var notes = new Notes();
        var told = new List<string>();
        var view = new WebViewObject(_ => notes);
        // Without a view these requests are dropped, not kept for later: the notes below hold each
        // of them once, from the second round.
        Ask();
        Assert.Equal((0, (0f, 0f), false), (notes.Asked.Count, view.Offset, view.GetVisibility()));

        view.Init(told.Add, () => told.Add("there"), (code, one, other) => told.Add($"failed {code}{one}{other}"));
        Ask();
        // The offset is the left and top margin of the four.
        Assert.Equal(((10f, 20f), true), (view.Offset, view.GetVisibility()));
        view.CallFromJS("hello");
        view.CallOnFinish();
        // Called without arguments it reports code 0 and two texts that print as nothing, hence
        // "failed 0".
        view.CallOnFail();
        view.Dispose();
        // This third round must leave no trace, so "gone" stays the last note.
        Ask();
        // EvaluateJS has no call of its own in the view; the script arrives as an address with
        // javascript: before it.
        Assert.Equal(["margins 10 20 30 40", "visible True", "https://example.org/", "javascript:x=1", "up", "down", "gone"], notes.Asked);
        Assert.Equal(["hello", "there", "failed 0"], told);

        void Ask()
        {
            view.SetMargins(10, 20, 30, 40);
            view.SetVisibility(true);
            view.LoadURL("https://example.org/");
            view.EvaluateJS("x=1");
            view.ViewPageUp();
            view.ViewPageDown();
        }
    }

    /// <summary>
    /// Only http and https open. The first address shows that blanks and shell signs do not keep a
    /// web page from opening.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/a b?c=$(reboot)", true)]
    [InlineData("http://example.org/", true)]
    [InlineData("javascript:x=1", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("mailto:somebody@example.org", false)]
    [InlineData("example.org; reboot", false)]
    [InlineData("/usr/bin/reboot", false)]
    public void The_player_s_browser_gets_web_pages_and_nothing_else(string url, bool opens)
    {
        var machine = new HeadlessMachine("en");
        string told = "";
        var view = new WebViewObject(view => new BrowserView(machine, view));
        // Init has to come before LoadURL, because it makes the view and sets the callbacks that
        // tell the outcome.
        view.Init(null, () => told = "there", (_, _, _) => told = "failed");
        view.LoadURL(url);
        // A refused address opens nothing and is still answered, with the failure callback.
        Assert.Equal((opens ? 1 : 0, opens ? "there" : "failed"), (machine.Opened.Count, told));
    }
}
