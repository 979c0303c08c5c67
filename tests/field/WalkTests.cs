/*
 * Drives character movement frame by frame on small drawn maps and compares where Anna stands and
 * looks. Scripted walks go through Walk, which fills a walk list, and Watch, which plays the
 * frames and writes down each change seen on a whole cell. The later tests set move_type,
 * move_muki and spd on the character instead, so that she walks by herself. Positions are in parts
 * of 64 to a cell, and a speed of 16 crosses one cell in four frames.
 */
namespace Tollmire.Tests.Field;

/// <summary>Scripted walks, as messages order them.</summary>
public sealed class WalkTests
{
    const int Anna = 3, Cell = 64;

    static Play Yard() => Play.OnField("""
        #########
        #@......#
        #.......#
        #.......#
        #########
        person anna 5 yard 2,2 if f78=0
        """);

    /// <summary>
    /// Call it once per walk: while somebody has a walk under way that ends, move_chr_make_idx_get
    /// gives null for him, and the steps would have nowhere to go.
    /// </summary>
    static void Walk(Play play, int who, bool loops, params WalkStep[] steps)
    {
        WalkList walk = play.game.chars.move_chr_make_idx_get(who)!;
        steps.CopyTo(walk.steps, 0);
        (walk.pos_cnt, walk.Loops) = (steps.Length, loops);
    }

    static WalkStep To(int x, int y, short speed = 16) => new() { pos_x = (short)(Cell * x), pos_y = (short)(Cell * y), spd = speed };

    /// <summary>What is seen of her on whole cells, whenever it changes: the frame, the cell, the way she looks.</summary>
    static string Watch(Play play, int frames)
    {
        string seen = "", before = "";
        FieldCharacter anna = play.app.gchr[Anna];
        for (int frame = 1; frame <= frames; frame++)
        {
            play.Frames();
            // muki counts from the right by way of up: 0 is R, 1 U, 2 L, 3 D.
            string now = $"{anna.x / Cell},{anna.y / Cell} {"RULD"[anna.muki]}"
                + (anna.Height > 0 ? " hops" : "") + (anna.alpha < 100 ? $" {anna.alpha}%" : "");
            // before changes only with a line written, so cells between two stops leave no trace,
            // and standing still adds nothing.
            if (!anna.OnCell || now == before) continue;
            seen += $"{frame}: {now}\n";
            before = now;
        }
        return seen;
    }

    [Fact]
    public void Somebody_walks_waits_hops_and_fades_one_after_another()
    {
        using var play = Yard();
        FieldCharacter anna = play.app.gchr[Anna];
        short speed = anna.spd;
        // Two cells at four frames each bring her from frame 1 to 9, the wait of 5 to 14, the cell
        // upwards to 18. After the hop she lands on 6,3 at 26, and alpha falls by a quarter in
        // each of the four frames to 30.
        Walk(play, Anna, false, To(4, 2) with { wait = 5 }, To(4, 1),
            To(4, 1) with { pyon_cnt = 12, muki = Facing.Left }, To(6, 3) with { jmp = true, alpha = 0, alpha_time = 4 });
        Assert.Null(play.game.chars.move_chr_make_idx_get(Anna));
        Assert.Equal(1, play.game.chars.WalksUnderWay);
        Assert.Equal("""
            1: 2,2 R
            5: 3,2 R
            9: 4,2 R
            14: 4,2 U
            18: 4,1 L
            19: 4,1 L hops
            22: 4,1 L
            23: 4,1 L hops
            26: 6,3 R
            27: 6,3 R 75%
            28: 6,3 R 50%
            29: 6,3 R 25%
            30: 6,3 R 0%

            """, Watch(play, 40));
        // The steps' speed of 16 was only lent: her own is back once the walk is over.
        Assert.Equal((0, speed), (play.game.chars.WalksUnderWay, anna.spd));
    }

    [Fact]
    public void Whoever_turns_while_he_rises_does_both_at_once()
    {
        const int Pixel = FieldCharacter.PartsOfPixel;
        var anna = new FieldCharacter();
        anna.TurnRound(1, frames: 2);
        anna.Rise(8 * Pixel, Pixel);
        int frames = 0;
        for (; anna.Plays; frames++) anna.Play();
        // Eight pixels at one a frame make 8 frames. Were the turn played first, its frames would
        // be added.
        Assert.Equal((8, 8), (frames, anna.Height));
    }

