using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>Turns a built place into what the game shows: only what the player can see, with its light in the colours.</summary>
public static class PlaceBaker
{
    /// <summary>Metres of a square of scenery that is drawn at once when the camera moves.</summary>
    const float Tile = 10;
    const int Spots = 40;
    const float BreastHeight = 1.1f;

    /// <param name="rays">How many look around from each spot; a quick look needs a quarter of the usual.</param>
    public static PlaceData Bake(string name, Place place, int rays = 72)
    {
        var ground = place.Ground?.Mesh();
        var scene = new RayScene(ground == null ? place.Models : [.. place.Models, ground], place.Day.LampStrength);
        // On a map seen from far above the grain of fewer rays doesn't show.
        var baker = new Baker(scene, place.Day, place.Lamps) { Rays = place.Eye.Roam.Scale > 1 ? rays * 2 / 3 : rays };
        var view = new Outlook(place.Eye);
        float tile = place.Eye.Free ? Tile * place.Eye.Roam.Scale : 1e6f;
        return new PlaceData(name, place.Eye, new(place.Day.Fog, place.Day.FogStart, place.Day.FogEnd, place.Day.Glow, place.Day.LampStrength, place.Day.Exposure))
        {
            Pieces = MeshPacker.Pieces([.. place.Models.Select(m => Sight.Keep(m, scene, place.Eye)).Select(m => (m, baker.Colours(m)))], tile),
            Brush = BrushPainter.Picture(),
            Ground = ground == null ? [] : MeshPacker.Ground(Sight.Keep(ground, scene, place.Eye), tile * 2),
            GroundPainting = place.Ground is { } g ? new(g.PaintSize, g.PaintRows(view), g.Painting(baker, place.Day, view)) : null,
            Sky = place.Sky?.Picture(),
            Light = LightAtBreastHeight(place, baker),
            Lamps = [.. place.Lamps], Smokes = [.. place.Smokes], Haze = [.. place.Haze], Cells = place.Field == null ? [] : [.. place.Field.Cells],
            Captions = [.. place.Captions], Stands = [.. place.Stands], Roads = [.. place.Roads],
        };
    }

    static LightGrid LightAtBreastHeight(Place place, Baker baker)
    {
        // Figures walk near the player; the far land needs no light for them.
        var (from, to) = place.Ground is { } g ? (Vector2.Max(g.From, new(-24, -24)), Vector2.Min(g.To, new(24, 24))) : (new(-8, -8), new(8, 8));
        var light = new Vector3[Spots * Spots * LightGrid.Sides];
        var buried = new bool[Spots * Spots];
        Vector3[] sides = [Vector3.Normalize(new(0, 0.2f, 1)), Vector3.Normalize(new(-1, 0.2f, 0.3f)), Vector3.Normalize(new(1, 0.2f, 0.3f)), Vector3.UnitY];
        Parallel.For(0, Spots * Spots, i =>
        {
            var spot = from + (to - from) * new Vector2(i % Spots, i / Spots) / (Spots - 1);
            var at = new Vector3(spot.X, (place.Ground?.Height(spot.X, spot.Y) ?? 0) + BreastHeight, spot.Y);
            for (int side = 0; side < sides.Length; side++)
            {
                int number = i * sides.Length + side;
                buried[i] |= !baker.Gather(at, sides[side], (uint)number, out light[number]);
            }
        });
        BringOut(light, buried);
        return new(from, to, Spots, Spots, light);
    }

    /// <summary>Gives spots inside houses and barrels the light of their open neighbours, ring by ring: figures close beside them are lit by these, too.</summary>
    static void BringOut(Vector3[] light, bool[] buried)
    {
        while (buried.Contains(true) && buried.Contains(false))
        {
            var before = (bool[])buried.Clone();
            for (int i = 0; i < buried.Length; i++)
            {
                if (!before[i]) continue;
                int[] open = [.. Around(i).Where(other => !before[other])];
                if (open.Length == 0) continue;
                for (int side = 0; side < LightGrid.Sides; side++)
                {
                    var sum = Vector3.Zero;
                    foreach (int other in open) sum += light[other * LightGrid.Sides + side];
                    light[i * LightGrid.Sides + side] = sum / open.Length;
                }
                buried[i] = false;
            }
        }
    }

    static IEnumerable<int> Around(int i)
    {
        if (i % Spots > 0) yield return i - 1;
        if (i % Spots < Spots - 1) yield return i + 1;
        if (i >= Spots) yield return i - Spots;
        if (i < Spots * (Spots - 1)) yield return i + Spots;
    }
}
