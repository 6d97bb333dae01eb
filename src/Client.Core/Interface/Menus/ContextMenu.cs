using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// A menu beside a thing or name, with what can be done with it. There is one at a time: it closes with the next click beside it, with Esc,
/// when another one opens, and when the list below it is scrolled. Arrows go up and down in it.
/// </summary>
public sealed class ContextMenu : Component, IKeyHandler, IResizeHandler
{
    private const float Width = 236, Rim = 5, HeadHeight = 37, ItemHeight = 42, IndicatorSize = 32, OverRim = 3;

    private IContextMenuResolver _resolver = null!;
    private IContextMenuData _contextData = null!;
    private SceneObject? _loadingIndicator;
    private Label _caption = null!;
    private SceneObject? _openedByKeys;
    private Picture _arrow = null!;
    private Vector2 _point;
    private bool _standsAbove;

    /// <summary>What the menu has been opened for.</summary>
    public IContextMenuData About => _contextData;

    private ModalDialogList Windows => this.Resolve<ModalDialogList>();

    /// <summary>Opens a menu beside an object of the interface, at the middle of its edge.</summary>
    /// <param name="contextData">What the resolver is to know of the object.</param>
    public static ContextMenu ShowContextMenu(SceneObject context, IContextMenuResolver resolver, object contextData, EContextMenuSide menuSide)
    {
        var rect = RectOf(context);
        return ShowContextMenu(context, resolver, contextData, menuSide,
            rect.ToWorld(rect.Size * (menuSide == EContextMenuSide.Top ? new Vector2(0.5f, 1) : new Vector2(0, 0.5f))));
    }

    /// <summary>Opens a menu at a point of the window, on the canvas of an object.</summary>
    public static ContextMenu ShowContextMenu(SceneObject context, IContextMenuResolver resolver, object contextData, EContextMenuSide menuSide, Vector2 point)
    {
        CloseContextMenu(context.Stage);
        RectOf(context);
        var canvas = RootCanvasOf(context);
        var menu = context.Stage.Prefabs().Make<ContextMenu>();
        (menu._resolver, menu._contextData) = (resolver, resolver.Convert(contextData));
        menu.Object.SetParent(canvas.Object);
        menu.Object.Add<Canvas>().Order = context.Stage.Canvases().GetOrderBelow(ECanvasType.Hint); // it may open over anything, the chat and Iskra too
        menu.PlaceAt(new(MathF.Round(point.X), MathF.Round(point.Y)), menuSide, canvas);
        menu.Windows.Menu = menu;
        menu.Fill();
        return menu;
    }

    public static void CloseContextMenu(Stage stage) => stage.Resolve<ModalDialogList>().Menu.OrNull()?.Close();

    public void Close()
    {
        if (Windows.Menu == this) Windows.Menu = null;
        Object.Get<ObjectDetacher>()?.ObjectTransform?.Object.Destroy(); // with it, or their canvas would wait for the arrow
        Object.Destroy();
    }

    internal static ContextMenu Build(SceneObject on)
    {
        on.Add<Picture>().Sprite = on.Skin()["menu"];
        on.Rect().Size = new(Width, 0);
        on.Add<Column>().Padding = new(Rim);
        on.Add<SizeFitter>().Height = Fit.Preferred;
        on.Add<WindowAutoclose>();
        var menu = on.Add<ContextMenu>();
        menu._caption = on.Write("", on.Skin().Heading, AlignX.Middle, "MenuCaptionText");
        menu._caption.Object.Add<LayoutItem>().PreferredHeight = HeadHeight;
        menu._caption.Object.Active = menu._caption.ReadsMarkup = false; // names of players stand here
        return menu;
    }

    /// <summary>
    /// Keeps the menu within the window, also when its items come later and make it higher. It never lies below the pointer, where the next
    /// click would choose something.
    /// </summary>
    void IResizeHandler.OnResized()
    {
        if (Canvas.Of(Object) is not { } canvas) return;
        if (_standsAbove && Transform.Position.Y + this.Rect().Height * canvas.Scale > Stage.Service<CanvasSystem>().WindowSize.Y) HangBelow(canvas.Scale);
        var (low, size, window) = (this.Rect().ToWorld(Vector2.Zero), this.Rect().Size * canvas.Scale, Stage.Service<CanvasSystem>().WindowSize);
        Transform.Position += new Vector3(Vector2.Clamp(low, Vector2.Zero, Vector2.Max(window - size, Vector2.Zero)) - low, 0);
    }

    protected override void OnEnabled()
    {
        if (Stage.Optional<PointerSystem>() is not { } pointer) return;
        _openedByKeys ??= pointer.Keys.Focused;
        pointer.Keys.Listen(this);
        pointer.Wheeled += OnWheeled;
    }

    protected override void OnDisabled()
    {
        if (Stage.Optional<PointerSystem>() is { } pointer) pointer.Wheeled -= OnWheeled;
    }

    private void OnWheeled(PointerEvent e)
    {
        if (!this.Rect().Contains(e.At)) Close();
    }

