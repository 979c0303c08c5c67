// What a battle borrows from the records of its fighters and gives back, and the watch over their equipment.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>For each place in battle the number under which its copies are kept; -1 when empty.</summary>
    public const int BattleSlots = hensu_battle_slots, BattleSlotCount = 6;

    /// <summary>Where the copies of weapons, armor and the two accessories begin.</summary>
    static ReadOnlySpan<short> BattleCopies => [514, 522, 530, 466];

    /// <summary>Somebody enters a place in battle with what he wears and how he fights by himself; -1 leaves it empty.</summary>
    public void EnterBattle(int place, int chr)
    {
        hensu[BattleSlots + place] = (short)(chr < 0 ? -1 : place);
        for (int slot = 0; slot < SlotCount; slot++) hensu[BattleCopies[slot] + place] = (short)(chr < 0 ? -1 : Member(chr).Equipment[slot]);
        hensu[hensu_battle_order + place] = chr < 0 ? (short)-1 : Member(chr).Order;
    }

    /// <summary>Ailments that outlast a battle and then go on where they were.</summary>
    public static readonly (Ailment Ailment, Timed Counter)[] LastingAilments =
        [(Ailment.Poison, Timed.Poison), (Ailment.Paralysis, Timed.Paralysis), (Ailment.Idleness, Timed.Idleness)];

    /// <summary>Writes down what has become of somebody in a battle.</summary>
    public void LeaveBattle(int chr, Fighter fighter)
    {
        ref Member record = ref Record(chr);
        (record.Hp, record.Mp, record.Status) = (fighter.hp, (short)fighter.sp, (short)(fighter.stat & Ailment.Lasting));
        for (int i = 0; i < LastingAilments.Length; i++)
            if (fighter.Has(LastingAilments[i].Ailment)) record.Rounds[i] = fighter.stat_counter[(int)LastingAilments[i].Counter].count;
    }

    int BattleItem(int fighter, int slot) => hensu[BattleCopies[slot] + hensu[BattleSlots + fighter]];

    readonly short[] keep_wep_tbl = new short[BattleSlotCount], keep_amr_tbl = new short[BattleSlotCount], keep_ace_tbl = new short[BattleSlotCount];

    /// <summary>Remembers the copies at the beginning of a step.</summary>
    public void chr_soubi_keep()
    {
        hensu.AsSpan(BattleCopies[0], BattleSlotCount).CopyTo(keep_wep_tbl);
        hensu.AsSpan(BattleCopies[1], BattleSlotCount).CopyTo(keep_amr_tbl);
        hensu.AsSpan(BattleCopies[2], BattleSlotCount).CopyTo(keep_ace_tbl);
    }

    /// <summary>At its end, puts back what has turned into something that can't be worn there.</summary>
    public void ijyou_soubi_chk()
    {
        Restore(BattleCopies[0], keep_wep_tbl, ItemGroup.Weapon);
        Restore(BattleCopies[1], keep_amr_tbl, ItemGroup.Armor);
        Restore(BattleCopies[2], keep_ace_tbl, ItemGroup.Accessory);
    }

    void Restore(int copies, short[] kept, ItemGroup group)
    {
        for (int i = 0; i < BattleSlotCount; i++)
        {
            ref short item = ref hensu[copies + i];
            if (item < 0 || data.GroupOf(item) == group) continue;
            item = data.GroupOf(kept[i]) == group ? kept[i] : (short)-1;
        }
    }
}
