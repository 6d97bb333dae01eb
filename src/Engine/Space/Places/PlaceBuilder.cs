namespace Ostrel.Engine.Space;

/// <summary>Makes the objects of a baked place.</summary>
public static class PlaceBuilder
{
    /// <summary>
    /// Shows a place. Below it are: "MainCamera" with the place's own view, "floor" for rays, and an object with a collider
    /// for each thing that can be clicked, under the thing's name.
    /// </summary>
    public static SceneObject Build(Stage stage, PlaceData data, SceneObject? parent = null)
    {
        var root = stage.Create(data.Name, parent);
        root.Add<PlaceDrawer>().Data = data;
        root.Add("MainCamera").Add<Camera>().Look(data.Eye);
        root.Add("floor").Add<MeshCollider>().Take(data.Ground);
        foreach (var piece in data.Pieces.Where(piece => piece.Clickable).GroupBy(piece => piece.Mesh.Name))
        {
            var thing = root.Add(piece.Key);
            var collider = thing.Add<MeshCollider>();
            collider.CatchesWholeBox = data.Eye.Roam.Scale > 1; // a model on a table: its houses are small
            collider.Take([.. piece.Select(part => part.Mesh)]);
            thing.Add<PlacePiece>();
        }
        return root;
    }
}
