using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A tab with a picture.</summary>
public sealed class TabButton : Component
{
    private const float IconSize = 34, Height = 41, ChosenHeight = 45;

    private Picture _image = null!, _icon = null!;
    private LayoutItem _size = null!;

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

    internal void UpdateView(int index, TabView tab, bool selected)
    {
        Index = index;
        _icon.Sprite = tab.Image;
        _icon.Object.Active = tab.Image is not null;
        _size.PreferredHeight = selected ? ChosenHeight : Height;
        Button.Wear(_image, selected ? this.Skin().Looks.ChosenTab : this.Skin().Looks.Tab);
        var hint = HintManager.InitHint(Object, EHintType.BUTTONS, tab.HintId ?? 0);
        (hint.Platform, hint.Enabled) = (EPlatform.Standalone, tab.HintId is not null);
    }
}
