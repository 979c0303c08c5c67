// What the battle tells in two lines at the top, and how long it waits for them.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>How long a line stays, and the battle waits for it, after its time.</summary>
    const int Afterwards = 5;

    /// <summary>Shows a line for some frames, or below 0 until the log is cleared, and lets the battle wait for it.</summary>
    public void btl_msg_log_set(string msg, int time, int afterwards = Afterwards)
    {
        fight.log.Write(msg, Stay(time, afterwards));
        turn.moji_time = time + afterwards;
    }

    /// <summary>The same on the second line. Battles that run by themselves have a single one.</summary>
    public void btl_msg_log_set2(string msg, int time, int afterwards = Afterwards)
    {
        if (fight.btl_auto_flg)
        {
            btl_msg_log_clear();
            btl_msg_log_set(msg, time, afterwards);
            return;
        }
        fight.log.WriteBelow(msg, Stay(time, afterwards));
        turn.moji_time = time + afterwards;
    }

    static int Stay(int time, int afterwards) => time > 0 ? time + afterwards : time;

    /// <summary>Tells that a piece of equipment does something.</summary>
    public void item_kouka_msg_set(int item_no) => btl_msg_log_set2(Say(data.item_nam_tbl[item_no]) + Say("の効果発動！", "!"), 33, afterwards: 0);

    public void btl_msg_log_clear() => fight.log.Clear();

    /// <summary>Once a frame: shows the lines, and lets them and the battle's patience run out.</summary>
    public void btl_moji_disp()
    {
        const int AutomaticWait = 4;
        if (fight.result_start_flg) return;
        if (fight.log.btl_msg_log_time != 0 || fight.log.btl_msg_log_time2 != 0) DrawLog();
        else if (ChoosesTarget && menu.Top == null) DrawAim();
        fight.log.Step();
        if (turn.moji_time == 0) return;
        if (--turn.moji_time <= 0) (turn.moji_time, turn.btl_moji_flg) = (0, MessageState.None);
        // There is time to read what was stolen, and what came out of a box.
        bool hastens = fight.Hurries || fight.btl_auto_flg && !turn.btl_moji_flg.HasFlag(MessageState.Theft);
        if (hastens && !fight.kaiwa_flg) turn.moji_time = Math.Min(turn.moji_time, AutomaticWait);
    }

    const int LineWidth = 460, LogHeight = 52;

    /// <summary>It makes room for the turns that are left, where the screen is too narrow for both.</summary>
    int LogMiddle => flow.CountsTurns ? Math.Min(360, RightEdge - TallyWidth - 8 - LineWidth / 2) : 360;

    /// <summary>The window at the upper edge, for one line or for two.</summary>
    int DrawLogWindow(int lines)
    {
        const int Margin = 4;
        int top = Margin - sys.screen_ofy;
        draw.__setColor(TextColour.White);
        draw.window_draw(LogMiddle - LineWidth / 2, top, LineWidth, lines == 1 ? 48 : 76, WindowStyle.Framed, 0, 100);
        return top + 14;
    }

    void DrawLog()
    {
        const int LineHeight = 28;
        bool first = fight.log.btl_msg_log_time != 0, second = fight.log.btl_msg_log_time2 != 0;
        int y = DrawLogWindow(first && second ? 2 : 1);
        if (first) Line(fight.log.btl_msg_log_tbl, y, fight.log.btl_skl_msg_flg ? TextColour.Gold : TextColour.White);
        if (second) Line(fight.log.btl_msg_log_tbl2, first ? y + LineHeight : y, TextColour.White);
    }

    void Line(string text, int y, int colour)
    {
        using var letters = draw.Letters(20);
        draw.CaptionWithin(LineWidth - 20, text, LogMiddle, y, colour);
    }

    /// <summary>Whom the command would reach: somebody, or a part of a side. What the grid calls a row is upright on the screen.</summary>
    void DrawAim()
    {
        int y = DrawLogWindow(1);
        bool enemies = fight.btl_pha == battle_phase_target_enemy;
        Rules.Refusal refusal = flow.targets.Refuses;
        string text = rules.Aim switch
        {
            _ when refusal == Rules.Refusal.Barred => Say("今は選択出来ません", "Cannot select now!"),
            _ when refusal == Rules.Refusal.User => Say("自分に使用することは出来ない", "Cannot use on self!"),
            TargetKind.Front or TargetKind.FrontOthers when refusal == Rules.Refusal.OutOfReach => Say("前列にしかとどかない。", "It reaches the vanguard only."),
            _ when refusal == Rules.Refusal.OutOfReach => Say("前に別の敵がいて、とどかない。", "Out of reach: another enemy stands in front."),
            TargetKind.Front or TargetKind.FrontOthers => Say(enemies ? enemyGroups[0] : allyGroups[0]),
            TargetKind.Row or TargetKind.RowOthers => Say(enemies ? enemyGroups[1] : allyGroups[1]),
            TargetKind.Column or TargetKind.ColumnOthers => Say(enemies ? enemyGroups[2] : allyGroups[2]),
            TargetKind.Side or TargetKind.SideOthers => Say(enemies ? enemyGroups[3] : allyGroups[3]),
            TargetKind.Everybody or TargetKind.EverybodyAtRandom => Say("敵味方全体", "All Allies/All Enemies"),
            _ => flow.NameOf(flow.targets.Chosen),
        };
        Line(text, y, TextColour.White);
    }

    static readonly Text[] enemyGroups = [new("敵前列", "Enemy Vanguard"), new("敵横列", "Enemy Row"), new("敵縦列", "Enemy Column"), new("敵全体", "Enemy All")];
    static readonly Text[] allyGroups = [new("味方前列", "Ally Vanguard"), new("味方横列", "Ally Row"), new("味方縦列", "Ally Column"), new("味方全体", "Ally All")];
}
