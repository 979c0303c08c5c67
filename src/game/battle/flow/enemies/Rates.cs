/*
 * Works out the percentages by which EnterMonster scales a monster's basic parameters. RatesOf and
 * RatesOfCalled both start from the difficulty and then let the variant, the arena and the endless
 * fight change the result. Their steps overwrite one another, so the order decides which rule
 * wins.
 */
namespace Tollmire.Battle.Flow;

/// <summary>What the difficulty, the battle and its own kind make of a monster's parameters, in percent.</summary>
readonly record struct Rates(int Hp, int Magic, int Strength, int Defense, int Agility)
{
    /// <summary>
    /// Adds points, not a share: 120 and 16 give 136.
    /// </summary>
    public Rates And(int more) => new(Hp + more, Magic + more, Strength + more, Defense + more, Agility + more);

    /// <summary>
    /// Each product is cut to a whole percent: 115 times 90 gives 103.
    /// </summary>
    public Rates Times(Rates percent) => new(Hp * percent.Hp / 100, Magic * percent.Magic / 100, Strength * percent.Strength / 100,
        Defense * percent.Defense / 100, Agility * percent.Agility / 100);
}

public sealed partial class BattleFlow
{
    const int NoDefense = -1, Boar = 150;

    /// <summary>As long as the boar is stuck, nothing hurts it.</summary>
    public bool CannotBeWon => Group == Boar && app.scr_flg[flg_cork] != 0;

    Rates RatesOfDifficulty()
    {
        int difficulty = app.scr_flg[flg_difficulty], rate = data.game_lv_late[difficulty], body = data.game_lv_def_late[difficulty];
        return new(rate, rate, body, body, data.game_lv_spd_late[difficulty]);
    }

    /// <summary>
    /// Mighty replaces the rates of the difficulty, while the arena adds to whatever is there: at
    /// rank 5, 200 becomes 240. Besides returning rates this can change dat itself, so call it
    /// before dat is read.
    /// </summary>
    Rates RatesOf(Monster dat, Mark2 variant)
    {
        Rates rates = RatesOfDifficulty();
        if (variant == Mark2.Mighty) rates = new(Hp: 200, Magic: 120, Strength: 120, Defense: 120, Agility: 90);
        if (variant == Mark2.Puny) rates = rates with { Defense = 90, Agility = 120 };
        if (InArena) rates = rates.And(8 * app.scr_hensu[hensu_arena_rank]);
        if (variant == Mark2.HardShell)
        {
            dat.Defense = NoDefense;
            // A tenth of less than 10 HP would be cut to 0, so such a monster keeps its rate.
            if (dat.Hp >= 10) rates = rates with { Hp = 10 };
        }
        if (CountsTurns) rates = new(100, 100, 100, 100, 100);    // a record is one on each difficulty
        if (Group == EndlessFight)
        {
            rates = new(100, 100, rates.Strength, 100, 100);
            if (dat.Hp == 0) dat.Hp = 9_999_999;
        }
        if (CannotBeWon)
            rates = new(Hp: 2_000_000, Magic: 1_000_000, Strength: 100_000, Defense: 10_000, Agility: 1_000_000);
        // NoDefense must come through the scaling unchanged: at 90 percent, -1 would become 0.
        return dat.Defense == NoDefense ? rates with { Defense = 100 } : rates;
    }

    /// <summary>Monsters that are called in a battle have rates of their own.</summary>
    Rates RatesOfCalled(Monster dat, Mark2 variant, int mode)
    {
        // Here the variant multiplies the difficulty instead of replacing it: 110 and Mighty give
        // 220 HP.
        Rates rates = RatesOfDifficulty().Times(variant switch
        {
            Mark2.Mighty => new(Hp: 200, Magic: 120, Strength: 120, Defense: 120, Agility: 90),
            Mark2.Puny => new(Hp: 100, Magic: 100, Strength: 100, Defense: 90, Agility: 120),
            _ => new(100, 100, 100, 100, 100),
        });
        if (InArena) rates = rates with { Strength = rates.Strength + 4 * app.scr_hensu[hensu_arena_rank] };
        if (InArena || Group == EndlessFight) rates = new(150, 100, rates.Strength, 100, 100);
        if (mode == Anybody)
        {
            // NextOfCircle has already raised the level. Level 10 adds 50 points to each rate, and
            // 25 more to agility.
            int level = 5 * fight.btl_toppa_klv;
            rates = rates.And(level) with { Agility = rates.Agility + level / 2 };
        }
        return dat.Defense == NoDefense ? rates with { Defense = 100 } : rates;
    }
}
