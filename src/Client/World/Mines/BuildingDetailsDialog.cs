/*
 * Shows one building in a modal window. Build makes the empty window and keeps the parts that
 * change; InitializeDialog then fills them from the building, one row for each property. The
 * building's status decides what stands below: a button to build, a button to use the bonus, or a
 * text. Clicks go out through the two callbacks, which the owner of the dialog sets.
 */
using System.Globalization;

namespace Ostrel.Client.World;

/// <summary>One building: what it is good for, what it takes, and the button to build it or to use its help.</summary>
public sealed class BuildingDetailsDialog : BaseModalDialogWithCloseButton<Building>
{
    private const float Width = 480, Image = 110, ButtonWidth = 240;

    private Picture _image = null!;
    private Label _captionText = null!, _description = null!, _statusText = null!;
    private SceneObject _contentRoot = null!, _buttons = null!;
    /// <summary>
    /// Stays null when the building offers nothing to do, and MainButton is then null too.
    /// </summary>
    private Button? _main;
    /// <summary>
    /// The index of the next property row. It only counts up.
    /// </summary>
    private int _rows;

    public Action<Building>? BuildCallback { get; set; }
    public Action<int>? UseBonusCallback { get; set; }

    public static BuildingDetailsDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<BuildingDetailsDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window("").Grow();
        frame.Object.Rect().Middle(Width, 0);
        (dialog.CloseButton, dialog._captionText) = (frame.Close, frame.Title);
        var head = frame.Inside.Add("Head");
        head.Add<Row>().Spacing = skin.Space;
        dialog._image = head.Show(null, "Image");
        dialog._image.Object.Fix(Image);
        dialog._description = head.WriteLong("", skin.Body.In(skin.Soft), name: "Description");
        dialog._description.Object.Add<LayoutItem>().ShareOfWidth = 1;
        var paper = frame.Inside.Surface("paper", "Properties");
        paper.Add<Column>().Padding = new(14, 12);
        dialog._contentRoot = paper;
        dialog._statusText = frame.Inside.WriteLong("", skin.Strong.In(skin.Gold), AlignX.Middle, "StatusText");
        dialog._buttons = frame.Inside.Add("Buttons");
        dialog._buttons.Add<LayoutItem>().PreferredHeight = skin.ButtonHeight + 4;
        return dialog;
    }

    protected override Button? MainButton => _main;

    protected override bool IsAutoCloseDialog() => true;

    /// <summary>
    /// Adds rows without removing earlier ones, so it expects a dialog fresh from Build.
    /// </summary>
    protected override void InitializeDialog(Building building)
    {
        (_captionText.Text, _description.Text) = (building.Name ?? "", this.Text(building.Description ?? ""));
        _image.Sprite = this.Resolve<AtlasUtils>().GetBuildingItem(building.Clip);
        AddProperty("basetime", building.BaseTime);
        AddProperty("addtime", building.AddTime);
        AddProperty("crystal", building.Crystal);
        // Given as text, so a cost of 0 reads "0.00" and is not paled like a whole number of 0.
        // The invariant culture keeps the point on every system: 2.5 becomes "2.50".
        AddProperty("cost", building.Cost.ToString("0.00", CultureInfo.InvariantCulture));
        AddProperty("carpenter", building.Carpenter);
        AddProperty("bricklayer", building.Bricklayer);
        AddProperty("digger", building.Digger);
        AddProperty("level", building.Level);
        AddProperty("profinc", building.ProfessionIncrease);
        // The row is left out when no other building is needed, and marked as refused while the
        // status is below CanBuild.
        if (!string.IsNullOrEmpty(building.NeedBuildingName)) AddProperty("needbuilding", building.NeedBuildingName, refused: building.BuildingStatus < (int)EBuildingStatus.CanBuild);
        // In place of the button, why there is none.
        _statusText.Text = building.StatusText ?? "";
        // A standing building without a bonus shows neither text nor button.
        _statusText.Object.Active = building.BuildingStatus is not ((int)EBuildingStatus.CanBuild or (int)EBuildingStatus.Stands);
        _buttons.Active = false;
        // The callback is looked up at the click, so it may be set after the dialog is filled;
        // without one the click does nothing.
        if (building.BuildingStatus == (int)EBuildingStatus.CanBuild) AddButton("buildnow", () => BuildCallback?.Invoke(building));
        if (building is { BuildingStatus: (int)EBuildingStatus.Stands, HasBonus: true }) AddButton("usebonus", () => UseBonusCallback?.Invoke(building.BuildingType));
    }

    private void AddProperty(string name, int value) => AddProperty(name, $"{value}", isNothing: value == 0);

    /// <param name="isNothing">True for a value that is shown paler, because there is nothing to count.</param>
    private void AddProperty(string name, string value, bool refused = false, bool isNothing = false)
    {
        // The row is the parent of what Quality returns, so the opacity below pales name and value
        // together.
        var row = _contentRoot.Quality(_rows++, this.Text($"dialog.buildingdetail.{name}"), value, refused: refused).Object.Parent!;
        if (isNothing) row.Need<Group>().Opacity = 0.45f;
    }

    private void AddButton(string text, Action click)
    {
        // InitializeDialog has hidden this area, and only a button brings it back. At most one is
        // added, because a building has a single status.
        _buttons.Active = true;
        _main = _buttons.Button(this.Text($"dialog.buildingdetail.{text}"), Role.Primary, name: text);
        _main.Rect().Middle(ButtonWidth, this.Skin().ButtonHeight + 4);
        _main.Clicked += click;
    }
}
