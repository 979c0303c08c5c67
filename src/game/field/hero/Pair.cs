// Two heroes in one room: the hero of the next team follows the one whom the player leads. He waits where he is told to; then the player changes
// from one to the other, and beside each other they go on together. Whoever leaves the room takes the other along.
using static Tollmire.Party.PartyModel;

namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    const int Heroes = 2;

    /// <summary>
    /// Script variables: whom of the two the player leads; the team of the other one, counted from 1; and for each of them his place in pixels and his
    /// map while he waits. Those are 0 for whoever does not wait: plates ask for them.
    /// </summary>
    const int Led = hensu_led, OtherTeam = hensu_other_team, WaitsX = hensu_waits_at, WaitsY = hensu_waits_at + 2, WaitsOn = hensu_waits_on;

    /// <summary>The other one waits somewhere, or a script moves him.</summary>
    public bool AreApart => (State & HeroState.Apart) != 0;

    /// <summary>Both are here: the map has a place for the second one, and that is in the hero's room.</summary>
    bool HasSecond => IsPartner(app.gchr[1]) && !WaitsElsewhere && map.RoomAt(app.gchr[1].make_x, app.gchr[1].make_y) == map.RoomAt(Self.x, Self.y);

    static bool IsPartner(FieldCharacter chr) => chr is { IsPresent: true, IsPerson: true, image_num: > 0 };

    /// <summary>A script has left him on another map.</summary>
    bool WaitsElsewhere => AreApart && hensu[WaitsOn + 1 - plyIdx] is not 0 and var place && place != map.MapAndPlace;

    /// <summary>The one whom the player does not lead.</summary>
    internal FieldCharacter Other => app.gchr[1 - plyIdx];

    /// <summary>He walks behind the hero, in his steps.</summary>
    public bool HasCompany => HasSecond && !AreApart && !Other.lifted;

    /// <summary>The one who stands where he was left, and is in the way like anybody else.</summary>
    public bool IsWaiting(int num) => num == 1 - plyIdx && AreApart && !InStep && HasSecond;

    /// <summary>The two are no walls to each other while both walk. Whoever waits lets the other out of the cell that both are in.</summary>
    bool PassesOther(int one, int other) => (one | other) == 1 && one != other && HasSecond && (!IsWaiting(1 - plyIdx) || Overlap(Self, Other));

    static bool Overlap(FieldCharacter one, FieldCharacter other) =>
        one.x < other.x + other.atr_size_x && other.x < one.x + one.atr_size_x && one.y < other.y + other.atr_size_y && other.y < one.y + one.atr_size_y;

    /// <summary>Scripts call the hero 0, whoever he is.</summary>
    public int SlotOf(int who) => who is 0 or 1 ? who ^ plyIdx : who;

    /// <summary>Before the player is heard: who is here, who leads, and what they look like.</summary>
    internal void SeeToPair()
    {
        if (HasSecond) ChangeHero();
        else GoOnAlone();
        LetFriendFall();
        NotePlaces();
        if (!IsPartner(app.gchr[1])) return;
        const short Leader = 1, FirstHero = 2;
        (Self.image_num, Other.image_num) = (Leader, (short)(FirstHero + HeroOfOther));
        Other.flg = HasSecond ? Other.flg & ~CharacterMark.Off : Other.flg | CharacterMark.Off;
        (Self.hp, Other.hp, Other.weight) = (1, 1, WeightOfFriend);
    }

    /// <summary>Outside of that room they are one hero again, and his number is the first.</summary>
    void GoOnAlone()
    {
        if (HoldsFriend) ForgetHands();
        TakeFirstNumber();
        if (!AreApart || WaitsElsewhere) return;
        Reunite();
        AskPlates();
    }

    /// <summary>The ground is gone on which he waited, a web or a floor: out of the hole he comes back to his friend.</summary>
    void LetFriendFall()
    {
        if (!IsWaiting(1 - plyIdx)) return;
        bool falls = IsHole(GroundUnderFeet(Other.x, Other.y));
        Other.sunk = (sbyte)(falls ? Other.sunk + SinksBy : 0);
        if (Other.sunk < SinksBy * SinkingFrames) return;
        Other.sunk = 0;
        Reunite();
        ComeBack();
        AskPlates();
    }

    void ComeBack()
    {
        Chars.FieldCharacters.PutDown(Other, Self.x, Self.y, Self.muki);
        chars.ComeAlong(Self);
    }

    void Reunite() => State &= ~(HeroState.Apart | HeroState.CarriesFriend);

    internal void TakeFirstNumber()
    {
        if (plyIdx != 0) ChangeNumbers();
        hensu[Led] = 0;
    }

    /// <summary>The two change their numbers. Nothing is seen of it.</summary>
    void ChangeNumbers()
    {
        FieldCharacter one = app.gchr[0], other = app.gchr[1];
        (app.gchr[0], app.gchr[1]) = (other, one);
        (one.make_x, one.make_y, one.make_muki, other.make_x, other.make_y, other.make_muki) =
            (other.make_x, other.make_y, other.make_muki, one.make_x, one.make_y, one.make_muki);
        foreach (int kept in (ReadOnlySpan<int>)[WaitsX, WaitsY, WaitsOn]) (hensu[kept], hensu[kept + 1]) = (hensu[kept + 1], hensu[kept]);
        Lead(1 - plyIdx);
        map.gctrl_char_view_change(plyIdx);
    }

    void NotePlaces()
    {
        if (WaitsElsewhere) return;
        for (int num = 0; num < Heroes; num++)
        {
            bool waits = AreApart && num != plyIdx;
            FieldCharacter chr = app.gchr[num];
            (hensu[WaitsX + num], hensu[WaitsY + num], hensu[WaitsOn + num]) = waits
                ? (chr.object_x, chr.object_y, (short)map.MapAndPlace) : ((short)0, (short)0, (short)0);
        }
    }

    /// <summary>Whom the player is to lead.</summary>
    int Chosen => (hensu[Led] & 1) != 0 && HasSecond ? 1 : 0;

    /// <summary>Nobody changes places between two cells. Of two who walk together the leader goes first.</summary>
    void ChangeHero()
    {
        if (Chosen == plyIdx || !Self.Arrived) return;
        ChangeTeams();
        if (AreApart)
        {
            Self.muki = Self.move_muki = Facing.Down;
            int before = plyIdx;
            Lead(Chosen);
            map.FollowInstead(before, plyIdx);
            chars.fairy_init();
        }
        else ChangeNumbers();
        Self.flg |= CharacterMark.Led;
        Halt();
        tap.StopWalk();
        player_walk_end_flg = HeroStep.None;
        NoteGround();
        AskPlates();
    }

    /// <summary>Plates feel who came or went without a step: after any event the script looks at them.</summary>
    void AskPlates()
    {
        const int NothingElse = 2;
        NotePlaces();
        NoteCell();
        script.Request(NothingElse);
        SaveAtRest();
    }

    /// <summary>The team that the other one leads. Whoever is led has the team that fights.</summary>
    int TeamOfOther
    {
        get
        {
            int kept = hensu[OtherTeam] - 1, current = hensu[CurrentTeam];
            return kept is >= 0 and < TeamCount && kept != current && party.HeroOf(kept) >= 0 ? kept : party.NextTeam(current);
        }
    }

    /// <summary>The character who stands there beside the hero.</summary>
    public int HeroOfOther => Math.Max(party.HeroOf(TeamOfOther), 0);

    void ChangeTeams()
    {
        int other = TeamOfOther;
        (hensu[OtherTeam], hensu[CurrentTeam]) = ((short)(hensu[CurrentTeam] + 1), (short)other);
        chars.SetPace();
    }

    /// <summary>A script keeps them from it, or their hands are full.</summary>
    bool MayPart
    {
        get
        {
            const int StayAsTheyAre = hensu_map_msg_block - 1, StayTogether = flg_field_games + 2;
            return hensu[StayAsTheyAre] == 0 && flags[StayTogether] == 0 && (State & FullHands) == 0;
        }
    }

    /// <summary>What the field's buttons for two can do now.</summary>
    public bool CanChange => MayPart && (HasSecond || WaitsElsewhere);
    public bool CanWait => MayPart && HasSecond;

    /// <summary>The other one waits, and the hero has not come to him.</summary>
    public bool IsFarFromOther => AreApart && sys.sub_dis_get2(Self.x, Self.y, Other.x, Other.y) >= 2 * CellSize;

    /// <summary>The player leads the other one from now on. False: they can't change.</summary>
    public bool ply_main_chg()
    {
        if (!CanChange) return false;
        if (WaitsElsewhere) GoToOther();
        else
        {
            hensu[Led] = (short)(1 - plyIdx);
            SeeToPair();
        }
        return true;
    }

    /// <summary>The other one waits here, or comes along again when he is close by.</summary>
    void PartOrMeet()
    {
        if (IsFarFromOther)
        {
            snd.Play(sound_id_cancel);
            return;
        }
        snd.Play(sound_id_decide);
        if (AreApart) chars.ComeAlong(Other);
        else
        {
            var (x, y) = (NearestCell(Other.x), NearestCell(Other.y));
            if (!IsSafeAt(x, y)) (x, y) = (NearestCell(Self.x), NearestCell(Self.y));
            Chars.FieldCharacters.PutDown(Other, x, y, Facing.Down);
            if (!Overlap(Self, Other)) Self.muki = Self.move_muki = WayTo(1 - plyIdx);       // one looks at whom one asks to wait
        }
        State ^= HeroState.Apart;
        AskPlates();
    }

    static int NearestCell(int at) => (at + CellSize / 2) / CellSize * CellSize;

    /// <summary>The player has just gone over to the one who waits on another map.</summary>
    bool goesToOther;

    void GoToOther()
    {
        const int End = Map.FieldMap.LargestMap * CellSize;
        int x = hensu[WaitsX + 1], y = hensu[WaitsY + 1];
        bool known = (uint)x < End && (uint)y < End;
        map.LeadTo(hensu[WaitsOn + 1], known ? x : Map.FieldMap.OwnStart, y, Facing.Down);
        game.field.End(EventEnd.ByWarp);
        (hensu[WaitsX + 1], hensu[WaitsY + 1], hensu[WaitsOn + 1]) = (Self.x, Self.y, (short)map.MapAndPlace);
        ChangeTeams();
        goesToOther = true;
    }

    /// <summary>A map is entered anew, and finds them together and with empty hands.</summary>
    public void MeetAgain()
    {
        State &= ~HeroState.Carries;
        if (!goesToOther) Reunite();
        goesToOther = false;
        if (AreApart) return;
        hensu[Led] = 0;
        NotePlaces();
    }

    /// <summary>The hero has come to a map, and his number is the first. When a game goes on, the one who waited stands where he did.</summary>
    void PairArrives()
    {
        int led = hensu[Led] & 1, x = hensu[WaitsX + 1 - led], y = hensu[WaitsY + 1 - led];
        if (HasSecond && AreApart && map.RoomAt(x, y) == map.RoomAt(Self.x, Self.y))
        {
            if (led != 0) ChangeNumbers();
            Chars.FieldCharacters.PutDown(Other, x, y, Facing.Down);
        }
        else
        {
            if (!WaitsElsewhere) State &= ~HeroState.Apart;
            hensu[Led] = 0;
        }
        SeeToPair();
        chars.fairy_init();
    }

    bool InStep => (State & HeroState.InStep) == HeroState.InStep && HasSecond;

    /// <summary>The other goes the same way, as far as he can: he stops before holes.</summary>
    void TakeAlong(sbyte way)
    {
        if (!InStep || !Other.Arrived) return;
        Other.muki = Other.move_muki = way;
        int x = Other.x + CellSize * Facing.X(way), y = Other.y + CellSize * Facing.Y(way);
        if (mov_hit_chk(1 - plyIdx, x, y, way) is var met && IsFree(met) && !IsHole(met))
            (Other.object_x, Other.object_y, Other.spd) = ((short)x, (short)y, (short)Pace);
    }
}
