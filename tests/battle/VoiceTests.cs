/*
 * Plays a scripted scene whose battle has lines tied to a fighter's health and to the round, and
 * checks that the words appear, hold the fight up and let it go on. Begin has to come first in
 * each test: it waits for the battle and creates the player that the other helpers use. From there
 * GuardUntil and UntilSomebodySpeaks lead to a spoken line, while Fall and Answer lead through a
 * defeat and its menu. The tests write fighters' values directly to reach a trigger quickly. xUnit
 * builds a new instance, and so a new game, for each case.
 */
using System.Numerics;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

/// <summary>People speak in the middle of a fight that a scene has begun.</summary>
public sealed class VoiceTests : IDisposable
{
    const string Yard = """
        #######
        #..@..#
        #.....#
        #######
        """;
    const string Scene = """
        on arrive
          rianne joins team 2
          battle 155
            when captain-ilse at 50 percent
              captain-ilse walks right 2, up 1
              captain-ilse hops 2
              ilse "Half." 「半分。」
              lamp-guard "Captain?" 「隊長？」
              abram "Half of what?" 「なにの半分？」
            when captain-ilse in round 3
              shake
              abram hops 1
              ilse "Three." 「三。」
          "Well." 「さて。」
        """;

    readonly Play play = Play.OnField(Yard, Scene, moment: "v20=55", level: 36);
    FightingPlayer player = null!;

    GameLib app => play.app;
    Fight fight => app.fight;
    /// <summary>
    /// Enemies follow the members in btl_chr, so the index is worked out anew at each use: with two
    /// members she is at 3, with three at 4.
    /// </summary>
    Fighter Ilse => app.btl_chr[fight.btl_ply_max + 1];

    public void Dispose() => play.Dispose();

    void Begin(bool fingers)
    {
        play.Until(() => play.Phase == game_phase_battle);
        player = new FightingPlayer(play, fingers);
        while (!player.IsAsked) player.Await();
    }

    /// <summary>Nobody does anything until this has come to pass.</summary>
    void GuardUntil(Func<bool> reached)
    {
        // Forty passes are the limit, so a trigger that doesn't fire fails the test instead of
        // repeating the loop forever.
        for (int turns = 0; !reached(); turns++)
        {
            Assert.True(turns < 40);
            if (player.IsAsked) player.Choose("Guard");
            player.Await();
        }
    }

    void Weaken(Fighter fighter, int hp) => fighter.hp = fighter.hp_write = hp;

    /// <summary>Letters are drawn twice: a dark one below each.</summary>
    int TimesSeen(string words) => (play.Seen.Split(words).Length - 1) / 2;

