namespace Ostrel.Engine.Space;

/// <summary>
/// A mesh of a place. Its light is already in the colours, so it has no normals; alpha tells how a corner moves:
/// 128 stands still, above it sways in the wind, below it flickers as fire does.
/// </summary>
/// <param name="Clickable">Then the mesh has the name by which others look the thing up, and stands in its own place alone.</param>
/// <param name="TwoSided">Seen from behind as well: leaves, cloth.</param>
public sealed record PlaceMesh(MeshData Mesh, bool Clickable, bool TwoSided);

/// <summary>A finished picture, four bytes a pixel: red, green, blue, alpha; the upper row first.</summary>
public sealed record Painting(int Width, int Height, byte[] Pixels);

/// <summary>What the air looks like. Colours are linear; distances are metres from the eye.</summary>
/// <param name="Glow">How much bright spots bleed into their surroundings.</param>
/// <param name="LampStrength">0 by day, 1 when lamps are lit.</param>
public readonly record struct Mood(Vector3 Fog, float FogStart, float FogEnd, float Glow, float LampStrength, float Exposure);

/// <summary>A light with a halo. Its light is baked; only the halo flickers.</summary>
/// <param name="Fire">Burns all day.</param>
public readonly record struct Lamp(Vector3 Position, Vector3 Colour, float Reach = 9, bool Fire = false, float Halo = 1.2f);

public readonly record struct Smoke(Vector3 From, Vector3 Drift, float Size, float Strength = 0.5f);

/// <summary>A soft glimmer in the air: dust in a sunbeam, or sparks that rise so many metres over a fire.</summary>
public readonly record struct Haze(Vector3 At, float Size, Vector3 Colour, float Strength, float Rise = 0);

/// <summary>A cell of a fighting ground, just above the ground.</summary>
public readonly record struct Cell(int Column, int Row, Vector3 Centre);

/// <summary>Where the name of a thing stands.</summary>
/// <param name="Name">A key; the name itself is a text of the game.</param>
/// <param name="Thing">The clickable mesh that it belongs to.</param>
public readonly record struct Caption(string Name, string Thing, Vector3 At);

/// <summary>A spot where a person stands in the place.</summary>
/// <param name="Name">The person's key; empty for a spot that any visitor may take.</param>
/// <param name="Heading">Degrees about the vertical; 0 looks along z, toward most cameras.</param>
/// <param name="Size">Above 1 where the camera is far away: people are drawn larger than life, or they would be lost.</param>
public readonly record struct Stand(string Name, Vector3 At, float Heading, float Size = 1);

/// <summary>A way between two things of a map. A traveller begins before the one and ends before the other.</summary>
public sealed record Road(string From, string To, Vector3[] Points);
