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
            int missing = Member(chr).NextLevel - gain;
            if (Member(chr).Level < TopLevel) GainExperience(chr, missing >= 1 ? gain : 0, Math.Max(missing, 1));
        }
    }
}
