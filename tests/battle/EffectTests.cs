/*
 * Effects are asked for in a fight that stands still, and the frames are then searched for what
 * they show, sound and move. A request to the view only puts an effect in line; Play.Frames lets
 * time pass, 30 frames to a second, and req_efe_idx is 0 again when no effect is left. Seen and
 * Appear look at strips by name, SeenAt and cam_near tell about the camera. Two tests need changed
 * assets and make a game of their own.
 */
using System.Numerics;
using Tollmire.Battle.View;
using Tollmire.Battle.View.Effects;
using Tollmire.Content;
using Tollmire.Content.Effects;
using Tollmire.Draw;
using Tollmire.Draw.Stage;
using Tollmire.Host;

namespace Tollmire.Tests.Battle;

public sealed class EffectTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so none sees effects or sounds that another has
    /// left.
    /// </summary>
    readonly EffectScene scene = new();
    Play Play => scene.Play;
    BattleView View => Play.game.view;
    Fight Fight => Play.app.fight;

    /// <summary>The pictures that the models and effects of this frame wear.</summary>
    IEnumerable<string?> Seen => Play.host.Stage.Layers.SelectMany(layer => layer.Runs).Select(run => run.Texture?.Name);

    [Fact]
    public void Each_effect_is_seen_and_heard_at_an_enemy_and_at_a_member_and_ends_when_it_says()
    {
        foreach (EffectPlan effect in new EffectTable(Play.host.Assets).All)
            foreach (int target in scene.PlacesFor(effect))
            {
                // Sounds of earlier effects stay in the list, so only the growth from here on
                // counts.
                int heard = Play.host.Sound.Heard.Count(), frames = 0;
                var seen = new HashSet<string?>();
                scene.Begin(effect.Number, target);
                // Runs at least as long as the plan says, and longer if the view isn't done; the
                // length is compared below with a frame and a half to spare.
                for (; frames < 30 * effect.Length || View.req_efe_idx > 0; frames++)
                {
                    Play.Frames();
                    seen.UnionWith(Seen);
                }
                string which = $"effect {effect.Number} at {target}";
                Assert.True(effect.Strips.All(cue => seen.Contains(cue.Strip.Name)), $"{which} does not show all its strips");
                Assert.True(effect.Sounds.Length <= Play.host.Sound.Heard.Count() - heard, $"{which} is not heard");
                Assert.True(Math.Abs(frames - 30 * effect.Length) < 1.5, $"{which} takes {frames} frames instead of {30 * effect.Length}");
                // Time for the last motes to fade. Afterwards no picture seen during the effect
                // may be left, except those of the fighters themselves, who wear cha and mon.
                Play.Frames(40);
                Assert.True(Seen.All(name => !seen.Contains(name) || name!.StartsWith("cha") || name.StartsWith("mon")), $"{which} leaves something behind");
            }
    }

    /// <summary>Asks for an effect and gives the frames in which these strips appear.</summary>
    string Appear(Action ask, params string[] strips)
    {
        ask();
        var first = new SortedDictionary<string, int>();
        for (int frame = 0; frame < 90; frame++)
        {
            Play.Frames();
            foreach (string strip in strips)
                if (Seen.Contains(strip)) first.TryAdd(strip, frame);
        }
        return string.Join(", ", first.Select(each => $"{each.Key} {each.Value}"));
    }

    [Fact]
    public void Effects_that_belong_together_follow_each_other_and_some_are_seen_once()
    {
        const int Drain = 5100, Reveal = 5106;
        // The wait of 6 moves both parts: the dark comes at 6 and the healing 12 later, at 18. The
        // next target asks without a wait and gets its healing at 12, but no second dark.
        Assert.Equal("dark1 6, heal3 18", Appear(() => View.effect_request(Drain, scene.Enemy, 6), "dark1", "heal3"));
        // The second target brings only what is shown for each.
        Assert.Equal("heal3 12", Appear(() => View.effect_request(Drain, scene.Enemy + 1, 0), "dark1", "heal3"));
        Assert.Equal("prize4_en 24", Appear(() => View.draw_2d_req(Reveal, 360, 240), "prize4_en", "prize4_ja"));
        Play.game.japan = true;
        Assert.Equal("prize4_ja 24", Appear(() => View.draw_2d_req(Reveal, 360, 240), "prize4_en", "prize4_ja"));
    }

    [Fact]
    public void Fire_on_everybody_is_heard_once()
    {
        // One request for each enemy in the same frame, and still a single sound.
        const int Fire = 0;
        for (int idx = scene.Enemy; idx < Fight.btl_chr_max; idx++) View.effect_request(Fire, idx, 0);
        Play.Frames(20);
        Assert.Equal(1, Play.host.Sound.Heard.Count(clip => clip == "fx_fire"));
    }

    [Fact]
    public void New_levels_of_several_members_are_one_tune()
    {
        for (int member = 0; member < 4; member++)
        {
            // The requests come three frames apart, so the tune must be held back for later ones
            // too, not just within one frame.
            View.draw_2d_req(BattleView.NewLevel, 100 + 150 * member, 240);
            Play.Frames(3);
        }
        Assert.Equal(1, Play.host.Sound.Heard.Count(clip => clip == "fx_levelup"));
    }

    /// <summary>Effects are left out when the party fights by itself, or when the player wants none; their sounds are not.</summary>
    [Fact]
    public void A_skill_without_its_effect_is_heard()
    {
        const int Drain = 5100;
        Fight.btl_auto_flg = true;
        // A negative number finds the same effect as its positive one, here for its sound. 0 is a
        // real effect, the fire, and not a sign for none.
        View.ShowSkill(-Drain);
        View.ShowSkill(0);
        Play.Frames(5);
        Assert.Equal(["fx_dark", "fx_fire"], Play.host.Sound.Heard.Where(clip => clip.StartsWith("fx_")).TakeLast(2));
        Assert.Equal(0, View.req_efe_idx);
    }

    [Fact]
    public void Who_strikes_shows_his_weapon_shortly_before_the_number()
    {
        (Fight.atk_btl_wait, Fight.btlaniTime) = (5, 15);
        // The waits are set by hand, because no real blow runs here. All three strips are looked
        // for, so the answer also shows that the other two stay away.
        Assert.Equal("slash 17", Appear(() => View.btl_nor_atk_efe_set(0, scene.Enemy), "slash", "smash", "hit"));
        (Fight.atk_btl_wait, Fight.btlaniTime) = (0, 0);
        Assert.Equal("hit 10", Appear(() => View.btl_nor_atk_efe_set(scene.Enemy, 0), "slash", "smash", "hit"));
    }

    [Fact]
    public void Without_a_screen_that_shows_them_effects_are_over_at_once()
    {
        const int Fire = 0;
        View.effect_request(Fire, 0, 30);
        // The effect still has its wait of 30 before it when the fight's screen is left. It must
        // not stay in line, or whoever waits for req_efe_idx would wait for ever.
        Play.game.sys.GoTo(game_phase_title_menu);
        Play.Frames(2);
        Assert.Equal(0, View.req_efe_idx);
    }

    [Fact]
    public void What_is_missing_is_told_once_and_the_fight_goes_on()
    {
        const int Priest = 2;
        // A file set to null is missing for this game. A picture, a sound and a model go this way,
        // and the weapon below asks for an effect that doesn't exist.
        var files = new ChangedFiles(new AssetFolder(AssetFolder.Find())) { ["slash.png"] = null, ["fx_claw.ogg"] = null, ["mon_24.model"] = null };
        using var play = new Play(assets: files).Battle(0, 1, 3);
        play.game.data.buki_effect_no_tbl[Priest] = 4999;
        play.ToSides().ToTheEnd();
        // Sorted by ordinal, so that the order depends neither on the course of the fight nor on
        // the language of the machine.
        string[] told =
            [.. play.host.Machine.Reports.Values.Where(message => message.Contains("missing") || message.Contains("4999")).Order(StringComparer.Ordinal)];
        Assert.Equal(["The model mon/mon_24 is missing.", "The pictures slash of an effect are missing.", "The sound fx_claw is missing.",
            "There is no effect 4999; the battle goes on without it."], told);
    }

    [Fact]
    public void Effects_can_move_who_makes_them_whom_they_hit_and_the_camera()
    {
        const int Stirring = 4000;
        using var folder = new TemporaryFolder();
        string effects = folder["content/pictures/battle/effects"];
        Directory.CreateDirectory(effects);
        // The effect below names the colour red3, so the build needs the palette beside it.
        File.Copy(SourceTree.Pictures + "/palette.txt", folder["content/pictures/palette.txt"]);
        File.WriteAllText(effects + "/effects.txt", $"""
            [effects]
            effect {Stirring} each 1 everything stirs
              actor   0.0 0.1 to 20 10
              target  0.0 0.1 size 2
              target  0.0 0.1 turn 180
              camera  0.0 0.2 size 1.5
              camera  0.5 0.2 back
              clip    0.0 act01
              clip    0.0 swell actor
              tint    0.0 0.5 red3
            """);
        Assert.True(new Builder(folder.Path, folder["data"]).Run(new EffectFamily()));
        // The built table replaces only effects.bin; everything else comes from the usual assets.
        var files = new ChangedFiles(new AssetFolder(AssetFolder.Find())) { ["effects.bin"] = File.ReadAllBytes(folder["data/effects.bin"]) };
        using var other = new EffectScene(assets: files);
        var (view, draw) = (other.Play.game.view, other.Play.game.draw);

        SceneNode actor = draw.cobj_data_obj[0]!, member = draw.cobj_data_obj[1]!, monster = draw.cobj_data_obj[33]!;
        Rgba own = ColourOf(member);
        view.effect_request(Stirring, 1, 0);
        // Eight frames are about 0.27 seconds: the moves of 0.1 and 0.2 seconds are complete,
        // while the tint still lasts and the camera has not started back.
        other.Play.Frames(8);
        // 20 and 10 in the text become 1 and 0.5 in the world.
        Assert.Equal(new Vector3(1, 0.5f, 0), actor.WorldPlace - view.HomeOf(0));
        Assert.True(actor.Clips!.Playing("swell") && !member.Clips!.Playing("swell"));
        // Size 2 doubles the member's own scale of 4.
        Assert.Equal((8, 8), (member.Scale.X, member.Scale.Y));
        Assert.NotEqual(own, ColourOf(member));
        // After half a turn the x axis points the other way.
        Assert.Equal(-1, Vector3.Transform(Vector3.UnitX, member.Turn).X, 0.001f);
        // The camera leans in: nobody waits for it, and the middle of the target's body stays where it was.
        Assert.Equal(1.5f, draw.cam_near.Size);
        Assert.False(other.Play.app.fight.chr_move_flg);
        Vector2 near = Body();
        // Frame 18 is 0.6 seconds, halfway through the way back from 0.5 to 0.7, so the size lies
        // in between. Ten frames later it is over.
        other.Play.Frames(10);
        Assert.InRange(draw.cam_near.Size, 1.01f, 1.49f);
        other.Play.Frames(10);
        Assert.Equal(1, draw.cam_near.Size);
        Assert.True(Vector2.Distance(near, Body()) < 0.001f, $"{near} is not {Body()}");
        Assert.Equal(own, ColourOf(member));                        // its own again

        // The text has no way back for actor and target, so they stay moved, turned and large
        // until this call puts them home.
        view.btl_cam_alpha_tra_reset();
        Assert.Equal((view.HomeOf(0), Quaternion.Identity, 4), (actor.WorldPlace, member.Turn, member.Scale.X));
        view.effect_request(Stirring, other.Enemy, 0);
        other.Play.Frames(8);
        Assert.True(monster.Clips!.Playing("act01"));
        Assert.Equal(view.HomeOf(0), actor.WorldPlace);                     // at an enemy it moves nobody of the party

        static Rgba ColourOf(SceneNode node) => (node.Picture ?? node.Parts.First(part => part.Picture != null).Picture)!.Material.Colour;
        Vector2 Body() => draw.SeenAt(view.HomeOf(1) + new Vector3(0, 0.5f, 0));
    }

    const int Nova = 221;

    [Theory]
    [InlineData(640)]
    [InlineData(720)]
    [InlineData(854)]
    public void The_camera_pushes_neither_the_first_nor_the_last_out_of_the_picture(int width)
    {
        // HalfBody is how many pixels the middle of a body must keep from either edge.
        const int Last = 3, HalfBody = 36;
        DrawLayer draw = Play.game.draw;
        int furthest = Enumerable.Range(scene.Enemy, Fight.btl_emy_max).MaxBy(idx => View.HomeOf(idx).X);
        Play.Resize(width, 480).Frames(2);
        // The first in the queue is the one who acts, and the camera leans towards him as well as
        // towards the target.
        Fight.btl_act_que_tbl[0] = Last;
        View.effect_request(Nova, furthest, 0);
        float nearest = 1;
        while (View.req_efe_idx > 0)
        {
            Play.Frames();
            nearest = Math.Max(nearest, draw.cam_near.Size);
            // Shaking shifts the whole picture for a moment, so these frames say nothing about
            // where the camera leans.
            if (draw.cam_shake_flg) continue;
            foreach (int idx in (int[])[Last, furthest]) Assert.InRange(SeenAt(idx).X, HalfBody, draw.disp_width - HalfBody);
        }
        // The lower bound makes sure that the camera came nearer at all; otherwise nobody could
        // have been pushed out.
        Assert.InRange(nearest, 1.01f, 1.25f);
    }

    /// <summary>
    /// Whoever the camera leans towards keeps his place on the screen while all others drift away.
    /// The places are therefore noted before the effect, and in each frame at full size the one
    /// less than a pixel from his old place is the one looked at.
    /// </summary>
    [Fact]
    public void The_camera_leans_towards_the_one_who_acts_and_then_towards_the_one_who_is_hit()
    {
        int[] both = [0, scene.Enemy];
        Vector2[] places = [.. both.Select(SeenAt)];
        View.effect_request(Nova, scene.Enemy, 0);
        var stay = new List<int>();
        while (View.req_efe_idx > 0)
        {
            Play.Frames();
            if (Play.game.draw.cam_near.Size < 1.25f) continue;
            int who = Array.FindIndex(both, idx => Vector2.Distance(SeenAt(idx), places[Array.IndexOf(both, idx)]) < 1);
            // A new entry is made only when the look changes. The numbers are positions in both,
            // so 0 is the one who acts and 1 the enemy.
            if (who >= 0 && (stay.Count == 0 || stay[^1] != who)) stay.Add(who);
        }
        Assert.Equal([0, 1], stay);
    }

    /// <summary>The middle of somebody's body, in pixels of the visible screen.</summary>
    Vector2 SeenAt(int idx)
    {
        // A member's middle is 0.5 above his feet. An enemy's grows with his scale, where 4 is the
        // plain size: at 8 it would be 1.3 instead of 0.65.
        float middle = Fight.IsEnemy(idx) ? 0.65f * Play.app.btl_chr[idx].scale.Y / 4 : 0.5f;
        return Play.game.draw.SeenAt(View.HomeOf(idx) + new Vector3(0, middle, 0)) * new Vector2(Play.game.draw.disp_width, Play.game.draw.disp_height);
    }

    /// <summary>Power gathers at the one who calls it, once for all; a sun rises over each.</summary>
    [Fact]
    public void A_skill_on_four_announces_itself_once()
    {
        int enemies = Fight.btl_emy_max;
        // With a single enemy, once for all and once for each would look the same.
        Assert.True(enemies > 1);
        Assert.Equal((1, enemies), (Most("charge"), Most("sun")));

        int Most(string strip)
        {
            // Counts the quads that wear a strip in each frame and keeps the highest number,
            // because the requests start a frame apart and not all need be visible at first.
            int most = 0;
            for (int i = 0; i < enemies; i++) View.effect_request(Nova, scene.Enemy + i, i);
            for (int frame = 0; frame < 90; frame++)
            {
                Play.Frames();
                most = Math.Max(most, Play.host.Stage.Layers.SelectMany(layer => layer.Runs).Where(run => run.Texture?.Name == strip).Sum(run => run.Quads));
            }
            return most;
        }
    }

    public void Dispose() => scene.Dispose();
}
