// The battle that nobody wins or loses: what is done to its target in twenty turns is counted.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    const int TwentyTurns = 999, MostTurns = 20;

    /// <summary>The group itself makes the rules, whoever stands in it.</summary>
    public bool CountsTurns => Group == TwentyTurns;

    /// <summary>A turn is what one member does, so the sum hardly depends on how many they are.</summary>
    public int TurnsLeft => Math.Max(MostTurns - fight.btl_all_trun, 0);

    /// <summary>What is used once more by itself still belongs to the same turn.</summary>
    void CountTurn(int idx)
    {
        if (CountsTurns && !fight.IsEnemy(idx) && !fight.repeat_flg) fight.btl_all_trun++;
    }

    /// <summary>All turns have commands: nobody is asked for one that won't come.</summary>
    bool ComesTooLate(int idx) => CountsTurns && !fight.IsEnemy(idx) && fight.btl_command_set_idx >= TurnsLeft;

    bool TurnsAreOver => CountsTurns && (HasFallen || TurnsLeft == 0 && !Repeats(app.btl_chr[fight.Actor]));

    /// <summary>Nobody cheers, and nothing is won: an enemy has given up, or the turns are over.</summary>
    bool EndsQuietly => CountsTurns || kyousei_end_btl_chk();

    /// <summary>The scene that goes on now knows the sum.</summary>
    void HandOverSum()
    {
        talk.code_put_work[0] = (int)Math.Min(fight.btl_total_dam, int.MaxValue);
        app.scr_hensu[hensu_arena_thousands] = (short)Math.Min(fight.btl_total_dam / 1000, short.MaxValue);
    }
}
