using Tollmire.Battle.Rules;
using Tollmire.Input;

namespace Tollmire.Battle.View;

/// <summary>
/// Whom a command is aimed at: the names of one side. The player may also touch those who are meant where they stand. The first touch,
/// or the mouse over somebody, shows whom the command would reach; a touch on one of these decides.
/// </summary>
public sealed class TargetWindow(gameSystem game) : Subsystem(game)
{
    const int FirstRow = KEY_DIR_0, FirstArea = KEY_DIR_10, Rows = 4;

    bool ofEnemies;

    int First => ofEnemies ? fight.btl_ply_max : 0;
    int End => ofEnemies ? fight.btl_chr_max : fight.btl_ply_max;

    /// <summary>The fighter under the cursor.</summary>
    public int Chosen => First + turn.selUse;

    /// <summary>Why the player can't choose the one at whom he points.</summary>
    public Refusal Refuses { get; private set; }

    /// <summary>There is nothing to choose: everybody whom the command can reach is reached already.</summary>
    public bool ReachesAll
    {
        get
        {
            for (int idx = First; idx < End; idx++)
                if (rules.CanAimAt(idx) && !rules.target_set_chk(idx)) return false;
            return rules.CanAimAt(Chosen);
        }
    }

    /// <summary>Begins with somebody, if he can be chosen.</summary>
    public void Open(bool enemies, int idx)
    {
        ofEnemies = enemies;
        rules.fast_tag_set_sub(enemies ? 1 : 0, false, rules.Aim);
        if (idx >= First && idx < End && rules.CanAimAt(idx)) Show(idx);
        for (idx = First; idx < End && !rules.CanAimAt(Chosen); idx++) Show(idx);
    }

    void Show(int idx)
    {
        turn.selUse = idx - First;
        rules.fast_tag_set_sub(ofEnemies ? 1 : 0, true, rules.Aim);
    }

    /// <summary>True: the player has decided for the <see cref="Chosen"/> one.</summary>
    public bool Step()
    {
        Refuses = Refusal.None;
        for (int idx = First; idx < End; idx++)
            if (rules.RefusalOf(idx) is not Refusal.None and var reason && IsPointedAt(idx)) Refuses = reason;
        for (int idx = First; idx < End; idx++)
            if (IsTouched(idx) && rules.CanAimAt(idx)) return Touch(idx);
        for (int idx = First; idx < End; idx++)
            if (IsUnderMouse(idx) && rules.CanAimAt(idx) && !rules.target_set_chk(idx)) Show(idx);
        if (input.Pressed(_KEY_DIR_SELECT)) return rules.CanAimAt(Chosen);
        Move();
        return false;
    }

    bool IsTouched(int idx) => input.Tapped(FirstRow + RowsOf(idx).First) || input.Tapped(FirstArea + app.btl_chr[idx].area);
    bool IsUnderMouse(int idx) => input.IsUnderMouse(FirstRow + RowsOf(idx).First) || input.IsUnderMouse(FirstArea + app.btl_chr[idx].area);

    bool IsPointedAt(int idx) => IsUnderMouse(idx) || input.Held(FirstRow + RowsOf(idx).First) || input.Held(FirstArea + app.btl_chr[idx].area);

    /// <summary>The enemy whom the player touches before he has given a command, -1 for none.</summary>
    public int TouchedEnemy
    {
        get
        {
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
                if (app.btl_chr[idx].hp > 0 && input.Tapped(FirstArea + app.btl_chr[idx].area)) return idx;
            return -1;
        }
    }

    bool Touch(int idx)
    {
        if (rules.target_set_chk(idx)) return true;
        MoveTo(idx);
        return false;
    }

    void MoveTo(int idx)
    {
        Show(idx);
        snd.Play(sound_id_cursor);
    }

