// Plans, pictures and sounds of effects. They are loaded on the way into the first battle and stay.
using Tollmire.Battle.View.Effects;
using Tollmire.Host;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Whoever was called comes, or nobody does. They belong to no effect.</summary>
    public const string SomebodyComes = "fx_summon", NobodyComes = "fx_growl";

    EffectTable? plans;
    readonly Dictionary<string, ITexture?> stripPictures = [];

    /// <summary>Pictures that go with the battle: the few strips for great monsters, and those of blows. Null: there is none of that name.</summary>
    readonly Dictionary<string, ITexture?> picturesForBattle = [];

    EffectPlan? PlanOf(int number)
    {
        EffectPlan? plan = Plans[number];
        if (plan == null) host.Machine.Report($"effect {number}", $"There is no effect {number}; the battle goes on without it.");
        return plan;
    }

    EffectTable Plans => plans ??= new EffectTable(host.Assets);

    /// <summary>Reads what effects there are, in a step of its own.</summary>
    public void ReadEffects() => _ = Plans;

    ITexture? PictureOf(Strip shown, bool large)
    {
        var (strip, held) = large ? (shown.Large, picturesForBattle) : (shown.Name, stripPictures);
        if (held.TryGetValue(strip, out ITexture? picture)) return picture;
        held[strip] = picture = host.Graphics.LoadTexture(strip);
        if (picture == null) host.Machine.Report("strip " + strip, $"The pictures {strip} of an effect are missing.");
        return picture;
    }

    ITexture? PictureForBattle(string name)
    {
        if (!picturesForBattle.TryGetValue(name, out ITexture? picture)) picturesForBattle[name] = picture = host.Graphics.LoadTexture(name);
        return picture;
    }

    void ForgetPicturesForBattle()
    {
        foreach (ITexture? picture in picturesForBattle.Values) picture?.Dispose();
        picturesForBattle.Clear();
        Array.Clear(strokes);
    }

    /// <summary>A part of what is still to be loaded, so that no step of the way into a battle takes long.</summary>
    public void LoadEffects()
    {
        int left = stripPictures.Count == 0 ? 1 : 12;       // the first step also reads the first model
        foreach (EffectPlan plan in Plans.All)
        {
            foreach (StripCue cue in plan.Strips)
                if (left > 0 && !stripPictures.ContainsKey(cue.Strip.Name))
                {
                    PictureOf(cue.Strip, large: false);
                    left--;
                }
            foreach (SoundCue cue in plan.Sounds)
                if (left > 0 && snd.Load(cue.Clip)) left--;
        }
        foreach (string clip in (ReadOnlySpan<string>)[SomebodyComes, NobodyComes])
            if (left > 0 && snd.Load(clip)) left--;
    }
}
