namespace Ostrel.Client;

/// <summary>Something that belongs to this object but lies elsewhere, or is to stay where it is when this one moves. It ends with its owner.</summary>
public sealed class ObjectDetacher : Component
{
    public Transform? ObjectTransform { get; set; }

    /// <summary>From now on it doesn't follow its parent any more.</summary>
    public void Detach()
    {
        if (ObjectTransform?.Object is { } thing && thing.IsAlive()) thing.SetParent(null, keepWorldPlace: true);
    }

    protected override void OnDestroyed()
    {
        if (ObjectTransform?.Object is { } thing && thing.IsAlive()) thing.Destroy();
    }
}
