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
        foreach (var field in FieldsOf(from.GetType()))
        {
            var value = field.GetValue(from);
            // An object that the component's constructor makes for its own use is not shared with the copy.
            if (field.IsInitOnly && from is Component && value is not null && !IsFollowed(value)) continue;
            field.SetValue(to, Follow(value));
        }
    }

    private bool IsFollowed(object value) =>
        value is ValueType or string or Delegate or ICollection || _copies.ContainsKey(value) || IsSet(value.GetType()) || IsClosure(value.GetType());

    /// <summary>The value as the copy should hold it: its own objects, lists and handlers, everybody else's data.</summary>
    private object? Follow(object? value)
    {
        if (value is null or string) return value;
        if (value is Delegate handlers) return Follow(handlers);
        if (_copies.TryGetValue(value, out var known)) return known;
        var type = value.GetType();
        if (value is ValueType)
        {
            if (HoldsReferences(type)) Fill(value, value); // boxed anew by each reading of its field
            return value;
        }
        if (value is Array { Rank: 1 } array)
        {
            var copied = (Array)array.Clone();
            _copies[value] = copied;
            if (HoldsReferences(type.GetElementType()!))
                for (var i = 0; i < array.Length; i++) copied.SetValue(Follow(array.GetValue(i)), i);
            return copied;
        }
        if (value is IList list && IsGeneric(type, typeof(List<>)))
        {
            var copied = (IList)Make(type, value);
            foreach (var item in list) copied.Add(Follow(item));
            return copied;
        }
        if (value is IDictionary map && IsGeneric(type, typeof(Dictionary<,>)))
        {
            var copied = (IDictionary)Make(type, value);
            foreach (DictionaryEntry entry in map) copied.Add(Follow(entry.Key)!, Follow(entry.Value));
            return copied;
        }
        if (IsSet(type))
        {
            var copied = Make(type, value);
            var add = type.GetMethod(nameof(HashSet<int>.Add))!;
            foreach (var item in (IEnumerable)value) add.Invoke(copied, [Follow(item)]);
            return copied;
        }
        if (!IsClosure(type)) return value;
        // What a lambda has caught may point into the tree, so each copy gets its own.
        var caught = RuntimeHelpers.GetUninitializedObject(type);
        _copies[value] = caught;
        Fill(value, caught);
        return caught;
    }

    private object Make(Type type, object source) => _copies[source] = Activator.CreateInstance(type)!;

    private static bool IsGeneric(Type type, Type open) => type.IsGenericType && type.GetGenericTypeDefinition() == open;
    private static bool IsSet(Type type) => IsGeneric(type, typeof(HashSet<>));
    private static bool IsClosure(Type type) => type.IsDefined(typeof(CompilerGeneratedAttribute), false);

    private static bool HoldsReferences(Type type) =>
        !type.IsValueType || !type.IsPrimitive && !type.IsEnum && FieldsOf(type).Any(field => field.FieldType != type && HoldsReferences(field.FieldType));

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
