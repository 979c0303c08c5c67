// Jobs: ranks and their price in job points, the skills that ranks teach, and what a character is called.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>The first skill list that belongs to a job; the heroes' own follow those of the sixteen jobs.</summary>
    const int FirstJobList = 2;

    /// <summary>A rank of this height keeps the first skill of its job for good.</summary>
    public const int Mastered = 9;

    public static int TopRank(int job) => job == HeroJob ? 19 : Mastered;

    /// <summary>Job points from a rank to the next; job -1 is the present one.</summary>
    public int job_next_exp_get(int chr, int lv_ofs, int job)
    {
        ref readonly Member member = ref Member(chr);
        if (job == -1) job = member.Job;
        int grade = data.chr_up_rank[GrowthRow(chr, job)][6];
        return data.ply_next_skill_lv[member.Ranks[job] + lv_ofs] * data.lvup_par_tbl3[grade] / 100;
    }

    /// <summary>
    /// Adds job points. After a battle (mode 0) the ranks that members of a team gain wait for the result screen,
    /// which grants them one by one.
    /// </summary>
    public void skl_point_add(int chr, int add, int mode)
    {
        ref Member member = ref Record(chr);
        int job = member.Job, place = mode == 0 ? btl_party_idx(chr) : -1;
        ref readonly short rank = ref member.Ranks[job];
        int waiting = place < 0 ? 0 : lvup_cnt[1][place];
        int missing = member.RankPoints[job] - add;
        while (missing <= 0 && rank + waiting < TopRank(job))
        {
            if (place < 0) ReachNextRank(chr, mode != 0 ? 2 : 0);
            else waiting = ++lvup_cnt[1][place];
            missing += job_next_exp_get(chr, waiting, job);
        }
        if (rank + waiting >= TopRank(job)) missing = 0;
        member.RankPoints[job] = (short)missing;
    }

    /// <summary>The next rank in the present job, and the skills that it teaches; the mode says where they are noted.</summary>
    public void ReachNextRank(int chr, int mode)
    {
        ref Member member = ref Record(chr);
        member.Ranks[member.Job]++;
        bskill_master_chk(chr, mode);
    }

    /// <summary>A companion takes up another job: skills and strength become those of it, at the level and the rank that he has.</summary>
    public void TakeUpJob(int chr, int job)
    {
        const int OtherJob = 1;
        Record(chr).Job = (short)job;
        bskill_master_chk(chr, OtherJob);
        lvup_dat_set(chr, RefillHp);
        Update_Counter(hensu_job_changes, 1);
    }

    /// <summary>
    /// Teaches the skills of the present job up to its rank and notes new ones for the result screen: 0 in the character's own row,
    /// 2 in the first. 1 makes the skills of a companion anew, as after a change of job.
    /// </summary>
    public void bskill_master_chk(int chr, int mode)
    {
        const int OwnRow = 0, FirstRow = 2;
        int job = Member(chr).Job, rank = Member(chr).Rank;
        int row = mode switch { OwnRow => btl_party_idx(chr), FirstRow => 0, _ => -1 };
        if (chr >= Heroes && mode is not (OwnRow or FirstRow)) KeepMasteredSkills(chr);

        int list = FirstJobList + job + (chr < Heroes ? chr : 0), first = data.skl_start_tbl[list];
        for (int skill = first; skill < first + data.skl_max_tbl[list]; skill++)
        {
            if (rank + 1 < data.Skill(skill).Rank || skill_syuutoku_chk(chr, skill) != 0) continue;
            Learn(chr, skill);
            if (row >= 0) NoteNewSkill(row, skill);
            foreach (short spell in SpellsTaughtBy(data.Skill(skill))) Learn(chr, spell);
        }
    }

    /// <summary>Some skills stand for a step of light magic, of dark magic or of both.</summary>
    ReadOnlySpan<short> SpellsTaughtBy(Skill skill) => skill.Kind switch
    {
        SkillKind.LightMagic => data.hikari_magic_set_tbl[skill.Power - 1],
        SkillKind.DarkMagic => data.yami_magic_set_tbl[skill.Power - 1],
        SkillKind.BothMagics => data.hika_yami_magic_set_tbl[skill.Power - 1],
        _ => [],
    };

    void KeepMasteredSkills(int chr)
    {
        Record(chr).Skills = default;
        for (int job = 0; job < HeroJob; job++)
            if (Member(chr).Ranks[job] >= Mastered) Learn(chr, data.skl_start_tbl[FirstJobList + job]);
    }

    public void Learn(int chr, int skill)
    {
        if ((uint)skill < 16 * SkillWords) Record(chr).Skills[skill / 16] |= (short)(1 << skill % 16);
    }

    /// <summary>Skills are noted as their number and 1, so that 0 is a free place.</summary>
    void NoteNewSkill(int row, int skill)
    {
        int free = Array.IndexOf(btl_get_skill[row], (short)0);
        if (free >= 0) btl_get_skill[row][free] = (short)(skill + 1);
    }

    /// <summary>Forgets which skills were new.</summary>
    public void get_skill_tbl_clear()
    {
        foreach (short[] row in btl_get_skill) Array.Clear(row);
    }

    /// <summary>The job, or what heroes and animals are called; the heroes' titles change with the story.</summary>
    public string get_chr_job_name(int chr)
    {
        short chapter = hensu[hensu_story], ending = hensu[hensu_year];
        int title = chr switch
        {
            0 => ending >= 5 ? 17 : 16,
            1 => ending >= 5 ? 19 : chapter >= 65 ? 18 : 21,
            2 => chapter >= 95 ? 20 : 21,
            >= Heroes and < FirstAnimal => Member(chr).Job,
            >= FirstAnimal and <= 24 => chr + 3,
            _ => -1,
        };
        return title < 0 ? "" : Say(data.zoku_name_tbl[title]);
    }
}
