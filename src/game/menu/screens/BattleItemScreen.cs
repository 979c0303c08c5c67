namespace Tollmire.Menu;

/// <summary>What can be used in a battle. Its answer is the thing that the player has chosen.</summary>
public sealed class BattleItemScreen(gameSystem game, int chosen = -1) : BattleListScreen(game)
{
    readonly ItemList list = new(game);

    public override Text Title => data.item_grp_str_tbl[(int)ItemGroup.Thing];

    protected override IChoice List => list;

    public override void Open()
    {
        menu.ListForBattle();
        list.Show(CanUse, chosen);
    }

    /// <summary>Nobody gets up who has not fallen.</summary>
    public bool CanUse(int item) => party.exp_up_item_use_chk(item) && (data.Item(item).Use != UseKind.GetUp || rules.living_chr_get(0) < fight.btl_ply_max);
}
