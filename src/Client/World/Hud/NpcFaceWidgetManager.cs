namespace Ostrel.Client.World;

/// <summary>The people who wait for the hero, each with a quest.</summary>
public interface INpcFaces
{
    /// <summary>Raised when a face was clicked.</summary>
    event Action<NpcFaceMessageWrapper>? NpcSelectedEvent;
}

/// <summary>One face for each quest, from the upper right corner to the left.</summary>
public sealed class NpcFaceWidgetManager : Component, INpcFaces
{
    private const float Face = RightEdge.Faces, Gap = 16;
    private const int Most = 8;

    private Grid<NpcFaceMessageWrapper> _npcFacesGrid = null!;
    private ListWrapper<NpcFaceMessageWrapper> _facesList = null!;

    public event Action<NpcFaceMessageWrapper>? NpcSelectedEvent;

    /// <summary>The manager is found at "Canvas/NpcFaces/ContentMask".</summary>
    public static void Build(SceneObject canvas)
    {
        var faces = canvas.Add("NpcFaces");
        faces.Rect().UpperRight(canvas.Skin().Space, canvas.Skin().Space, 0, Face);
        var mask = faces.Add("ContentMask");
        var manager = mask.Add<NpcFaceWidgetManager>();
        manager._npcFacesGrid = mask.HudGrid<NpcFaceMessageWrapper>(Face, Gap);
        manager._npcFacesGrid.Area.Content!.Object.Name = "NpcFacesContainer";
        manager._npcFacesGrid.ItemRendererPrefab = NpcFaceWidget.Build;
    }

    protected override void OnStarted()
    {
        _facesList = this.Resolve<IUserData>().NpcFaces;
        _facesList.OnChange += Fit;
        Fit();
        _npcFacesGrid.DataProvider = _facesList;
        _npcFacesGrid.OnItemClick += cell => NpcSelectedEvent?.Invoke(cell.Data!);
    }

    protected override void OnDestroyed() => _facesList?.OnChange -= Fit;

    private void Fit() => Object.Parent!.Rect().Width = Math.Max(0, Math.Min(_facesList.Count, Most) * (Face + Gap) - Gap);
}
