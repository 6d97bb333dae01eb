using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A clan's emblem: a sign on a pattern on a ground, each with its colour. All of it travels as one number.</summary>
public readonly record struct ClanIconData(int FrontImageIndex, int BackImageIndex, int FrontImageColorIndex, int BackImageColorIndex, int FonColorIndex)
{
    /// <summary>What a clan can choose from.</summary>
    public static readonly IReadOnlyList<Colour> Colors =
    [
        Colour.White, Colour.Black, new(0, 0.8f, 0), new(1, 0, 0), new(1, 235 / 255f, 4 / 255f), new(0, 0.4f, 1), new(0, 0, 0.6f), new(0.4f, 0.4f, 0), new(1, 0, 1),
    ];

    public ClanIconData(int code) : this(code & 127, code >> 7 & 127, code >> 14 & 31, code >> 19 & 31, code >> 24 & 31) { }

    public int IconCode => FrontImageIndex | BackImageIndex << 7 | FrontImageColorIndex << 14 | BackImageColorIndex << 19 | FonColorIndex << 24;

    public Colour FrontImageColor => ColourAt(FrontImageColorIndex);
    public Colour BackImageColor => ColourAt(BackImageColorIndex);
    public Colour FonColor => ColourAt(FonColorIndex);

    /// <summary>The colour with this number; the first one for a number without a colour.</summary>
    private static Colour ColourAt(int index) => Colors[index < Colors.Count ? index : 0];
}
