namespace Tollmire.Tests.Battle;

/// <summary>A sensible player wins by keys alone: through the command window, the lists and the targets.</summary>
public class TacticianTests
{
    [Theory]
    [InlineData(151, 12)]       // three of them, the chief first
    [InlineData(154, 33)]       // magic comes back for five turns
    public void Bosses_are_beaten_by_whoever_knows_what_they_ask_for(int group, int level)
    {
        const int Potion = 1;
        using Play play = new Play().Battle(group, seed: 3, level);
        play.game.party.AddItems(Potion, 9);
        Assert.True(new FightingPlayer(play.ToSides(), fingers: false).Fight(new Tactician(play)));
        Assert.Equal(0, play.app.fight.btl_mst_max);
    }
}
