/*
 * Sets up battles from groups of monsters and checks who comes, where they stand and what state
 * both sides start in. ToSides runs a play up to the battle phase and stops before its first
 * frame; from there Again repeats only the set-up with another seed, so hundreds of battles can be
 * tried in one play. Each set-up reads the tables, the script variables and the records of the
 * members, so a test has to change those before it, and finds the result in play.app afterwards.
 */
using Tollmire.Party;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Battle;

public class SetUpTests
{
    /// <summary>
    /// Enemies come after the members in btl_chr, hence the start at btl_ply_max. The text keeps
    /// that order and does not sort by place.
    /// </summary>
    static string Enemies(Play play) => string.Join(", ", Enumerable.Range(play.app.fight.btl_ply_max, play.app.fight.btl_emy_max)
        .Select(idx => $"{play.app.btl_chr[idx].area} {play.game.flow.NameOf(idx)}"));

    /// <summary>Sets the same battle up once more, with other luck, and without its frames.</summary>
    static void Again(Play play, int seed)
    {
        // The seed has to come first, as the set-up draws from it; the two steps then run in the
        // order the game needs.
        play.game.sys.set_seed(0, seed);
        play.game.flow.pha_btl_ini_map2();
        play.game.flow.pha_btl_ini2();
    }

    [Theory]
    [InlineData(0, 1, "4 Slime, 10 Slime")]
    [InlineData(6, 3, "8 Moss Frog")]
    [InlineData(14, 2, "4 Slate Mole, 11 Slate Mole, 5 Slate Mole, 10 Slate Mole")]
    [InlineData(150, 1, "8 Mire Boar")]
    [InlineData(151, 1, "4 Sham Tollkeeper, 5 Sham Tollkeeper, 11 Sham Toll Chief")]
    [InlineData(161, 1, "5 Doorstep Hound, 10 Doorstep Hound")]
    public void The_same_luck_brings_the_same_monsters_to_the_same_places(int group, int seed, string enemies)
    {
        using Play play = new Play().Battle(group, seed, 20).ToSides();
        // These texts hang on the exact row of draws: one draw more, or two that change places,
        // can alter them although the rules are still kept.
        Assert.Equal(enemies, Enemies(play));
    }

    [Fact]
    public void Groups_keep_their_limits_and_nobody_stands_on_another()
    {
        using Play play = new Play().Battle(0, 1, 20).ToSides();
        // 90 groups with 20 seeds make 1800 battles. The seeds are fixed, so the counts below are
        // the same in each run and the ranges only leave room for changes to the data.
        int surprised = 0, caught = 0, special = 0, battles = 0;
        for (int group = 0; group < 90; group++)
            for (int seed = 0; seed < 20; seed++, battles++)
            {
                play.app.scr_hensu[hensu_battle_group] = (short)group;
                Again(play, 1000 * group + seed);
                var (fight, row) = (play.app.fight, play.game.data.monster_group_tbl[group]);
                Foe[] foes = play.app.btl_emy[..fight.btl_emy_max];
                // In a row of the table the first four numbers are the monsters that may come, and
                // number 5 is the greatest count. Number 6 names one that is limited to the count
                // in number 7, or is negative if none is.
                Assert.InRange(foes.Length, 1, row[5]);
                Assert.All(foes, foe => Assert.Contains(foe.no, row[..4]));
                if (row[6] >= 0) Assert.InRange(foes.Count(foe => foe.no == row[6]), 0, row[7]);
                // At most one box, and never without company: a single foe gives Math.Min(0, 1) =
                // 0.
                Assert.InRange(foes.Count(foe => foe.dat.Is(MonsterMark.Box)), 0, Math.Min(foes.Length - 1, 1));
                // Two foes on one cell would leave fewer cells taken than their sizes add up to.
                // Sizes 2 and 4 also need more than one cell, as the next test shows, but have no
                // arm here; a group below 90 that gets such a monster needs one.
                int cells = foes.Sum(foe => foe.dat.Size switch { 3 => 2, 8 => 4, _ => 1 });
                Assert.Equal(cells, fight.area_emy_idx_tbl.Count(cell => cell >= 0));
                if (fight.sensei_flg) surprised++;
                if (fight.fuiuchi_flg) caught++;
                if (play.app.btl_chr.Any(f => f.Has(Mark2.Variant))) special++;
            }
        // Of 1800 battles this allows 144 to 216 surprised, 18 to 54 caught and 72 to 180 with a
        // variant.
        Assert.InRange(surprised, battles * 8 / 100, battles * 12 / 100);
        Assert.InRange(caught, battles / 100, battles * 3 / 100);
        Assert.InRange(special, battles * 4 / 100, battles * 10 / 100);
    }

    [Theory]
    [InlineData(2, 9)]
    [InlineData(3, 2)]
    [InlineData(4, 2)]
    [InlineData(8, 4)]
    [InlineData(6, 1)]
    public void Large_monsters_come_together_with_others_as_long_as_there_is_room(short size, int cells)
    {
        using Play play = new Play().Battle(14, 1, 20).ToSides();
        // This is the row of the table itself, so writing to it changes what the next set-up
        // finds. The same goes for the size of the monster below.
        short[] group = play.game.data.monster_group_tbl[14];
        const int Large = 13;
        (group[0], group[1]) = (Large, group[1]);
        Monster large = play.game.data.Monster(Large);
        large.Size = size;
        int seen = 0;
        for (int seed = 0; seed < 200; seed++)
        {
            Again(play, seed);
            Fight fight = play.app.fight;
            for (int foe = 0; foe < fight.btl_emy_max; foe++)
            {
                bool isLarge = play.app.btl_emy[foe].no == Large;
                if (isLarge && fight.btl_emy_max > 1) seen++;
                // Everybody else must still hold exactly one cell, which shows that a large
                // monster takes none from them.
                Assert.Equal(isLarge ? cells : 1, fight.area_emy_idx_tbl.Count(cell => cell == fight.btl_ply_max + foe));
            }
        }
        // Size 2 fills all nine cells and can have no company, so only the other sizes have to be
        // seen beside somebody.
        Assert.True(size == 2 || seen > 50, $"{seen}");
    }

