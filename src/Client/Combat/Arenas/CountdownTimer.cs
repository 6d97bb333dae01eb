namespace Ostrel.Client.Combat;

/// <summary>Minutes and seconds until something begins. It stays at 00:00.</summary>
public sealed class CountdownTimer : Component
{
    private const long Hurry = 30;

    private long _timeout, _remain = -1;

    public Label TimerText { get; set; } = null!;

    /// <summary>Whole seconds; 0 when it is over.</summary>
    public long SecondsLeft => Math.Max(0, (_timeout - this.Resolve<GameTime>().CurrentTimeMillis()) / 1000);

    /// <param name="waitTime">In milliseconds; without any there is nothing to show.</param>
    public void SetTime(long waitTime)
    {
        TimerText.Object.Active = waitTime > 0;
        (_timeout, _remain) = (this.Resolve<GameTime>().CurrentTimeMillis() + waitTime, -1);
        Show();
    }

    protected override void OnUpdate()
    {
        if (_timeout > 0) Show();
    }

    private void Show()
    {
        if (SecondsLeft == _remain) return;
        _remain = SecondsLeft;
        TimerText.Text = $"{_remain / 60:00}:{_remain % 60:00}";
        TimerText.Style = TimerText.Style.In(_remain < Hurry ? this.Skin().Bad : this.Skin().Gold);
    }
}
