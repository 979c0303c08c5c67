// Who is on a scripted walk.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Somebody's scripted walk, null when he has none.</summary>
    public WalkList? WalkOf(int num)
    {
        foreach (WalkList walk in app.walks)
            if (walk.chr == num) return walk;
        return null;
    }

    /// <summary>Walks that come to an end: messages, events and the player wait for these alone.</summary>
    public int WalksUnderWay
    {
        get
        {
            int count = 0;
            foreach (WalkList walk in app.walks)
                if (!walk.Free && !walk.Loops) count++;
            return count;
        }
    }
}
