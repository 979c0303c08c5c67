// The members of a team as fighters. While they fight, their own records keep what they were before; Close.cs writes back what has become of them.
using System.Numerics;
using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>How long the members hover, by their places. No record has room for it.</summary>
    public const int HoveringFor = hensu_battle_hovering;

    /// <summary>Sends a team into battle.</summary>
    public void btl_party_set(int team)
    {
        fight.btl_active_party = (sbyte)team;
        for (int place = 0; place < TeamSize; place++) party.EnterBattle(place, party.CharacterOf(place));
        view.btl_model_return();
        view.ShowTeam();
    }

    /// <summary>Makes fighters of its members.</summary>
    public void btl_ply_chr_make()
    {
        // EnterMember adds to btl_ply_max and btl_chr_max instead of setting them, while the
        // places are counted from 0. Both must therefore be 0 before this runs, or the counts
        // won't fit the members.
        int size = party.player_num_get();
        for (int idx = 0; idx < size; idx++) EnterMember(idx, size);
    }

    /// <summary>
    /// The order matters: limits come before ailments and equipment, which read hp_max and sp_max,
    /// and hp_write and sp_write are copied only after the ailments may have lowered HP and MP.
    /// </summary>
    void EnterMember(int idx, int size)
    {
        int chr = party.CharacterOf(idx);
        ref readonly Member record = ref party.Member(chr);
        // The new fighter goes into the list at once, because the rules and the view called
        // further down are given only idx.
        Fighter member = app.btl_chr[idx] = new();
        fight.btl_ply_max++;
        fight.btl_chr_max++;
        (member.shokugyou, member.lv) = ((sbyte)record.Job, (sbyte)record.Level);
        // From FirstAnimal on, the character's number decides the race, and the one in the record
        // is ignored.
        member.syuzoku = (sbyte)(chr >= FirstAnimal ? AnimalRace : record.Race);

        SetLimits(member, party.chr_para_get(chr, Parameter.MostHp), party.chr_para_get(chr, Parameter.MostMp));
        (member.hp_max_kp, member.sp_max_kp) = (party.chr_para_get(chr, Parameter.WholeHp), party.chr_para_get(chr, Parameter.WholeMp));
        (member.hp, member.sp) = (record.Hp, record.Mp);
        SetMemberParameters(member, chr, idx);
        BringAilments(member, idx, record);
        (member.hp_write, member.sp_write) = (member.hp, member.sp);

        (member.area, member.size, member.width, member.height) = ((short)idx, 1, 15, 17);
        member.pos = (short)(record.Row == FrontRow ? 0 : 1);
        member.scale = member.scale_kp = new Vector3(4, 4, 1);
        // Home positions depend on the size of the team as well as the place: the second of three
        // members reads entry [2][1].
        float[] home = data.btl_chr_pos_dat_sub[size - 1][idx];
        member.pos_dat = new(home[0], home[1], home[2]);
        view.btl_chr_pos_reset(idx);
        rules.jskill_chk(idx);
        ApplyEquipment(member, idx);
    }

    const int AnimalRace = 3;

    void ApplyEquipment(Fighter member, int idx)
    {
        // This replaces what was taken from the record, and sets the written values too, so that
        // both pairs agree.
        if (rules.Worn(idx, Gear.FullHealth) != 0)
            (member.hp, member.hp_write, member.sp, member.sp_write) = (member.hp_max, member.hp_max, member.sp_max, member.sp_max);
        if (rules.Worn(idx, Gear.RaisesAll) is > 0 and var percent) rules.para_all_up_set(idx, percent, 20);
        // has_risen goes by character and not by place, so a member whose team leaves and returns
        // doesn't get the mark again.
        if (rules.Worn(idx, Gear.GetsUpOnce) != 0 && !fight.has_risen[party.CharacterOf(idx)]) member.flg3 |= Mark3.WillRise;
    }

    void SetMemberParameters(Fighter member, int chr, int idx)
    {
        const int Most = 9999;
        int str = party.chr_para_get(chr, Parameter.Str) + party.Member(chr).AttackExtra;
        int vit = party.chr_para_get(chr, Parameter.Vit) + party.Member(chr).DefenseExtra;
        int mnd = party.chr_para_get(chr, Parameter.Int), weapon = party.get_chr_equ_param(chr, 0), armor = party.get_chr_equ_param(chr, 1);
        bool strikes = rules.Worn(idx, Gear.StrikesWithVitality) != 0;
        // Vitality is shared out by halves if the gear says so. With str 200, vit 100, weapon 30
        // and armor 20, attack is 200 + 50 + 30 = 280 and defense 50 + 20 = 70; without it they
        // are 230 and 120. Weapon and armor are added after the cap of 9999. Mind is passed twice,
        // as magic defense starts equal to it.
        SetParameters(member, Math.Min(str, Most) + (strikes ? vit / 2 : 0) + weapon, (strikes ? vit / 2 : Math.Min(vit, Most)) + armor,
            mnd, mnd, party.chr_para_get(chr, Parameter.Spd));
        // str2 keeps strength with AttackExtra only, without the cap, the weapon or the share of
        // vitality.
        member.str2 = (short)str;
    }

    void BringAilments(Fighter member, int idx, in Member record)
    {
        member.stat = (Ailment)record.Status & Ailment.Lasting;
        // Rounds in the record is read by the index of LastingAilments, so both must keep the same
        // order.
        for (int i = 0; i < LastingAilments.Length; i++)
        {
            var (ailment, counter) = LastingAilments[i];
            if (!member.Has(ailment)) continue;
            rules.stat_counter_set(idx, counter, 5, 8);
            // Written after stat_counter_set, so that the count from the record is the one that
            // stands.
            member.stat_counter[(int)counter].count = (sbyte)record.Rounds[i];
        }
        if (member.Has(Ailment.Hovering))
        {
            member.flg2 |= Mark2.Hovers;
            rules.stat_counter_set(idx, Timed.Hovering, 5, 5);
            // This count is found by place, not by character, unlike the rounds of the other
            // ailments.
            member.stat_counter[(int)Timed.Hovering].count = (sbyte)app.scr_hensu[HoveringFor + idx];
        }
        // Only Idleness cuts HP and MP down to their limits here; otherwise the values from the
        // record stay as they are.
        if (!member.Has(Ailment.Idleness)) return;
        member.hp = Math.Min(member.hp, member.hp_max);
        member.sp = Math.Min(member.sp, member.sp_max);
    }

    /// <summary>
    /// The limits are applied while the values are still long, so a huge one is cut off instead of
    /// wrapping round in the cast.
    /// </summary>
    static void SetLimits(Fighter fighter, long hp, long sp) =>
        (fighter.hp_max, fighter.sp_max) = ((int)Math.Min(hp, 99_999_999), (int)Math.Min(sp, 32_000));

    /// <summary>Nobody has less than 1 of anything, but a defense below 0 stays what it is.</summary>
    static void SetParameters(Fighter fighter, long str, long def, long mnd, long mdef, long agl)
    {
        // Clamping comes before the cast, as 32,000 still fits a short: 40,000 becomes 32,000 and
        // 0 becomes 1. A defense of -5 passes by this and stays -5. The _keep fields then copy the
        // clamped values, not the arguments.
        static short InRange(long value) => (short)Math.Clamp(value, 1, 32_000);
        (fighter.str, fighter.def) = (InRange(str), def < 0 ? (short)def : InRange(def));
        (fighter.mnd, fighter.mdef, fighter.agl) = (InRange(mnd), InRange(mdef), InRange(agl));
        (fighter.str_keep, fighter.def_keep, fighter.mnd_keep, fighter.mdef_keep, fighter.agl_keep) =
            (fighter.str, fighter.def, fighter.mnd, fighter.mdef, fighter.agl);
    }
}
