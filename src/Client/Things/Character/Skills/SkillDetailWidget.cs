/*
 * Fills a level row for a skill from a hint message of the server. Initialize sets the caption
 * from the level and the text from the skill's description, into which the helper works the
 * action's effect. It then calls AddParam for each cost or time, and these stand beside the
 * caption in the order of the calls.
 */
namespace Ostrel.Client.Things;

/// <summary>What a skill does at one level, and what it takes.</summary>
public sealed class SkillDetailWidget : LevelWidget, IWidget<DynamicHintResponseMessage>
{
    public int Id { get; private set; }

    public static SkillDetailWidget Build(SceneObject on) => Build<SkillDetailWidget>(on);

    public void Initialize(DynamicHintResponseMessage data)
    {
        // A message without a level counts as level 0, for the Id and the caption alike.
        Id = data.Level ?? 0;
        var texts = this.Resolve<ResourceStrings>();
        Caption.Text = texts.GetMasteryLevelName(Id);
        var description = texts.GetString($"abilities.ability{data.Request?.Id}.description");
        Content.Text = this.Resolve<DynamicHintHelper>().PrepareActionDescription(description, data.ActionEffectMessage);
        AddParam(EActionParamIconType.STAMINA_COST, data.Staminacost);
        AddParam(EActionParamIconType.EXPOWER_COST, data.Expowercost);
        AddParam(EActionParamIconType.RECHARGE, data.Recharge);
        AddParam(EActionParamIconType.DURATION, data.ActionEffectMessage?.Duration);
    }

    private void AddParam(EActionParamIconType type, int? value)
    {
        const float icon = 18;
        // Adds nothing when the message lacks the value or the helper has no text for it, so no
        // icon stands without a number.
        if (value is not { } amount || DynamicHintHelper.GetTextValue(type, amount) is not { } text) return;
        var row = ParamContainer.Add("Param").Add<Row>();
        (row.Spacing, row.AlignY) = (4, AlignY.Middle);
        var picture = row.Object.Show(this.Resolve<AtlasUtils>().GetActionParamIcon(type), "Image");
        picture.Object.FixWidth(icon);
        row.Object.Write(text, this.Skin().Letters("card-value"), name: "Value");
        // The hint is given the kind of parameter and not its amount, so it is the same at every
        // level.
        HintManager.InitHint(row.Object, EHintType.ACTION_PARAM, (int)type);
    }
}

public sealed class SkillDetailWidgetManager : WidgetManager<SkillDetailWidget, DynamicHintResponseMessage>;
