// A minimised game rests in the dark and gives its pictures back; one behind another window holds still and is
// silent. Either way the play clock stands, and on return everything goes on where it was, the music a moment later.
using Tollmire.Sound;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int BlackFramesAfterRest = 3, BlackFramesAfterLoading = 2, FramesToSound = 5, StepsToMusic = 5;

    /// <summary>The player looks elsewhere; the game rests.</summary>
    bool away, resting;

    /// <summary>Some desktops never tell a window that it is in front. Then it is not taken for being behind.</summary>
    bool wasInFront;

    /// <summary>Black frames still to be shown, and frames until there is sound again.</summary>
    int pause_draw_cnt, focus_pause_bgm_wait;

    /// <summary>Next group of pictures to be loaded after a rest.</summary>
    int map_img_set_cnt = ImageGroups;

    /// <summary>Music that was heard (-1 none), and the one last asked for at that time.</summary>
    int back_bgm = -1, askedBefore = -1;

    /// <summary>No picture has taken the place of the darkness yet in which the game has rested.</summary>
    bool dark;

    /// <summary>
    /// Another window is in front: the last picture stays and no step runs.
    /// Whoever sees the game again sees a picture, too, before he comes back to it.
    /// </summary>
    bool Held => away && !resting && !dark;

    /// <summary>Called at the beginning of each frame, before anything is drawn.</summary>
    void FollowWindow()
    {
        wasInFront |= host.Window.Focused;
        bool rests = host.Window.Minimised, isAway = rests || wasInFront && !host.Window.Focused;
        if (isAway && !away) Leave();
        if (!isAway && away) Return();
        if (rests != resting)
        {
            if (rests) Rest();
            else draw.g2d_camera_enable();
            dark = !rests;
            map_img_set_cnt = 0;
            pause_draw_cnt = BlackFramesAfterRest;
        }
        (away, resting) = (isAway, rests);
        if (!away && focus_pause_bgm_wait > 0 && --focus_pause_bgm_wait == 0) BringSoundBack();
    }

    /// <summary>True: this frame stays black, because the game rests or comes back from it.</summary>
    bool BlackFrame()
    {
        if (resting) return true;
        if (pause_draw_cnt > 0) return pause_draw_cnt-- > 0;
        if (map_img_set_cnt == ImageGroups) return false;
        map_img_set(map_img_set_cnt++);
        if (map_img_set_cnt == ImageGroups) pause_draw_cnt = BlackFramesAfterLoading;
        return true;
    }

    /// <summary>A picture is there. If the player is not, the play clock stands again.</summary>
    void EndDarkness()
    {
        if (dark && away) suspendTime = currentTimeMillis();
        dark = false;
    }

    void Rest()
    {
        draw.g2d_camera_disable();
        map_img_free();
    }

    void Leave()
    {
        if (suspendTime == 0) suspendTime = currentTimeMillis();
        if (focus_pause_bgm_wait > 0) return; // still silent from the last time
        snd.BeginAnnounced();                 // this is what the game comes back to
        back_bgm = snd.resume_no != -1 ? snd.resume_no : snd.old_bgm_no;
        askedBefore = snd.bgm_no;
        snd.snd_drv_pause(true);
        snd.snd_table_release(1);
        snd.se_stop(-1 - SoundDriver.CH_BGM);
        snd.se_stop(-1 - SoundDriver.CH_SE);
        snd.snd_table_release(0);
    }

    void Return()
    {
        if (startGameTime == 0) suspendTime = 0;
        focus_pause_bgm_wait = FramesToSound;
    }

    void BringSoundBack()
    {
        snd.snd_table_trans();
        snd.snd_drv_pause(false);
        // Steps have run since the return, and may have asked for other music.
        if (snd.bgm_no != askedBefore) back_bgm = snd.bgm_no;
        if (back_bgm != -1) snd.snd_resume(back_bgm, StepsToMusic);
    }
}
