/*
 * Allocates every row as an array of its own, filled with default values.
 */
namespace Tollmire;

/// <summary>Makes tables of equal rows.</summary>
public static class Rows
{
    public static T[][] Of<T>(int rows, int length)
    {
        var table = new T[rows][];
        for (int i = 0; i < rows; i++) table[i] = new T[length];
        return table;
    }
}
