// Words in the middle of a battle, and how fighters move to them. The message that began the battle waits behind them.
namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Where the message that waits for a battle goes on; null while nobody speaks in one. Whatever starts a message anew forgets it.</summary>
    (int Place, int End, int Speaker)? behindWords;

    /// <summary>Somebody speaks in a battle: everything else waits.</summary>
    public bool SpeaksInBattle => behindWords != null;

    /// <summary>Says what stands at a mark of the running map.</summary>
    public void SpeakInBattle(int mark)
    {
        int words = script.chk_scr_msg(app.scr_hensu[hensu_map_msg_block], mark);
        if (words < 0) return;
        var behind = (scr_msg_idx, textEnd, speaker);
        scr_msg_clr();
        hud.ClearPortraits();
        behindWords = behind;
        scr_msg_idx = words;
    }

    /// <summary>The words are over, or the rest of them is left out. The battle goes on when everybody is back in his place.</summary>
    void EndWords()
    {
        if (behindWords is not { } behind) return;
        scr_msg_clr();
        hud.ClearPortraits();
        if (flow.battle_flg && (fight.chr_move_flg || view.LeadHome()))
        {
            (behindWords, scr_msg_idx, scr_msg_wait) = (behind, -1, MessageWait.Moves);
            return;
        }
        (scr_msg_idx, textEnd, speaker) = behind;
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

    /// <summary>Somebody walks, hops or shakes. Only a way counts, from where he stands: his own place belongs to the battle.</summary>
    void MoveFighter(int number, ref CodeReader code)
    {
        const int Pace = 8;
        if (!flow.battle_flg || number < FirstOpponent && flow.IsSilent(number - FirstMember)) return;
        int idx = number < FirstOpponent ? flow.MemberWhoIs(number - FirstMember) : flow.EnemyLike(number - FirstOpponent), wait = 0;
        if (idx < 0) return;
        // From the corner of the view on, as ways from beyond it would be shortened.
        var step = new WalkStep { pos_x = (short)map.scr.x, pos_y = (short)map.scr.y, spd = Pace };
        do
        {
            var (x, y) = (step.pos_x, step.pos_y);
            ReadStep(ref code, ref step);
            wait = view.Walk(idx, new(step.pos_x - x, step.pos_y - y), step.spd, wait);
            wait = view.Sway(idx, step.pyon_cnt % 10, step.pru_cnt, wait) + step.wait;
            step = step.Next();
        }
        while (code.Take('+') && code.Take('('));
    }

    bool FighterMoves => behindWords != null && flow.battle_flg && fight.chr_move_flg;
}
