/*
 * Builds one row of a tournament list and fills it from a message. Build lays out the plate, the
 * picture and two labels once and leaves the row unselected. Initialize then writes a tournament
 * into those parts, while Select and Deselect only change what the button wears on the plate.
 * MedalOf is static, so the picture for a message can be had without a row.
 */
namespace Ostrel.Client.Social;

public sealed class TournamentListWidgetManager : SelectableWidgetManager<TournamentListWidget, TournamentInfoMessage>;

/// <summary>A tournament in the list: the medal says how strong its heroes are.</summary>
public sealed class TournamentListWidget : Component, ISelectableWidget<TournamentInfoMessage>
{
    /// <summary>
    /// Left is where the text starts: the medal is inset by 12 and 40 wide, so 62 leaves a gap of
    /// 10 beside it.
    /// </summary>
    private const float Height = 58, MedalSize = 40, Left = 62;

    private Picture _plate = null!, _image = null!;
    private Label _name = null!, _levels = null!;

    public int Id { get; private set; }
    public Button SelectableButton { get; private set; } = null!;

    public static TournamentListWidget Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Add<LayoutItem>().PreferredHeight = Height;
        var widget = on.Add<TournamentListWidget>();
        widget._plate = on.Add<Picture>();
        widget.SelectableButton = on.Add<Button>();
        on.Add<ButtonClickSound>();
        widget._image = on.Show(null, "Image");
        widget._image.Rect().At(new(0, 0.5f), new(12, 0), MedalSize, MedalSize);
        widget._image.KeepsShape = true;
        widget._name = on.Write("", skin.Strong, name: "Name");
        widget._name.Rect().AlongTop(26, 6, Left, 10);
        widget._levels = on.Write("", skin.Body.At(13.5f).In(skin.Soft), name: "Levels");
        widget._levels.Rect().AlongBottom(22, 6, Left, 10);
        // Gives the button its first look. It has to come after _plate and SelectableButton are
        // set, because Wear uses both.
        widget.Deselect();
        return widget;
    }

    /// <summary>Platinum for the elite; else gold, silver or bronze by level.</summary>
    public static Sprite? MedalOf(Component on, TournamentInfoMessage info)
    {
        var atlases = on.Resolve<AtlasUtils>();
        // Only the value 1 counts as elite. Otherwise Maxlevel alone picks the picture, and
        // Minlevel plays no part.
        return info.Elite == 1 ? atlases.GetTournamentEliteImage() : atlases.GetTournamentImage(info.Maxlevel);
    }

    public void Initialize(TournamentInfoMessage data)
    {
        (Id, _image.Sprite, _name.Text) = (data.Id, MedalOf(this, data), data.Name ?? "");
        _levels.Text = $"{this.Text("dialogs.tournamentlist.levels")} {data.Minlevel}–{data.Maxlevel}";
    }

    public void Select() => SelectableButton.Wear(_plate, new(this.Skin().Looks.Row.Selected!));
    public void Deselect() => SelectableButton.Wear(_plate, this.Skin().Looks.Row);
}
