// Effects live: in each frame that is seen they begin what is due, strips, motes, flashes, shakes and sounds.
using System.Numerics;
using Tollmire.Battle.View.Effects;
using Tollmire.Draw.Stage;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>In art pixels: the middle of a member's body above his feet, and that of a monster of the usual size.</summary>
    const int MiddleOfMember = 10, MiddleOfMonster = 13;

    /// <summary>An art pixel, in units of the scene and in pixels of the screen.</summary>
    const float ArtPixel = 0.05f, ScreenPixels = 4;

    /// <summary>Between all places of the enemies, and of the party.</summary>
    static readonly Vector3 amongEnemies = new(-3.625f, 0.125f, 0), amongMembers = new(-8.1f, 0.125f, 0);

    readonly Pieces onField = new(160, 480), onScreen = new(32, 96);
    SceneNode? pieces;

    /// <summary>Somebody has shown the battlefield in this frame, or a screen with effects. Without that they are over.</summary>
    bool fieldIsSeen, screenIsSeen;

    /// <summary>Effects on fighters are seen on this layer, over all models.</summary>
    public void draw_req_effect()
    {
        fieldIsSeen = true;
        ShowOnLayer(onField);
    }

    void ShowOnLayer(Pieces shown)
    {
        const int OverModels = 3000;
        if (pieces == null)
        {
            draw.scene.Add(pieces = new SceneNode("effects") { Lives = StepEffects });
            pieces.Add(onField.Node);
            pieces.Add(onScreen.Node);
        }
        shown.Node.SetLayer(draw.cam_layer, OverModels);
    }

    void StepEffects()
    {
        foreach (Effect effect in effects)
            if (effect.Plan != null && !(effect.Target == Nobody ? screenIsSeen : fieldIsSeen)) effect.End();
        if (!fieldIsSeen) onField.End();
        if (!screenIsSeen) onScreen.End();
        fieldIsSeen = screenIsSeen = false;
        heardNow = "";
        if (tune > 0) tune--;

        if (!draw.scene.Holds) onField.Next();
        onScreen.Next();
        foreach (Effect effect in effects)
        {
            if (effect.Plan == null) continue;
            if (effect.Shown >= 0) BeginWhatIsDue(effect, effect.Plan);
            effect.Next();
        }
        StepCamera();
        if (shaking > 0 && --shaking == 0) draw.ShakeCamera(false);
    }

    void BeginWhatIsDue(Effect effect, EffectPlan plan)
    {
        Pieces seen = effect.Target == Nobody ? onScreen : onField;
        if (effect.Shown == 0) (effect.Ground, effect.Follows) = (GroundOf(effect), FollowsOthers(effect));
        foreach (StripCue strip in plan.Strips)
            if (effect.IsDue(strip.Start) && IsSeen(strip.Place) && PictureOf(strip.Strip, strip.IsLargeOn(effect.Ground)) is { } picture)
                seen.Begin(strip, effect.Ground, picture);
        foreach (MoteCue motes in plan.Motes)
            if (IsSeen(motes.Place)) seen.Begin(motes, effect.Ground, effect.MotesDue(motes));
        foreach (FlashCue flash in plan.Flashes)
            if (effect.IsDue(flash.Start) && !effect.Follows) Flash(flash);
        foreach (ShakeCue shake in plan.Shakes)
            if (effect.IsDue(shake.Start)) Shake(shake.Seconds);
        foreach (SoundCue sound in plan.Sounds)
            if (effect.IsDue(sound.Start) && !JoinsTune(plan)) PlayOnce(sound.Clip);
        foreach (MoveCue move in plan.Moves)
            if (effect.IsDue(move.Start) && !(effect.Follows && (move.What == Moved.Actor || move.ToActor))) Move(effect, move);
        foreach (ClipCue clip in plan.Clips)
            if (effect.IsDue(clip.Start) && effect.Target != Nobody && !(clip.OfActor && effect.Follows))
                btl_emy_animation_req(clip.OfActor ? effect.Actor : effect.Target, clip.Name);
        foreach (TintCue tint in plan.Tints)
            if (effect.IsDue(tint.Start) && effect.Target != Nobody)
                btl_chr_color_req_set(effect.Target, tint.Colour >> 16 & 255, tint.Colour >> 8 & 255, tint.Colour & 255, Effect.FrameOf(tint.Seconds), 0);

        bool IsSeen(EffectPlace place) => place != EffectPlace.Actor || !effect.Follows;
    }

    /// <summary>A roar at four is one roar.</summary>
    bool FollowsOthers(Effect effect)
    {
        foreach (Effect other in effects)
            if (other != effect && other.Plan == effect.Plan && other.Actor == effect.Actor && other.IsSeen) return true;
        return false;
    }

    /// <summary>The sound that has begun in this frame.</summary>
    string heardNow = "";

    /// <summary>An effect on several targets is no louder than on one.</summary>
    void PlayOnce(string clip)
    {
        if (clip != heardNow) snd.Play(heardNow = clip);
    }

    /// <summary>Frames for which the tune of a new level still sounds.</summary>
    int tune;

    /// <summary>Several members reach new levels within a moment: that is one tune, and not ten of them, one on top of the other.</summary>
    bool JoinsTune(EffectPlan plan)
    {
        if (plan.Number != NewLevel) return false;
        if (tune > 0) return true;
        tune = Effect.FrameOf(plan.Length);
        return false;
    }

    /// <summary>On members everything is seen mirrored: they look the other way.</summary>
    Ground GroundOf(Effect effect)
    {
        if (effect.Target == Nobody)
        {
            float pixel = effect.Plan!.Number == NewLevel ? ScreenPixels / 2 : ScreenPixels;
            return new() { Feet = new(effect.Point, 0), Pixel = new(pixel, -pixel) };
        }
        bool onEnemy = fight.IsEnemy(effect.Target);
        Vector3? hit = fight.leaps[effect.Actor].Target == effect.Target ? fight.leaps[effect.Actor].Hits : null;
        return new(hit ?? FeetOf(effect.Target),
            hit != null ? MiddleOfMember : BodyOf(app.btl_chr[effect.Target], onEnemy),
            FeetOf(effect.Actor), BodyOf(app.btl_chr[effect.Actor], fight.IsEnemy(effect.Actor)),
            onEnemy ? amongEnemies : amongMembers, new(onEnemy ? -ArtPixel : ArtPixel, ArtPixel), onEnemy && IsGreat(app.btl_chr[effect.Target]));
    }

    /// <summary>A monster of 150 % and more.</summary>
    static bool IsGreat(Fighter enemy) => enemy.scale.Y / 4 >= 1.5f;

    static float BodyOf(Fighter fighter, bool enemy) => enemy ? MiddleOfMonster * fighter.scale.Y / 4 + RiseOf(fighter) : MiddleOfMember;

    /// <summary>A dragon is struck so many art pixels higher than others of its size.</summary>
    static int RiseOf(Fighter fighter)
    {
        const int Dragon = 22, Rise = 20;
        return fighter.img_no == Dragon ? Rise : 0;
    }

    /// <summary>Who leaps, and who covers another one, has left his own place.</summary>
    Vector3 FeetOf(int idx) => fight.leaps[idx].Runs && ModelOf(idx) is { } model ? model.WorldPlace : PlaceOf(idx);

    /// <summary>Frames for which the camera still shakes.</summary>
    int shaking;

    void Shake(float seconds)
    {
        shaking = Effect.FrameOf(seconds);
        draw.ShakeCamera(shaking > 0);
    }

    /// <summary>The colour that fills the screen, how often it still will, and the frames since it first has.</summary>
    readonly (int Colour, int Left, int Frame)[] flashes = new (int, int, int)[3];

    void Flash(FlashCue cue)
    {
        int free = Math.Max(Array.FindIndex(flashes, flash => flash.Left == 0), 0);
        flashes[free] = (cue.Colour, cue.Times, 0);
    }

    /// <summary>For single frames, every fourth one, a colour lies over everything but the windows.</summary>
    void ShowFlashes()
    {
        const int Every = 4;
        const long Dense = 0xB2000000;
        foreach (ref var flash in flashes.AsSpan())
        {
            if (flash.Left == 0 || flash.Frame++ % Every != 0) continue;
            flash.Left--;
            draw.FillScreen(Dense | flash.Colour);
        }
    }
}
