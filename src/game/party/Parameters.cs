// The one place where attack, defense, stats and the limits of HP and MP are worked out: battles, menus and the field ask here, many times a frame.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

/// <summary>What <see cref="PartyModel.chr_para_get"/> can be asked for.</summary>
public static class Parameter
{
    public const int Attack = 0, Defense = 1, Str = 2, Vit = 3, Int = 4, Spd = 5, Hp = 6, Mp = 7;

    /// <summary>The limits of HP and MP now: idleness halves them.</summary>
    public const int MostHp = 8, MostMp = 9;

    /// <summary>Attack and defense with what equipment adds on top.</summary>
    public const int FullAttack = 10, FullDefense = 11;

    /// <summary>The limits of HP and MP when not idle.</summary>
    public const int WholeHp = 12, WholeMp = 13;
}

public sealed partial class PartyModel
{
    const int MostParameter = 9999;

    public int chr_para_get(int chr, int mode) => mode switch
    {
        Parameter.Hp => Member(chr).Hp,
        Parameter.Mp => Member(chr).Mp,
        _ => Math.Min(Computed(chr, mode), MostParameter),
    };

    int Computed(int chr, int mode) => mode switch
    {
        Parameter.Attack => Stat(chr, Str) + get_chr_equ_param(chr, 0),
        Parameter.Defense => Stat(chr, Vit) + get_chr_equ_param(chr, 1),
        >= Parameter.Str and <= Parameter.Spd => Stat(chr, mode),
        Parameter.MostHp => Stat(chr, MaxHp) / IdleDivisor(chr),
        Parameter.MostMp => Stat(chr, MaxMp) / IdleDivisor(chr),
        Parameter.FullAttack => Computed(chr, Parameter.Attack) + Member(chr).AttackExtra,
        Parameter.FullDefense => Computed(chr, Parameter.Defense) + Member(chr).DefenseExtra,
        Parameter.WholeHp => Stat(chr, MaxHp),
        Parameter.WholeMp => Stat(chr, MaxMp),
        _ => 0,
    };

    /// <summary>An idle character has half the HP and MP.</summary>
    int IdleDivisor(int chr) => Member(chr).Has(Idle) ? 2 : 1;

    /// <summary>Strength of weapon (0) or armor: the heroes' own, and for all others what their job and level bring along.</summary>
    public int get_chr_equ_param(int chr, int mode)
    {
        if (chr < 0) return 0;
        if (chr >= Heroes) return BroughtAlong(chr, mode == 0 ? 0 : 1);
        return mode == 0 ? data.AttackOf(Member(chr).Equipment[WeaponSlot]) : data.DefenseOf(Member(chr).Equipment[ArmorSlot]);
    }

    int BroughtAlong(int chr, int kind)
    {
        ref readonly Member member = ref Member(chr);
        return data.job_equ_stat_tbl[member.Level] * data.equ_par_tbl[data.job_equ_rank[member.Job][kind]] / 100;
    }
}
