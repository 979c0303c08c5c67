// What equipment and passive skills add to the stats. Heroes have it from their own things;
// companions from the accessories of the hero whose team they are in.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int FirstTeamAccessory = 280, LastTeamAccessory = 286;
    const int Attack = 6, Defense = 7;

    /// <summary>Attack and defense that equipment adds on top, in the record.</summary>
    const int AttackExtra = 66, DefenseExtra = 67;

    int WornItem(int chr, int slot) => hensu[At(chr) + Equipment + slot];

    /// <summary>A percentage of a stat; any percentage at all counts for one point at least.</summary>
    static int Share(int value, int percent)
    {
        int product = value * percent;
        return product is > -100 and < 100 ? Math.Sign(percent) : product / 100;
    }

    /// <summary>Works out what a character's own equipment does; hp_mode 0 also brings HP and MP down to their new limits.</summary>
    public void all_stat_add(int chr, int hp_mode)
    {
        Span<int> percent = stackalloc int[8];
        int weapon = WornItem(chr, 0), armor = WornItem(chr, 1);
        if (weapon is >= FirstWeapon and < FirstArmor) AddRaises(weapon, percent);
        for (int slot = 1; slot < 4; slot++)
            if (IsEquipment(WornItem(chr, slot))) AddRaises(WornItem(chr, slot), percent);
        get_skill_per_up(chr, percent);

        WearStats(chr, percent);
        if (hp_mode == 0)
        {
            LowerHp(chr, chr_para_get(chr, 8));
            LowerMp(chr, Stat(chr, MaxMp));
        }
        int attack = Stat(chr, Str) + (IsEquipment(weapon) ? get_chr_equ_param(chr, 0) : 0);
        int defense = Stat(chr, Vit) + (IsEquipment(armor) ? get_chr_equ_param(chr, 1) : 0);
        hensu[At(chr) + AttackExtra] = (short)Share(attack, percent[Attack]);
        hensu[At(chr) + DefenseExtra] = (short)Share(defense, percent[Defense]);
    }

    void AddRaises(int item, Span<int> percent)
    {
        short[] raises = data.equ_up_stat_tbl[item - FirstWeapon];
        for (int i = 0; i < percent.Length; i++) percent[i] += raises[i];
    }

    /// <summary>Turns percentages into the equipment parts of all stats, within their limits.</summary>
    void WearStats(int chr, Span<int> percent)
    {
        foreach (ref int each in percent) each = Math.Max(each, -100);
        for (int stat = 0; stat < StatCount; stat++)
        {
            int bare = Part(chr, stat, Base) + Part(chr, stat, Bonus);
            SetPart(chr, stat, Worn, Math.Min(Share(bare, percent[stat]), Most(stat) - bare));
        }
    }

    /// <summary>Adds the strongest passive skill for each stat.</summary>
    public void get_skill_per_up(int chr, Span<int> base_per)
    {
        Span<int> best = stackalloc int[StatCount];
        for (int skill = NextSkill(chr, 0); skill >= 0; skill = NextSkill(chr, skill + 1))
            if (RaisedStat(skill) is >= 0 and var stat) best[stat] = Math.Max(best[stat], data.skill_data_tbl[skill][8]);
        for (int stat = 0; stat < StatCount; stat++) base_per[stat] += best[stat];
    }

    int RaisedStat(int skill) => data.skill_data_tbl[skill][3] is >= 13 and <= 18 and var kind ? kind - 13 : -1;

    /// <summary>Gives every companion what the hero of the team wears for all.</summary>
    public void ace_equ_para_hosei()
    {
        ShareTeamAccessories();
        for (int chr = Heroes; chr < Count; chr++)
        {
            LowerHp(chr, chr_para_get(chr, 8));
            LowerMp(chr, chr_para_get(chr, 9));
        }
    }

    void ShareTeamAccessories()
    {
        for (int chr = Heroes; chr < Count; chr++)
            for (int stat = 0; stat < StatCount; stat++) SetPart(chr, stat, Worn, 0);

        Span<int> worn = stackalloc int[8], percent = stackalloc int[8];
        for (int team = 0; team < TeamCount; team++)
        {
            ReadOnlySpan<short> members = hensu.AsSpan(Teams + TeamSize * team, TeamSize);
            if (members[0] == -1) continue;
            worn.Clear();
            for (int slot = 2; slot < 4; slot++)
                if (WornItem(team, slot) is >= FirstTeamAccessory and <= LastTeamAccessory and var item) AddRaises(item, worn);
            foreach (short chr in members)
            {
                if (chr < Heroes) continue;
                worn.CopyTo(percent);
                AddStrongerPassives(chr, worn, percent);
                WearStats(chr, percent);
            }
        }
    }

    /// <summary>A companion's passive skill counts only where it is stronger than the accessories.</summary>
    void AddStrongerPassives(int chr, ReadOnlySpan<int> worn, Span<int> percent)
    {
        for (int skill = NextSkill(chr, 0); skill >= 0; skill = NextSkill(chr, skill + 1))
            if (RaisedStat(skill) is >= 0 and var stat && worn[stat] < data.skill_data_tbl[skill][8])
                percent[stat] = worn[stat] + data.skill_data_tbl[skill][8];
    }
}
