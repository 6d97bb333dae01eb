using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Server;
using Ostrel.Tests.Social;

namespace Ostrel.Tests;

/// <summary>An evening of a real player, as it was saved in December 2026. It opens in every later game, with nothing lost.</summary>
public sealed class OldSaveTests
{
    private static readonly string Played = Path.Combine(AppContext.BaseDirectory, "played.json");

    [Fact]
    public void A_hero_of_old_goes_on_with_all_that_he_had()
    {
        var folder = Directory.CreateTempSubdirectory("ostrel-played-");
        try
        {
            var file = Path.Combine(folder.FullName, "world.json");
            File.Copy(Played, file);
            var village = new Village(file);
            var hero = Assert.Single(village.World.Heroes);
            Assert.Equal(("Tilda", 748, 160.6m), (hero.Login, hero.Experience, hero.Money.Talls));
            Assert.Null(village.World.Saves.Damage);
            Assert.DoesNotContain(village.Log, line => line.Contains("set aside", StringComparison.Ordinal));
        }
        finally { folder.Delete(recursive: true); }
    }

    [Fact]
    public void Every_note_of_old_is_known_and_keeps_all_that_it_holds()
    {
        var classes = typeof(World).Assembly.GetTypes().Where(type => type.GetCustomAttribute<SavedAttribute>() is not null)
            .ToDictionary(type => type.GetCustomAttribute<SavedAttribute>()!.Name);
        var saved = JsonNode.Parse(File.ReadAllText(Played))!;
        foreach (var (name, old) in saved["World"]!.AsObject().Concat(saved["Characters"]!.AsArray().SelectMany(hero => hero!["Notes"]!.AsObject())))
        {
            Assert.True(classes.TryGetValue(name, out var type), $"Nobody remembers \"{name}\" any more: its name stays for ever");
            var now = JsonSerializer.SerializeToNode(old.Deserialize(type!), type!);
            Assert.Empty(LostFrom(old, now, name));
        }
    }

    /// <summary>The paths of values that stood in the old text and don't in the new one. There may be more than before.</summary>
    private static IEnumerable<string> LostFrom(JsonNode? old, JsonNode? now, string path) => (old, now) switch
    {
        (JsonObject before, JsonObject after) => before.SelectMany(entry => LostFrom(entry.Value, after[entry.Key], $"{path}.{entry.Key}")),
        (JsonArray before, JsonArray after) when before.Count == after.Count => before.SelectMany((entry, i) => LostFrom(entry, after[i], $"{path}[{i}]")),
        _ => JsonNode.DeepEquals(old, now) ? [] : [$"{path} was {old?.ToJsonString()} and is {now?.ToJsonString() ?? "gone"}"],
    };
}
