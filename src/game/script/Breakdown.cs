// What happens when a script goes wrong: its event ends, the place is told once, and the player can go on.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>More commands than any event needs in one frame: the script has no end.</summary>
    const int MostCommands = 100_000;

    string? fault;
    int faultAt;

    /// <summary>Where the script goes on each frame while no event runs, -1 before it first rested.</summary>
    int restingPlace = -1;

    /// <summary>It has broken off since it last came to rest.</summary>
    bool brokeOff;

    int Break(int at, string reason)
    {
        if (fault != null) return 0;
        fault = reason;
        faultAt = at;
        return 0;
    }

    /// <summary>Ends the event of a script that broke off. One that can't even rest stays silent until the next map.</summary>
    void EndBrokenEvent()
    {
        bool common = faultAt < commonSize;
        string name = PartName(common ? 0 : hensu[299] + 1);
        int place = common ? faultAt : faultAt - commonSize;
        host.Machine.Report($"{name} {place}", $"{name}, byte {place}: the script {fault}; its event ends here");
        fault = null;

        hensu[0] = hensu[3] = 0;
        flags[36] = 0;
        app.scr_msg_idx = -1;
        app.scr_msg_wait = 0;
        app.ret_cnt = 0;
        app.scr_idx = brokeOff ? -1 : restingPlace;
        brokeOff = true;
    }

    /// <summary>The frame's step ended in good order.</summary>
    void NoteRest()
    {
        if (app.ret_cnt > 0 || flags[36] != 0 || hensu[3] != 0) return;
        restingPlace = app.scr_idx;
        brokeOff = false;
    }
}
