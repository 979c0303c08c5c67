// Thieves. A monster has three things that can be taken from it, each once: the usual one, the rare one and a third.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Tries to take something from an enemy. What came of it is told when the action is over.</summary>
    public void skill_steal_set(int idx)
    {
        const int AllThree = 4, MostTold = 16;
        Skill skill = Used;
        // Any one of the three reasons raises the chance handed to StealFrom from 80 to 100.
        bool certain = skill.Param3 == SkillWord.Certain || TeamHas(TeamEffect.Seize) || skill.Param2 == AllThree;
        // A share of 1000. It is passed by reference, and ChooseLoot puts another in its place
        // when no particular thing is aimed at.
        int tries = skill.Param2 == AllThree ? 3 : 1, usual = 950;
        // When 16 messages are waiting, the remaining tries are not made at all, rather than made
        // in silence.
        for (int i = 0; i < tries && fight.steal_msg.Count < MostTold; i++)
        {
            string told = IsMember(idx)
                ? Say("仲間から盗むなんてとんでもない！", "Who steals from a companion?!")
                : StealFrom(idx, certain ? 100 : 80, skill.Param2 == AllThree ? (Find)i : null, ref usual);
            fight.steal_msg.Enqueue(told);
        }
    }

    string StealFrom(int idx, int chance, Find? aim, ref int usual)
    {
        Foe foe = FoeOf(idx);
        bool drops = Used.Effect == SkillEffect.Drop;
        string name = flow.NameOf(idx);
        if (foe.dat.ThirdItem == -1) foe.steal_end_chk[(int)Find.Third] = false;
        string nothing = drops ? Say($"{name}は落とす物がない", $"{name} has no drop items...") : Say($"{name}は盗める物がない", $"{name} has no items to steal...");
        string missed = drops ? Say($"{name}は落とさなかった", $"{name} did not drop anything...") : Say($"{name}から盗めなかった", $"Could not steal from {name}...");
        if (!foe.steal_end_chk.AsSpan().Contains(false)) return nothing;

        bool empty = foe.dat.Item == -1 && foe.dat.RareItem == -1 && foe.dat.ThirdItem == -1;
        // The roll comes before the choice of loot, so a failure leaves the things of an enemy
        // that has any untouched.
        if (Roll() >= chance)
        {
            if (!empty) return missed;
            Array.Fill(foe.steal_end_chk, true);
            return nothing;
        }

        int item = TakeFrom(idx, ChooseLoot(idx, aim, ref usual));
        // -1 means that the chosen thing doesn't exist or is already gone. A try aimed at one
        // thing says so; otherwise the thief has simply missed, unless there was never anything to
        // take.
        if (item == -1) return aim != null ? Say($"{name}はこれ以上盗めない", $"{name} has no more items to steal...") : empty ? nothing : missed;
        string loot = Say(data.item_nam_tbl[item]);
        string taken = drops ? Say($"{loot}を落とした", $"{loot} dropped") : Say($"{loot}を盗んだ", $"Stole {loot}");
        // TakeFrom has already marked the thing as taken, so one that doesn't fit in the bag can't
        // be tried for again.
        if (party.get_have_item_num(item, 0) >= Party.PartyModel.MostHeld) return taken + Say("が持てない", ", but cannot carry anymore...");
        party.item_chk(item, Party.PartyModel.Add);
        return taken + Say("", "!");
    }

    /// <summary>What the thief gets hold of. In ordinary battles an appraised enemy shows where it keeps the rare thing.</summary>
    Find ChooseLoot(int idx, Find? aim, ref int usual)
    {
        const int AnythingButUsual = 2, RareOnly = 3;
        if (IsBox(idx)) return Find.Usual;
        Skill skill = Used;
        // These numbers are drawn before an aimed try returns, so it uses up random numbers as
        // well.
        int luck = sys.srnd() % 1000;
        // The rare thing is rolled for only when the third has not come up, so at most one of the
        // two is set here.
        bool third = skill.Param == 2 && Roll() < 15, rare = skill.Param is 1 or 2 && !third && Roll() < 25;
        if (skill.Param2 == RareOnly) rare |= Roll() < skill.Param3;
        if (aim is { } wanted) return wanted;

        bool appraised = Of(idx).Has(Mark3.Appraised);
        // With btl_esc_flg set and the enemy appraised, luck 0 to 499 gives the usual thing, 500
        // to 949 the rare one and 950 to 999 the third, if nothing else interferes.
        usual = fight.btl_esc_flg ? appraised ? 500 : usual : appraised ? 950 : 995;
        // Without a third thing the limit is 1000, which luck never reaches, so the rare one takes
        // that share.
        int last = FoeOf(idx).dat.ThirdItem == -1 ? 1000 : 950;
        if ((luck < usual || skill.Param2 == 0) && !third && !rare && skill.Param2 < AnythingButUsual) return Find.Usual;
        if (!third && (luck < last || rare)) return Find.Rare;
        return skill.Param2 == RareOnly ? Find.Nothing : Find.Third;
    }

    int TakeFrom(int idx, Find which)
    {
        Foe foe = FoeOf(idx);
        int item = which switch { Find.Usual => foe.dat.Item, Find.Rare => foe.dat.RareItem, Find.Third => foe.dat.ThirdItem, _ => -1 };
        if (item == -1 || foe.steal_end_chk[(int)which]) return -1;
        foe.steal_end_chk[(int)which] = true;
        // A box is emptied for good: its item itself is removed, besides the mark.
        if (IsBox(idx)) foe.dat.Item = -1;
        flow.LearnThingsOf(foe.no);
        if (which != Find.Rare) return item;

        // Without it the monster acts on its own.
        Of(idx).flg2 |= Mark2.Robbed;
        // From now on ChooseLoot uses the odds for an enemy that is not appraised.
        Of(idx).flg3 &= ~Mark3.Appraised;
        return item;
    }
}
