// The sounds of screens, known by name in the whole game.
global using static Tollmire.Sound.SoundNumber;

namespace Tollmire.Sound;

/// <summary>Numbers for <see cref="SoundDriver.Play(int)"/>.</summary>
public static class SoundNumber
{
    public const int sound_id_cursor = 13, sound_id_decide = 14, sound_id_cancel = 15, sound_id_encounter = 16, sound_id_message_tone = 28;

    /// <summary>Something was used outside of battles; and it has healed.</summary>
    public const int sound_id_use = 24, sound_id_heal = 26;

    /// <summary>A blow that misses.</summary>
    public const int sound_id_miss = 19;
}
