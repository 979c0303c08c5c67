// Parameters that are raised or lowered for some rounds. A change never adds to another one: the stronger of them counts.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    const int MostRaised = 50;

    /// <summary>Frames between the words for several changes of one fighter.</summary>
    const int NextWord = 6;

    /// <summary>
    /// Changes a parameter by so many percent, if nothing speaks against it. Whoever stays weakened shows a miss, unless <paramref name="quiet"/>.
    /// </summary>
    public void para_chg_dat_set(int idx, Change mode, int percent, int wait, int most = 0, bool quiet = false)
    {
        fight.attack_hit_flg = false;
        bool down = mode >= Change.AgilityDown;
        if (MayChange(idx, mode))
        {
            ref short added = ref Added(Of(idx), mode);
            int value = down ? -Math.Min(percent, most != 0 ? most : MostLowered(idx)) : Math.Min(percent, MostRaised);
            if (down ? value < added : value > added)
            {
                added = (short)value;
                TakeChange(idx, mode, value, down);
            }
            if (mode is Change.MindUp or Change.MindDown) Of(idx).add_mdef = Of(idx).add_mnd;
        }

        if (fight.attack_hit_flg) dam_draw_req(idx, 0, (NumberKind)((int)NumberKind.AgilityUp + (int)mode), MarkTime, wait);
        else if (down && !quiet) ShowMiss(idx, wait);
    }

    /// <summary>A parameter is not raised as far as it can be.</summary>
    public bool CanRise(int idx, Change mode) => Added(Of(idx), mode) < MostRaised;

    /// <summary>Enemies whom an event sends are hardly weakened.</summary>
    int MostLowered(int idx) => IsVulnerable(idx) ? 50 : 25;

    void ShowMiss(int idx, int wait, int time = MarkTime) => dam_draw_req(idx, 0, NumberKind.Hp, time, wait);

    bool MayChange(int idx, Change mode)
    {
        Fighter target = Of(idx);
        bool down = mode >= Change.AgilityDown;
        if (Worn(idx, Gear.KeepsParameters) != 0 || down && Worn(idx, Gear.KeepsFromHarm) != 0) return false;
        if (mode == Change.AgilityDown && target.Has(Mark.SureFooted | Mark.Swift)) return false;
        if (down && IsMember(idx) && Roll() < ProtectionBy(Elf)) return false;
        return target.def != Impenetrable;
    }

    static ref short Added(Fighter fighter, Change mode)
    {
        switch ((Change)((int)mode % 4))
        {
            case Change.AgilityUp: return ref fighter.add_agl;
            case Change.StrengthUp: return ref fighter.add_str;
            case Change.DefenseUp: return ref fighter.add_def;
            default: return ref fighter.add_mnd;
        }
    }

    void TakeChange(int idx, Change mode, int value, bool down)
    {
        Fighter fighter = Of(idx);
        int parameter = (int)mode % 4;
        Ailment up = (Ailment)((int)Ailment.AgilityUp << parameter), lower = (Ailment)((int)Ailment.AgilityDown << parameter);
        fighter.stat = fighter.stat & ~(up | lower) | (value > 0 ? up : value < 0 ? lower : 0);
        fight.attack_hit_flg = true;

        // Events give back soon what they lose.
        bool soon = down && !fight.btl_esc_flg;
        stat_counter_set(idx, ChangeCounters[parameter], soon ? 2 : 5, soon ? 3 : 8);
    }

    internal static ReadOnlySpan<Timed> ChangeCounters => [Timed.Agility, Timed.Strength, Timed.Defense, Timed.Mind];

    /// <summary>Raises all four, one after the other.</summary>
    public void para_all_up_set(int idx, int dat, int wait)
    {
        for (Change mode = Change.AgilityUp; mode <= Change.MindUp; mode++, wait += NextWord) para_chg_dat_set(idx, mode, dat, wait);
    }

    /// <summary>Lowers several at once, or none: mode 1 all but the defense, 2 all but the mind, else all.</summary>
    public void para_all_down_set(int idx, int dat, int rnd, int wait, int mode)
    {
        if (Roll() >= rnd) return;
        int most = rnd == Sure ? 50 : MostLowered(idx);
        ReadOnlySpan<Change> changes = mode == 2
            ? [Change.AgilityDown, Change.StrengthDown, Change.DefenseDown]
            : [Change.AgilityDown, Change.StrengthDown, Change.MindDown, Change.DefenseDown];
        foreach (Change change in changes[..(mode == 1 ? 3 : changes.Length)])
        {
            para_chg_dat_set(idx, change, dat, wait, most);
            wait += NextWord;
        }
        fight.attack_hit_flg = true;
    }

    /// <summary>Takes back what was lowered.</summary>
    public void bad_stat_del(int idx)
    {
        Fighter fighter = Of(idx);
        (fighter.add_agl, fighter.add_str) = (Math.Max(fighter.add_agl, (short)0), Math.Max(fighter.add_str, (short)0));
        (fighter.add_def, fighter.add_mnd) = (Math.Max(fighter.add_def, (short)0), Math.Max(fighter.add_mnd, (short)0));
        fighter.stat &= ~(Ailment.AgilityDown | Ailment.StrengthDown | Ailment.DefenseDown | Ailment.MindDown);
    }
}
