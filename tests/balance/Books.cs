using Tollmire.Battle;
using Tollmire.Shop;
using Tollmire.Tests.Party;

namespace Tollmire.Tests.Balance;

/// <summary>
/// Keeps account of a fight, and protests when something comes from nowhere or is lost: things go into commands and come from monsters,
/// gold comes from the fallen.
/// </summary>
sealed class Books
{
    /// <summary>Every third victory brings a point, which is told beside the things.</summary>
    const int Point = 323;

    readonly Play play;
    readonly bool[] lies = new bool[Fighter.Most];

    /// <summary>What is held since the commands of this round were given, how much of it they may use, and what monsters have about them.</summary>
    int[] held;
    readonly int[] claimed;
    readonly HashSet<int> loot = [];
    int gold, owed;
    bool paysGold, carriedOut;

    GameLib app => play.app;
    Fight fight => app.fight;

    public Books(Play play)
    {
        claimed = new int[play.game.data.ItemCount];
        this.play = play;
        held = PartyCheck.InBag(play.game.party);
        gold = Gold;
    }

    /// <summary>Things that the party has used.</summary>
    public int Used { get; private set; }

    int Gold => play.game.shop.Owned(Money.Gold);

    /// <summary>Looks at every frame. Gives 1 when a round's commands begin to be carried out.</summary>
    public int Note()
    {
        for (int foe = 0; foe < fight.btl_emy_max; foe++) NoteEnemy(foe);
        bool begins = fight.btl_command_set_end && !carriedOut;
        carriedOut = fight.btl_command_set_end;
        if (!begins) return 0;
        CloseRound([]);
        foreach (Command command in fight.btl_command_dat.AsSpan(0, fight.btl_command_set_idx))
        {
            if (command.code == CommandCode.Item) claimed[command.data]++;
            if (command.code != CommandCode.Skill) continue;
            Skill skill = play.game.data.Skill(command.data);
            if (skill.Effect == SkillEffect.Throw) claimed[skill.Param3]++;
            if (skill.Effect == SkillEffect.Sell) claimed[skill.Param]++;
            paysGold |= skill.Effect2 is SkillEffect.GoldByLevel or SkillEffect.HalfTheGold || skill.Effect == SkillEffect.Sell;
        }
        return 1;
    }

    void NoteEnemy(int foe)
    {
        Fighter enemy = app.btl_chr[fight.btl_ply_max + foe];
        Monster monster = play.game.data.Monster(app.btl_emy[foe].no);
        loot.UnionWith([monster.Item, monster.RareItem, monster.ThirdItem]);
        if (enemy.hp < 1 && !lies[foe])
        {
            bool isMighty = enemy.Has(Mark2.Mighty) && fight.btl_esc_flg;
            owed += monster.Gold * (monster.Is(MonsterMark.TenfoldReward) ? 10 : 1) * (isMighty ? 3 : 1);
        }
        lies[foe] = enemy.hp < 1;
    }

    void CloseRound(ReadOnlySpan<Drop> drops)
    {
        int[] now = PartyCheck.InBag(play.game.party);
        var left = new int[play.game.data.ItemCount];
        foreach (Drop drop in drops)
            if (drop.item != Point) left[drop.item]++;
        for (int item = 0; item < now.Length; item++)
        {
            int used = held[item] + left[item] - now[item];
            if (used > claimed[item] || used < 0 && !loot.Contains(item))
                throw new PlayException($"Of thing {item} there were {held[item]}, now there are {now[item]}.");
            Used += Math.Max(used, 0);
        }
        if (Gold < gold && !paysGold) throw new PlayException($"{gold - Gold} gold are gone, and nobody has paid any.");
        (held, gold, paysGold) = (now, Gold, false);
        Array.Clear(claimed);
    }

    /// <summary>The battle is won and left: the spoils have been paid.</summary>
    public void Close(bool hasResults)
    {
        int before = gold;
        bool paid = paysGold;
        CloseRound(hasResults ? fight.getItem.AsSpan(0, fight.get_item_cnt) : []);
        if (!paid && Gold - before != (hasResults ? owed : 0)) throw new PlayException($"The monsters had {owed} gold, and it became {Gold - before}.");
    }
}
