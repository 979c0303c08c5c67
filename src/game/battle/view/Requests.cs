// Models change over some frames: where they stand, how large and how opaque they are. A change begins after some frames, and its
// last one brings exactly what was asked for. The battle waits until nobody moves or grows any more.
using System.Numerics;
using Tollmire.Draw.Stage;

namespace Tollmire.Battle.View;

/// <summary>A change on its way.</summary>
public struct ModelChange
{
    public const int Most = 90;

    public ChangeOf What;
    public int Idx, Time, Wait, Step;
    public Vector3 From, To;

    /// <summary>An effect wants it, and it goes as far in each frame. Others start fast and slow down.</summary>
    public bool IsEven;

    /// <summary>How far a movement has come.</summary>
    public readonly float Share => Step >= Time ? 1 : IsEven ? (float)Step / Time : (3f * Step * Time - Step * Step + Step) / (2 * Time * Time);
}

/// <summary>
/// What a change is about. Turn and stretch last until the action is over, colour and opacity keep nobody waiting, and a wait does nothing else.
/// </summary>
public enum ChangeOf : byte { Nothing, Place, Size, Turn, Stretch, Wait, Opacity, Colour }

public sealed partial class BattleView
{
    public void btl_chr_trans_req_set(int idx, Vector3 vec, int time, int wait) => Ask(ChangeOf.Place, idx, vec, time, wait);

    /// <summary>In percent: the height grows by as much as the width.</summary>
    public void btl_chr_scale_req_set(int idx, int scale, int time, int wait)
    {
        Vector3 now = app.btl_chr[idx].scale;
        float growth = scale / 100f - now.X;
        btl_chr_scale_req_set2(idx, now.X + growth, now.Y + growth, time, wait);
    }

    public void btl_chr_scale_req_set2(int idx, float scale_x, float scale_y, int time, int wait) =>
        Ask(ChangeOf.Size, idx, new(scale_x, scale_y, 0), time, wait);

    /// <summary>Lends somebody a tint, from 0 to 255, and takes it back: within so many frames he has his own colour again.</summary>
    public void btl_chr_color_req_set(int idx, int r, int g, int b, int time, int wait) => Ask(ChangeOf.Colour, idx, new Vector3(r, g, b) / 255, time, wait);

    /// <summary>In percent.</summary>
    public void btl_chr_alpha_req_set(int idx, int alpha, int time, int wait) => Ask(ChangeOf.Opacity, idx, new(alpha, 0, 0), time, wait);

    /// <summary>What finds no room does not happen.</summary>
    void Ask(ChangeOf what, int idx, Vector3 to, int time, int wait, bool even = false)
    {
        foreach (ref ModelChange change in fight.changes.AsSpan())
        {
            if (change.What != ChangeOf.Nothing) continue;
            change = new() { What = what, Idx = idx, To = to, Time = time, Wait = wait, IsEven = even };
            if (what < ChangeOf.Opacity) fight.chr_move_flg = true;
            return;
        }
    }

    /// <summary>Whatever is on its way stays where it is: somebody else stands in the places from now on.</summary>
    public void EndChanges()
    {
        Array.Clear(fight.changes);
        EndLeaps();
    }

    /// <summary>Once a frame: everything goes a step further.</summary>
    public void StepChanges()
    {
        fight.chr_move_flg = false;
        foreach (ref ModelChange change in fight.changes.AsSpan())
        {
            if (change.What == ChangeOf.Nothing) continue;
            if (change.What < ChangeOf.Opacity) fight.chr_move_flg = true;
            if (change.Wait > 0)
            {
                change.Wait--;
                continue;
            }
            switch (change.What)
            {
                case ChangeOf.Place: StepPlace(ref change); break;
                case ChangeOf.Size: StepSize(ref change); break;
                case ChangeOf.Turn: ModelOf(change.Idx)?.Turn = SceneNode.Degrees(0, change.To.X * change.Share, 0); break;
                case ChangeOf.Stretch: StepStretch(ref change); break;
                case ChangeOf.Opacity: StepOpacity(change); break;
                case ChangeOf.Colour: StepColour(change); break;
            }
            if (change.Step++ >= change.Time) change.What = ChangeOf.Nothing;
        }
    }

    void StepPlace(ref ModelChange change)
    {
        if (ModelOf(change.Idx) is not { } model) return;
        var hovers = new Vector3(0, app.btl_chr[change.Idx].kp_add_fuyuu_ofs_y, 0);
        if (change.Step == 0) change.From = model.WorldPlace - hovers;
        model.WorldPlace = Vector3.Lerp(change.From, change.To, change.Share) + hovers;
    }

    void StepSize(ref ModelChange change)
    {
        Fighter fighter = app.btl_chr[change.Idx];
        if (change.Step == 0) change.From = fighter.scale;
        Vector3 size = Vector3.Lerp(change.From, change.To, change.Share) with { Z = fighter.scale.Z };
        if (change.Step >= change.Time) fighter.scale = size;
        ShowSize(change.Idx, size);
    }

    void StepStretch(ref ModelChange change)
    {
        Vector3 size = app.btl_chr[change.Idx].scale;
        if (change.Step == 0) change.From.X = ModelOf(change.Idx) is { } model ? model.Scale.Y / size.Y : 1;
        float factor = float.Lerp(change.From.X, change.To.X, change.Share);
        ShowSize(change.Idx, size with { X = size.X * factor, Y = size.Y * factor });
    }

    void StepOpacity(in ModelChange change)
    {
        Fighter fighter = app.btl_chr[change.Idx];
        int to = (int)change.To.X, alpha = change.Step >= change.Time ? to : fighter.alpha + (to - fighter.alpha) * change.Step / change.Time;
        if (change.Step >= change.Time) fighter.alpha = (short)to;
        draw.g3d_col_set_chr_sub(change.Idx, fighter.col.X, fighter.col.Y, fighter.col.Z, alpha / 100f);
    }

    /// <summary>The tint comes in a quarter of the time, and goes in the last one.</summary>
    void StepColour(in ModelChange change)
    {
        Fighter fighter = app.btl_chr[change.Idx];
        float strength = Math.Min(1, 4f * Math.Min(change.Step, change.Time - change.Step) / Math.Max(change.Time, 1));
        Vector3 colour = fighter.col * Vector3.Lerp(Vector3.One, change.To, strength);
        draw.g3d_col_set_chr_sub(change.Idx, colour.X, colour.Y, colour.Z, fighter.alpha_now, stays: true);
    }

    /// <summary>Who looks the wrong way is seen mirrored.</summary>
    void ShowSize(int idx, Vector3 size) => draw.M_postScale(ModelSlot(idx), app.btl_chr[idx].vector ? -size.X : size.X, size.Y, size.Z);
}
