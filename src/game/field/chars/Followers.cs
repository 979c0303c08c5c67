// The others of the team walk behind the hero, each a cell behind the one before him, and always where the hero went.
using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>The hero's way, a place for each pixel of it, and its length. It begins anew where he is put down.</summary>
    readonly (short X, short Y, sbyte Muki)[] trail = new (short, short, sbyte)[256];
    int went;

    /// <summary>All stand where the hero does, out of sight behind him, and come out as he walks.</summary>
    public void fairy_init()
    {
        went = 0;
        trail[0] = (Hero.x, Hero.y, Hero.muki);
        for (int i = 0; i < app.fairy.Length; i++)
        {
            Follower follower = app.fairy[i];
            (follower.behind, follower.rot_cnt) = (CellSize * (i + 1), 0);
            PutOnTrail(follower);
        }
    }

    /// <summary>A frame of them, after everybody else has moved.</summary>
    void fairy_ctrl()
    {
        if (app.scr_flg[flg_followers] == 0) EndGathering();
        else if (app.scr_flg[ride_state] != 0 || Hero.carried) fairy_init();        // aboard there is room below deck
        else
        {
            NoteWay();
            if (app.fairy_end_flg != 0) Gather();
            foreach (Follower follower in app.fairy)
            {
                PutOnTrail(follower);
                if ((Hero.flg & CharacterMark.OnBelt) != 0) Spin(follower);
            }
        }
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

    void PutOnTrail(Follower follower) =>
        (follower.x, follower.y, follower.muki) = trail[Math.Max(went - follower.behind, 0) % trail.Length];

    /// <summary>They come to the hero and disappear into him; who waited for that goes on.</summary>
    void Gather()
    {
        int step = Math.Max(CellSize / cel_move_cnt, (int)Hero.spd);
        bool there = true;
        foreach (Follower follower in app.fairy)
        {
            follower.behind = Math.Max(Math.Min(follower.behind, went) - step, 0);
            there &= follower.behind == 0;
        }
        if (!there) return;
        app.scr_flg[flg_followers] = 0;
        EndGathering();
    }

    void EndGathering() => app.fairy_end_flg = app.mov_yuka_wait = 0;

    static void Spin(Follower follower)
    {
        const int FramesOfTurn = 3;
        follower.rot_cnt = (sbyte)((follower.rot_cnt + 1) % (4 * FramesOfTurn));
        follower.muki = (sbyte)(follower.muki + Math.Max(follower.rot_cnt / FramesOfTurn, 0) & 3);
    }

    void LineUpFollowers()
    {
        if (app.scr_flg[flg_followers] == 0 || app.scr_flg[ride_state] != 0) return;
        for (int i = app.fairy.Length - 1; i >= 0; i--)
            if (MemberBehind(i) is >= 0 and var member && !ActsInScene(member)) LineUp(app.fairy[i].y, FirstFollower + i);
    }

    /// <summary>A scene has given him a place of his own: nobody is there twice.</summary>
    bool ActsInScene(int member)
    {
        const int FirstHeroImage = 2;
        int image = member < Heroes ? FirstHeroImage + member : FirstCompanionImage + member - Heroes;
        foreach (FieldCharacter chr in app.gchr.AsSpan(0, app.eveChrCnt))
            if (chr.image_num == image && chr.IsPresent && (chr.flg & CharacterMark.Off) == 0) return true;
        return false;
    }

    void DrawFollower(int place)
    {
        Follower follower = app.fairy[place];
        DrawCut(LookOfMember(MemberBehind(place)), follower.muki, Hero.ptn_cnt, map.ScreenX(follower.x), map.ScreenY(follower.y));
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
