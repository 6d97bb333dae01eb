using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Ostrel.Engine;

/// <summary>Marks a field that a copy starts without: what a component works out or holds while it runs.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>Copies a tree of objects with everything set on its components; references within the tree follow.</summary>
internal sealed class Copier
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Copy(SceneObject source, SceneObject? parent)
    {
        var copier = new Copier();
        var copy = copier.CopyTree(source, parent);
        copy.Name += "(Clone)";
        foreach (var (from, to) in copier._copies.ToArray())
            if (from is Component or Place) copier.Fill(from, to);
        copy.Place.Moved();
        copy.AttachCopy(parent);
        if (copy.ActiveInTree) source.Stage.Settle(copy);
        return copy;
    }

    private SceneObject CopyTree(SceneObject source, SceneObject? parent)
    {
        var place = (Place)Activator.CreateInstance(source.Place.GetType())!;
        var copy = new SceneObject(source.Stage, source.Name, place) { Tag = source.Tag, Layer = source.Layer };
        copy.SetActiveSilently(source.Active);
        _copies[source] = copy;
        _copies[source.Place] = place;
        foreach (var component in source.Components)
        {
            if (component.IsDestroyed) continue;
            var made = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.AddCopied(made);
            _copies[component] = made;
        }
        foreach (var child in source.Children)
            if (!child.IsDestroyed) CopyTree(child, copy).AttachCopy(copy);
        return copy;
    }

    private void Fill(object from, object to)
    {
        foreach (var field in FieldsOf(from.GetType())) field.SetValue(to, Follow(field.GetValue(from)));
    }

    /// <summary>The value as the copy should hold it: its own objects, lists and handlers, everybody else's data.</summary>
    private object? Follow(object? value)
    {
        switch (value)
        {
            case null or string or ValueType: return value;
            case Delegate handlers: return Follow(handlers);
        }
        if (_copies.TryGetValue(value, out var known)) return known;
        switch (value)
        {
            case Array array:
                var copied = (Array)array.Clone();
                _copies[value] = copied;
                if (!array.GetType().GetElementType()!.IsValueType && array.Rank == 1)
                    for (var i = 0; i < array.Length; i++) copied.SetValue(Follow(array.GetValue(i)), i);
                return copied;
            case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                var made = (IList)Activator.CreateInstance(type)!;
                _copies[value] = made;
                foreach (var item in list) made.Add(Follow(item));
                return made;
        }
        // What a lambda has caught may point into the tree, so each copy gets its own.
        if (value.GetType().IsDefined(typeof(CompilerGeneratedAttribute), false))
        {
            var caught = RuntimeHelpers.GetUninitializedObject(value.GetType());
            _copies[value] = caught;
            Fill(value, caught);
            return caught;
        }
        return value;
    }

    private Delegate Follow(Delegate handlers) => Delegate.Combine([.. handlers.GetInvocationList().Select(handler =>
        handler.Target is { } target && Follow(target) is { } own && own != target ? Delegate.CreateDelegate(handler.GetType(), own, handler.Method) : handler)])!;

    private static FieldInfo[] FieldsOf(Type type) => Fields.GetOrAdd(type, static type =>
    {
        var found = new List<FieldInfo>();
        for (var at = type; at != null && at != typeof(Component) && at != typeof(Living) && at != typeof(object); at = at.BaseType)
            found.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => !field.IsDefined(typeof(NotCopiedAttribute))));
        var enabled = typeof(Component).GetField("_enabled", BindingFlags.Instance | BindingFlags.NonPublic)!;
        if (type.IsSubclassOf(typeof(Component))) found.Add(enabled);
        return [.. found];
    });
}
