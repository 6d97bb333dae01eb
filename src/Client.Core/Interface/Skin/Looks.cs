using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What a button means: the one thing to do here, any other, or one that can't be undone.</summary>
public enum Role { Secondary, Primary, Danger }

/// <summary>How controls are dressed in each of their states. All controls of a kind share one look.</summary>
public sealed class Looks(Skin skin)
{
    private readonly Dictionary<string, Look> _known = [];

    /// <summary>The body of a button.</summary>
    public Look Button(Role role) => Known($"key {role}", () =>
    {
        var name = role.ToString().ToLowerInvariant();
        return Body(name) with { Selected = new(skin["selected"]), Disabled = new(skin["disabled"]) };
    });

    /// <summary>A smaller one for arrows, crosses and the ends of bars.</summary>
    public Look SmallButton => Known("small key", () => Body("small") with { Disabled = new(skin["small-disabled"]) });

    public Look DropButton => Known("drop key", () => Body("drop") with { Disabled = new(skin["drop-disabled"]) });

    /// <summary>A large choice among others, with a picture.</summary>
    public Look Tile => Known("tile", () => Body("secondary") with { Selected = new(skin["tile-selected"]), Disabled = new(skin["tile-disabled"]) });

    /// <summary>The chosen one of tiles that are no toggles.</summary>
    public Look ChosenTile => Known("chosen tile", () => new(new(skin["tile-selected"])));

    /// <summary>Letters on a button.</summary>
    public Look ButtonLetters(Role role, TextStyle style)
    {
        var plain = role == Role.Primary ? style.In(skin.Tone("on-amber")) with { Shadow = false } : style.In(skin.Ivory);
        return new(new(Letters: plain))
        {
            Pressed = new(Letters: role == Role.Primary ? plain : plain.In(skin.Ivory.Fade(0.8f)), Lower: 1.5f),
            Selected = new(Letters: style.In(Colour.White)),
            Disabled = new(Letters: style.In(skin.Tone("faded"))),
        };
    }

    /// <summary>A picture on a button: it goes down with the button, and pales when nothing can be done.</summary>
    public Look ButtonPicture { get; } = new(new(Colour: Colour.White))
    {
        Pressed = new(Colour: Colour.White, Lower: 1.5f),
        Disabled = new(Colour: new Colour(0.6f, 0.62f, 0.66f, 0.5f)),
    };

    /// <summary>Check boxes, round choices, switches: "check", "check-on", "radio", "switch-knob"...</summary>
    public Look Choice(string piece) => Known(piece, () => new(new(skin[piece]))
    {
        Hover = new(skin[$"{piece}-hover"]), Pressed = new(skin[$"{piece}-pressed"]), Disabled = new(skin[$"{piece}-disabled"]),
    });

    /// <summary>The words beside a choice.</summary>
    public Look Caption => Known("caption", () => new(new(Letters: skin.Body)) { Disabled = new(Letters: skin.Body.In(skin.Muted.Fade(0.6f))) });

    public Look Field => Known("field", () => new(new(skin["field"]))
    {
        Hover = new(skin["field-hover"]), Selected = new(skin["field-focus"]), Disabled = new(skin["field-disabled"]),
    });

    public Look FieldLetters => Known("field letters", () => new(new(Letters: skin.Body)) { Disabled = new(Letters: skin.Body.In(skin.Muted.Fade(0.55f))) });

    public Look Tab => Known("tab", () => new(new(skin["tab"])) { Hover = new(skin["tab-hover"]), Selected = new(skin["tab-selected"]) });

    /// <summary>The chosen one of tabs that are no toggles.</summary>
    public Look ChosenTab => Known("chosen tab", () => new(new(skin["tab-selected"])));

    public Look TabLetters => Known("tab letters", () => new(new(Letters: skin.Body.In(skin.Muted)))
    {
        Hover = new(Letters: skin.Body), Selected = new(Letters: skin.Strong.At(15).In(skin.Gold)), Disabled = new(Letters: skin.Body.In(skin.Muted.Fade(0.45f))),
    });

    /// <summary>A line of a list that can be chosen.</summary>
    public Look Row => Known("row", () => new(new(skin["row"])) { Hover = new(skin["row-hover"]), Selected = new(skin["row-selected"]) });

    /// <summary>The same over a picture, where its words have to be read.</summary>
    public Look RowOverPicture => Known("row over picture", () => Row with { Normal = new(skin["row-dark"]) });

    /// <summary>A line of a menu: nothing but its light.</summary>
    public Look MenuRow => Known("menu row", () => new(new(skin["row-hover"], Colour.Clear)) { Hover = new(skin["row-hover"], Colour.White) });

    public Look Cell => Known("cell", () => new(new(skin["cell"]))
    {
        Hover = new(skin["cell-hover"]), Selected = new(skin["cell-selected"]), Disabled = new(skin["cell-disabled"]),
    });

    public Look EmptyCell => Known("empty cell", () => Cell with { Normal = new(skin["cell-empty"]) });

    public Look ScrollThumb => Known("thumb", () => new(new(skin["scroll-thumb"]))
    {
        Hover = new(skin["scroll-thumb-hover"]), Pressed = new(skin["scroll-thumb-pressed"]), Disabled = new(skin["scroll-thumb-disabled"]),
    });

    private Look Body(string name) => new(new(skin[name])) { Hover = new(skin[$"{name}-hover"]), Pressed = new(skin[$"{name}-pressed"]) };

    private Look Known(string name, Func<Look> make) => _known.TryGetValue(name, out var look) ? look : _known[name] = make();
}
