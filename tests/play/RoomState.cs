using System.Reflection;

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
}
