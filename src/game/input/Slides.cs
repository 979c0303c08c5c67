// Slippery floors: the slide that the hero is in, as a direction key held for a number of frames.

namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int CellPixels = 64, LongestSlide = 6 * CellPixels, TurnsToRestart = 10;

    /// <summary>Script variables: how the two heroes move, and whether floors are faster.</summary>
    const int HeroesItem = 3700, FastFloorItem = 3871;

    bool sliding;
    long slideKey;
    int slideFrames;

    /// <summary>How often in a row another direction was asked for, and which.</summary>
    int slideTurns;
    long slideTurnKey;

    /// <summary>Pixels that the hero moves in a frame.</summary>
    int HeroSpeed => CellPixels / chars.cel_move_cnt;

    /// <summary>Both heroes walk as one.</summary>
    bool HeroesTogether => (app.scr_hensu[HeroesItem] & 0x2) != 0 && app.scr_hensu[HeroesItem] >= 128;

    /// <summary>
    /// Asks for a slide of <paramref name="cnt"/> frames in the direction of a key. Mode 0 starts afresh, 1 lengthens or
    /// turns a running slide, 4 ends it after this frame, 2 ends all at once.
    /// </summary>
    public void spc_key_set(long key, int cnt, int mode)
    {
        const int Afresh = 0, StopAll = 2, StopSoon = 4;
        if (mode == StopAll || app.chr_mov_flg != 0 && app.chr_mov_num == app.plyIdx)
        {
            spc_key_init();
            return;
        }
        if (mode == StopSoon && !sliding) return;
        if (mode != Afresh && sliding)
        {
            if (mode == StopSoon) slideFrames = 1;
            SetSlideSpeed();
            key &= DEF_KEY_MOVE;
            if (key == 0) return;
            if (key == slideKey) LengthenSlide(key);
            else
            {
                TurnSlide(key);
                slideTurns = key == slideTurnKey ? slideTurns + 1 : 0;
                slideTurnKey = key;
            }
            if (slideTurns >= TurnsToRestart) cnt /= 2;
            else if (slideFrames > 0) return;
        }
        app.chr_ptn_lock_wait[0] = app.chr_ptn_lock_wait[1] = -1;
        app.ply_spd_chg[0] = app.ply_spd_chg[1] = 0;
        sliding = true;
        slideKey = slideTurnKey = key;
        slideFrames = cnt;
        slideTurns = 0;
    }

    void SetSlideSpeed()
    {
        int speed = HeroSpeed, full = app.scr_hensu[FastFloorItem] > 0 ? speed * 2 : speed;
        short now = (short)(slideFrames < LongestSlide / speed - 2 ? full / 2 : full);
        app.ply_spd_chg[app.plyIdx] = now;
        if (HeroesTogether) app.ply_spd_chg[app.ply_sub_num] = now;
    }

    /// <summary>The hero looks where he wants to go, and slows down, but slides on.</summary>
    void TurnSlide(long key)
    {
        int speed = HeroSpeed;
        app.chr_ptn_lock_wait[0] = app.chr_ptn_lock_wait[1] = -1;
        app.ply_spd_chg[app.plyIdx] = (short)(speed / 2);
        app.chr_ptn_lock[app.plyIdx] = key;
        if ((app.scr_hensu[HeroesItem] & 0x4) != 0) app.suberi_key[app.ply_sub_num] = key;
        if (!HeroesTogether) return;
        app.ply_spd_chg[app.ply_sub_num] = app.gchr[app.ply_sub_num].spd = (short)(speed / 2);
        app.chr_ptn_lock[0] = app.chr_ptn_lock[1] = key;
        slideFrames = Math.Max(1, slideFrames - CellPixels / speed / 2);
    }

    void LengthenSlide(long key)
    {
        int speed = HeroSpeed, longest = LongestSlide / speed;
        app.chr_ptn_lock[0] = app.chr_ptn_lock[1] = 0;
        slideFrames += CellPixels / speed;
        if (slideFrames > longest)
        {
            slideFrames = longest;
            if (app.first_suberi_flg == 0) snd.Play(sound_id_decide);
            app.first_suberi_flg = 4;
        }
        slideTurns = 0;
        slideTurnKey = key;
        app.suberi_key[app.plyIdx] = key;
        if ((app.scr_hensu[HeroesItem] & 0x2) == 0) app.suberi_key[app.ply_sub_num] = key;
    }

    /// <summary>Counts the slide down: its key, -2 when it ends with this frame, -1 when there is none.</summary>
    public long spc_key_chk()
    {
        if (!sliding) return -1;
        if (slideFrames > 0) slideFrames--;
        if (slideFrames > 0) return slideKey;
        sliding = false;
        return -2;
    }

    /// <summary>Ends the slide of both heroes.</summary>
    public void spc_key_init()
    {
        sliding = false;
        for (int hero = 0; hero < 2; hero++)
        {
            app.ply_spd_chg[hero] = 0;
            app.chr_ptn_lock[hero] = app.suberi_key[hero] = 0;
        }
    }

    /// <summary>Lets the hero slide two cells on, where the player steers him or else where he was going.</summary>
    public void srip_spc_key_set()
    {
        app.not_srip_cnt = 0;
        if (app.worpWalkOld > 0 || app.joy_memo == -1) return;
        long going = app.gchr[app.plyIdx].move_muki switch
        {
            0 => _KEY_DIR_RIGHT, 1 => _KEY_DIR_UP, 2 => _KEY_DIR_LEFT, 3 => _KEY_DIR_DOWN,
            4 => _KEY_DIR_UP | _KEY_DIR_RIGHT, 5 => _KEY_DIR_UP | _KEY_DIR_LEFT,
            6 => _KEY_DIR_DOWN | _KEY_DIR_LEFT, 7 => _KEY_DIR_DOWN | _KEY_DIR_RIGHT,
            _ => 0,
        };
        long key = app.joy_memo & DEF_KEY_MOVE;
        if (key == 0 && going != 0)
        {
            key = app.joy_chk & DEF_KEY_MOVE;
            if (key != 0) app.joy = app.joy_chk;
            else if ((app.joySripKey & DEF_KEY_MOVE) != 0) app.joy = key = going;
        }
        if (key == 0) return;
        spc_key_set(key, 2 * CellPixels / HeroSpeed, 1);
        app.joySripKey = 0;
    }
}
