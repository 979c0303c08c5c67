// The monsters of a battle come to the field: each finds its cell, one of them may be larger or smaller than its kind.
using Tollmire.Party;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Finds a cell for each monster that comes. Who finds none stays away, the last ones first.</summary>
    int PlaceMonsters()
    {
        const short Centre = 8;
        if (!btl_retry_flg)
        {
            btl_lineup = new();
            DrawMonsters(Group);
        }
        LineUp lineUp = btl_lineup;
        bool alone = lineUp.monsters.AsSpan().Count((short)Nobody) == Foe.Most - 1;
        int foe = 0;
        for (int place = 0; place < Foe.Most; place++)
        {
            if (lineUp.monsters[place] < 0) continue;
            int size = data.Monster(MonsterOf(foe)).Size;
            if (!btl_retry_flg)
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
        foreach (short monster in btl_lineup.monsters)
            if (monster >= 0 && foe-- == 0) return monster;
        throw new ArgumentOutOfRangeException(nameof(foe));
    }

    int ChooseCell(int place, int foe, int size)
    {
        const int MostDraws = 199;
        if (data.IsFormation(Group)) return place switch { 0 => 0, 1 => 1, 2 => 6, _ => size == Wide ? 6 : 7 };
        if (!HasRoomFor(size)) return Nobody;
        if (size is Deep or Large or AtAnEnd)
        {
            int other = size == AtAnEnd ? 6 : 1, drawn = sys.srnd() % 2 * other;
            return IsFree(drawn, size) ? drawn : other - drawn;
        }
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
            if (btl_lineup.variants[i] != Mark2.None) return Mark2.None;

        bool retry = btl_retry_flg;
        Mark2 before = retry ? btl_lineup.variants[foe] : Mark2.None;
        bool sure = !retry && sys.srnd() % 100 < rules.Worn(-1, Gear.ShowsVariants);
        bool drawn = sys.srnd() % 30 == 0 && !retry;
        if (!drawn && !sure && before == Mark2.None) return Mark2.None;
        bool mighty = sys.srnd() % 100 < 70 || sure;
        return before != Mark2.None ? before : mighty ? Mark2.Mighty : Mark2.Puny;
    }

    bool Comes(Mark2 variant) => Array.IndexOf(btl_lineup.variants, variant) >= 0;

    void EnterFoe(int foe)
    {
        int kind = MonsterOf(foe), idx = fight.btl_ply_max + foe;
        Mark2 variant = btl_lineup.variants[foe];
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
        if (variant == Mark2.Mighty) enemy.col = new(1, 0.6f, 0.5f);
        if (variant == Mark2.Puny) enemy.col = new(0.62f, 0.72f, 1);
        enemy.size = (short)(variant == Mark2.Mighty && dat.Size == 0 ? 1 : dat.Size);

        fight.btl_emy_max++;
        fight.btl_chr_max++;
        fight.btl_mst_max++;
        EnterMonster(idx, kind, rates, btl_lineup.areas[foe]);
        if (rules.IsBox(idx)) FillBox(foe);
        app.btl_emy[foe].tag_thk = DrawHabit(dat.Thinking);
        rules.jskill_chk(idx);
    }

    /// <summary>Of the three things that such a box may hold, one is in it. Until it is opened, nobody knows its own name.</summary>
    void FillBox(int foe)
    {
        Foe box = app.btl_emy[foe];
        ref short thing = ref btl_lineup.things[foe];
        if (!btl_retry_flg) thing = (short)((sys.srnd() % 100) switch { < 60 => box.dat.Item, < 90 => box.dat.RareItem, _ => box.dat.ThirdItem });
        (box.dat.Item, box.dat.RareItem, box.dat.ThirdItem) = (thing, Nobody, Nobody);
        box.name = Say(data.hako_name_tbl[box.no]);
    }
}
