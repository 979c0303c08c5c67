/*
 * Changes a companion's job through the menu, first turning back at the question and then
 * agreeing. Job, rank and health are set beforehand to values that show whether a change has
 * happened, and the menu's answer arrives through a callback.
 */
using Tollmire.Party;
using Tollmire.Shop;
using Tollmire.Tests.Menus;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Shop;

public sealed class JobChangeTests
{
    const int Tobin = 3, Priest = 2, Bard = 5;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_companion_takes_up_a_job_that_is_open(bool fingers)
    {
        using var play = Play.OnMap(1, moment: "v20=45");
        PartyModel party = play.game.party;
        short[] record = play.app.scr_hensu;
        party.Record(Tobin).Ranks[Priest] = 9;
        // One bit for each job: 1 << 2 | 1 << 5 is 36, which opens Priest and Bard alone.
        record[hensu_job_open_bits] = 1 << Priest | 1 << Bard;
        party.SetHp(Tobin, 1);
        bool? changed = null;
        play.game.menu.add_menu(new JobChange(play.game), answer => changed = answer);
        play.Frames(3).Follow(fingers,
            ("200 95", "enter, enter", "Bard"),
            ("200 95", "enter", "Change job to Bard?"),             // the only other one
            ("360 230", "down, enter", "MP is slightly restored"),
            ("672 440", "escape", "Select a member"));
        // Turned down, the change must leave the job and the single point of health alone.
        Assert.Equal((Priest, 1), (party.Member(Tobin).Job, party.chr_para_get(Tobin, Parameter.Hp)));
        play.Follow(fingers, ("200 95, 200 95, 360 170", "enter, enter, enter", ""));
        Assert.Null(play.game.menu.Top);
        // The rank of 9 in the old job outlasts the change.
        Assert.Equal((true, Bard, 9), (changed == true, party.Member(Tobin).Job, party.Member(Tobin).Ranks[Priest]));
        Assert.Equal(party.chr_para_get(Tobin, Parameter.MostHp), party.chr_para_get(Tobin, Parameter.Hp));
        Assert.Equal(1, play.game.sys.sint_get(record, 1037));
    }
}
