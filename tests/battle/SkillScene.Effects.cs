using System.Numerics;
using System.Text.RegularExpressions;
using Tollmire.Battle;
using Tollmire.Content.Tables;
using Tollmire.Data;

namespace Tollmire.Tests.Battle;

/// <summary>
/// Whether an effect makes a difference: a skill with it and the same without it are used
/// under the same circumstances and with the same luck, until something comes out differently.
/// </summary>
public sealed partial class SkillScene
{
    const int SkillOfMember = 60, SkillOfMonster = 400;

    static (SkillKind, TargetKind)[] KindsOf(SkillForm form) => form switch
    {
        SkillForm.Spell => [(SkillKind.Spell, TargetKind.One)],
        SkillForm.Blow => [(SkillKind.Blow, TargetKind.One)],
        SkillForm.SeveralSpells => [(SkillKind.Spell, TargetKind.SideOthers)],
        SkillForm.SeveralBlows => [(SkillKind.Blows, TargetKind.One), (SkillKind.Blow, TargetKind.SideOthers)],
        SkillForm.Harm => [(SkillKind.Harm, TargetKind.One)],
        SkillForm.Healing => [(SkillKind.Healing, TargetKind.One)],
        _ => [(SkillKind.Support, TargetKind.One)],
    };

    /// <summary>Power, first and second parameter, and what else effects want to know.</summary>
    static readonly (int, int, int, int)[] numbers = [(100, 2, 100, 0), (25, 100, 100, 50), (0, 0, 0, 0), (200, 1, 1, 30), (1, 3, 50, 99), (100, 100, 0, 100)];

    Action[] Circumstances(int user, int at) =>
    [
        () => { },
        () => { Tire(user); Of(user).sp = Of(user).sp_write = 50; },
        () => { Of(at).Gain(Mark2.Hovers); fight.btl_esc_flg = false; Of(user).agl = 150; },
        () => Of(at).Gain(Mark.ReflectsMagic),
        () => { AreAll(MonsterKind.Beast); (Of(at).add_mdef, Of(at).sp, Of(at).sp_write, Of(at).skl_count) = (20, 20, 20, 3); },
        () => { AreAll(MonsterKind.Evil); Of(at).pos = 1; rules.dcount_dat_set(at, 5); },
        () => { AreAll(MonsterKind.Craft); Of(user).hp = Of(user).hp_write = Of(user).hp_max = 998; Of(user).sp = Of(user).sp_write = Of(user).sp_max; },
        () => { Of(at).add_def = 30; rules.stat_counter_set(at, Timed.Defense, 5, 8); (Of(user).scale_kp, Of(user).scale) = (Vector3.One, new(2)); },
        () => Of(at).def = -1,
    ];

    void AreAll(MonsterKind family)
    {
        foreach (Foe foe in app.btl_emy.AsSpan(0, fight.btl_emy_max)) foe.zoku = family;
    }

    /// <summary>One way to use a skill, and what comes of it without the effect.</summary>
    readonly record struct Trial(int User, int At, int Circumstance, int Luck,
        (int, int, int, int) Numbers, (SkillKind, TargetKind) Kind, SkillEffect Other, bool First);

    readonly Dictionary<Trial, string> withoutEffect = [];

    /// <summary>Says whether an effect does something as the first or the second one of such a skill, if need be beside another.</summary>
    public bool Matters(SkillForm form, SkillEffect effect, SkillEffect other, bool first, bool ofMonster)
    {
        int user = ofMonster ? FirstEnemy : Actor;
        int[] targets = form is not (SkillForm.Healing or SkillForm.Support) ? [ofMonster ? Ailing : FirstEnemy]
            : ofMonster ? [FirstEnemy + 1, FirstEnemy] : [Ailing, Fallen, Actor];
        IEnumerable<Trial> trials = from at in targets
                                    from circumstance in Enumerable.Range(0, Circumstances(user, user).Length)
                                    from luck in new[] { 10, 60, 61 }
                                    from values in numbers
                                    from kind in KindsOf(form)
                                    select new Trial(user, at, circumstance, luck, values, kind, other, first);
        return trials.Any(trial =>
        {
            if (!withoutEffect.TryGetValue(trial, out string? usual)) withoutEffect[trial] = usual = Try(trial, SkillEffect.None);
            string now = Try(trial, effect);
            return now != usual && now != "" && usual != "";
        });
    }

    string Try(Trial trial, SkillEffect effect)
    {
        bool monster = trial.User == FirstEnemy;
        int number = monster ? SkillOfMonster : SkillOfMember;
        Prepare(seed: 1);
        Use(skill =>
        {
            (skill.Kind, skill.Target) = trial.Kind;
            (skill.Effect, skill.Effect2) = trial.First ? (effect, trial.Other) : (trial.Other, effect);
            (skill.Power, skill.Param, skill.Param2, skill.Param3) = trial.Numbers;
        }, number: number);
        Circumstances(trial.User, trial.At)[trial.Circumstance]();
        return WithLuck(trial.Luck, new((short)trial.User, monster ? CommandCode.EnemySkill : CommandCode.Skill, (short)number, (short)trial.At));
    }

    /// <summary>The same for a thing, as the tables of another game have it.</summary>
    public bool Matters(GameData others, int thing)
    {
        const int Gemstone = 28;
        GameData data = play.game.data;
        int[] idle = [others.item_effect_no_tbl[thing][0], others.item_effect_no_tbl[thing][1], 0, 0],
            useless = [(int)ItemMark.InBattle, -1, (int)UseKind.None];
        return new[] { Ailing, Fallen, Actor, FirstEnemy }.Any(at =>
            With(at, useless, idle) != With(at, others.item_dat_tbl[thing], others.item_effect_no_tbl[thing]));

        string With(int at, int[] row, int[] effect)
        {
            (data.item_dat_tbl[Gemstone], data.item_effect_no_tbl[Gemstone]) = (row, effect);
            return Use(Gemstone, at, () => MakeIdle(at));
        }
    }

    /// <summary>What comes of it when every draw is this one; "" when there were too many of them. A miss is nothing.</summary>
    string WithLuck(int luck, Command command)
    {
        const int Draws = 4000;
        Queue<int> laidOut = play.game.sys.LaidOut;
        for (int i = 0; i < Draws; i++) laidOut.Enqueue(luck);
        string outcome = Misses().Replace(CarryOut(command), "") + $"{fight.btl_pha} {Of(command.actor).scale}";
        if (laidOut.Count == 0) return "";
        laidOut.Clear();
        return outcome;
    }

    [GeneratedRegex(@" [em]\d Hp 0,?|    numbers:\n")] private static partial Regex Misses();
}
