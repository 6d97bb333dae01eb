namespace Ostrel.ContentBuilder.Skin;

/// <summary>
/// One picture of the skin. With a margin it is a frame: its corners keep their shape while the rest stretches.
/// Width and height are those of the control; shadow and glow may reach over them, and find their room by themselves.
/// </summary>
sealed record SkinPiece(string Name, int Width, int Height, int Margin, Action<SKCanvas, SKRect> Draw);
