using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Hints with many parts, and lists of things, stand on paper: the game's colours for names, gains and losses are made for light
/// ground.
/// </summary>
public static class Cards
{
    private const float Padding = 23, IconSize = 19;

    /// <summary>A card as high as what is put into it, one below the other.</summary>
    public static SceneObject Card(this SceneObject on, float width, string name = "Card")
    {
        var card = on.Surface("card", name);
        card.Rect().Size = new(width, 0);
        card.Add<Column>().Padding = new(Padding);
        card.Add<SizeFitter>().Height = Fit.Preferred;
        return card;
    }

    /// <summary>The cross of a card that can be closed.</summary>
    public static Button CardCross(this SceneObject card)
    {
        var cross = card.Cross(card.Skin().Tone("paper-edge"));
        cross.Rect().UpperRight(10, 8, 28, 28);
        cross.Object.Add<LayoutItem>().LeftOut = true;
        return cross;
    }

    /// <summary>A quality and its value, on a stripe that is darker in every other row.</summary>
    /// <param name="refused">The hero lacks it.</param>
    public static Label Quality(this SceneObject on, int number, string name, string value, Sprite? icon = null, bool refused = false, float height = 26)
    {
        var skin = on.Skin();
        var row = on.Add("Quality").Add<Row>();
        (row.Padding, row.Spacing, row.AlignY) = (new(7, 0), 6, AlignY.Middle);
        row.Object.Add<LayoutItem>().PreferredHeight = height;
        if (number % 2 == 1) row.Object.Add<Picture>().Sprite = skin["row-paper"];
        if (icon is not null)
        {
            var picture = row.Object.Show(icon, "Icon");
            picture.KeepsShape = true;
            picture.Object.FixWidth(IconSize);
        }
        var tone = refused ? skin.Tone("refused") : skin.Ink;
        row.Object.Write(name, skin.Letters("card-body").In(tone), name: "Name").Object.Add<LayoutItem>().ShareOfWidth = 1;
        var text = row.Object.Write(value, skin.Letters("card-value").In(tone), AlignX.Right, "Value");
        text.ShrinksToFit = false;
        return text;
    }

    /// <summary>A quality of a hero, thing or spell by its kind: with its picture, its name and the hint about it.</summary>
    public static Label Param(this SceneObject on, int number, ECharacterParamType type, string value, bool refused = false)
    {
        var label = on.Quality(number, on.Stage.Text(NameKeyOf(type)), value, on.Stage.Resolve<AtlasUtils>().GetCharacterParam(type), refused);
        HintManager.InitHint(label.Object.Parent!, EHintType.PARAMS, (int)type);
        return label;
    }

    /// <summary>The key of a quality's name.</summary>
    public static string NameKeyOf(ECharacterParamType type) => type switch
    {
        ECharacterParamType.ASTRAL_MAGIC_PROTECTION => "character.params.name.protection.astral",
        ECharacterParamType.WHITE_MAGIC_PROTECTION => "character.params.name.protection.white",
        ECharacterParamType.BLACK_MAGIC_PROTECTION => "character.params.name.protection.black",
        ECharacterParamType.ARMOR => "things.armor.armor",
        ECharacterParamType.RANGE => "things.range",
        ECharacterParamType.DAMAGE => "things.damage",
        ECharacterParamType.RANK => "messages.usermenu.params.rank",
        ECharacterParamType.CAST_PROBABILITY => "magic.probability",
        ECharacterParamType.EFFECT_DURATION => "magic.duration",
        ECharacterParamType.MANA_COST => "messages.shop.manacost",
        ECharacterParamType.SCHOOL_MAGIC_WHITE or ECharacterParamType.SCHOOL_MAGIC_BLACK or ECharacterParamType.SCHOOL_MAGIC_ASTRAL => "magic.school_label",
        ECharacterParamType.RECHARGE => "common.labels.recharge",
        ECharacterParamType.MOVE_RANGE => "bots.range",
        _ => $"character.params.name.{type.ToString().ToLowerInvariant()}",
    };
}
