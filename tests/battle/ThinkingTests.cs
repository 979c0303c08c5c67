/*
 * Lets monsters decide through the running battle loop and looks at the command, the message or
 * the field that comes of it. Face puts a real monster with its skills and thinking on the field,
 * the test or Bring creates a situation, and Choice runs the game until a command is there.
 * Between two choices on the same field Act gives the enemy his turn again. Tests about flight and
 * calls go one step further: they mark the commands as complete and start the next phase, so that
 * the command is carried out.
 */
using Tollmire.Battle;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

/// <summary>What monsters choose, and what they do by themselves.</summary>
public class ThinkingTests : RulesFixture
{
    /// <summary>Lets the enemy whose turn it is decide, and gives its command.</summary>
    Command Choice()
    {
        (fight.btl_command_set_idx, fight.btl_command_set_max, fight.btl_stat_chk_flg, fight.btl_command_set_end) = (0, 0, true, false);
        fight.btl_pha = battle_phase_event_check;
        play.game.sys.GoTo(game_phase_battle);
        // The counter was set to 0 above, so this waits for a new command; an old count would end
        // the wait at once and return the previous choice.
        play.Until(() => fight.btl_command_set_idx > 0);
        return fight.btl_command_dat[0];
    }

    /// <summary>Puts one monster on the field, alone or with others of its kind.</summary>
    void Face(int monster, int number)
    {
        // Takes the first cells of this list, so number can be 4 at most. The four members are
        // always there.
        Meet(4, [.. new[] { 0, 1, 6, 7 }[..number]]);
        for (int foe = 0; foe < number; foe++)
        {
            // Meet has already built the foe; here only its data, number, thinking and skills are
            // exchanged for those of the wanted monster.
            Foe enemy = app.btl_emy[foe];
            enemy.dat.Become(play.game.data.Monster(monster));
            (enemy.no, enemy.thk) = ((short)monster, (short)enemy.dat.Thinking);
            // Skill sets are numbered from 1, and 0 means none, so there is nothing to copy.
            if (enemy.dat.SkillSet == 0) continue;
            short[] skills = play.game.data.monster_skill_tbl[enemy.dat.SkillSet - 1];
            // 999 marks an empty entry and is replaced by skill 325.
            for (int i = 0; i < skills.Length; i++) enemy.skill[i] = skills[i] == 999 ? (short)325 : skills[i];
        }
        Act(Enemy);
    }

