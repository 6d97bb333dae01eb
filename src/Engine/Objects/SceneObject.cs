using System.Runtime.InteropServices;
using Ostrel.Engine.Ui;

namespace Ostrel.Engine;

/// <summary>A thing in the scene: a name, a place, ordered children, and components that make it act.</summary>
public sealed class SceneObject : Living
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private bool _active = true;
    private int _layer;

    internal SceneObject(Stage stage, string name, Transform transform)
    {
        (Stage, Name, Transform) = (stage, name, transform);
        transform.Object = this;
    }

    public Stage Stage { get; }
    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public Transform Transform { get; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    // For walks that must not make garbage.
    internal List<SceneObject> ChildList => _children;
    internal List<Component> ComponentList => _components;

    /// <summary>Survives scene changes, with all that is below it. Counts on root objects only.</summary>
    public bool Persistent { get; set; }

    /// <summary>Which cameras see the object.</summary>
    public int Layer { get => _layer; set => _layer = value; }

    /// <summary>The object's own switch. It acts only when all above it are active, too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            if (Parent is null || Parent.ActiveInTree) Stage.Settle(this);
            Parent?.ChildrenChanged();
        }
    }

    public bool ActiveInTree => _active && (Parent?.ActiveInTree ?? true) && !IsDestroyed;

    /// <summary>The position among its brothers: drawn from first to last, so the last lies on top.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.ChildrenChanged();
        }
    }

    private List<SceneObject> Siblings => Parent?._children ?? Stage.RootList;

    /// <summary>Makes a child. Children of a canvas object are canvas objects.</summary>
    public SceneObject Add(string name) => Stage.Create(name, this);

    /// <summary>Adds a component; its creation hook has run when this returns, if the object is active.</summary>
    public T Add<T>() where T : Component, new() => (T)Add(new T());

    internal Component Add(Component component)
    {
        component.Object = this;
        _components.Add(component);
        Stage.Settle(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The component of this type, added when there is none.</summary>
    public T Need<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of this type on the object or below it, depth first.</summary>
    public T? GetInTree<T>(bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !ActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if ((alsoInactive || child._active) && child.GetInTree<T>(alsoInactive) is { } found) return found;
        return null;
    }

    /// <summary>The nearest component of this type on the object or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Whether it is that object, or somewhere below it.</summary>
    public bool IsWithin(SceneObject whole)
    {
        var at = this;
        while (at is not null && at != whole) at = at.Parent;
        return at is not null;
    }

    public void GetAllInTree<T>(List<T> into, bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !_active) return;
        foreach (var component in _components)
            if (component is T found) into.Add(found);
        foreach (var child in _children) child.GetAllInTree(into, alsoInactive);
    }

    /// <summary>A direct child by its name, active or not.</summary>
    public SceneObject? Child(string name)
    {
        foreach (var child in _children)
            if (child.Name == name) return child;
        return null;
    }

    /// <summary>The object itself or the first below it with this name, depth first, inactive ones included.</summary>
    public SceneObject? FindInTree(string name)
    {
        if (Name == name) return this;
        foreach (var child in _children)
            if (child.FindInTree(name) is { } found) return found;
        return null;
    }

    /// <summary>Moves the object below another one, or to the root. What it keeps is its place in the parent, or in the world.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (parent == Parent) return;
        if (parent?.IsWithin(this) == true) throw new InvalidOperationException($"\"{Name}\" can't be put below itself.");
        var (position, turn, wasActive) = (Transform.Position, Transform.Turn, ActiveInTree);
        Siblings.Remove(this);
        Parent?.ChildrenChanged();
        Parent = parent;
        Siblings.Add(this);
        parent?.ChildrenChanged();
        Transform.Reparented();
        if (keepWorldPlace) (Transform.Turn, Transform.Position) = (turn, position);
        if (wasActive != ActiveInTree) Stage.Settle(this);
    }

    /// <summary>
    /// A copy of the whole tree, named with "(Clone)": references within it point into the copy, all others stay.
    /// Without a parent it becomes a root object of the scene.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null) => Copier.Copy(this, parent);

    /// <summary>Destroys the object and all below it at the end of the frame, or after some seconds of game time.</summary>
    public void Destroy(float after = 0) => Stage.Destroy(this, after);

    /// <summary>Sets the layer of the object and of all below it.</summary>
    public void SetLayerInTree(int layer)
    {
        Layer = layer;
        foreach (var child in _children) child.SetLayerInTree(layer);
    }

    /// <summary>Tells components that follow the object's place, size or children.</summary>
    internal void TransformChanged() => Notify(static watcher => watcher.TransformChanged());
    internal void ChildrenChanged()
    {
        if (Transform is CanvasTransform) Canvas.Of(this)?.Redraw();
        Notify(static watcher => watcher.ChildrenChanged());
    }

    internal void SizeChanged()
    {
        foreach (var component in CollectionsMarshal.AsSpan(_components))
        {
            if (component is ITransformWatcher watcher) watcher.SizeChanged();
            if (component is IResizeHandler) Stage.Layouts.Resized((CanvasTransform)Transform);
        }
    }

    private void Notify(Action<ITransformWatcher> tell)
    {
        foreach (var component in CollectionsMarshal.AsSpan(_components))
            if (component is ITransformWatcher watcher) tell(watcher);
    }

    internal void AttachCopy(SceneObject? parent)
    {
        Parent = parent;
        Siblings.Add(this);
        parent?.ChildrenChanged();
    }

    internal void Detach()
    {
        Siblings.Remove(this);
        Parent?.ChildrenChanged();
    }

    internal void AddCopied(Component component)
    {
        component.Object = this;
        _components.Add(component);
    }

    internal void SetActiveSilently(bool active) => _active = active;

    internal void Remove(Component component) => _components.Remove(component);

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";
}

/// <summary>For components that keep something in step with their object's place or children.</summary>
public interface ITransformWatcher
{
    void TransformChanged() { }

    /// <summary>The rectangle of a canvas object may have another size.</summary>
    void SizeChanged() { }

    void ChildrenChanged() { }
}
