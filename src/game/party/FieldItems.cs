// Things used outside of battles: what they do to whoever gets them.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

/// <summary>What it came to when somebody got a thing or a skill.</summary>
public enum UseResult
{
    /// <summary>It helped. The last of these are to be told, the first are seen.</summary>
    Helped, Cured, Raised, RaisedAll, Learned,

    /// <summary>Job points are to be had.</summary>
    Practice,

    /// <summary>In vain: there is no more to gain; only what is worn keeps it from being so; it is known already; it does nothing for this one.</summary>
    AtMost, BareAtMost, Known, NoUse,
}

/// <summary>A result with what it has brought: so much of a stat, HP besides, or a skill.</summary>
public readonly record struct UseOutcome(UseResult Result, int Amount = 0, int Stat = 0)
{
    public static implicit operator UseOutcome(UseResult result) => new(result);

    public bool Worked => Result < UseResult.AtMost;
}

public sealed partial class PartyModel
{
    public static bool IsForAll(UseKind use) => use is UseKind.HpOfAll or UseKind.Rest or UseKind.RestWell;

    /// <summary>A member gets a thing, or everybody one that is for all. What has worked is used up.</summary>
    public UseOutcome UseItem(int item_no, int chr)
    {
        Item item = data.Item(item_no);
        UseOutcome outcome = IsForAll(item.Use) ? UseOnAll(item) ? UseResult.Helped : UseResult.AtMost
            : Member(chr).Hp < 1 ? UseResult.NoUse : UseOn(chr, item);
        if (outcome.Worked) TakeOne(item_no);
        return outcome;
    }

    UseOutcome UseOn(int chr, Item item) => item.Use switch
    {
        UseKind.Hp or UseKind.Mp or UseKind.HpAndMp => Refill(chr, item.Hp, item.Mp) ? UseResult.Helped : UseResult.AtMost,
        UseKind.CurePoison => Cure(chr, Poisoned) ? UseResult.Helped : UseResult.NoUse,
        UseKind.CureParalysis => Cure(chr, Paralyzed) ? UseResult.Helped : UseResult.NoUse,
        UseKind.CureIdleness => Cure(chr, Idle) ? UseResult.Helped : UseResult.NoUse,
        UseKind.CureAll => Cure(chr, Poisoned | Paralyzed) ? UseResult.Cured : UseResult.NoUse,
        UseKind.Teach => Teach(chr, item.Skill),
        UseKind.JobPoints => PointsToGain(chr, item.Percent),
        UseKind.RaiseAll => RaiseAll(chr, 5),
        UseKind.RaiseAllTenfold => RaiseAll(chr, 50),
        var use => Raise(chr, use),
    };

    /// <summary>False: the member had it all.</summary>
    bool Refill(int chr, int hp, int mp)
    {
        ref short ownMp = ref Record(chr).Mp;
        int missingHp = chr_para_get(chr, Parameter.MostHp) - Member(chr).Hp, missingMp = chr_para_get(chr, Parameter.MostMp) - ownMp;
        int moreHp = Math.Clamp(missingHp, 0, hp), moreMp = Math.Clamp(missingMp, 0, mp);
        SetHp(chr, Member(chr).Hp + moreHp);
        ownMp += (short)moreMp;
        return moreHp + moreMp > 0;
    }

    /// <summary>False: the member had none of these ailments.</summary>
    bool Cure(int chr, int ailments)
    {
        ref short status = ref Record(chr).Status;
        bool ailed = (status & ailments) != 0;
        status &= (short)~ailments;
        return ailed;
    }

    /// <summary>A meal for everybody who stands, or a night in a tent, which also cures. Whoever is idle no more has twice the HP to gain.</summary>
    bool UseOnAll(Item item)
    {
        bool helped = false;
        foreach (short chr in Members)
        {
            if (Member(chr).Hp < 1) continue;
            if (item.Use == UseKind.HpOfAll) helped |= Refill(chr, item.Hp, 0);
            else
            {
                helped |= Cure(chr, Poisoned | Paralyzed | Idle);
                helped |= Refill(chr, chr_para_get(chr, Parameter.MostHp) * item.Percent / 100, chr_para_get(chr, Parameter.MostMp) * item.Percent / 100);
            }
        }
        return helped;
    }

    UseOutcome Raise(int chr, UseKind use)
    {
        var (stat, amount) = use switch
        {
            UseKind.RaiseHp => (MaxHp, 14),
            UseKind.RaiseHpTenfold => (MaxHp, 140),
            UseKind.RaiseMp => (MaxMp, 5),
            >= UseKind.RaiseStr and <= UseKind.RaiseSpd => (Str + (use - UseKind.RaiseStr), 3),
            >= UseKind.RaiseStrTenfold and <= UseKind.RaiseSpdTenfold => (Str + (use - UseKind.RaiseStrTenfold), 30),
            _ => (-1, 0),
        };
        if (stat < 0) return UseResult.NoUse;
        if (!HasRoom(chr, stat)) return new(get_stat(chr, stat, 0) < Most(stat) ? UseResult.BareAtMost : UseResult.AtMost, 0, stat);
        if (stat == MaxMp) amount += sys.srnd() % 4;
        stat_add_set(chr, stat, amount, 1);
        ace_equ_para_hosei();
        return new(UseResult.Raised, amount, stat);
    }

    /// <summary>A stat can rise, both as it is and as it would be with nothing on.</summary>
    bool HasRoom(int chr, int stat) => get_stat(chr, stat, 0) < Most(stat) && get_stat(chr, stat, 2) < Most(stat);

    /// <summary>Raises the four stats by so much, and HP by twice that.</summary>
    UseOutcome RaiseAll(int chr, int amount)
    {
        bool raised = false, worn = false;
        for (int stat = MaxHp; stat < StatCount; stat++)
        {
            if (stat == MaxMp) continue;
            worn |= get_stat(chr, stat, 0) < Most(stat);
            // HP rise by themselves, even while what is worn hides it.
            if (stat == MaxHp ? get_stat(chr, stat, 2) >= Most(stat) : !HasRoom(chr, stat)) continue;
            stat_add_set(chr, stat, stat == MaxHp ? 2 * amount : amount, 1);
            raised = true;
        }
        ace_equ_para_hosei();
        return raised ? new(UseResult.RaisedAll, amount) : new(worn ? UseResult.BareAtMost : UseResult.AtMost, 0, -1);
    }

    UseOutcome Teach(int chr, int skill)
    {
        if (skill_syuutoku_chk(chr, skill) != 0) return UseResult.Known;
        Learn(chr, skill);
        all_stat_add(chr, 0);
        return new(UseResult.Learned, skill);
    }

    /// <summary>The points are for whoever shows them to give, one by one.</summary>
    UseOutcome PointsToGain(int chr, int percent)
    {
        if (Member(chr).Rank >= TopRank(Member(chr).Job)) return UseResult.AtMost;
        int needed = job_next_exp_get(chr, 0, -1);
        return new(UseResult.Practice, needed * percent / 100 + (needed & 1));
    }
}
