namespace Tollmire;

/// <summary>Bits of any of a fighter's four words, so that one question serves all: fighter.Has(Mark.Guards), fighter.Has(Ailment.Sleep).</summary>
public readonly record struct States(Ailment Stat, Mark Flg, Mark2 Flg2, Mark3 Flg3)
{
    public static States operator |(States a, States b) => new(a.Stat | b.Stat, a.Flg | b.Flg, a.Flg2 | b.Flg2, a.Flg3 | b.Flg3);

    public static implicit operator States(Ailment bits) => new(bits, 0, 0, 0);
    public static implicit operator States(Mark bits) => new(0, bits, 0, 0);
    public static implicit operator States(Mark2 bits) => new(0, 0, bits, 0);
    public static implicit operator States(Mark3 bits) => new(0, 0, 0, bits);
}
