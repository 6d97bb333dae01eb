using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A long list on paper, with a filter beside it.</summary>
public sealed class ShopPages : BaseTabSelectorPanelContentWindowController<EThingTabType>
{
    protected override ECanvasType CanvasType => ECanvasType.Shop;

    protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<BasePanelContentWindow>(nameof(ShopPages));

    protected override List<TabView> BuildControlTabs() => [.. Enumerable.Range(7, 8).Append(3).Append(4)
        .Select(tab => new TabView(tab, $"gui.tabs.thingtabs.tab{tab}", Stage.Resolve<AtlasUtils>().GetThingTabImage((EThingTabType)tab)))];

    protected override List<IPanelContentResolver<EThingTabType>> BuildPanelContentResolverList() => [new Page()];

    public static BasePanelContentWindow Build(SceneObject on)
    {
        var window = on.Add<BasePanelContentWindow>();
        on.PanelWindow(window);
        return window;
    }

    private sealed class Page : BasePanelContentResolver<EThingTabType>
    {
        protected override bool InternalActivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EThingTabType tab)
        {
            List<TableRow> things = [.. Tables.Read()["things"].Rows.Where(thing => thing["silver"] != "" && thing["hit_min"] != "" | thing["armour"] != "")];
            mainPanel.AddPanelContent(ShopPanel.Build).TabContent = new FilteredListWrapper<TableRow>(things);
            return true;
        }

        protected override bool InternalDeactivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EThingTabType next, bool willBeDestroyed)
        {
            mainPanel.ClearContent();
            return true;
        }
    }
}

public sealed class ShopPanel : BaseGridContentPanel<TableRow>
{
    public static ShopPanel Build(SceneObject on)
    {
        const float filter = 232, gap = 20, row = 88;
        var panel = on.Add<ShopPanel>();
        var side = on.Add("Filter");
        side.Rect().At(new(0, 1), Vector2.Zero, filter, 300);
        panel.ContentFilter = NameFilter.Build(side);
        var list = on.Add("List");
        list.Rect().Fill(new Edges(filter + gap, 0, 0, 0));
        var paper = list.Surface("paper");
        paper.Rect().Fill(new Edges(0, 0, 32, 0));
        var inside = list.Add("Inside");
        inside.Rect().Fill(new Edges(8, 7, 40, 7));
        panel.ContentGrid = inside.Grid(new(0, row), Vector2.Zero, ShopRow.Build, withKeys: true);
        panel.EmptyContentLetters = on.Skin().Letters("card-name");
        return panel;
    }

    protected override string? GetEmptyContentString(bool contentFiltered) => "messages.shop.emptypanelcontent.shop.filtered";
}

public sealed class NameFilter : BaseFilter<TableRow>
{
    private TextField _name = null!;
    private Toggle _allLevels = null!;

    public static NameFilter Build(SceneObject on)
    {
        const string texts = "messages.shop.thing_filter";
        var column = on.Add<Column>();
        column.Spacing = on.Skin().Gap;
        var filter = on.Add<NameFilter>();
        on.Write(on.Stage.Text($"{texts}.search_label"), on.Skin().Strong);
        filter._name = on.Field();
        filter._name.Object.Add<LayoutItem>().PreferredHeight = on.Skin().FieldHeight;
        filter._name.Changed += _ => filter.FireOnFilterChangeEvent();
        filter._allLevels = on.CheckBox(on.Stage.Text($"{texts}.all_levels"));
        filter._allLevels.Object.Add<LayoutItem>().PreferredHeight = on.Skin().RowHeight;
        filter._allLevels.IsOn = true;
        filter._allLevels.Changed += _ => filter.FireOnFilterChangeEvent();
        return filter;
    }

    public override bool IsItemValid(TableRow item) =>
        (_allLevels.IsOn || item.Int("level") <= 4) && item.Said("name", this.Resolve<GameSettings>().ClientLanguage).Contains(_name.Text, StringComparison.OrdinalIgnoreCase);
}

public sealed class ShopRow : ItemRenderer<TableRow>
{
    private InteractiveIcon _icon = null!;
    private Label _name = null!, _kind = null!, _classes = null!;
    private SceneObject _stripe = null!, _qualities = null!;
    private DialogPrice _price = null!;

    public static ShopRow Build(SceneObject on)
    {
        const float cell = 70, left = 94, price = 104, qualities = 196;
        var skin = on.Skin();
        var row = on.Add<ShopRow>();
        on.Add<Picture>().Colour = Colour.Clear;
        row._stripe = on.Spread("row-paper").Object;
        row._stripe.Rect().Fill();
        row._icon = on.Cell();
        row._icon.Rect().At(new(0, 0.5f), new(10, 0), cell, cell);
        row._name = Line("Name", skin.Letters("card-name").At(19), 9, 26);
        row._kind = Line("Kind", skin.Letters("card-body"), 35, 21);
        row._classes = Line("Classes", skin.Letters("card-body"), 56, 21);
        row._qualities = on.Add("Qualities");
        row._qualities.Rect().UpperRight(price + 22, 9, qualities, 60);
        row._qualities.Add<Column>();
        on.Write(on.Stage.Text("messages.shop.cost"), skin.Letters("card-body")).Rect().UpperRight(10, 9, price, 24);
        row._price = on.Build("Price", static one => one.Amount<DialogPrice>(one.Skin().Letters("card-value").At(18)));
        row._price.Rect().UpperRight(10, 38, price, 30);
        return row;

        Label Line(string name, TextStyle letters, float top, float height)
        {
            var line = on.Write("", letters, name: name);
            line.Rect().AlongTop(height, top, left, price + qualities + 40);
            return line;
        }
    }

    protected override void Show(TableRow? data)
    {
        Object.Active = data is not null;
        if (data is null) return;
        var language = this.Resolve<GameSettings>().ClientLanguage;
        var classes = data["classes"].Split('|', StringSplitOptions.RemoveEmptyEntries);
        var refused = classes.Length > 0 && !classes.Contains("4");
        _stripe.Active = data.Id % 2 == 1;
        _icon.DisplayThing(data.Key, data.Int("rarity"), refused ? 1 : 0);
        _name.Text = data.Said("name", language);
        _name.Style = _name.Style.In(this.Skin().RarityName(data.Int("rarity")));
        var kind = data["hit_min"] == "" ? "" : $"{this.Text("things.weapontype.one_hand")}, ";
        _kind.Text = $"{kind}{data["level"]} {this.Text("character.params.level")}";
        _classes.Text = classes.Length == 0 ? "" : $"{this.Text("character.params.class_label")}: {string.Join(", ", classes.Select(one => this.Text($"character.params.class.{one}")))}";
        _classes.Style = _classes.Style.In(refused ? this.Skin().Tone("refused") : this.Skin().Ink);
        _price.Initialize(ECurrencyType.Talls, data.Int("silver"), addHint: false);
        ShowQualities(data);
    }

    private void ShowQualities(TableRow data)
    {
        foreach (var old in _qualities.Children)
        {
            old.Active = false;
            old.Destroy();
        }
        var atlases = this.Resolve<AtlasUtils>();
        if (data["hit_min"] == "") _qualities.Quality(1, this.Text("things.armor.armor"), data["armour"], atlases.GetCharacterParam(ECharacterParamType.ARMOR));
        else
        {
            _qualities.Quality(1, this.Text("things.damage"), $"{data["hit_min"]}-{data["hit_max"]}", atlases.GetCharacterParam(ECharacterParamType.DAMAGE));
            _qualities.Quality(2, this.Text("things.range"), data["reach"], atlases.GetCharacterParam(ECharacterParamType.RANGE));
        }
    }
}
