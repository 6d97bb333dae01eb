using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A thing in its frame.</summary>
/// <param name="Button">The whole cell.</param>
/// <param name="Count">Its own plate at the lower right, hidden while there is one or none.</param>
public sealed record Cell(Button Button, Picture Body, Picture Icon, Picture Enamel, Label Count)
{
    public SceneObject Object => Button.Object;

    /// <summary>Shows a thing; without a sprite the cell is empty.</summary>
    public void Show(Sprite? icon, int rarity = 0, int count = 1)
    {
        Icon.Sprite = icon;
        Icon.Object.Active = icon != null;
        var looks = Icon.Skin().Looks;
        Button.Wear(Body, icon != null ? looks.Cell : looks.EmptyCell);
        Enamel.Object.Active = rarity > 0;
        if (rarity > 0) Enamel.Colour = Enamel.Skin().Rarity(rarity);
        Count.Object.Parent!.Active = count > 1;
        Count.Text = count > 9999 ? $"{count / 1000}K" : $"{count}";
    }
}

public static class Cells
{
    public static Cell Cell(this SceneObject on, string name = "Cell")
    {
        var skin = on.Skin();
        var (button, body) = on.Body(skin.Looks.Cell, name);
        button.Rect().Size = new(skin.Cell);
        var enamel = button.Object.Show(skin["cell-enamel"], "Enamel");
        enamel.Rect().Fill();
        var icon = button.Object.Show(null, "Icon");
        icon.KeepsShape = true;
        icon.Rect().Fill(7);
        button.Wear(icon, skin.Looks.KeyPicture);
        var plate = button.Object.Show(skin["cell-count"], "Count");
        plate.Rect().LowerRight(3, 3, 26, 18);
        var count = plate.Object.Write("", skin.Letters("count"), AlignX.Middle);
        count.Rect().Fill(new Edges(2, 0));
        var cell = new Cell(button, body, icon, enamel, count);
        cell.Show(null);
        return cell;
    }
}