    /// <summary>Up and down go through the names, right and left over the field.</summary>
    void Move()
    {
        long keys = input.joyCnt;
        if ((keys & _KEY_DIR_UP) != 0) Walk(-1);
        else if ((keys & _KEY_DIR_DOWN) != 0) Walk(1);
        else if ((keys & _KEY_DIR_LEFT) != 0) Cross(-1);
        else if ((keys & _KEY_DIR_RIGHT) != 0) Cross(1);
    }

    /// <summary>The next name of somebody whom the command does not reach yet.</summary>
    void Walk(int way)
    {
        for (int steps = 1, row = RowsOf(Chosen).First; steps < Rows; steps++)
        {
            row = (row + way + Rows) % Rows;
            int idx = At(row);
            if (idx == -1 || !rules.CanAimAt(idx) || rules.target_set_chk(idx)) continue;
            MoveTo(idx);
            return;
        }
    }

    void Cross(int way)
    {
        int from = Chosen, to = -1, shortest = int.MaxValue;
        for (int idx = First; idx < End; idx++)
        {
            int right = way * (app.btl_chr[idx].cen_x - app.btl_chr[from].cen_x), down = Math.Abs(app.btl_chr[idx].down_y - app.btl_chr[from].down_y);
            if (right <= 0 || right + 2 * down >= shortest || !rules.CanAimAt(idx) || rules.target_set_chk(idx)) continue;
            (to, shortest) = (idx, right + 2 * down);
        }
        if (to != -1) MoveTo(to);
    }

    /// <summary>Whose name stands in a row, -1 nobody's. Enemies have the places of their cells, and who stands alone in the middle has them all.</summary>
    int At(int row)
    {
        const int Middle = 4;
        if (!ofEnemies) return row < fight.btl_ply_max ? row : -1;
        int idx = fight.area_emy_idx_tbl[data.b_chk_area[row] - 4];
        return idx == -1 && fight.btl_emy_max == 1 ? fight.area_emy_idx_tbl[Middle] : idx;
    }

    /// <summary>The first row with somebody's name, and the number of its rows.</summary>
    (int First, int Count) RowsOf(int idx)
    {
        int first = 0, count = 1;
        while (first < Rows - 1 && At(first) != idx) first++;
        while (first + count < Rows && At(first + count) == idx) count++;
        return (first, count);
    }

    /// <summary>It lies below all who stand on the field: everybody stays in sight.</summary>
    public void Draw()
    {
        const int Width = 276, Height = 110, Lower = 6, Pitch = (Height - Lower) / Rows;
        int x = 365 + sys.screen_ofx, y = 366 + sys.screen_ofy;
        int top = y + Lower + (ofEnemies ? 0 : (Rows - fight.btl_ply_max) * Pitch / 2);
        draw.__setColor(TextColour.White);
        draw.window_draw(x, y, Width, Height, WindowStyle.Framed, 0, 100);
        using var letters = draw.Letters(18);
        for (int row = 0, rows; row < Rows; row += rows)
        {
            int idx = At(row);
            rows = idx == -1 ? 1 : RowsOf(idx).Count;
            if (idx != -1 || ofEnemies) DrawRow(idx, row, x, top + Pitch * row + Pitch * (rows - 1) / 2, Width - 40, Pitch - 4);
        }
    }

    void DrawRow(int idx, int row, int x, int y, int width, int height)
    {
        if (idx == -1 || ofEnemies && app.btl_chr[idx].hp < 1)
        {
            draw.Caption("－－－－", x + 20 + width / 2, y + (height - draw.font_size) / 2, TextColour.Grey);
            return;
        }
        bool offered = rules.CanAimAt(idx), meant = offered && rules.target_set_chk(idx);
        ButtonLook look = input.DrawButton(offered || ofEnemies || rules.RefusalOf(idx) != Refusal.None ? FirstRow + row : NoSlot,
            x + 20, y, width, height, meant, !offered);
        draw.CaptionWithin(width - 16, flow.NameOf(idx), x + 20 + width / 2, y + (height - draw.font_size) / 2 + look.Lower, look.Colour);
        if (meant) view.DrawHand(x, y + height / 2 - 11);
    }
}
