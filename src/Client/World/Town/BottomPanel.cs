namespace Ostrel.Client.World;

public enum EBottomPanelButtonType { General = 1, Return }

public interface IBottomPanel
{
    /// <summary>Adds a person or feature of the place, or the way out of it, which stands apart so that it isn't clicked by mistake.</summary>
    Button AddButton(EBottomPanelButtonType type, Sprite? picture, string? caption, EObjectType objectType, int? hintId);
}

/// <summary>What a place offers, at the lower edge of the window.</summary>
public sealed class BottomPanel : Component, IBottomPanel
{
    public const string ReturnButton = "BottomPanelReturnButtonPrefab(Clone)";
    private const float Height = 88, ButtonWidth = 116, WideButtonWidth = 164, Padding = 10, MostWidth = 728, Picture = 50;

    private SceneObject _buttonsPanel = null!;

    public static BottomPanel Build(SceneObject canvas)
    {
        var panel = canvas.Add("BottomPanel").Add<BottomPanel>();
        panel.Rect().Fill();
        panel._buttonsPanel = panel.Object.Surface("plate", "GeneralButtonsPanel");
        panel._buttonsPanel.Add<Row>().Padding = new(Padding, 0);
        panel._buttonsPanel.Active = false;
        return panel;
    }

    public Button AddButton(EBottomPanelButtonType type, Sprite? picture, string? caption, EObjectType objectType, int? hintId)
    {
        var button = type == EBottomPanelButtonType.General ? AddButton(_buttonsPanel) : AddWayOut();
        var dressed = button.Object.Add<BottomPanelButton>();
        (dressed.Button, dressed.ObjectType) = (button, objectType);
        var image = button.Object.Show(picture, "Image");
        image.Rect().Upper(8, Picture, Picture);
        button.Wear(image, this.Skin().Looks.ButtonPicture);
        var text = button.Object.Write(caption ?? "", this.Skin().Strong.At(13), AlignX.Middle);
        text.Rect().AlongBottom(20, bottom: 7, left: 2, right: 2);
        button.Wear(text, this.Skin().Looks.ButtonLetters(Role.Secondary, text.Style));
        if (hintId is { } id) HintManager.InitHint(button.Object, EHintType.BUTTONS, id).Platform = EPlatform.Standalone;
        FitButtons();
        return button;
    }

    /// <summary>Several ways stand side by side; their names are longer then.</summary>
    private Button AddWayOut()
    {
        var plate = Object.Child(ReturnButton) ?? Object.Surface("plate", ReturnButton);
        plate.Need<Row>();
        var button = AddButton(plate);
        var ways = plate.Children.Count;
        var width = ways > 1 ? WideButtonWidth : ButtonWidth;
        foreach (var way in plate.Children) way.Need<LayoutItem>().PreferredWidth = width;
        plate.PutAtWayOut(width * ways);
        return button;
    }

    private static Button AddButton(SceneObject on)
    {
        var light = on.Surface("row-hover", "Button");
        var button = light.Add<Button>();
        light.Add<ButtonClickSound>();
        button.Wear(light.Get<Picture>()!, new(new(Colour: Colour.Clear)) { Hover = new(Colour: Colour.White), Pressed = new(Colour: Colour.White.Fade(0.5f)) });
        return button;
    }

    /// <summary>Many buttons become narrower, so that the row never covers what stands in the corners.</summary>
    private void FitButtons()
    {
        var count = _buttonsPanel.Children.Count;
        _buttonsPanel.Active = count > 0;
        var width = MathF.Min(ButtonWidth, (MostWidth - Padding * 2) / Math.Max(count, 1));
        foreach (var button in _buttonsPanel.Children) button.Need<LayoutItem>().PreferredWidth = width;
        _buttonsPanel.Rect().Lower(this.Skin().Space, width * count + Padding * 2, Height);
    }
}

/// <summary>Says what a button of the panel stands for.</summary>
public sealed class BottomPanelButton : Component
{
    public Button Button { get; set; } = null!;
    public EObjectType ObjectType { get; set; }
}
