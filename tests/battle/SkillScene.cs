/*
 * Carries out one skill or thing in a prepared battle and tells the outcome as text: messages,
 * numbers and fields that differ. Cast and Use call Prepare, then the caller's callback, then
 * CarryOut, which takes a snapshot with Everything, runs frames until the round is over and
 * compares a second snapshot line by line. Prepare sets up the shared battle, party and seed anew,
 * so a callback has to come after it. Print writes these texts to the console for the game's
 * skills or things; for skills it leaves out special cases that end like the usual one.
 */
using System.Reflection;
using System.Text;
using Tollmire.Battle;
using Tollmire.Data;
using Tollmire.Shop;

namespace Tollmire.Tests.Battle;

/// <summary>
/// A set scene in which a battle carries out any skill and any thing, and what has changed afterwards: a member who acts, one who is hurt,
/// ailing, weakened and a little wiser but regains HP, one who has fallen, and four enemies, of whom the first two are strengthened.
/// </summary>
public sealed partial class SkillScene : RulesFixture
{
    /// <summary>
    /// Places in the one row of fighters. Meet is asked for three members, so the enemies start at
    /// 3, and Name counts them from there: 4 becomes "e1".
    /// </summary>
    public const int Actor = 0, Ailing = 1, Fallen = 2, FirstEnemy = 3;
    const int ThingsAtFirst = 5;

    /// <summary>Things that may be used, and the numbers between them.</summary>
    IEnumerable<int> Things => Enumerable.Range(0, play.game.data.item_effect_no_tbl.Length).Where(item => !play.game.data.IsEquipment(item));

    /// <summary>
    /// The seed is set after Meet, so that draws made while the fighters meet do not shift those of
    /// the action.
    /// </summary>
    void Prepare(int seed)
    {
        app.sys_save[Setting.BattleEffects] = 0;
        Meet(members: 3, 0, 1, 6, 7);
        play.game.sys.set_seed(0, seed);
        Fighter ailing = Of(Ailing);
        (ailing.hp, ailing.hp_write, ailing.sp, ailing.sp_write) = (300, 300, 30, 30);
        // Each loss or raise needs its amount beside it, as StrengthDown with -20. Having both
        // sorts lets one target serve for cures and for the end of raises.
        ailing.stat = Ailment.Curable | Ailment.StrengthDown | Ailment.AgilityDown | Ailment.MindUp;
        (ailing.add_str, ailing.add_agl, ailing.add_mnd, ailing.add_mdef) = (-20, -20, 10, 10);
        ailing.flg3 = Mark3.RegainsHp;
        rules.stat_counter_set(Ailing, Timed.RegainedHp, 3, 5);
        Of(Actor).sp = Of(Actor).sp_write = 90;
        // ReturnDamage works from the damage that its user has kept: in SkillTests, -70 at a power
        // of 200 comes to -140.
        Of(Actor).damage_keep = -100;
        for (int enemy = FirstEnemy; enemy < fight.btl_chr_max; enemy++) Of(enemy).hp = Of(enemy).hp_write = Of(enemy).hp_max = 99_999;
        foreach (int enemy in new[] { FirstEnemy, FirstEnemy + 1 }) (Of(enemy).add_def, Of(enemy).stat) = (30, Ailment.DefenseUp);
        Monster rich = app.btl_emy[0].dat;
        (rich.Item, rich.RareItem, rich.ThirdItem) = (0, 17, -1);
        rules.btl_death_set(Fallen, 0);
        foreach (int item in Things)
        {
            party.RemoveItems(item, Held(item));
            party.AddItems(item, ThingsAtFirst);
        }
        party.hen_gold_add(100_000 - Gold);
    }

    int Held(int item) => party.get_have_item_num(item, 1);
    int Gold => play.game.shop.Owned(Money.Gold);

    /// <summary>Uses a skill of a character or a monster, and tells what came of it, a line for each who is concerned.</summary>
    public string Cast(int skill, int at, int seed = 1, Action? before = null)
    {
        Prepare(seed);
        // Comes after Prepare, so it can override the scene, and before the snapshot in CarryOut,
        // so its own changes are not told as an outcome.
        before?.Invoke();
        bool monster = skill >= GameData.FirstMonsterSkill;
        return CarryOut(new((short)(monster ? FirstEnemy : Actor), monster ? CommandCode.EnemySkill : CommandCode.Skill, (short)skill, (short)at));
    }

    /// <summary>The same for a thing.</summary>
    public string Use(int item, int at, Action? before = null)
    {
        Prepare(seed: 1);
        before?.Invoke();
        return CarryOut(new(Actor, CommandCode.Item, (short)item, (short)at));
    }

