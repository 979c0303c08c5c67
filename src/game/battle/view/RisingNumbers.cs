// The numbers that rise over fighters. With the first frame of each its target's bar changes; the rules follow when the action ends.
using System.Numerics;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Patterns: the digits from 0 on, words, arrows and the four parameters.</summary>
    const int Digits = 167, CriticalWord = 248, MissWord = 247, UpArrow = 62, DownArrow = 63,
        AgilityWord = 87, StrengthWord = 85, DefenseWord = 86, MindWord = 88;

    /// <summary>Tints of ptn_col_tbl.</summary>
    const int White = 0, Red = 1, Blue = 2, Green = 3;

    /// <summary>Once a frame.</summary>
    public void dam_draw()
    {
        // Lowered on each call and raised again by any row that still runs, so it tells others
        // whether numbers are still on the screen.
        fight.draw_dam_num_chk = false;
        if (fight.btl_start_mov) return;
        Span<NumberRow> rows = fight.req_dam_tbl.AsSpan(0, fight.dam_req_idx_max);
        // A pass of its own: all rows that begin now have their line before the first of them is
        // drawn.
        for (int i = 0; i < rows.Length; i++)
            if (BeginsNow(rows[i])) FindLine(rows, i);
        foreach (ref NumberRow row in rows)
        {
            // Either -1 marks a row as free or finished. A row with time 0 is still drawn once and
            // ends when ShowNumber counts it down.
            if (row.target == -1 || row.time == -1) continue;
            fight.draw_dam_num_chk = true;
            // A fighter who is already down loses his remaining numbers. One that had not yet been
            // shown never reaches Apply.
            if (app.btl_chr[row.target].hp < 1) row.time = -1;
            else if (row.wait > 0) Await(ref row);
            else ShowNumber(ref row);
        }
    }

    void Await(ref NumberRow row)
    {
        // A row that waits shows no number and leaves the bar alone, but its word may already
        // stand there.
        row.wait--;
        if (row.has_word) DrawWordAbove(row);
    }

    void ShowNumber(ref NumberRow row)
    {
        // The sign chooses the form: below zero is a loss, above a gain, and zero stands for words
        // and marks only.
        if (row.num < 0) ShowLoss(ref row);
        else if (row.num > 0) ShowGain(row);
        else ShowWord(row);
        // Has to come before shown is raised, since 0 is what limits it to a single time.
        if (row.shown == 0) Apply(row);
        // Covers 70 percent of the remaining way each frame: towards 20 it goes 14, 18.2, 19.46,
        // fast at first and then settling.
        row.risen += (row.rises - row.risen) * 0.7f;
        row.shown++;
        row.time--;
    }

    /// <summary>The middle of a fighter's height.</summary>
    (int X, int Y) MiddleOf(int idx)
    {
        Fighter fighter = app.btl_chr[idx];
        // The var pattern always matches and only gives the seen point a name. That point is a
        // fraction of the screen with Y upwards, so Y is turned round before it becomes pixels.
        if (!flow.CountsTurns && HitOn(idx) is { } hit && draw.SeenAt(hit) is var seen)     // there the sum stands over its head
            return ((int)(seen.X * sys.screen_width) - sys.screen_ofx,
                (int)((1 - seen.Y) * sys.screen_height) - sys.screen_ofy - (int)ScreenPixels * MiddleOfMember);
        return (fighter.cen_x, fighter.down_y - (int)(fighter.height * fighter.scale.Y) / 2 - (int)ScreenPixels * RiseOf(fighter));
    }

    void ShowLoss(ref NumberRow row)
    {
        // Hidden losses draw nothing, yet the row runs on, and ShowNumber still lets it change the
        // bar.
        if (row.kind is not (NumberKind.HiddenHp or NumberKind.Hidden or NumberKind.HiddenMp))
        {
            var (x, y) = LineOf(row);
            int digits = sys.kazu_keta_get(row.num), tint = row.kind == NumberKind.Critical ? Red : White;
            // Long numbers jump digit by digit, except in automatic battle, where each number
            // moves as a whole.
            if (digits >= 4 && !fight.btl_auto_flg) DrawDigitByDigit(row, digits, x, y, tint);
            else
            {
                // The table is read from its start while time runs down, so time may not exceed
                // its last index or the index below would be negative. With ten entries, time 9
                // reads entry 0 and time 0 reads entry 9.
                row.time = (short)Math.Min((int)row.time, data.dam_move.Length - 1);
                DrawNumber(row.num, x, y - Jump(row, data.dam_move[data.dam_move.Length - 1 - row.time]), tint);
            }
            if (row.has_word) DrawWordAbove(row);
        }
        // In automatic battle the last two frames are dropped: 2 becomes 0 here, and ShowNumber
        // then counts it to -1.
        if (fight.btl_auto_flg && row.time == 2) row.time = 0;
    }

    void DrawWordAbove(in NumberRow row)
    {
        const int Above = 60, HalfWidth = 96;
        var (x, y) = LineOf(row);
        // The word is kept from leaving the screen on the left, whose edge is -screen_ofx in these
        // coordinates.
        draw.draw_ptn(CriticalWord, Math.Max(x - HalfWidth, -sys.screen_ofx), y - Above);
    }

    void ShowGain(in NumberRow row)
    {
        var (x, y) = LineOf(row);
        // Time runs down, so the number rises to its line: 20 below it at time 10, on it at time
        // 0.
        if (row.kind is NumberKind.Mp or NumberKind.HiddenMp) DrawNumber(row.num, x, y + 2 * row.time, Green);
        else if (row.kind is not (NumberKind.Shown or NumberKind.HiddenHp or NumberKind.Hidden)) DrawNumber(row.num, x, y + 2 * row.time, Blue);
    }

    /// <summary>
    /// Asked by ShowWord, so that the word is not drawn a second time over a fighter whose number
    /// already carries it. Rows that have ended count as well, as only target and has_word are
    /// compared.
    /// </summary>
    bool HasCriticalNumber(int target)
    {
        foreach (ref readonly NumberRow row in fight.req_dam_tbl.AsSpan(0, fight.dam_req_idx_max))
            if (row.target == target && row.has_word) return true;
        return false;
    }

    void ShowWord(in NumberRow row)
    {
        var (x, y) = MiddleOf(row.target);
        // Done on the first frame only, or the time of the gauge would start over with each one.
        if (row.shown == 0 && row.kind is >= NumberKind.AgilityUp and <= NumberKind.MindDown) ShowMarks(row.target);
        switch (row.kind)
        {
            case NumberKind.CriticalMark:
                if (!HasCriticalNumber(row.target)) draw.draw_ptn(CriticalWord, x - 96, y + 4 * row.time - 32);
                // Time 0 is the last frame of the mark, so the flash is asked for once, at its
                // end.
                if (row.time == 0 && turn.skill_act_flg) turn.other_flg |= Course.Flash;
                break;
            case >= NumberKind.AgilityUp and <= NumberKind.MindUp:
                // Subtracting AgilityUp turns the kind into an index for DrawChange. The clamp
                // holds the first height while time is above 10; time 4 reads entry 6.
                DrawChange(UpArrow, row.kind - NumberKind.AgilityUp, x, y - data.up_move[Math.Clamp(10 - row.time, 0, 10)]);
                break;
            case >= NumberKind.AgilityDown and <= NumberKind.MindDown:
                DrawChange(DownArrow, row.kind - NumberKind.AgilityDown, x, y - 3 * row.time);
                break;
            case NumberKind.Hidden: break;
            // Whatever else comes with a zero is a miss.
            default:
                var line = LineOf(row);
                draw.draw_ptn(MissWord, line.X - 30, line.Y + 2 * row.time);
                break;
        }
    }

    void DrawChange(int arrow, int parameter, int x, int y)
    {
        // In the order in which the kinds for up and for down stand in the enum. The three orders
        // must stay alike.
        ReadOnlySpan<int> words = [AgilityWord, StrengthWord, DefenseWord, MindWord];
        draw.draw_ptn(arrow, x, y);
        draw.draw_ptn(words[parameter], x - 28, y);
    }

    /// <summary>A number about a middle, kept within the screen.</summary>
    void DrawNumber(int number, int x, int y, int tint)
    {
        int width = data.num_size_tbl2[0, 1], digits = sys.kazu_keta_get(number);
        // x becomes the place of the last digit. With digits 20 wide, three of them about x = 100
        // put it at 110, and they reach from 70 to 130.
        x += (digits - 1) * width / 2 - width / 2;
        // The left limit is applied last and leaves room for all digits before this one, so the
        // first digit begins at 0 at the lowest.
        x = Math.Max(Math.Min(x, 684), width * (digits - 1));
        // Written from the last digit to the first, each taken off by a division. Losses are
        // negative, hence Math.Abs.
        for (int left = Math.Abs(number); digits > 0; digits--, left /= 10, x -= width)
            draw.draw_ptn_sub_rgb(Digits + left % 10, x, y, 100, 100, data.ptn_col_tbl[tint]);
    }

    /// <summary>The last digit jumps first, each further one a frame later.</summary>
    void DrawDigitByDigit(in NumberRow row, int digits, int x, int y, int tint)
    {
        const int Below = 1;
        int width = data.num_size_tbl2[0, 1];
        // These limits are 16 higher than in DrawNumber because 16 is taken off again when
        // drawing; the digits end up within the same bounds.
        x = Math.Max(Math.Min(x + (digits - 1) * width / 2, 700), (digits - 1) * width + 16);
        int left = Math.Abs(row.num);
        for (int digit = 0; digit < digits; digit++, left /= 10, x -= width)
        {
            // Digit 0 is the last one. At shown 2 it reads entry 2, the next ones 1 and 0, and a
            // fourth has not started and gets height -3. A digit that is through the table stays
            // on its last entry.
            int state = row.shown - digit, height = state < 0 ? -Below * digit : data.dam_move2[Math.Min(state, data.dam_move2.Length - 1)];
            draw.draw_ptn_sub_rgb(Digits + left % 10, x - 16, y - Jump(row, height), 100, 100, data.ptn_col_tbl[tint]);
        }
    }

    /// <summary>Changes what the bars show, once for each number.</summary>
    void Apply(in NumberRow row)
    {
        Fighter target = app.btl_chr[row.target];
        // Comes before the bars change, and for every loss, also for kinds that change no bar.
        if (row.num < 0) Hurt(row);
        switch (row.kind)
        {
            case NumberKind.Shown or NumberKind.Hidden: break;
            case NumberKind.Mp or NumberKind.MpLoss or NumberKind.HiddenMp:
                target.sp_write = Math.Clamp(target.sp_write + row.num, 0, target.sp_max);
                break;
            // A bar that has reached zero is not moved by further numbers, not even by healing.
            case var _ when target.hp_write > 0:
                int before = target.hp_write;
                target.hp_write = Math.Clamp(before + row.num, 0, target.hp_max);
                // A loss of 50 from 30 is cut off at 0, and the rules may then leave 1. They need
                // the value from before the loss to decide.
                if (target.hp_write == 0 && rules.KeepsLastHp(row.target, row.kind, before)) target.hp_write = 1;
                // Such a target gets its bar filled again after each number, and where turns are
                // counted the loss goes into the sum instead.
                if (!rules.MindsNothing(row.target)) break;
                target.hp_write = target.hp_max;
                if (flow.CountsTurns && row.num < 0) AddToSum(-row.num);
                break;
        }
    }

    /// <summary>The gauge of an enemy is seen for a while, and its marks beside it.</summary>
    public void ShowMarks(int idx)
    {
        const int Frames = 40;
        // Enemies follow the members in the common numbering, so their own table begins at
        // btl_ply_max.
        if (fight.IsEnemy(idx)) app.btl_emy[idx - fight.btl_ply_max].gauge_time = Frames;
    }

    /// <summary>A member starts back, an enemy's gauge is shown, and the hits in a row are counted.</summary>
    void Hurt(in NumberRow row)
    {
        const int Felt = 3;
        bool seen = row.kind is not (NumberKind.HiddenHp or NumberKind.Hidden or NumberKind.HiddenMp);
        bool counts = !flow.CannotBeWon;                // or its numbers would stand among the records for good
        if (IsBlow(row.kind) && !(fight.btl_auto_flg && fight.IsEnemy(fight.Actor))) draw.scene.Hold(Felt);     // there the strip begins only now
        if (!fight.IsEnemy(row.target))
        {
            if (seen && counts) party.Update_Counter(hensu_most_taken, -row.num);
            // Only a blow by a great enemy throws a member further; other losses still make him
            // start back, apart from these two kinds.
            if (row.kind is not (NumberKind.ThrownBack or NumberKind.TeamHealing))
                StartBack(row.target, IsBlow(row.kind) && fight.IsEnemy(fight.Actor) && IsGreat(app.btl_chr[fight.Actor]));
        }
        else if (row.kind != NumberKind.HiddenHp)
        {
            if (seen) Flinch(row.target);
            ShowMarks(row.target);
            if (counts) party.Update_Counter(hensu_largest_damage, -row.num);
        }
        // These losses neither count as hits in a row nor set the flag for it.
        if (row.kind is NumberKind.ThrownBack or NumberKind.TeamHealing or NumberKind.NeverFells or NumberKind.MpLoss) return;
        turn.skl_combo_num_flg = true;
        if (!fight.IsEnemy(fight.Actor)) party.Update_Counter(hensu_longest_row, fight.skl_combo_num);
    }

    void Flinch(int idx)
    {
        // A clip that is still running from the hit before starts over. A fighter without a model
        // or clips is passed over.
        ModelOf(idx)?.Clips?.Rewind("hurt");
        btl_emy_animation_req(idx, "hurt");
    }

    /// <summary>A great monster throws people further back, but not out of the picture, and the ground trembles.</summary>
    void StartBack(int idx, bool thrown)
    {
        const int Pain = 15, HalfWidth = 40;
        Fighter member = app.btl_chr[idx];
        btl_animation_req(idx, Motion.Hurt);
        btl_animation_req2(idx, member.cobj_ani_type, Pain);
        if (thrown) Shake(0.2f);
        Vector3 place = PlaceOf(idx);
        // The room between the member and the right edge of the screen, turned from pixels into
        // units. Someone 100 pixels from the edge has 60 left.
        float room = ((1 - draw.SeenAt(place).X) * sys.screen_width - HalfWidth) / PixelsOfUnit;
        // A smaller X lies further right on the screen. Without room the clamp gives 0 and he
        // stays where he is. The second request leads back to the place read before either was
        // made.
        btl_chr_trans_req_set(idx, place with { X = place.X - Math.Clamp(room, 0, thrown ? 0.45f : 0.2f) }, 1, 0);
        btl_chr_trans_req_set(idx, place, 3, 5);
    }
}
