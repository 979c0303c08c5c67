// Which monsters come, what they are called, and what the battle makes of them.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>A fight that goes on from level to level, and the circle out of which the monsters step.</summary>
    const int EndlessFight = 201;
    public const int Circle = 213;

    /// <summary>Comes where nobody else does.</summary>
    const short Slime = 30;

    Foe FoeOf(int idx) => app.btl_emy[idx - fight.btl_ply_max];

    int Group => app.scr_hensu[hensu_battle_group];

    void DrawMonsters(int group)
    {
        const int MostDraws = 201;
        short[] monsters = btl_lineup.monsters;
        if (!data.HasGroup(group))
        {
            host.Machine.Report($"monster group {group}", $"There is no monster group {group}: a slime comes instead.");
            monsters[0] = Slime;
            return;
        }
        short[] row = data.monster_group_tbl[group];
        if (data.IsFormation(group))
        {
            row.CopyTo(monsters, 0);
            return;
        }

        int least = row[4], most = row[5], limited = row[6], left = row[7];
        bool hasLimit = limited != Nobody && left != Nobody, hasBox = false;
        int count = least == most ? most : least + sys.srnd() % (most - least + 1);
        for (int place = 0, draws = 0; place < count; draws++)
        {
            if (draws == MostDraws)
            {
                monsters[place] = Slime;
                return;
            }
            short monster = row[(sys.srnd() % 100) switch { < 40 => 0, < 66 => 1, < 90 => 2, _ => 3 }];
            if (monster == Nobody || hasLimit && monster == limited && left-- <= 0) continue;
            bool isBox = data.Monster(monster).Is(MonsterMark.Box);
            if (isBox && hasBox) continue;              // two of them could be all that comes, and nobody would fight
            hasBox |= isBox;
            monsters[place++] = monster;
        }
    }

    /// <summary>Makes an enemy of a monster. Its data, its size, its colour and what is special about it are there already.</summary>
    void EnterMonster(int idx, int kind, in Rates rates, int area)
    {
        Fighter enemy = app.btl_chr[idx];
        Foe foe = app.btl_emy[idx - fight.btl_ply_max];
        Monster dat = foe.dat;
        (foe.no, foe.lv, foe.zoku, foe.thk) = ((short)kind, (short)dat.Level, dat.Kind, (short)dat.Thinking);
        foe.name = Say(data.monster_name_tbl[kind]);
        if (dat.SkillSet != 0) LearnSkills(foe, data.monster_skill_tbl[dat.SkillSet - 1]);

        static long Share(int value, int percent) => (long)value * percent / 100;
        SetLimits(enemy, Share(dat.Hp, rates.Hp), Share(dat.Mp, rates.Magic));
        enemy.hp = enemy.hp_write = enemy.hp_max_kp = enemy.hp_max;
        enemy.sp = enemy.sp_write = enemy.sp_max_kp = enemy.sp_max;
        SetParameters(enemy, Share(dat.Strength, rates.Strength), Share(dat.Defense, rates.Defense),
            Share(dat.Mind, rates.Magic), Share(dat.MagicDefense, rates.Magic), Share(dat.Agility, rates.Agility));
        enemy.str2 = enemy.str;

        (enemy.img_no, enemy.col_no) = ((short)(dat.Image & 0xFF), (short)(dat.Image >> 8));
        (enemy.width, enemy.height) = (20, 25);
        (enemy.area, enemy.pos) = ((short)area, (short)((area - FirstCell) / 3));
        mon_zukan_set(kind);
        if (fight.btl_short_cut_num >= Overwhelming) return;
        view.btl_emy_model_set(idx);
        sys.srnd();                                     // every monster that is seen takes a number
    }

    void LearnSkills(Foe foe, short[] skills)
    {
        const short Whack = 325;
        for (int i = 0; i < foe.skill.Length; i++) foe.skill[i] = skills[i] >= data.SkillCount ? Whack : skills[i];
    }

    /// <summary>Whom an enemy likes to go for: the first rule whose chance comes up, or the first of all.</summary>
    sbyte DrawHabit(int thinking)
    {
        sbyte[] habits = data.btl_mon_tag_thk_tbl[data.btl_mon_thk_tbl[thinking][0]];
        for (int i = 0; i < habits.Length; i += 2)
            if (sys.srnd() % 100 < habits[i]) return habits[i + 1];
        return habits[1];
    }
}
