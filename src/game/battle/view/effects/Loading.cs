// Plans, pictures and sounds of effects. They are loaded on the way into the first battle and stay.
using Tollmire.Battle.View.Effects;
using Tollmire.Host;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    EffectTable? plans;
    readonly Dictionary<string, ITexture?> stripPictures = [];

    EffectPlan? PlanOf(int number)
    {
        EffectPlan? plan = Plans[number];
        if (plan == null) host.Machine.Report($"effect {number}", $"There is no effect {number}; the battle goes on without it.");
        return plan;
    }

    EffectTable Plans => plans ??= new EffectTable(host.Assets);

    ITexture? PictureOf(string strip)
    {
        if (stripPictures.TryGetValue(strip, out ITexture? picture)) return picture;
        stripPictures[strip] = picture = host.Graphics.LoadTexture(strip);
        if (picture == null) host.Machine.Report("strip " + strip, $"The pictures {strip} of an effect are missing.");
        return picture;
    }

    /// <summary>
    /// A part of what is still to be loaded, so that no step of the way into a battle takes long. The few strips for great monsters come when one is hit.
    /// </summary>
    public void LoadEffects()
    {
        int left = stripPictures.Count == 0 ? 1 : 12;       // the first step also reads what effects there are
        foreach (EffectPlan plan in Plans.All)
        {
            foreach (StripCue cue in plan.Strips)
                if (left > 0 && !stripPictures.ContainsKey(cue.Strip.Name))
                {
                    PictureOf(cue.Strip.Name);
                    left--;
                }
            foreach (SoundCue cue in plan.Sounds)
                if (left > 0 && snd.Load(cue.Clip)) left--;
        }
    }
}
