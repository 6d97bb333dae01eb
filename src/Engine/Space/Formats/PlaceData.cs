namespace Ostrel.Engine.Space;

/// <summary>Everything the game needs to show a place, and nothing else.</summary>
public sealed record PlaceData(string Name, Eye Eye, Mood Mood)
{
    /// <summary>The part of the sky that <see cref="Sky"/> shows: degrees to either side of where the eye looks, and degrees above the horizon.</summary>
    public const float SkyHalfAngle = 50, SkyLowest = -11, SkyHighest = 32;

    public PlaceMesh[] Pieces { get; init; } = [];
    /// <summary>A grey tile of brush strokes that covers all pieces, repeated. Colours are doubled where it lies: its middle grey leaves them as they are.</summary>
    public Painting? Brush { get; init; }
    /// <summary>Covered once with <see cref="GroundPainting"/>, which has the light in it.</summary>
    public MeshData[] Ground { get; init; } = [];
    /// <summary>Its alpha tells where water flows.</summary>
    public Painting? GroundPainting { get; init; }
    /// <summary>For the inside of a bowl around the eye.</summary>
    public Painting? Sky { get; init; }
    public LightGrid Light { get; init; } = LightGrid.Even;
    public Lamp[] Lamps { get; init; } = [];
    public Smoke[] Smokes { get; init; } = [];
    public Haze[] Haze { get; init; } = [];
    public Cell[] Cells { get; init; } = [];
    public Caption[] Captions { get; init; } = [];
    public Stand[] Stands { get; init; } = [];
    public Road[] Roads { get; init; } = [];

    /// <summary>What is left to know of it once it has been handed to the graphics card: meshes and pictures take tens of megabytes.</summary>
    public PlaceData WithoutPictures() => this with { Pieces = [], Ground = [], Brush = null, GroundPainting = null, Sky = null };
}
