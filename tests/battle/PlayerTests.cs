/*
 * Plays whole battles through a FightingPlayer, with each theory run once by finger and once by
 * keys. Meet sets up a battle and waits for the first command; a test then chooses commands and
 * compares the fight's own tables with what was pressed. Do takes two scripts, places to touch and
 * keys to press, and the player uses the one that suits its kind. Most expectations rest on
 * fight.Actor, btl_command_set_idx and btl_command_dat, which say who is asked, how far the
 * commands have come and what was given.
 */
using Tollmire.Battle;
using Tollmire.Party;
using Tollmire.Shop;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

/// <summary>Battles as a player fights them, with a finger alone and with keys alone.</summary>
public sealed class PlayerTests : IDisposable
{
    const int Potion = 0, Abram = 0;

    readonly Play play = new();
    FightingPlayer player = null!;
    GameLib app => play.app;
    Fight fight => app.fight;
    PartyModel party => play.game.party;

    public void Dispose() => play.Dispose();

    /// <summary>
    /// The order matters: before runs when the party exists but the sides have not been taken up,
    /// so things, skills and second teams given there are in place when the fight opens.
    /// </summary>
    void Meet(bool fingers, int group = 14, int level = 20, Action? before = null)
    {
        play.Battle(group, 2, level);
        before?.Invoke();
        play.ToSides();
        player = new FightingPlayer(play, fingers).Await();
    }

    int Held(int item) => party.get_have_item_num(item, 1);

