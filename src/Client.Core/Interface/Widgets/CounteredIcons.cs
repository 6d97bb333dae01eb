/*
 * Fills icons that carry a counter and a text, and arranges selectable ones in rows. Data records
 * and loose values both end in the Initialize that takes four values, which writes to the icon and
 * the label. Those controls have to be assigned before the first fill. The managers at the end tie
 * widget types to their data, and one of them also decides which row a widget goes into.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <param name="ForceShowCounter">Shows the counter also when it is 1.</param>
public sealed record IconWithDescriptionData(int Id, Sprite? Icon, int Counter, bool ForceShowCounter, string Label)
{
    /// <summary>
    /// Declared again so that it can be set later. It still takes part in the record's equality and
    /// hash code, so changing it changes both.
    /// </summary>
    public int Counter { get; set; } = Counter;
}

/// <summary>An icon with a counter, and words for it.</summary>
public class CounteredIconWithDescription : Component, IWidget<IconWithDescriptionData>
{
    public InteractiveIcon InteractiveIcon { get; set; } = null!;
    public Label LabelText { get; set; } = null!;
    public int Id { get; private set; }

    public void Initialize(Sprite? icon, int counter, string label) => Initialize(icon, counter, forceShowCounter: true, label);

    public virtual void Initialize(IconWithDescriptionData data)
    {
        Initialize(data.Icon, data.Counter, data.ForceShowCounter, data.Label);
        // Only this way of filling sets Id; filling with loose values leaves the earlier one.
        Id = data.Id;
    }

    public virtual void Initialize(Sprite? icon, int counter, bool forceShowCounter, string label)
    {
        InteractiveIcon.SetCounter(counter, forceShowCounter);
        InteractiveIcon.SetIcon(icon);
        LabelText.Text = label;
    }
}

/// <summary>The same with a longer text.</summary>
public sealed class CounteredIconWithDetailDescription : CounteredIconWithDescription
{
    public Label DetailDescriptionText { get; set; } = null!;

    public void Initialize(Sprite? icon, int counter, bool forceShowCounter, string label, string description)
    {
        Initialize(icon, counter, forceShowCounter, label);
        DetailDescriptionText.Text = description;
    }
}

/// <summary>One of several of which one is chosen.</summary>
public sealed class SelectableCounteredIconWithDescription : CounteredIconWithDescription, ISelectableWidget<IconWithDescriptionData>
{
    public Button SelectableButton { get; set; } = null!;

    /// <summary>What is lit while it is chosen.</summary>
    public Picture Plate { get; set; } = null!;

    /// <summary>
    /// Replaces the looks that the button gives the plate; Deselect puts the usual ones back.
    /// </summary>
    public void Select() => SelectableButton.Wear(Plate, new(new(this.Skin()["row-selected"])));
    public void Deselect() => SelectableButton.Wear(Plate, this.Skin().Looks.Row);
}

public sealed class CounteredIconWithDescriptionWidgetManager : WidgetManager<CounteredIconWithDescription, IconWithDescriptionData>;

/// <summary>Stands its widgets in rows of a fixed length.</summary>
public sealed class TwoColumnSelectableWidgetManager : SelectableWidgetManager<SelectableCounteredIconWithDescription, IconWithDescriptionData>
{
    private SceneObject? _currentParent;
    private int _columnCount;

    public int MaxColumns { get; set; } = 2;

    protected override SceneObject GetParent()
    {
        // Starts a row at first, after the old one was destroyed, or when it is full. With
        // MaxColumns 2, five calls give rows of 2, 2 and 1.
        if (!_currentParent.IsAlive() || _columnCount == MaxColumns)
        {
            _currentParent = Object.Add("Row");
            var row = _currentParent.Add<Row>();
            (row.Spacing, row.StretchesAlong, _columnCount) = (this.Skin().Gap, true, 0);
        }
        // Counts calls, not children: a widget that is removed later doesn't free its place.
        _columnCount++;
        return _currentParent;
    }
}
