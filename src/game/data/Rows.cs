namespace Tollmire.Data;

// The ways in which tables are written in the code.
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

    /// <summary>Entries or rows made by a rule, from their number.</summary>
    static T[] Each<T>(int count, Func<int, T> rule)
    {
        var entries = new T[count];
        for (int i = 0; i < count; i++) entries[i] = rule(i);
        return entries;
    }

    static T[] Same<T>(int count, T value)
    {
        var entries = new T[count];
        Array.Fill(entries, value);
        return entries;
    }
}
