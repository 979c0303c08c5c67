// What the hero lifts goes where he goes, on his head, until he throws it or puts it down. A thing in the air is in nobody's way.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    enum Deed { None, Lifts, PutsDown, Throws, Sinks }

    /// <summary>Pixels from the ground to his head.</summary>
    const int HeadHeight = 55;

    Deed deed;
    int deedFrame, deedFrames;

    /// <summary>Places in pixels between which the thing flies, and what lay under it before.</summary>
    (int X, int Y) start, end;
    int startHeight, under = -1;

    HeroState State
    {
        get => (HeroState)hensu[hensu_ply_state];
        set => hensu[hensu_ply_state] = (short)value;
    }

    /// <summary>He has something on his head, or somebody.</summary>
    public bool Carries => (State & FullHands) != 0 && ply_act_num >= 0;
    const HeroState FullHands = HeroState.Carries | HeroState.CarriesFriend;

    FieldCharacter Thing => app.gchr[ply_act_num];

    /// <summary>The decide key, when nobody before him has anything to say.</summary>
    bool UseHands(int ahead) => Riding == 0 && (Carries ? Throw() : CanLift(ahead) && Lift(ahead));

    /// <summary>He stands before something that he can lift, or before his friend who waits.</summary>
    public bool CanLiftAhead => !Carries && deed == Deed.None && Riding == 0 && SomebodyAhead() is >= 0 and var ahead && CanLift(ahead);

    /// <summary>Where what he carries would come down if he threw it now; null: there is no room.</summary>
    public (int X, int Y)? ThrowsTo => LandingPlace(Reach[Thing.weight % 10]);

    /// <summary>There is room before him for what he carries.</summary>
    public bool CanPutDown => LandingPlace(1) != null;

    bool CanLift(int num) => num >= Heroes ? app.gchr[num].CanBeLifted : IsWaiting(num);

    bool Lift(int num)
    {
        const int Frames = 8;
        ply_act_num = num;
        under = chars.WhoLiesUnder(num);
        Begin(Deed.Lifts, Frames, (Self.x, Self.y));
        return true;
    }

    /// <summary>How many cells a thing flies, by the last digit of its weight.</summary>
    static ReadOnlySpan<byte> Reach => [0, 4, 3, 2];

    /// <summary>False: there is no place where it could come down.</summary>
    bool Throw()
    {
        const int Sound = 24, Frames = 4;
        if (ThrowsTo is not var (x, y)) return false;
        snd.Play(Sound);
        LetGo(Deed.Throws, Frames + sys.sub_dis_get2(x, y, Self.x, Self.y) / CellSize, (x, y));
        return true;
    }

    void PutDown()
    {
        const int Frames = 4;
        if (Self.Arrived && LandingPlace(1) is { } place) LetGo(Deed.PutsDown, Frames, place);
    }

    void LetGo(Deed how, int frames, (int, int) to)
    {
        State &= ~FullHands;
        Begin(how, frames, to);
    }

    void Begin(Deed what, int frames, (int, int) to)
    {
        (deed, deedFrame, deedFrames, end) = (what, 0, frames, to);
        (start, startHeight) = ((Thing.x, Thing.y), Thing.Height);
        Thing.lifted = true;
        SaveAtRest();
        tap.StopWalk();
        jidou_muki = Facing.None;
    }

    /// <summary>
    /// Where something comes down that he lets go: on the last cell of so many before him on which it can lie, in pixels. It flies over low walls
    /// and holes. Whatever else is in its way stops it, and so does higher ground, but for a single step right before him. Nothing is thrown off the map.
    /// </summary>
    (int X, int Y)? LandingPlace(int reach)
    {
        int way = Self.muki & 3, mx = StartOf(Self.x, Facing.X(way)), my = StartOf(Self.y, Facing.Y(way)), level = map.map_dat_height[mx, my];
        (int, int)? found = null;
        for (int far = 1; far <= reach; far++)
        {
            (mx, my) = (mx + Facing.X(way), my + Facing.Y(way));
            if (!IsInside(mx, my)) return null;
            int ground = map.map_data_get(mx, my), step = far == 1 ? 1 : 0;
            bool flat = IsFree(ground);
            if (map.map_dat_height[mx, my] > level + step || !flat && !IsLowWall(ground)
                || chars.kakoi_wlk_chk(mx, my) >= 0 || IsTaken(mx * CellSize, my * CellSize)) break;
            if (flat && !IsStairs(ground)) found = (mx * CellSize, my * CellSize);
        }
        return found;
    }

    /// <summary>The last row or column that he fills in a direction; across it the nearer one.</summary>
    static int StartOf(int at, int sense) => (at + (sense > 0 ? CellSize - 1 : sense < 0 ? 0 : CellSize / 2)) / CellSize;

    /// <summary>Somebody or something stands on a cell, or a way leads on from there.</summary>
    bool IsTaken(int x, int y)
    {
        const int Last = CellSize - 1;
        int num = ply_act_num;
        return IsWay(x, y) || SomebodyAt(num, x, y) >= 0 || SomebodyAt(num, x + Last, y) >= 0
            || SomebodyAt(num, x, y + Last) >= 0 || SomebodyAt(num, x + Last, y + Last) >= 0;
    }

    bool IsWay(int x, int y)
    {
        foreach (Warp way in map.worp.AsSpan(0, map.worp_chr_cnt))
            if (way.flg != WarpSource.None && way.Covers(x, y)) return true;
        return false;
    }

    /// <summary>A frame of what he does with his hands. False: nothing.</summary>
    bool MoveHands()
    {
        const int Arc = 8;
        if (deed == Deed.None) return false;
        int now = ++deedFrame, all = deedFrames;
        if (deed == Deed.Sinks) return Sink();
        int height = deed == Deed.Lifts ? HeadHeight : 0, arc = deed == Deed.Throws ? Arc * all : 0;
        Chars.FieldCharacters.PutDown(Thing, start.X + (end.X - start.X) * now / all, start.Y + (end.Y - start.Y) * now / all, Thing.muki);
        Thing.Height = startHeight + (height - startHeight) * now / all + 4 * arc * now * (all - now) / (all * all);
        if (now < all) return true;
        if (deed == Deed.Lifts) HaveIt();
        else TouchGround();
        return true;
    }

    /// <summary>It is on his head. A plate feels that it is free.</summary>
    void HaveIt()
    {
        deed = Deed.None;
        if (HoldsFriend)
        {
            TakeFriend();
            return;
        }
        State |= HeroState.Carries;
        chars.TellGround(ply_act_num, under);
    }

    void TouchGround()
    {
        if (deed == Deed.Throws && Thing.Bursts) Burst();
        else if (!IsHole(map.map_data_get(end.X / CellSize, end.Y / CellSize))) LieThere();
        else (deed, deedFrame) = (Deed.Sinks, 0);
    }

    /// <summary>Nothing is lost in a hole: it lies where it first lay.</summary>
    bool Sink()
    {
        Thing.sunk = (sbyte)(SinksBy * deedFrame);
        if (deedFrame < SinkingFrames) return true;
        Thing.sunk = 0;
        chars.gchr_Reset(ply_act_num);
        LieThere();
        return true;
    }

    void LieThere()
    {
        int num = ply_act_num;
        if (HoldsFriend)
        {
            FriendStands();
            return;
        }
        ForgetHands();
        chars.TellGround(num, chars.WhoLiesUnder(num));
    }

    /// <summary>His hands are empty, and whatever was in them stands on the ground.</summary>
    void ForgetHands()
    {
        if (ply_act_num >= 0) (Thing.lifted, Thing.Height, Thing.sunk) = (false, 0, 0);
        (deed, ply_act_num) = (Deed.None, -1);
        State &= ~FullHands;
    }

    /// <summary>What he carries follows him wherever he is put.</summary>
    public void CarryAlong()
    {
        if (!Carries || (Thing.x, Thing.y) == (Self.x, Self.y)) return;
        Chars.FieldCharacters.PutDown(Thing, Self.x, Self.y, Thing.muki);
        if (Self.Arrived) chars.sp_chr_save();
    }

    /// <summary>A saved game goes on in which he had something on his head: it is kept in his own cell.</summary>
    public void CarryOn()
    {
        if ((State & HeroState.CarriesFriend) != 0)
        {
            State &= ~HeroState.Carries;            // a damaged game may know both
            CarryFriendOn();
        }
        if ((State & HeroState.Carries) == 0) return;
        for (int num = Heroes; num < chars.eveChrCnt; num++)
            if (CanLift(num) && app.gchr[num].IsPresent && Math.Abs(app.gchr[num].x - Self.x) < CellSize / 2
                && Math.Abs(app.gchr[num].y - Self.y) < CellSize / 2)
            {
                ply_act_num = num;
                (Thing.lifted, Thing.Height) = (true, HeadHeight);
                return;
            }
        State &= ~HeroState.Carries;
    }
}
