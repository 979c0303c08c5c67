// Small marks beside a fighter: what ails it, what protects it or makes it stronger, and which parameters are raised or lowered.
using System.Numerics;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    const int MarkWidth = 20, LevelWidth = 28, BelowParameters = 22;

    /// <summary>
    /// Draws them to the right of a point, one behind the other, and below it what the window has no room for.
    /// An enemy with both kinds shows them in turns; a member's ailments stand with his HP.
    /// </summary>
    public void btl_stat_ptn_draw(int idx, int x, int y)
    {
        const int Turn = 60;
        Fighter fighter = app.btl_chr[idx];
        bool enemy = fight.IsEnemy(idx), firstHalf = sys.sysTim % Turn < Turn / 2;
        int ailments = enemy ? CountAilments(fighter) : 0, states = CountStates(fighter), changes = CountChanges(fighter);
        bool both = enemy && changes > 0 && ailments + states > 0;
        int left = x, top = y;
        if (!both || !firstHalf) (left, top) = DrawChanges(fighter, x, y);
        if (!both || firstHalf)
        {
            if (ailments > 0) left = menu.boxes.AllAilments((int)fighter.stat, left, top, MarkWidth);
            foreach (StateRow state in TimedStates.Pictures)
            {
                if (!fighter.Has(state.Marks)) continue;
                if (left + MarkWidth > RightEdge) (left, top) = (x, top + BelowParameters);
                draw.draw_ptn((int)state.Picture, left, top);
                left += MarkWidth;
            }
        }
    }

    int RightEdge => App.AppFrame.LogicalWidth + sys.screen_ofx;

    /// <summary>Those of a member begin at his right hand. Where the screen ends there they stand one below the other, and begin higher.</summary>
    void DrawMarksOfMembers()
    {
        const int Arm = 34, Head = 40, InHeight = 2;
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
        {
            Fighter member = app.btl_chr[idx];
            int x = Math.Min(member.down_x + Arm, RightEdge - LevelWidth), inLine = (RightEdge - x) / LevelWidth;
            int lines = (CountChanges(member) + inLine - 1) / inLine;
            btl_stat_ptn_draw(idx, x, member.down_y - Head - BelowParameters * Math.Max(lines - InHeight, 0));
        }
    }

    int CountAilments(Fighter fighter)
    {
        int count = 0;
        foreach (int ailment in data.stat_darw_list)
            if (((int)fighter.stat & ailment) != 0) count++;
        return count;
    }

    static int CountStates(Fighter fighter)
    {
        int count = 0;
        foreach (StateRow state in TimedStates.Pictures)
            if (fighter.Has(state.Marks)) count++;
        return count;
    }

    const int Raises = 0xF, Lowers = 0xF0;

    static int CountChanges(Fighter fighter) => BitOperations.PopCount((uint)((int)fighter.stat & Raises | ((int)fighter.stat & Lowers) >> 4));

    /// <summary>How much a parameter has changed lies below its mark: a quarter, or half and more. Answers where the next mark stands.</summary>
    (int X, int Y) DrawChanges(Fighter fighter, int x, int y)
    {
        const int Lowered = 78, Raised = 81;
        ReadOnlySpan<short> percent = [fighter.add_agl, fighter.add_str, fighter.add_def, fighter.add_mnd];
        int first = x;
        for (int i = 0; i < percent.Length; i++)
        {
            bool raised = ((int)fighter.stat & data.stat_up_flg_list[i]) != 0, lowered = ((int)fighter.stat & data.stat_down_flg_list[i]) != 0;
            if (!raised && !lowered) continue;
            if (x + LevelWidth > RightEdge) (x, y) = (first, y + BelowParameters);
            draw.draw_ptn((lowered ? Lowered : Raised) + Math.Min(Math.Abs(percent[i] / 25), 2), x, y);
            draw.draw_ptn(data.stat_icon_list[i], x, y);
            x += LevelWidth;
        }
        return (x, y);
    }
}
