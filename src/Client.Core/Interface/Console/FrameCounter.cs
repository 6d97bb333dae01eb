/*
 * Counts frames and real time until at least half a second has passed, then writes the average to
 * the label on its own object and starts again.
 */
using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Frames a second, worked out twice a second: red below 10, yellow below 25.</summary>
internal sealed class FrameCounter : Component
{
    private const double UpdateInterval = 0.5;
    private double _since;
    private int _frames;

    protected override void OnUpdate()
    {
        _frames++;
        _since += Stage.Time.RealFrame;
        if (_since < UpdateInterval) return;
        // Divides by the time really passed, not the interval: 30 frames in 0.6 s give 50.
        var average = _frames / _since;
        var label = Object.Get<Label>()!;
        label.Text = string.Create(CultureInfo.InvariantCulture, $"FPS {average:0.0}");
        label.Style = label.Style.In(this.Skin().Tone(average < 10 ? "bad" : average < 25 ? "gold" : "good"));
        (_since, _frames) = (0, 0);
    }
}
