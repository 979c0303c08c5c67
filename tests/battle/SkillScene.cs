using System.Reflection;
using System.Text;
using Tollmire.Party;

namespace Tollmire.Tests.Battle;

/// <summary>
/// A set scene in which anything can be used, and what has changed afterwards: a member who is able to act, one who is hurt, ailing and weakened
/// but regains HP, one who has fallen, and four enemies, of whom the first two are strengthened.
/// </summary>
public sealed class SkillScene : RulesFixture
{
    public const int Actor = 0, Ailing = 1, Fallen = 2, FirstEnemy = 3;
    const int FirstMonsterSkill = 322;

    void Prepare(int seed = 1)
    {
        app.sys_save[Setting.BattleEffects] = 0;
        Meet(members: 3, 0, 1, 6, 7);
        play.game.sys.set_seed(0, seed);
        Fighter ailing = Of(Ailing);
        (ailing.hp, ailing.hp_write, ailing.sp, ailing.sp_write) = (300, 300, 30, 30);
        ailing.stat = Ailment.Curable;
        (ailing.add_str, ailing.add_agl) = (-20, -20);
        ailing.stat |= Ailment.StrengthDown | Ailment.AgilityDown;
        ailing.flg3 = Mark3.RegainsHp;
        rules.stat_counter_set(Ailing, Timed.RegainedHp, 3, 5);
        Of(Actor).sp = Of(Actor).sp_write = 60;
        Of(Actor).damage_keep = -100;
        for (int enemy = FirstEnemy; enemy < fight.btl_chr_max; enemy++) Of(enemy).hp = Of(enemy).hp_write = Of(enemy).hp_max = 99_999;
        foreach (int enemy in new[] { FirstEnemy, FirstEnemy + 1 })
        {
            Of(enemy).add_def = 30;
            Of(enemy).stat = Ailment.DefenseUp;
        }
        Monster rich = app.btl_emy[0].dat;
        (rich.Item, rich.RareItem, rich.ThirdItem) = (0, 17, -1);
        rules.btl_death_set(Fallen, 0);
        for (int item = 0; item < 115; item++) app.scr_flg[660 + item] = 5;
        party.hen_gold_add(100_000);
        fight.btl_msg_log_tbl = "";
    }

    /// <summary>Uses a skill of a character or a monster, and tells what came of it, a line for each who is concerned.</summary>
    public string Cast(int skill, int at, int seed = 1)
    {
        Prepare(seed);
        int user = skill < FirstMonsterSkill ? Actor : FirstEnemy;
        string before = Everything();
        Act(user, rules.btl_com_dat_get(skill));
        (turn.skillIdxSta, fight.btl_effect, fight.btl_pha) = (skill, ActionShow.Skill, BattlePhase.battle_phase_act);
        (turn.btl_keep_hp, turn.btl_keep_sp, fight.Attack_Target) = (Of(user).hp_write, Of(user).sp_write, (short)at);
        rules.btl_target_reset();
        Skill used = play.game.data.Skill(skill);
        rules.skl_target_set_sub(used.Target switch { TargetKind.Self => user, TargetKind.Leader => 0, _ => at }, used.Target, show: true);
        if (used.StrikesOften) rules.ResolveHits();
        rules.SingleOut();
        foreach (short target in fight.btl_tag_set_tbl[..fight.tag_set_idx_max])
            if (target != -1) rules.skill_effect_draw_end(target);
        return Outcome(before);
    }

    /// <summary>The same for a thing.</summary>
    public string Use(int item, int at)
    {
        Prepare();
        string before = Everything();
        Act(Actor);
        rules.btl_item_use_dat_set(item, at);
        foreach (short target in fight.btl_tag_set_tbl[..fight.tag_set_idx_max])
            if (target != -1) rules.btl_efe_draw(target);
        return Outcome(before);
    }

