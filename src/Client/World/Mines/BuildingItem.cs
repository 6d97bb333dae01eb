/*
 * Draws one building as a clickable tile whose tint, texts, bar and bonus icon follow from its
 * status. Build creates the parts once, and Show fills them from a Building and keeps it for the
 * click. BuildingDialog calls Show right after building the tile and listens to BuildingClickEvent
 * to open the details.
 */
namespace Ostrel.Client.World;

/// <summary>What has become of a building.</summary>
public enum EBuildingStatus { CanBuild = 4, Stands, IsBuilt }

/// <summary>A building on its plot: green when it can be built, blue while it is being built, red when it has to wait for others.</summary>
public sealed class BuildingItem : Component
{
    public const float Height = 108;
    private const float Image = 78, Left = 92;

    private static readonly Colour Green = Tint(19, 212, 0), Red = Tint(224, 0, 21), Blue = Tint(95, 103, 255);

    private Building _building = null!;
    private Picture _image = null!, _filter = null!, _help = null!;
    private Label _caption = null!, _status = null!;
    private ProgressBar _progress = null!;
    private Button _button = null!;

    public event Action<Building>? BuildingClickEvent;

    public static BuildingItem Build(SceneObject on)
    {
        var skin = on.Skin();
        var item = on.Add<BuildingItem>();
        item._button = on.Add<Button>();
        item._button.Wear(on.Add<Picture>(), skin.Looks.Row);
        on.Add<ButtonClickSound>();
        item._filter = on.Show(skin["white"], "Filter");
        item._filter.KeepsShape = false;
        item._filter.Rect().Fill(3);
        item._image = on.Show(null, "Image");
        item._image.Rect().At(new(0, 0.5f), new(9, 0), Image, Image);
        item._caption = on.WriteLong("", skin.Strong.At(15), name: "Caption");
        item._caption.Rect().Fill(new Edges(Left, 16, 8, 48));
        item._status = on.WriteLong("", skin.Small, name: "StatusText");
        item._status.Rect().AlongBottom(36, bottom: 12, left: Left, right: 8);
        item._help = on.Show(skin.Icon("handshake"), "Bonus");
        item._help.Rect().LowerRight(8, 8, 28, 28);
        item._progress = on.Bar(Liquid.Amber, name: "Progress");
        item._progress.Rect().AlongBottom(18, bottom: 14, left: Left, right: 12);
        return item;
    }

    public void Show(Building building)
    {
        _building = building;
        _image.Sprite = this.Resolve<AtlasUtils>().GetBuildingItem(building.Clip);
        (_caption.Text, _status.Text) = (building.Name ?? "", building.StatusText ?? "");
        var status = (EBuildingStatus)building.BuildingStatus;
        // Statuses 1 to 4 and 6 are tinted; 5 (Stands) is left plain, as is 0. IsBuilt means under
        // construction here: it gets the blue tint and the progress bar.
        _filter.Object.Active = status is > 0 and <= EBuildingStatus.CanBuild or EBuildingStatus.IsBuilt;
        _filter.Colour = status switch { EBuildingStatus.CanBuild => Green, EBuildingStatus.IsBuilt => Blue, _ => Red };
        if (status < EBuildingStatus.CanBuild) _image.Colour = new(0.55f, 0.55f, 0.6f, 0.8f);
        _progress.Object.Active = status == EBuildingStatus.IsBuilt;
        // The status text and the bar occupy the same strip at the bottom, so just one of them is
        // active.
        _status.Object.Active = status != EBuildingStatus.IsBuilt;
        _help.Object.Active = status == EBuildingStatus.Stands && building.HasBonus;
        // Without all three times there is no share to work out, and the bar is left as it was
        // built.
        if (building is not { StartTime: { } start, EndTime: { } end, CurrentTime: { } now }) return;
        // With start 100, end 300 and now 150 the share is 50 / 200 = 0.25, shown as 25%. A span
        // of zero or less gives 0 instead of a division by zero. The share is worked out once per
        // Show and does not advance by itself.
        var share = end > start ? (float)(now - start) / (end - start) : 0;
        _progress.Show(share, 1, $"{MathF.Round(share * 100)}%");
    }

    /// <summary>
    /// The field is read at the click, so the event carries the building last given to Show.
    /// </summary>
    protected override void OnCreated() => _button.Clicked += () => BuildingClickEvent?.Invoke(_building);

    private static Colour Tint(int red, int green, int blue) => new Colour(red / 255f, green / 255f, blue / 255f).Fade(0.16f);
}
