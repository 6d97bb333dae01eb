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
        var copy = copier.CopyTree(source);
        copy.Name += "(Clone)";
        foreach (var (from, to) in copier._copies.ToArray())
            if (from is Component or Transform) copier.Fill(from, to);
        copy.Transform.Moved();
        copy.AttachCopy(parent);
        if (copy.ActiveInTree) source.Stage.Settle(copy);
        return copy;
    }

    private SceneObject CopyTree(SceneObject source)
    {
        var transform = (Transform)Activator.CreateInstance(source.Transform.GetType())!;
        var copy = new SceneObject(source.Stage, source.Name, transform) { Tag = source.Tag, Layer = source.Layer };
        copy.SetActiveSilently(source.Active);
        _copies[source] = copy;
        _copies[source.Transform] = transform;
        foreach (var component in source.Components)
        {
            if (component.IsDestroyed) continue;
            var made = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.AddCopied(made);
            _copies[component] = made;
        }
        foreach (var child in source.Children)
            if (!child.IsDestroyed) CopyTree(child).AttachCopy(copy);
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

    /// <summary>The value as the copy should hold it: copies of the original's own objects, lists and handlers, but the same shared data.</summary>
    private object? Follow(object? value) => value switch
    {
        null or string => value,
        Delegate handlers => Follow(handlers),
        _ when _copies.TryGetValue(value, out var known) => known,
        ValueType => FollowInside(value),
        Array { Rank: 1 } array => CopyOf(array),
        IList list when IsGeneric(value.GetType(), typeof(List<>)) => CopyOf(list),
        IDictionary map when IsGeneric(value.GetType(), typeof(Dictionary<,>)) => CopyOf(map),
        IEnumerable set when IsSet(value.GetType()) => CopyOfSet(set),
        _ => IsClosure(value.GetType()) ? CopyOfClosure(value) : value,
    };

    /// <summary>A struct that was read from its field is in a box of its own already.</summary>
    private object FollowInside(object boxed)
    {
        if (HoldsReferences(boxed.GetType())) Fill(boxed, boxed);
        return boxed;
    }

    private Array CopyOf(Array array)
    {
        var copy = (Array)array.Clone();
        _copies[array] = copy;
        if (HoldsReferences(array.GetType().GetElementType()!))
            for (var i = 0; i < array.Length; i++) copy.SetValue(Follow(array.GetValue(i)), i);
        return copy;
    }

    private IList CopyOf(IList list)
    {
        var copy = Make(list);
        foreach (var item in list) copy.Add(Follow(item));
        return copy;
    }

    private IDictionary CopyOf(IDictionary map)
    {
        var copy = Make(map);
        foreach (DictionaryEntry entry in map) copy.Add(Follow(entry.Key)!, Follow(entry.Value));
        return copy;
    }

    private IEnumerable CopyOfSet(IEnumerable set)
    {
        var copy = Make(set);
        var add = set.GetType().GetMethod(nameof(HashSet<int>.Add))!;
        foreach (var item in set) add.Invoke(copy, [Follow(item)]);
        return copy;
    }

    /// <summary>What a lambda has caught may point into the tree, so each copy gets its own.</summary>
    private object CopyOfClosure(object caught)
    {
        var copy = _copies[caught] = RuntimeHelpers.GetUninitializedObject(caught.GetType());
        Fill(caught, copy);
        return copy;
    }

    /// <summary>An empty one of the same kind, known from now on: what is being copied may hold itself.</summary>
    private T Make<T>(T source) where T : class => (T)(_copies[source] = Activator.CreateInstance(source.GetType())!);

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
