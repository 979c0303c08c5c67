namespace Tollmire;

/// <summary>
/// How somebody was touched, for his event: a value of the variable <see cref="SavedGame.hensu_touched_by"/>, 0 by a step or by words. A die leaves
/// the face on top there.
/// </summary>
public static class TouchedBy
{
    /// <summary>A thing that was thrown or pushed; a keg that has burst beside him; and his own puzzle, which is solved.</summary>
    public const short Thing = 3, Fire = 5, Solution = 6;
}
