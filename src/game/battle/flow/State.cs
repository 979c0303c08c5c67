// What outlasts a battle.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>A battle is running.</summary>
    public bool battle_flg { get; private set; }

    /// <summary>The game in which it was fought has been left.</summary>
    public void Forget() => battle_flg = false;

    /// <summary>The battlefield on show.</summary>
    public short keep_btl_field { get; private set; }

    /// <summary>What an event asks of its battle.</summary>
    public EventBattle btl_event { get; private set; } = new();

    /// <summary>A lost battle begins once more, with the same enemies in the same places.</summary>
    public bool btl_retry_flg { get; private set; }
    public LineUp btl_lineup { get; private set; } = new();
}