    [Theory]
    [InlineData("keys")]
    [InlineData("a finger")]
    [InlineData("nobody")]
    public void What_is_said_in_a_fight_is_read_once_and_the_fight_goes_on(string with)
    {
        Begin(with == "a finger");
        Weaken(Ilse, Ilse.hp_max / 2);
        float highest = 0;
        // Takes the leader's height only while the words of round 3 are up, so that hops at other
        // times don't count.
        play.EachFrame += () => { if (play.game.talk.SpeaksInBattle && fight.spoken_in == 3) highest = Math.Max(highest, Height()); };
        if (with != "nobody") GuardUntil(() => fight.spoken_in == 3);
        else
        {
            // Both sides get a high defence, so that the automatic fight lasts until round 3.
            for (int idx = 0; idx < fight.btl_chr_max; idx++) app.btl_chr[idx].def = 9999;
            player.Choose("Auto");
            play.Until(() => fight.spoken_in == 3);
        }
        if (with != "nobody") player.Await();
        play.Until(() => !play.game.talk.SpeaksInBattle);
        Assert.InRange(highest - Height(), 0.2f, 0.4f);                  // the leader hops
        Assert.Equal(with == "nobody", fight.btl_auto_flg_keep);

        float Height() => play.game.draw.cobj_data_obj[app.scr_hensu[Tollmire.Party.PartyModel.BattleSlots]]!.WorldPlace.Y;

        // Min leaves the fallen where they are: 350 becomes 1, but 0 stays 0, so nobody gets up
        // again.
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) Weaken(app.btl_chr[idx], Math.Min(app.btl_chr[idx].hp, 1));
        player.FightToTheEnd();
        play.Until(() => play.game.talk.WaitsForReader);
        Assert.Contains("Well.", play.Seen);
        play.Press("shift").Frames(3);
        Assert.Equal((1, 1, 1), (TimesSeen("Half."), TimesSeen("Captain?"), TimesSeen("Three.")));
        play.Press("shift").PastScenes();
    }

    void UntilSomebodySpeaks()
    {
        Weaken(Ilse, Ilse.hp_max / 2);
        player.Choose("Guard");
        play.Until(() => play.game.talk.WaitsForReader);
    }

    /// <summary>Whoever sleeps by then doesn't answer, and the words end before him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_steps_forward_to_speak_is_home_again_when_the_fight_goes_on(bool nobodyAnswers)
    {
        Begin(fingers: false);
        if (nobodyAnswers) Ilse.flg2 |= Mark2.Hovers;
        UntilSomebodySpeaks();
        // Two steps right and one up in the scene come to 64 pixels each: 128 across, and -64
        // because up is negative here.
        Assert.Equal((128, -64), FromHome());
        // He falls asleep only after the captain has begun to speak, so whether he can answer has
        // to be judged when his turn comes.
        if (nobodyAnswers) app.btl_chr[0].stat |= Ailment.Sleep;
        bool answered = false;
        play.EachFrame += () => answered |= play.game.talk.SpeaksInBattle && play.Seen.Contains("Half of what?");
        while (play.game.talk.SpeaksInBattle) play.Press("enter", 1);
        Assert.Equal(((0, 0), !nobodyAnswers), (FromHome(), answered));

        (int, int) FromHome()
        {
            const int PixelsOfUnit = 80;
            int idx = fight.btl_ply_max + 1;
            // The distance from home in world units, turned into pixels below with the sign of X
            // reversed: an X of -1.6 gives 128. The hovering offset is taken out of the height, so
            // a speaker who hovers at home still counts as (0, 0).
            Vector3 far = play.game.draw.cobj_data_obj[play.game.view.ModelSlot(idx)]!.WorldPlace - play.game.view.HomeOf(idx);
            return ((int)MathF.Round(-far.X * PixelsOfUnit), (int)MathF.Round((Ilse.kp_add_fuyuu_ofs_y - far.Y) * PixelsOfUnit));
        }
    }

    [Fact]
    public void In_the_middle_of_it_one_can_look_back_and_leave_for_the_title()
    {
        Begin(fingers: false);
        UntilSomebodySpeaks();
        Assert.DoesNotContain("Guard", play.Seen);                      // the windows of the battle step aside
        play.Frames(6).Tap(58 - play.game.sys.screen_ofx, 32);                 // where "Repeat" stands else: this reads on
        Assert.False(play.game.hud.rireki_disp_flg);
        play.Until(() => play.game.talk.WaitsForReader && play.Seen.Contains("Captain?"));
        play.Press("shift").Frames(3);
        Assert.True(play.game.hud.rireki_disp_flg);
        play.Press("escape").Frames(16);
        Assert.True(play.game.talk.WaitsForReader);

        // The escape before this only closed the look back and left the words waiting; now the
        // same key brings up the way to the title.
        play.Press("escape").Frames(6);
        Assert.Contains("title", play.Seen, StringComparison.OrdinalIgnoreCase);
        play.Press("up").Press("enter").Until(() => play.Phase == game_phase_title_menu);
        play.ToMap(1, moment: "v20=5");                                 // another game goes on with none of these words
        Assert.False(play.game.talk.SpeaksInBattle);
    }

    /// <summary>Another team has another size, so the enemies have other numbers.</summary>
    [Fact]
    public void After_a_change_of_teams_and_a_second_try_the_right_one_speaks()
    {
        const int Swap = 0, TryAgain = 2, Yes = 0;
        Begin(fingers: false);
        Fall();
        Answer(Swap);
        play.Press("enter");
        player.Await();
        // The second team has three members where the first has two, which moves every enemy up by
        // one index.
        Assert.Equal((3, 1), (fight.btl_ply_max, fight.btl_active_party));
        UntilSomebodySpeaks();
        Assert.Contains("Half.", play.Seen);
        player.Await();

        Fall();
        Answer(Swap);
        play.Press("enter");
        Fall();
        Answer(TryAgain);
        Answer(Yes);
        play.Until(() => play.game.flow.btl_retry_flg);
        Begin(fingers: false);
        UntilSomebodySpeaks();
        // The second try starts with the team of two again, so the index of the speaker has moved
        // back as well.
        Assert.Equal((2, 1), (fight.btl_ply_max, TimesSeen("Half.")));
    }

    /// <summary>
    /// Brings the whole team down. Each pass leaves members at most 1 health, with def and agl at
    /// 1, and lets the fight go on; it repeats because one pass need not fell everybody. It returns
    /// only when the question is open and input is no longer deaf, so that the keys of Answer
    /// count.
    /// </summary>
    void Fall()
    {
        while (fight.btl_pha != battle_phase_wiped_menu)
        {
            for (int idx = 0; idx < fight.btl_ply_max; idx++)
                (app.btl_chr[idx].hp, app.btl_chr[idx].hp_write, app.btl_chr[idx].def, app.btl_chr[idx].agl) =
                    (Math.Min(app.btl_chr[idx].hp, 1), Math.Min(app.btl_chr[idx].hp, 1), 1, 1);
            if (player.IsAsked) player.Choose("Guard");
            player.Await();
        }
        play.Until(() => play.game.flow.question.IsOpen && !play.game.input.Deaf);
    }

    /// <summary>
    /// Looks at the selected entry after each key, so the caller needn't know where the selection
    /// starts. An answer that the menu doesn't offer would keep it here.
    /// </summary>
    void Answer(int answer)
    {
        while (play.game.flow.question.Answer != answer) play.Press("down");
        play.Press("enter").Frames(4);
    }
}
