// The ways in which tables are written in the code.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Cuts a run of values into rows of the same length.</summary>
    static T[][] Rows<T>(int length, params ReadOnlySpan<T> values)
    {
        if (values.Length % length != 0) throw new ArgumentException($"{values.Length} values make no rows of {length}");
        var rows = new T[values.Length / length][];
        for (int i = 0; i < rows.Length; i++) rows[i] = values.Slice(i * length, length).ToArray();
        return rows;
    }

    /// <summary>Closes a row in <see cref="Lists"/>; no table holds this number.</summary>
    const sbyte End = sbyte.MinValue;

    /// <summary>Cuts a run of values into rows of any length, each up to its <see cref="End"/>. Arrays in arrays would start slowly.</summary>
    static T[][] Lists<T>(params ReadOnlySpan<T> values) where T : struct, IEquatable<T>
    {
        T end = values[^1];
        int start = 0, row = 0, rows = 0;
        foreach (T value in values)
            if (value.Equals(end)) rows++;
        var lists = new T[rows][];
        for (int i = 0; i < values.Length; i++)
        {
            if (!values[i].Equals(end)) continue;
            lists[row++] = values[start..i].ToArray();
            start = i + 1;
        }
        return lists;
    }

    /// <summary>Entries or rows made by a rule, from their number.</summary>
    static T[] Each<T>(int count, Func<int, T> rule)
    {
        var entries = new T[count];
        for (int i = 0; i < count; i++) entries[i] = rule(i);
        return entries;
    }

    /// <summary>So many rows that hold the same.</summary>
    static T[][] Times<T>(int count, params ReadOnlySpan<T> row)
    {
        var rows = new T[count][];
        for (int i = 0; i < count; i++) rows[i] = row.ToArray();
        return rows;
    }

    static T[] Same<T>(int count, T value)
    {
        var entries = new T[count];
        for (int i = 0; i < count; i++) entries[i] = value;
        return entries;
    }
}
