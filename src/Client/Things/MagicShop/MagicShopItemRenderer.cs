/*
 * Lays out and fills one row of the spell shop. Build places the description and the mana column
 * to the left of the price, and UpdateView fills them for a spell. The CanUse mask decides which
 * parts are shown as refused: mana, class and subclass are each tested on their own, so one spell
 * can fail several at once.
 */
namespace Ostrel.Client.Things;

/// <summary>A spell on offer: what it does, what it takes, and who can learn it.</summary>
public sealed class MagicShopItemRenderer : AbstractShopItemRenderer<ShopMagicContentResponseItemDTO>
{
    private const int MovePhase = 1, CombatPhase = 2, AnyPhase = 3;
    private const float Description = 300, Mana = 74;

    public Label ManaCostLabel { get; private set; } = null!;
    public DialogPrice ManaCostValue { get; private set; } = null!;

    public static MagicShopItemRenderer Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = Build<MagicShopItemRenderer>(on, Description + Mana);
        // Offsets count from the right edge: the mana column spans 6 to 80 beyond the price and
        // the description starts at 94, which leaves a gap of 14. Change Mana and both move
        // together.
        row.StringDescriptionText.Rect().UpperRight(PriceWidth + Mana + 20, 5, Description, 78);
        row.StringDescriptionText.Style = skin.Letters("card-body") with { LineHeight = 1.25f };
        var mana = on.Add("Mana");
        mana.Rect().UpperRight(PriceWidth + 6, 4, Mana, 80);
        var column = mana.Add<Column>();
        (column.AlignX, column.AlignY, column.StretchesAcross) = (AlignX.Right, AlignY.Middle, false);
        row.ManaCostLabel = mana.Write("", skin.Letters("card-body").At(13), AlignX.Right, "ManaCostLabel");
        row.ManaCostValue = mana.Build("ManaCostValue", static one => one.Amount<DialogPrice>(one.Skin().Letters("card-value").At(17)));
        return row;
    }

    protected override void UpdateView(ShopMagicContentResponseItemDTO spell)
    {
        var skin = this.Skin();
        Icon.DisplaySpell(spell.SpellId, spell.Rarity, spell.CanUse);
        (NameLabel.Text, NameLabel.Style) = (this.Text($"spells.spell{spell.SpellId}.name"), NameLabel.Style.In(skin.RarityName(spell.Rarity)));
        // Tested once and used twice, so that label and number turn to the refused colour
        // together.
        var lacksMana = ThingsHelper.IsRequired(spell.CanUse, ERequiredUseThingConditions.MANA_REQUIRED);
        ManaCostLabel.Text = this.Text("messages.shop.manacost") + ":";
        ManaCostLabel.Style = ManaCostLabel.Style.In(lacksMana ? skin.Tone("refused") : skin.Ink.Fade(0.7f));
        ManaCostValue.InitializeAsManaCost(spell.ManaCost, lacksMana ? skin.Tone("refused") : skin.Ink);
        ShowRequirements(spell);
        // The description is a text with places for the effect's values, so it goes through the
        // helper with ActionEffect and isn't shown as it is.
        StringDescriptionText.Text = this.Resolve<DynamicHintHelper>()
            .PrepareActionDescription(this.Text($"spells.spell{spell.SpellId}.description"), spell.ActionEffect);
        PriceWrapper.Show(spell.Price);
    }

    private void ShowRequirements(ShopMagicContentResponseItemDTO spell)
    {
        // Compared as whole values, not as bits; a phase other than these three gives an empty
        // text.
        ShowText(spell.Phase switch
        {
            AnyPhase => this.Text("magic.required_phase.any_phase"),
            CombatPhase => this.Text("magic.required_phase.combat_phase"),
            MovePhase => this.Text("magic.required_phase.move_phase"),
            _ => "",
        });
        // Without a class the level is skipped too, since its text key needs both: class 2 and
        // level 5 give "character.params.class.subclass.2.5".
        if (spell.RequiredClass is not { } rpgClass) return;
        ShowText($"{this.Text("character.params.class_label")}: {this.Text($"character.params.class.{rpgClass}")}",
            ThingsHelper.IsRequired(spell.CanUse, ERequiredUseThingConditions.CLASS_REQUIRED));
        if (spell.RequiredMinClassLevel is { } level)
            ShowText($"{this.Text("character.params.subclass_label")}: {this.Text($"character.params.class.subclass.{rpgClass}.{level}")}",
                ThingsHelper.IsRequired(spell.CanUse, ERequiredUseThingConditions.SUBCLASS_REQUIRED));
    }
}
