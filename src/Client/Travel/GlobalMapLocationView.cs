using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>What lies over a travel map: the hero's panels in the corners, his pace and things in the middle of the lower edge.</summary>
public sealed class GlobalMapLocationView : BaseLocationView
{
    private const float ButtonWidth = 104, Picture = 54;
    private static readonly Edges PointerRoom = new(64, 176, 64, 148);

    private Picture _globalMapButtonImage = null!;
    private bool _globalMapActive;
    private TravelMap? _map;

    public TravelCommandPanel Commands { get; private set; } = null!;
    public ConfirmActionDialog ConfirmActionDialog { get; private set; } = null!;
    public JourneyPanel Journey { get; private set; } = null!;
    public CenterButton CenterButton { get; private set; } = null!;
    public Button GlobalMapButton { get; private set; } = null!;

    /// <summary>Only once the large map is there.</summary>
    public bool GlobalMapButtonVisible
    {
        get => GlobalMapButton.Object.Parent!.Active;
        set { if (_globalMapActive) GlobalMapButton.Object.Parent!.Active = value; }
    }

    public event Action? ShowGlobalMapEvent;

    /// <summary>Fills the canvas of a map. Its parts are found by their names.</summary>
    public static GlobalMapLocationView Build(SceneObject canvas)
    {
        canvas.Need<StaticCanvasFitter>();
        canvas.Shade("edges", 0.42f).Fill();
        var view = canvas.Add<GlobalMapLocationView>();
        view.MainCanvas = canvas.Get<Canvas>()!;
        view.AddGlobalMapButton(canvas);
        var room = canvas.Add("CenterButtonMoveSpace");
        room.Rect().Fill(PointerRoom);
        view.CenterButton = CenterButton.Build(room);
        TopPanelView.Build(canvas);
        EnchantmentsPanel.Build(canvas);
        TroopPanelView.Build(canvas);
        view.Journey = JourneyPanel.Build(canvas);
        view.LeftBottomMenuScript = LeftBottomMenuScript.Build(canvas);
        view.Commands = TravelCommandPanel.Build(canvas);
        view.ConfirmActionDialog = canvas.Build(nameof(ConfirmActionDialog), ConfirmActionDialog.Build);
        view.ConfirmActionDialog.Object.Active = false;
        return view;
    }

    /// <summary>Tells where the hero of this map is when he can't be seen, and leads back to him.</summary>
    public void Watch(TravelMap map)
    {
        _map = map;
        CenterButton.Button.Clicked += () => map.GlideTo(map.Traveller.Transform.Position);
        map.Traveller.Arrived += Journey.End;
        SceneObject[] panels = [MainCanvas.Object.GetInTree<TopPanelView>()!.Object, Journey.Object, Commands.Object, GlobalMapButton.Object.Parent!, LeftBottomMenuScript!.Object,
            MainCanvas.Object.GetInTree<TroopPanelView>()!.Object.Child("Panel")!];
        map.Signs.Panels = panels.Concat(Commands.All.Select(static button => button.FanArea).OfType<SceneObject>());
    }

    /// <summary>The large map has been read: from now on it can be opened.</summary>
    public void ActivateGlobalMapButton()
    {
        _globalMapActive = GlobalMapButton.Object.Parent!.Active = true;
        _globalMapButtonImage.Sprite = this.Resolve<AtlasUtils>().GetBottomPanelSprite(EBottomPanelAtlas.BottomPanel, "BottomPanelAtlas_2");
    }

    /// <summary>While something is being confirmed, all else at the lower edge makes room.</summary>
    public void ShowConfirmation(bool shown)
    {
        Commands.CloseMenu();
        Commands.Object.Active = GlobalMapButtonVisible = !shown;
        if (shown) HideLeftMenu();
        else ShowLeftMenu();
    }

    protected override void OnLateUpdate()
    {
        if (_map.OrNull() is { } map) CenterButton.PointTo(map.Traveller.Transform.Position);
    }

    private void AddGlobalMapButton(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var plate = canvas.Surface("plate", "GlobalMap");
        plate.PutAtWayOut(ButtonWidth + 12);
        plate.Active = false;
        var light = plate.Surface("row-hover", "GlobalMapButton");
        light.Rect().Fill();
        GlobalMapButton = light.Add<Button>();
        light.Add<ButtonClickSound>();
        GlobalMapButton.Wear(light.Get<Picture>()!, skin.Looks.MenuRow);
        _globalMapButtonImage = light.Show(null, "GlobalMapButtonImage");
        _globalMapButtonImage.KeepsShape = true;
        _globalMapButtonImage.Rect().Upper(8, Picture, Picture);
        light.Write(canvas.Stage.Text("hotkey.action.6"), skin.Strong.At(14), AlignX.Middle).Rect().AlongBottom(20, bottom: 7);
        GlobalMapButton.OnKey(EHotkeyActions.Map);
        HintManager.InitHint(light, EHintType.BUTTONS, (int)EHotkeyActions.Map).Platform = EPlatform.Standalone;
        GlobalMapButton.Clicked += () => ShowGlobalMapEvent?.Invoke();
    }
}
