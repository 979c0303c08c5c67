using Tollmire.Party;

namespace Tollmire.Tests;

/// <summary>What heroes wear who buy in every town.</summary>
public static class Outfit
{
    /// <summary>From which level on one wears the next weapon and armor, and which of the twenty of each hero these are.</summary>
    static readonly (int Level, int Step)[] steps =
        [(1, 0), (4, 1), (8, 2), (12, 3), (16, 4), (22, 6), (28, 8), (34, 10), (42, 12), (50, 14), (58, 16), (68, 18)];

    public static void Wear(PartyModel party, int hero, int level)
    {
        const int WeaponsOfHero = 20, ArmorsOfStep = 3;
        int step = steps.Last(step => step.Level <= level).Step, armor = hero == 0 ? 0 : ArmorsOfStep - hero;
        party.item_soubi_sub(PartyModel.WeaponSlot, -1, hero, Data.GameData.FirstWeapon + WeaponsOfHero * hero + step, 0, 0);
        party.item_soubi_sub(PartyModel.ArmorSlot, -1, hero, Data.GameData.FirstArmor + ArmorsOfStep * step + armor, 0, 0);
    }
}
