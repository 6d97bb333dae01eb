/*
 * Turns one message into the rows of a card. Fill chooses by HintType between the spell and the
 * move, and both build on the same small helpers for head, costs, parameters, needs and
 * description. Rows are appended as the helpers run, so the order of calls is the order on the
 * card, and a second Fill would write everything again. Texts come from the stage by key, and
 * DynamicHintHelper supplies durations, recharge and the numbers inside descriptions.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Writes all that is known of a spell or a move on a card. What the hero lacks is red.</summary>
internal sealed class QuickButtonCard(SceneObject card, ContextQuickButtonHintResponseMessage message)
{
    private readonly Skin _skin = card.Skin();
    private readonly Stage _stage = card.Stage;
    /// <summary>
    /// The number of the last counted row. It is raised before use, so the first row gets 1.
    /// </summary>
    private int _row;

    private AtlasUtils Atlases => _stage.Resolve<AtlasUtils>();
    private DynamicHintHelper Numbers => _stage.Resolve<DynamicHintHelper>();

    /// <summary>
    /// A spell is known by the message's Id, a move by its SubId, or 0 without one. Another
    /// HintType leaves the card as it is.
    /// </summary>
    public void Fill()
    {
        if ((EHintType)message.HintType == EHintType.SPELL) AddSpell();
        else if ((EHintType)message.HintType == EHintType.DODGE) AddDodge(message.SubId ?? 0);
    }

    private void AddSpell()
    {
        AddHead(EQuickButtonType.SPELL, message.Id, $"spells.spell{message.Id}.name", "magic");
        // The pattern fails on null, so a spell without a known school gets no row.
        if (School((ESpellSide?)message.Side) is var (school, name)) AddParam(school, _stage.Text(name));
        AddCosts("messages.shop.manacost", Lacks(ERequiredUseThingConditions.MANA_REQUIRED));
        AddParam(ECharacterParamType.CAST_PROBABILITY, $"{message.Probability}%");
        // Without a duration there is no row, but one of 0 has no long text and is written as "0".
        // A move leaves out the row in both cases.
        if (message.ActionEffectMessage?.Duration is { } duration) AddParam(ECharacterParamType.EFFECT_DURATION, Numbers.DurationToLongString(duration) ?? "0");
        AddRank(message.AddRank ?? 0);
        // The level is mentioned only when the hero lacks it and the spell has a text for it. The
        // "is var" part always holds and just names the key.
        if (Lacks(ERequiredUseThingConditions.LEVEL_REQUIRED) && $"spells.spell{message.Id}.level" is var level && _stage.Resolve<ResourceStrings>().IsKeyPresent(level))
            AddNeed("things.level", level, ERequiredUseThingConditions.LEVEL_REQUIRED);
        if (message.RequiredClass is { } rpgClass) AddClass(rpgClass);
        AddDescription($"spells.spell{message.Id}.description");
        // Null counts as no.
        if (message.CanCastByMovementPoints == true) AddNote(Atlases.GetMovementTimeUnitsIcon(), "magic.can_cast_spell_by_movement_points");
    }

    private void AddDodge(int id)
    {
        AddHead(EQuickButtonType.DODGE, id, $"dodges.dodge{id}.name", "dodges");
        // The costs of a move are not marked red, whatever the mask says.
        AddCosts("dodges.use_cost", refused: false);
        if (Numbers.DurationToLongString(message.ActionEffectMessage?.Duration) is { } duration) AddParam(ECharacterParamType.EFFECT_DURATION, duration);
        // The present round is taken off: a Recharge of 3 is written as 2 rounds, and 1 gives no
        // row.
        if (Numbers.RechargeToLongString(message.Recharge) is { } recharge) AddParam(ECharacterParamType.RECHARGE, recharge);
        AddDescription($"dodges.dodge{id}.description");
    }

    /// <summary>
    /// The caller's "phases" is the prefix of the phase text: "magic" with phase 2 gives
    /// "magic.required_phase.combat_phase".
    /// </summary>
    private void AddHead(EQuickButtonType type, int id, string name, string phases)
    {
        const float icon = 64;
        var head = card.Add("Head").Add<Row>();
        head.Spacing = 12;
        head.Object.Add<LayoutItem>().PreferredHeight = icon + 10;
        var picture = head.Object.Show(Atlases.GetQuickButtonSprite(type, id, 0), "Icon");
        (picture.KeepsShape, picture.Rect().Size) = (true, new(icon));
        picture.Object.FixWidth(icon);
        var words = head.Object.Add("Words");
        words.Add<Column>();
        words.Add<LayoutItem>().ShareOfWidth = 1;
        words.Write(_stage.Text(name), _skin.Letters("card-name"), name: "Name").Object.Add<LayoutItem>().PreferredHeight = 32;
        // Null or another number gives no phase line.
        var phase = message.Phase switch { 3 => "any_phase", 2 => "combat_phase", 1 => "move_phase", _ => "" };
        if (phase != "") words.Write(_stage.Text($"{phases}.required_phase.{phase}"), _skin.Letters("card-body"), name: "Phase");
    }

    private void AddCosts(string label, bool refused)
    {
        // A missing cost counts as 0. When all three are 0 the method ends before the row counter
        // is raised.
        var (mana, stamina, expower) = (message.Manacost ?? 0, message.Staminacost ?? 0, message.Expowercost ?? 0);
        if (mana == 0 && stamina == 0 && expower == 0) return;
        var row = card.Quality(++_row, _stage.Text(label) + ":", "", refused: refused).Object.Parent!;
        // The row is made with an empty value, which is switched off so that the price panel can
        // stand in its place.
        row.Child("Value")!.Active = false;
        row.Price(_skin.Letters("card-value")).InitializeAsActionCost(mana, stamina, expower, refused ? _skin.Tone("refused") : null);
    }

    private Label AddParam(ECharacterParamType type, string value) => card.Param(++_row, type, value);

    private void AddRank(int rank)
    {
        // The format writes the sign: 2 becomes "+2", -1 stays "-1", and 0 is "0" in the usual
        // colour.
        var value = AddParam(ECharacterParamType.RANK, $"{rank:+0;-0;0}");
        if (rank != 0) value.Style = value.Style.In(_skin.Tone(rank > 0 ? "gain" : "loss"));
    }

    private void AddClass(int rpgClass)
    {
        AddNeed("character.params.class_label", $"character.params.class.{rpgClass}", ERequiredUseThingConditions.CLASS_REQUIRED);
        // The subclass key joins both numbers: class 2 at level 3 reads
        // "character.params.class.subclass.2.3". It is red by its own condition, apart from the
        // class.
        if (message.RequiredMinClassLevel is { } level)
            AddNeed("character.params.subclass_label", $"character.params.class.subclass.{rpgClass}.{level}", ERequiredUseThingConditions.SUBCLASS_REQUIRED);
    }

    /// <summary>
    /// Writes the need whether or not it is met; the mask only decides the colour.
    /// </summary>
    private void AddNeed(string label, string value, ERequiredUseThingConditions condition) =>
        card.Quality(++_row, _stage.Text(label) + ":", _stage.Text(value), refused: Lacks(condition));

    private void AddDescription(string key)
    {
        var room = card.Add("Description");
        room.Add<Column>().Padding = new(0, _skin.Gap);
        // Placeholders without a matching number become empty text, also when the message has no
        // effects.
        room.WriteLong(Numbers.PrepareActionDescription(_stage.Text(key), message.ActionEffectMessage), _skin.Letters("card-body"));
    }

    /// <summary>
    /// Passes 0 and leaves the row counter alone, so a note is not counted among the rows.
    /// </summary>
    private void AddNote(Sprite? icon, string key) => card.Quality(0, _stage.Text(key), "", icon);

    /// <summary>
    /// A set bit means that something is missing: a condition worth 4 is lacking in a mask of 6,
    /// but not in one of 3.
    /// </summary>
    private bool Lacks(ERequiredUseThingConditions condition) => (message.CanUseMask & (int)condition) != 0;

    /// <summary>
    /// Null for no side and for a value not listed here.
    /// </summary>
    private static (ECharacterParamType, string)? School(ESpellSide? side) => side switch
    {
        ESpellSide.SPELL_SCHOOL_WHITE => (ECharacterParamType.SCHOOL_MAGIC_WHITE, "magic.name.white"),
        ESpellSide.SPELL_SCHOOL_BLACK => (ECharacterParamType.SCHOOL_MAGIC_BLACK, "magic.name.black"),
        ESpellSide.SPELL_SCHOOL_ASTRAL => (ECharacterParamType.SCHOOL_MAGIC_ASTRAL, "magic.name.astral"),
        _ => null,
    };
}
