namespace Tollmire.Script;

public sealed partial class EventScripts
{
    public void dialog(string bstr) { }
}
