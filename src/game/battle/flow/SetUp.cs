// A battle is set up in a single step: the party, the monsters and their places, and who surprises whom. The order of the draws
// is part of the rules. A second try draws only what it doesn't remember.
using Tollmire.Party;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>So much stronger than the monsters, the party wins without a blow.</summary>
    const int Overwhelming = 16;

    bool TeamHas(TeamEffect effect) => fight.btl_jinkei_type == (short)effect;
    int Worn(int idx, Gear gear) => party.soubi_kouka_chk(idx, (int)gear);

    bool InArena => app.scr_flg[flg_arena_battle] != 0;

    public void pha_btl_ini2()
    {
        party.narabi_chk();
        btl_party_set(app.scr_hensu[PartyModel.CurrentTeam]);
        fight.btl_party_max = (sbyte)party.get_party_num();
        btl_ply_chr_make();

        int monsters = PlaceMonsters();
        Compare(monsters);
        for (int foe = 0; foe < monsters; foe++) EnterFoe(foe);
        rules.now_btl_jinkei_type_set();
        BeginTeamEffect();
        Surprise();

        for (int i = 0; i < fight.btl_chr_max; i++) fight.btl_act_que_tbl[i] = (short)i;
        PrepareMembers();
        if (fight.btl_short_cut_num >= Overwhelming) Overwhelm();
        app.gamPha = game_phase_battle_setup3;
        ShowLoading();
    }

    /// <summary>Finds a cell for each monster that comes. Who finds none stays away, the last ones first.</summary>
    int PlaceMonsters()
    {
        const short Centre = 8;
        if (!app.btl_retry_flg)
        {
            app.btl_lineup = new();
            DrawMonsters(Group);
        }
        LineUp lineUp = app.btl_lineup;
        bool alone = lineUp.monsters.AsSpan().Count((short)Nobody) == Foe.Most - 1;
        int foe = 0;
        for (int place = 0; place < Foe.Most; place++)
        {
            if (lineUp.monsters[place] < 0) continue;
            int size = data.Monster(MonsterOf(foe)).Size;
            if (!app.btl_retry_flg)
            {
                int cell = ChooseCell(place, foe, size);
                lineUp.areas[foe] = alone && place == 0 ? Centre : (short)(cell + FirstCell);
            }
            if (lineUp.areas[foe] < FirstCell) continue;
            area_emy_idx_set(lineUp.areas[foe], fight.btl_ply_max + foe, size);
            lineUp.variants[foe] = DrawVariant(foe);
            foe++;
        }
        return foe;
    }

    /// <summary>The monster behind an enemy's number. Groups may leave places free, the numbers go on without a gap.</summary>
    int MonsterOf(int foe)
    {
        foreach (short monster in app.btl_lineup.monsters)
            if (monster >= 0 && foe-- == 0) return monster;
        throw new ArgumentOutOfRangeException(nameof(foe));
    }

    int ChooseCell(int place, int foe, int size)
    {
        const int MostDraws = 199;
        if (Group >= FirstFormation) return place switch { 0 => 0, 1 => 1, 2 => 6, _ => size == Wide ? 6 : 7 };
        if (!HasRoomFor(size)) return Nobody;
        if (foe == 0 && size != Wide) return sys.srnd() % 2;
        for (int draws = 0; draws < MostDraws; draws++)
        {
            int cell = size == Wide ? sys.srnd() % 2 * 6 : sys.srnd() % 9;
            if (cell % 3 < 2 && cell / 3 != 1 && IsFree(cell, size)) return cell;
        }
        return Nobody;
    }

    /// <summary>Now and then one monster of a battle is larger or smaller than its kind.</summary>
    Mark2 DrawVariant(int foe)
    {
        const int TopGrade = 3, ShellRank = 2;
        if (InArena && app.scr_hensu[hensu_arena_grade] == TopGrade && app.scr_hensu[hensu_arena_rank] == ShellRank) return Mark2.HardShell;
        if (!fight.btl_esc_flg || party.player_num_get() < PartyModel.TeamSize) return Mark2.None;
        for (int i = 0; i < foe; i++)
            if (app.btl_lineup.variants[i] != Mark2.None) return Mark2.None;

        bool retry = app.btl_retry_flg;
        Mark2 before = retry ? app.btl_lineup.variants[foe] : Mark2.None;
        bool sure = !retry && sys.srnd() % 100 < Worn(-1, Gear.ShowsVariants);
        bool drawn = sys.srnd() % 30 == 0 && !retry;
        if (!drawn && !sure && before == Mark2.None) return Mark2.None;
        bool mighty = sys.srnd() % 100 < 70 || sure;
        return before != Mark2.None ? before : mighty ? Mark2.Mighty : Mark2.Puny;
    }

    bool Comes(Mark2 variant) => Array.IndexOf(app.btl_lineup.variants, variant) >= 0;

    /// <summary>Counts by how much the party is stronger than the monsters: in heads and in levels.</summary>
    void Compare(int monsters)
    {
        if (!fight.btl_esc_flg || (app.sys_save[Setting.BattleShortcut] & 1) == 0) return;
        int members = fight.btl_ply_max, levels = 0, highest = 0;
        for (int idx = 0; idx < members; idx++) levels += app.btl_chr[idx].lv;
        for (int foe = 0; foe < monsters; foe++) highest = Math.Max(highest, data.Monster(MonsterOf(foe)).Level);
        int lead = levels / members - highest * data.slv_late[app.scr_flg[flg_difficulty]] / 100;
        fight.btl_short_cut_num = (short)(members - monsters + lead - (Comes(Mark2.Mighty) ? 5 : 0));
    }

    void EnterFoe(int foe)
    {
        int kind = MonsterOf(foe), idx = fight.btl_ply_max + foe;
        Mark2 variant = app.btl_lineup.variants[foe];
        Monster dat = app.btl_emy[foe].dat;
        dat.Become(data.Monster(kind));
        Rates rates = RatesOf(dat, variant);

        Fighter enemy = app.btl_chr[idx];
        enemy.flg2 = variant;
        float size = dat.Scale * 4 / 100f * variant switch
        {
            Mark2.Mighty => dat.Size is >= 1 and <= 4 ? 1.1f : 1.2f,
            Mark2.Puny => 0.75f,
            _ => 1,
        };
        enemy.scale = enemy.scale_kp = new(size, size, 1);
        if (variant == Mark2.Mighty) enemy.col = new(1, 0.1f, 0.1f);
        if (variant == Mark2.Puny) enemy.col = new(0.4f, 0.4f, 1);
        enemy.size = (short)(variant == Mark2.Mighty && dat.Size == 0 ? 1 : dat.Size);

        fight.btl_emy_max++;
        fight.btl_chr_max++;
        fight.btl_mst_max++;
        EnterMonster(idx, kind, rates, app.btl_lineup.areas[foe]);
        app.btl_emy[foe].tag_thk = DrawHabit(dat.Thinking);
        rules.jskill_chk(idx);
    }

    Rates RatesOf(Monster dat, Mark2 variant)
    {
        const int Boar = 150, Untouchable = 29, NoDefense = -1;
        Rates rates = RatesOfDifficulty();
        if (variant == Mark2.Mighty) rates = new() { Hp = 200, Magic = 120, Strength = 120, Defense = 120, Agility = 90 };
        if (variant == Mark2.Puny) (rates.Agility, rates.Defense) = (120, 90);
        if (InArena)
        {
            int more = 8 * app.scr_hensu[hensu_arena_rank];
            rates = new() { Hp = rates.Hp + more, Magic = rates.Magic + more, Strength = rates.Strength + more, Defense = rates.Defense + more, Agility = rates.Agility + more };
        }
        if (variant == Mark2.HardShell)
        {
            dat.Defense = NoDefense;
            if (dat.Hp >= 10) rates.Hp = 10;
        }
        if (Group == EndlessFight)
        {
            rates.Hp = rates.Magic = rates.Defense = rates.Agility = 100;
            if (dat.Hp == 0) dat.Hp = 9_999_999;
        }
        if (Group == Boar && app.scr_flg[Untouchable] != 0)
            rates = new() { Hp = 2_000_000, Magic = 1_000_000, Strength = 100_000, Defense = 10_000, Agility = 1_000_000 };
        if (dat.Defense == NoDefense) rates.Defense = 100;
        return rates;
    }

    /// <summary>Some teams weaken all enemies as the battle begins, or strengthen themselves.</summary>
    void BeginTeamEffect()
    {
        if (TeamHas(TeamEffect.WeakensEnemies))
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) rules.para_all_down_set(idx, 25, 100, 0, 0);
        if (!TeamHas(TeamEffect.BeginsStrong)) return;
        for (int idx = 0; idx < fight.btl_ply_max; idx++) rules.para_all_up_set(idx, 25, 0);
    }

    /// <summary>One side may find the other with its back turned; it then loses its first command.</summary>
    void Surprise()
    {
        int luck = sys.srnd() % 100, first = 10;
        if (!fight.btl_esc_flg || app.btl_retry_flg || fight.btl_short_cut_num >= Overwhelming) first = -200;
        else if (sys.srnd() % 100 < Worn(-1, Gear.Surprises)) first = luck + 1;
        else if (TeamHas(TeamEffect.OftenSurprises) && sys.srnd() % 100 < 30) first = luck + 1;

        if (luck < first || fight.sensei_flg)
        {
            fight.sensei_flg = true;
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) TurnAway(idx);
            TellSurprise(Say("せんせいこうげき！", "Preemptive strike!"));
        }
        else if ((luck < first + 2 || fight.fuiuchi_flg) && !Comes(Mark2.Mighty) && fight.btl_ply_max >= 3 && !TeamHas(TeamEffect.NeverSurprised))
        {
            fight.fuiuchi_flg = true;
            for (int idx = 0; idx < fight.btl_ply_max; idx++) TurnAway(idx);
            TellSurprise(Say("ふいをつかれた！", "Caught off guard!"));
        }
    }

    void TurnAway(int idx)
    {
        app.btl_chr[idx].flg3 |= Mark3.SkipsCommand;
        view.TurnFighter(idx, away: true);
    }

    void TellSurprise(string text) => view.btl_msg_log_set(text, 20);

    void PrepareMembers()
    {
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
        {
            Fighter member = app.btl_chr[idx];
            if (member.Bent) view.btl_animation_req(idx, Motion.Ail);
            if (Comes(Mark2.Mighty)) member.str_keep = member.str += (short)(member.str2 * Worn(idx, Gear.StrongAgainstMighty) / 100);
            if (Comes(Mark2.Puny)) member.agl_keep = member.agl += (short)(member.agl * Worn(idx, Gear.QuickAgainstPuny) / 100);
        }
    }

    void Overwhelm()
    {
        btl_data_ini();
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
        {
            rules.btl_death_set(idx, 1);
            app.btl_chr[idx].Lose(Mark.Dying);
        }
        view.btl_msg_log_clear();
        fight.btl_pha = battle_phase_action_end;
    }
}
