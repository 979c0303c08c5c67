// A finger that stays on the screen may lead aslant, and the hero goes along rows and columns alone.
namespace Tollmire.Field.Tap;

/// <summary>
/// Tells along which side of such a way he goes on: some cells along one, then some along the other, so that the way looks straight.
/// </summary>
sealed class Slant
{
    /// <summary>More than one to three is clearly aslant. A hand trembles: such a way stays aslant until it is flatter than one to four.</summary>
    const int Clear = 3, Flat = 4;

    /// <summary>He changes sides when he owes so much of a cell to the other one. That gives each turn at least two cells.</summary>
    const float Debt = 0.45f;

    /// <summary>What a wall has kept him from is not made up for.</summary>
    const float MostOwed = 1.5f;

    bool isAslant, goesAcross;

    /// <summary>The cells that he owes to the way up or down; below 0 those to the side.</summary>
    float owed;

    /// <summary>The cell on which he was asked last.</summary>
    int asked;

    /// <summary>A finger has come down: whatever it leads to begins anew.</summary>
    public void Begin() => isAslant = false;

    /// <summary>Does he go to the side next, or up or down? Null: the way is not aslant, and the longer side comes first.</summary>
    /// <param name="cell">Where he stands.</param>
    /// <param name="across">How far from there he is led, to the side and up or down.</param>
    /// <param name="cameAcross">The step that has brought him there led to the side.</param>
    public bool? GoesAcross(int cell, int across, int down, bool cameAcross)
    {
        (across, down) = (Math.Abs(across), Math.Abs(down));
        bool wasAslant = isAslant;
        isAslant = Math.Min(across, down) * (wasAslant ? Flat : Clear) > Math.Max(across, down);
        if (!isAslant) return null;
        if (!wasAslant) (owed, goesAcross) = (0, across >= down);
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
