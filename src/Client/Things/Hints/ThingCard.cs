namespace Ostrel.Client.Things;

/// <summary>
/// What the cards of all things have in common: the head with picture, name and kind, notes, the description, how many at what
/// price, and the buttons at the bottom. In between stands what only some things have.
/// </summary>
public sealed class ThingCard
{
    private const float IconSize = 72;

    private readonly Skin _skin;

    /// <param name="between">Fills the room between the head and the notes.</param>
    public ThingCard(SceneObject on, float width, Action<SceneObject> between)
    {
        _skin = on.Skin();
        Object = on.Card(width);
        Object.Get<Column>()!.Spacing = 10;
        AddHead(Object.Add("Head"));
        Between = Object.Add("Between");
        Between.Add<Column>().Spacing = 10;
        between(Between);
        AdditionalInfo = Object.Add("AdditionalInfo");
        AdditionalInfo.Add<Column>();
        Description = Object.WriteLong("", _skin.Letters("card-body"), name: "Description");
        AddQuantityAndCost(Object.Add("QuantityAndCost"));
        ActionButtons = Object.Add("ActionButtons");
        ActionButtons.Add<Column>().Spacing = _skin.Gap;
        Close = Object.CardCross();
        foreach (var part in (SceneObject[])[AdditionalInfo, Description.Object, QuantityAndCost]) part.Active = false;
    }

    public SceneObject Object { get; }
    public Button Close { get; }
    public InteractiveIcon Icon { get; private set; } = null!;
    public Label Name { get; private set; } = null!;
    public Label TypeLabel { get; private set; } = null!;
    public Label Type { get; private set; } = null!;
    public Label RarityLabel { get; private set; } = null!;
    public Label Rarity { get; private set; } = null!;
    public SceneObject Between { get; }
    public SceneObject AdditionalInfo { get; }
    public Label Description { get; }
    public SceneObject QuantityAndCost { get; private set; } = null!;
    public IntegerInputField Quantity { get; private set; } = null!;
    public SceneObject CostPanel { get; private set; } = null!;
    public Label CostLabel { get; private set; } = null!;
    public PricePanel Price { get; private set; } = null!;

    /// <summary>What is left in the purse after the price.</summary>
    public Label Purse { get; private set; } = null!;
    public SceneObject ActionButtons { get; }

    /// <summary>Adds a line with a name and its value, in red if the hero lacks it.</summary>
    public static (Label Name, Label Value) Fact(SceneObject on, string name, string value = "", bool refused = false)
    {
        var skin = on.Skin();
        var line = on.Add("Fact").Add<Row>();
        line.Spacing = 6;
        var tone = refused ? skin.Tone("refused") : skin.Ink;
        var label = line.Object.Write(name, skin.Letters("card-body").In(refused ? tone : tone.Fade(0.75f)), name: "Name");
        var text = line.Object.WriteLong(value, skin.Letters("card-value").In(tone), name: "Value");
        label.AlignY = AlignY.Top;
        text.Object.Add<LayoutItem>().ShareOfWidth = 1;
        return (label, text);
    }

    /// <summary>Adds a line about something that is unusual in this thing.</summary>
    public void AddNote(string text, string tone)
    {
        AdditionalInfo.WriteLong(text, _skin.Letters("card-value").In(_skin.Tone(tone)), AlignX.Middle, "Note");
        AdditionalInfo.Active = true;
    }

    private void AddHead(SceneObject head)
    {
        const float besideCross = 18;
        var row = head.Add<Row>();
        (row.Spacing, row.StretchesAcross) = (12, false);
        Icon = head.Cell();
        Icon.Object.Fix(IconSize);
        var words = head.Add("Words");
        words.Add<Column>();
        words.Add<LayoutItem>().ShareOfWidth = 1;
        var name = words.Add("Name").Add<Column>();
        name.Padding = new(0, 0, besideCross, 2);
        Name = name.Object.WriteLong("", _skin.Letters("card-name") with { LineHeight = 1.15f });
        Name.ReadsMarkup = false; // players name their artefacts
        (TypeLabel, Type) = Fact(words, "");
        (RarityLabel, Rarity) = Fact(words, "");
    }

    private void AddQuantityAndCost(SceneObject holder)
    {
        QuantityAndCost = holder;
        holder.Add<Column>().Spacing = 6;
        Quantity = holder.IntegerField("Quantity");
        Quantity.LabelText.Style = _skin.Letters("card-body");
        Quantity.Object.Add<LayoutItem>().PreferredHeight = 64;
        CostPanel = holder.Add("CostPanel");
        CostPanel.Add<Row>().AlignY = AlignY.Middle;
        CostPanel.Add<LayoutItem>().PreferredHeight = 32;
        CostLabel = CostPanel.Write("", _skin.Letters("card-body"), name: "CostLabel");
        Price = CostPanel.Price(_skin.Letters("card-value").At(18));
        Price.Object.Add<LayoutItem>().ShareOfWidth = 1;
        Purse = holder.Write("", _skin.Letters("card-body").At(13), AlignX.Right, "Purse");
        Purse.Object.Active = false;
    }
}
