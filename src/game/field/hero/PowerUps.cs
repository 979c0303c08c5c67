// What scripts can give the hero for a while: counters in the saved game, the frames that are left. And whether he runs.
namespace Tollmire.Field.Hero;

/// <summary>Those that the field knows, by their place among all.</summary>
public enum PowerUp { Grip = 6, Boots = 8 }

public sealed partial class FieldHero
{
    const int PowerUps = 9;

    /// <summary>The frames that are left. Each hero has his own.</summary>
    int Left(PowerUp kind) => Math.Max((int)hensu[hensu_power_ups + Heroes * (int)kind + plyIdx], 0);

    bool Has(PowerUp kind) => Left(kind) > 0;

    /// <summary>The studded boots that he was lent: the frames for which they last, and for which they did when he put them on; 0 without them.</summary>
    public int LentFor => Math.Max(Left(PowerUp.Grip), Left(PowerUp.Boots));
    public int LentAtFirst { get; private set; }

    /// <summary>Only frames count in which the player leads him.</summary>
    void CountPowerUps()
    {
        LentAtFirst = LentFor == 0 ? 0 : Math.Max(LentAtFirst, LentFor);
        for (int place = hensu_power_ups; place < hensu_power_ups + Heroes * PowerUps; place++)
            if (hensu[place] > 0) hensu[place]--;
    }

    /// <summary>He runs, at twice the pace: in boots, or always with the setting for it.</summary>
    bool Runs => app.sys_save[Setting.AlwaysRuns] != 0 || Has(PowerUp.Boots) && HasBreath;

    /// <summary>The boots ask for some. Scripts give it to the first two members of the party that fights.</summary>
    bool HasBreath => hensu[Party.PartyModel.BattleSlots + plyIdx] is (0 or 1) and var member && hensu[hensu_breath + member] > 0;
}
