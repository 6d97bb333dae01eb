using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// A number over a fighter that tells what he has lost or won. Losses rise, gains sink onto him, and both can be read until they are
/// gone. It stays with him when the camera moves.
/// </summary>
public sealed class LifeChangeDisplay : Component
{
    private const float Way = 150, UnitsPerSecond = 100, ShrinksBelow = 0.12f, JumpTime = 0.12f, Jump = 0.9f;

    private float _gone;

    public AbstractCharacter Character { get; set; } = null!;

    /// <summary>Shown with its minus, and without a plus.</summary>
    public int Value
    {
        get;
        set
        {
            field = value;
            Words.Text = value < 0 ? $"−{-value}" : value.ToString();
        }
    }

    public Label Words { get; set; } = null!;
    /// <summary>Several at once must not cover one another.</summary>
    public float Aside { get; set; }

    protected override void OnStarted() => Stand();

    protected override void OnFixedStep()
    {
        _gone = MathF.Min(1, _gone + UnitsPerSecond * Stage.Time.FixedStep / Way); // a long frame has many steps, and beyond the end it would stand on its head
        if (_gone >= 1) Object.Destroy();
    }

    protected override void OnLateUpdate() => Stand();

    private void Stand()
    {
        if (Camera.Main(Stage) is not { } camera) return;
        var (top, unit) = (camera.ToScreen(Character.Top), Object.Parent?.Transform.Scale.X ?? 1);
        var high = Value < 0 ? _gone : 1 - _gone;
        var from = Math.Min(top.Y, CombatInterfaceView.HighestFor(Way / 2, unit, camera));
        Transform.Position = new(top.X + Aside * unit, from + Way * high * unit, 0);
        // It jumps at the player for a moment, so that even a small loss is noticed. Letters with a dark rim turn black when they fade.
        Transform.LocalScale = new(MathF.Min(1, (1 - _gone) / ShrinksBelow) + Jump * MathF.Max(0, 1 - _gone * Way / UnitsPerSecond / JumpTime));
    }
}
