// The frame loop: thirty steps a second, each drawn into the layers. While the game comes back from a pause
// its frames are black; while another window is in front, the last picture stays.
using System.Collections;

namespace Tollmire.App;

/// <summary>What the map loader is asked for, and how far it has come.</summary>
public enum MapRequest { None, WholeMap, SameMap }
public enum MapTask { Done, Pictures, SettingUp }

public sealed partial class AppFrame
{
    /// <summary>Steps a second.</summary>
    public const int FPS = 30;

    /// <summary>Length of a frame. Times of the loop are milliseconds x 65,536.</summary>
    const long IdealSleep = 65536000 / FPS, ShortestSleep = 2 << 16;

    /// <summary>Further steps of the same frame follow: this one is not seen.</summary>
    public bool not_render_flg { get; private set; }

    /// <summary>Asks for the map loader. Whoever asked waits until nothing is asked for and all is done.</summary>
    public MapRequest task_make_flg { get; private set; }

    /// <summary>Asks for the map that the party enters.</summary>
    public void LoadMap(MapRequest request) => task_make_flg = request;
    public MapTask task_pha { get; private set; }

    /// <summary>The loader tells how far it has come.</summary>
    public void MapTaskIs(MapTask task) => task_pha = task;

    long newTime, late;
    bool started;
    IEnumerator? task;

    /// <summary>One frame of the window: what the player did, one or more steps, the picture, and the rest of its time asleep.</summary>
    public void Frame()
    {
        host.TakeEvents();
        if (input.Hears(Input.Control.FullScreen, down: true)) ChangeScreen();
        FollowWindow();
        FitWindow();
        bool goesOn = !Held;
        if (goesOn)
        {
            if (BlackFrame()) DrawBlack();
            else
            {
                Steps();
                EndDarkness();
            }
        }
        if (!(goesOn && menu.ChangesNow)) Show(glides: goesOn && draw.FieldMoves);
        Pace();
    }

    /// <summary>The time that two pictures of a frame have needed lately, with the pause between them. What was slow once is forgotten by and by.</summary>
    long twoPictures;

    /// <summary>
    /// A field that moves is seen half-way first, and half a frame later where it is now. The steps must not wait for that: a computer that is
    /// slow or busy, and a display that holds pictures back, show the second picture alone.
    /// </summary>
    void Show(bool glides)
    {
        const long Pause = IdealSleep / 2, Forgotten = IdealSleep / 64;
        long begun = Now();
        if (glides && begun + twoPictures <= Due - ShortestSleep)
        {
            host.Present(halfWay: true);
            host.Clock.Sleep((int)(Math.Max(begun + Pause - Now(), 0) >> 16));
        }
        else begun -= Pause;        // it counts as if another one had come before it
        host.Present();
        twoPictures = Math.Clamp(Now() - begun, twoPictures - Forgotten, IdealSleep);
    }

    void Steps()
    {
        do
        {
            BeginPicture();
            if (started) game_exec();
            else ShowStartImage();
            CountHiddenSteps();
            EndPicture();
        }
        while (not_render_flg);
        if (!Ends) RunTask();
    }

    void ShowStartImage()
    {
        draw.image_set_tbl(StartImageSet);
        init_start_draw();
        started = true;
    }

    void BeginPicture()
    {
        draw.deleteModelObject(0, -1);
        draw.req_init();
        draw.g2d_req_init(draw.layer_zoom[draw.cam_layer]);
    }

    void EndPicture()
    {
        draw.req_flush();
        draw.req_end();
    }

    void DrawBlack()
    {
        BeginPicture();
        draw.FillScreen(0xFF000000);
        EndPicture();
    }

    /// <summary>A phase that hides N + 1 steps gets them within this frame, and the last one is seen.</summary>
    void CountHiddenSteps()
    {
        not_render_flg = false;
        if (not_flip_cnt > 0)
        {
            not_flip_cnt_w = (short)(not_flip_cnt + 1);
            not_flip_cnt = 0;
        }
        if (not_flip_cnt_w <= 0) return;
        not_flip_cnt_w--;
        not_render_flg = true;
    }

    /// <summary>The map loader runs beside the game, one piece of its work a frame.</summary>
    void RunTask()
    {
        if (task_make_flg != MapRequest.None)
        {
            task_pha = task_make_flg == MapRequest.SameMap ? MapTask.SettingUp : MapTask.Pictures;
            task_make_flg = MapRequest.None;
            task = map.task_map_res_read();
        }
        if (task == null) return;
        try
        {
            if (task.MoveNext()) return;
        }
        catch (Exception e)
        {
            ReportFailure("The map could not be loaded", e);
            task_pha = MapTask.Done;
            GoTo(game_phase_title_setup);
        }
        task = null;
    }

    /// <summary>When this frame should end.</summary>
    long Due => newTime + IdealSleep - late;

    /// <summary>Sleeps out the frame. What it took too long is taken off the next one, so that the rate stays true on a coarse clock.</summary>
    void Pace()
    {
        long due = Due;
        host.Clock.Sleep((int)(Math.Max(due - Now(), ShortestSleep) >> 16));
        newTime = Now();
        late = Math.Min(newTime - due, IdealSleep / 2);
    }

    long Now() => (long)(host.Clock.Seconds * 1000) << 16;
}
