// A finger that stays on the screen may lead aslant, and the hero goes along rows and columns alone.
namespace Tollmire.Field.Tap;

/// <summary>
/// Tells along which of its two sides such a way goes on: some cells along one, then some along the other, so that it looks straight.
/// </summary>
sealed class Slant
{
    /// <summary>More than one to three is clearly aslant. A hand trembles: the way stays so until it is flatter than one to four.</summary>
    const int Clear = 3, Flat = 4;

    /// <summary>He changes sides when he owes so much of a cell to the other one: after two cells or more. Sooner, he would tremble himself.</summary>
    const float Debt = 0.7f;

    /// <summary>What something in his way has kept him from is not made up for.</summary>
    const float MostOwed = 1.5f;

    bool isAslant, goesAcross;

    /// <summary>The cells that he owes to the way up or down; below 0 those to the side.</summary>
    float owed;

    /// <summary>The cell for which this was asked last.</summary>
    int asked;

    /// <summary>A new finger leads.</summary>
    public void Begin() => isAslant = false;

    /// <summary>Does he go to the side next, or up or down?</summary>
    /// <param name="cell">Where he stands.</param>
    /// <param name="across">How far he is led from there, to the side and up or down.</param>
    /// <param name="cameAcross">The step that has brought him there led to the side.</param>
    public bool GoesAcross(int cell, int across, int down, bool cameAcross)
    {
        (across, down) = (Math.Abs(across), Math.Abs(down));
        bool wasAslant = isAslant;
        isAslant = Math.Min(across, down) * (wasAslant ? Flat : Clear) > Math.Max(across, down);
        if (!isAslant || !wasAslant)
        {
            goesAcross = across >= down;
            owed = goesAcross ? -Debt : Debt;
        }
        else if (cell != asked)
        {
            float partDown = (float)down / (across + down);
            owed = Math.Clamp(owed + partDown - (cameAcross ? 0 : 1), -MostOwed, MostOwed);
            if (goesAcross ? owed >= Debt : owed <= -Debt) goesAcross = !goesAcross;
        }
        asked = cell;
        return goesAcross;
    }
}
