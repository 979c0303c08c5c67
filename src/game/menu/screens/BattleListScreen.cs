namespace Tollmire.Menu;

/// <summary>A list of numbers, one of which the player chooses.</summary>
public interface IChoice
{
    /// <summary>The number under the cursor, -1 in an empty list.</summary>
    int Chosen { get; }

    /// <summary>Hears the player. True: he has taken what is under the cursor.</summary>
    bool Step();
    void Draw();
}

/// <summary>What a member can choose from in a battle. Its answer is what the player has chosen.</summary>
public abstract class BattleListScreen(gameSystem game) : Screen<int>(game)
{
    protected abstract IChoice List { get; }

    /// <summary>What is under the cursor, -1 in an empty list.</summary>
    public int Chosen => List.Chosen;

    public override void Step()
    {
        if (List.Step()) Decide(List.Chosen);
    }

    public override void Draw()
    {
        List.Draw();
        menu.strip.Draw();
    }
}
