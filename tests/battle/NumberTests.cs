/*
 * Drives a scene with one enemy frame by frame and checks what is drawn when somebody is struck:
 * the numbers, the gauge, the length of a fall and the light of the battlefield. The tests ask the
 * rules for a number or a death directly, let frames pass, then read the rows of req_dam_tbl, the
 * foe's gauge or the phase. Those requests show up only once frames have run, so each check comes
 * after Play.Frames.
 */
namespace Tollmire.Tests.Battle;

/// <summary>What is seen over a fighter who is struck, and behind him.</summary>
public sealed class NumberTests : IDisposable
{
    readonly EffectScene scene = new();
    Play Play => scene.Play;
    Fight Fight => Play.app.fight;

    [Fact]
    public void Five_blows_in_a_row_can_all_be_read_while_the_gauge_falls()
    {
        const int Blows = 5, Damage = 300, LowestDigit = 24;
        Fighter struck = Play.app.btl_chr[scene.Enemy];
        Foe foe = Play.app.btl_emy[0];
        struck.hp = struck.hp_write = struck.hp_max = 2400;
        Play.Frames();
        for (int blow = 0; blow < Blows; blow++) Play.game.rules.dam_draw_req(scene.Enemy, -Damage, NumberKind.Hp, 14, 1 + 4 * blow);
        int most = 0;
        // The iterator reads the gauge again after the checks, so within the body gauge is its
        // value before the frame and foe.gauge_hp its value after.
        for (int frame = 0, gauge = foe.gauge_hp; frame < 60; frame++, gauge = foe.gauge_hp)
        {
            Play.Frames();
            float[] lines = [.. Fight.req_dam_tbl.Where(row => row is { target: not -1, time: >= 0, shown: > 1 }).Select(row => row.risen).Order()];
            most = Math.Max(most, lines.Length);
            // The heights are sorted, so comparing neighbours covers all pairs. With fewer than
            // two numbers there is no pair, and the check passes by itself.
            Assert.All(lines.Zip(lines.Skip(1)),
                pair => Assert.True(pair.Second - pair.First > LowestDigit, $"in frame {frame} numbers stand at {string.Join(", ", lines)}"));
            // The gauge may not rise, nor fall by more than 2400 / 24 = 100 in one frame.
            Assert.InRange(gauge - foe.gauge_hp, 0, struck.hp_max / 24);
        }
        // At least three numbers must have stood there together, or the spacing would hardly have
        // been tried.
        Assert.True(most > 2);
        Assert.Equal((2400 - Blows * Damage, 0), (foe.gauge_hp, foe.gauge_time));
    }

    /// <summary>That it has not weakened him either would read as if it had missed.</summary>
    [Fact]
    public void A_blow_that_has_hurt_somebody_is_no_miss()
    {
        foreach (int idx in (int[])[scene.Enemy, 0]) Play.game.rules.dam_draw_req(idx, 0, NumberKind.Hp, 10, 9);
        Play.game.rules.dam_draw_req(scene.Enemy, -5, NumberKind.Skill, 14, 1);
        Play.Frames(12);
        // The enemy's zero is hidden because a skill hurt him for 5 as well. Fighter 0 had nothing
        // but a zero, so his is kept.
        Assert.Equal([(scene.Enemy, NumberKind.Hidden), (0, NumberKind.Hp)], Fight.req_dam_tbl[..2].Select(row => ((int)row.target, row.kind)));
    }

    /// <summary>In a battle that runs by itself all blows of a skill are seen in one frame.</summary>
    [Fact]
    public void Ten_numbers_at_once_stand_beside_each_other()
    {
        const int Blows = 10;
        for (int blow = 0; blow < Blows; blow++) Play.game.rules.dam_draw_req(scene.Enemy, -1, NumberKind.Hp, 14, 1);
        Play.Frames(3);
        Assert.Equal(Blows, Fight.req_dam_tbl.Where(row => row.shown > 0).Select(row => (row.column, (int)row.risen)).Distinct().Count());
    }

    [Theory]
    [InlineData(false, 40)]
    [InlineData(true, 10)]
    public void Whoever_keeps_the_decide_key_down_passes_over_the_fall_of_a_monster(bool holds, int frames)
    {
        if (holds) Play.host.Controls.Down("enter");
        Play.Frames(15);
        Play.game.rules.btl_death_set(scene.Enemy, 0);
        Fight.btl_pha = BattlePhase.battle_phase_action_end;
        int seen = 0;
        // Counts the frames until the phase moves on: 40 to 42 with the key up, 10 to 12 with it
        // held since 15 frames before.
        for (; Fight.btl_pha == BattlePhase.battle_phase_action_end; seen++) Play.Frames();
        Assert.InRange(seen, frames, frames + 2);
    }

    [Fact]
    public void Between_two_skills_the_battlefield_stays_dark()
    {
        // Notes the light only when it changes, so a steady light gives a single entry. The four
        // calls below share one scene, and each begins with the light the last one left.
        List<int> Light(bool skill, int frames)
        {
            Fight.skl_effect_on = skill;
            var seen = new List<int>();
            for (int i = 0; i < frames; i++)
            {
                Play.Frames();
                if (seen.Count == 0 || seen[^1] != Fight.light) seen.Add(Fight.light);
            }
            return seen;
        }
        Assert.Equal([93, 86, 79, 72, 65, 58, 51, 44, 37, 30], Light(skill: true, 20));
        // Twelve frames without a skill are too few to brighten. The longer pause below does so in
        // steps of 14, twice as fast as the light fell by 7.
        Assert.Equal([30], Light(skill: false, 12));
        Assert.Equal([30], Light(skill: true, 20));
        Assert.Equal([30, 44, 58, 72, 86, 100], Light(skill: false, 30));
    }

    public void Dispose() => scene.Dispose();
}
