/*
 * Checks the text that describes the effects of battle, from its source to what the game reads.
 * The first test builds a tiny sheet of effects with one thing spoiled and looks for the fault
 * that names it. The second compares the doubling of strips with a drawing. The last loads the
 * game's own table, holds rules against all its effects, and compares a few of them value by
 * value.
 */
using Tollmire.Battle.View.Effects;
using Tollmire.Content;
using Tollmire.Content.Effects;
using Tollmire.Content.Pictures;

namespace Tollmire.Tests.Building;

public sealed class EffectTests
{
    const string Text = """
        [strips]
        hit 32 4 body  a blow
        [motes]
        spark gold1 gold0 1 4 4 -20 40 50 90 .15 .35  blows
        [effects]
        effect 40 each 0.33 a normal hit
          hit    0.00 12 1 0 0 body
          motes  0.10 spark 6 0 0 body
          flash  0.10 gold1
          sound  0.00 claw
        """;

    [Theory]
    [InlineData("", "", null)]
    [InlineData("  hit  ", "  hti  ", "effects.txt(7): error: there is no strip \"hti\"")]
    [InlineData("spark 6", "sprak 6", "effects.txt(8): error: there is no kind of motes \"sprak\"")]
    [InlineData("0.00 claw", "0.00 clew", "effects.txt(10): error: there is no sound \"clew\"; did you mean claw?")]
    [InlineData("0.10 gold1", "0.10 gold2", "effects.txt(9): error: there is no colour \"gold2\"")]
    [InlineData("0.33 a", "0 a", "effects.txt(6): error: an effect needs a length")]
    [InlineData("12 1 0", "11 1 0", "effects.txt(7): error: hit ends after 0.36 seconds, and effect 40 after 0.33")]
    [InlineData("  flash  0.10 gold1", "  flash 0 gold1\n  flash 0 gold1\n  flash 0 gold1\n  flash 0 gold1",
        "effects.txt(12): error: an effect flashes 3 times at most")]
    [InlineData("  flash  0.10 gold1", "  camera 0.10 .2 to 5 5", "effects.txt(9): error: the camera only leans in")]
    [InlineData("  flash  0.10 gold1", "  camera 0.10 .2 size .9", "effects.txt(9): error: .9 is not between 1 and 4")]
    [InlineData("  flash  0.10 gold1", "  camera 0.10 .2 size 1.1 actr", "effects.txt(9): error: \"actr\" means nothing here")]
    [InlineData("hit 32 4", "hit 32 5", "effects.txt(2): error: hit.png is 128 x 32, and 5 cells of 32 make 160 x 32")]
    public void What_could_not_be_seen_or_heard_is_refused(string right, string wrong, string? fault)
    {
        using var folder = new TemporaryFolder();
        string content = folder["content"];
        Directory.CreateDirectory(content + "/pictures/battle/effects");
        Directory.CreateDirectory(content + "/sounds");
        File.WriteAllText(content + "/sounds/fx_claw.song", "title claws");
        // Two shades make gold0 and gold1, so gold2 is the first that is missing.
        File.WriteAllText(content + "/pictures/palette.txt", "gold 753b15 ac6811\n");
        // Four cells of 32, as the strip's line says.
        File.WriteAllBytes(content + "/pictures/battle/effects/hit.png", new Pixels(128, 32).ToPng());
        // Replace throws when it is to look for an empty text, so the flawless case goes round it.
        File.WriteAllText(content + "/pictures/battle/effects/effects.txt", right == "" ? Text : Text.Replace(right, wrong));

        var builder = new Builder(folder.Path, folder["data"]);
        Assert.Equal(fault == null, builder.Run(new EffectFamily()));
        if (fault != null) Assert.Contains(builder.Faults, told => told.Contains(fault));
    }

    /// <summary>Steps of a slope become half as high; what stands in the next cell does not reach over.</summary>
    [Fact]
    public void Strips_on_the_ground_are_drawn_anew_for_great_monsters()
    {
        // Cells of 3 become cells of 6. The first row of the left cell, "..#", would simply double
        // to "....##" twice; its second copy becomes ".....#", so the edge moves in steps of one
        // pixel. The right cell is solid, and still the dots at the border beside it stay.
        Assert.Equal("""
            ....########
            .....#######
            #.....######
            ###...######
            ###...######
            ####..######
            """, Draw(Doubling.Of(Read("""
            ..####
            #..###
            ##.###
            """), cell: 3)));

        static Pixels Read(string drawing)
        {
            string[] rows = drawing.Split('\n');
            // The first row gives the width, so no row may be shorter. Pixels hold the codes of
            // the letters, which Draw turns back.
            var picture = new Pixels(rows[0].Length, rows.Length);
            for (int y = 0; y < picture.Height; y++)
                for (int x = 0; x < picture.Width; x++) picture[x, y] = rows[y][x];
            return picture;
        }

        static string Draw(Pixels picture) => string.Join('\n', Enumerable.Range(0, picture.Height)
            .Select(y => string.Concat(Enumerable.Range(0, picture.Width).Select(x => (char)picture[x, y]))));
    }

    [Fact]
    public void The_game_reads_all_effects()
    {
        using var play = new Play();
        var effects = new EffectTable(play.host.Assets);
        // Changes with each effect that is added or removed.
        Assert.Equal(118, effects.All.Count);
        Assert.All(effects.All, effect =>
        {
            Assert.InRange(effect.Length, 0.3f, 2.5f);
            Assert.NotEmpty(effect.Strips);
            Assert.All(effect.Strips, cue => Assert.Equal((cue.Strip.Cell * cue.Strip.Frames, cue.Strip.Cell), SizeOf(cue.Strip.Name)));
            Assert.All(effect.Sounds, cue => Assert.True(play.host.Assets.Has(cue.Clip + ".ogg"), cue.Clip));
            // Holds both ways: an effect reaches the screen exactly if all its strips lie there,
            // and exactly if it has no motes. All is true for an empty list, hence the check for
            // strips above.
            Assert.Equal(effect.Reach == EffectReach.Screen, effect.Strips.All(cue => cue.Place == EffectPlace.Screen));
            Assert.Equal(effect.Reach == EffectReach.Screen, effect.Motes.Length == 0);
        });

        EffectPlan axe = effects[42]!;
        var axeSpin = new Strip("axe_spin", 32, 8, EffectPlace.Body);
        Assert.Equal(new StripCue(axeSpin, 0, 20, 1, 0, 0, EffectPlace.Fly, Arc: 24, Trail: 2, Adds: false, Fades: false), axe.Strips[0]);
        var spark = new MoteKind("spark", 0xF6F2B4, 0xEDD05F, 1, 4, 4, -20, 40, 50, 90, 0.15f, 0.35f);
        Assert.Equal([new(spark, 0.42f, 16, 0, 0, EffectPlace.Body)], axe.Motes);
        Assert.Equal([new(0.42f, 0.12f)], axe.Shakes);
        Assert.Equal([new(0, "fx_axe")], axe.Sounds);
        // A picture that does not load counts as 0 x 0 in SizeOf below, so the comparison of sizes
        // fails with the strip's numbers.
        Assert.Equal([new(0.2f, 0xE2E9EB, 1)], effects[34]!.Flashes);

        (int, int) SizeOf(string name) => play.host.Graphics.LoadTexture(name) is { } texture ? (texture.Width, texture.Height) : default;
    }
}
