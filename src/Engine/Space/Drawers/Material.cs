namespace Ostrel.Engine.Space;

/// <summary>
/// The three colours of a thing, for its corners with the tint slots 1 to 3; the others keep theirs. Drawers that hold the
/// same material change together; <see cref="Copy"/> gives one its own. Colours are linear.
/// </summary>
public sealed class Material
{
    public Material() { }

    public Material(MaterialData data) => (First, Second, Third) = (data.First, data.Second, data.Third);

    public Vector3 First { get; set; } = Vector3.One;
    public Vector3 Second { get; set; } = Vector3.One;
    public Vector3 Third { get; set; } = Vector3.One;

    public Material Copy() => (Material)MemberwiseClone();

    internal void CopyTints(Span<Vector3> to) => (to[0], to[1], to[2]) = (First, Second, Third);
}
