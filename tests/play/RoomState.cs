using System.Reflection;
using System.Runtime.CompilerServices;
using Tollmire.Party;

namespace Tollmire.Tests;

public static class RoomState
{
    /// <summary>Puts a room into a state that only the room itself can reach: <c>hero.Set(nameof(hero.pshChr), 4)</c>.</summary>
    public static void Set(this Subsystem room, string name, object? value)
    {
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (room.GetType().GetProperty(name, Any) is { } property) property.SetValue(room, Fitting(property.PropertyType));
        else if (room.GetType().GetField(name, Any) is { } field) field.SetValue(room, Fitting(field.FieldType));
        else throw new ArgumentException($"{room.GetType().Name} has no {name}.");

        object? Fitting(Type type) => value == null || type.IsEnum || type.IsInstanceOfType(value) ? value : Convert.ChangeType(value, type);
    }

    /// <summary>The record of a character, to write into it as only the party does: <c>party.Record(5).Level = 30</c>.</summary>
    [UnsafeAccessor(UnsafeAccessorKind.Method)]
    public static extern ref Member Record(this PartyModel party, int chr);

    /// <summary>One of the parts that a stat is the sum of.</summary>
    [UnsafeAccessor(UnsafeAccessorKind.Method)]
    public static extern void SetPart(this PartyModel party, int chr, int stat, int part, int value);

    [UnsafeAccessor(UnsafeAccessorKind.Method)]
    public static extern int Part(this PartyModel party, int chr, int stat, int part);
}
