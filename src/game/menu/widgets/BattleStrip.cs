/*
 * Draws the strip from the state of the battle and keeps none of its own. Draw shows nothing
 * outside the battle phase or once the battle has ended; otherwise it sets the frame and headings
 * and calls DrawMember for each row. IsMeant picks the lit rows: the marked targets while an ally
 * is aimed at, otherwise at most the one who acts.
 */
using System.Numerics;
using Tollmire.App;
using Tollmire.Draw;

namespace Tollmire.Menu;

/// <summary>The party in a battle, a row for each member, at the lower left edge of the window.</summary>
public sealed class BattleStrip(gameSystem game) : Subsystem(game)
{
    const int Width = 362, Height = 112, Pitch = 22;

    public void Draw()
    {
        if (sys.gamPha != game_phase_battle || fight.battle_end_flg) return;
        int x = -sys.screen_ofx, y = sys.screen_ofy + AppFrame.LogicalHeight - Height;
        draw.__setColor(TextColour.White);
        draw.window_draw(x, y, Width, Height, WindowStyle.Framed, 0, 100);
        foreach (var (heading, at) in (ReadOnlySpan<(int, int)>)[(76, 36), (77, 138), (282, 198)]) draw.draw_ptn(heading, x + at, y - 8);
        // Four rows of 22 end at 99 of the 112 in height; a fifth would reach 121, past the frame.
        for (int idx = 0; idx < fight.btl_ply_max; idx++) DrawMember(idx, x, y + 11 + Pitch * idx);
    }

    /// <summary>Who acts, or whom the player aims at.</summary>
    bool IsMeant(int idx) => fight.btl_pha == battle_phase_target_ally
        ? fight.btl_tag_set_tbl.AsSpan(0, fight.tag_set_idx_max).Contains((short)idx)
        : idx == fight.Actor && (fight.btl_command_set_end ? fight.btl_pha != battle_phase_next_actor : !fight.btl_auto_flg);

    void DrawMember(int idx, int x, int y)
    {
        const int Down = 94, NameWidth = 118, DigitWidth = 14, Grey = 8, AsItIs = -1, Large = 0, MarkWidth = 20, Right = 299;
        const long Bar = 0xFF000000 | Palette.Water1;
        Fighter member = app.btl_chr[idx];
        bool meant = IsMeant(idx), down = member.hp_write < 1;
        // Drawn first, so that the name and numbers lie over the bar.
        if (meant) draw.fillRectRGB(x + 4, y, Width - 8, Pitch, Bar);

        using var letters = draw.Letters(20);
        draw.LabelWithin(NameWidth, flow.NameOf(idx), x + 6, y + 1, meant ? TextColour.Gold : TextColour.White);
        draw.hp_mp_kazu_draw(member.hp_write, member.hp_max, x + 168, y + 2, 0, AsItIs, Large, DigitWidth);
        draw.hp_mp_kazu_draw(member.sp_write, member.sp_max, x + 222, y + 2, 1, down ? Grey : AsItIs, Large, DigitWidth);

        int ailments = (int)member.stat & StatusBoxes.Ailing, marks = BitOperations.PopCount((uint)ailments) + (down ? 1 : 0);
        // The job name and the marks share one place, so the name shows only when there are no
        // marks.
        if (marks == 0) draw.CaptionWithin(112, party.get_chr_job_name(party.CharacterOf(idx)), x + Right, y + 1, meant ? TextColour.Gold : TextColour.White);
        // Centres the marks on Right: two ailments and the mark for being down make 60, so they
        // begin at x + 269. The last mark goes where Ailments says.
        int left = menu.boxes.Ailments(ailments, x + Right - marks * MarkWidth / 2, y + 2, MarkWidth);
        if (down) draw.draw_ptn(Down, left, y + 2);
    }
}
