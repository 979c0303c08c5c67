namespace Tollmire;

/// <summary>What carries the party over the world: a value of the flag <see cref="SavedGame.flg_vehicle"/>, 0 on foot.</summary>
public static class Ride
{
    public const int Ship = 1, Airship = 2, Tub = 5;
}
