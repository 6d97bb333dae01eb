using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A tab with a picture, or else with its name.</summary>
public sealed class TabButton : Component
{
    private const float IconSize = 34, Height = 41, ChosenHeight = 45, WidthAlone = 116;

    private Picture _image = null!, _icon = null!;
    private LayoutItem _size = null!;

    /// <summary>Only tabs in a column have room for it below their picture.</summary>
    private Label? _name;

    /// <summary>Stands in place of a picture.</summary>
    private Label? _words;

    public Button Button { get; private set; } = null!;

    /// <summary>Which of the tabs it shows now.</summary>
    public int Index { get; private set; }

    internal static TabButton Build(SceneObject on)
    {
        var tab = on.Add<TabButton>();
        tab._image = on.Add<Picture>();
        tab.Button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        tab._icon = on.Show(null, "Icon");
        tab._icon.KeepsShape = true;
        tab._icon.Rect().Middle(IconSize, IconSize);
        tab._size = on.Add<LayoutItem>();
        (tab._size.PreferredWidth, tab._size.ShareOfWidth) = (0, 1);
        return tab;
    }

    /// <summary>For a column of tabs at the side of a window: a button with its name below the picture.</summary>
    public static TabButton BuildUpright(SceneObject on)
    {
        const float height = 74, icon = 36, margin = 7;
        var tab = Build(on);
        tab._icon.Rect().Upper(9, icon, icon);
        tab._name = on.Write("", on.Skin().Small.In(on.Skin().Soft), AlignX.Middle, "Name");
        tab._name.Rect().AlongBottom(20, 7, margin, margin);
        tab._size.MinimumHeight = height;
        return tab;
    }

    /// <summary>A tab without others beside it would otherwise be as wide as the window.</summary>
    internal void StandAlone() => (_size.PreferredWidth, _size.ShareOfWidth) = (WidthAlone, 0);

    internal void UpdateView(int index, TabView tab, bool selected)
    {
        Index = index;
        _icon.Sprite = tab.Image;
        _icon.Object.Active = tab.Image is not null;
        ShowWords(_name is null && tab.Image is null ? this.Text(tab.Name) : null);
        _size.PreferredHeight = selected ? ChosenHeight : Height;
        var looks = this.Skin().Looks;
        if (_name is null) Button.Wear(_image, selected ? looks.ChosenTab : looks.Tab);
        else
        {
            Button.Wear(_image, selected ? looks.ChosenTile : looks.Tile);
            _name.Text = this.Text(tab.Name);
        }
        var hint = HintManager.InitHint(Object, EHintType.BUTTONS, tab.HintId ?? 0);
        var isPictureOnly = _name is null && tab.Image is not null;
        (hint.Platform, hint.Enabled) = (EPlatform.Standalone, tab.HintId is not null || isPictureOnly);
        hint.DynamicHintShowCallback = tab.HintId is not null ? null : (_, at) => new SimpleTextHintProvider(Stage).ShowHint(at, Object, this.Text(tab.Name));
    }

    private void ShowWords(string? words)
    {
        if (words is null && _words is null) return;
        if (_words is null)
        {
            _words = Object.Write("", this.Skin().Strong.In(this.Skin().Soft), AlignX.Middle, "Words");
            _words.ReadsMarkup = false;
            _words.Rect().Fill(new Edges(8, 0));
        }
        (_words.Text, _words.Object.Active) = (words ?? "", words is not null);
    }
}
