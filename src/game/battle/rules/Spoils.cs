// What a fallen enemy leaves: experience, gold, skill points and things. All of it is paid out when the battle is won.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    public const int MostSpoils = 9_999_999, MostSkillPoints = 99;
    const int Hard = 2, Expert = 3;

    void TakeReward(int idx)
    {
        Foe foe = FoeOf(idx);
        int difficulty = app.scr_flg[flg_difficulty];
        fight.btl_get_exp = Math.Min(fight.btl_get_exp + Worth(idx, foe.dat.Experience, difficulty), MostSpoils);
        fight.btl_get_gold = Math.Min(fight.btl_get_gold + Worth(idx, foe.dat.Gold, difficulty), MostSpoils);

        int points = foe.dat.Is(MonsterMark.TenSkillPoints) ? 10 : Of(idx).size switch { 3 or 4 or 6 => 2, 2 => 4, _ => 1 };
        points += difficulty switch { Hard => 1, Expert => 2, _ => 0 };
        fight.btl_get_skill_point = Math.Min(fight.btl_get_skill_point + points, MostSkillPoints);

        if (fight.get_item_cnt < fight.getItem.Length) LeaveItems(idx);
    }

    int Worth(int idx, int amount, int difficulty)
    {
        Fighter fallen = Of(idx);
        long worth = amount;
        if (FoeOf(idx).dat.Is(MonsterMark.TenfoldReward)) worth *= 10;
        if (fight.btl_esc_flg && fallen.Has(Mark2.Mighty)) worth *= 3;
        worth = worth * difficulty switch { Hard => 125, Expert => 150, _ => 100 } / 100;
        return (int)Math.Min(fallen.Has(Mark2.HardShell) ? worth * 40 : worth, MostSpoils);
    }

    /// <summary>Which of a monster's three things it leaves; the second is the rare one.</summary>
    enum Find { Nothing = -1, Usual, Rare, Third }

    /// <summary>Up to three tries, each with other odds; then members with a nose for it find the rare thing as well.</summary>
    void LeaveItems(int idx)
    {
        Monster monster = FoeOf(idx).dat;
        if (IsBox(idx))
        {
            EmptyBox(idx);
            return;
        }
        Find found = Take(idx, Roll() < 20 ? FirstTry() : Find.Nothing);
        if (found == Find.Nothing && Roll() < Worn(-1, Gear.MoreItems)) found = Take(idx, Roll() < 66 ? Find.Rare : Find.Third);
        if (found == Find.Nothing) found = LastTry(idx, monster);
        if (found != Find.Rare && fight.get_item_cnt < fight.getItem.Length && Knows(fight.Actor, Talent.RareFinds)) Take(idx, Find.Rare);
        party.Update_Counter(hensu_monsters_felled, 1);
        fight.rare_percentage_up = 0;
    }

    /// <summary>Somebody may have been quicker than the blow: then there is nothing left to tell.</summary>
    void EmptyBox(int idx)
    {
        Foe box = FoeOf(idx);
        if (Take(idx, Find.Usual) == Find.Nothing) return;
        string thing = Say(data.item_nam_tbl[box.dat.Item]);
        fight.steal_msg.Enqueue(Say($"{box.name}の中から、{thing}！", $"Inside {box.name}: {thing}!"));
        box.dat.Item = -1;
    }

    Find FirstTry()
    {
        int luck = Roll(), rare = Roll();
        if (luck > 49) return rare < 5 ? Find.Third : Find.Usual;
        return rare <= 49 ? Find.Rare : Find.Nothing;
    }

    Find LastTry(int idx, Monster monster)
    {
        int percent = fight.rare_percentage_up + (Knows(fight.Actor, Talent.SharpNose) ? 100 : 0) + (TeamHas(TeamEffect.MoreItems) ? 25 : 0);
        if (Roll() >= percent) return Find.Nothing;
        return Take(idx, Roll() <= 69 && monster.Item != -1 ? Find.Usual : Find.Rare);
    }

    /// <summary>Some leave two where others leave one.</summary>
    Find Take(int idx, Find which)
    {
        Monster monster = FoeOf(idx).dat;
        int item = which switch { Find.Usual => monster.Item, Find.Rare => monster.RareItem, Find.Third => monster.ThirdItem, _ => -1 };
        if (item == -1) return Find.Nothing;
        flow.LearnThingsOf(FoeOf(idx).no);
        bool twice = !turn.other_flg.HasFlag(Course.ActorFell) && (Worn(fight.Actor, Gear.DoubleItems) != 0 || TeamHas(TeamEffect.DoubleItems));
        for (int i = twice ? 2 : 1; i > 0 && fight.get_item_cnt < fight.getItem.Length; i--)
            fight.getItem[fight.get_item_cnt++] = new((short)item, FoeOf(idx).lv, (sbyte)which);
        return which;
    }
}