    string Outcome(string before)
    {
        var told = new StringBuilder();
        if (Numbers != "") told.Append($"    numbers: {Numbers}\n");
        foreach (string line in new[] { fight.btl_msg_log_tbl, fight.btl_msg_log_tbl2 }.Concat(fight.steal_msg).Where(line => line != "")) told.Append($"    \"{line}\"\n");
        string[] then = before.Split('\n');
        if (fight.btl_pha != BattlePhase.battle_phase_action_end) rules.btl_act_end(0);
        string[] now = Everything().Split('\n');
        for (int i = 0; i < now.Length; i++)
            if (then[i] != now[i]) told.Append($"    {Difference(then[i], now[i])}\n");
        return told.ToString();
    }

    static string Difference(string then, string now)
    {
        string[] a = then.Split("; "), b = now.Split("; ");
        return b[0] + ": " + string.Join(", ", b.Skip(1).Zip(a.Skip(1)).Where(pair => pair.First != pair.Second)
            .Select(pair => $"{pair.First} (was {pair.Second[(pair.Second.IndexOf('=') + 1)..]})"));
    }

    static readonly string[] ofNoInterest = ["cobj_ani_type", "scale", "act_que_time_cnt"];

    /// <summary>A line for each fighter with all that is known of him.</summary>
    string Everything()
    {
        var lines = new StringBuilder();
        for (int i = 0; i < fight.btl_chr_max; i++)
        {
            lines.Append(i < fight.btl_ply_max ? $"member {i}" : $"enemy {i}");
            foreach (FieldInfo field in typeof(Fighter).GetFields(BindingFlags.Public | BindingFlags.Instance))
            {
                if (ofNoInterest.Contains(field.Name)) continue;
                object? value = field.GetValue(Of(i));
                if (value is Counter[] counters)
                    value = string.Join(" ", counters.Select((counter, n) => (counter, n)).Where(c => c.counter.end != 0).Select(c => $"{(Timed)c.n} {c.counter.start}-{c.counter.end}"));
                lines.Append($"; {field.Name}={value}");
            }
            if (i >= fight.btl_ply_max) lines.Append($"; atk_tag={app.btl_emy[i - fight.btl_ply_max].atk_tag}");
            lines.Append('\n');
        }
        return lines.Append($"party; gold={play.game.sys.sint_get(hensu, PartyModel.Gold)}; things={string.Join(" ", Enumerable.Range(0, 115).Where(item => app.scr_flg[660 + item] != 5).Select(item => $"{item}:{app.scr_flg[660 + item]}"))}").ToString();
    }

    /// <summary>Every skill or thing on everybody it may be used on.</summary>
    public static void Print(bool items)
    {
        using var scene = new SkillScene();
        if (items)
        {
            for (int item = 0; item < 115; item++)
                if (scene.play.game.data.item_effect_no_tbl[item].Length > 1)
                    Console.WriteLine($"{item} {scene.play.game.data.item_nam_tbl[item].En}\n  on the ailing:\n{scene.Use(item, Ailing)}  on the fallen:\n{scene.Use(item, Fallen)}");
            return;
        }
        for (int skill = 0; skill < 427; skill++)
        {
            Skill row = scene.play.game.data.Skill(skill);
            if (!row.IsCommand) continue;
            Console.WriteLine($"{skill} {scene.play.game.data.skill_name_tbl[skill].En}: {row.Kind}, {row.Target}, {row.Power}, {row.Effect} {row.Effect2}, {row.Param} {row.Param2} {row.Param3}");
            bool helps = row.Kind is SkillKind.Healing or SkillKind.Support, monster = skill >= FirstMonsterSkill;
            Console.Write(scene.Cast(skill, helps == monster ? FirstEnemy + (monster ? 1 : 0) : Ailing));
            if (row.Effect is SkillEffect.Revive or SkillEffect.ReviveWhole) Console.Write($"  on the fallen:\n{scene.Cast(skill, Fallen)}");
        }
    }
}
