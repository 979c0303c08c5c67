// The block that opens a battle, a shop or another screen: \G(G=0,P=150,F=4)\K. The field starts it, and the message waits.
using System.Text;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>Reads the block and tells the battle what is special about it. The message ends there, or goes on behind it.</summary>
    void OpenScreen()
    {
        ref int at = ref readAt;
        flow.btl_eve_work_init();
        shop.OpenFromMessage();
        var block = new CodeReader(script.TextUpTo('\\', ref at));
        while (block.Peek != '\0')
        {
            ReadOnlySpan<byte> name = block.Word();
            if (block.Stop == '=') Set(Encoding.ASCII.GetString(name), block.Number());
        }
        if (flow.btl_event.scr_btl_wait is { Length: > Moment.Most } moments) flow.btl_event.scr_btl_wait = moments[..Moment.Most];
        if (script.TextAt(at) == 'E') EndText(at);
        else if (script.TextAt(at) == 'K') at++;
        else at--;
        Hide();
        hud.ClearPortraits();
        // The words behind it name their speaker; only behind the arena its clerk may go on without. Today all words name theirs.
        if (shop.Opened != Shop.SideMode.Arena) speaker = MessagePage.Nobody;
        scr_msg_wait = MessageWait.Screen;
    }

    void Set(string name, int number)
    {
        EventBattle battle = flow.btl_event;
        switch (name)
        {
            case "G": shop.Choose((Shop.SideMode)number); break;
            case "P": app.scr_hensu[hensu_battle_group] = (short)number; break;
            case "F": battle.scr_btl_field = (short)number; break;
            case "US": battle.btl_skl_use_select = (short)number; break;
            case "TGT": battle.btl_eve_target = (short)FighterOf(number); break;
            case "SC": battle.btl_menu_sel_chr |= 1 << FighterOf(number); break;
            case "ND": battle.btl_chr_no_death |= 1 << FighterOf(number); break;
            case "EC": battle.btl_end_chr = (short)FighterOf(number); break;
            case "K" or "TOP" when IsFighter(number): battle.begins = (short)FighterOf(number); break;
            case "NXT" when IsFighter(number): battle.follows = (short)FighterOf(number); break;
            case "W": battle.scr_btl_wait = [.. battle.scr_btl_wait, new((MomentKind)number, 0, 0, 0)]; break;
            case "C" or "D" or "L" when battle.scr_btl_wait.Length > 0:
                ref Moment moment = ref battle.scr_btl_wait[^1];
                if (name == "C") moment.Foe = Math.Clamp(number - FirstOpponent, 0, Foe.Most - 1);
                else if (name == "D") moment.Number = number;
                else moment.Mark = number;
                break;
            case "COM":
                const int Locks = 2, Unlocks = 3, Teaches = 4, EndsLesson = 9;
                if (number is Locks or Teaches or Unlocks or EndsLesson) battle.scr_btl_sakusen_lock = number is Locks or Teaches;
                if (number is Teaches or EndsLesson) battle.btl_tut_flg = number == Teaches;
                break;
        }
    }

    /// <summary>In a battle, texts know the first ten characters from the first number on, and its opponents from the second.</summary>
    public const int FirstMember = 210, FirstOpponent = 220;

    static bool IsFighter(int code) => code is >= FirstMember and < FirstOpponent + Foe.Most;

    /// <summary>210 and up are members of the team that fights, 220 and up its enemies. For a member whom the team doesn't have stands its first.</summary>
    int FighterOf(int code)
    {
        int members = party.SizeOf(app.scr_hensu[hensu_current_team]);
        if (code >= FirstOpponent) return members + code - FirstOpponent;
        return code >= FirstMember && code < FirstMember + members ? code - FirstMember : 0;
    }
}
