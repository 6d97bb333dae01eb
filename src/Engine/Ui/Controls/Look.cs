namespace Ostrel.Engine.Ui;

public enum ControlState { Normal, Hover, Pressed, Disabled, Selected }

/// <summary>One part of a control in one state. What is null stays as it is.</summary>
/// <param name="Lower">How far the part goes down: letters follow a pressed button.</param>
public sealed record Face(Sprite? Sprite = null, Colour? Colour = null, TextStyle? Letters = null, float Lower = 0)
{
    internal void PutOn(Graphic part)
    {
        if (part is Picture picture && Sprite != null) picture.Sprite = Sprite;
        if (part is Label label && Letters != null) label.Style = Letters;
        if (Colour is { } colour) part.Colour = colour;
    }
}

/// <summary>
/// How a part of a control is dressed in each state. A state that is not given looks like Normal. The skin makes one look
/// for each kind of button, and all buttons of that kind share it.
/// </summary>
public sealed record Look(Face Normal)
{
    public Face? Hover { get; init; }
    public Face? Pressed { get; init; }
    public Face? Disabled { get; init; }
    public Face? Selected { get; init; }

    public Face this[ControlState state] => state switch
    {
        ControlState.Hover => Hover,
        ControlState.Pressed => Pressed ?? Hover,
        ControlState.Disabled => Disabled,
        ControlState.Selected => Selected,
        _ => null,
    } ?? Normal;
}
