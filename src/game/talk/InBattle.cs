// Words in the middle of a battle. The message that began it waits meanwhile, and goes on waiting behind them.
namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Where the message that waits for a battle goes on; null while nobody speaks in one. Whatever starts a message anew forgets it.</summary>
    (int Place, int End, int Speaker, bool Asked)? behindWords;

    /// <summary>Somebody speaks in a battle: everything else waits.</summary>
    public bool SpeaksInBattle => behindWords != null;

    /// <summary>Says what stands at a mark of the running map.</summary>
    public void SpeakInBattle(int mark)
    {
        int words = script.chk_scr_msg(app.scr_hensu[hensu_map_msg_block], mark);
        if (words < 0) return;
        var behind = (scr_msg_idx, textEnd, speaker, stoppedToAsk);
        scr_msg_clr();
        hud.ClearPortraits();
        behindWords = behind;
        scr_msg_idx = words;
    }

    /// <summary>The words are over, or the rest of them is left out.</summary>
    void EndWords()
    {
        if (behindWords is not { } behind) return;
        scr_msg_clr();
        hud.ClearPortraits();
        (scr_msg_idx, textEnd, speaker, stoppedToAsk) = behind;
        scr_msg_wait = MessageWait.Screen;
        input.Blank(3);
    }

    /// <summary>Frames since the page has begun, and since it is complete.</summary>
    int pageTime, completeTime;

    /// <summary>Who lets the party fight by itself isn't asked to read on either.</summary>
    bool TurnsByItself()
    {
        const int Least = 40, Share = 6, Complete = 30;
        return behindWords != null && fight.btl_auto_flg && completeTime >= Complete && pageTime >= Least + Shown!.Length / Share;
    }

    void CountPageTime()
    {
        pageTime++;
        if (Shown!.IsComplete) completeTime++;
    }

    /// <summary>Somebody hops or shakes. His place belongs to the battle.</summary>
    void SwayFighter(int number, ref CodeReader code)
    {
        var step = new WalkStep();
        ReadStep(ref code, ref step);
        if (!flow.battle_flg || number < FirstOpponent && flow.IsSilent(number - FirstMember)) return;
        int idx = number < FirstOpponent ? flow.MemberWhoIs(number - FirstMember) : flow.EnemyLike(number - FirstOpponent);
        if (idx >= 0) view.Sway(idx, step.pyon_cnt % 10, step.pru_cnt);
    }

    bool FighterMoves => behindWords != null && flow.battle_flg && fight.chr_move_flg;
}
