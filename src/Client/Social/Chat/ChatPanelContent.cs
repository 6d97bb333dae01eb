namespace Ostrel.Client.Social;

/// <summary>
/// The lines of the chosen tab. The list stays with the newest line, unless the player reads further up: then nothing moves, and a button
/// tells how many are new. While the mouse moves over the lines they stand still, too, or a click would hit another name.
/// </summary>
public sealed class ChatPanelContent : Component
{
    private const float VeilHeight = 16, BarRoom = 18;
    private const double SecondsToClick = 1.5;

    private readonly Queue<ChatLine> _lines = [];
    private ChatContentHolder? _holder;
    private ScrollArea _area = null!;
    private Label _empty = null!, _newer = null!;
    private CanvasTransform _veil = null!;
    private float _room;
    private int _unread;
    private bool _isAtEnd = true, _standsStill;
    private Vector2 _mouse;
    private double _mouseMoved = double.MinValue;

    public event Action<BaseChatLink>? OnContentLinkClick;

    public static ChatPanelContent Build(SceneObject on)
    {
        var skin = on.Skin();
        var panel = on.Add<ChatPanelContent>();
        panel._area = on.Scroll();
        panel._area.Object.Parent!.Rect().Fill();
        var content = panel._area.Content!.Object;
        content.Add<Column>();
        content.Add<SizeFitter>().Height = Fit.Preferred;
        panel._area.Moved += panel.Follow;
        panel._veil = on.Shade("veil", 0.95f).AlongTop(VeilHeight, VeilHeight, right: BarRoom);
        panel._veil.LocalDegrees = new(0, 0, 180); // lines don't end in the middle of their letters
        panel._empty = on.WriteLong("", skin.Body.In(skin.Muted), AlignX.Middle, "Empty");
        panel._empty.AlignY = AlignY.Middle;
        panel._empty.Rect().Fill(new Edges(skin.Wide, 0));
        var newer = on.Button("", icon: skin["chevron-down"], letters: skin.Strong.At(14), name: "Newer");
        newer.Rect().LowerRight(BarRoom + 4, 2, 112, 26);
        newer.Clicked += panel.GoToEnd;
        panel._newer = newer.Caption();
        newer.Object.Active = false;
        return panel;
    }

    /// <param name="emptyText">The key of what is said while there are no lines.</param>
    public void SetChatContent(ChatContentHolder holder, string emptyText)
    {
        Leave();
        _holder = holder;
        _empty.Text = this.Text(emptyText);
        holder.MessageAddedEvent += AddNewest;
        holder.ContentClearedEvent += Clear;
        Clear();
        foreach (var line in holder.Content) Add(line);
        (_isAtEnd, _room) = (holder.CurrentScrollPosition <= 0, -1);
        Run(FollowOnce());
    }

    public void GoToEnd()
    {
        (_isAtEnd, _standsStill) = (true, false);
        _area.Stop();
        _area.Offset = _area.Room;
        ShowUnread(0);
    }

    /// <summary>After a window that has hidden the chat closes, the mouse counts as resting: it has moved for that window.</summary>
    protected override void OnEnabled()
    {
        if (Stage.Optional<PointerSystem>() is { } pointer) (_mouse, _mouseMoved) = (pointer.At, double.MinValue);
    }

    protected override void OnUpdate()
    {
        if (Stage.Optional<PointerSystem>() is not { } pointer) return;
        if (pointer.At != _mouse) (_mouse, _mouseMoved) = (pointer.At, Stage.Time.RealNow);
        if (!_standsStill || IsAimedAt) return;
        _standsStill = false;
        GoToEnd();
    }

    private bool IsAimedAt => Stage.Time.RealNow < _mouseMoved + SecondsToClick && this.Rect().Contains(_mouse);

    protected override void OnDestroyed() => Leave();

    private void Leave()
    {
        if (_holder is null) return;
        _holder.MessageAddedEvent -= AddNewest;
        _holder.ContentClearedEvent -= Clear;
    }

    private void Clear()
    {
        while (_lines.TryDequeue(out var line)) Remove(line);
        _empty.Object.Active = true;
        ShowUnread(0);
    }

    private void AddNewest()
    {
        while (_lines.Count >= _holder!.Content.Count) Remove(_lines.Dequeue());
        if (_holder.Content[^1].IsOwn) GoToEnd(); // the player sees what he has said
        Add(_holder.Content[^1]);
        if (!_isAtEnd) ShowUnread(_unread + 1);
    }

    private void Add(ChatContent content)
    {
        var line = _area.Content!.Object.Build("Line", on => ChatLine.Build(on, content));
        line.LinkClicked = link => OnContentLinkClick?.Invoke(link);
        _lines.Enqueue(line);
        _empty.Object.Active = false;
    }

    private static void Remove(ChatLine line)
    {
        line.Object.Active = false; // its place is free at once
        line.Object.Destroy();
    }

    /// <summary>The scroll area tells only of a new length, and two tabs can be equally long.</summary>
    private IEnumerator<Wait> FollowOnce()
    {
        yield return Wait.EndOfFrame;
        Follow();
    }

    /// <summary>Told when the player scrolls, and when there is another length to scroll.</summary>
    private void Follow()
    {
        var (room, isNew) = (_area.Room.Y, _room < 0);
        _veil.Object.Active = _area.Offset.Y > 1;
        if (room == _room)
        {
            if (_standsStill) return;
            _isAtEnd = room - _area.Offset.Y < 1;
            if (_holder is not null) _holder.CurrentScrollPosition = _isAtEnd ? 0 : _area.Position.Y;
            if (_isAtEnd) ShowUnread(0);
            return;
        }
        _room = room;
        if (_isAtEnd && !isNew && IsAimedAt) _standsStill = true;
        else if (_isAtEnd) _area.Offset = new(0, room);
        else if (isNew) _area.Position = new(0, _holder!.CurrentScrollPosition);
        else _holder!.CurrentScrollPosition = _area.Position.Y; // the same lines are further up now
    }

    private void ShowUnread(int count)
    {
        _unread = count;
        _newer.Object.GetAbove<Button>()!.Object.Active = count > 0;
        if (count > 0) _newer.Text = this.Text("gui.chat.newer", count);
    }
}