    protected override void OnDestroyed()
    {
        if (_resolver is IAsyncContextMenuResolver asks) asks.OnItemsReady -= ShowItems;
        if (Windows.Menu == this) Windows.Menu = null;
        if (Stage.Optional<PointerSystem>() is { } pointer) pointer.Keys.GiveBack(this);
    }

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Key: Key.Escape or Key.Up or Key.Down or Key.Enter or Key.PadEnter } pressed) return false;
        if (pressed.Key == Key.Escape) Close();
        else GoTo(pressed.Key == Key.Up ? -1 : 1);
        return true;
    }

    private void GoTo(int step) => Stage.Service<PointerSystem>().Keys.Step([.. Object.Children.Where(static child => child.Get<Button>() is not null)], step);

    private void Fill()
    {
        if (_resolver is ISyncContextMenuResolver knows) ShowItems(knows.GetItems(_contextData));
        if (_resolver is not IAsyncContextMenuResolver asks) return;
        _loadingIndicator = Object.Add("LoadingIndicator");
        _loadingIndicator.Add<LayoutItem>().PreferredHeight = ItemHeight;
        _loadingIndicator.LoadingIndicator(IndicatorSize);
        asks.OnItemsReady += ShowItems;
        asks.BeginGetItems(_contextData);
    }

    private void ShowItems(IReadOnlyList<ContextMenuItemDto> items)
    {
        _loadingIndicator.OrNull()?.Destroy();
        _loadingIndicator = null;
        _caption.Text = _resolver.GetMenuCaption(_contextData) ?? "";
        _caption.Object.Active = _caption.Text != "";
        foreach (var item in items) AddItem(item);
        if (_openedByKeys is not null && Object.Children.FirstOrDefault(static child => child.Get<Button>() is { Usable: true }) is { } first) Stage.Service<PointerSystem>().Keys.Focus(first);
    }

    private void AddItem(ContextMenuItemDto item)
    {
        const float icon = 28, left = 10, words = 50;
        var (button, _) = Object.Body(this.Skin().Looks.MenuRow, "MenuItem");
        button.Object.Add<LayoutItem>().PreferredHeight = ItemHeight;
        if (item.Icon is not null) button.Object.Show(item.Icon, "MenuIcon").Rect().At(new(0, 0.5f), new(left, 0), icon, icon);
        var name = button.Object.Write(item.Name, this.Skin().Body, name: "MenuName");
        name.ReadsMarkup = false;
        name.Rect().Fill(new Edges(item.Icon is null ? left : words, 0, left, 0));
        if (item.WhyNot is { } why)
        {
            (button.Usable, button.Object.Need<Group>().Opacity) = (false, 0.5f);
            button.Object.Explain(why);
        }
        button.Clicked += () =>
        {
            _resolver.DoContextMenuActionCallback(_contextData, item);
            Close();
        };
    }

    /// <summary>
    /// Above its object the menu stands in the middle. To the left it is hung so that it always fits: an object at two thirds of
    /// the window touches it at two thirds of its height.
    /// </summary>
    private void PlaceAt(Vector2 point, EContextMenuSide side, Canvas canvas)
    {
        var (scale, window) = (canvas.Scale, canvas.Stage.Service<CanvasSystem>().WindowSize);
        var arrow = _arrow = canvas.Object.Show(this.Skin()["menu-arrow"], "ContextMenuArrow");
        arrow.TakeOwnSize();
        Object.Add<ObjectDetacher>().ObjectTransform = arrow.Object.Transform;
        var length = arrow.Rect().Width;
        var up = _standsAbove = side == EContextMenuSide.Top;
        _point = point;
        arrow.Rect().Pivot = new(1, 0.5f);
        arrow.Transform.LocalDegrees = new(0, 0, up ? 270 : 0);
        arrow.Transform.Position = new(point, 0);
        var pivot = up ? new Vector2(0.5f, 0) : new(1, point.Y / window.Y);
        var at = point + (length - OverRim) * scale * (up ? Vector2.UnitY : -Vector2.UnitX);
        this.Rect().Pivot = pivot;
        Transform.Position = new(Math.Clamp(at.X, pivot.X * Width * scale, window.X - (1 - pivot.X) * Width * scale), at.Y, 0);
    }

    private void HangBelow(float scale)
    {
        _standsAbove = false;
        _arrow.Transform.LocalDegrees = new(0, 0, 90);
        this.Rect().Pivot = new(0.5f, 1);
        Transform.Position = new(Transform.Position.X, _point.Y - (_arrow.Rect().Width - OverRim) * scale, 0);
    }

    private static CanvasTransform RectOf(SceneObject context) =>
        context.Transform as CanvasTransform ?? throw new InvalidOperationException($"{context.Name} can't have a context menu: it has no rectangle.");

    private static Canvas RootCanvasOf(SceneObject context)
    {
        var root = context;
        while (root.Parent is { } above) root = above;
        return root.Get<Canvas>() ?? root.Children.FirstOrDefault()?.Get<Canvas>() ??
            throw new InvalidOperationException($"{context.Name} can't have a context menu: it lies on no canvas.");
    }
}
