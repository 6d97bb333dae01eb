using System.Collections.Concurrent;
using System.Reflection;

namespace Ostrel.Server;

/// <summary>
/// Notes that outlive the world: a plain class with public properties. The name is theirs in the file, for ever; the class may
/// be called otherwise one day.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SavedAttribute(string name) : Attribute
{
    /// <summary>Notes are asked for all the time, and attributes take long to read.</summary>
    private static readonly ConcurrentDictionary<Type, string> Names = [];

    public string Name => name;

    /// <summary>Two notes of one name would overwrite each other: no world opens with them.</summary>
    public static void RefuseDoubles(IEnumerable<Type> types)
    {
        foreach (var doubled in types.Where(type => type.GetCustomAttribute<SavedAttribute>() is not null).GroupBy(NameOf).Where(group => group.Count() > 1))
            throw new InvalidOperationException($"\"{doubled.Key}\" is the name of {string.Join(" and ", doubled)}");
    }

    internal static string NameOf(Type type) => Names.GetOrAdd(type, static type => type.GetCustomAttribute<SavedAttribute>()?.Name
        ?? throw new InvalidOperationException($"{type} needs a name for the file: [Saved(\"...\")]"));
}
