using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>The skins of bare bodies, one package for each race and gender. All bodies of a kind share theirs.</summary>
public sealed class CharacterDefaultMaterialsManager
{
    private readonly Dictionary<(ERaces Race, EGender Gender), AssetBundle?> _materials = [];

    [Dependency] public IAssetBundleReader Reader { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    public static string GetAssetBundleName(ERaces race, EGender gender) =>
        $"dfmaterials/defmat_{PlayerCharacter.GetRaceFolderName(race)}_{PlayerCharacter.GetGenderName(gender)}.assetbundle";

    public static string GetAssetName(ERaces race, EGender gender, string name) =>
        $"assets/assetbundlesources/default_materials/{PlayerCharacter.GetRaceFolderName(race)}/{PlayerCharacter.GetGenderName(gender)}/{name}.mat";

    /// <summary>Null when there is none of this name. A package that can't be read is not asked for again.</summary>
    public Material? LoadDefaultMaterial(ERaces race, EGender gender, string name)
    {
        if (!_materials.TryGetValue((race, gender), out var bundle))
            _materials[(race, gender)] = bundle = AssetBundle.Load(Reader, Log, GetAssetBundleName(race, gender));
        return bundle?.LoadAsset<Material>(GetAssetName(race, gender, name));
    }

    /// <summary>
    /// The material of a bare mesh such as "head_m_0003". Where there is none of its number, the next lower one serves.
    /// </summary>
    public Material? FindFor(string mesh, ERaces race, EGender gender)
    {
        if (mesh.Split('_') is not [var part, _, var number] || !int.TryParse(number, out var last)) return null;
        for (var digits = number; last >= 0; digits = $"0{last}")
        {
            if (LoadDefaultMaterial(race, gender, $"{part}_{digits}_diffuse") is { } material) return material;
            last--;
        }
        Log.Warning($"Material not loaded for : {mesh}");
        return null;
    }

    public void Clear()
    {
        foreach (var bundle in _materials.Values) bundle?.Dispose();
        _materials.Clear();
    }
}
