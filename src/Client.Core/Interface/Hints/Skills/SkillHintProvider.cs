namespace Ostrel.Client.Interface;

/// <summary>What a skill does at a level of mastery. The server knows the numbers; the hint opens when it has answered.</summary>
public sealed class SkillHintProvider(Stage stage) : IHintProvider
{
    private ResponseCallbackContext? _answers;

    public SceneObject? ShowHint(EHintType hintType, int id, int subId, Vector2 position, SceneObject? source)
    {
        // Only the last skill that was asked about is explained.
        _answers?.Destroy();
        _answers = new(stage.Resolve<INetworkConnection>());
        _answers.Ask(new DynamicHintRequest(EHintType.SKILL, id, subId), answer => Show(id, subId, answer, position, source));
        return null;
    }

    private void Show(int id, int level, DynamicHintResponseMessage answer, Vector2 position, SceneObject? source)
    {
        var texts = stage.Resolve<ResourceStrings>();
        var description = stage.Resolve<DynamicHintHelper>().PrepareActionDescription(texts.GetString($"abilities.ability{id}.description"), answer.ActionEffectMessage);
        var dialog = stage.Prefabs().Make<SkillHintDialog>();
        dialog.Object.Get<HintPositioner>()!.Position = position;
        dialog.Object.Get<WindowAutoclose>()!.Source = source;
        dialog.ShowDialog(new(stage.Resolve<AtlasUtils>().GetSquareSkillIcon(id), level,
            $"{texts.GetSkillName(id)}\n({texts.GetMasteryLevelName(level)})", SimpleTextHintProvider.Indent + description), ECanvasType.Hint);
    }
}
