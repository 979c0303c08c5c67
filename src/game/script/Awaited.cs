namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>Puts the names that players gave into a text.</summary>
    public string get_pname_chg(string name) => name;
}
