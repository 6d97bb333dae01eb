/*
 * Register gives the prefab holder the builders of the shared hint dialogs, and Explain fills the
 * HintManager with a provider for each type named here. SPELL, DODGE, THING and CHEST get none
 * from it. A later Add for the same type replaces the earlier provider.
 */
namespace Ostrel.Client.Interface;

/// <summary>The hints that every feature uses.</summary>
internal static class HintLayouts
{
    public static void Register(VisualPrefabsHolder prefabs)
    {
        prefabs.Add(SimpleHintDialog.Build<SimpleHintDialog>);
        prefabs.Add(SimpleHintDialog.Build<ChestHintDialog>);
        prefabs.Add(SkillHintDialog.Build);
        prefabs.Add(ContextQuickButtonHintDialog.Build);
    }

    public static void Explain(HintManager hints, Stage stage)
    {
        foreach (var (type, group) in ((EHintType, string)[])
            [
                (EHintType.SIMPLE, ""), (EHintType.CURRENCY, "currency"), (EHintType.PARAMS, "params"), (EHintType.TOPPANEL, "toppanel"),
                (EHintType.ACTION_PARAM, "actionparams"), (EHintType.COMMON, "common"), (EHintType.PROFESSIONS, "professions"),
            ])
            hints.Add(type, new SimpleTextHintProvider(stage, group));
        hints.Add(EHintType.SKILL, new SkillHintProvider(stage));
        hints.Add(EHintType.EXP_BAR, new ExpBarHintProvider(stage));
        hints.Add(EHintType.BUTTONS, new ButtonHintProvider(stage));
        // This provider and the next ignore the id: until their own ShowHint overload has been
        // given something, their text is empty.
        hints.Add(EHintType.GIFT, new GiftHintProvider(stage));
        hints.Add(EHintType.NAME_DESCRIPTION, new SimpleNameDescriptionHintProvider(stage));
    }
}
