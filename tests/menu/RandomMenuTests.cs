using Tollmire.Menu;
using Tollmire.Party;
using Tollmire.Tests.Party;

namespace Tollmire.Tests.Menus;

/// <summary>Somebody who plays with the menus and looks at nothing: things may be used, teams may change, but nothing else can come or go.</summary>
public sealed class RandomMenuTests
{
    const int Deeds = 6000, MostBacks = 30;

    static readonly string[] keys = ["up", "down", "left", "right", "enter", "enter", "enter", "page up", "page down", "escape"];

    static readonly Func<gameSystem, Screen>[] screens =
    [
        game => new ItemScreen(game), game => new SkillScreen(game), game => new EquipmentScreen(game), game => new StatusScreen(game),
        game => new TeamScreen(game), game => new StrategyScreen(game), game => new QuestScreen(game),
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Nothing_is_lost_or_made_and_every_menu_closes(int seed)
    {
        var random = new Random(seed);
        using var play = Play.OnMap(1, moment: "v21=5");
        PartyModel party = play.game.party;
        for (int item = 0; item < PartyModel.Items; item++)
        {
            play.app.item_chk_cnt = 3;
            party.item_chk(item == 0 ? 1 : item, 1);
        }
        for (int chr = 0; chr < CharacterRecord.Count; chr++)
        {
            party.SetHp(chr, 1);
            play.app.scr_hensu[CharacterRecord.At(chr) + CharacterRecord.Mp] = 1;
        }
        int[] before = Owned(party);
        short[] members = Members(play.app), teams = Teams(play.app);
        int gold = play.game.sys.sint_get(play.app.scr_hensu, PartyModel.Gold);
        for (int i = 0; i < Deeds; i++)
        {
            if (play.game.menu.Top == null)
            {
                play.game.menu.add_menu(screens[random.Next(screens.Length)](play.game));
                play.Frames(3);
            }
            if (random.Next(2) == 0) play.Tap(random.Next(0, 720), random.Next(0, 480));
            else play.Press(keys[random.Next(keys.Length)]);
            play.Frames(random.Next(12));
        }
        for (int i = 0; play.game.menu.Top != null; i++)
        {
            Assert.True(i < MostBacks, "The menu does not close.");
            play.Press("escape").Frames(10);
        }

        int[] after = Owned(party);
        Assert.Equal(before[PartyModel.FirstWeapon..], after[PartyModel.FirstWeapon..]);
        Assert.All(before.Zip(after).Take(PartyModel.FirstWeapon), owned => Assert.InRange(owned.Second, 0, owned.First));
        Assert.True(before.Sum() - after.Sum() > 5, "He got nowhere.");
        Assert.Equal(gold, play.game.sys.sint_get(play.app.scr_hensu, PartyModel.Gold));
        PartyCheck.Consistent(play.game);
        Assert.Equal(members, Members(play.app));
        Assert.NotEqual(teams, Teams(play.app));
    }

    static short[] Members(GameLib app) => app.scr_hensu[PartyModel.Roster..(PartyModel.Roster + PartyModel.RosterSize)];
    static short[] Teams(GameLib app) => app.scr_hensu[PartyModel.Teams..(PartyModel.Teams + PartyModel.TeamCount * PartyModel.TeamSize)];

    /// <summary>How many there are of each item, in the bag and on the heroes.</summary>
    static int[] Owned(PartyModel party) => [.. Enumerable.Range(0, PartyModel.Items).Select(item => party.get_have_item_num(item, 0))];
}
