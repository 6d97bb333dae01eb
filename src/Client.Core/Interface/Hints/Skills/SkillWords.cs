namespace Ostrel.Client.Interface;

public static class SkillWords
{
    /// <summary>Says what a skill does at a level of mastery: "Your blows hurt 3% more." The server knows the number.</summary>
    /// <param name="questions">Belong to the object that shows the words, and end with it.</param>
    public static void DescribeSkill(this Stage stage, QuestionQueue questions, int skill, int level, Action<string> say) =>
        questions.Ask(new DynamicHintRequest(EHintType.SKILL, skill, level), answer => say(stage.Resolve<DynamicHintHelper>()
            .PrepareActionDescription(stage.Text($"abilities.ability{skill}.description"), answer.ActionEffectMessage)));

    /// <summary>The same for a skill that grows, with the number that the new one replaces: "Your blows hurt 6% more. It was 3%."</summary>
    public static void DescribeGrowth(this Stage stage, QuestionQueue questions, int skill, int level, Action<string> say)
    {
        if (level < 2) stage.DescribeSkill(questions, skill, level, say);
        else questions.Ask(new DynamicHintRequest(EHintType.SKILL, skill, level - 1), before => stage.DescribeSkill(questions, skill, level,
            words => say(stage.Text("gui.levelup.skill_before", words, NumberOf(stage, skill, before.ActionEffectMessage)))));
    }

    /// <summary>The number in a skill's words: "3%".</summary>
    private static string NumberOf(Stage stage, int skill, ActionEffectDescriptionMessage? effects) => stage.Resolve<DynamicHintHelper>()
        .PrepareActionDescription(stage.Text($"abilities.ability{skill}.description").Contains("$effect%", StringComparison.Ordinal) ? "$effect%" : "$effect", effects);
}
