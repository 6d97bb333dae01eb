/*
 * Builds a message by reflection, with the same values on each run, so that its bytes can be kept
 * in a file and compared. Of goes through the properties and asks Value for each; Value calls Of
 * again for a nested message.
 */
using System.Collections;
using System.Text;

namespace Ostrel.Tests;

/// <summary>Fills every field of a message with a value that follows from the field's name, three levels deep.</summary>
internal static class FullMessage
{
    public static object Of(Type type, int level = 0)
    {
        var message = Activator.CreateInstance(type)!;
        foreach (var property in type.GetProperties())
        {
            // A list has to exist already; it gets the same element twice, or stays empty where
            // nesting ends.
            if (property.GetValue(message) is IList list)
            {
                var element = Value(property.PropertyType.GetGenericArguments()[0], property.Name, level);
                for (var i = 0; i < 2 && element is not null; i++) list.Add(element);
            }
            else property.SetValue(message, Value(Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType, property.Name, level));
        }
        return message;
    }

    private static object? Value(Type type, string name, int level)
    {
        var sum = Encoding.UTF8.GetBytes(name).Sum(letter => letter);
        // The parity of the sum picks the sign, so both occur: "Id" is 73 + 100 = 173, odd, and
        // gives -173.
        var number = sum % 2 == 0 ? sum : -sum;
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Int32 => number,
            TypeCode.Int64 => number * 10_000_000_001,
            TypeCode.UInt64 => ulong.MaxValue - (ulong)sum,
            TypeCode.Boolean => true,
            TypeCode.Single => number + 0.5f,
            TypeCode.Double => number + 0.25,
            TypeCode.String => name + " ж",
            _ => level == 2 ? null : Of(type, level + 1),
        };
    }
}
