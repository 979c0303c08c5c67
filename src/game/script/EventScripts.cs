namespace Tollmire.Script;

/// <summary>Event scripts: the interpreter, its triggers and the Shift-JIS table.</summary>
public sealed partial class EventScripts(gameSystem game) : Subsystem(game)
{
    short[] hensu => app.scr_hensu;
    sbyte[] flags => app.scr_flg;
}
