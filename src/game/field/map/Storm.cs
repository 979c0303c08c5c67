// A storm over the map: it gathers, rages with rain, and clears. When somebody speaks it is over.
using Tollmire.App;

namespace Tollmire.Field.Map;

sealed class Storm(gameSystem game) : Subsystem(game)
{
    /// <summary>Frames between two moments at which one may begin, or end.</summary>
    const int Begins = 600, Ends = 300;

    enum Sky { Calm, Gathers, Rages, Clears }

    /// <summary>In pixels of the screen.</summary>
    record struct Drop(int X, int Y, int SpeedX, int SpeedY)
    {
        public Draw.Glider Picture;
    }

    readonly Random chance = new(3);
    readonly List<Drop> drops = new(128);
    Sky sky;
    int skyFrames;

    public bool IsOver => sky == Sky.Calm;

    public void Forget()
    {
        drops.Clear();
        (sky, skyFrames) = (Sky.Calm, 0);
    }

    /// <summary>A frame of the sky.</summary>
    public void Step(int frames)
    {
        const int DropsEvery = 5;
        bool busy = script.Scr_lock_chk() || talk.scr_msg_wait != MessageWait.None, rains = sky == Sky.Rages && frames % DropsEvery == 0;
        Sky next = sky switch
        {
            Sky.Calm when frames % Begins == 0 && !busy && chance.Next(100) < 30 => Sky.Gathers,
            Sky.Gathers when skyFrames == 9 => Sky.Rages,
            Sky.Rages when busy || frames % Ends == 0 && chance.Next(100) < 40 => Sky.Clears,
            Sky.Clears when skyFrames == 19 => Sky.Calm,
            _ => sky,
        };
        skyFrames = next == sky ? skyFrames + 1 : 0;
        sky = next;
        if (rains) Rain(frames);
    }

    /// <summary>A row of drops over the upper edge. They fall to the right, so the row begins left of the screen.</summary>
    void Rain(int frames)
    {
        const int Drops = 24;
        int width = sys.screen_width * 3 / 2, left = -sys.screen_ofx - sys.screen_width / 2 - frames % 10 * (width / 240) - 10;
        for (int i = 0; i < Drops; i++)
            drops.Add(new(left + i * (width / Drops) + chance.Next(20), -sys.screen_ofy - 50 + chance.Next(30), 30 - chance.Next(20), 50 - chance.Next(20)));
    }

    public void DrawRain(bool moves)
    {
        const int Pattern = 732;
        for (int i = drops.Count - 1; i >= 0; i--)
        {
            Drop drop = drops[i];
            if (moves) drop = drop with { X = drop.X + drop.SpeedX, Y = drop.Y + drop.SpeedY };
            draw.Glide(ref drop.Picture, drop.X, drop.Y, weather: true);
            drops[i] = drop;
            if (drop.X >= AppFrame.LogicalWidth + sys.screen_ofx || drop.Y >= AppFrame.LogicalHeight + sys.screen_ofy) drops.RemoveAt(i);
            else draw.draw_ptn(Pattern, drop.X, drop.Y);
        }
    }

    /// <summary>Over the whole screen.</summary>
    public void Darken()
    {
        if (IsOver) return;
        int tenths = sky switch { Sky.Gathers => skyFrames / 2, Sky.Clears => 5 - Math.Max(skyFrames - 10, 0) / 2, _ => 5 };
        draw.FillScreen((long)(tenths * 255 / 10) << 24);
    }
}
