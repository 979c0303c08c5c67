namespace Tollmire;

/// <summary>What a member of the party can be seen doing.</summary>
public enum Motion : byte
{
    Stand = 0, Hurt = 2, Guard = 3, Prepare = 4, Cast = 5, CastOn = 6, Ail = 7, Lie = 8, Cheer = 9,
    WindUp = 10, Strike = 11, UseSkill = 13, Choose = 14,
}

public static class Motions
{
    /// <summary>It goes on until another one takes its place; all others lead back to the last of these.</summary>
    public static bool Rests(this Motion motion) =>
        motion is Motion.Stand or Motion.Guard or Motion.Prepare or Motion.CastOn
            or Motion.Ail or Motion.Lie or Motion.Cheer or Motion.UseSkill or Motion.Choose;
}
