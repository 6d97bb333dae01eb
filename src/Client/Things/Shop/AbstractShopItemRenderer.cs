/*
 * Lays out a shop row and refills it for each item it shows. The static Build creates the parts
 * once; a derived class passes the width of its middle area and fills the row in UpdateView.
 * Refreshed drives each refill: it resets the count of used lines, calls UpdateView, which takes
 * lines through ShowText, and hides the lines left over. The labels are therefore reused between
 * items.
 */
namespace Ostrel.Client.Things;

/// <summary>A row of a shop: picture and name, up to three lines about who can use it, and its price.</summary>
public abstract class AbstractShopItemRenderer<T> : ItemRenderer<T> where T : class, ITabContentItem
{
    protected const float Cell = 70, Left = 94, PriceWidth = 138;

    private readonly List<Label> _descriptionTextControls = [];
    /// <summary>
    /// Number of lines taken by the present item, and also the index of the next free one.
    /// </summary>
    private int _described;

    public Label NameLabel { get; private set; } = null!;
    public InteractiveIcon Icon { get; private set; } = null!;
    public ShopPrice PriceWrapper { get; private set; } = null!;
    public Label StringDescriptionText { get; private set; } = null!;

    protected abstract void UpdateView(T item);

    protected static TRow Build<TRow>(SceneObject on, float middle) where TRow : AbstractShopItemRenderer<T>, new()
    {
        var skin = on.Skin();
        var row = on.Add<TRow>();
        on.Add<Picture>();
        var line = on.Spread("line");
        line.Colour = skin.Tone("paper-edge").Fade(0.28f);
        line.Rect().AlongBottom(1);
        var light = on.Add<Button>();
        light.Wear(on.Get<Picture>()!, new(new(skin["white"], Colour.Clear)) { Hover = new(skin["white"], skin.Tone("sunlight").Fade(0.55f)) });
        on.Add<ButtonClickSound>();
        row.Icon = on.Cell("Icon");
        row.Icon.Rect().At(new(0, 0.5f), new(10, 0), Cell, Cell);
        row.Icon.ButtonClickEvent = _ => row.FireItemClick();
        row.NameLabel = on.Write("", skin.Letters("card-name").At(19), name: "NameLabel");
        // The right margin leaves out the middle area and the price. With a middle of 320 it is
        // 320 + 138 + 30 = 488, while the description below reaches 160 + 320 = 480 from the
        // right, which leaves a gap of 8.
        row.NameLabel.Rect().AlongTop(26, 9, Left, middle + PriceWidth + 30);
        row.AddDescriptions(on, Left, middle + PriceWidth + 30);
        row.StringDescriptionText = on.WriteLong("", skin.Letters("card-body").At(13), name: "StringDescriptionText");
        row.StringDescriptionText.AlignY = AlignY.Middle;
        row.StringDescriptionText.Rect().UpperRight(PriceWidth + 22, 6, middle, 76);
        row.PriceWrapper = on.Build("PriceWrapper", ShopPrice.Build);
        row.PriceWrapper.Rect().UpperRight(12, 4, PriceWidth, 80);
        return row;
    }

    protected override void Show(T? data)
    {
        // A row without data is only hidden; its old contents stay until the next item overwrites
        // them.
        Object.Active = data is not null;
        if (data is not null) Refreshed();
    }

    protected override void Refreshed()
    {
        // Has to precede UpdateView, or ShowText would go on after the last item's lines. If
        // UpdateView then takes two lines, the loop hides just the third, which may still hold
        // older text.
        _described = 0;
        UpdateView(Data!);
        for (var i = _described; i < _descriptionTextControls.Count; i++) _descriptionTextControls[i].Object.Active = false;
    }

    /// <summary>Whether the present item has any line yet.</summary>
    protected bool HasTexts => _described > 0;

    /// <summary>Takes the next free line; a fourth one is left out.</summary>
    /// <param name="refused">The hero lacks it.</param>
    protected void ShowText(string text, bool refused = false)
    {
        if (_described == _descriptionTextControls.Count) return;
        var label = _descriptionTextControls[_described++];
        (label.Text, label.Object.Active) = (text, true);
        // The style is set on every use, because the label may still be red from an earlier item.
        label.Style = this.Skin().Letters("card-body").In(refused ? this.Skin().Tone("refused") : this.Skin().Ink.Fade(0.85f));
    }

    /// <summary>Where things are counted, also a single one is.</summary>
    protected void ShowQuantity() => Icon.SetCounter(Data!.Quantity > 0 ? Data.Quantity : null, forceShow: true);

    /// <summary>Two short ones side by side, the longest below them.</summary>
    private void AddDescriptions(SceneObject on, float left, float right)
    {
        const float height = 20;
        var line = on.Add("Descriptions").Add<Row>();
        line.Spacing = 14;
        line.Rect().AlongTop(height, 36, left, right);
        foreach (var parent in (SceneObject[])[line.Object, line.Object, on])
            _descriptionTextControls.Add(parent.Write("", on.Skin().Letters("card-body"), name: $"DescriptionText{_descriptionTextControls.Count + 1}"));
        // The last label was created on the row itself, outside the line of two, so it needs its
        // own place: 57 is just below the first two, which end at 36 + 20.
        _descriptionTextControls[^1].Rect().AlongTop(height, 57, left, right);
    }
}
