// Whom the player is about to reach, and how the enemies are.
using System.Numerics;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>The hand that points at an entry or at somebody; it moves a little all the time.</summary>
    public void DrawHand(int x, int y) => draw.draw_ptn(HandToTheRight, x + Bob, y);

    const int HandToTheLeft = 60, HandToTheRight = 61;

    int Bob => sys.sysTim % 20 / 10 * 4;

    bool ChoosesTarget => fight.btl_pha is battle_phase_target_ally or battle_phase_target_enemy;

    /// <summary>While the player chooses, a hand points at everybody whom the command would reach, and who is out of reach stands in the dark.</summary>
    void tag_sel_draw()
    {
        if (!ChoosesTarget) return;
        if (fight.btl_pha == battle_phase_target_enemy)
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
                if (app.btl_chr[idx].hp > 0) Light(idx, rules.CanAimAt(idx) ? 1 : 0.5f);
        foreach (short target in Targets)
            if (target != -1) PointAt(target);
    }

    void Light(int idx, float light)
    {
        Vector3 colour = app.btl_chr[idx].col * light;
        draw.g3d_col_set_chr_sub(idx, colour.X, colour.Y, colour.Z, app.btl_chr[idx].alpha_now);
    }

    /// <summary>Everybody stands in his own colour again.</summary>
    public void btl_chr_icade_reset()
    {
        for (int idx = 0; idx < fight.btl_chr_max; idx++) Light(idx, 1);
    }

    void PointAt(int idx)
    {
        if (!fight.IsEnemy(idx))
        {
            DrawHand(app.btl_chr[idx].down_x - 62, app.btl_chr[idx].down_y - 46);
            return;
        }
        var (x, y, width, height) = BodyOf(idx);
        draw.draw_ptn(HandToTheLeft, Math.Min(x + width, 660) - Bob + 4, Math.Max(y + height / 2 - 14, 0));
    }

    /// <summary>Whoever uses a thing lifts it over his head first.</summary>
    void ShowThing()
    {
        const int Rises = 6, Above = 104, HalfPicture = 14;
        if (turn.btl_acm_mov_wait == 0 || turn.item < 0) return;
        Fighter user = app.btl_chr[fight.Actor];
        int below = Math.Max(turn.btl_acm_mov_wait - Rules.BattleRules.Gesture + Rises, 0);
        draw.draw_ptn(party.get_item_icon(turn.item), user.down_x - HalfPicture, user.down_y - Above + 6 * below);
    }

    /// <summary>Where an enemy is seen, from its upper edge to its feet.</summary>
    (int X, int Y, int Width, int Height) BodyOf(int idx)
    {
        const int Above = 50;
        Fighter enemy = app.btl_chr[idx];
        short[] own = data.btl_mon_tap_aera_ofs_tbl[enemy.img_no];
        int width = (int)((enemy.width + own[2]) * Math.Abs(enemy.scale.X)), height = (int)((enemy.height + own[3]) * enemy.scale.Y);
        int top = enemy.down_y + own[1] + own[3] + Above - height;
        return (enemy.down_x + own[0] - width / 2, top, width, Math.Max(height, enemy.down_y - top));
    }

    /// <summary>Where a click means it. Of two large ones one half covers the other: between them each has what is nearer to his middle.</summary>
    (int X, int Y, int Width, int Height) OwnPartOf(int idx)
    {
        var (x, y, width, height) = BodyOf(idx);
        int left = x, right = x + width, middle = x + width / 2;
        for (int other = fight.btl_ply_max; other < fight.btl_chr_max; other++)
        {
            var body = BodyOf(other);
            int apart = body.X + body.Width / 2 - middle;
            if (app.btl_chr[other].hp < 1 || Math.Abs(apart) < width / 2 || body.Y >= y + height || y >= body.Y + body.Height) continue;
            if (apart > 0) right = Math.Min(right, middle + apart / 2);
            else left = Math.Max(left, middle + apart / 2);
        }
        return (left, y, right - left, height);
    }

    /// <summary>
    /// Where the gauge of an enemy lies: below its feet, or on them when somebody else has his cap there. That of a giant lies on the ground
    /// beside the party's window.
    /// </summary>
    (int X, int Y) GaugeOf(int idx)
    {
        const int Lowest = 312, BesideWindow = 386, Above = 28, Width = 84, Height = 46, OnFeet = 12;
        Fighter enemy = app.btl_chr[idx];
        if (IsGiant(idx) || flow.CountsTurns) return (BesideWindow - sys.screen_ofx, enemy.down_y - Above);
        int x = Math.Max(enemy.down_x - 42, 20), y = Math.Clamp(enemy.down_y - 12, 0, Lowest);
        for (int other = fight.btl_ply_max; other < fight.btl_chr_max; other++)
        {
            if (other == idx || app.btl_chr[other].hp < 1 || app.btl_chr[other].down_y <= enemy.down_y) continue;
            var body = BodyOf(other);
            if (x < body.X + body.Width && body.X < x + Width && body.Y < y + Height) return (x, y - OnFeet);
        }
        return (x, y);
    }

    /// <summary>HP and class of an enemy, and its marks beside them.</summary>
    void emy_hp_bar_draw(int idx)
    {
        const int FirstClass = 241, Classes = 4;
        Fighter enemy = app.btl_chr[idx];
        var (x, y) = GaugeOf(idx);
        if (flow.CountsTurns)
        {
            btl_stat_ptn_draw(idx, x, y + 4);           // nothing else changes
            return;
        }
        int kind = BitOperations.TrailingZeroCount((int)app.btl_emy[idx - fight.btl_ply_max].zoku & 15 | 16);
        draw.draw_ptn(FirstClass + (kind == Classes ? 0 : kind + 1), x - 20, y + 4);
        draw.__setColor(0);
        draw.fillRect(x + 4, y + 12, 76, 8);
        draw.stat_gage_draw(app.btl_emy[idx - fight.btl_ply_max].gauge_hp, enemy.hp_max, x, y, GaugeStyle.Health);
        btl_stat_ptn_draw(idx, x + 88, y + 4);
    }
}
