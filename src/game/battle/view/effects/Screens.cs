// Effects on a point of a screen: a prize, a new level.
using System.Numerics;
using Tollmire.Battle.View.Effects;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>The target of effects that are aimed at nobody.</summary>
    const int Nobody = -1;

    /// <summary>
    /// Asks for one at a point that counts the margins in. Only those that belong to a sequence are waited for; of the others a
    /// second one at the same point is not seen before the first is over.
    /// </summary>
    public void draw_2d_req(int efe_no, int x, int y)
    {
        if (efe_no < FirstSequence)
        {
            foreach (Effect effect in effects)
                if (effect.Plan?.Number == efe_no && effect.Target == Nobody && effect.Point == new Vector2(x, y)) return;
            Ask(efe_no, 0, Nobody, Nobody, new(x, y), counted: false);
            return;
        }
        int[] sequence = Say(data.anime_link_tbl[efe_no - FirstSequence]);
        for (int i = 0; sequence[i] != -1; i += 2) Ask(Math.Abs(sequence[i]), sequence[i + 1], Nobody, Nobody, new(x, y), counted: true);
    }

    /// <summary>Ends them all.</summary>
    public void draw_2d_req_init()
    {
        foreach (Effect effect in effects)
            if (effect.Target == Nobody) effect.End();
        onScreen.End();
    }

    /// <summary>Once a frame, by each screen that has some: they are seen on this layer, over all that it draws.</summary>
    public void draw_2d_req_draw()
    {
        screenIsSeen = true;
        ShowOnLayer(onScreen);
    }
}
