// Healing by skills and things, and the change of teams.
using Tollmire.Battle;
using Tollmire.Party;

namespace Tollmire.Tests;

public sealed partial class Tactician
{
    void WeighHealing(int no, double price)
    {
        Skill skill = SkillOf(no);
        // Raising is worth a flat 5 less the price. In an ordinary fight a single fallen friend is
        // not offered it; there have to be two.
        if (skill.Effect is SkillEffect.Revive or SkillEffect.ReviveWhole)
            foreach (int friend in Fallen.Where(_ => IsBoss || Fallen.Count() > 1)) Offer(new(CommandMenu.Skill, no, friend), 5 - price);
        // ReviveWhole goes on from here and is weighed as healing for friends too.
        if (skill.Effect == SkillEffect.Revive) return;
        foreach (int friend in Friends.Where(friend => CanHelp(no, friend)))
        {
            double worth = skill.Effect switch
            {
                SkillEffect.CurePoison => WorthOfCure(friend, Ailment.Poison),
                SkillEffect.CureParalysis => WorthOfCure(friend, Ailment.Paralysis),
                SkillEffect.CureAll => WorthOfCure(friend, Ailment.Curable),
                _ => Reached(friend).Sum(idx => WorthOfHealing(idx, estimates.Healing(Me, no, idx))),
            };
            Offer(new(CommandMenu.Skill, no, friend), worth - 0.8 * price);
        }

        List<int> Reached(int friend) => skill.Target == TargetKind.Side ? estimates.Reached(no, friend) : [friend];
    }

    double WorthOfCure(int idx, Ailment cured)
    {
        const Ailment Bad = Ailment.Paralysis | Ailment.Sleep | Ailment.Confusion;
        // The -1 keeps a needless cure below zero. For paralysis a boss fight gives 1.4 * 1.5 =
        // 2.1, an ordinary one 0.4 * 1.5 = 0.6.
        return !Of(idx).Has(cured) ? -1 : (IsBoss ? 1.4 : 0.4) * (Of(idx).Has(cured & Bad) ? 1.5 : 0.6);
    }

    /// <summary>How whole a friend will be when those have acted who have been told what to do.</summary>
    double HealthSoon(int idx) => Math.Min(1, (Of(idx).hp + mended[idx]) / Of(idx).hp_max);

    /// <summary>The nearer somebody is to his fall, the more each HP is worth.</summary>
    double WorthOfHealing(int idx, double amount)
    {
        // HP beyond the maximum count for nothing, and what friends have been promised is already
        // in HealthSoon: at 90 percent a heal of half the maximum gains only 0.1.
        double gain = Math.Min(1 - HealthSoon(idx), amount / Of(idx).hp_max);
        // The switch belongs to HealthSoon alone and picks the last factor. Healing half the
        // maximum of somebody at 20 percent against a boss gives 0.5 * 1.2 * 11 = 6.6.
        return gain * (IsBoss ? 1.2 : 1) * HealthSoon(idx) switch { < 0.25 => 11, < 0.4 => 7.5, < 0.55 => 4, < 0.7 => 1.5, _ => 0.3 };
    }

    void WeighThings()
    {
        play.game.menu.ListForBattle();
        foreach (short no in play.game.party.have_item_list.AsSpan(0, play.game.party.have_item_list_max).ToArray())
        {
            Item item = play.game.data.Item(no);
            // A thing is weighed for one use only, the first that fits. MP are restored only
            // against a boss, below a quarter, and to a member who knows a skill that needs them.
            if (item.Use == UseKind.GetUp)
                foreach (int friend in Fallen) Offer(new(CommandMenu.Item, no, friend), IsBoss ? 3.4 : 1.2);
            else if (item.Use == UseKind.Mp && IsBoss && Myself.sp < Myself.sp_max / 4 && KnownSkills.Any(known => SkillOf(known).MpCost > 0))
                Offer(new(CommandMenu.Item, no, Me), 1.3);
            else if (item.Hp > 0)
                foreach (int friend in Friends.Where(friend => HealthSoon(friend) < 0.4)) WeighPotion(no, item, friend);
        }
    }

    void WeighPotion(int no, Item item, int friend)
    {
        double gain = Math.Min(1 - HealthSoon(friend), (double)item.Hp / Of(friend).hp_max);
        if (gain > 0.12) Offer(new(CommandMenu.Item, no, friend), gain * (HealthSoon(friend) < 0.25 ? 9 : 6) - 0.6);
    }

    /// <summary>Whoever is worn out makes room for a team that is better off and not smaller: one who strikes alone takes three times as long.</summary>
    Decision? ChangeTeams()
    {
        const double WornOut = 0.5, BetterOff = 0.15;
        double now = Enumerable.Range(0, fight.btl_ply_max).Average(Health);
        if (!play.game.flow.Offers(CommandMenu.BackOrTeams) || play.game.flow.CanTakeBack || now >= WornOut) return null;
        var others = Enumerable.Range(0, PartyModel.TeamCount).Where(team => play.game.flow.CanCome(team) && Members(team).Count() >= Friends.Count()).ToList();
        // MaxBy throws on an empty list of numbers, hence the count first. With this team at 0.4,
        // the best of the others must be above 0.55.
        return others.Count > 0 && others.MaxBy(HealthOfTeam) is var next && HealthOfTeam(next) > now + BetterOff ? new(CommandMenu.BackOrTeams, next) : null;
    }

    /// <summary>
    /// A negative entry is an empty place and is left out.
    /// </summary>
    IEnumerable<short> Members(int team) =>
        app.scr_hensu.AsSpan(PartyModel.Teams + PartyModel.TeamSize * team, PartyModel.TeamSize).ToArray().Where(chr => chr >= 0);

    /// <summary>
    /// Needs a team with at least one member, as the average of nothing throws. The cast keeps the
    /// fraction.
    /// </summary>
    public double HealthOfTeam(int team) =>
        Members(team).Average(chr => (double)party.chr_para_get(chr, Parameter.Hp) / party.chr_para_get(chr, Parameter.MostHp));
}
