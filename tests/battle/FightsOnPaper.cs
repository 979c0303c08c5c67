using Tollmire.Data;
using Tollmire.Shop;

namespace Tollmire.Tests.Battle;

/// <summary>
/// Two short fights that were worked out with pencil and paper from the rules, draw by draw, before the game fought them. A line is what
/// is seen next, and the luck that leads there, in its order. Beside it stands what each number decides; most are taken modulo 100, and
/// a "-" decides nothing but is drawn. The number that each frame of a battle draws for itself is left out.
/// </summary>
public class FightsOnPaper
{
    readonly record struct Line(string Seen, params int[] Luck);

    const int No = 99, Nothing = 0;

    /// <summary>Abram, level 2: 55 HP, strength 26, defense 21, agility 15. A slime: 36 HP, 5, 22 and 10.</summary>
    static readonly Line[] aSlime =
    [
        new("Abram meets Slime",
            /* 1 + 0 % 2 monsters */ 0, /* from 40 on nobody */ 40, /* below 40 a slime */ 39, /* a cell; but who comes alone stands in the middle */ 1,
            /* - */ Nothing, /* its habit */ 0, /* below 10 it would be surprised */ 10, /* nothing worn surprises */ 0),
        new("Slime Attack -32",
            /* where four enemies begin in their skills */ 0, 1, 2, 0,
            /* the slime: below 5 the leader, */ 5, /* else member 0 of 1; */ 0, /* always strikes; */ No,
            /* below 2 a miss, below 3 critical: foreseen, and drawn anew later */ 2, 3,
            // 26 * 26 / 22 = 30, a tenth more or less: 27 + 5 % 7 = 32.
            /* Abram is quicker: hits, */ 2, /* not critically, */ 3, /* - */ Nothing, /* damage */ 5,
            /* nothing worn heals */ 0, /* - */ Nothing, /* nothing worn dooms */ 0),
        new("Abram CriticalMark 0, Abram Critical -1",
            // 5 * 5 / 21 = 1, and half of 1 is nothing.
            /* hits */ 2, /* critically */ 2, /* damage */ 7, 0, Nothing, 0),
        new("Slime Attack 0",
            /* second round. The slime: below 5 the leader; */ 4, No, 2, 3,
            /* Abram misses; */ 1, /* the damage is drawn all the same */ 3),
        new("Abram Attack -1", 2, 3, 0, 0, Nothing, 0),
        new("Slime CriticalMark 0, Slime Critical -45",
            /* third round */ 5, 0, No, 2, 3,
            // 30 + 15 = 45, a tenth more or less: 41 + 4 % 9 = 45.
            2, /* critically */ 2, Nothing, 4, 0, Nothing, 0),
        new("Abram 53/31, 2 EXP, 30 gold, Low Potion",
            /* below 20 it leaves something: */ 19, /* above 49 not the rare thing, */ 50, /* from 5 on the usual one */ 5, /* nobody strikes on */ 0),
    ];

    /// <summary>
    /// Abram, level 6: 113 HP, 49 MP, strength 38 + 3, defense 28 + 2, mind 23 + 2, agility 22 + 2; as two humans they help each other by a tenth.
    /// Tobin behind him: 98, 59, 34 + 3, 27 + 2, 23 + 2, 21 + 2. A Cinnamon Frog, a beast: 245 HP, 15, 30, magic defense 78, agility 25.
    /// </summary>
    static readonly Line[] aFrog =
    [
        new("Abram, Tobin meet Cinnamon Frog",
            /* 1 + 0 % 2 monsters */ 0, /* a frog */ 39, 0, Nothing, 0, /* below 10: it looks away, and has no turn in the first round */ 9, 0),
        new("Cinnamon Frog Attack -112",
            0, 0, 0, 0,
            // 41 * 41 / 30 = 56, twice as much from behind: 112; 101 + 11 % 23 = 112.
            2, 3, Nothing, 11, 0, Nothing, 0),
        new("Cinnamon Frog Skill -49",
            // Thunder, 620 %: 25 * 25 / 78 = 8, and 8 * 6.2 = 49. It costs 6 % of 59 MP, 3.
            /* - */ Nothing, /* no ring pays, */ 0, /* nor does the leader */ 33, /* damage */ 6, /* not critical */ 3),
        new("Abram StrengthDown 0, Abram Skill -7",
            /* second round. The frog: not the leader as such, */ 5, /* but member 0; */ 0,
            /* below 65 it would strike; */ 65, /* so it uses its only skill */ 0, /* - */ Nothing,
            // Long Tongue, 110 %, lowers strength by 20: 15 * 15 / 30 = 7, and 7 * 1.1 = 7. The frog is the quickest now.
            /* - */ Nothing, /* no elf protects */ 0, /* damage */ 0),
        new("Cinnamon Frog Attack -45",
            // 56 less 20 % = 45: 41 + 4 % 9 = 45.
            2, 3, Nothing, 4, 0, Nothing, 0),
        new("Abram Skill 75",
            // Heal, 300 % of 25. It costs 5 %, 2 MP.
            Nothing, 0, 33),
        new("Tobin Attack -6",
            /* third round. The frog: */ 5, /* member 1; */ 1, /* strikes */ 64, 2, 3,
            // 15 * 15 / 29 = 7, a quarter less in the second row: 6.
            2, 3, 0, 0, Nothing, 0),
        new("Cinnamon Frog Skill -56, Cinnamon Frog Skill -47",
            // Twin Edge, twice 115 %: 41 + 8 % 9 = 49 and 41, so 56 and 47. It costs 3 % of 113 HP, 3.
            Nothing, /* the leader doesn't pay */ 33, /* not critical */ 3, /* damage */ 8, 0),
        new("Abram 110/49, Tobin 92/54, 32 EXP, 65 gold, ",
            /* from 20 on it leaves nothing, */ 20, /* and nothing helps */ 0, 0),
    ];

