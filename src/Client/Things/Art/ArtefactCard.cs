/*
 * Builds and fills the sheet that shows an artefact while it is being planned. Build stacks
 * picture, name, facts, qualities and price in one column, in the order in which they are added.
 * Show then fills in what the server fixed, and ShowQualities, called apart from it, redraws the
 * numbers that the player is changing. The name is typed into a field for a new artefact, or fixed
 * through FixName for one that has a name.
 */
namespace Ostrel.Client.Things;

/// <summary>The artefact as it will be, on the master's sheet: its name, what it gives, and what the work costs.</summary>
public sealed class ArtefactCard : Component
{
    private const float PictureHeight = 76, Facts = 276;
    private const float Qualities = 176;

    private Picture _thingImage = null!;
    private SceneObject _facts = null!;
    private ShopThingNumbers _numbers = null!;

    public Label NameCaption { get; private set; } = null!;
    public TextField NameInput { get; private set; } = null!;
    public PricePanel Price { get; private set; } = null!;

    public static ArtefactCard Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("paper");
        var card = on.Add<ArtefactCard>();
        var column = on.Add<Column>();
        (column.Padding, column.Spacing) = (new(16, 14), 10);
        card._thingImage = on.Show(null, "ThingImage");
        card._thingImage.KeepsShape = true;
        card._thingImage.Object.Add<LayoutItem>().PreferredHeight = PictureHeight;
        card.NameCaption = on.Write(on.Stage.Text("clans.create.name"), skin.Letters("card-body").In(skin.Ink.Fade(0.75f)), name: "NameCaption");
        card.NameInput = on.Field(on.Stage.Text("dialogs.artworkshop.name.hint"), "NameInput");
        // This is only the upper limit; whether a name is long enough is checked by the wizard.
        card.NameInput.Limit = TextLimits.ArtefactName;
        card.NameInput.Object.Add<LayoutItem>().PreferredHeight = skin.FieldHeight;
        card._facts = on.Add("Facts");
        card._facts.Add<Column>();
        var numbers = on.Add("Qualities");
        // Takes the height that the other rows leave, which keeps the price at the bottom.
        numbers.Add<LayoutItem>().ShareOfHeight = 1;
        card._numbers = new(numbers, new(Facts, Qualities), linesOfOneColumn: 7);
        // Nothing here adds the Tiles, so this lookup counts on the ShopThingNumbers made just
        // before.
        numbers.Get<Tiles>()!.AlignY = AlignY.Top;
        card.AddPrice(on.Add("PriceRow"));
        return card;
    }

    /// <summary>For an artefact that the hero has already.</summary>
    public Sprite? Picture { set => _thingImage.Sprite = value; }

    /// <summary>Shows the name of an artefact that has one already, which can't be changed.</summary>
    public void FixName(string name)
    {
        (NameInput.ReadOnly, NameInput.Text, NameInput.Object.Active) = (true, name, false);
        (NameCaption.Text, NameCaption.Style, NameCaption.AlignX) = (Markup.Escape(name), this.Skin().Letters("card-name"), AlignX.Middle);
    }

    /// <summary>
    /// Needs a card from Build, which sets Price. It can be called again for other numbers, as each
    /// part is replaced.
    /// </summary>
    public void Show(ArtefactInfoResponseMessage info)
    {
        // Puts the picture of the kind in place, so a picture of the hero's own artefact has to be
        // set after this call.
        _thingImage.Sprite = this.Resolve<AtlasUtils>().GetArtThingIcon((EThingSubType)info.ThingSubtype);
        // Facts are appended one by one, so without emptying first a second call would list
        // durability twice.
        _facts.Empty();
        ThingCard.Fact(_facts, this.Text("things.durability") + ":", $"{info.CurDurability}/{info.MaxDurability}");
        // Damage and range are listed for weapons only; a helmet shows just its durability.
        if (info.IsWeapon)
        {
            ThingCard.Fact(_facts, this.Text("things.damage") + ":", $"{info.MinDamage}-{info.MaxDamage}");
            ThingCard.Fact(_facts, this.Text("things.range") + ":", $"{info.Range}");
        }
        Price.UpdatePrice(new Cash(ArtCrystals: info.ArtCrystalCost));
    }

    /// <summary>The armour of all parts of the body is one number here, as on any other thing.</summary>
    public void ShowQualities(ArtefactInfoResponseMessage info) => _numbers.Show((EThingSubType)info.ThingSubtype, new()
    {
        Strength = info.Strength, Dexterity = info.Dexterity, Constitution = info.Constitution, Intelligence = info.Intelligence, Wisdom = info.Wisdom,
        Reaction = info.Reaction, Luck = info.Luck, AddStamina = info.Energy,
        Armor = (info.HeadArmor ?? 0) + (info.BodyArmor ?? 0) + (info.LeftHandArmor ?? 0) + (info.RightHandArmor ?? 0) + (info.LegsArmour ?? 0),
        WhiteMagicProtection = info.Wmp, BlackMagicProtection = info.Bmp, AstralMagicProtection = info.Amp,
    });

    private void AddPrice(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<Row>();
        row.AlignY = AlignY.Middle;
        // The label takes the spare width and so pushes the price to the right end of the row.
        on.Write(on.Stage.Text("messages.shop.cost"), skin.Letters("card-body"), name: "PriceLabelText").Object.Add<LayoutItem>().ShareOfWidth = 1;
        Price = on.Price(skin.Letters("card-value").At(18));
    }
}
