namespace Tollmire;

/// <summary>The way of a floor that travels to and fro between two cells of its row or column, and how far it has come.</summary>
/// <param name="row">Of the table of such floors.</param>
/// <param name="mx">Column of the cell where it is made, and the row.</param>
/// <param name="calledBy">The variable of the switch without which it stays where it is, 0 for none.</param>
public sealed class FloorRoute(short[] row, int mx, int my, int calledBy)
{
    const int From = 3, To = 4;

    /// <summary>Stands in its row for a flag, when it needs none.</summary>
    public const short Always = 999;

    /// <summary>Which of the map's floors it is; whether it goes up and down; pixels a frame.</summary>
    public int Number => row[1];
    public bool Down => (row[2] & 1) != 0;
    public short Speed => (short)(2 * row[6]);

    /// <summary>Its cell in the row or the column, or the next one while it is on its way there.</summary>
    public int Cell { get; private set; } = (row[2] & 1) != 0 ? my : mx;

    /// <summary>It turns here.</summary>
    public bool AtEnd => Cell == row[From] || Cell == row[To];

    /// <summary>Does it ever lie over a cell of its row or column? It is so many cells long.</summary>
    public bool Passes(int cell, int length) => cell >= Math.Min(row[From], row[To]) && cell < Math.Max(row[From], row[To]) + length;

    /// <summary>It has come to its cell just now.</summary>
    public bool HasCome { get; private set; }

    bool goesBack;
    int rest = row[5];

    /// <summary>A frame in which it lies on a cell. True: it goes on now.</summary>
    public bool IsDue(sbyte[] flags, short[] variables)
    {
        HasCome = false;
        if (rest > 0) rest--;
        else if ((row[7] == Always || flags[row[7]] != 0) && (calledBy == 0 || variables[calledBy] != 0))
        {
            if (Cell != row[goesBack ? From : To]) return true;
            (goesBack, rest) = (!goesBack, row[5]);
        }
        return false;
    }

    /// <summary>It goes on to the next cell: how many that is across and down.</summary>
    public (int Across, int Down) Leave()
    {
        int step = Math.Sign(row[goesBack ? From : To] - Cell);
        Cell += step;
        HasCome = true;
        return Down ? (0, step) : (step, 0);
    }

    /// <summary>Where it is, as a saved game keeps it: its cell, counted from 1, and below 0 on the way back.</summary>
    public short Kept => (short)(goesBack ? -Cell - 1 : Cell + 1);

    /// <summary>False: the game has kept nothing.</summary>
    public bool GoOn(short kept)
    {
        if (kept == 0) return false;
        (Cell, goesBack, rest) = (Math.Abs(kept) - 1, kept < 0, 0);
        return true;
    }
}
