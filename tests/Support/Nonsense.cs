using System.Buffers;
using System.Collections;
using System.Globalization;

namespace Ostrel.Tests;

/// <summary>Messages without sense, for tests of code that has to bear them.</summary>
/// <param name="number">Mostly something that there is.</param>
/// <param name="words">Texts to choose from.</param>
public sealed class Nonsense(Random chance, Func<int> number, params string[] words)
{
    private int _depth;

    /// <summary>Small, powers of two, below zero, and as far as numbers go.</summary>
    public static int NumberFrom(Random chance) => chance.Next(6) switch
    {
        < 3 => chance.Next(7),
        3 => 1 << chance.Next(31),
        4 => -chance.Next(110),
        _ => chance.Next(2) == 0 ? int.MaxValue : int.MinValue,
    };

    public object Make(Type type)
    {
        var message = Activator.CreateInstance(type)!;
        foreach (var property in type.GetProperties()) property.SetValue(message, ValueOf(property.PropertyType));
        return message;
    }

    /// <summary>A good message of which one field, however deep inside, has become something else.</summary>
    public object Spoil(object message)
    {
        var bytes = new ArrayBufferWriter<byte>();
        PBSerializator.Write(message, bytes);
        var copy = PBSerializator.Read(message.GetType(), bytes.WrittenMemory);
        Change(copy);
        return copy;
    }

    private void Change(object message)
    {
        if (message.GetType().GetProperties() is not { Length: > 0 } properties) return;
        var property = properties[chance.Next(properties.Length)];
        if (property.GetValue(message) is IList { Count: > 0 } list && list[chance.Next(list.Count)] is { } item && !IsPlain(item.GetType())) Change(item);
        else property.SetValue(message, ValueOf(property.PropertyType));
    }

    private object ValueOf(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return words[chance.Next(words.Length)];
        if (type == typeof(bool)) return chance.Next(2) == 0;
        if (type.IsPrimitive) return Convert.ChangeType(type == typeof(ulong) ? Math.Abs((long)number()) : number(), type, CultureInfo.InvariantCulture);
        if (!type.IsGenericType) return Make(type);
        var list = (IList)Activator.CreateInstance(type)!;
        // Some messages hold others of their own kind.
        for (var count = ++_depth < 5 ? chance.Next(4) : 0; count > 0; count--) list.Add(ValueOf(type.GetGenericArguments()[0]));
        _depth--;
        return list;
    }

    private static bool IsPlain(Type type) => type.IsPrimitive || type == typeof(string);
}
