// What the party knows of a monster, which saved games keep for the monster book.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>The party has met it.</summary>
    public void mon_zukan_set(int monster) => sys.bflg_set(flg_monster_seen, 2 * monster, 1);

    public bool HasMet(int monster) => sys.bflg_chk(flg_monster_seen, 2 * monster) != 0;

    /// <summary>It has left or lost something, so that one knows what it carries.</summary>
    public bool KnowsThingsOf(int monster) => sys.bflg_chk(flg_monster_seen, 2 * monster + 1) != 0;

    public void LearnThingsOf(int monster) => sys.bflg_set(flg_monster_seen, 2 * monster + 1, 1);
}
