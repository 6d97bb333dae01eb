namespace Ostrel.Engine.Space;

/// <summary>Shows a mesh that doesn't bend, where its object stands.</summary>
public sealed class MeshDrawer : Component
{
    public MeshData? Mesh { get; set; }
    public Material Material { get; set; } = new();

    protected internal override void OnEnabled() => SpaceSystem.Of(Stage).Meshes.Add(this);
    protected internal override void OnDisabled() => SpaceSystem.Of(Stage).Meshes.Remove(this);
}
