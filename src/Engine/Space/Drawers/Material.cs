using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>
/// How a surface is drawn. Drawers that hold the same material change together; <see cref="Copy"/> gives one its own.
/// Colours are linear.
/// </summary>
public sealed class Material
{
    public Material() { }

    public Material(MaterialData data) => (Shader, First, Second, Third) = (data.Shader, data.First, data.Second, data.Third);

    /// <summary>"lit" for what moves in the light of its place, "baked" for what has its light in its colours.</summary>
    public string Shader { get; set; } = "lit";

    /// <summary>Covers the mesh; without it the mesh has its own colours alone.</summary>
    public Texture? Texture { get; set; }

    /// <summary>For corners with the tint slots 1 to 3. The others keep their colour.</summary>
    public Vector3 First { get; set; } = Vector3.One;
    public Vector3 Second { get; set; } = Vector3.One;
    public Vector3 Third { get; set; } = Vector3.One;

    /// <summary>Adds its light to what lies behind, as fire and magic do.</summary>
    public bool IsAdditive { get; set; }

    internal void CopyTints(Span<Vector3> to) => (to[0], to[1], to[2]) = (First, Second, Third);

    public Material Copy() => (Material)MemberwiseClone();
}
