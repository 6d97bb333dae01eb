using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Everything that is read.</summary>
public static class Words
{
    /// <summary>One line. Too long for its place, it shrinks a little and then ends in an ellipsis.</summary>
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
        (label.Wraps, label.AlignY) = (true, AlignY.Top);
        return label;
    }
}
