// The others of the team walk behind the hero, each a cell behind the one before him, and always where the hero went.
using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>The hero's way, a place for each pixel of it, and its length. It begins anew where he is put down.</summary>
    readonly (short X, short Y, sbyte Muki)[] trail = new (short, short, sbyte)[512];
    int went;

    /// <summary>All stand where the hero does, out of sight behind him, and come out as he walks.</summary>
    public void fairy_init()
    {
        went = 0;
        trail[0] = (Hero.x, Hero.y, Hero.muki);
        for (int i = 0; i < fairy.Length; i++)
        {
            Follower follower = fairy[i];
            (follower.behind, follower.rot_cnt) = (PlaceBehind(i), 0);
            PutOnTrail(follower);
        }
        partnerBehind = CellSize;
        ComeAlong(Hero);
        LeadPartner();
    }

    /// <summary>The second hero goes between the leader and his team.</summary>
    int PlaceBehind(int follower) => CellSize * (follower + (hero.HasCompany ? 2 : 1));

    /// <summary>How far the second hero is behind the first.</summary>
    int partnerBehind;

    /// <summary>Where the second hero joined the first, and how far that one had gone by then.</summary>
    (short X, short Y) joined;
    int joinedAt;

    /// <summary>The second hero sets out from where he stands for the place of the first, and from there goes in his steps.</summary>
    internal void ComeAlong(FieldCharacter from)
    {
        NoteWay();
        (joined, joinedAt) = ((from.x, from.y), went);
    }

    void LeadPartner()
    {
        if (!hero.HasCompany) return;
        FieldCharacter partner = hero.Other;
        int at = went - partnerBehind, missing = Math.Clamp(joinedAt - at, 0, CellSize);
        var (x, y, muki) = trail[Math.Max(at, joinedAt) % trail.Length];
        if (missing > 0)
        {
            int across = joined.X - x, down = joined.Y - y;
            muki = joinedAt == went ? partner.muki
                : Math.Abs(across) > Math.Abs(down) ? across > 0 ? Facing.Left : Facing.Right
                : down > 0 ? Facing.Up : Facing.Down;
            (x, y) = ((short)(x + across * missing / CellSize), (short)(y + down * missing / CellSize));
        }
        PutDown(partner, x, y, muki);
        partner.sunk = SunkAt(partnerBehind);
    }

    /// <summary>When the hero falls, all hurry after him, and whoever has come to the hole falls, too.</summary>
    sbyte SunkAt(int behind) => behind == 0 ? Hero.sunk : (sbyte)0;

    /// <summary>A frame of them, after everybody else has moved.</summary>
    public void fairy_ctrl()
    {
        bool seen = app.scr_flg[flg_followers] != 0;
        if (!seen) EndGathering();
        if (!seen && !hero.HasCompany) return;
        if (app.scr_flg[flg_vehicle] != 0 || Hero.carried || IsWatched)
        {
            fairy_init();                           // aboard there is room below deck, and a watchman would see them
            return;
        }
        int before = went;
        NoteWay();
        int gone = Math.Max(went - before, 0), gap = NearestGap();      // where he has been put down his way begins anew
        KeepDistance(ref partnerBehind, CellSize, gone, gap);
        LeadPartner();
        if (fairy_end_flg) Gather();
        else for (int i = 0; i < fairy.Length; i++) KeepDistance(ref fairy[i].behind, PlaceBehind(i), gone, gap);
        foreach (Follower follower in fairy)
        {
            PutOnTrail(follower);
            if ((Hero.flg & CharacterMark.OnBelt) != 0) Spin(follower);
        }
    }

    /// <summary>Somebody goes up and down the hero's room, and stops whom he meets.</summary>
    bool IsWatched
    {
        get
        {
            foreach (FieldCharacter watchman in watchmen)
                if (map.RoomAt(watchman.x, watchman.y) == map.RoomAt(Hero.x, Hero.y)) return true;
            return false;
        }
    }

    /// <summary>
    /// They let somebody in between as the hero goes on, and close up when he has stayed behind. Whoever has a gap before him hurries on to the hero.
    /// </summary>
    void KeepDistance(ref int behind, int distance, int gone, int gap)
    {
        behind = behind < distance ? Math.Min(behind + gone, distance) : Math.Max(behind - gone, distance);
        if (behind >= gap) behind = Math.Max(Math.Min(behind, went) - CellSize / cel_move_cnt, 0);
    }

    /// <summary>How far back on the hero's way nobody can stay: a web drops there, a floor has left, or he has hopped over a wall.</summary>
    int NearestGap()
    {
        const int Last = 4 * CellSize, Step = CellSize / 4;
        for (int behind = 0; behind <= Last && !InTheWorld && Hero.Height == 0; behind += Step)
            if (TrailAt(behind) is var (x, y, _) && !hero.IsSafeAt(x, y)) return behind;
        return int.MaxValue;
    }

    void NoteWay()
    {
        var (x, y, _) = trail[went % trail.Length];
        int across = Hero.x - x, down = Hero.y - y, length = Math.Max(Math.Abs(across), Math.Abs(down));
        if (length > CellSize)
        {
            // Somebody has put him down elsewhere.
            fairy_init();
            return;
        }
        sbyte muki = across > 0 ? Facing.Right : across < 0 ? Facing.Left : down < 0 ? Facing.Up : Facing.Down;
        for (int i = 1; i <= length; i++) trail[++went % trail.Length] = ((short)(x + across * i / length), (short)(y + down * i / length), muki);
    }

    void PutOnTrail(Follower follower) => (follower.x, follower.y, follower.muki) = TrailAt(follower.behind);

    (short X, short Y, sbyte Muki) TrailAt(int behind) => trail[Math.Max(went - behind, 0) % trail.Length];

    /// <summary>They come to the hero and disappear into him; who waited for that goes on.</summary>
    void Gather()
    {
        int step = Math.Max(CellSize / cel_move_cnt, (int)Hero.spd);
        bool there = true;
        foreach (Follower follower in fairy)
        {
            follower.behind = Math.Max(Math.Min(follower.behind, went) - step, 0);
            there &= follower.behind == 0;
        }
        if (!there) return;
        app.scr_flg[flg_followers] = 0;
        EndGathering();
    }

    public void EndGathering() => (fairy_end_flg, mov_yuka_wait) = (false, false);

    /// <summary>They walk behind the hero from now on.</summary>
    public void LetFollow() => app.scr_flg[flg_followers] = 1;

    /// <summary>They come back to the hero.</summary>
    public void CallFollowers() => fairy_end_flg = true;

    /// <summary>They do so before he rides away: he waits for them.</summary>
    public void GatherForRide() => (fairy_end_flg, mov_yuka_wait) = (true, true);

    static void Spin(Follower follower)
    {
        const int FramesOfTurn = 3;
        follower.rot_cnt = (sbyte)((follower.rot_cnt + 1) % (4 * FramesOfTurn));
        follower.muki = (sbyte)(follower.muki + Math.Max(follower.rot_cnt / FramesOfTurn, 0) & 3);
    }

    void LineUpFollowers()
    {
        if (app.scr_flg[flg_followers] == 0 || app.scr_flg[flg_vehicle] != 0) return;
        for (int i = fairy.Length - 1; i >= 0; i--)
            if (MemberBehind(i) is >= 0 and var member && !ActsInScene(member)) LineUp(fairy[i].y, FirstFollower + i);
    }

    /// <summary>A scene has given him a place of his own: nobody is there twice.</summary>
    bool ActsInScene(int member)
    {
        const int FirstHeroImage = 2;
        int image = member < Heroes ? FirstHeroImage + member : FirstCompanionImage + member - Heroes;
        foreach (FieldCharacter chr in app.gchr.AsSpan(0, eveChrCnt))
            if (chr.image_num == image && chr.IsPresent && (chr.flg & CharacterMark.Off) == 0) return true;
        return false;
    }

    void DrawFollower(int place)
    {
        Follower follower = fairy[place];
        int x = map.ScreenX(follower.x), y = map.ScreenY(follower.y) + PanUnder(follower.x, follower.y);
        draw.Glide(ref follower.picture, x, y);
        DrawCut(LookOfMember(MemberBehind(place)), follower.muki, Hero.ptn_cnt, x, y, sunk: SunkAt(follower.behind));
    }

    /// <summary>The member of the team in a place behind the hero, -1 nobody. The hero himself may have any place in it.</summary>
    int MemberBehind(int place)
    {
        int first = PartyModel.Teams + PartyModel.TeamSize * app.scr_hensu[PartyModel.CurrentTeam], leader = party.get_party_main_chr(0);
        foreach (short chr in app.scr_hensu.AsSpan(first, PartyModel.TeamSize))
            if (chr >= 0 && chr != leader && place-- == 0) return chr;
        return -1;
    }
}
