// The party's money.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    public const int Gold = hensu_gold, MostGold = 99_999_999;

    /// <summary>Adds gold, or spends it when negative: never more than there is.</summary>
    public void hen_gold_add(int gold)
    {
        int held = sys.sint_get(hensu, Gold);
        int next = (int)Math.Clamp((long)held + gold, 0, MostGold);
        if (gold < 0) Update_Counter(hensu_gold_spent, held - next);
        sys.sint_set(hensu, Gold, next);
    }
}
