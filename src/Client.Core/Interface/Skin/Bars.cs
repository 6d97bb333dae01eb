using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What a bar is filled with.</summary>
public enum Liquid { Red, Blue, Green, Amber, Teal, Fire }

/// <summary>A bar that shows how much there is of something.</summary>
public sealed class ProgressBar : Component
{
    private double _value = -1;

    public Picture Full { get; set; } = null!;
    public Picture Part { get; set; } = null!;

    /// <summary>On a thin bar there is no room for words.</summary>
    public Label? Words { get; set; }

    /// <summary>Green while more than two thirds are left, then amber, and red in the last third: for what wears out.</summary>
    public bool ShowsNeed { get; set; }

    /// <summary>From 0 to 1.</summary>
    public double Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_value == value) return;
            _value = value;
            Full.Object.Active = value >= 1;
            Part.Object.Active = value is > 0 and < 1;
            Part.Rect().AnchorMax = new((float)value, 1);
            if (ShowsNeed) SetLiquid(value >= 2 / 3f ? Liquid.Green : value >= 1 / 3f ? Liquid.Amber : Liquid.Red);
        }
    }

    public void Show(float value, float most, string words = "")
    {
        Value = most > 0 ? (double)value / most : 0;
        if (Words.IsAlive()) Words.Text = words;
    }

    public void SetLiquid(Liquid liquid)
    {
        var filling = $"{(Words is null ? "bar-thin" : "bar")}-{liquid.ToString().ToLowerInvariant()}";
        (Full.Sprite, Part.Sprite) = (this.Skin()[filling], this.Skin()[$"{filling}-part"]);
    }
}

public static class Bars
{
    /// <summary>A bar of any length, 20 high with words on it or 8 high without.</summary>
    public static ProgressBar Bar(this SceneObject on, Liquid liquid, bool thin = false, string name = "Bar")
    {
        var skin = on.Skin();
        var piece = thin ? "bar-thin" : "bar";
        var hollow = on.Show(skin[piece], name);
        var bar = hollow.Object.Add<ProgressBar>();
        var room = hollow.Object.Add("Room");
        room.Rect().Fill(thin ? 1 : 2);
        room.Add<Mask>();
        bar.Full = room.Spread(piece, "Full");
        bar.Full.Rect().Fill();
        bar.Part = room.Spread(piece, "Part");
        bar.Part.Rect().Fill();
        hollow.Object.Show(skin[$"{piece}-rim"], "Rim").Rect().Fill();
        if (!thin)
        {
            bar.Words = hollow.Object.Write("", skin.Letters("number"), AlignX.Middle, "Words");
            bar.Words.Rect().Fill();
        }
        bar.SetLiquid(liquid);
        bar.Value = 0;
        return bar;
    }

    /// <summary>A scroll bar with a trough, for the right edge of a list.</summary>
    public static ScrollBar ScrollBar(this SceneObject on, string name = "ScrollBar")
    {
        var skin = on.Skin();
        var trough = on.Surface("scroll", name);
        var bar = trough.Add<ScrollBar>();
        var thumb = trough.Add("Handle").Add<Picture>();
        thumb.Rect().Fill(1);
        bar.Handle = thumb.Rect();
        bar.Wear(thumb, skin.Looks.ScrollThumb);
        return bar;
    }

    /// <summary>A scrolling view with a bar at its right edge; fill what <see cref="ScrollArea.Content"/> is.</summary>
    public static ScrollArea Scroll(this SceneObject on, string name = "Scroll")
    {
        const float bar = 12, gap = 6;
        var holder = on.Add(name);
        var view = holder.Add("View").Add<Picture>();
        view.Colour = Colour.Clear;
        view.Rect().Fill(new Edges(0, 0, bar + gap, 0));
        view.Object.Add<Mask>();
        var area = view.Object.Add<ScrollArea>();
        var content = view.Object.Add("Content");
        content.Rect().AlongTop(0);
        area.Content = content.Rect();
        area.VerticalBar = holder.ScrollBar();
        var rect = area.VerticalBar.Rect();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(1, 0), new(1, 1), new(1, 0.5f));
        (rect.OffsetMin, rect.OffsetMax) = (new(-bar, 0), Vector2.Zero);
        return area;
    }

    /// <summary>The same with a button at each end of the bar, for long lists.</summary>
    public static ScrollArea ScrollWithKeys(this SceneObject on, string name = "Scroll")
    {
        const float key = 24, gap = 16;
        var area = on.Scroll(name);
        var (holder, bar) = (area.Object.Parent!, area.VerticalBar!);
        area.Rect().Fill(new Edges(0, 0, key + gap, 0));
        (bar.Rect().OffsetMin, bar.Rect().OffsetMax) = (new(-(key + bar.Rect().Width) / 2, key + 6), new(-(key - bar.Rect().Width) / 2, -key - 6));
        var buttons = area.Object.Add<ScrollButtonsHandler>();
        buttons.UpScrollButton = holder.SmallButton("chevron-up", "UpScrollButton");
        buttons.UpScrollButton.Rect().UpperRight(0, 0, key, key);
        buttons.DownScrollButton = holder.SmallButton("chevron-down", "DownScrollButton");
        buttons.DownScrollButton.Rect().LowerRight(0, 0, key, key);
        buttons.UpScrollButton.TakesTab = buttons.DownScrollButton.TakesTab = false; // arrows scroll the list
        return area;
    }

    /// <summary>
    /// Fills its object with a list of any length, of which only the cells in view exist. Set <see cref="Grid{T}.DataProvider"/>.
    /// The scroll bar stands in the margin at the right of the object.
    /// </summary>
    /// <param name="itemSize">A width of 0 makes rows as wide as the list.</param>
    public static Grid<T> Grid<T>(this SceneObject on, Vector2 itemSize, Vector2 spacing, Func<SceneObject, ItemRenderer<T>> cell, bool withKeys = false)
        where T : class
    {
        var area = withKeys ? on.ScrollWithKeys("Grid") : on.Scroll("Grid");
        area.Object.Parent!.Rect().Fill(new Edges(0, 0, area.Rect().OffsetMax.X, 0));
        var grid = area.Object.Add<Grid<T>>();
        (grid.ItemSize, grid.Spacing, grid.ItemRendererPrefab) = (itemSize, spacing, cell);
        if (area.Object.Get<ScrollButtonsHandler>() is { } buttons) buttons.Step = grid.RowPitch;
        return grid;
    }
}