    /// <summary>The battle goes through a round in which this is the only command.</summary>
    string CarryOut(Command command)
    {
        const int LongestAction = 1000;
        string[] before = Everything();
        // The round is filled in by hand: one command in place 0, a count of 1 and the choice
        // marked as finished. Without that mark the loop below would not run at all.
        fight.btl_command_dat[0] = command;
        (fight.btl_command_set_idx, fight.btl_command_set_now_idx, fight.btl_command_set_end) = (1, 0, true);
        fight.btl_pha = BattlePhase.battle_phase_next_actor;
        play.game.sys.GoTo(game_phase_battle);

        var (words, numbers) = (new StringBuilder(), new StringBuilder());
        fight.log.Clear();
        string first = "", second = "";
        for (int frame = 0, seen = 0; fight.btl_command_set_end && !fight.battle_end_flg && play.Phase == game_phase_battle; frame++)
        {
            if (frame == LongestAction) throw new PlayException($"{command} has no end: the battle stays in phase {fight.btl_pha}.");
            play.Frames();
            Note(ref first, fight.log.btl_msg_log_tbl);
            Note(ref second, fight.log.btl_msg_log_tbl2);
            // A target of -1 ends the table. Entries may stay for several frames, so seen
            // remembers how many are noted: after two, a third is added alone. An emptied table
            // starts the count again.
            if (fight.req_dam_tbl[0].target == -1) seen = 0;
            for (; fight.req_dam_tbl[seen].target != -1; seen++)
                numbers.Append($" {Name(fight.req_dam_tbl[seen].target)} {fight.req_dam_tbl[seen].kind} {fight.req_dam_tbl[seen].num},");
        }
        if (numbers.Length > 0) words.Append($"    numbers:{numbers.ToString().TrimEnd(',')}\n");
        string[] now = Everything();
        for (int i = 0; i < now.Length; i++)
            if (now[i] != before[i]) words.Append($"    {Difference(before[i], now[i])}\n");
        return words.ToString();

        void Note(ref string old, string line)
        {
            // A message that stays for many frames is told once. A blank is remembered too, so the
            // same words after a blank are told again.
            if (line != old && line != "") words.Append($"    \"{line}\"\n");
            old = line;
        }
    }

    string Name(int idx) => fight.IsEnemy(idx) ? $"e{idx - FirstEnemy}" : $"m{idx}";

    static string Difference(string then, string now)
    {
        // Pairs the pieces by place, so both lines need the same fields in the same order. "m1;
        // hp=300; sp=30" and "m1; hp=250; sp=30" give "m1: hp=250 (was 300)".
        string[] a = then.Split("; "), b = now.Split("; ");
        return b[0] + ": " + string.Join(", ", b.Skip(1).Zip(a.Skip(1)).Where(pair => pair.First != pair.Second)
            .Select(pair => $"{pair.First} (was {pair.Second[(pair.Second.IndexOf('=') + 1)..]})"));
    }

    /// <summary>What is only seen, and what each action leaves behind.</summary>
    static readonly HashSet<string> ofNoInterest =
    [
        nameof(Fighter.hp_write), nameof(Fighter.sp_write), nameof(Fighter.damage_keep), nameof(Fighter.skill), nameof(Fighter.skill_tag),
        nameof(Fighter.turn), nameof(Fighter.nor_atk_hit_flg),
        nameof(Fighter.motion), nameof(Fighter.cobj_ani_type), nameof(Fighter.pose), nameof(Fighter.pose_time), nameof(Fighter.scale), nameof(Fighter.alpha),
        nameof(Fighter.alpha_now), nameof(Fighter.col), nameof(Fighter.down_x), nameof(Fighter.down_y), nameof(Fighter.cen_x), nameof(Fighter.cen_y),
    ];