    /// <summary>She waits for a while if the hero could step aside, and for a moment where he can't.</summary>
    [Fact]
    public void A_round_never_ends_keeps_nobody_waiting_and_waits_for_the_hero_alone()
    {
        using var play = Yard();
        Walk(play, Anna, true, To(4, 2), To(2, 2));
        // A walk that loops is not counted, or whoever waits for the count to reach 0 would wait
        // for ever.
        Assert.Equal(0, play.game.chars.WalksUnderWay);
        // Split gives one piece more than there are matches, so this asks for at least four
        // sightings. A round of four cells takes 16 frames.
        Assert.True(Watch(play, 90).Split("4,2").Length > 4);
        // She has to be back at 2,2 first, so that the hero stands in her way before she sets out
        // for 4,2.
        play.Until(() => play.app.gchr[Anna].x == 2 * Cell).game.map.chara_worp(4 * Cell, 2 * Cell, Facing.Left);
        Assert.DoesNotContain("4,2", Watch(play, 150));
        Assert.Contains("4,2", Watch(play, 150));

        using var passage = Play.OnField("""
            #########
            #...@...#
            #########
            person anna 5 yard 2,1
            """);
        Walk(passage, Anna, true, To(7, 1), To(2, 1));
        Assert.DoesNotContain("4,1", Watch(passage, 50));
        Assert.Contains("4,1", Watch(passage, 50));
    }

    [Fact]
    public void Who_goes_while_he_walks_keeps_nobody_waiting()
    {
        using var play = Yard();
        // At speed 1 the five cells take 320 frames, so she is still walking when the flag makes
        // her condition f78=0 false.
        Walk(play, Anna, false, To(7, 2, 1));
        play.app.scr_flg[78] = 1;
        play.game.chars.LookAgain();
        play.Frames(2);
        Assert.False(play.app.gchr[Anna].IsPresent);
        Assert.Equal(0, play.game.chars.WalksUnderWay);
    }

    /// <summary>A monster stays on its ground, a stone stops what flies, and a guard minds nobody but the hero.</summary>
    [Theory]
    [InlineData(CharacterKind.Monster, 11, 4)]
    [InlineData(CharacterKind.Person, 12, 5)]
    [InlineData(CharacterKind.Person, 11, 7)]
    public void Who_walks_by_himself_stops_before_some_things_only(CharacterKind kind, sbyte moves, int end)
    {
        using var play = Play.OnField("""
            #########
            #@......#
            #.......#
            #########
            person anna 5 yard 2,2
            area trap yard 5,2
            thing stone 127 yard 6,2 push
            """);
        FieldCharacter anna = play.app.gchr[Anna];
        (anna.char_type, anna.move_type, anna.move_muki, anna.spd) = (kind, moves, Facing.Right, 16);
        int furthest = 0;
        for (int frame = 0; frame < 40; frame++)
        {
            play.Frames();
            // The furthest cell is kept, not the last: whoever turns at the wall is on his way
            // back before 40 frames are over.
            furthest = Math.Max(furthest, anna.x / Cell);
        }
        Assert.Equal((end, moves == 12), (furthest, !anna.IsPresent));
        int now = anna.x;
        play.game.map.chara_worp(Cell, Cell, Facing.Down);
        // Placing the hero puts the monster back on the cell it started from; a person's x stays.
        Assert.Equal(kind == CharacterKind.Monster ? 2 * Cell : now, anna.x);
    }

    /// <summary>Webs carry monsters. One that dropped under the hero they mend, and come back when it holds.</summary>
    [Fact]
    public void A_monster_mends_its_web()
    {
        using var play = Play.OnField("""
            ########
            #@.O...#
            ####...#
            ########
            person anna 5 yard 6,1
            """);
        play.game.data.cobweb_data_tbl = [[play.app.scr_hensu[SavedGame.hensu_map], 2, 0, 3, 1, 1, 1]];
        play.ReloadMap();
        play.WalkTo(4, 2).Frames(40);
        FieldCharacter anna = play.app.gchr[Anna];
        (anna.char_type, anna.move_type, anna.move_muki, anna.spd) = (CharacterKind.Monster, 11, Facing.Left, 16);
        // The query is lazy, and string.Concat plays one frame for each item. Collected first, the
        // items would all be the same character at her last position.
        string way = string.Concat(Enumerable.Range(0, 60).Select(_ => play.Frames().app.gchr[Anna])
            .Where(chr => chr.OnCell && chr.x / Cell is 1 or 4 or 6).Select(chr => chr.x / Cell));
        // She turns at 4 while the web at 3,1 is down, and gets through to 1 on her second
        // approach.
        Assert.Matches("^6+4+6+4+1", way);
    }

    [Fact]
    public void Who_walks_by_himself_turns_back_at_walls()
    {
        const int TurnsBack = 11;
        using var play = Yard();
        FieldCharacter anna = play.app.gchr[Anna];
        (anna.move_type, anna.move_muki, anna.spd) = (TurnsBack, Facing.Right, 16);
        // The last letter of a line is the way she looks, already turned on reaching the wall.
        // Four walls take 5+6+6+6 cells, 92 frames; a fifth would need 116.
        string turns = string.Concat(Watch(play, 100).Split('\n').Where(line => line.Contains("7,2") || line.Contains("1,2")).Select(line => line[^1]));
        Assert.Equal("LRLR", turns);
    }
}
