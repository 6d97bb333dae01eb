/*
 * Builds the cell for one thing, spell or skill as a stack of pictures that a single
 * InteractiveIcon controls. Cell makes a new object of the skin's size and hands it to FillCell,
 * which also turns an existing object into a cell and leaves its size to the caller. FillCell
 * gives the icon each of its parts and only then empties it.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

public static class Cells
{
    /// <summary>A cell for a thing, a spell or a skill; empty until it is told what to show.</summary>
    public static InteractiveIcon Cell(this SceneObject on, string name = "Cell")
    {
        var cell = on.Add(name);
        cell.Rect().Size = new(on.Skin().Cell);
        return FillCell(cell);
    }

    /// <summary>Makes an object a cell.</summary>
    public static InteractiveIcon FillCell(SceneObject on)
    {
        var skin = on.Skin();
        var active = on.Active;
        // Inactive until the parts are wired and reset; the state it came with is put back at the
        // end, so a hidden object stays hidden.
        on.Active = false;
        var icon = on.Add<InteractiveIcon>();
        icon.Background = on.Add<Picture>();
        icon.Button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        icon.IconImage = on.Show(null, "Icon");
        icon.IconImage.KeepsShape = true;
        icon.Button.Wear(icon.IconImage, skin.Looks.ButtonPicture);
        icon.FrameImage = on.Show(skin["cell-enamel"], "Frame");
        icon.FrameImage.Rect().Fill();
        icon.Glass = Cover("cell-glass", "Glass");
        const float sign = 18;
        // A child of the glass, so the lock appears and vanishes with it.
        icon.Glass.Show(skin.Icon("lock"), "Lock").Rect().UpperRight(4, 4, sign, sign);
        icon.Selection = Cover("cell-selected", "Selection");
        icon.Selection.Get<Picture>()!.Hollow = true;
        var plate = on.Show(skin["cell-count"], "Counter");
        plate.Rect().LowerRight(5, 5, 26, 18);
        icon.CounterText = plate.Object.Write("", skin.Letters("count"), AlignX.Middle);
        icon.CounterText.Rect().Fill();
        (icon.CounterText.ShrinksToFit, plate.Object.Active) = (false, false);
        icon.SetIcon(null);
        icon.SetFrameColor(0);
        on.Active = active;
        return icon;

        SceneObject Cover(string piece, string name)
        {
            var cover = on.Show(skin[piece], name);
            cover.Rect().Fill();
            cover.Object.Active = false;
            return cover.Object;
        }
    }
}
