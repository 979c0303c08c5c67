// What others may look at, and only this room changes.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>A lost battle begins once more, with the same enemies in the same places.</summary>
    public bool btl_retry_flg { get; private set; }

    /// <summary>What an event asks of its battle.</summary>
    public EventBattle btl_event { get; private set; } = new();

    public LineUp btl_lineup { get; private set; } = new();

    /// <summary>The battlefield on show.</summary>
    public short keep_btl_field { get; private set; }
}
