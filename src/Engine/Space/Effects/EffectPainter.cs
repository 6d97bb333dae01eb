/*
 * Turns one part of an effect, at the effect's present age, into pictures for the brush. Paint
 * works out strength, share, ink and place, in that order, and picks the method for the part's
 * kind. Signs, ground pictures and lights go through Facing or Flat, which set the axes of a
 * picture, and then through Piece, which finds its cell on the sheet. The painter changes nothing
 * in the effect, so painting the same moment twice gives the same picture.
 */
namespace Ostrel.Engine.Space;

/// <summary>Paints one moment of an effect. Signs and lights are here, pieces and bands in files of their own.</summary>
internal readonly ref partial struct EffectPainter(SpaceBrush brush, EffectSheet sheet, Effect effect, WayBack way)
{
    /// <summary>Lies just above the ground, and above the cells of a fight.</summary>
    private const float AboveGround = 0.07f;

    public void Paint(in EffectPart part)
    {
        var strength = effect.StrengthOf(part);
        if (strength <= 0 && part.Kind is not (EffectKind.Burst or EffectKind.Stream)) return; // their pieces outlive them
        var share = effect.ShareOf(part);
        var ink = InkOf(part, share) * strength;
        var at = effect.PlaceOf(part.At) + part.Offset;
        // Only these kinds are drawn toward the eye; the others stay exactly at their place.
        if (part.Kind is EffectKind.Sign or EffectKind.Light or EffectKind.Rays or EffectKind.Burst or EffectKind.Stream) at = Nearer(at, part.Near);
        // Signs, ground pictures and lights get Way added here, the others use it in their own
        // manner or not at all. Tint and Shake have no case, since the effect applies them itself
        // in its late update.
        switch (part.Kind)
        {
            case EffectKind.Sign: PaintSigns(part, at + part.Way * share, share, ink); break;
            case EffectKind.Ground: Flat(part.Picture, at + part.Way * share, Between(part.Size, share), ink, TurnOf(part, 0)); break;
            case EffectKind.Light: PaintLight(part, at + part.Way * share, Between(part.Size, share), ink); break;
            case EffectKind.Burst or EffectKind.Stream: PaintPieces(part, at); break;
            case EffectKind.Rays: PaintRays(part, at, share, ink); break;
            case EffectKind.Coil: PaintCoil(part, at, share, ink); break;
            case EffectKind.Beam: PaintBeams(part, at, share, ink); break;
            case EffectKind.Bolt: PaintBolts(part, at, ink); break;
            case EffectKind.Tail: PaintTail(part, ink); break;
            case EffectKind.Dome: PaintDome(part, at, share, ink); break;
        }
    }

    private Ink InkOf(in EffectPart part, float share)
    {
        // The share may be that of the part or, for flying pieces, that of a single piece's life.
        var ink = Ink.Mix(part.First, part.Last, share);
        return part.Dyed == 0 ? ink : ink with { Colour = ink.Colour * effect.Dye };
    }

    private static float Between(Vector2 span, float share) => span.X + (span.Y - span.X) * share;

    private float Since(in EffectPart part) => effect.Age - part.From;

    /// <summary>
    /// Turn is in radians, Spin in turns a second. The number shifts the sway by one radian for
    /// each sign, so that neighbours don't lean in step.
    /// </summary>
    private float TurnOf(in EffectPart part, int number) =>
        part.Turn + part.Spin * MathF.Tau * Since(part) + part.Sway.X * MathF.Sin(part.Sway.Y * MathF.Tau * Since(part) + number);

    private void PaintSigns(in EffectPart part, Vector3 middle, float share, in Ink ink)
    {
        var size = Between(part.Size, share);
        // A lone sign stands in the middle itself: Far, Rise and Whirl have no effect on it.
        if (part.Count == 1)
        {
            Facing(part.Picture, middle, size, ink, TurnOf(part, 0), part.Tall);
            return;
        }
        var far = Between(part.Far, share);
        for (var i = 0; i < part.Count; i++)
        {
            // Those that climb would stand in one line like beads: two fifths of a turn scatter them.
            var (sin, cos) = MathF.SinCos(part.Seed + (part.Rise == 0 ? i * MathF.Tau / part.Count : i * 2.4f) + part.Whirl * MathF.Tau * Since(part));
            // Heights start at zero and stop one step short of Rise: five signs with Rise 1 stand
            // at 0, 0.2, 0.4, 0.6 and 0.8.
            Facing(part.Picture, middle + new Vector3(cos * far, part.Rise * i / part.Count, sin * far), size, ink, TurnOf(part, i), part.Tall);
        }
    }

    private void PaintLight(in EffectPart part, Vector3 at, float size, in Ink ink)
    {
        Facing(part.Picture, at, size, ink, 0, part.Tall);
        // The glow on the ground is the same picture, half as large again and at two fifths of the
        // strength. The light on figures comes from the effect's Shine instead.
        Flat(part.Picture, at with { Y = effect.Floor }, size * 1.5f, ink * 0.4f, 0);
    }

    /// <summary>
    /// Moves along the line of sight by a distance, not a share; a negative one leads away from the
    /// eye.
    /// </summary>
    private Vector3 Nearer(Vector3 at, float by) => at + Vector3.Normalize(brush.Lens.Eye - at) * by;

    private void Facing(int picture, Vector3 at, float size, in Ink ink, float turn, float tall = 1)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Vector3 right = brush.Lens.Right, up = brush.Lens.Up;
        // Large pictures come forward more, on top of the part's Near: one of size 2 by another
        // 0.6. Piece takes half axes, hence the halves.
        Piece(picture, Nearer(at, size * 0.3f), (right * cos + up * sin) * (size / 2), (up * cos - right * sin) * (size * tall / 2), ink);
    }

    private void Flat(int picture, Vector3 at, float size, in Ink ink, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn);
        at.Y += AboveGround;
        Piece(picture, at, new Vector3(cos, 0, sin) * (size / 2), new Vector3(sin, 0, -cos) * (size / 2), ink);
    }

    /// <summary>A picture stretched from one point to another, its upper end first.</summary>
    private void Stretched(int picture, Vector3 from, Vector3 to, float width, in Ink ink)
    {
        var along = (to - from) / 2;
        // The cross product keeps the width at right angles to both the stretch and the line of
        // sight, so the strip shows its broad side. It needs two different points; PaintPiece adds
        // a millimetre of height for a piece that hasn't moved yet.
        Piece(picture, from + along, Vector3.Normalize(Vector3.Cross(along, brush.Lens.Eye - from)) * (width / 2), along, ink);
    }

    private void Piece(int picture, Vector3 at, Vector3 right, Vector3 up, in Ink ink)
    {
        var corner = sheet.CornerOf(picture);
        brush.Piece(at, right, up, ink.Tint, corner, corner + sheet.Cell);
    }
}
