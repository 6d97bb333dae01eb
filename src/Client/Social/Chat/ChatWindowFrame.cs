using Ostrel.Client.Combat;
using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <summary>
/// Where the chat lies and how large it is, as the player left it. It hangs on its upper left corner, counted from the lower left
/// one of the screen, and never leaves the screen.
/// </summary>
public sealed class ChatWindowFrame : Component
{
    private const float Least = 0.4f; // of the width
    private const float HeroPanel = 400, PartyPanel = 264, Above = 16;
    private static readonly Vector2 FirstSize = new(725, 280), Left = new(18, 580);

    /// <summary>It lies over a large window, and had to leave its place for that.</summary>
    private bool _isOverWindow;

    private GameSettings Settings => this.Resolve<GameSettings>();

    /// <summary>The wider part of the window's width beside the chat, from 0 to 1. Beside a chat in the middle it reaches below it:
    /// in a strip nobody could be seen, and the camera would look past the end of the ground.</summary>
    public (float From, float To) Beside
    {
        get
        {
            var (room, left, right) = (Object.Parent!.Rect().Width, this.Rect().AnchoredPosition.X, this.Rect().AnchoredPosition.X + this.Rect().Width);
            return left > room - right ? (0, MathF.Max(left / room, Least)) : (MathF.Min(right / room, 1 - Least), 1);
        }
    }

    /// <summary>It lies elsewhere, or has another size.</summary>
    public event Action? Moved;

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

    /// <summary>The place only where it was the player's own: in a fight it may stand elsewhere.</summary>
    public void SaveSize()
    {
        if (Settings.ChatPosition is not null && Strip is null && !_isOverWindow) Settings.ChatPosition = this.Rect().AnchoredPosition;
        Settings.ChatSize = this.Rect().Size;
        Moved.Tell();
    }

    /// <summary>The window may have become smaller since.</summary>
    public void KeepOnScreen() => Put(this.Rect().AnchoredPosition, this.Rect().Size);

    protected override void OnStarted()
    {
        this.Rect().At(Vector2.Zero, Vector2.Zero, 0, 0).Pivot = Vector2.UnitY;
        GoToPlace();
    }

    protected override void OnUpdate()
    {
        if (_isOverWindow && !this.Resolve<OpenNow>().IsSceneCovered) GoToPlace();
    }

    /// <summary>Where the player has left it. Over a large window it stands at the lower edge: lists begin at the top.</summary>
    public void GoToPlace()
    {
        _isOverWindow = this.Resolve<OpenNow>().IsSceneCovered;
        var size = Vector2.Max(SystemConsts.MIN_CHAT_SIZE, Settings.ChatSize ?? FirstSize);
        var corner = Settings.ChatPosition ?? InTheSky(size) ?? Left;
        if (Strip is var (below, above))
        {
            size.Y = Math.Clamp(size.Y, SystemConsts.MIN_CHAT_SIZE.Y, MathF.Max(SystemConsts.MIN_CHAT_SIZE.Y, above - below));
            corner.Y = MathF.Min(MathF.Max(corner.Y, below + size.Y), MathF.Max(above, size.Y));
        }
        else if (_isOverWindow) corner.Y = size.Y;
        Put(corner, size);
        Moved.Tell();
    }

    /// <summary>Between the hero's panel and the party's, over the roofs: there it hides neither people nor doors. Null where it has no room, or a fight has its clock.</summary>
    private Vector2? InTheSky(Vector2 size)
    {
        var (room, free) = (Object.Parent!.Rect(), Object.Parent!.Rect().Width - HeroPanel - PartyPanel - size.X);
        return free < 0 || this.Resolve<IUserData>().InCombat ? null : new(HeroPanel + free / 2, room.Height - Above);
    }

    /// <summary>
    /// What has to be clicked leaves these heights free: in a fight between the clock and the panel where blows are chosen, before one above
    /// the list of fights, in the Hall of Banners above that of the clans. Null where the chat is in nobody's way.
    /// </summary>
    private (float Below, float Above)? Strip
    {
        get
        {
            const float clock = 138, blows = 346, firstRow = 196;
            var (room, unit) = (Object.Parent!.Rect(), Object.Parent!.Rect().Width / Canvas.Width); // the chat's canvas counts in heights
            if (this.Resolve<IUserData>().InCombat) return (blows * unit, room.Height - clock * unit);
            return Stage.Find<BaseEnterfightView>() is null && Stage.ResolveController<ClanListController>() is null ? null : (room.Height - firstRow * unit, room.Height);
        }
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
