// What happens when a script goes wrong: its event ends, the place is told once, and the player can go on.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    /// <summary>More commands than any event needs in one frame: the script has no end.</summary>
    const int MostCommands = 100_000;

    /// <summary>What is left of them. Searches count as well, 64 bytes as one command.</summary>
    int commandsLeft;

    string? fault;
    int faultAt;

    /// <summary>Where the script goes on each frame while no event runs, -1 before it first rested.</summary>
    int restingPlace = -1;

    /// <summary>It has broken off since it last came to rest.</summary>
    bool brokeOff;

    void NoteSearch(int bytes) => commandsLeft -= bytes >> 6;

    /// <summary>Something at a place of the script can't be done: its event ends with this frame.</summary>
    public int Break(int at, string reason)
    {
        if (fault != null) return 0;
        fault = reason;
        faultAt = at;
        return 0;
    }

    /// <summary>Tells once what is wrong with a place of the script.</summary>
    public void Tell(int at, string fault)
    {
        bool common = at < commonSize;
        string name = PartName(common ? 0 : hensu[hensu_map] + 1);
        int place = common ? at : at - commonSize;
        host.Machine.Report($"{name} {place}", $"{name}, byte {place}: the script {fault}");
    }

    /// <summary>Ends the event of a script that broke off, and tells the place.</summary>
    void EndBrokenEvent()
    {
        Tell(faultAt, $"{fault}; its event ends here");
        fault = null;

        hensu[hensu_event_request] = hensu[hensu_event_kind] = 0;
        flags[flg_script_broken] = flags[flg_event_running] = 0;
        map.LeadView(false);
        talk.Forget();
        chars.ForgetSteps();
        ret_cnt = 0;
    }

    /// <summary>The script goes on where it rests between events. One that can't even rest is replaced.</summary>
    void GoOn()
    {
        if (restingPlace < 0 || brokeOff) UseStandIn();
        else scr_idx = restingPlace;
        brokeOff = true;
    }

    /// <summary>
    /// Without a script nobody is on the map, not even the hero. This one puts him there and ends every event at once,
    /// so that the player can at least open the menu, travel or load.
    /// </summary>
    void UseStandIn()
    {
        StandIn.CopyTo(scr_data);
        commonSize = StandIn.Length;
        scr_init(StandIn.Length);
    }

    static ReadOnlySpan<byte> StandIn =>
    [
        0xFF, 0xFC, 0,                                              // the map begins:
        32, 0xFC, 5, 0xFC, 3, 24, 1, 0, 0xFC, 5,                    // variable 1 is the table of people,
        32, 0xFC, 5, 0xFC, 4, 24, 15, 0, 0xFC, 5,                   // 15 that of events,
        24, 50, 1, 0xFC, 5,                                         // and 306 holds no story events
        0xFF, 0xFC, 1,                                              // an event ends:
        24, 0, 0, 0, 0, 24, 3, 0, 0, 0, 23, 36, 0, 0, 0,            // variables 0 and 3 and flag 36 are 0
        0xFF, 0xFC, 2, 0,                                           // rest until variable 0 is something else
        26, TableCode.VariableIs, 0, 0, 0, 0, 0, 0xFC, 2, 1, 0xFC, 1,
        0xFF, 0xFC, 3,                                              // the hero, and a second one who is never there
        0xFF, 1, 3, 0, 0, 0, 0, 1, 1, 0, 0, 0, 0, 0, 0, 0,
        0xFF, 0, 3, 0, 0, 0, 0, 1, 1, 0, 0, 0, 0, 0, 0, 0, TableCode.AllOn, flg_never, TableCode.End,
        0xFF, 0xFC, 4, 0xFF, 0, TableCode.End,                      // no events
        0xFF, 0xFC, 5, 0, 0,                                        // a work variable
        0xFF, 0xFC, 199, 0,
    ];

    /// <summary>The frame's step ended in good order.</summary>
    void NoteRest()
    {
        if (ret_cnt > 0 || flags[flg_event_running] != 0 || hensu[hensu_event_kind] != 0) return;
        restingPlace = scr_idx;
        brokeOff = false;
    }
}
