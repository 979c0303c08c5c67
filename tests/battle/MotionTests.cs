/*
 * Watches models frame by frame to check where fighters stand and which motion they show while
 * blows, fading, covering and falling go on. Most tests share the battle of one EffectScene, made
 * anew for each test and released by Dispose; the last one plays a full battle of its own.
 * Requests to the view or the rules only plan a movement, so frames must pass before a place or
 * motion is read. Watch turns those frames into a short text that can be compared.
 */
using System.Numerics;

namespace Tollmire.Tests.Battle;

public sealed class MotionTests : IDisposable
{
    readonly EffectScene scene = new();
    Play Play => scene.Play;
    Fighter Of(int idx) => Play.app.btl_chr[idx];

    /// <summary>Something of each of the next frames, equal ones once.</summary>
    string Watch(int frames, Func<object> what)
    {
        var seen = new List<string>();
        for (int i = 0; i < frames; i++)
        {
            Play.Frames();
            string now = FormattableString.Invariant($"{what()}");
            // Only neighbours are merged, so a motion that returns later is noted again, as Stand
            // is at both ends of a strike.
            if (seen.Count == 0 || seen[^1] != now) seen.Add(now);
        }
        return string.Join(' ', seen);
    }

    [Fact]
    public void Who_moves_starts_fast_slows_down_and_arrives_exactly_while_the_battle_waits()
    {
        Vector3 home = Play.game.view.HomeOf(0);
        Play.game.view.btl_chr_trans_req_set(0, home + new Vector3(64, 0, 0), 8, 2);
        // The steps shrink from 12 to 11, 10 and so on, and the last one, of 1, lands exactly on
        // 64. The flag that makes the battle wait is still up after these 11 frames and falls one
        // frame later.
        Assert.Equal("0 12 23 33 42 50 57 63 64", Watch(11, () => MathF.Round(Play.game.draw.cobj_data_obj[0]!.WorldPlace.X - home.X)));
        Assert.True(Play.app.fight.chr_move_flg);
        Play.Frames();
        Assert.False(Play.app.fight.chr_move_flg);
    }

    [Fact]
    public void Who_has_faded_comes_back_to_his_own_place_and_grows_by_as_much_as_is_asked()
    {
        Vector3 home = Play.game.view.HomeOf(1);
        Play.game.view.btl_chr_alpha_req_set(1, 0, 4, 0);
        Play.Frames(5);
        // A faded fighter is moved below the ground rather than only made invisible, so becoming
        // visible must also bring him home.
        Assert.True(Play.game.draw.cobj_data_obj[1]!.WorldPlace.Y < -5);
        Play.game.view.btl_chr_alpha_req_set(1, 100, 1, 0);
        Play.game.view.btl_chr_scale_req_set(scene.Enemy, 500, 3, 0);
        Play.Frames(4);
        Assert.Equal((100, home), (Of(1).alpha, Play.game.draw.cobj_data_obj[1]!.WorldPlace));
        // The scale is asked for in percent: 500 becomes a factor of 5.
        Assert.Equal(5, Of(scene.Enemy).scale.X);
    }

    [Fact]
    public void Members_strike_are_hurt_and_go_back_to_how_they_rest_but_the_fallen_lie()
    {
        Fight fight = Play.app.fight;
        (fight.atk_btl_wait, fight.btlaniTime) = (5, 15);
        Play.game.view.ShowBlow(0, scene.Enemy);
        Assert.Equal("Stand WindUp Strike Stand", Watch(40, () => Of(0).motion));

        Of(1).flg |= Mark.Guards;
        // Setting the mark alone isn't enough here: the resting motion is chosen anew by this
        // call, and Hurt then gives way to Guard instead of Stand.
        Play.game.view.btl_chr_wait_motion_reset(1);
        Play.game.rules.dam_draw_req(1, -5, NumberKind.Hp, 14, 0);
        Assert.Equal("Hurt Guard", Watch(30, () => Of(1).motion));

        Play.game.rules.dam_draw_req(1, -Of(1).hp, NumberKind.Hp, 14, 0);
        Assert.Equal("Hurt", Watch(60, () => Of(1).motion));        // he does not get up once more before he falls
        Play.game.view.btl_animation_req2(1, Motion.Stand, 5);      // what was planned for him is over
        Play.game.rules.btl_death_set(1, 0);
        Assert.Equal("Lie", Watch(30, () => Of(1).motion));
        Play.game.rules.revival_set(1, 100);
        Assert.Equal("Stand", Watch(30, () => Of(1).motion));
    }

    [Fact]
    public void Who_covers_somebody_takes_the_blow_there_and_goes_home_when_the_action_ends()
    {
        const float Ahead = 0.5f;
        Play.game.view.StandBefore(0, 1, Ahead);
        // Being hurt must not send him home. He stays half a unit beside fighter 1 until the reset
        // below, and is back within ten frames.
        Play.game.rules.dam_draw_req(0, -5, NumberKind.Attack, 14, 0);
        Play.Frames(20);
        Assert.Equal(Play.game.view.HomeOf(1) + new Vector3(Ahead, 0, 0), Play.game.draw.cobj_data_obj[0]!.WorldPlace);
        Play.game.view.btl_cam_alpha_tra_reset();
        Play.Frames(10);
        Assert.Equal(Play.game.view.HomeOf(0), Play.game.draw.cobj_data_obj[0]!.WorldPlace);
    }

    /// <summary>Nobody waits for his way home. In a battle that runs by itself all numbers come at once.</summary>
    [Theory]
    [InlineData("A")]
    [InlineData("S")]
    [InlineData("M")]
    public void Who_strikes_is_there_when_his_number_comes_and_at_home_when_the_action_ends(string commands)
    {
        const int Group = 14, Seed = 3, Level = 17;
        using var play = new Play().Battle(Group, Seed, Level).ToSides();
        var (fight, view) = (play.app.fight, play.game.view);
        var struck = new HashSet<bool>();
        play.EachFrame = () =>
        {
            // Outside the battle, or once it has ended, the actor's place says nothing about a
            // blow.
            if (play.Phase != game_phase_battle || fight.battle_end_flg) return;
            float away = Vector3.Distance(play.game.draw.cobj_data_obj[view.ModelSlot(fight.Actor)]!.WorldPlace, view.HomeOf(fight.Actor));
            if (fight.btl_pha == BattlePhase.battle_phase_action_end) Assert.InRange(away, 0, 0.3f);
            int skill = play.app.turn.skillIdxSta;
            // A plain attack counts, and so does a skill that is both a blow and performed by
            // striking; other skills may be used from afar.
            bool strikes = fight.btl_com_dat == ActionKind.Attack
                || play.game.data.Skill(skill).IsBlow && play.game.data.skl_hatudou_motion_type[skill] == SkillWay.Strikes;
            // Only frames in which a damage number has just come up are checked; healing and
            // hidden rows are passed over.
            if (!strikes || !fight.req_dam_tbl.Any(row => row is { target: not -1, kind: NumberKind.Attack or NumberKind.Skill, num: < 0, shown: 1 })) return;
            Assert.InRange(away, 1, 6);
            struck.Add(fight.IsEnemy(fight.Actor));
        };
        new FightingPlayer(play, fingers: false).Follow(commands);
        // The set holds true for an enemy and false for a member, so 2 means that both sides have
        // struck. Without this the test would pass even if no blow had been checked.
        Assert.Equal(2, struck.Count);
    }

    public void Dispose() => scene.Dispose();
}
