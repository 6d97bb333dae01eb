using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// Makes a fighting ground of the server's map: which cells there are, and in which place they lie. Those who fight are read ahead, so
/// that they stand there when the curtain rises.
/// </summary>
public sealed class CombatLocationLoadController : ILocationLoadController
{
    private LocationMap _map = new();

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public CharacterPackages Packages { get; init; } = null!;
    [Dependency] public EffectTemplates Effects { get; init; } = null!;

    public void OnDestroy() { }

    public IReadOnlyList<AssetData> GetAssetDataToLoad(LocationMap map)
    {
        _map = map;
        var fighters = map.MapElements.Where(element => element.Fighter == 1).ToArray();
        Packages.Load(fighters.SelectMany(PackagesOf), EPriority.HIGH);
        return
        [
            .. map.MapElements.Where(element => element is { IsTarvoElement: true, Fighter: 0, Path: not null })
                .Select(element => new AssetData(StringUtils.NormalizeAssetName(element.Path!), EAssetType.SceneObject)),
        ];
    }

    public void AssetDataLoaded(AssetLoadResults results)
    {
        if (results.Assets.Select(asset => asset.GetMainAsset<PlaceData>()).FirstOrDefault(place => place is not null) is not { } place)
        {
            Stage.Log.Error($"Root asset is null in map {UserData.MapId}");
            return;
        }
        if (place.Cells.Length == 0) throw new InvalidMapException($"Nobody can fight in {place.Name}");
        var field = FightField.Build(Stage, place, _map.Size, Passable());
        Stage.Location<CombatLocationView>()!.SetField(field);
        Effects.PreloadCommon(() => field.Grid.Sheet = Effects.Pictures);
        Stage.ResolveController<CombatController>()!.SceneLoaded(field, _map);
    }

    /// <summary>False: the loading screen stays until the fighters have come in messages, see <see cref="CombatController"/>.</summary>
    public bool AfterLocationLoaded() => false;

    /// <summary>What the figure of a fighter is made of.</summary>
    private static IEnumerable<string> PackagesOf(MapElement fighter)
    {
        if (fighter.IsBot == 1 || fighter.Race == 0) return [AssetOfBot(fighter.Path)];
        var (race, gender) = ((ERaces)fighter.Race, (EGender)fighter.Gender);
        if (!Enum.IsDefined(race) || !Enum.IsDefined(gender)) return [];
        return [PlayerCharacter.GetCharacterBase(race, gender), .. ESlots.VisualSlots.Select(slot => PlayerCharacter.GetDefaultBodyPart(race, gender, slot)).OfType<string>()];
    }

    /// <summary>The package with a monster's figure.</summary>
    public static string AssetOfBot(string? model) => $"bots/{StringUtils.NormalizeAssetName(model ?? "")}.assetbundle";

    private OffsetCoord[] Passable()
    {
        var passable = _map.GetPassableElementId();
        return [.. _map.MapParts.Where(part => part.ElementId == passable).Select(part => OffsetCoord.createByServerCoords(part.X, part.Y))];
    }
}