    [Theory]
    [InlineData(150, true)]
    [InlineData(165, false)]
    public void Monsters_are_surprised_from_behind_unless_they_are_nailed_down(int group, bool turned)
    {
        using Play play = new Play().Battle(group, 1, 20).ToSides();
        play.app.scr_hensu[hensu_side_state] = 0; // no event: these may surprise
        // About one battle in ten is a surprise, so 99 seeds are plenty; the check after the loop
        // tells a failed search from a wrong direction.
        for (int seed = 1; seed < 100 && !play.app.fight.sensei_flg; seed++) Again(play, seed);
        Assert.True(play.app.fight.sensei_flg);
        Assert.Equal(turned, play.app.btl_chr[play.app.fight.btl_ply_max].vector);
    }

    [Fact]
    public void A_second_try_finds_everything_as_it_was()
    {
        using Play play = new Play().Battle(14, 1, 20).ToSides();
        // Looks for a battle with both a puny variant and a surprise, since these depend on luck
        // and would be lost if a second try drew again.
        int seed = 0;
        while (!play.game.flow.btl_lineup.variants.Contains(Mark2.Puny) || !play.app.fight.sensei_flg) Again(play, ++seed);
        string before = play.Lines();

        short[] hensu = play.app.scr_hensu;
        int gold = hensu[PartyModel.Gold];
        // Stands for what a fight may change. No seed is set before the retry, so equal lines have
        // to come from what was kept, not from the same draws.
        hensu[PartyModel.Gold] += 50;
        play.game.flow.btl_retry();
        play.ToSides();
        Assert.Equal(before, play.Lines());
        Assert.Equal(gold, hensu[PartyModel.Gold]);
    }

    [Fact]
    public void What_the_story_sends_can_be_beyond_all_measure_and_ailments_come_along()
    {
        const int Untouchable = 29;
        using Play play = new Play().Battle(150, 1, 9);
        // The ref reaches the record of the party, and the flag and the ailments are set before
        // ToSides because the set-up carries them into the fight.
        ref Member hero = ref play.game.party.Record(0);
        play.app.scr_flg[Untouchable] = 1;
        hero.Status = CharacterRecord.Poisoned | CharacterRecord.Idle;
        hero.Rounds[0] = 3;
        play.ToSides();
        Fighter boar = play.app.btl_chr[3], abram = play.app.btl_chr[0];
        Assert.Equal((12_000_000, 32_000, 32_000), (boar.hp_max, boar.str, boar.agl));
        // A hero in this state has half his maximum, rounded down: 157 / 2 = 78. hp_max_kp keeps
        // the whole, and his HP may not exceed the half.
        Assert.Equal((78, 157, 78), (abram.hp, abram.hp_max_kp, abram.hp_max));
        Assert.Equal(3, abram.stat_counter[(int)Timed.Poison].count);
        Assert.False(play.app.fight.btl_esc_flg);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1080, 720)]
    [InlineData(960, 720)]
    [InlineData(600, 1200)]
    public void The_battlefield_fills_a_window_of_any_shape_also_while_it_shakes(int width, int height)
    {
        using Play play = new Play(width: width, height: height).Battle(14, 1, 20).ToSides().Frames(3);
        play.game.draw.ShakeCamera(true);
        for (int frame = 0; frame < 8; frame++)
        {
            play.Frames();
            var ground = play.host.Graphics.Layers[0];
            Assert.StartsWith("set_0", ground.Runs[0].Texture!.Name);
            var (left, top, right, bottom) = (float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
            // Each quad has four corners, and only the first run is measured, which the name of
            // its texture has shown to be the ground. Its outer edges must reach the screen's or
            // go beyond them in each frame.
            foreach (var corner in ground.Corners[..(4 * ground.Runs[0].Quads)])
                (left, top, right, bottom) = (Math.Min(left, corner.X), Math.Min(top, corner.Y), Math.Max(right, corner.X), Math.Max(bottom, corner.Y));
            Assert.True(left <= 0 && top <= 0 && right >= play.game.sys.screen_width && bottom >= play.game.sys.screen_height,
                $"{left} {top} {right} {bottom}");
        }
    }

    [Fact]
    public void Bad_data_is_told_and_the_fight_goes_on()
    {
        using Play play = new Play().Battle(500, 1, 1);
        // The high byte of Image is the 99 in the name of the skin and the low byte the 00, which
        // gives mon00p99. Monster 30 is the slime that steps in for the missing group, so one
        // battle brings both reports.
        play.game.data.Monster(30).Image = 99 << 8;
        play.ToSides();
        Assert.Equal("8 Slime", Enemies(play));
        Assert.Equal(["There is no monster group 500: a slime comes instead.", "The skin mon/mon00p99 is missing."],
            play.host.Machine.Reports.Where(report => report.Key.StartsWith("monster") || report.Key.StartsWith("skin")).Select(report => report.Value));
    }
}
