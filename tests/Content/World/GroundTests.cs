using Ostrel.ContentBuilder;
using Ostrel.ContentBuilder.Kit;
using Ostrel.ContentBuilder.Places;
using Ostrel.ContentBuilder.Tables;

namespace Ostrel.Tests.Content.World;

/// <summary>Fighting grounds, as the camera sees them in a fight. The gallery's "ground-NAME" shows the same to people.</summary>
public class GroundTests
{
    /// <summary>
    /// Metres from the camera to the middle of the picture, degrees below the horizon, and metres from the middle to the farthest fighter.
    /// </summary>
    private const float Away = 15, Tilt = 37, Behind = 2;

    public static TheoryData<string> Grounds => [.. from row in WorldTables.Read()["places"].Rows where row["blocked"] != "" select row["key"]];

    [Theory]
    [MemberData(nameof(Grounds))]
    public void Scenery_hides_neither_fighters_nor_their_cells(string ground)
    {
        var place = Cookbook.Recipes.OfType<PlaceRecipe>().Single(recipe => recipe.Name == "locations/" + ground).Build();
        var scenery = new RayScene(place.Models, lampStrength: 1);
        Vector3[] body = [.. from height in Steps(0.5f, 1.8f, 0.2f) from aside in Steps(-0.2f, 0.2f, 0.2f) select new Vector3(aside, height, 0)];
        Vector3[] floor =
        [
            .. from x in Steps(-0.72f, 0.72f, 0.24f) from z in Steps(-0.72f, 0.72f, 0.24f) where x * x + z * z < 0.65f select new Vector3(x, 0.03f, z),
        ];
        Assert.Equal([], place.Field!.Cells.SelectMany(Faults));

        IEnumerable<string> Faults(Engine.Space.Cell cell)
        {
            var name = $"column {cell.Column}, row {cell.Row}";
            if (Seen(body) < 0.9f) yield return $"{name}: one sees {Seen(body):0%} of whoever stands there";
            if (Seen(floor) < 0.4f) yield return $"{name}: one sees {Seen(floor):0%} of the cell";
            if (floor.Any(at => at.Length() < 0.5f && scenery.Blocked(cell.Centre + at + new Vector3(0, 0.4f, 0), Vector3.UnitY, 1.4f)))
                yield return $"{name}: something stands on it";

            // From the middle, and with the fighter at either side of the picture.
            float Seen(Vector3[] points) => Steps(-4, 4, 4).Min(aside => points.Count(at => IsSeen(cell.Centre + at, aside)) / (float)points.Length);

            bool IsSeen(Vector3 at, float aside)
            {
                var (sin, cos) = MathF.SinCos(Tilt * MathF.PI / 180);
                var way = cell.Centre + new Vector3(aside, sin * Away, cos * Away + Behind) - at;
                return !scenery.Blocked(at, Vector3.Normalize(way), way.Length());
            }
        }
    }

    private static IEnumerable<float> Steps(float from, float to, float step)
    {
        for (var i = 0; from + i * step < to + step / 2; i++) yield return from + i * step;
    }
}
