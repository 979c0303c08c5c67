using Tollmire.Draw;

namespace Tollmire.Menu;

/// <summary>One of the three volumes of the option screen: a bar with a knob, for a finger and for the keys left and right.</summary>
sealed class VolumeBar(gameSystem game, int group) : Subsystem(game)
{
    public const int Usual = 50;
    const int Left = 384, Width = 216, Loudest = 100, SoundEffects = 1;

    /// <summary>So far from its ends the bar can still be touched.</summary>
    public const int Reach = 20;

    readonly int slot = KEY_DIR_ANA_ALL2 + group;
    int speed;
    bool dragged;

    ref sbyte Volume => ref app.sys_save[data.sys_sav_tbl[group]];

    public bool Held => input.Held(slot);
    public bool IsPointedAt => input.MouseComesTo(slot);

    public void Set(int volume)
    {
        if (volume == Volume) return;
        Volume = (sbyte)volume;
        snd.snd_vol_chg_idx(group, volume);
    }

    public void Step()
    {
        const long Sideways = _KEY_DIR_LEFT | _KEY_DIR_RIGHT;
        if ((input.joy & Sideways) == 0) speed = 0;
        if (Held)
        {
            dragged = true;
            Set(Math.Clamp(input.OnGauge(slot).X - Left, 0, Width) * 65535 / Width * Loudest / 65535);
        }
        else if ((input.joyCnt & Sideways) != 0) StepKeys((input.joyCnt & _KEY_DIR_LEFT) != 0);
        else if (dragged)
        {
            dragged = false;
            if (group == SoundEffects) snd.Play(sound_id_cursor); // so loud are they now
        }
    }

    /// <summary>Faster and faster while a key is held. From the end it goes on at the other one.</summary>
    void StepKeys(bool down)
    {
        int end = down ? 0 : Loudest;
        speed = Math.Min(speed + 1, 20);
        Set(Volume == end ? Loudest - end : Math.Clamp(Volume + (down ? -speed : speed), 0, Loudest));
    }

    public void Draw(int x, int y)
    {
        const int LeftEnd = 181, Middle = 182, RightEnd = 183, Knob = 184;
        draw.draw_ptn(LeftEnd, x, y);
        draw.draw_ptn_sub2(Middle, x + 8, y, zoomx: (Width - 16) * 100 / 8);
        draw.draw_ptn(RightEnd, x + Width - 8, y);
        int length = Volume * (Width - 2) / Loudest;
        draw.__setColor(Palette.Gold2);
        if (length > 0) draw.fillRect(x + 5, y + 5, length, 8);
        int zoom = input.IsPointedAt(slot) ? 120 : 100, half = 17 * zoom / 100;
        draw.draw_ptn_sub2(Knob, x + length - half, y + 9 - half, zoom, zoom);
        input.PlaceButton(slot, x - Reach, y - 24, Width + 2 * Reach, 64);
    }
}