    /// <summary>
    /// A public field added to Fighter is reported by itself unless it is named above. This must
    /// stay below ofNoInterest: static initialisers run in the order of the text, and the set is
    /// read at once.
    /// </summary>
    static readonly FieldInfo[] ofInterest =
        [.. typeof(Fighter).GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => !ofNoInterest.Contains(field.Name))];

    /// <summary>A line for each fighter with all that the rules know of him, and one for what the party owns.</summary>
    string[] Everything()
    {
        var lines = new List<string>();
        for (int idx = 0; idx < fight.btl_chr_max; idx++)
        {
            Fighter fighter = Of(idx);
            var known = ofInterest.Select(field =>
                $"{field.Name}={(field.GetValue(fighter) is Counter[] counters ? Running(counters) : field.GetValue(fighter))}");
            lines.Add($"{Name(idx)}; {string.Join("; ", known)}" + (fight.IsEnemy(idx) ? $"; goes for={app.btl_emy[idx - FirstEnemy].atk_tag}" : ""));
        }
        var used = Things.Where(item => Held(item) != ThingsAtFirst).Select(item => $"{item}:{Held(item)}");
        return [.. lines, $"party; gold={Gold}; things={string.Join(" ", used)}; finds={fight.rare_percentage_up}"];
    }

    /// <summary>
    /// The place in the array is the Timed value, so it is paired with the counter before those
    /// with an end of 0 are dropped.
    /// </summary>
    static string Running(Counter[] counters) =>
        string.Join(" ", counters.Select((counter, n) => (counter, n)).Where(c => c.counter.end != 0)
            .Select(c => $"{(Timed)c.n} {c.counter.start}-{c.counter.end}"));

    /// <summary>Every skill or thing, by each kind of user and on each kind of target for whom it is another one.</summary>
    public static void Print(bool items)
    {
        using var scene = new SkillScene();
        if (items) scene.PrintThings();
        else
            for (int skill = 0; skill < scene.play.game.data.SkillCount; skill++)
                if (scene.play.game.data.Skill(skill).IsCommand) scene.Print(skill);
    }

    void PrintThings()
    {
        GameData data = play.game.data;
        foreach (int item in Things)
        {
            if (data.item_effect_no_tbl[item].Length <= 1) continue;
            Console.WriteLine($"{item} {data.item_nam_tbl[item].En}: {data.item_setumei_tbl[2 * item].En} {data.item_setumei_tbl[2 * item + 1].En}");
            if (data.Item(item).Use == UseKind.Throw)
            {
                Console.Write(Use(item, FirstEnemy));
                Console.Write($"  on a mirror:\n{Use(item, FirstEnemy, () => Of(FirstEnemy).flg |= Mark.ReflectsMagic)}");
                continue;
            }
            Console.Write(Use(item, Ailing));
            Console.Write($"  on the fallen:\n{Use(item, Fallen)}  on an idle one:\n{Use(item, Ailing, () => MakeIdle(Ailing))}");
        }
    }

    void Print(int no)
    {
        GameData data = play.game.data;
        Skill skill = data.Skill(no);
        bool monster = no >= GameData.FirstMonsterSkill, helps = skill.Kind is SkillKind.Healing or SkillKind.Support;
        string about = monster ? "" : $" {data.skill_setumei_tbl[2 * no].En} {data.skill_setumei_tbl[2 * no + 1].En}";
        Console.WriteLine(
            $"{no} {data.skill_name_tbl[no].En}:{about} ({skill.Kind}, {skill.Target}, {skill.Power}, "
            + $"{skill.Effect} {skill.Effect2}, {skill.Param} {skill.Param2} {skill.Param3})");

        // Help goes to the user's own side, harm to the other. The two are equal for a monster's
        // help and a character's harm, which aim at the first enemy; the other two cases aim at
        // the ailing member.
        int at = helps == monster ? FirstEnemy : Ailing;
        string usual = Cast(no, at);
        Console.Write(usual);
        // A case that does not apply repeats the usual target with nothing changed, so its text
        // equals the usual one and is not printed; harm "on the fallen" is one of these. This
        // rests on Cast using the same seed each time.
        foreach (var (who, target, before) in new (string, int, Action)[]
        {
            ("by an ailing user", at, () => Tire(monster ? FirstEnemy : Actor)),
            ("on oneself", helps ? monster ? FirstEnemy : Actor : at, () => { }),
            ("on the fallen", helps && !monster ? Fallen : at, () => { }),
            ("on a member who is well", helps || !monster ? at : Actor, () => { }),
            ("on an idle one", at, () => MakeIdle(helps ? at : Fallen)),
            ("with room for others", at, () => MakeRoom(skill)),
            ("on a guarding one", at, () => Of(at).flg |= Mark.Guards),
            ("on a mirror", at, () => Of(at).flg |= Mark.ReflectsMagic),
            ("on a hard shell", at, () => Of(at).def = -1),
            ("at an event", at, () => fight.btl_esc_flg = false),
        })
        {
            string outcome = Cast(no, target, before: before);
            if (outcome != usual) Console.Write($"  {who}:\n{outcome}");
        }
    }

    void MakeIdle(int idx)
    {
        // Print passes Fallen for harmful skills, to which this case does not apply.
        if (idx == Fallen) return;
        Of(idx).stat |= Ailment.Idleness;
        rules.HalveLimits(Of(idx));
    }

    void MakeRoom(Skill skill)
    {
        if (skill.Effect != SkillEffect.CallCompanion) return;
        // The first enemy is spared, being the one who acts when a monster's skill is cast.
        for (int enemy = FirstEnemy + 1; enemy < fight.btl_chr_max; enemy++) rules.btl_death_set(enemy, 0);
    }

    /// <summary>Half of the HP are gone; poisoned; has stolen, dug in and eaten.</summary>
    public void Tire(int idx)
    {
        Fighter user = Of(idx);
        user.hp = user.hp_write = user.hp_max / 2;
        user.stat |= Ailment.Poison;
        // The poison set above gets its counter here. The counts of two below feed effects such as
        // MoreWithEachDigIn, where two at 50 each raise a power of 100 to 200.
        rules.stat_counter_set(idx, Timed.Poison, 5, 8);
        (user.steal_kaisuu, user.hard_skin_num, user.kenbutu_num) = (2, 2, 2);
    }
}
