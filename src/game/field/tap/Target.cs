namespace Tollmire.Field.Tap;

/// <summary>What was tapped: its cells, first and last, and who or what is there.</summary>
/// <param name="Who">As in <see cref="Tollmire.Field.Tap.TapWalk.ply_next_talk_id"/>: a field character,
/// or a way behind the last of them, or the shore for whoever sails; -1 plain ground.</param>
readonly record struct Target(int Left, int Top, int Right, int Bottom, int Who = Target.Nobody)
{
    public const int Nobody = -1, FirstWay = 1000, Shore = 9000;

    public bool IsSomebody => Who is >= 0 and < FirstWay;
}
