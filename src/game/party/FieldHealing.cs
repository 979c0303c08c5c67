// What happens to everybody's HP on the field: the healing button, and floors that hurt.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Skills that the button uses, the one a healer takes first in front.</summary>
    static ReadOnlySpan<byte> HealSkills => [19, 24, 28, 33, 36];

    struct Healer
    {
        public int Chr, Cost, Amount;
    }

    /// <summary>
    /// The healers cast in turn, the cheapest first, until everybody who stands is healed (0).
    /// 1: nobody lacks HP, 2: nobody can heal, 3: the MP ran out before.
    /// </summary>
    public int hp_auto_heal()
    {
        Span<Healer> healers = stackalloc Healer[RosterSize];
        int count = FindHealers(healers), missing = 0;
        foreach (short chr in Members) missing += chr_para_get(chr, Parameter.MostHp) - Member(chr).Hp;
        if (missing == 0) return 1;
        if (count == 0) return 2;

        Span<short> patients = stackalloc short[RosterSize];
        patients = patients[..OrderPatients(patients)];
        int turn = 0;
        while (NextPatient(patients) is >= 0 and var patient)
        {
            Healer healer = healers[turn];
            ref short mp = ref Record(healer.Chr).Mp;
            SetHp(patient, Math.Min(Member(patient).Hp + healer.Amount, chr_para_get(patient, Parameter.MostHp)));
            mp -= (short)healer.Cost;
            Update_Counter(hensu_skills_on_field, 1);
            if (mp >= healer.Cost) turn++;
            else
            {
                healers[(turn + 1)..count].CopyTo(healers[turn..]);
                if (--count == 0) return 3;
            }
            if (turn == count) turn = 0;
        }
        return 0;
    }

    /// <summary>Somebody knows a skill for it, and has the MP.</summary>
    public bool AnyoneHeals => FindHealers(stackalloc Healer[RosterSize]) > 0;

    public void CureAll(int chr) => Record(chr).Status = 0;

    /// <summary>Who has fallen gets up with a single HP, and idle. False: he was idle already.</summary>
    public bool GetUpIdle(int chr)
    {
        ref Member record = ref Record(chr);
        bool wasIdle = record.Has(Idle);
        record.Hp = 1;
        record.Status |= Idle;
        return !wasIdle;
    }

    /// <summary>Gives a character all HP and MP, and takes all ailments away.</summary>
    public void Refresh(int chr)
    {
        CureAll(chr);
        SetHp(chr, chr_para_get(chr, Parameter.MostHp));
        SetMp(chr, chr_para_get(chr, Parameter.MostMp));
    }

    /// <summary>Everybody who can heal now, by HP for each MP; equals in the order of the roster.</summary>
    int FindHealers(Span<Healer> healers)
    {
        int count = 0;
        foreach (short chr in Members)
        {
            if (Member(chr).Hp < 1 || Member(chr).Has(Paralyzed)) continue;
            int skill = HealSkillOf(chr);
            if (skill < 0) continue;
            Healer healer = new()
            {
                Chr = chr,
                Cost = FieldCost(chr, data.Skill(skill).MpCost),
                Amount = rules.heel_hp_damage_get(Stat(chr, Int), skill),
            };
            if (healer.Cost > Member(chr).Mp || healer.Amount < 1) continue;
            int place = count++;
            for (; place > 0 && healer.Amount * healers[place - 1].Cost > healers[place - 1].Amount * healer.Cost; place--)
                healers[place] = healers[place - 1];
            healers[place] = healer;
        }
        return count;
    }

    int HealSkillOf(int chr)
    {
        foreach (byte skill in HealSkills)
            if (skill_syuutoku_chk(chr, skill) != 0) return skill;
        return -1;
    }

    /// <summary>The teams from the one on the field on, then who is in none.</summary>
    int OrderPatients(Span<short> patients)
    {
        int count = 0;
        for (int i = 0; i < TeamCount * TeamSize; i++)
        {
            short chr = hensu[Teams + (hensu[CurrentTeam] * TeamSize + i) % (TeamCount * TeamSize)];
            if (chr >= 0) patients[count++] = chr;
        }
        foreach (short chr in Members)
            if (!patients[..count].Contains(chr)) patients[count++] = chr;
        return count;
    }

    int NextPatient(ReadOnlySpan<short> patients)
    {
        foreach (short chr in patients)
            if (Member(chr).Hp is >= 1 and var hp && hp < chr_para_get(chr, Parameter.MostHp)) return chr;
        return -1;
    }

    /// <summary>
    /// A floor takes a percentage of everybody's HP (-1) or of one character's, but never the last one.
    /// Gives how many it hit.
    /// </summary>
    public int party_dmg(int idx, int dmg)
    {
        int hit = 0;
        foreach (short chr in Members)
        {
            // Who lies on the ground already stays there: a floor raises nobody.
            if (idx >= 0 && chr != idx || Member(chr).Hp < 1 || Member(chr).Has(SafeOnFloors)) continue;
            SetHp(chr, Math.Max(Member(chr).Hp - Math.Max(chr_para_get(chr, Parameter.MostHp) * dmg / 100, 1), 1));
            hit++;
        }
        return hit;
    }
}
