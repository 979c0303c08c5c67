using Tollmire.Draw;

namespace Tollmire.Menu;

/// <summary>One of the three volumes of the option screen: a bar with a knob, for a finger and for the keys left and right.</summary>
sealed class VolumeBar(gameSystem game, int group) : Subsystem(game)
{
    const int Left = 384, Width = 216, Loudest = 100, SoundEffects = 1;

    /// <summary>So far from its ends the bar can still be touched.</summary>
    public const int Reach = 20;

    readonly int slot = KEY_DIR_ANA_ALL2 + group;
    bool dragged, keyHeld;

    ref sbyte Volume => ref app.sys_save[data.sys_sav_tbl[group]];

    public bool Held => input.Held(slot);
    public bool HasMouse => input.MouseRestsOn(slot);

    public void Set(int volume)
    {
        if (volume == Volume) return;
        Volume = (sbyte)volume;
        snd.snd_vol_chg_idx(group, volume);
    }

    public void Reset() => Set(data.FirstValues[group]);

    public void Step(bool keys = true)
    {
        const long Sideways = _KEY_DIR_LEFT | _KEY_DIR_RIGHT;
        if ((input.joy & Sideways) == 0) keyHeld = false;
        if (Held || dragged)
        {
            Set(Math.Clamp(input.OnGauge(slot).X - Left, 0, Width) * 65535 / Width * Loudest / 65535);
            dragged = Held;
            if (!dragged && group == SoundEffects) snd.Play(sound_id_cursor); // so loud are they now
        }
        else if (keys && (input.joyCnt & Sideways) != 0) StepKeys((input.joyCnt & _KEY_DIR_LEFT) != 0);
    }

    /// <summary>Twice as fast while a key is held. It stops at both ends.</summary>
    void StepKeys(bool down)
    {
        int step = keyHeld ? 10 : 5;
        keyHeld = true;
        Set(Math.Clamp(Volume + (down ? -step : step), 0, Loudest));
    }

    public void Draw(int x, int y)
    {
        const int LeftEnd = 181, Middle = 182, RightEnd = 183, Knob = 184;
        draw.draw_ptn(LeftEnd, x, y);
        draw.draw_ptn_sub2(Middle, x + 8, y, zoomx: (Width - 16) * 100 / 8);
        draw.draw_ptn(RightEnd, x + Width - 8, y);
        draw.draw_kazu(Volume, 1, x - 30, y);
        int length = Volume * (Width - 2) / Loudest;
        draw.__setColor(Palette.Gold2);
        if (length > 0) draw.fillRect(x + 5, y + 5, length, 8);
        int zoom = input.IsPointedAt(slot) ? 120 : 100, half = 17 * zoom / 100;
        draw.draw_ptn_sub2(Knob, x + length - half, y + 9 - half, zoom, zoom);
        input.PlaceButton(slot, x - Reach, y - 24, Width + 2 * Reach, 64);
    }
}
