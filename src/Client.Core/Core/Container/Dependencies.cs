using System.Collections.Concurrent;
using System.Reflection;

namespace Ostrel.Client;

/// <summary>
/// Marks a public property that the container fills. The setter may be private or <c>init</c>:
/// <code>[Dependency] public IChat Chat { get; init; } = null!;</code>
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DependencyAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}

/// <summary>Wants to know when its dependencies are there. Controllers begin to listen to the server here.</summary>
public interface IDependent
{
    void OnInjected();
}

/// <summary>The marked properties of each type: its own first, then those of its bases.</summary>
internal static class Dependencies
{
    private static readonly ConcurrentDictionary<Type, (PropertyInfo Property, string? Name)[]> Known = new();

    public static (PropertyInfo Property, string? Name)[] Of(Type type) => Known.GetOrAdd(type, static type =>
    [
        .. from property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
           let mark = property.GetCustomAttribute<DependencyAttribute>()
           where mark is not null
           orderby Depth(property.DeclaringType!) descending, property.MetadataToken
           select (Settable(property), mark.Name),
    ]);

    private static int Depth(Type type) => type.BaseType is { } parent ? Depth(parent) + 1 : 0;

    /// <summary>A private setter is seen only from the type that declares it.</summary>
    private static PropertyInfo Settable(PropertyInfo property) =>
        property.DeclaringType == property.ReflectedType ? property : property.DeclaringType!.GetProperty(property.Name)!;
}
