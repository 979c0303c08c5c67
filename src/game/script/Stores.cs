// The guarded ways in which messages and scripted moves change the saved variables and flags.
namespace Tollmire.Script;

public sealed partial class EventScripts
{
    const int UnprotectSwitch = 9999, ConvertToTickets = 9999;

    /// <summary>What scenes write. Most flags are closed to them until they have opened them.</summary>
    public void scr_flg_set(int idx, int num)
    {
        if (idx != 27 && idx is < 53 or > 599 && !scr_unprotect_flg) return;
        if ((uint)idx >= (uint)flags.Length) return;
        flags[idx] = (sbyte)num;
        FlagWritten(idx, num);
    }

    /// <summary>What else happens when a flag of the vehicles or of the fairy is written.</summary>
    void FlagWritten(int idx, int num)
    {
        switch (idx)
        {
            case flg_take_off when num is Ride.Airship or Ride.Tub && hensu[hensu_map] <= 0: hero.Board(num); break;
            case flg_tub_parked when num == 1: flags[flg_tub_muki] = Facing.Left; break;
            case flg_followers when num != 0: chars.fairy_init(); break;
        }
    }

    /// <summary>The same for variables. Some numbers do something else.</summary>
    public void scr_hensu_set(int idx, int num)
    {
        if (idx == UnprotectSwitch) { scr_unprotect_flg = num == 1; return; }
        if (idx is < 18 or > 268 && !scr_unprotect_flg) return;
        if ((uint)idx >= (uint)hensu.Length) return;
        if (idx == hensu_spent_low && num == ConvertToTickets) { shop.TicketsForSpent(); return; }
        hensu[idx] = (short)num;
        if (hensu[hensu_story] >= 75 && app.sys_save[Setting.LateStory] == 0)
        {
            app.sys_save[Setting.LateStory] = 1;
            sys.SaveSystem();
        }
    }

    /// <summary>Marks a story event as done.</summary>
    public void flg_eve_sys_set(int eve)
    {
        if ((uint)eve <= 169 && !NeverDone(eve)) flags[flg_event_done + eve] = 1;
    }

    bool NeverDone(int eve) => Array.IndexOf(data.flg_eve_sys_set_cancel_tbl, (short)eve) >= 0;

    /// <summary>Draws a number for a flag (typ 0) or a variable, other than the excluded one; -2 excludes the value it has.</summary>
    public void flg_hen_rnd_set(int typ, int ridx, int rmax, int rnot)
    {
        if ((uint)ridx >= (uint)(typ == 0 ? flags.Length : hensu.Length)) return;
        int range = Math.Max(rmax, 1);
        int excluded = rnot == -2 ? typ == 0 ? (byte)flags[ridx] : (ushort)hensu[ridx]
            : rnot == 0 && rmax < 2 ? -1 : rnot;
        if (range == 1 && excluded == 0) return;
        int drawn;
        do drawn = sys.srnd() % range; while (drawn == excluded);
        if (typ == 0) flags[ridx] = (sbyte)drawn;
        else hensu[ridx] = (short)drawn;
    }

    /// <summary>Variable 289 draws its number when it is first read after a range was written to 257.</summary>
    public void hen_calc_chk(int idx)
    {
        if (idx != 289 || hensu[hensu_dice] == 0) return;
        hensu[hensu_drawn] = (short)(sys.srnd() % hensu[hensu_dice]);
        hensu[hensu_dice] = 0;
    }
}
