/*
 * Plays 150 battles in a row on one Play and disturbs them at random, to prove that none gets
 * stuck. In each pass of the inner loop the test may swap the command being entered, put a state
 * on somebody and press or touch anything. All draws come from one Random with a fixed seed, so a
 * failure comes back in the same way, but one draw more or less changes all that follows.
 */
using Tollmire.Battle;
using Tollmire.Data;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

/// <summary>Fights in which everybody does and suffers anything at all. Each must come to an end.</summary>
public class RandomFightTests : IDisposable
{
    readonly Play play = new();
    readonly Random random = new(1);
    Fight fight => play.app.fight;

    public void Dispose() => play.Dispose();

    [Fact]
    public void Every_fight_ends_whatever_happens_in_it()
    {
        for (int seed = 0; seed < 150; seed++)
        {
            int group = random.Next(150), level = random.Next(5, 85);
            play.Battle(group, seed, level).Until(() => play.Phase == game_phase_battle);
            // Counts passes, not strictly frames: when PlayAnything holds back an escape, nothing
            // is pressed and no frame goes by.
            for (int frame = 0; play.Phase == game_phase_battle; frame++)
            {
                Assert.True(frame < 60_000, $"Group {group}, seed {seed}, level {level} stays in phase {fight.btl_pha}");
                // Set again in each pass, because a random press might have ended the automatic
                // battle. This holds for seeds 0, 3, 6 and so on.
                if (seed % 3 == 0) fight.btl_auto_flg_keep = true;
                // Passed by reference, so that the command is replaced in the fight's own table.
                if (fight.btl_pha == battle_phase_command && random.Next(2) == 0) ChangeMind(ref fight.btl_command_dat[fight.btl_command_set_now_idx]);
                if (random.Next(60) == 0) Strike(random.Next(fight.btl_chr_max));
                if (random.Next(3) == 0) PlayAnything();
                else play.Frames();
            }
        }
    }

    /// <summary>
    /// Enter stands here three times, so it comes up in three draws of eight and the menus move on.
    /// </summary>
    static readonly string[] keys = ["enter", "enter", "enter", "up", "down", "left", "right", "escape"];

    /// <summary>A finger anywhere or any key; but Escape where nothing else hears it would ask to end the game.</summary>
    void PlayAnything()
    {
        string key = keys[random.Next(keys.Length)];
        // The touches also reach past the sides, from -60 to 779.
        if (random.Next(2) == 0) play.Tap(random.Next(-60, 780), random.Next(480), frames: 1);
        else if (key != "escape" || play.game.input.menu_return[0] == 1) play.Press(key, frames: 1);
    }

    /// <summary>Any skill or potion at anybody, also at those who have fallen.</summary>
    void ChangeMind(ref Command command)
    {
        const int Potions = 10;
        GameData data = play.game.data;
        if (command.code == CommandCode.None) return;
        // Drawn from all fighters, so friends, enemies and the fallen can all be hit. If the skill
        // drawn further down is not one to command, the old command stays.
        short target = (short)random.Next(fight.btl_chr_max);
        if (fight.IsEnemy(command.actor))
            command = new(command.actor, CommandCode.EnemySkill, (short)random.Next(GameData.FirstMonsterSkill, data.SkillCount), target);
        else if (random.Next(6) == 0) command = new(command.actor, CommandCode.Item, (short)random.Next(Potions), target);
        else if ((short)random.Next(GameData.FirstMonsterSkill) is var skill && data.Skill(skill).IsCommand)
            command = new(command.actor, CommandCode.Skill, skill, target);
    }

    /// <summary>A state out of the blue.</summary>
    void Strike(int idx)
    {
        Fighter fighter = play.app.btl_chr[idx];
        if (fighter.hp < 1) return;
        // Seven numbers for six branches: 5 and 6 both fall to the default, which gives one
        // ailment out of the bits 8 to 13.
        switch (random.Next(7))
        {
            case 0: play.game.rules.dcount_dat_set(idx, random.Next(1, 4)); break;
            case 1: fighter.Gain(Mark.WillRise); break;
            case 2: fighter.Gain(Mark3.Repeats | Mark3.RegainsHp | Mark3.RegainsMp); break;
            case 3: fighter.Gain(Mark3.SkipsCommand); break;
            case 4: fighter.Gain(Mark.CounterStance); break;
            default: play.game.rules.kyoutuu_stat_set(idx, (Ailment)(1 << random.Next(8, 14)), 200, 0); break;
        }
    }
}
