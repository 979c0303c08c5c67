// The one place where attack, defense, stats, HP and MP are read: battles, menus and the field ask here, many times a frame.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>
    /// 0 attack, 1 defense, 2-5 STR VIT INT SPD, 6 HP, 7 MP, 8 and 9 their limits now, 10 and 11 attack and defense with what
    /// equipment adds on top, 12 and 13 the limits of HP and MP when not idle.
    /// </summary>
    public int chr_para_get(int chr, int mode)
    {
        switch (mode)
        {
            case 6: return HpOf(chr);
            case 7: return hensu[At(chr) + Mp];
        }
        int value = mode switch
        {
            0 => Stat(chr, Str) + get_chr_equ_param(chr, 0),
            1 => Stat(chr, Vit) + get_chr_equ_param(chr, 1),
            2 or 3 or 4 or 5 => Stat(chr, mode),
            8 or 9 => IdleShare(chr, Stat(chr, mode - 8)),
            10 => Stat(chr, Str) + get_chr_equ_param(chr, 0) + hensu[At(chr) + AttackExtra],
            11 => Stat(chr, Vit) + get_chr_equ_param(chr, 1) + hensu[At(chr) + DefenseExtra],
            12 or 13 => Stat(chr, mode - 12),
            _ => 0,
        };
        return Math.Min(value, 9999);
    }

    /// <summary>An idle character has half the HP and MP.</summary>
    int IdleShare(int chr, int value) => (hensu[At(chr) + Status] & Idle) != 0 ? value / 2 : value;

    /// <summary>Strength of weapon (0) or armor: the heroes' own, and for all others what their job and level bring along.</summary>
    public int get_chr_equ_param(int chr, int mode)
    {
        if (chr < 0) return 0;
        if (chr >= Heroes) return BroughtAlong(chr, mode == 0 ? 0 : 1);
        return mode == 0 ? AttackOf(WornItem(chr, 0)) : DefenseOf(WornItem(chr, 1));
    }

    int BroughtAlong(int chr, int kind)
    {
        int at = At(chr);
        return data.job_equ_stat_tbl[hensu[at + Level]] * data.equ_par_tbl[data.job_equ_rank[hensu[at + Job]][kind]] / 100;
    }

    int AttackOf(int item) => item is >= FirstWeapon and < FirstArmor ? data.wep_str_tbl[item - FirstWeapon] : 0;
    int DefenseOf(int item) => item is >= FirstArmor and < FirstAccessory ? data.amr_def_tbl[item - FirstArmor] : 0;
}
