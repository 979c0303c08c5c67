// The hero who waits can be lifted like a thing: he is thrown over holes and low walls, and the player goes on with him where he comes down.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>As heavy as the heaviest things.</summary>
    const sbyte WeightOfFriend = 3;

    /// <summary>What the hero has in his hands, or has just thrown, is the other hero.</summary>
    bool HoldsFriend => ply_act_num is >= 0 and < Heroes;

    /// <summary>He is on the hero's head and waits no longer.</summary>
    void TakeFriend()
    {
        State = State & ~HeroState.Apart | HeroState.CarriesFriend;
        AskPlates();
    }

    /// <summary>He has come down. Whoever was thrown leads; whoever was put down waits; and out of a hole he comes back to his friend.</summary>
    void FriendStands()
    {
        Deed how = deed;
        ForgetHands();
        if (how == Deed.Sinks)
        {
            ComeBack();
            return;
        }
        State |= HeroState.Apart;
        AskPlates();
        if (how == Deed.Throws && (State & HeroState.KeepsLead) == 0) ply_main_chg();
        State &= ~HeroState.KeepsLead;
    }

    /// <summary>A saved game goes on in which he sat on the hero's head.</summary>
    void CarryFriendOn()
    {
        if (!HasSecond)
        {
            Reunite();
            return;
        }
        ply_act_num = 1 - plyIdx;
        (Thing.lifted, Thing.Height) = (true, HeadHeight);
        Chars.FieldCharacters.PutDown(Thing, Self.x, Self.y, Facing.Down);
    }
}
