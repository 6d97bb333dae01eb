using System.Reflection;

namespace Ostrel.Protocol;

/// <summary>The names of a class's 16-bit constants by their value.</summary>
internal static class IdNames
{
    public static IReadOnlyDictionary<short, string> Of(Type constants) => constants
        .GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
        .Where(field => field is { IsLiteral: true } && field.FieldType == typeof(short))
        .ToDictionary(field => (short)field.GetRawConstantValue()!, field => field.Name);
}
