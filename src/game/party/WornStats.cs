// What equipment and passive skills add to the stats. Heroes have it from their own things;
// companions from the accessories that the hero of their team wears for all.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int FirstTeamAccessory = 280, LastTeamAccessory = 286;

    /// <summary>Equipment raises the six stats, attack and defense, each by a percentage.</summary>
    const int RaiseCount = 8, AttackRaise = 6, DefenseRaise = 7;

    /// <summary>A percentage of a stat; any percentage at all counts for one point at least.</summary>
    static int Share(int value, int percent)
    {
        int product = value * percent;
        return product is > -100 and < 100 ? Math.Sign(percent) : product / 100;
    }

    /// <summary>Works out what worn things do to a character; hp_mode 0 also brings HP and MP down to their new limits.</summary>
    public void all_stat_add(int chr, int hp_mode)
    {
        Span<int> percent = stackalloc int[RaiseCount];
        if (chr < Heroes) AddOwnRaises(chr, percent);
        else AddTeamRaises(chr, percent);
        foreach (ref int each in percent) each = Math.Max(each, -100);

        for (int stat = 0; stat < StatCount; stat++)
        {
            int bare = Bare(chr, stat);
            SetPart(chr, stat, Worn, Math.Min(Share(bare, percent[stat]), Most(stat) - bare));
        }
        Record(chr).AttackExtra = (short)Share(Stat(chr, Str) + get_chr_equ_param(chr, 0), percent[AttackRaise]);
        Record(chr).DefenseExtra = (short)Share(Stat(chr, Vit) + get_chr_equ_param(chr, 1), percent[DefenseRaise]);
        if (hp_mode != 0) return;
        LowerHp(chr, chr_para_get(chr, Parameter.MostHp));
        LowerMp(chr, Stat(chr, MaxMp));
    }

    void AddOwnRaises(int hero, Span<int> percent)
    {
        for (int slot = 0; slot < SlotCount; slot++)
        {
            int item = Member(hero).Equipment[slot];
            if (slot != WeaponSlot || data.GroupOf(item) == ItemGroup.Weapon) AddRaises(item, percent);
        }
        get_skill_per_up(hero, percent);
    }

    void AddTeamRaises(int companion, Span<int> percent)
    {
        int hero = TeamOf(companion) < 0 ? -1 : HeroOf(TeamOf(companion));
        if (hero < 0) return;
        for (int slot = FirstAccessorySlot; slot < SlotCount; slot++)
            if (Member(hero).Equipment[slot] is >= FirstTeamAccessory and <= LastTeamAccessory and var item) AddRaises(item, percent);

        // A passive skill counts only where it is stronger than the accessories.
        Span<int> passive = stackalloc int[StatCount];
        foreach (int skill in SkillsOf(companion))
            if (RaisedStat(skill) is >= 0 and var stat && percent[stat] < data.Skill(skill).Power) passive[stat] = data.Skill(skill).Power;
        for (int stat = 0; stat < StatCount; stat++) percent[stat] += passive[stat];
    }

    void AddRaises(int item, Span<int> percent)
    {
        ReadOnlySpan<short> raises = data.RaisesOf(item);
        for (int i = 0; i < raises.Length; i++) percent[i] += raises[i];
    }

    /// <summary>Adds the strongest passive skill for each stat.</summary>
    public void get_skill_per_up(int chr, Span<int> base_per)
    {
        Span<int> best = stackalloc int[StatCount];
        foreach (int skill in SkillsOf(chr))
            if (RaisedStat(skill) is >= 0 and var stat) best[stat] = Math.Max(best[stat], data.Skill(skill).Power);
        for (int stat = 0; stat < StatCount; stat++) base_per[stat] += best[stat];
    }

    int RaisedStat(int skill) => data.Skill(skill).Kind is >= SkillKind.FirstRaise and <= SkillKind.LastRaise and var kind ? kind - SkillKind.FirstRaise : -1;

    /// <summary>Brings all companions up to date after a change of teams or of what heroes wear.</summary>
    public void ace_equ_para_hosei()
    {
        for (int chr = Heroes; chr < Count; chr++)
        {
            all_stat_add(chr, 0);
            LowerMp(chr, chr_para_get(chr, Parameter.MostMp));
        }
    }
}