    [Fact]
    public void Abram_and_a_slime() => Compare(aSlime, group: 0, level: 2, player =>
    {
        for (int round = 0; round < 3; round++) player.Await().Choose("Attack").Confirm();
    });

    [Fact]
    public void Two_and_a_frog() => Compare(aFrog, group: 4, level: 6, player =>
    {
        player.Await().Choose("Attack").Confirm();
        player.Await().Choose("Skill").Do("", "right, enter").Confirm();
        player.Await().Choose("Attack").Confirm();
        player.Await().Choose("Skill").Do("", "left, enter").Confirm();
        player.Await().Choose("Skill").Do("", "enter").Confirm();
        player.Await().Choose("Guard");
    }, data =>
    {
        Monster frog = data.Monster(43);
        (frog.Hp, frog.Strength, frog.Defense) = (245, 15, 30);
    });

    static void Compare(Line[] onPaper, int group, int level, Action<FightingPlayer> fight, Action<GameData>? prepare = null)
    {
        using var play = new Play();
        prepare?.Invoke(play.game.data);
        play.Battle(group, seed: 1, level);
        play.app.sys_save[Setting.BattleEffects] = 0;
        var paper = new Paper(play, [.. onPaper.SelectMany(line => line.Luck)]);
        play.ToSides();
        fight(new FightingPlayer(play, fingers: false));
        play.Until(() => play.app.fight.result_start_flg);
        paper.End();
        Assert.Equal(string.Join("\n", onPaper.Select(line => $"{line.Luck.Length} {line.Seen}")), string.Join("\n", paper.Seen));
    }

    /// <summary>Hands out the luck of a fight and writes down what is seen, and how much luck it took.</summary>
    sealed class Paper
    {
        readonly Play play;
        readonly int[] luck;
        readonly int experience;
        int taken, told, numbers;
        bool begun;

        GameLib app => play.app;
        Fight fight => app.fight;

        public List<string> Seen { get; } = [];

        public Paper(Play play, int[] luck)
        {
            (this.play, this.luck) = (play, luck);
            experience = Experience;
            (play.FrameBegins, play.EachFrame) = (LayOut, Look);
        }

        int Experience => (int)play.game.party.Member(0).Experience;

        void LayOut()
        {
            begun = play.Phase == game_phase_battle;
            play.game.sys.LaidOut.Clear();
            if (begun) play.game.sys.LaidOut.Enqueue(Nothing);
            foreach (int number in luck.AsSpan(taken)) play.game.sys.LaidOut.Enqueue(number);
        }

        void Look()
        {
            taken = luck.Length - Math.Min(play.game.sys.LaidOut.Count, luck.Length);
            if (!begun && play.Phase == game_phase_battle)
                Tell($"{Names(0, fight.btl_ply_max)} {(fight.btl_ply_max == 1 ? "meets" : "meet")} {Names(fight.btl_ply_max, fight.btl_chr_max)}");
            if (fight.req_dam_tbl[0].target == -1) numbers = 0;
            var rise = new List<string>();
            for (; fight.req_dam_tbl[numbers].target != -1; numbers++)
                rise.Add($"{play.game.flow.NameOf(fight.req_dam_tbl[numbers].target)} {fight.req_dam_tbl[numbers].kind} {fight.req_dam_tbl[numbers].num}");
            if (rise.Count > 0) Tell(string.Join(", ", rise));
        }

        string Names(int first, int end) => string.Join(", ", Enumerable.Range(first, end - first).Select(play.game.flow.NameOf));

        /// <summary>How they are, and what they have won.</summary>
        public void End()
        {
            (play.FrameBegins, play.EachFrame) = (null, null);
            play.game.sys.LaidOut.Clear();
            var members = Enumerable.Range(0, fight.btl_ply_max).Select(idx => $"{play.game.flow.NameOf(idx)} {app.btl_chr[idx].hp}/{app.btl_chr[idx].sp}");
            string things = string.Join(", ", fight.getItem.Take(fight.get_item_cnt).Select(drop => play.game.data.item_nam_tbl[drop.item].En));
            int gold = play.game.shop.Owned(Money.Gold);
            play.game.flow.TakeRewards();
            Tell($"{string.Join(", ", members)}, {Experience - experience} EXP, {gold} gold, {things}");
        }

        void Tell(string what)
        {
            Seen.Add($"{taken - told} {what}");
            told = taken;
        }
    }
}
