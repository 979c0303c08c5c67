// The characters as they are when a new game begins.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Makes all characters; the first hero sets out alone.</summary>
    public void init_make_party()
    {
        for (int chr = 0; chr < Count; chr++) MakeCharacter(chr);
        for (int hero = 0; hero < Heroes; hero++)
            for (int slot = 0; slot < 3; slot++)
                if (data.ini_ply_data[hero][4 + slot] is >= 0 and var item) item_soubi_sub(slot, -1, hero, item, 0, 0);
        add_party(0, 0);
    }

    /// <summary>Priests, mages, bards, hunters and sages are as strong from behind.</summary>
    static bool BeginsBehind(int job) => job is 2 or 3 or 5 or 6 or 7;

    void MakeCharacter(int chr)
    {
        ref Member record = ref Record(chr);
        short[] start = data.ini_ply_data[chr];
        record = default;
        ply_name_tbl[chr] = Say(data.chr_name_tbl[chr]);
        name_data_set(ply_name_tbl[chr], chr);
        (record.Level, record.Job, record.Race, record.Sex, record.Order) = (start[0], start[1], start[2], start[3], 2);
        record.Row = (short)(BeginsBehind(record.Job) ? BackRow : FrontRow);
        ((Span<short>)record.Equipment).Fill(-1);
        for (int job = 0; job < Jobs; job++)
        {
            record.Ranks[job] = data.ini_zoku_data[chr][job];
            record.RankPoints[job] = (short)job_next_exp_get(chr, 0, job);
        }
        foreach (short skill in start.AsSpan(7))
            if (skill >= 0) Learn(chr, skill);
        bskill_master_chk(chr, 1);
        lvup_dat_set(chr, SetNext);
    }
}
