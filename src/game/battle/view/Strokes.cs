// Some monsters have pictures of their blow: they draw back, come, strike and go home.
using Tollmire.Host;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    const int DrawsBack = 0, Comes = 1, Strikes = 2, GoesHome = 3, NoStroke = -1;

    /// <summary>The strip of each enemy's blow, null none, and whether it wears it.</summary>
    readonly ITexture?[] strokes = new ITexture?[Foe.Most];
    readonly bool[] wearsStroke = new bool[Foe.Most];

    bool HasStroke(int idx) => fight.IsEnemy(idx) && strokes[idx - fight.btl_ply_max] != null;

    /// <summary>The picture of a blow that an enemy shows now. Its model wears that strip as long as there is one.</summary>
    int StrokeOf(int idx)
    {
        int foe = idx - fight.btl_ply_max, picture = strokes[foe] == null ? NoStroke : PictureOfStroke(idx);
        if (wearsStroke[foe] == (picture != NoStroke)) return picture;
        wearsStroke[foe] = picture != NoStroke;
        if (wearsStroke[foe]) ModelOf(idx)?.Dress(strokes[foe]!);
        else DressFoe(idx);
        return picture;
    }

    int PictureOfStroke(int idx)
    {
        const int LongestDraw = 14, Again = 5;
        Leap leap = fight.leaps[idx];
        bool usesSkill = idx == fight.Actor && app.btl_chr[idx].Has(Mark.SkillReady);
        if (leap.Runs)
        {
            if (leap.Until > leap.Way) return usesSkill || leap.Until <= leap.Way + Leap.Draws ? DrawsBack : NoStroke;
            if (leap.Until > 0) return Comes;
            if (!leap.IsThere) return GoesHome;
            return usesSkill && data.Skill(turn.skillIdxSta).StrikesOften && sys.sysTim / Again % 2 == 0 ? Comes : Strikes;
        }
        if (!usesSkill) return NoStroke;
        if (fight.btl_pha == battle_phase_decide) return fight.btlaniTime is > 0 and <= LongestDraw ? DrawsBack : NoStroke;
        return fight.btl_pha != battle_phase_act ? NoStroke : Array.Exists(effects, effect => effect.Plan != null && effect.Shown >= 0) ? Comes : DrawsBack;
    }
}
