// The six stats, always in this order: HP, MP, STR, VIT, INT, SPD. Each is the sum of three saved parts.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    public const int MaxHp = 0, MaxMp = 1, Str = 2, Vit = 3, Int = 4, Spd = 5, StatCount = 6;

    /// <summary>What the level gives, what was gained for good, and what is worn.</summary>
    public const int Base = 0, Bonus = 6, Worn = 12;

    /// <summary>Places in the record of the six base parts, bonuses and worn parts.</summary>
    static ReadOnlySpan<byte> PartPlaces => [16, 19, 48, 49, 50, 51, 52, 54, 55, 56, 57, 58, 59, 61, 62, 63, 64, 65];

    static int Most(int stat) => stat == MaxMp ? 999 : 9999;

    int Part(int chr, int stat, int part) => Part(hensu, chr, stat, part);

    int Part(short[] variables, int chr, int stat, int part)
    {
        int at = At(chr) + PartPlaces[part + stat];
        return stat == MaxHp ? sys.sint_get(variables, at) : variables[at];
    }

    void SetPart(int chr, int stat, int part, int value)
    {
        int at = At(chr) + PartPlaces[part + stat];
        if (stat == MaxHp) sys.sint_set(hensu, at, value);
        else hensu[at] = (short)value;
    }

    int Stat(int chr, int stat) => StatIn(hensu, chr, stat);

    /// <summary>A stat in the variables of any saved game.</summary>
    public int StatIn(short[] variables, int chr, int stat) =>
        Part(variables, chr, stat, Base) + Part(variables, chr, stat, Bonus) + Part(variables, chr, stat, Worn);

    int Bare(int chr, int stat) => Part(chr, stat, Base) + Part(chr, stat, Bonus);

    /// <summary>The base part gives way where what was gained for good comes near the limit.</summary>
    void SetBase(int chr, int stat, int value) =>
        SetPart(chr, stat, Base, Math.Min(value, Most(stat) - Part(chr, stat, Bonus)));

    public void SetHp(int chr, int hp) => Record(chr).Hp = hp;
    public void SetMp(int chr, int mp) => Record(chr).Mp = (short)mp;

    void LowerHp(int chr, int most)
    {
        if (Member(chr).Hp > most) SetHp(chr, most);
    }

    void LowerMp(int chr, int most)
    {
        ref short mp = ref Record(chr).Mp;
        mp = (short)Math.Min(mp, most);
    }

    /// <summary>Mode 1 raises a stat for good, 0 sets what was gained, any other takes the base part from the level anew.</summary>
    public void stat_add_set(int chr, int idx, int num, int mode)
    {
        if ((uint)idx >= StatCount) return;
        if (mode is 0 or 1)
        {
            int gained = mode == 1 ? Part(chr, idx, Bonus) : 0;
            SetPart(chr, idx, Bonus, Math.Min(gained + num, Most(idx)));
        }
        SetBase(chr, idx, mode is 0 or 1 ? Part(chr, idx, Base) : LevelStat(chr, idx));
        all_stat_add(chr, 0);
    }

    /// <summary>Raises a stat for good by a little: 0 STR, 1 VIT, 2 SPD, 3 HP, 4 INT, 5 MP.</summary>
    public void bonus_status_up(int up_no, int idx)
    {
        ReadOnlySpan<byte> stats = [Str, Vit, Spd, MaxHp, Int, MaxMp];
        if ((uint)up_no < (uint)stats.Length) stat_add_set(idx, stats[up_no], stats[up_no] <= MaxMp ? 2 : 1, 1);
    }

    /// <summary>A stat as it is (0), without anything worn and with a fresh base part (1), or as it would be with nothing on (2).</summary>
    public int get_stat(int chr, int idx, int mode)
    {
        if (mode == 0) return Stat(chr, idx);
        if (mode == 1) return LevelStat(chr, idx) + Part(chr, idx, Bonus);
        Span<int> percent = stackalloc int[RaiseCount];
        get_skill_per_up(chr, percent);
        int bare = Bare(chr, idx);
        return Math.Min(bare + Share(bare, percent[idx]), Most(idx));
    }

    /// <summary>Heroes grow in their own way, everybody else as the job has it.</summary>
    static int GrowthRow(int chr, int job) => chr < Heroes ? chr : job + Heroes;

    /// <summary>What a level gives a character of a stat.</summary>
    public int lv_base_data_get(int get_stat, int idx, int lv)
    {
        ref readonly Member member = ref Member(idx);
        int grade = data.chr_up_rank[GrowthRow(idx, member.Job)][get_stat];
        int own = data.chr_stat_hosei[idx][get_stat] + data.stat_tbl[lv][get_stat] * data.lvup_par_tbl[grade] / 100;
        return own * (data.seibetu_hosei_tbl[member.Sex][get_stat] + data.syuzoku_hosei_tbl[member.Race][get_stat] + 100) / 100;
    }

    int LevelStat(int chr, int stat) => lv_base_data_get(stat, chr, Member(chr).Level);

    /// <summary>Raises somebody to a level, as far as there are any.</summary>
    public void ReachLevel(int chr, int level, int exp_flg)
    {
        Record(chr).Level = (short)Math.Min(level, TopLevel);
        lvup_dat_set(chr, exp_flg);
    }

    /// <summary>Notes experience that somebody has gained, and how much he still needs after it.</summary>
    public void GainExperience(int chr, int gain, int missing)
    {
        ref Member record = ref Record(chr);
        record.NextLevel = missing;
        record.Experience = Math.Min(record.Experience + gain, MostExperience);
    }

    /// <summary>
    /// What <see cref="lvup_dat_set"/> does besides: KeepHp leaves HP and MP as they are, all others refill them. AddNext adds what the next level
    /// needs to the experience that is missing, SetNext sets it.
    /// </summary>
    public const int AddNext = 0, KeepHp = 1, SetNext = 2, RefillHp = 3;

    /// <summary>Follows a change of level or job.</summary>
    public void lvup_dat_set(int idx, int exp_flg)
    {
        ref Member member = ref Record(idx);
        int level = member.Level;
        for (int stat = 0; stat < StatCount; stat++) SetBase(idx, stat, LevelStat(idx, stat));
        all_stat_add(idx, 0);
        ace_equ_para_hosei();
        if (exp_flg != KeepHp)
        {
            SetHp(idx, chr_para_get(idx, Parameter.MostHp));
            member.Mp = (short)Stat(idx, MaxMp);
        }

        if (level >= TopLevel) member.NextLevel = 0;
        else if (exp_flg == SetNext) member.NextLevel = data.ply_next_lv[level];
        else if (exp_flg == AddNext) member.NextLevel += data.ply_next_lv[level];
    }
}
