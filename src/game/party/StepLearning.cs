// A ring that teaches its party a little with every step.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Everybody learns as much as there are such rings. A new level still has to be fought for.</summary>
    public void LearnFromStep()
    {
        const int Ring = 258;
        if (chk_equ_party(Ring) is not (> 0 and var gain)) return;
        foreach (short chr in Members)
        {
            int at = At(chr), missing = sys.sint_get(hensu, at + NextLevel) - gain;
            if (hensu[at + Level] >= TopLevel) continue;
            sys.sint_set(hensu, at + NextLevel, Math.Max(missing, 1));
            if (missing >= 1) sys.slong_set(hensu, at + Experience, Math.Min(sys.slong_get(hensu, at + Experience) + gain, MostExperience));
        }
    }
}
