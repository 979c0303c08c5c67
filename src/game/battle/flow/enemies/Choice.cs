// What an enemy is going to do in a round: whom it goes for, the line of its thinking that fits the moment, and one of the actions
// that the line offers. Each draw takes a number, whether it decides anything or not.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Actions of <see cref="Data.GameData.btl_mon_act_tbl"/>: 3 to 7 are the skills in its five places.</summary>
    const int Strikes = 0, Flees = 1, AnySkill = 2, FirstSkill = 3, FifthSkill = 7, FourInTurn = 9, Prepares = 10;

    void ChooseForEnemy()
    {
        int idx = fight.Actor;
        Fighter enemy = app.btl_chr[idx];
        Foe foe = FoeOf(idx);
        int target = ChooseVictim(enemy, foe);
        fight.Attack_Target = (short)target;

        int action = ChooseAction(idx);
        CommandCode command = action switch
        {
            Flees when fight.btl_esc_flg && !fight.non_escape_flg => CommandCode.EnemyFlight,
            Strikes or Flees => CommandCode.EnemyAttack,
            _ => CommandCode.EnemySkill,
        };
        if (enemy.Has(Mark2.HardShell) && sys.srnd() % 100 < 60 && fight.btl_esc_flg || fight.btl_ranaway_flg) command = CommandCode.EnemyFlight;
        fight.btl_ranaway_flg = false;
        if (foe.skill_fore_use_flg) command = CommandCode.EnemySkill;
        if (enemy.Has(Mark2.ActsAlone)) command = CommandCode.EnemyAttack;

        if (command == CommandCode.EnemyFlight) rules.btl_command_set(command, 0, idx);
        else if (command == CommandCode.EnemyAttack || !UsesSkill(idx, action, ref target)) PrepareBlow(idx, target);
    }

    /// <summary>The first line that holds offers its actions; without one the first line of all does.</summary>
    int ChooseAction(int idx)
    {
        Foe foe = FoeOf(idx);
        short[] thinking = data.btl_mon_thk_tbl[foe.thk];
        int line = 0, lines = (thinking.Length - 1) / ThoughtSize;
        while (line < lines && !IsThought(idx, new(thinking, line), foe.ev_cnt[line])) line++;
        if (line == lines) line = 0;
        else if (new Thought(thinking, line).Limit != 0) foe.ev_cnt[line]++;

        sbyte[] actions = data.btl_mon_act_tbl[new Thought(thinking, line).Action];
        for (int i = 0; i < actions.Length; i += 2)
            if (sys.srnd() % 100 < actions[i]) return actions[i + 1];
        return actions[1];
    }

    bool IsThought(int idx, Thought thought, int taken)
    {
        if (thought.Limit != 0 && taken >= thought.Limit || thought.IsEvent || !Holds(thought, idx, asEvent: false)) return false;
        Fighter enemy = app.btl_chr[idx];
        return !thought.OnlyWeakened || enemy.Has(Ailment.Common) || enemy.add_agl < 0 || enemy.add_str < 0 || enemy.add_def < 0 || enemy.add_mnd < 0;
    }

    /// <summary>Sets a skill up, if the enemy has one that makes sense now.</summary>
    bool UsesSkill(int idx, int action, ref int target)
    {
        Fighter enemy = app.btl_chr[idx];
        Foe foe = FoeOf(idx);
        if (foe.dat.SkillSet == 0) return false;
        Span<short> skills = stackalloc short[foe.skill.Length];
        int count = 0;
        foreach (short known in foe.skill)
            if (known != Foe.NoSkill && data.Skill(known).IsCommand) skills[count++] = known;

        int no = skills[ChooseSkillPlace(foe, action, count)];
        Skill skill = data.Skill(no);
        (turn.skillIdxSta, enemy.skill, fight.btl_com_dat) = (no, (short)no, rules.btl_com_dat_get(no));
        if (enemy.sp_write < (fight.btl_com_dat == ActionKind.Magic ? skill.MpCost : skill.MpCost / 10)) return false;

        int aim = AimSkill(idx, skill, target);
        if (aim < 0) return false;
        target = aim;
        if (skill.Effect is >= SkillEffect.RaiseAgility and <= SkillEffect.RaiseMind && app.btl_chr[target].Has((Ailment)(1 << (int)skill.Effect)))
            return false;
        if (skill.Effect is SkillEffect.TakeBackRaises or SkillEffect.EndRaises) target = NextRaised(target);
        enemy.skill_tag = (sbyte)target;
        rules.btl_target_reset();
        rules.skl_target_set_sub(target, skill.Target);
        rules.btl_command_set(CommandCode.EnemySkill, no, target);
        return true;
    }

    /// <summary>A place is drawn in any case, though most actions name one of their own.</summary>
    int ChooseSkillPlace(Foe foe, int action, int count)
    {
        if (foe.skill_fore_use_flg)
        {
            foe.skill_fore_use_flg = false;
            return 4;
        }
        int place = (sys.srnd() % 10) switch { 0 or 1 => 1, 2 or 3 => 2, 4 => 3, 5 => 4, _ => 0 };
        if (place >= count || data.monster_skill_tbl[foe.dat.SkillSet - 1][place] >= data.SkillCount) place = 0;
        switch (action)
        {
            case AnySkill: return place;
            case >= FirstSkill and <= FifthSkill: return action - FirstSkill;
            case Prepares:
                foe.skill_fore_use_flg = true;
                return 3;
            default:
                place = foe.skl_tbl_no++;
                if (foe.skl_tbl_no > (action == FourInTurn ? 3 : 4)) foe.skl_tbl_no = 0;
                return place;
        }
    }

    /// <summary>Whom a skill is for; -1 when there is nobody.</summary>
    int AimSkill(int idx, Skill skill, int victim)
    {
        if (skill.Kind == SkillKind.Healing) return FirstEnemy(enemy => enemy.hp > 0 && enemy.hp < enemy.hp_max);
        if (skill.Kind != SkillKind.Support) return victim;
        if (skill.Target == TargetKind.Self || skill.Param == SkillWord.Itself || skill.Effect == SkillEffect.CallCompanion) return idx;
        if (skill.Param == SkillWord.Others) return FirstEnemy(enemy => enemy.hp > 0 && enemy != app.btl_chr[idx]);
        if (skill.Effect == SkillEffect.CallForHelp) return fight.btl_mst_max > 3 ? -1 : idx;
        if (skill.Effect == SkillEffect.ReviveFallen) return fight.IsEnemy(fight.Attack_Target) && app.btl_chr[fight.Attack_Target].hp < 1
            ? fight.Attack_Target : FirstEnemy(enemy => enemy.hp < 1);
        return rules.target_reset(sys.srnd() % fight.btl_emy_max + fight.btl_ply_max, 1);
    }

    int FirstEnemy(Predicate<Fighter> which)
    {
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
            if (which(app.btl_chr[idx])) return idx;
        return -1;
    }

    /// <summary>From a member on, the first whose parameters are raised.</summary>
    int NextRaised(int first)
    {
        const Ailment Raised = Ailment.AgilityUp | Ailment.StrengthUp | Ailment.DefenseUp | Ailment.MindUp;
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (app.btl_chr[(first + i) % fight.btl_ply_max] is var member && member.Has(Raised)) return (first + i) % fight.btl_ply_max;
        return first;
    }

    /// <summary>A plain blow. Whether it hits is decided at once. Who could not help another enemy goes for the leader.</summary>
    void PrepareBlow(int idx, int target)
    {
        if (fight.IsEnemy(target)) target = FoeOf(idx).tag_lock_idx is >= 0 and var locked ? locked : rules.target_reset(0, 1);
        turn.skillIdxSta = 0;
        app.btl_chr[idx].Lose(Mark.SkillReady);
        fight.btl_com_dat = ActionKind.Attack;
        target = rules.btl_target_set(target);
        rules.atk_hit_chk(idx, target);
        app.btl_chr[target].nor_atk_hit_flg = fight.attack_hit_flg;
        rules.btl_command_set(CommandCode.EnemyAttack, 0, target);
    }
}
