/*
 * Lays out the row for one level: a picture as its ground, a head with the caption and the
 * parameters side by side, and a long text below. A derived type calls Build<T> from its own
 * static Build and later fills the parts in Initialize. The labels and the container are null
 * until Build<T> has set them, so a widget has to be made through it and not by adding the
 * component alone.
 */
namespace Ostrel.Client.Things;

/// <summary>What one level brings. Those that the hero has not reached are pale.</summary>
public abstract class LevelWidget : Component
{
    private const float Unreached = 0.65f;

    protected Label Caption { get; private set; } = null!;
    protected Label Content { get; private set; } = null!;

    /// <summary>Beside the caption, for what it takes.</summary>
    protected SceneObject ParamContainer { get; private set; } = null!;

    public bool IsReached
    {
        set
        {
            Object.Get<Picture>()!.Colour = value ? Colour.White : Colour.Clear;
            // Fades the direct children one by one, to 0.65 for an unreached level, while the
            // ground on the object itself is handled by its colour above.
            foreach (var part in Object.Children) part.Need<Group>().Opacity = value ? 1 : Unreached;
        }
    }

    protected static T Build<T>(SceneObject on) where T : LevelWidget, new()
    {
        var skin = on.Skin();
        on.Add<Picture>().Sprite = skin["row-paper"];
        var column = on.Add<Column>();
        (column.Padding, column.Spacing) = (new(12, 4), 0);
        var widget = on.Add<T>();
        var head = on.Add("Head").Add<Row>();
        (head.Spacing, head.AlignY) = (12, AlignY.Middle);
        widget.Caption = head.Object.Write("", skin.Letters("card-value").At(16), name: "Caption");
        widget.Caption.Object.Add<LayoutItem>().ShareOfWidth = 1;
        widget.ParamContainer = head.Object.Add("ParamContainer");
        widget.ParamContainer.Add<Row>().Spacing = 12;
        widget.Content = on.WriteLong("", skin.Letters("card-body").At(15), name: "Content");
        return widget;
    }
}
