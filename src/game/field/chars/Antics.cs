// What somebody does beside walking. It goes on by itself, and his scripted walk waits until it is over.
namespace Tollmire;

public sealed partial class FieldCharacter
{
    public const int PartsOfPixel = 4096;
    const int Quarters = 4;

    int z, shakes, turnOvers, rise, riseSpeed;
    int hops, takeOff, gravity, speed;
    int turns, turn, pace, beat;
    Fade fade, glowFade;

    /// <summary>Pixels above the ground, and pixels by which his picture is off because he shakes.</summary>
    public int Height
    {
        get => z / PartsOfPixel;
        set => z = value * PartsOfPixel;
    }

    public int Aside => shakes > 0 && shakes % 2 == 0 ? 3 : 0;

    /// <summary>Opacity in percent; how many times he is added to his picture, and how strongly.</summary>
    public int alpha = 100, glows, glow;

    /// <summary>Turn of his picture: quarters, and from 4 on the same mirrored.</summary>
    public int ang;

    public bool Plays => (shakes | turnOvers | rise | hops | turns) != 0 || fade.Runs || glowFade.Runs;

    /// <summary>He stands on the ground and does nothing of this.</summary>
    public void Rest()
    {
        z = shakes = turnOvers = rise = hops = turns = glows = 0;
        fade = glowFade = default;
    }

    public void Shake(int times) => shakes = 2 * times;

    /// <summary>Hops some times, each with a speed of 1/4096 pixel that gravity takes back. He may turn meanwhile: 1 to the left, -1 to the right.</summary>
    public void Hop(int times, int start, int pull, int turning, int frames)
    {
        (hops, takeOff, speed, gravity) = (times, start, start, pull);
        Keep(turning, frames);
    }

    /// <summary>Turns once round himself, a quarter every so many frames.</summary>
    public void TurnRound(int turning, int frames)
    {
        turns = Quarters;
        Keep(turning, frames);
    }

    void Keep(int turning, int frames) => (turn, pace, beat) = (turning, Math.Max(frames, 1), 0);

    /// <summary>His picture turns over, so many times to the left, or below 0 to the right.</summary>
    public void TurnOver(int times) => (ang, turnOvers) = (0, Quarters * times);

    /// <summary>Rises, or sinks below 0, by parts of a pixel; without a speed at once.</summary>
    public void Rise(int height, int perFrame) => (rise, riseSpeed) = (height, perFrame == 0 ? Math.Abs(height) : Math.Abs(perFrame));

    public void FadeTo(int percent, int frames) => alpha = fade.Begin(alpha, percent, frames);

    public void Glow(int percent, int times, int frames) => (glow, glows) = (percent, glowFade.Begin(glows, times, frames));

    /// <summary>A frame of all that.</summary>
    public void Play()
    {
        if (shakes > 0) shakes--;
        if (fade.Runs) alpha = fade.Next();
        else if (glowFade.Runs) glows = glowFade.Next();
        if (turnOvers != 0)
        {
            ang = ang + Math.Sign(turnOvers) & 3;
            turnOvers -= Math.Sign(turnOvers);
        }
        if ((hops | turns) != 0 && beat++ % pace == 0)
        {
            if (turn != 0) Look(muki + turn & 3);
            if (hops > 0) HopOn();
            else turns--;
        }
        if (hops == 0 && rise != 0)
        {
            int step = Math.Clamp(rise, -riseSpeed, riseSpeed);
            z += step;
            rise -= step;
        }
    }

    void HopOn()
    {
        speed -= gravity;
        z += speed;
        if (z > 0) return;
        (z, speed) = (0, takeOff);
        hops--;
    }

    /// <summary>Turns to a side, also while he talks.</summary>
    public void Look(int side)
    {
        muki = (sbyte)side;
        if (talk_flg >= 0) talk_flg = muki;
    }

    /// <summary>A number that becomes another one, little by little.</summary>
    struct Fade
    {
        const int Parts = 4096;
        int now, end, step;

        public readonly bool Runs => step != 0;

        /// <summary>Answers the number with which it begins: without frames, that is already the end.</summary>
        public int Begin(int from, int to, int frames)
        {
            (now, end) = (Parts * from, Parts * to);
            step = frames < 1 ? 0 : (end - now) / frames;
            return frames < 1 ? to : from;
        }

        public int Next()
        {
            now = step > 0 ? Math.Min(now + step, end) : Math.Max(now + step, end);
            if (now == end) step = 0;
            return now / Parts;
        }
    }
}
