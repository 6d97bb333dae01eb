using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <param name="GlobalMapInstance">The large map.</param>
/// <param name="MapId">The map on which the hero is.</param>
/// <param name="Position">The id of the place where the hero is.</param>
/// <param name="DefaultCameraPos">Where the camera stands, seen from what it looks at.</param>
/// <param name="Figure">The hero himself, where he can be seen on it: on his way his face goes along with him.</param>
public sealed record GlobalMapDialogData(SceneObject GlobalMapInstance, int MapId, int Position, Vector3 DefaultCameraPos, SceneObject? Figure = null);

/// <summary>The large map, with a frame around it. It can be dragged; the hero's face tells where he is, or where to find him.</summary>
public sealed class GlobalMapDialog : BaseModalDialogWithCloseButton<GlobalMapDialogData>
{
    private const float SecondsToCenter = 1, HeightOfPlainPointer = 15, PointerSize = 0.34f;
    private static readonly Edges PointerRoom = new(70, 110, 70, 80);

    private readonly List<SceneObject> _hidden = [];
    private GlobalMapDialogData _dialogParams = null!;
    private SceneObject? _pointer;
    private CameraControl? _cameraControl;

    public CenterButton CenterButton { get; private set; } = null!;

    public static GlobalMapDialog Build(SceneObject on)
    {
        const float title = 220, height = 50, cross = 50;
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<GlobalMapDialog>();
        var window = on.Add("Window");
        window.Rect().Fill();
        window.Shade("edges", 0.7f).Fill();
        var frame = window.Show(skin["picture-frame"], "Frame");
        frame.KeepsShape = false;
        frame.Rect().Fill(-3);
        var room = window.Add("CenterButtonMoveSpace");
        room.Rect().Fill(PointerRoom);
        dialog.CenterButton = CenterButton.Build(room);
        dialog.CenterButton.StaysInView = true;
        var plate = window.Surface("plate", "Title");
        plate.Rect().Upper(skin.Space, title, height);
        plate.Write(on.Stage.Text("hotkey.action.6"), skin.Title, AlignX.Middle).Rect().Fill();
        var corner = window.Surface("plate", "Close");
        corner.Rect().UpperRight(skin.Space, skin.Space, cross, height);
        dialog.CloseButton = corner.Cross().OnKey(EHotkeyActions.Map);
        dialog.CloseButton.Rect().Fill();
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;
    protected override void InitializeDialog(GlobalMapDialogData data) => _dialogParams = data;

    protected override void DoBeforeShowDialogModification(Canvas canvas)
    {
        HideScene(canvas.Object);
        var map = _dialogParams.GlobalMapInstance;
        map.Active = true;
        _pointer = map.Child(OverviewMap.Pointer);
        if ((_dialogParams.Figure ?? map.Child($"{_dialogParams.MapId}_{_dialogParams.Position}")) is { } place) _pointer?.Transform.Position = place.Transform.Position;
        _cameraControl = map.GetInTree<CameraControl>();
        LookAtPointer(1, _cameraControl?.Transform.Position ?? default);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CenterButton.Button.Clicked += () =>
        {
            if (_cameraControl.OrNull() is { } camera) Object.Count(0, 1, SecondsToCenter, share => LookAtPointer(share, camera.Transform.Position));
        };
    }

    protected override void OnLateUpdate()
    {
        if (_pointer.OrNull() is not { } pointer || _cameraControl.OrNull() is not { } camera) return;
        if (_dialogParams.Figure is { } figure) pointer.Transform.Position = figure.Transform.Position;
        pointer.Get<WayPointSelection>()?.Size = camera.Transform.Position.Y / HeightOfPlainPointer * PointerSize;
        CenterButton.PointTo(pointer.Transform.Position);
    }

    protected override void OnDestroyed()
    {
        foreach (var thing in _hidden)
            if (thing.IsAlive()) thing.Active = true;
        if (_dialogParams.GlobalMapInstance.IsAlive()) _dialogParams.GlobalMapInstance.Active = false;
        base.OnDestroyed();
    }

    /// <summary>Hides the scene's camera and all canvases, as behind every large window. A still of them would cover the map.</summary>
    private void HideScene(SceneObject own)
    {
        if (Camera.Main(Stage) is { } camera) _hidden.Add(camera.Object);
        _hidden.AddRange(Stage.Roots.Where(root => root != own && root.Active && root.Get<Canvas>() is not null));
        foreach (var thing in _hidden) thing.Active = false;
    }

    private void LookAtPointer(float share, Vector3 from)
    {
        if (_pointer is null || _cameraControl is null) return;
        var to = CameraConstraint.Flip(Vector3.Lerp(from, _pointer.Transform.Position * new Vector3(1, 0, 1) + _dialogParams.DefaultCameraPos, share));
        _cameraControl.SetCameraPosition(to.X, to.Y, to.Z);
    }
}