    /// <summary>
    /// It only lowers: 9999 leaves whoever has less as he is, and one who has fallen stays at 0.
    /// Both hp and hp_write are set, so that the two agree.
    /// </summary>
    void LeaveWith(int enemies, int members)
    {
        for (int idx = 0; idx < fight.btl_chr_max; idx++)
            app.btl_chr[idx].hp = app.btl_chr[idx].hp_write = Math.Min(app.btl_chr[idx].hp, fight.IsEnemy(idx) ? enemies : members);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_boss_is_beaten(bool fingers)
    {
        Meet(fingers, group: 170, level: 60);
        int gold = play.game.shop.Owned(Money.Gold), level = app.btl_chr[0].lv;
        player.FightToTheEnd();
        Assert.Equal(0, fight.btl_mst_max);
        Assert.True(play.game.shop.Owned(Money.Gold) > gold);
        // All experience must have been handed out, and no new level of the leader may still be
        // waiting.
        Assert.Equal(0, fight.btl_get_exp + fight.btl_get_exp_bonus + play.game.party.lvup_cnt[0].Sum(waiting => waiting));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_chosen_can_be_taken_back_and_things_return(bool fingers)
    {
        Meet(fingers, before: () => party.item_chk(Potion, 1));
        LeaveWith(9999, 50);
        app.btl_chr[1].stat |= Ailment.Sleep;
        player.Choose("Item").Do("200 90", "enter").Confirm().Await();
        // Actor goes from 0 to 2 because 1 sleeps. The only potion has left the bag as soon as it
        // was chosen, not when it is drunk.
        Assert.Equal((2, 0, false), (fight.Actor, Held(Potion), party.have_item_list_chk(Potion)));

        // The bag is empty, and the one who sleeps is stepped over on the way back, too.
        player.Choose("Return").Await();
        Assert.Equal((0, 0, 1, true), (fight.Actor, fight.btl_command_set_idx, Held(Potion), party.have_item_list_chk(Potion)));
        // Members 0 and 2 guard and 3 attacks. A guard entered under actor 2 proves that the
        // sleeper was passed over on the way forward as well.
        player.Choose("Guard").Await().Choose("Guard").Await().Choose("Attack").Confirm();
        Assert.True(fight.btl_command_set_end || fight.btl_command_set_idx >= 4);
        Assert.Contains(new Command(2, CommandCode.Guard, 0, 0), fight.btl_command_dat);
    }

    [Fact]
    public void An_enemy_who_is_touched_before_there_is_a_command_is_attacked()
    {
        Meet(fingers: true);
        // Enemies stand in areas from 4 up. The last one in position 0 is taken, since the test
        // proves something only if he is not the one chosen by default.
        int enemy = Array.FindLastIndex(app.btl_chr, fighter => fighter.area >= 4 && fighter.pos == 0);
        Assert.True(enemy > fight.btl_ply_max, "the first one would be chosen anyway");
        Fighter meant = app.btl_chr[enemy];
        play.Tap(meant.down_x, meant.down_y - 20).Frames(3);
        // The first touch opens the aiming with the touched enemy chosen, but gives no command
        // yet. The second touch confirms it.
        Assert.Equal((battle_phase_target_enemy, enemy, 0), (fight.btl_pha, play.game.flow.targets.Chosen, fight.btl_command_set_idx));
        play.Tap(meant.down_x, meant.down_y - 20).Frames(3);
        Assert.Equal(new Command(0, CommandCode.Attack, 0, (short)enemy), fight.btl_command_dat[0]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_flees_takes_along_what_he_was_about_to_use(bool fingers)
    {
        Meet(fingers, before: () => party.item_chk(Potion, 1));
        player.Choose("Item").Do("200 90", "enter").Confirm().Await().Choose("Flee").Do("360 230", "up, enter");
        play.Until(() => play.Phase != game_phase_battle);
        // The potion set aside for the command has come back, and fleeing earns no experience.
        Assert.Equal((1, 0), (Held(Potion), fight.btl_get_exp));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_skill_is_aimed_by_touch_or_keys_and_one_goes_back_step_by_step(bool fingers)
    {
        const int Heal = 19;
        Meet(fingers, before: () =>
        {
            // With all other skills gone, Heal is the first line of the list, which is where both
            // the touch and the bare enter land.
            play.game.party.Record(Abram).Skills = default;
            party.Learn(Abram, Heal);
        });
        player.Choose("Skill").Do("200 90", "enter");
        Assert.Equal(battle_phase_target_ally, fight.btl_pha);
        string arrow = $"{672 + play.game.sys.screen_ofx} 440";
        player.Do(arrow, "escape");
        // Going back from the aiming must lead to the list, where the skill is described, and not
        // out to the commands.
        Assert.Contains("Restores HP", play.Seen);
        player.Do("200 90", "enter").Do($"{app.btl_chr[1].down_x} {app.btl_chr[1].down_y - 20}", "down");
        Assert.Equal(1, play.game.flow.targets.Chosen);
        player.Confirm();
        // The command reads actor 0, a skill, which one, and member 1 as its target.
        Assert.Equal(new(0, CommandCode.Skill, Heal, 1), fight.btl_command_dat[0]);
    }

    [Fact]
    public void The_mouse_shows_whom_it_would_hit_and_one_click_decides()
    {
        Meet(fingers: true);
        player.Choose("Attack");
        const float PixelsOfWindow = 1.5f;
        Fighter chosen = app.btl_chr[play.game.flow.targets.Chosen];
        // Single throws unless exactly one other enemy can be aimed at, so the group must offer
        // two in all.
        Fighter other = app.btl_chr.Single(enemy => enemy.area >= 4 && enemy != chosen && play.game.rules.CanAimAt(Array.IndexOf(app.btl_chr, enemy)));
        // Controls.Point takes pixels of the window, whereas Tap takes places in the battle. Hence
        // the offset and the factor 1.5 are applied by hand here.
        play.host.Controls.Point((other.down_x + play.game.sys.screen_ofx) * PixelsOfWindow, (other.down_y - 20) * PixelsOfWindow);
        play.Frames(3);
        Assert.Same(other, app.btl_chr[play.game.flow.targets.Chosen]);
        play.Tap(other.down_x, other.down_y - 20);
        // One tap is enough because pointing had chosen him already; without that, the first tap
        // would only have moved the choice.
        Assert.Equal(1, fight.btl_command_set_idx);
    }

    /// <summary>Two dragons, one half before the other.</summary>
    [Fact]
    public void Of_two_large_ones_each_is_hit_in_his_middle()
    {
        const int Landlords = 178;
        using var two = new Play().Battle(Landlords, 1, 45);
        two.Until(() => two.game.view.ShowsCommands);
        // At height 150 above his own down_x, the mouse must be over the area of that very enemy,
        // although the two overlap.
        foreach (Fighter enemy in two.app.btl_chr.Where(each => each.area >= 4 && each.hp > 0))
            Assert.True(two.Point(enemy.down_x, 150).Frames(2).game.input.IsUnderMouse(KEY_DIR_10 + enemy.area));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fallen_team_is_relieved_then_bought_a_breath_and_at_last_it_tries_again(bool fingers)
    {
        const int Sorrel = 1, Rianne = 6, Price = 100;
        Meet(fingers, group: 30, before: () =>
        {
            play.game.shop.kakin_point_add(Price + 50, 0);
            foreach (int chr in (int[])[Sorrel, Rianne])
            {
                party.add_party(chr, 1);
                party.lvup_dat_set(chr, 2);
            }
            (app.scr_hensu[PartyModel.Teams + 4], app.scr_hensu[PartyModel.Teams + 5]) = (Sorrel, Rianne);
        });
        // Kept from before anybody was hurt, to compare with the battle after it has been tried
        // again.
        int enemies = fight.btl_emy_max, hp = app.btl_chr[0].hp;
        Fighter enemy = app.btl_chr[fight.btl_ply_max];
        Fall();
        player.Do("360 100", "enter").Do("190 318", "enter").Await();
        // The second team has two members, so the enemies now begin at index 2 and the table has 2
        // + enemies fighters.
        Assert.Equal((1, 2, 2 + enemies, 0), (fight.btl_active_party, fight.btl_ply_max, fight.btl_chr_max, fight.btl_ply_death));
        // The enemy is the same object at a new index, and the table of areas has to point to that
        // new index too.
        Assert.Same(enemy, app.btl_chr[2]);
        Assert.Contains((sbyte)2, fight.area_emy_idx_tbl);

        // Nobody is left to come: the first answer is dim.
        Fall();
        // With no further team to call, this answer must do nothing and leave the menu open.
        player.Do("360 100", "up, enter");
        Assert.Equal(battle_phase_wiped_menu, fight.btl_pha);
        player.Do("360 160, 360 230", "down, enter, up, enter").Await();
        // Both members are at full HP again and the price of 100 is booked as spent.
        Assert.Equal((2, 0, -Price), (app.btl_chr[..2].Count(member => member.hp == member.hp_max), fight.btl_death_party_count, fight.btl_shouhi_agp_num));

        // Points are for ever; all else is as it was when the battle began.
        fight.btl_death_party_count = 1;
        Fall();
        player.Do("360 220, 300 230", "enter, up, enter");
        // Two waits are needed: the old battle is still in the battle phase, so waiting for that
        // phase alone would end before the retry had begun.
        play.Until(() => play.game.flow.btl_retry_flg).Until(() => play.Phase == game_phase_battle);
        player.Await();
        Assert.Equal(0, fight.lesson_time);                  // whoever tries again has read it
        // The first team is back with its old HP. Of the 150 points given, 50 are left, as the 100
        // spent are not returned.
        Assert.Equal((0, hp, enemies, 50), (fight.btl_active_party, app.btl_chr[0].hp, fight.btl_emy_max, play.game.shop.kakin_dat_get()));
        Assert.Equal(1, play.game.draw.cobj_data_obj[0]!.Find("body")!.Picture!.Material.Colour.a);     // he had faded when the others came

        // Brings the team down by real blows: with 1 HP and hardly any defence it guards until the
        // menu of the beaten opens. The check after the loop makes sure that a late press answers
        // nothing, and the twelve frames let the menu begin to listen.
        void Fall()
        {
            LeaveWith(9999, 1);
            for (int idx = 0; idx < fight.btl_ply_max; idx++) (app.btl_chr[idx].def, app.btl_chr[idx].agl) = (1, 1);
            while (fight.btl_pha != battle_phase_wiped_menu)
            {
                if (player.IsAsked) player.Choose("Guard");
                player.Await();
            }
            player.Do("360 220", "enter");                   // meant for what was there a moment ago
            Assert.Equal(battle_phase_wiped_menu, fight.btl_pha);
            play.Frames(12);
        }
    }

    [Fact]
    public void Who_had_fallen_lies_there_when_his_team_comes_back()
    {
        Meet(fingers: false);
        play.game.rules.btl_death_set(3, 0);
        play.game.flow.btl_party_chg(0);
        // Member 2 had not fallen and is there for comparison: he stands, while 3 lies with 0 HP.
        Assert.Equal((0, Motion.Lie, Motion.Stand), (app.btl_chr[3].hp, app.btl_chr[3].motion, app.btl_chr[2].motion));
    }

    /// <summary>A finger takes the button, keys have X. What can't be done any more is shown in its list, and a blow finds the enemy by itself.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_member_did_last_he_does_again_with_one_press(bool fingers)
    {
        Meet(fingers, before: () => party.AddItems(Potion, 1));
        // The button keeps to the left edge, so the offset is taken off here, while the arrow back
        // on the right has it added.
        string again = $"{58 - play.game.sys.screen_ofx} 32";
        LeaveWith(9999, 50);
        Assert.False(play.game.flow.CanRepeat);
        player.Choose("Item").Do("200 90", "enter").Confirm().Await().Choose("Return").Await();
        // The potion came back with Return, so the one there is can be chosen again. A command
        // with a target still has to be confirmed.
        player.Do(again, "x").Confirm().Await().Choose("Return").Await();
        Assert.Equal(new(0, CommandCode.Item, Potion, 0), fight.btl_command_dat[0]);

        party.RemoveItems(Potion, 1);
        // Another potion goes in so that the bag is not empty. The repeat then finds its own thing
        // missing and opens the list instead.
        party.AddItems(Potion + 1, 1);
        player.Do(again, "x");
        Assert.IsType<Tollmire.Menu.BattleItemScreen>(play.game.menu.Top);
        play.Press("escape").Frames(4);

        // Guarding needs no target, so here the one press gives the command and the next member is
        // asked.
        player.Choose("Guard").Await().Choose("Return").Await().Do(again, "x").Await();
        Assert.Equal((1, CommandCode.Guard), (fight.Actor, fight.btl_command_dat[0].code));

        player.Choose("Return").Await().Choose("Attack");
        // The last enemy within reach is aimed at, so that a repeat falling back on the first one
        // would be noticed.
        Fighter other = app.btl_chr[fight.btl_ply_max..fight.btl_chr_max].Last(enemy => play.game.rules.CanAimAt(Array.IndexOf(app.btl_chr, enemy)));
        player.Do($"{other.down_x} {other.down_y - 20}", "up").Confirm().Await();
        Command blow = fight.btl_command_dat[0];
        // Member 1 gives an attack of his own in between. After two steps back, the repeat must
        // still bring what member 0 did, so the memory is kept for each member and not for the
        // team.
        player.Choose("Attack").Do("200 400", "down").Confirm().Await().Choose("Return").Await().Choose("Return").Await().Do(again, "x").Await();
        Assert.Equal((1, blow), (fight.Actor, fight.btl_command_dat[0]));
    }

    /// <summary>
    /// Rank 0 of grade 0 allows all three and serves as the comparison. Rank 2 forbids blows in
    /// grade 0, but magic and healing in grade 1, so both numbers count.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true, true, true)]
    [InlineData(0, 2, true, true, false)]
    [InlineData(1, 2, false, false, true)]
    public void The_rules_of_a_course_hold_for_its_guests(int grade, int rank, bool magic, bool healing, bool blows)
    {
        const int Fire = 0, Heal = 19, IronFist = 232, Arena = 182;
        Meet(fingers: false, Arena, level: 60, before: () =>
        {
            app.scr_flg[SavedGame.flg_arena_fight] = 1;
            (app.scr_hensu[SavedGame.hensu_arena_grade], app.scr_hensu[SavedGame.hensu_arena_rank]) = ((short)grade, (short)rank);
        });
        Assert.Equal((magic, healing, blows), (play.game.rules.HouseAllows(Fire), play.game.rules.HouseAllows(Heal), play.game.rules.HouseAllows(IronFist)));
    }

    /// <summary>He may press in any frame, also in the one in which a member would be asked.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_ends_the_automatic_battle_gives_no_command_by_it(bool fingers)
    {
        const int Second = 1;
        foreach (BattlePhase phase in (BattlePhase[])[battle_phase_next_actor, battle_phase_event_check, battle_phase_turn_start])
        {
            Meet(fingers);
            // So much defence on both sides keeps blows from ending the battle before its second
            // round.
            foreach (Fighter fighter in app.btl_chr) fighter.def = 9999;
            player.Choose("Auto").Do("360 100", "enter");
            Assert.True(fight.btl_auto_flg_keep, "a double click has ended it at once");
            // Stops in the very frame wanted: round 2, member 1 at his turn, the given phase, and
            // the commands not yet complete.
            play.Until(() => (fight.rounds, fight.Actor, fight.btl_pha, fight.btl_command_set_end) == (2, Second, phase, false));
            // The second press comes at once, where a command would be. It must neither start the
            // automatic battle again nor count as an answer.
            player.Do($"360 100, {434 + play.game.sys.screen_ofx} 396", "enter, enter").Await();
            Assert.False(fight.btl_auto_flg_keep, "a double click has begun it again");
            Assert.True(player.IsAsked);
            Assert.InRange(fight.Actor, Second, Second + 1);
            // The index and the actor agree, so no command was entered for a member who had not
            // been asked.
            Assert.Equal(fight.Actor, fight.btl_command_set_idx);
        }
    }

    [Fact]
    public void No_arrow_back_is_left_when_the_second_member_begins_the_automatic_battle()
    {
        Meet(fingers: false);
        player.Choose("Guard").Await();
        // The arrow must be there first, or its absence later would prove nothing.
        Assert.Equal(1, play.game.input.menu_return[0]);
        player.Choose("Auto");
        play.Frames(10);
        Assert.Equal(0, play.game.input.menu_return[0]);
    }

    [Fact]
    public void A_victory_in_the_arena_is_cheered()
    {
        const int Arena = 182;
        Meet(fingers: false, Arena, level: 60, before: () => app.scr_flg[SavedGame.flg_arena_fight] = 1);
        LeaveWith(1, 9999);
        player.Choose("Auto");
        play.Until(() => fight.battle_end_flg).Frames(30);
        Assert.Contains("Victory!", play.Seen);
        // Whoever has fallen can't cheer and is left out.
        Assert.All(app.btl_chr.Take(fight.btl_ply_max).Where(member => member.hp > 0), member => Assert.Equal(Motion.Cheer, member.motion));
        play.Until(() => play.Phase != game_phase_battle);
        // The battle has been left without a page of results being kept.
        Assert.Null(fight.results);
    }

    [Fact]
    public void The_windows_of_a_battle_leave_no_litter()
    {
        // A second team of one member is needed, or there would be nobody to swap in.
        Meet(fingers: true, before: () => { party.add_party(1, 1); app.scr_hensu[PartyModel.Teams + 4] = 1; });
        foreach (var (open, close) in new (string, string)[] { ("Attack", "escape"), ("Swap", "escape"), ("Flee", "escape") })
        {
            Still();
            player.Choose(open);
            Still();
            play.Press(close).Frames(4);
        }
        LeaveWith(1, 9999);
        player.Choose("Auto");
        play.Until(() => fight.result_start_flg).Frames(100);
        Still();

        // Opening a window may cost something, so thirty frames pass first. Then one more frame is
        // measured and must leave nothing. It is called both with a window open and with it
        // closed.
        void Still()
        {
            play.Frames(30);
            Assert.Equal(0, Litter.Of(() => play.Frames()));
        }
    }

    /// <summary>The captain's second guard stands behind the first.</summary>
    [Fact]
    public void An_enemy_out_of_reach_says_why()
    {
        // This battle has its own play and player, which hide the fields of the same names within
        // the test.
        using var play = new Play().Battle(155, seed: 1, level: 36);
        play.Until(() => play.Phase == game_phase_battle);
        var player = new FightingPlayer(play, fingers: false).Await().Choose("Attack");
        // Goes through the indices of the enemies, which follow those of the members. First throws
        // if this group has nobody out of reach.
        Fighter behind = Enumerable.Range(play.app.fight.btl_ply_max, play.app.fight.btl_emy_max)
            .Where(idx => play.game.rules.RefusalOf(idx) == Tollmire.Battle.Rules.Refusal.OutOfReach).Select(idx => play.app.btl_chr[idx]).First();
        play.Point(behind.down_x, behind.down_y - 20).Frames(3);
        Assert.Contains("Out of reach", play.Seen);
        player.Confirm();
        // The reason belongs to the aiming and must go away with it.
        Assert.DoesNotContain("Out of reach", play.Seen);
    }

    /// <summary>A skill that covers somebody else: its user is refused, and whom an event bars. Who is alone learns it in the list.</summary>
    [Fact]
    public void A_friend_who_cannot_be_chosen_says_why()
    {
        const int StepIn = 98;
        Meet(fingers: false, before: () =>
        {
            // StepIn is left as the only skill, so enter alone picks it from the list.
            play.game.party.Record(Abram).Skills = default;
            party.Learn(Abram, StepIn);
        });
        // Bits 0 and 1 are set, so members 0 and 1 may be chosen and member 2 is barred.
        play.game.flow.btl_event.btl_menu_sel_chr = 0b011;
        player.Choose("Skill").Do("", "enter");
        Assert.Equal(battle_phase_target_ally, fight.btl_pha);
        // Member 1 is asked last on purpose: his empty answer also shows that the reason given for
        // member 2 has been wiped away.
        Assert.Equal(("Cannot use on self!", "Cannot select now!", ""), (Refusal(0), Refusal(2), Refusal(1)));

        player.Do("", "escape, escape");
        // With all the others down only the user is left, and the skill is refused in the list
        // before any aiming.
        for (int idx = 1; idx < fight.btl_ply_max; idx++) play.game.rules.btl_death_set(idx, 0);
        player.Do("", "enter, enter");
        Assert.Contains("Cannot use only on self!", play.Seen);

        // Points at a member without choosing him and gives the reason then seen, or nothing if
        // neither text is on the screen.
        string Refusal(int idx)
        {
            play.Point(app.btl_chr[idx].down_x, app.btl_chr[idx].down_y - 20).Frames(3);
            return new[] { "Cannot use on self!", "Cannot select now!" }.FirstOrDefault(play.Seen.Contains) ?? "";
        }
    }
}
