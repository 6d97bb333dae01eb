namespace Ostrel.Client.World;

/// <summary>What the server tells about a place: its scene, what can be done there, and the ways between places on a travel map.</summary>
public sealed class LocationMap
{
    /// <summary>The side of a fighting ground, or the number of vertices of a travel map.</summary>
    public int Size { get; set; }
    /// <summary>One of <see cref="MapTypes"/>.</summary>
    public int MapType { get; set; }
    public int RootLocation { get; set; }
    public int MapId { get; set; }
    public string? GlobalMapAsset { get; set; }
    /// <summary>Marks the cells that can be reached.</summary>
    public Colour? SelectionColor { get; set; }

    public IReadOnlyList<MapElement> MapElements => _mapElements;
    public IReadOnlyList<MapPart> MapParts => _mapParts;
    public IReadOnlyList<SceneObjectInfo> SceneObjects => _sceneObjects;

    /// <summary>The places of a travel map by their ids, with null for unused ids; null for other maps.</summary>
    public GlobalMapVertex?[]? Vertices { get; set; }
    /// <summary>By the ids of both ends.</summary>
    public Edge?[,]? Edges { get; set; }

    private readonly List<MapElement> _mapElements = [];
    private readonly List<MapPart> _mapParts = [];
    private readonly List<SceneObjectInfo> _sceneObjects = [];

    public void AddMapElement(MapElement element) => _mapElements.Add(element);
    public void AddMapPart(MapPart part) => _mapParts.Add(part);
    public void AddSceneObject(SceneObjectInfo info) => _sceneObjects.Add(info);

    /// <summary>The element whose parts are the cells that can be walked on; -1 without one.</summary>
    public int GetPassableElementId() => _mapElements.Find(element => element.Passable == 1)?.ElementId ?? -1;
}

/// <summary>A package of the place, or a fighter in it.</summary>
public sealed class MapElement
{
    /// <summary>The package's name.</summary>
    public string? Path { get; set; }
    public int Passable { get; set; }
    public int Fighter { get; set; }
    public int ElementId { get; set; }
    public int IsBot { get; set; }
    public int Race { get; set; }
    public int Gender { get; set; }
    /// <summary>Only such elements are scenes to load.</summary>
    public bool IsTarvoElement { get; set; }
}

/// <summary>Puts an element on a cell, in the server's coordinates.</summary>
public sealed class MapPart
{
    public int ElementId { get; set; }
    public int X { get; set; }
    public int Y { get; set; }
}

/// <summary>Something in a place that answers the player.</summary>
/// <param name="Id">Of a person, a place, an exit or a feature: the type says which.</param>
/// <param name="SceneObjectName">The thing of the scene that is clicked.</param>
/// <param name="Text">The key of its name.</param>
public sealed record SceneObjectInfo(
    int Id, string? SceneObjectName, EInteractionType InteractionType, EObjectType ObjectType, string? Text, EBottomPanelAtlas AtlasType, string? SpriteName)
{
    public int? HintId { get; set; }
}
