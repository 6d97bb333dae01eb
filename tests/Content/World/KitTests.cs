/*
 * The names in the world tables are compared here with the packages that the cookbook can make,
 * and a few built places are checked for what can be clicked. Table names are turned into package
 * names by PackagesOf and looked up in a set that is filled once. Other tests make or bake the
 * same thing twice and compare the bytes. The baking tests share a small yard, which is built anew
 * for each bake, with a wall that hides a box from the eye.
 */
using Ostrel.ContentBuilder;
using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Figures;
using Ostrel.ContentBuilder.Kit;
using Ostrel.ContentBuilder.Places;
using Ostrel.ContentBuilder.Tables;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Content.World;

public class KitTests
{
    static readonly HashSet<string> Packages = [.. Cookbook.Recipes.Select(recipe => recipe.Name)];

    /// <summary>Every figure and thing that a table names has its package.</summary>
    [Theory]
    [InlineData("people", "key")]
    [InlineData("monsters", "model")]
    [InlineData("things", "skin")]
    [InlineData("places", "key")]
    public void Whatever_the_world_names_can_be_shown(string table, string column)
    {
        // Stops, camps and roads are spots of a travel map; the heap is fought on the ruined court.
        var rows = WorldTables.Read()[table].Rows.Where(row => table != "places" || row["kind"] is not ("stop" or "camp" or "road" or "arena"));
        // An empty cell names nothing, so it is left out.
        var names = rows.Select(row => row[column]).Where(name => name != "");
        // A name counts as missing if even one of its packages is. Comparing with an empty list
        // makes the failure show these names.
        Assert.Equal([], names.Distinct().Where(name => !PackagesOf(table, name).All(Packages.Contains)));
    }

    /// <summary>
    /// The order of the cases matters. The saddle has to be caught before the slots, and whatever
    /// fits no slot with a folder is taken for a weapon with a left and a right package. Worn
    /// things need one package for each hero: "things/helms/helm_0041_man_orc" is folder, skin,
    /// gender and, for the head only, race.
    /// </summary>
    static IEnumerable<string> PackagesOf(string table, string name) => table switch
    {
        "people" or "monsters" => ["bots/" + name],
        "places" => ["locations/" + name],
        _ when name == "hound_saddle" => ["bots/" + name],
        _ when Outfitter.Slots.FirstOrDefault(slot => name.StartsWith(slot.Skins + "_")) is { Folder: { } folder } slot =>
            from hero in Hero.All select $"things/{folder}/{name}_{hero.Gender}{(slot.Part == "head" ? "_" + hero.Race : "")}",
        _ => [$"things/weapons/{name}_left", $"things/weapons/{name}_right"],
    };

    [Fact]
    public void The_starting_town_has_the_buildings_that_the_first_steps_look_for()
    {
        var town = TownScene.Build(Daylight.Noon);
        string[] clickable = [.. town.Models.Where(model => model.Clickable).Select(model => model.Name)];
        // Except leaves the wanted names that aren't clickable; further clickable things do no
        // harm.
        Assert.Equal([], new[] { "blacksmith", "magic_tower", "undergroundGate_l", "town_gate", "shop" }.Except(clickable));
        // Both lists are sorted, so order doesn't matter but number does: each clickable thing has
        // exactly one caption, and no caption stands without its thing.
        Assert.Equal(clickable.Order(), town.Captions.Select(caption => caption.Thing).Order());
    }

    [Fact]
    public void Whoever_clicks_on_the_note_on_the_throne_is_spoken_to()
    {
        // The "offers" cell is a list parted by "|", and the note is found in it as "candlewick@"
        // and the name of the model.
        var castle = WorldTables.Read()["places"].Rows.Single(row => row["key"] == "castle_back_soon");
        Assert.Contains(CastleHallScene.Build().Models, model => model.Clickable && castle["offers"].Split('|').Contains($"candlewick@{model.Name}"));
    }

    [Fact]
    public void Travel_maps_have_every_spot_of_the_table_under_its_number()
    {
        Assert.Equal(Enumerable.Range(0, 11).Select(i => $"{i}"), Spots(TravelMaps.Cellars()));
        Assert.Equal(Enumerable.Range(0, 15).Select(i => $"{i}"), Spots(TravelMaps.Ostrel()));

        // Sorting by number puts "10" after "9". A clickable model whose name isn't a number makes
        // int.Parse throw, which fails the test as well.
        static IEnumerable<string> Spots(Place map) => map.Models.Where(model => model.Clickable).Select(model => model.Name).OrderBy(int.Parse);
    }

    [Theory]
    [InlineData("things/helms/helm_0041_man_orc")]
    [InlineData("bots/wolf_grey")]
    public void The_same_sources_make_the_same_bytes(string name)
    {
        // Each call has its own writer and stream, so the second package can't lean on the first.
        byte[] Make()
        {
            var (writer, bytes) = (new PackageWriter(), new MemoryStream());
            Cookbook.Recipes.Single(recipe => recipe.Name == name).Make(writer, Quality.Draft);
            writer.Save(bytes);
            return bytes.ToArray();
        }
        Assert.Equal(Make(), Make());
    }

    static Place Yard()
    {
        var ground = new Ground { From = new(-3), To = new(3), Height = (_, _) => 0, Paint = (x, _) => new(new(0.4f + x * 0.05f, 0.5f, 0.3f)), PaintSize = 64, LightSize = 32 };
        var place = new Place { Eye = new(new(0, 2, 8), new(0, 1, 0), 36), Day = Daylight.Noon, Ground = ground };
        var wall = place.Add("wall", 1, clickable: true);
        // Twenty boxes to a row and twenty rows make a wall 4 wide and 3 high. The division i / 20
        // is of whole numbers and gives the row: box 45 is in row 2, place 5, at x = -0.9 and y =
        // 0.375.
        for (int i = 0; i < 400; i++) wall.Box(new(i % 20 * 0.2f - 1.9f, i / 20 * 0.15f + 0.075f, 0), new(0.2f, 0.15f, 0.4f), wall.Pick(Palette.Stone));
        // This box stands behind the wall as seen from the eye at z = 8, so baking has to drop it.
        place.Add("hidden", 2).Box(new(0, 1, -2), new(0.5f, 0.5f, 0.5f), Vector3.One);
        return place;
    }

    [Fact]
    public void A_place_keeps_only_what_its_eye_can_see()
    {
        var baked = PlaceBaker.Bake("yard", Yard(), 8);
        Assert.Equal(["wall"], baked.Pieces.Select(piece => piece.Mesh.Name));
        // A box has 12 triangles, so the wall starts with 4800. At least the 800 of its front must
        // stay, and at most two thirds, 3200, may.
        Assert.InRange(baked.Pieces[0].Mesh.Triangles.Length / 3, 800, 400 * 12 * 2 / 3); // the back of the wall is gone
    }

    [Fact]
    public void A_place_is_the_same_however_many_threads_bake_it() =>
        Assert.Equal(PlaceBaker.Bake("yard", Yard(), 8).ToBytes(), PlaceBaker.Bake("yard", Yard(), 8).ToBytes());
}
