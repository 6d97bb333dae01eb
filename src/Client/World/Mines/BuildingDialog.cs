/*
 * Shows a clan's buildings at a mine as a grid of plots, with a tab for each level. Build lays out
 * the window, then InitializeDialog keeps the list from the message and sets the tabs. Selecting a
 * tab calls ShowLevel, which refills the grid from the kept list, and a click on a BuildingItem
 * opens a BuildingDetailsDialog. The player's choice there comes back through callbacks and leaves
 * as BuildNowEvent or UseBonusEvent; this dialog sends no request itself.
 */
namespace Ostrel.Client.World;

/// <summary>What a clan has built at its mine, step by step, and what it can build next.</summary>
public sealed class BuildingDialog : BaseModalDialogWithCloseButton<ResourceBuildingsResponseMessage>
{
    private const int Slots = 16, Columns = 4;
    private const float Width = 900, Height = 628, TabHeight = 46, FreeSign = 44;

    private IReadOnlyList<Building> _buildings = [];
    private BuildingDetailsDialog? _buildingDetailsDialog;
    private TabPanel _tabPanel = null!;
    private SceneObject _contentRoot = null!;

    /// <summary>Raised with the building that the player wants to have built.</summary>
    public event Action<Building>? BuildNowEvent;

    /// <summary>The player asks a building for its help: the type of the building.</summary>
    public event Action<int>? UseBonusEvent;

    public static BuildingDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<BuildingDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window("");
        frame.Object.Rect().Middle(Width, Height);
        dialog.CloseButton = frame.Close;
        var tabs = frame.Inside.Add("TabPanel");
        tabs.Rect().AlongTop(TabHeight);
        tabs.Spread("tab-line").Rect().AlongBottom(2);
        var row = tabs.Add("Tabs").Add<Row>();
        row.Rect().Fill(new Edges(0, 0, 0, 1));
        (row.Spacing, row.AlignY, row.StretchesAcross) = (2, AlignY.Bottom, false);
        dialog._tabPanel = row.Object.Add<TabPanel>();
        dialog._tabPanel.SetTabNameText(frame.Title);
        frame.Title.NameBefore(on.Stage.Text($"location.caption.{on.Stage.Resolve<IUserData>().CurrentLocationId}"));
        dialog._contentRoot = frame.Inside.Add("Content");
        dialog._contentRoot.Rect().Fill(new Edges(0, TabHeight + skin.Space, 0, 0));
        var tiles = dialog._contentRoot.Add<Tiles>();
        tiles.Spacing = new(skin.Gap);
        // Four tiles and the three gaps between them share the width inside the margins: with a
        // margin of 24 and a gap of 12, (900 - 48 - 36) / 4 = 204.
        tiles.Tile = new((Width - 2 * skin.Wide - (Columns - 1) * skin.Gap) / Columns, BuildingItem.Height);
        return dialog;
    }

    public override void Close()
    {
        // The details are a separate dialog on the stage, so they are closed along with this one.
        // The field is null until a building has been clicked.
        _buildingDetailsDialog?.Close();
        base.Close();
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(ResourceBuildingsResponseMessage message)
    {
        _buildings = message.Buildings;
        // The highest level found sets the number of tabs. An empty list yields 0, which the clamp
        // raises to 1, so one tab of free plots remains.
        var levels = Math.Clamp(_buildings.Select(static building => building.Level).DefaultIfEmpty().Max(), 1, Limits.Levels);
        // Tab ids are the levels themselves, from 1. Subscribing before SetTabs lets a selection
        // made during that call reach ShowLevel.
        _tabPanel.OnTabSelected += tab => ShowLevel(tab.Id);
        _tabPanel.SetTabs([.. Enumerable.Range(1, levels).Select(level =>
            new TabView(level, $"dialogs.building.tab.{level}", this.Resolve<AtlasUtils>().GetBuildingTab(level)))], 0, 0);
    }

    /// <summary>Every building has its own plot; some are empty.</summary>
    private void ShowLevel(int level)
    {
        _contentRoot.Empty();
        for (var slot = 1; slot <= Slots; slot++)
        {
            // DialogOrder counts from 1, like slot. If two buildings share a level and an order,
            // the first in the list gets the plot.
            if (_buildings.FirstOrDefault(building => building.Level == level && building.DialogOrder == slot) is not { } building)
            {
                var free = _contentRoot.Surface("row", "empty");
                free.Need<Group>().Opacity = 0.35f;
                free.Show(this.Skin().Icon("signpost"), "Sign").Rect().Middle(FreeSign, FreeSign);
                continue;
            }
            var item = _contentRoot.Build("BuildingItem", BuildingItem.Build);
            item.Show(building);
            item.BuildingClickEvent += ShowDetails;
        }
    }

    private void ShowDetails(Building building)
    {
        _buildingDetailsDialog = Stage.Dialogs().Show<BuildingDetailsDialog, Building>(building);
        // The events are read when the callback runs, so listeners added after the dialog was
        // shown are reached too.
        _buildingDetailsDialog.BuildCallback = one => BuildNowEvent?.Invoke(one);
        _buildingDetailsDialog.UseBonusCallback = type => UseBonusEvent?.Invoke(type);
    }
}
