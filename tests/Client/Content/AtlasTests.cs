/*
 * Checks how AtlasUtils finds pictures in atlas packages that the test writes itself. The
 * constructor starts a client, writes four atlases of 8 by 8 pixels and loads two tables through
 * the real AssetLoader. Static atlases name their own sprites, while dynamic ones hold a bare
 * texture that the rows of atlases_database cut up. Some tests add or delete a package later to
 * see what is remembered until the next scene.
 */
using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Engine.Packages;

namespace Ostrel.Tests.Content;

public sealed class AtlasTests : IDisposable
{
    private readonly TestClient _client = new();

    public AtlasTests()
    {
        _client.Start();
        Atlas("gui_currency_icons_atlas-1", ("tallIcon", [0, 0, 4, 4]), ("elementsCrysIcon", [4, 0, 4, 4]));
        Atlas("system_images_atlas-1", ("unknown", [0, 0, 4, 4]));
        Atlas("thing_atlas-3");
        Atlas("enchantment_icons_atlas-1");
        Table("atlases_database", """
            {"atlasType":1,"image":"sword","atlasName":"3","x":2,"y":0,"width":4,"height":3},
            {"atlasType":1,"image":"too_far","atlasName":"3","x":6,"y":0,"width":4,"height":3},
            {"atlasType":4,"image":"skill5","atlasName":"1","x":0,"y":0,"width":4,"height":3},
            {"atlasType":4,"image":"unknown","atlasName":"1","x":0,"y":0,"width":1,"height":1}
            """, _client.Get<AtlasesDatabase>());
        Table("icons", """{"id":"skill5","name":"skill5"}""", _client.Get<IconNamesDatabase>());
    }

    private AtlasUtils Atlases => _client.Get<AtlasUtils>();

    [Fact]
    public void Icons_lie_ready_in_a_static_atlas()
    {
        Assert.Equal("tallIcon", Atlases.GetCurrency(ECurrencyType.Talls)!.Name);
        Assert.Same(Atlases.GetCurrency(ECurrencyType.ClanCrystal), Atlases.GetCurrency(ECurrencyType.Crystalls));
        // This lookup answers null for an icon it lacks, where others fall back to the picture
        // called unknown.
        Assert.Null(Atlases.GetToPanelCurrency(ECurrencyType.Crystalls));
    }

    [Fact]
    public void Things_are_cut_from_a_dynamic_atlas_counted_from_its_lower_edge()
    {
        var sword = Atlases.GetThingSprite("sword")!;
        // The table counts y from the lower edge, the sprite from the upper: 8 - 0 - 3 = 5.
        Assert.Equal((2, 5, 4, 3), (sword.Parts[0].X, sword.Parts[0].Y, sword.Parts[0].Width, sword.Parts[0].Height));
        Assert.Null(Atlases.GetThingSprite("nothing"));
        // The row starts at x 6 and is 4 wide, so it would end at 10 in a picture 8 wide.
        Assert.Null(Atlases.GetThingSprite("too_far"));
        _client.ExpectError("Error create sprite too_far from atlas thing_atlas-3");
    }

    [Fact]
    public void What_is_missing_is_shown_as_unknown_and_named_in_the_log()
    {
        Assert.Equal("unknown", Atlases.GetNpcAvatar("nobody")!.Name);
        // The 7 ends up in the sprite name item7. No such atlas was written, so the fallback steps
        // in and a warning names what was sought.
        Assert.Equal("unknown", Atlases.GetQuickButtonSprite(EQuickButtonType.QUICK_SLOT, 5, 7)!.Name);
        Assert.Contains("Warning: Sprite with name \"item7\" not found in atlas COMBAT_ICONS_ATLAS", _client.Log);
        Assert.Equal("skill5", Atlases.GetStateSprite(EStateType.Aura, 5)!.Name);
        Assert.Equal("unknown", Atlases.GetStateSprite(EStateType.Aura, 6)!.Name);
    }

    [Fact]
    public void A_new_scene_closes_the_atlases_and_looks_again_for_missing_ones()
    {
        var icon = Atlases.GetCurrency(ECurrencyType.Talls);
        Assert.Null(Atlases.GetRaceIcon(EGender.FEMALE, ERaces.RACE_ELF));
        Atlas("races_and_classes_atlass", ("race_12_w", [0, 0, 4, 4]));
        // The miss is remembered: though the package now lies on the disk, the answer stays null
        // until the scene changes.
        Assert.Null(Atlases.GetRaceIcon(EGender.FEMALE, ERaces.RACE_ELF));

        _client.Get<SceneWorkFlow>().LoadScene(ETarvoScene.Launch);
        _client.Turn();
        // Sprites of the old scene are dead after the turn, so a caller has to ask again instead
        // of keeping them.
        Assert.False(icon.IsAlive());
        Assert.True(Atlases.GetCurrency(ECurrencyType.Talls).IsAlive());
        Assert.Equal("race_12_w", Atlases.GetRaceIcon(EGender.FEMALE, ERaces.RACE_ELF)!.Name);
    }

    [Fact]
    public void An_atlas_whose_file_is_gone_still_has_its_pictures_after_memory_was_cleared()
    {
        var picture = Atlases.GetCurrency(ECurrencyType.Talls)!.Parts[0].Texture;
        File.Delete(PathOf("atlases/gui_currency_icons_atlas-1"));
        GC.Collect();
        // The last of 8 rows, 8 pixels of 4 bytes, must be readable without the file.
        Assert.Equal(8 * 4, picture.Row(7).Length);
    }

    public void Dispose() => _client.Dispose();

    private void Atlas(string name, params (string Name, int[] Rect)[] sprites) => TestContent.WritePackage(PathOf($"atlases/{name}"), to =>
    {
        to.AddFile($"{name}@1", PictureFile.Write(8, 8, new byte[8 * 8 * 4]));
        // Without sprites the package holds a texture under the atlas's own name, which is what a
        // dynamic atlas is cut from.
        if (sprites.Length == 0) to.Add(new Asset(name, AssetType.Texture, name) { Scales = [1] });
        foreach (var sprite in sprites) to.Add(new Asset(sprite.Name, AssetType.Sprite, name) { Scales = [1], Rect = sprite.Rect });
    });

    private void Table(string name, string rows, IDatabaseInitializator table)
    {
        // Two dollar signs keep single braces literal, so the rows land in Lines as plain JSON.
        TestContent.WritePackage(PathOf(name), to => to.Add(name, AssetType.Table, System.Text.Encoding.UTF8.GetBytes($$"""{"Lines":[{{rows}}]}""")));
        var data = new AssetData($"{name}.assetbundle", EAssetType.Asset, name);
        var batch = _client.Get<AssetLoader>().LoadAssets([data], null);
        // The table is read from data in the next step, so the client has to turn until the batch
        // has filled it.
        _client.Until(() => batch.IsOver);
        table.InitializeDatabase(data);
    }

    private string PathOf(string name) => Path.Combine(_client.Settings.DataFolder, $"files/{name}.assetbundle");
}
