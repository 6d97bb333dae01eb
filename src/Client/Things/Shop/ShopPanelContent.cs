namespace Ostrel.Client.Things;

/// <summary>A page of a shop: the keeper and a filter at the left, and what is on offer on paper beside them.</summary>
public class ShopPanelContent : BaseGridContentPanel<IThingTradeItem>
{
    protected const float RowHeight = 88;

    private const float Side = BaseThingFilterPanel<IThingTradeItem>.Width;

    public ShopThingFilterPanel ThingContentFilter { get; private set; } = null!;
    public HouseKeeper Keeper { get; private set; } = null!;

    public static ShopPanelContent Build(SceneObject on) => Build<ShopPanelContent>(on, new(0, RowHeight), ShopThingItemRenderer.Build);

    public void InitializeFilter(int minLevel, int maxLevel, ERPGClass rpgClass) => ThingContentFilter.Initialize(minLevel, maxLevel, rpgClass);

    protected override string? GetEmptyContentString(bool contentFiltered) =>
        !contentFiltered ? NothingThere
        : ThingContentFilter.SearchInputField.Text != "" ? "messages.shop.emptypanelcontent.shop.filtered"
        : LevelOf(TabContent?.All ?? []) is { } level ? this.Text("messages.shop.emptypanelcontent.shop.later", level)
        : TabContent is { All: [_, ..] things } && things.All(IsForOtherClasses) ? "messages.shop.emptypanelcontent.shop.others"
        : "messages.shop.emptypanelcontent.shop.filtered";

    /// <summary>The level at which the hero can use the first of these things; null if he can use one now, or if none is for his class.</summary>
    private static int? LevelOf(IEnumerable<IThingTradeItem> things) =>
        things.Where(static thing => !IsForOtherClasses(thing)).ToArray() is [_, ..] own && own.All(static thing => ThingsHelper.IsLevelRequired(thing.CanUse)) ? own.Min(static thing => thing.Level) : null;

    private static bool IsForOtherClasses(IThingTradeItem thing) => ThingsHelper.IsRequired(thing.CanUse, ERequiredUseThingConditions.CLASS_REQUIRED);

    /// <summary>The key of the text for a shop without things.</summary>
    protected virtual string NothingThere => "messages.shop.emptypanelcontent.shop.not_filtered";

    protected static T Build<T>(SceneObject on, Vector2 itemSize, Func<SceneObject, ItemRenderer<IThingTradeItem>> row) where T : ShopPanelContent, new()
    {
        var panel = on.Add<T>();
        var side = on.Add("Side");
        side.Rect().AlongLeft(Side);
        panel.ThingContentFilter = side.Build("Filter", ShopThingFilterPanel.Build);
        panel.ThingContentFilter.Rect().AlongTop(340);
        panel.ContentFilter = panel.ThingContentFilter;
        panel.Keeper = side.Build("Keeper", HouseKeeper.Build);
        panel.Keeper.Rect().AlongBottom(130);
        panel.ContentGrid = on.PaperList(new Edges(Side + 20, 0, 0, 0), itemSize, row);
        panel.EmptyContentLetters = on.Skin().Letters("card-name");
        return panel;
    }
}

public static class PaperLists
{
    /// <summary>A list on a sheet of paper. The buttons to scroll it take room only when there is more than fits.</summary>
    /// <param name="itemSize">A width of 0 makes rows as wide as the paper.</param>
    public static Grid<T> PaperList<T>(this SceneObject on, Edges margins, Vector2 itemSize, Func<SceneObject, ItemRenderer<T>> row) where T : class
    {
        const float buttons = 32;
        var list = on.Add("List");
        list.Rect().Fill(margins);
        var (paper, inside) = (list.Surface("paper"), list.Add("Inside"));
        var grid = inside.Grid(itemSize, Vector2.Zero, row, withKeys: true);
        var area = grid.Object.Get<ScrollArea>()!;
        area.Moved += MakeRoom;
        MakeRoom();
        return grid;

        void MakeRoom()
        {
            var right = area.Room.Y > 0 ? buttons : 0;
            paper.Rect().Fill(new Edges(0, 0, right, 0));
            inside.Rect().Fill(new Edges(8, 7, right + 8, 7));
        }
    }
}