    [Fact]
    public void Every_monster_uses_all_that_it_knows_and_nothing_else()
    {
        const int BossInNoGroup = 29;
        var problems = new List<string>();
        for (int monster = 0; monster < 222; monster++)
        {
            int set = play.game.data.Monster(monster).SkillSet - 1;
            if (set < 0 || monster == BossInNoGroup) continue;
            short[] known = [.. play.game.data.monster_skill_tbl[set].Where(skill => skill != 999)];
            var used = new HashSet<short>();
            // Stops as soon as the known skills have been seen. Otherwise there are 40 rounds with
            // 2 field sizes and 18 turns, 1440 choices, to give chance enough room.
            for (int times = 0; times < 40 && !known.All(used.Contains); times++)
                foreach (int number in (int[])[1, 3])
                {
                    // Alone and in company, because some skills depend on others being there.
                    Face(monster, number);
                    for (short turn = 1; turn <= 18; turn++)
                    {
                        Of(Enemy).turn = turn;
                        // Falls from 945 in turn 1 to 10 in turn 18, so that skills tied to low HP
                        // get their moment as well. The companion below is wounded to give healers
                        // a reason.
                        Of(Enemy).hp = Of(Enemy).hp_write = 1000 - 55 * turn;
                        if (number > 1) Of(Enemy + 1).hp = 500;
                        if (Choice() is { code: CommandCode.EnemySkill } choice) used.Add(choice.data);
                        Act(Enemy);
                    }
                }
            // The table has one leading value and then lines of six; a shorter rest at the end is
            // dropped.
            short[][] lines = [.. play.game.data.btl_mon_thk_tbl[play.game.data.Monster(monster).Thinking].Skip(1).Chunk(6).Where(line => line.Length == 6)];
            // Lines with 107 in third place carry a skill in fifth place that need not be in the
            // monster's own set, so using it is no mistake.
            short[] events = [.. lines.Where(line => line[2] == 107).Select(line => line[4])];
            if (known.Except(used).Any()) problems.Add($"{monster} never uses {string.Join(", ", known.Except(used))}");
            if (used.Except(known).Except(events).Any()) problems.Add($"{monster} uses {string.Join(", ", used.Except(known))}");
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    public void Monsters_flee_unless_something_keeps_them(bool ordinary, bool kept, bool flees)
    {
        Face(30, 1);
        // Both tables are replaced in the data of this play. The thinking keeps the usual form: a
        // leading value, one line of six and the closing -1.
        play.game.data.btl_mon_act_tbl[0] = [80, 1, 50, 4, 100, 3];
        play.game.data.btl_mon_thk_tbl[app.btl_emy[0].thk] = [0, 0, 0, 0, 0, 0, 0, -1];
        (fight.btl_esc_flg, fight.non_escape_flg) = (ordinary, kept);
        bool fled = false;
        // Flight is one choice among several, so sixty turns are given: one flight is enough for
        // the first row, and a single one fails the other two.
        for (short turn = 1; turn <= 60; turn++)
        {
            Of(Enemy).turn = turn;
            fled |= Choice().code == CommandCode.EnemyFlight;
            Act(Enemy);
        }
        Assert.Equal(flees, fled);
    }

    // How a monster looks for somebody, and whom it finds: the leader is well, the second is soft, the third is weak and prepares a skill,
    // the fourth is alone in the front row and comes next.
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    [InlineData(4, 3)]
    [InlineData(6, 3)]
    [InlineData(7, 0)]
    [InlineData(11, 1)]
    public void Monsters_have_their_habits(int habit, int victim)
    {
        Face(30, 1);
        (Of(1).def, Of(2).hp, Of(2).hp_write, Of(2).flg) = (10, 100, 100, Mark.SkillReady);
        // Only member 3 stays in front. Habit 4 finds him, habit 1 the weak member 2, and habit 2
        // the soft member 1.
        for (int idx = 0; idx < 3; idx++) Of(idx).pos = 1;
        fight.btl_act_que_tbl[1] = 3;
        app.btl_emy[0].tag_thk = (sbyte)habit;
        Assert.Equal(victim, ChoiceBeyondTheLeader().target);

        // Some things count more than habits.
        app.btl_emy[0].tag_lock_idx = 0;
        Assert.Equal(0, ChoiceBeyondTheLeader().target);
        // The target set by an event wins over the lock set just before, and it is spent by the
        // choice: it is back at -1 afterwards.
        play.game.flow.btl_event.btl_eve_target = 2;
        Assert.Equal((2, -1), (ChoiceBeyondTheLeader().target, play.game.flow.btl_event.btl_eve_target));
    }

    /// <summary>One time in twenty it is the leader, whatever the habit. Not this time: after the draws of two frames comes this one.</summary>
    Command ChoiceBeyondTheLeader()
    {
        Act(Enemy);
        // The draws have to lie ready before Choice starts. If a frame drew a different number of
        // times, the 5 would land on another question and the leader could be picked.
        foreach (int draw in (int[])[0, 0, 5]) play.game.sys.LaidOut.Enqueue(draw);
        return Choice();
    }

    [Fact]
    public void Whoever_hides_is_not_found_while_others_are_seen()
    {
        Face(30, 1);
        for (int idx = 0; idx < 3; idx++) Of(idx).flg3 = Mark3.Hidden;
        // Act runs after each pass, since the enemy needs his turn back before he can choose
        // again.
        for (int i = 0; i < 50; i++, Act(Enemy)) Assert.Equal(3, Choice().target);
        Of(3).flg3 = Mark3.Hidden;
        // With everybody hidden no particular target is expected; it only matters that a command
        // still comes.
        Choice();
    }

    [Fact]
    public void Some_skills_come_by_themselves_once_when_their_moment_has_come()
    {
        const int Chandelier = 24, First = 348;
        Face(Chandelier, 1);
        Of(Enemy).hp = 600;
        Assert.Equal((CommandCode.EnemySkill, (short)First), (Choice().code, fight.btl_command_dat[0].data));
        Assert.Equal([true, false], app.btl_emy[0].ev_chk[..2]);
        // Now both thresholds are passed, yet the first skill must not come again: each of the two
        // events is counted exactly once.
        Of(Enemy).hp = 300;
        Act(Enemy);
        Choice();
        Assert.Equal([1, 1], app.btl_emy[0].ev_cnt[..2].Select(count => (int)count));
    }

    [Fact]
    public void Some_think_twice_when_they_are_weakened_and_count_who_faces_them()
    {
        Face(play.game.data.Monsters.Numbers["iron-pride"], 1);
        // Marks the monster's events as already used, so that none of them gets ahead of the
        // ordinary thinking.
        app.btl_emy[0].ev_chk.AsSpan().Fill(true);
        Of(Enemy).turn = 2;
        var third = (CommandCode.EnemySkill, app.btl_emy[0].skill[2]);
        Assert.NotEqual(third, (Choice().code, fight.btl_command_dat[0].data));
        Act(Enemy);
        // The lowered strength is the only difference from the choice before, so it is what brings
        // out the third skill.
        Of(Enemy).add_str = -25;
        Assert.Equal(third, (Choice().code, fight.btl_command_dat[0].data));

        Face(play.game.data.Monsters.Numbers["ochre-magpie"], 1);
        Choice();
        // Face always brings four members, which is the number this monster counts.
        Assert.Contains("Four purses!", fight.log.btl_msg_log_tbl);
    }

    // What must have come to pass for each of them to say its word. The other one of its kind stands beside it.
    [Theory]
    [InlineData("blue-boar", "weak", "I disagree.")]
    [InlineData("slate-armor", "turn 2", "Nobody is in.")]
    [InlineData("regular-ghost", "a member fell", "That one was loud.")]
    [InlineData("thorough-armor", "all but the leader fell", "One left. Noted.")]
    [InlineData("thorough-armor", "all but the second fell", "One left. Number two.")]
    [InlineData("slate-armor-2", "all but the leader fell", "One alone? I withdraw.")]
    [InlineData("overtime-bookworm", "the other has lain", "That one is overdue.")]
    [InlineData("last-hat", "the other has lain", "I only hold the hats!")]
    [InlineData("pearl-wisp", "a mirror", "No fair.")]
    [InlineData("regular-behemoth", "a tardy frog", "You are late.")]
    [InlineData("thorough-toadstool", "3 skills", "That was all of them.")]
    public void Monsters_say_a_word_once_when_its_moment_has_come(string name, string moment, string words)
    {
        int monster = name == "last-hat" ? 217 : play.game.data.Monsters.Numbers[name];
        // The first situation matches no case in Bring, so nothing may be said. The moment is then
        // created twice on a new field, and the second time stays silent: what has been said is
        // remembered beyond Meet.
        Assert.Equal(["", $"It: \"{words}\"", ""], new[] { "too early", moment, moment }.Select(now =>
        {
            Face(monster, 2);
            Bring(now);
            // The name is set after Face, which renews the foe, and before Choice, which writes
            // the message.
            app.btl_emy[0].name = "It";
            Choice();
            return fight.log.btl_msg_log_tbl;
        }));
    }

    [Fact]
    public void Some_act_twice_from_a_moment_on_and_who_runs_from_the_story_leaves_his_gold()
    {
        Face(play.game.data.Monsters.Numbers["overtime-tin-guard"], 1);
        Of(Enemy).hp = 300;
        Choice();
        Assert.True(Of(Enemy).Has(Mark2.ActsTwice));

        foreach (bool story in (bool[])[true, false])
        {
            // Two are needed, so that the battle goes on with one when the other has run.
            Face(play.game.data.Monsters.Numbers["captain-ilse"], 2);
            (Of(Enemy).hp, fight.btl_esc_flg) = (100, !story);
            Assert.Equal(CommandCode.EnemyFlight, Choice().code);
            (fight.btl_command_set_end, fight.btl_pha) = (true, battle_phase_next_actor);
            play.Until(() => fight.btl_mst_max == 1);
            Assert.Equal(story, fight.btl_get_gold > 0);
        }
    }

    void Bring(string moment)
    {
        switch (moment)
        {
            case "weak": Of(Enemy).hp = 300; break;
            case "turn 2": Of(Enemy).turn = 2; break;
            case "a member fell": rules.btl_death_set(2, 0); break;
            case "all but the leader fell": for (int idx = 1; idx < 4; idx++) rules.btl_death_set(idx, 0); break;
            case "all but the second fell": foreach (int idx in (int[])[0, 2, 3]) rules.btl_death_set(idx, 0); break;
            case "the other has lain":
                rules.btl_death_set(Enemy + 1, 0);
                app.btl_emy[1].death_turn = 2;
                break;
            case "a mirror": Of(1).flg |= Mark.ReflectsMagic; break;
            case "a tardy frog": app.btl_emy[1].no = (short)play.game.data.Monsters.Numbers["tardy-frog"]; break;
            case "3 skills": Of(Enemy).skl_count = 3; break;
        }
        // The cases may change who stands, so the turn is given to the enemy once more before he
        // decides.
        Act(Enemy);
    }

    // Who calls, in which way, what has fallen before; then who comes and where, and how many stand.
    [Theory]
    [InlineData(30, 0, -1, "30 10", 3)]
    [InlineData(4, 1, -1, "217 10", 3)]
    [InlineData(30, 0, 1, "30 5", 2)]
    public void A_call_brings_another_one_to_a_free_place(int caller, int mode, int fallen, string comes, int standing)
    {
        Face(caller, 2);
        if (fallen >= 0) rules.btl_death_set(Enemy + fallen, 0);
        CarryOutCall(mode);
        // A newcomer takes the slot of the fallen one, here foe 1 with area 5, which is cell 1. If
        // nobody fell he becomes foe 2 and stands in area 10, cell 6.
        int foe = fallen >= 0 ? fallen : 2, idx = Enemy + foe;
        Assert.Equal(comes, $"{app.btl_emy[foe].no} {Of(idx).area}");
        // Counters and grid must agree: the four members are counted in Standing as well, and the
        // cell has to point back to the newcomer.
        Assert.Equal((standing, 4 + standing, idx), (fight.btl_mst_max, fight.Standing, fight.area_emy_idx_tbl[Of(idx).area - 4]));
        Assert.True(Of(idx).hp > 0 && fight.btl_act_que_tbl[..fight.Standing].Contains((short)idx));
    }

    [Fact]
    public void Nobody_comes_to_a_full_field_or_to_one_who_is_alone()
    {
        // One is the caller without company, four is the full field; the number must stay the same
        // in both cases.
        foreach (int number in (int[])[1, 4])
        {
            Face(30, number);
            CarryOutCall(0);
            Assert.Equal(number, fight.btl_mst_max);
        }
    }

    void CarryOutCall(int mode)
    {
        // Skill 400 is turned into a call, with the mode as its power. The command below names the
        // same number, so both must be changed together.
        Use(skill => (skill.Kind, skill.Target, skill.Effect, skill.Power) = (SkillKind.Support, TargetKind.Self, SkillEffect.CallCompanion, mode),
            number: 400);
        fight.btl_command_dat[0] = new((short)Enemy, CommandCode.EnemySkill, 400, (short)Enemy);
        (fight.btl_command_set_idx, fight.btl_command_set_end, fight.btl_pha) = (1, true, battle_phase_next_actor);
        play.game.sys.GoTo(game_phase_battle);
        // The flag goes down once the command has been worked off; only then may the field be
        // read.
        play.Until(() => !fight.btl_command_set_end);
    }
}
