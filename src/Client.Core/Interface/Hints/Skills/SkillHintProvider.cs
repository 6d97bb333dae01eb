namespace Ostrel.Client.Interface;

/// <summary>What a skill does at a level of mastery. The server knows the numbers; the hint opens when it has answered.</summary>
public sealed class SkillHintProvider(Stage stage) : IHintProvider
{
    private QuestionQueue? _questions;
    private SkillHintDialog? _open;

    public SceneObject? ShowHint(EHintType hintType, int id, int subId, Vector2 position, SceneObject? source)
    {
        // Only the last skill that was asked about is explained.
        _questions?.Dispose();
        _questions = new(stage.Resolve<INetworkConnection>());
        stage.DescribeSkill(_questions, id, subId, words => Show(id, subId, words, position, source));
        return null;
    }

    private void Show(int id, int level, string description, Vector2 position, SceneObject? source)
    {
        var texts = stage.Resolve<ResourceStrings>();
        _open.OrNull()?.Close(); // several would lie over each other, and over the choices
        var dialog = _open = stage.Prefabs().Make<SkillHintDialog>();
        dialog.Object.Get<HintPositioner>()!.Position = position;
        dialog.Object.Get<WindowAutoclose>()!.Source = source;
        dialog.ShowDialog(new(stage.Resolve<AtlasUtils>().GetSquareSkillIcon(id), level,
            $"{texts.GetSkillName(id)}\n({texts.GetMasteryLevelName(level)})", description), ECanvasType.Hint);
    }
}
