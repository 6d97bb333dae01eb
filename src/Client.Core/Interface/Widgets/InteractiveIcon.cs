using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A thing, spell or skill in its frame: with a counter, a colour for its rarity, and red glass over what can't be used.</summary>
public sealed class InteractiveIcon : Component
{
    private SingleImageLoader? _singleImageLoader;
    private bool _interactable = true;

    /// <summary>The whole icon.</summary>
    public Button Button { get; internal set; } = null!;

    /// <summary>The floor and frame of the cell.</summary>
    public Picture Background { get; internal set; } = null!;
    public Picture IconImage { get; internal set; } = null!;

    /// <summary>The enamel in the frame, for rarities.</summary>
    public Picture FrameImage { get; internal set; } = null!;
    public Label CounterText { get; internal set; } = null!;

    internal SceneObject Glass { get; set; } = null!;
    internal SceneObject Selection { get; set; } = null!;

    /// <summary>What the icon stands for.</summary>
    public int Id { get; set; }

    /// <summary>Told the icon's id. Without it a click goes to the row in which the icon stands.</summary>
    public Action<int>? ButtonClickEvent
    {
        get;
        set
        {
            if (field is null && value is not null) Button.Clicked += Click;
            if (field is not null && value is null) Button.Clicked -= Click;
            field = value;
        }
    }

    public bool IsSelected => Selection.Active;

    /// <summary>Without a picture the cell is empty.</summary>
    public void SetIcon(Sprite? icon)
    {
        _singleImageLoader?.Dispose();
        ShowIcon(icon);
    }

    /// <summary>From 1, common, to 9, quest; 0 for none.</summary>
    public void SetFrameColor(int rarity) => SetFrameColor(rarity > 0 ? this.Skin().Rarity(rarity) : null);

    public void SetFrameColor(Colour? colour)
    {
        FrameImage.Object.Active = colour is not null;
        FrameImage.Colour = colour ?? Colour.White;
    }

    /// <summary>A frame of another kind than that of rarities.</summary>
    public void SetFrameImage(Sprite? frame)
    {
        SetFrameColor(Colour.White);
        FrameImage.Sprite = frame;
    }

    /// <summary>A click counts only while this is on. It does not look any different.</summary>
    public void SetInteractable(bool value) => _interactable = value;

    /// <summary>Whether the hero lacks something to use it.</summary>
    public void SetRefused(bool refused) => Glass.Active = refused;

    /// <summary>Shows how many there are. One is shown only when it is forced, nothing never.</summary>
    public void SetCounter(int? value, bool forceShow = false) =>
        SetCounterAsText(value is { } count && (count is not (0 or 1) || forceShow && count > 0) ? count.ToString(CultureInfo.InvariantCulture) : null);

    public void SetCounterAsText(string? value)
    {
        const float margins = 10, least = 18;
        CounterText.Object.Parent!.Active = !string.IsNullOrEmpty(value);
        CounterText.Text = value ?? "";
        CounterText.Object.Parent.Rect().Width = Math.Max(least, CounterText.OwnSize.X + margins);
    }

    public void SetSelection() => Selection.Active = true;
    public void ClearSelection() => Selection.Active = false;

    /// <summary>Shows the picture of a thing as soon as it is there.</summary>
    public void LoadThingImage(string spriteName, Action? afterSuccessLoaded = null, bool isGift = false)
    {
        SetIcon(null);
        _singleImageLoader = new SingleImageLoader(IconImage);
        if (isGift) _singleImageLoader.LoadGiftImage(spriteName, Loaded);
        else _singleImageLoader.LoadThingImage(spriteName, Loaded);

        void Loaded()
        {
            ShowIcon(IconImage.Sprite);
            afterSuccessLoaded?.Invoke();
        }
    }

    /// <param name="canUse">The mask of what the hero lacks for it; 0 for nothing.</param>
    public void DisplayThing(string image, int rarity, int canUse, Action? afterSuccessLoaded = null)
    {
        SetFrameColor(rarity);
        SetRefused(canUse != 0);
        LoadThingImage(image, afterSuccessLoaded);
    }

    public void DisplaySpell(int id, int rarity, int canUse)
    {
        SetFrameColor(rarity);
        SetRefused(canUse != 0);
        SetIcon(this.Resolve<AtlasUtils>().GetQuickButtonSprite(EQuickButtonType.SPELL, id, 0));
    }

    public void DisplayDodge(int id)
    {
        const int common = 1;
        SetFrameColor(common);
        SetIcon(this.Resolve<AtlasUtils>().GetQuickButtonSprite(EQuickButtonType.DODGE, id, 0));
    }

    /// <summary>An empty cell that does nothing.</summary>
    public void Clear()
    {
        Id = 0;
        SetIcon(null);
        SetFrameColor(0);
        SetRefused(false);
        SetInteractable(false);
        SetCounter(null);
    }

    protected override void OnDestroyed() => _singleImageLoader?.Dispose();

    private void Click()
    {
        if (_interactable) ButtonClickEvent?.Invoke(Id);
    }

    private void ShowIcon(Sprite? icon)
    {
        IconImage.Sprite = icon;
        IconImage.Object.Active = icon is not null;
        // Pictures of things have sizes of their own, and a layout may give the cell another one later.
        var (picture, margin) = (IconImage.Rect(), new Vector2(0.15f));
        (picture.AnchorMin, picture.AnchorMax, picture.OffsetMin, picture.OffsetMax) = (margin, Vector2.One - margin, default, default);
        var looks = this.Skin().Looks;
        Button.Wear(Background, icon is null ? looks.EmptyCell : looks.Cell);
    }
}
