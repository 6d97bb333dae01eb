namespace Ostrel.Client.Entry;

/// <summary>A tile with a picture and a name. The same six tiles offer races first, then classes.</summary>
public sealed class CreateCharacterSelectorButton : Component
{
    private const float Icon = 74, NameHeight = 22;

    private Label _text = null!;
    private Picture _iconImage = null!;

    public int Id { get; private set; }
    public Toggle Toggle { get; private set; } = null!;

    public static CreateCharacterSelectorButton Build(SceneObject on, ToggleGroup group, string name)
    {
        var skin = on.Skin();
        var body = on.Surface("secondary", name);
        var tile = body.Add<CreateCharacterSelectorButton>();
        tile.Toggle = body.Add<Toggle>();
        body.Add<ButtonClickSound>();
        tile.Toggle.Group = group;
        tile.Toggle.Wear(body.Get<Picture>()!, skin.Looks.Tile);
        tile._iconImage = body.Show(null, "IconImage");
        tile._iconImage.KeepsShape = true;
        tile._iconImage.Rect().Upper(9, Icon, Icon);
        tile._text = body.Write("", skin.Strong.At(15), AlignX.Middle, "Text");
        tile._text.Rect().AlongBottom(NameHeight, bottom: 8, left: 6, right: 6);
        tile.Toggle.Wear(tile._text, new(new(Letters: tile._text.Style)) { Disabled = new(Letters: tile._text.Style.In(skin.Tone("faded"))) });
        return tile;
    }

    /// <summary>Turns the tile into another choice. The callback of the last one is dropped.</summary>
    /// <param name="text">The key of a text.</param>
    public void Initialize(int id, string text, Sprite? icon, bool isEnabled, Action<int> chosen)
    {
        Toggle.Changed = null;
        (Id, _text.Text, _iconImage.Sprite, Toggle.Usable) = (id, this.Text(text), icon, isEnabled);
        Object.Explain(null);
        Toggle.Changed = isOn =>
        {
            if (isOn) chosen(id);
        };
    }
}
