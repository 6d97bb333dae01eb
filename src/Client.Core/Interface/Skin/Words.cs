using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Everything that is read.</summary>
public static class Words
{
    /// <summary>Writes a line. A text that is too long gets a little smaller, and then ends in an ellipsis.</summary>
    public static Label Write(this SceneObject on, string text, TextStyle style, AlignX align = AlignX.Left, string name = "Text")
    {
        var label = on.Add(name).Add<Label>();
        (label.Text, label.Style, label.AlignX) = (text, style, align);
        return label;
    }

    /// <summary>As many lines as it takes, from the top.</summary>
    public static Label WriteLong(this SceneObject on, string text, TextStyle style, AlignX align = AlignX.Left, string name = "Text")
    {
        var label = on.Write(text, style, align, name);
        (label.Wraps, label.Balances, label.AlignY) = (true, true, AlignY.Top);
        return label;
    }

    /// <summary>Puts the name of a place or person before a title that changes. Both share its room.</summary>
    public static void NameBefore(this Label title, string name)
    {
        var line = title.Object.Parent!.Add("Heading");
        var (from, to) = (title.Rect(), line.Rect());
        (to.AnchorMin, to.AnchorMax, to.Pivot, to.ExtraSize, to.AnchoredPosition) = (from.AnchorMin, from.AnchorMax, from.Pivot, from.ExtraSize, from.AnchoredPosition);
        var row = line.Add<Row>();
        (row.Spacing, row.AlignX) = (14, AlignX.Middle);
        line.Write(name, line.Skin().Heading.In(line.Skin().Soft), name: "Place").ReadsMarkup = false;
        title.Object.SetParent(line);
    }

    /// <summary>Puts a picture on a plate, and beside it what it stands for.</summary>
    public static (Picture Picture, Label Text) PictureNote(this SceneObject on, float size)
    {
        on.SurfaceOf("well");
        var row = on.Add<Row>();
        (row.Padding, row.Spacing, row.AlignY) = (new(14, 10), 18, AlignY.Middle);
        var (picture, text) = (on.Sign("Image", size), on.WriteLong("", on.Skin().Body.At(16)));
        text.AlignY = AlignY.Middle;
        text.Object.Add<LayoutItem>().ShareOfWidth = 1;
        return (picture, text);
    }

    /// <summary>Says in the middle of an empty list why it is empty.</summary>
    /// <param name="text">The key of the reason, where there is only one.</param>
    /// <param name="icon">A drawing that stands above it, and goes with it.</param>
    public static Label WriteNothing(this SceneObject on, string? text = null, string? icon = null)
    {
        const float width = 430, height = 80, picture = 96;
        var label = on.WriteLong(text is null ? "" : on.Stage.Text(text), on.Skin().Body.At(17).In(on.Skin().Soft), AlignX.Middle, "Nothing");
        label.Rect().Middle(width, height);
        if (icon is null) label.AlignY = AlignY.Middle;
        else
        {
            label.Rect().AnchoredPosition = new(0, -picture / 2);
            label.Object.Show(on.Skin().Icon(icon), "Picture").Rect().Upper(-picture - 12, picture, picture);
        }
        return label;
    }

    /// <summary>Shows as much of a text as there is room for. The rest can be read in a hint.</summary>
    public static void ShowBegin(this Label label, SceneObject hintOn, string text)
    {
        label.Text = text;
        label.Object.Need<Mask>();
        hintOn.Explain(label.HeightAt(label.Rect().Width) > label.Rect().Height ? Markup.Escape(text) : null);
    }
}
