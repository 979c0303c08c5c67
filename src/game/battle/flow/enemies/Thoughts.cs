// The lines of a monster's thinking: a moment, and what it does then. The same moments serve its choices and its events.
namespace Tollmire.Battle.Flow;

/// <summary>The moments for which a monster has a thought, by their numbers in that table. thinking.txt says them in words.</summary>
enum ThoughtMoment : short
{
    // For what it chooses, and for what it does by itself.
    HpIsBelow = 1, HpIsAt = 9, EveryTurns = 2, NthTurn = 11, OneHasLain = 12, OneStands = 16, AfterSkills = 18,

    // For choices alone.
    Always = 0, FewStand = 4, ManyStand = 15, ManyOfItsKindStand = 5,

    // For events alone.
    SomebodyFell = 6, OneIsLeft = 7, OneIsLeftInItsTurn = 10, ManyFaceIt = 8, SomeReflectMagic = 13, FewStandInItsTurn = 17,
}

/// <summary>One line of <see cref="Data.GameData.btl_mon_thk_tbl"/>.</summary>
readonly struct Thought(short[] table, int line)
{
    readonly int at = 1 + 6 * line;

    public ThoughtMoment Moment => (ThoughtMoment)table[at];
    public int Number => table[at + 1];

    /// <summary>A set of actions to choose from, or something that the monster does by itself.</summary>
    public int Action => table[at + 2];
    public bool IsEvent => Action > 100;

    /// <summary>What it does by itself.</summary>
    public const short Says = 102, RunsAway = 103, UsesSkillNow = 107, ActsTwice = 112;

    public bool OnlyWeakened => table[at + 3] == 1;

    /// <summary>The skill or the words of an event.</summary>
    public int Parameter => table[at + 4];

    /// <summary>How often it may happen in a battle.</summary>
    public int Limit => table[at + 5];
}

public sealed partial class BattleFlow
{
    const int ThoughtSize = 6;

    bool Holds(Thought thought, int idx, bool asEvent)
    {
        Fighter enemy = app.btl_chr[idx];
        int n = thought.Number;
        bool acts = fight.Actor == idx;
        return thought.Moment switch
        {
            ThoughtMoment.HpIsBelow => IsDownTo(enemy, n),
            ThoughtMoment.HpIsAt => acts && IsDownTo(enemy, n),
            ThoughtMoment.EveryTurns => acts && n > 0 && enemy.turn % n == 0,
            ThoughtMoment.NthTurn => acts && enemy.turn == n,
            ThoughtMoment.OneHasLain => acts && LiesFor(n),
            ThoughtMoment.OneStands => AbleOfKind(n) > 0,
            ThoughtMoment.AfterSkills => acts && enemy.skl_count == n,

            ThoughtMoment.Always => !asEvent,
            ThoughtMoment.FewStand => !asEvent && fight.btl_mst_max <= n,
            ThoughtMoment.ManyStand => !asEvent && fight.btl_mst_max >= n,
            ThoughtMoment.ManyOfItsKindStand => !asEvent && AbleOfKind(FoeOf(idx).no) >= n,

            ThoughtMoment.SomebodyFell => asEvent && (n == 4 ? fight.btl_ply_death == fight.btl_ply_max : fight.btl_ply_death > 0),
            ThoughtMoment.OneIsLeft => asEvent && OnlyLeft(n),
            ThoughtMoment.OneIsLeftInItsTurn => asEvent && acts && OnlyLeft(n),
            ThoughtMoment.ManyFaceIt => asEvent && n < fight.btl_ply_max,
            ThoughtMoment.SomeReflectMagic => asEvent && acts && Reflecting() >= n,
            ThoughtMoment.FewStandInItsTurn => asEvent && acts && fight.btl_mst_max <= n,
            _ => false,
        };
    }

    static bool IsDownTo(Fighter enemy, int percent) => enemy.hp <= (long)enemy.hp_max * percent / 100;

    int AbleOfKind(int monster)
    {
        int count = 0;
        for (int foe = 0; foe < fight.btl_emy_max; foe++)
            if (app.btl_emy[foe].no == monster && app.btl_chr[fight.btl_ply_max + foe] is { hp: > 0 } enemy && !enemy.Has(Ailment.Helpless)) count++;
        return count;
    }

    /// <summary>An enemy has lain for so many rounds. The last one of them is the one that is meant.</summary>
    bool LiesFor(int rounds)
    {
        bool found = false;
        for (int foe = 0; foe < fight.btl_emy_max; foe++)
        {
            if (app.btl_emy[foe].death_turn < rounds) continue;
            found = true;
            fight.Attack_Target = (short)(fight.btl_ply_max + foe);
        }
        return found;
    }

    /// <summary>All members but this one have fallen.</summary>
    bool OnlyLeft(int place)
    {
        int fallen = 0;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (idx != place && app.btl_chr[idx].hp < 1) fallen++;
        return fallen == fight.btl_ply_max - 1;
    }

    int Reflecting()
    {
        int count = 0;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (app.btl_chr[idx].hp > 0 && app.btl_chr[idx].Has(Mark.ReflectsMagic)) count++;
        return count;
    }
}
