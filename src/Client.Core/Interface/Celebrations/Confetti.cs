using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Paper that rains on the winners. Each piece follows from its number and the time.</summary>
public sealed class Confetti : Graphic
{
    private const int Pieces = 64;
    private const float SecondsToFall = 5.5f, Sway = 26, Size = 11;

    private static readonly string[] Papers = ["crimson", "teal", "amber", "parchment"];

    private float _time;

    protected override void OnCreated()
    {
        TakesInput = false;
        Object.Need<Canvas>(); // it changes in every frame
    }

    protected override void OnUpdate()
    {
        _time += Stage.Time.Frame;
        Redraw();
    }

    protected override void Paint(Painter painter)
    {
        for (var i = 0; i < Pieces; i++)
        {
            var fallen = (_time / SecondsToFall * Chance(i, 0.37f, 0.8f, 1.3f) + Chance(i, 0.61f, 0, 1)) % 1;
            var turn = _time * Chance(i, 0.23f, 2, 5) + i;
            var at = new Vector2(painter.Whole.Width * Chance(i, 0.754f, 0, 1) + Sway * MathF.Sin(turn * 0.6f), painter.Whole.Height * (1.05f - 1.1f * fallen));
            // It flutters: now its face is seen, now its edge.
            var half = Size / 2 * new Vector2(0.35f + 0.65f * MathF.Abs(MathF.Cos(turn)), 0.55f + 0.45f * MathF.Abs(MathF.Sin(turn * 0.7f)));
            painter.Fill(new(at.X - half.X, at.Y - half.Y, half.X * 2, half.Y * 2), this.Skin().Material(Papers[i % Papers.Length]).Light);
        }
    }

    /// <summary>A number between two others, by chance, but always the same for the same piece.</summary>
    private static float Chance(int piece, float what, float from, float to)
    {
        var scattered = MathF.Sin(piece * 12.99f + what * 78.23f) * 43758.55f;
        return from + (to - from) * (scattered - MathF.Floor(scattered));
    }
}
