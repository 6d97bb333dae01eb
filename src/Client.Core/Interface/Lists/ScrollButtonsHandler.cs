using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Moves its scroll area a step up or down by buttons. What can't go further can't be pressed.</summary>
public sealed class ScrollButtonsHandler : Component
{
    private const float SCROLL_STEP = 0.1f;

    private ScrollArea _area = null!;

    public Button UpScrollButton { get; set; } = null!;
    public Button DownScrollButton { get; set; } = null!;

    /// <summary>In canvas units; a tenth of all without it.</summary>
    public float? Step { get; set; }

    protected override void OnStarted()
    {
        _area = Object.Get<ScrollArea>()!;
        _area.Moved += ShowEnds;
        UpScrollButton.Clicked += () => Move(-1);
        DownScrollButton.Clicked += () => Move(1);
        ShowEnds();
    }

    private void Move(int way)
    {
        _area.Stop();
        _area.Offset = new(_area.Offset.X, Math.Clamp(_area.Offset.Y + way * (Step ?? SCROLL_STEP * _area.Room.Y), 0, _area.Room.Y));
    }

    private void ShowEnds()
    {
        UpScrollButton.Usable = _area.Offset.Y > 0.5f;
        DownScrollButton.Usable = _area.Offset.Y < _area.Room.Y - 0.5f;
        UpScrollButton.Object.Active = DownScrollButton.Object.Active = _area.Room.Y > 0.5f;
    }
}
