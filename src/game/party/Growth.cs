// Levels: what they give a character, and what has to be worked out anew when one changes.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Heroes grow in their own way, everybody else as the job has it.</summary>
    int GrowthRow(int chr, int job) => chr < Heroes ? chr : job + Heroes;

    public int lv_base_data_get(int get_stat, int idx, int lv)
    {
        int at = At(idx), grade = data.chr_up_rank[GrowthRow(idx, hensu[at + Job])][get_stat];
        int own = data.chr_stat_hosei[idx][get_stat] + data.stat_tbl[lv][get_stat] * data.lvup_par_tbl[grade] / 100;
        return own * (data.seibetu_hosei_tbl[hensu[at + Sex]][get_stat] + data.syuzoku_hosei_tbl[hensu[at + Race]][get_stat] + 100) / 100;
    }

    /// <summary>
    /// Follows a change of level. 1 keeps HP and MP, all else refills them; the experience for the next level is added (0),
    /// set (2) or left alone.
    /// </summary>
    public void lvup_dat_set(int idx, int exp_flg)
    {
        const int AddNext = 0, KeepHp = 1, SetNext = 2;
        int at = At(idx), level = hensu[at + Level], hp = HpOf(idx);
        short mp = hensu[at + Mp];
        for (int stat = 0; stat < StatCount; stat++)
        {
            SetPart(idx, stat, Base, lv_base_data_get(stat, idx, level));
            stat_add_set(idx, stat, 0, 1);
        }
        if (exp_flg == KeepHp && idx >= Heroes)
        {
            // For a moment the companion stood without the accessories of the leader, and HP and MP were cut.
            SetHp(idx, hp);
            hensu[at + Mp] = mp;
        }
        ace_equ_para_hosei();
        if (exp_flg != KeepHp)
        {
            SetHp(idx, chr_para_get(idx, 8));
            hensu[at + Mp] = (short)Stat(idx, MaxMp);
        }

        if (level >= TopLevel) sys.sint_set(hensu, at + NextLevel, 0);
        else if (exp_flg == SetNext) sys.sint_set(hensu, at + NextLevel, data.ply_next_lv[level]);
        else if (exp_flg == AddNext) sys.sint_add(hensu, at + NextLevel, data.ply_next_lv[level]);
    }
}
