using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Strips of paper that rain on the winners. Each follows from its number and the time.</summary>
public sealed class Confetti : Component
{
    private const int Pieces = 64;
    private const float SecondsToFall = 5.5f, Sway = 26;

    private static readonly string[] Papers = ["crimson", "teal", "amber", "parchment"];
    private static readonly Vector2[] Sizes = [new(5, 16), new(7, 12), new(9, 22)];

    private readonly Picture[] _pieces = new Picture[Pieces];
    private float _time;

    protected override void OnCreated()
    {
        Object.Need<Canvas>(); // it changes in every frame
        for (var i = 0; i < Pieces; i++)
        {
            var piece = _pieces[i] = Object.Show(this.Skin()["white"], "Paper");
            (piece.KeepsShape, piece.Colour) = (false, this.Skin().Material(Papers[i % Papers.Length]).Light);
            piece.Rect().Around(Vector2.Zero, Vector2.Zero, Sizes[i % Sizes.Length].X, Sizes[i % Sizes.Length].Y);
        }
    }

    protected override void OnUpdate()
    {
        _time += Stage.Time.Frame;
        var room = this.Rect().Size;
        for (var i = 0; i < Pieces; i++)
        {
            var fallen = (_time / SecondsToFall * Chance(i, 0.37f, 0.8f, 1.3f) + Chance(i, 0.61f, 0, 1)) % 1;
            var turn = _time * Chance(i, 0.23f, 2, 5) + i;
            var piece = _pieces[i].Rect();
            piece.AnchoredPosition = new(room.X * Chance(i, 0.754f, 0, 1) + Sway * MathF.Sin(turn * 0.6f), room.Y * (1.05f - 1.1f * fallen));
            piece.LocalDegrees = new(0, 0, 360 * Chance(i, 0.91f, 0, 1) + 40 * MathF.Sin(turn * 0.7f));
            piece.LocalScale = new(0.3f + 0.7f * MathF.Abs(MathF.Cos(turn)), 1, 1); // now its face is seen, now its edge
        }
    }

    /// <summary>A number between two others, by chance, but always the same for the same piece.</summary>
    private static float Chance(int piece, float what, float from, float to)
    {
        var scattered = MathF.Sin(piece * 12.99f + what * 78.23f) * 43758.55f;
        return from + (to - from) * (scattered - MathF.Floor(scattered));
    }
}
