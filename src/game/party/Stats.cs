// The six stats, always in this order: HP, MP, STR, VIT, INT, SPD. Each is the sum of three saved parts.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int MaxHp = 0, MaxMp = 1, Str = 2, Vit = 3, Int = 4, Spd = 5, StatCount = 6;

    /// <summary>What the level gives, what was gained for good, and what equipment adds or takes.</summary>
    const int Base = 0, Bonus = 6, Worn = 12;

    /// <summary>Places in the record of the six base parts, bonuses and equipment parts.</summary>
    static ReadOnlySpan<byte> PartPlaces => [16, 19, 48, 49, 50, 51, 52, 54, 55, 56, 57, 58, 59, 61, 62, 63, 64, 65];

    static int Most(int stat) => stat == MaxMp ? 999 : 9999;

    int Part(int chr, int stat, int part)
    {
        int at = At(chr) + PartPlaces[part + stat];
        return stat == MaxHp ? sys.sint_get(hensu, at) : hensu[at];
    }

    void SetPart(int chr, int stat, int part, int value)
    {
        int at = At(chr) + PartPlaces[part + stat];
        if (stat == MaxHp) sys.sint_set(hensu, at, value);
        else hensu[at] = (short)value;
    }

    int Stat(int chr, int stat) => Part(chr, stat, Base) + Part(chr, stat, Bonus) + Part(chr, stat, Worn);

    int HpOf(int chr) => sys.sint_get(hensu, At(chr) + Hp);
    void SetHp(int chr, int hp) => sys.sint_set(hensu, At(chr) + Hp, hp);

    void LowerHp(int chr, int most)
    {
        if (HpOf(chr) > most) SetHp(chr, most);
    }

    void LowerMp(int chr, int most)
    {
        ref short mp = ref hensu[At(chr) + Mp];
        mp = (short)Math.Min(mp, most);
    }

    /// <summary>
    /// Mode 1 raises a stat for good, 0 sets what was gained, any other takes the base part of the last four from the tables anew.
    /// Over the limit the base part gives way.
    /// </summary>
    public void stat_add_set(int chr, int idx, int num, int mode)
    {
        if ((uint)idx >= StatCount) return;
        int most = Most(idx);
        if (mode == 1)
        {
            int bonus = Math.Min(Part(chr, idx, Bonus) + num, most);
            SetPart(chr, idx, Bonus, bonus);
            if (Part(chr, idx, Base) + bonus > most) SetPart(chr, idx, Base, most - bonus);
            all_stat_add(chr, 0);
        }
        else if (mode == 0) SetPart(chr, idx, Bonus, num);
        else if (idx >= Str) SetPart(chr, idx, Base, lv_base_data_get(idx, chr, hensu[At(chr) + Level]));

        int over = Stat(chr, idx) - most;
        if (over > 0) SetPart(chr, idx, Base, Part(chr, idx, Base) - over);
        if (idx == MaxHp) LowerHp(chr, Stat(chr, idx));
        if (idx == MaxMp) LowerMp(chr, Stat(chr, idx));
    }

    /// <summary>A stat as it is (0), without equipment and with a fresh base part (1), or as it would be with nothing on (2).</summary>
    public int get_stat(int chr, int idx, int mode)
    {
        if (mode == 0) return Stat(chr, idx);
        int bonus = Part(chr, idx, Bonus);
        if (mode == 1) return lv_base_data_get(idx, chr, hensu[At(chr) + Level]) + bonus;
        Span<int> percent = stackalloc int[8];
        get_skill_per_up(chr, percent);
        int bare = Part(chr, idx, Base) + bonus;
        return Math.Min(bare + Share(bare, percent[idx]), Most(idx));
    }
}
