namespace Ostrel.Client.Interface;

public static class SkillWords
{
    /// <summary>Says what a skill does at a level of mastery: "Your blows hurt 3% more." The server knows the number.</summary>
    /// <param name="answers">Belongs to whoever shows the words, and ends with him.</param>
    public static void DescribeSkill(this Stage stage, ResponseCallbackContext answers, int skill, int level, Action<string> say) =>
        answers.Ask(new DynamicHintRequest(EHintType.SKILL, skill, level), answer => say(stage.Resolve<DynamicHintHelper>()
            .PrepareActionDescription(stage.Text($"abilities.ability{skill}.description"), answer.ActionEffectMessage)));
}
