using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What layouts say of a child in a row or column, and of all its children.</summary>
public static class Rooms
{
    /// <summary>Keeps its size, however little room there is. Without a height it is a square.</summary>
    public static SceneObject Fix(this SceneObject on, float width, float? height = null)
    {
        on.FixWidth(width).Need<LayoutItem>().PreferredHeight = height ?? width;
        return on;
    }

    /// <summary>Keeps its width, and is as high as its row wants.</summary>
    public static SceneObject FixWidth(this SceneObject on, float width)
    {
        var size = on.Need<LayoutItem>();
        size.MinimumWidth = size.PreferredWidth = width;
        return on;
    }

    /// <summary>A small picture in a row.</summary>
    public static Picture Sign(this SceneObject on, string name, float size, Sprite? sprite = null)
    {
        var sign = on.Show(sprite, name);
        sign.KeepsShape = true;
        sign.Object.Fix(size);
        return sign;
    }

    /// <summary>Takes away all that is below it. Nothing of it is seen or laid out any more.</summary>
    public static void Empty(this SceneObject on)
    {
        foreach (var old in on.Children.ToArray())
        {
            old.Active = false;
            old.Destroy();
        }
    }
}
