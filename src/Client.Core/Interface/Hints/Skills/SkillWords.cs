namespace Ostrel.Client.Interface;

public static class SkillWords
{
    /// <summary>Says what a skill does at a level of mastery: "Your blows hurt 3% more." The server knows the number.</summary>
    /// <param name="questions">Belong to whoever shows the words, and end with him.</param>
    public static void DescribeSkill(this Stage stage, QuestionQueue questions, int skill, int level, Action<string> say) =>
        questions.Ask(new DynamicHintRequest(EHintType.SKILL, skill, level), answer => say(stage.Resolve<DynamicHintHelper>()
            .PrepareActionDescription(stage.Text($"abilities.ability{skill}.description"), answer.ActionEffectMessage)));
}
