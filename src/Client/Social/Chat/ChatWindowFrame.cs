using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <summary>
/// Where the chat lies and how large it is, as the player has left it. It hangs on its upper left corner, counted from the lower left
/// one of the screen, and never leaves the screen.
/// </summary>
public sealed class ChatWindowFrame : Component
{
    private const float HeroPanel = 400, RightColumn = 264, Clock = 138, Edge = 16;
    private static readonly Vector2 FirstSize = new(725, 280);

    private GameSettings Settings => this.Resolve<GameSettings>();

    public void MoveBy(Vector2 pixels) => Put(this.Rect().AnchoredPosition + pixels / Scale, this.Rect().Size);

    /// <param name="sides">Which edges move: 1 right or up, -1 left or down, 0 neither.</param>
    public void ResizeBy(Vector2 pixels, Vector2 sides)
    {
        var (rect, least) = (this.Rect(), SystemConsts.MIN_CHAT_SIZE);
        var size = Vector2.Max(least, rect.Size + pixels / Scale * sides);
        var grown = size - rect.Size;
        Put(rect.AnchoredPosition + new Vector2(0, sides.Y > 0 ? grown.Y : 0), size);
    }

    public void Save()
    {
        Settings.ChatPosition = this.Rect().AnchoredPosition;
        SaveSize();
    }

    /// <summary>The place, too, if the player has chosen one: the upper edge may have moved.</summary>
    public void SaveSize()
    {
        if (Settings.ChatPosition is not null) Settings.ChatPosition = this.Rect().AnchoredPosition;
        Settings.ChatSize = this.Rect().Size;
    }

    /// <summary>Moves the chat back into the window, which may have become smaller.</summary>
    public void KeepOnScreen() => Put(this.Rect().AnchoredPosition, this.Rect().Size);

    protected override void OnStarted()
    {
        this.Rect().At(Vector2.Zero, Vector2.Zero, 0, 0).Pivot = Vector2.UnitY;
        var size = Vector2.Max(SystemConsts.MIN_CHAT_SIZE, Settings.ChatSize ?? FirstSize);
        Put(Settings.ChatPosition ?? FirstPlace(size), size);
    }

    /// <summary>
    /// The chat's place until the player moves it: in a fight below the clock, elsewhere over the roofs, between the hero's panel and what
    /// stands at the right edge.
    /// </summary>
    private Vector2 FirstPlace(Vector2 size)
    {
        var room = Object.Parent!.Rect().Size;
        if (this.Resolve<IUserData>().InCombat) return new(Edge, room.Y - Clock * room.X / Canvas.Width); // the panels count in widths, the chat in heights
        return new(MathF.Max(Edge, (HeroPanel + room.X - RightColumn - size.X) / 2), room.Y - Edge);
    }

    private float Scale => Canvas.Of(Object)?.Scale ?? 1;

    private void Put(Vector2 corner, Vector2 size)
    {
        var room = Object.Parent!.Rect().Size;
        if (Canvas.Of(Object) is null) return; // not placed yet
        size = Vector2.Min(size, room);
        (this.Rect().Size, this.Rect().AnchoredPosition) = (size, Vector2.Clamp(corner, new(0, size.Y), new(room.X - size.X, room.Y)));
    }
}

/// <summary>Moves the chat with whatever it stands on.</summary>
public sealed class ChatWindowMover : Component, IDragHandler, IPointerShaper
{
    public ChatWindowFrame ContainerTransform { get; set; } = null!;
    public PointerShape Shape => PointerShape.Move;

    void IDragHandler.OnDragStart(PointerEvent e) { }
    void IDragHandler.OnDrag(PointerEvent e) => ContainerTransform.MoveBy(e.Moved);
    void IDragHandler.OnDragEnd(PointerEvent e) => ContainerTransform.Save();
}

/// <summary>Gives the chat another size: at an edge or a corner.</summary>
public sealed class ChatResizer : Component, IDragHandler, IPointerShaper
{
    public ChatWindowFrame ContainerTransform { get; set; } = null!;

    /// <summary>See <see cref="ChatWindowFrame.ResizeBy"/>.</summary>
    public Vector2 Sides { get; set; }
    public PointerShape Shape => PointerShape.Move;

    void IDragHandler.OnDragStart(PointerEvent e) { }
    void IDragHandler.OnDrag(PointerEvent e) => ContainerTransform.ResizeBy(e.Moved, Sides);
    void IDragHandler.OnDragEnd(PointerEvent e) => ContainerTransform.SaveSize();
}
