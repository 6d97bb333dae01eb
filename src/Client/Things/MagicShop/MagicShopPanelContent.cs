/*
 * Puts the teacher on the left and the list of spells beside him. Build only creates the Keeper;
 * the resolver chooses whom it shows, after the page has been added.
 */
namespace Ostrel.Client.Things;

/// <summary>A page of spells that are taught, and the one who teaches them.</summary>
public sealed class MagicShopPanelContent : BaseGridContentPanel<ShopMagicContentResponseItemDTO>
{
    private const float Side = 186, RowHeight = 88;

    public HouseKeeper Keeper { get; private set; } = null!;

    public static MagicShopPanelContent Build(SceneObject on)
    {
        var panel = on.Add<MagicShopPanelContent>();
        panel.Keeper = on.Build("Keeper", HouseKeeper.BuildLarge);
        panel.Keeper.Rect().AlongLeft(Side);
        // The list starts 20 to the right of the Keeper's strip, at 206.
        panel.ContentGrid = on.PaperList(new Edges(Side + 20, 0, 0, 0), new(0, RowHeight), MagicShopItemRenderer.Build);
        panel.EmptyContentLetters = on.Skin().Letters("card-name");
        return panel;
    }

    protected override string? GetEmptyContentString(bool contentFiltered) => "messages.shop.emptypanelcontent.magic_shop";
}
