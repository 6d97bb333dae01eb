/*
 * Turns a place into bytes and back. ToBytes and Read are mirror images: neither writes nor reads
 * field names, so a value is known only by its position and type. Whoever adds, removes or moves a
 * value in one must do the same in the other, and bytes written before such a change no longer
 * match. Read also refuses a place whose light grid doesn't fit its own size.
 */
namespace Ostrel.Engine.Space;

/// <summary>How a place lies in a file.</summary>
public static class PlaceFormat
{
    public static byte[] ToBytes(this PlaceData place)
    {
        var to = new ByteWriter();
        to.Put(place.Name); to.Put(place.Eye); to.Put(place.Mood);
        to.PutEach(place.Pieces, p => { to.Put(p.Mesh); to.Put(p.Clickable); to.Put(p.TwoSided); });
        to.PutEach(place.Ground, to.Put);
        to.PutMaybe(place.Brush, to.Put); to.PutMaybe(place.GroundPainting, to.Put); to.PutMaybe(place.Sky, to.Put);
        to.Put(place.Light.From); to.Put(place.Light.To); to.Put(place.Light.Columns); to.Put(place.Light.Rows); to.PutAll<Vector3>(place.Light.Light);
        to.PutEach(place.Lamps, l => { to.Put(l.Position); to.Put(l.Colour); to.Put(l.Reach); to.Put(l.Fire); to.Put(l.Halo); });
        // These go over as whole values, like Eye and Mood above, while lamps, captions, stands
        // and roads are taken apart field by field.
        to.PutAll<Smoke>(place.Smokes); to.PutAll<Haze>(place.Haze); to.PutAll<Cell>(place.Cells);
        to.PutEach(place.Captions, c => { to.Put(c.Name); to.Put(c.Thing); to.Put(c.At); });
        to.PutEach(place.Stands, s => { to.Put(s.Name); to.Put(s.At); to.Put(s.Heading); to.Put(s.Size); });
        to.PutEach(place.Roads, r => { to.Put(r.From); to.Put(r.To); to.PutAll<Vector3>(r.Points); });
        return to.ToArray();
    }

    public static PlaceData Read(byte[] bytes)
    {
        var from = new ByteReader(bytes);
        // C# evaluates constructor arguments from left to right and then the initializers from top
        // to bottom, so the order of this text is the order of reading. Moving a line here breaks
        // the match with ToBytes.
        var place = new PlaceData(from.TakeText(), from.Take<Eye>(), from.Take<Mood>())
        {
            Pieces = from.TakeEach(() => new PlaceMesh(from.TakeMesh(), from.Take<bool>(), from.Take<bool>())),
            Ground = from.TakeEach(from.TakeMesh),
            Brush = from.TakeMaybe(from.TakePicture), GroundPainting = from.TakeMaybe(from.TakePicture), Sky = from.TakeMaybe(from.TakePicture),
            Light = new(from.Take<Vector2>(), from.Take<Vector2>(), from.Take<int>(), from.Take<int>(), from.TakeAll<Vector3>()),
            Lamps = from.TakeEach(() => new Lamp(from.Take<Vector3>(), from.Take<Vector3>(), from.Take<float>(), from.Take<bool>(), from.Take<float>())),
            Smokes = from.TakeAll<Smoke>(), Haze = from.TakeAll<Haze>(), Cells = from.TakeAll<Cell>(),
            Captions = from.TakeEach(() => new Caption(from.TakeText(), from.TakeText(), from.Take<Vector3>())),
            Stands = from.TakeEach(() => new Stand(from.TakeText(), from.Take<Vector3>(), from.Take<float>(), from.Take<float>())),
            Roads = from.TakeEach(() => new Road(from.TakeText(), from.TakeText(), from.TakeAll<Vector3>())),
        };
        from.ExpectEnd();
        // A grid of 4 columns and 3 rows needs 12 * Sides vectors. An empty grid of 0 by 0 would
        // pass that test, so the length is also tested for zero.
        if (place.Light.Light.Length != place.Light.Columns * place.Light.Rows * LightGrid.Sides
            || place.Light.Light.Length == 0) throw new InvalidDataException($"The light of \"{place.Name}\" has gaps.");
        return place;
    }
}
