/*
 * Build lays out the panel once with empty labels, and Show fills it at each choice. For an
 * ability, the icon and name are set at once, while the effect arrives through a callback from a
 * question queue on the network connection. The panel owns that queue and disposes it when another
 * ability is shown or the panel is destroyed.
 */
namespace Ostrel.Client.Entry;

/// <summary>Describes the chosen race or class on paper; for a race also its start ability.</summary>
public sealed class DescriptionPanel : Component
{
    private const float TitleHeight = 32, PaperHeight = 136, AbilityHeight = 60;

    private Label _caption = null!, _content = null!, _abilityName = null!, _abilityEffect = null!;
    private SceneObject _startAbilityCaption = null!, _startAbility = null!;
    private Picture _abilityIcon = null!;
    /// <summary>
    /// Null until an ability is first shown. Showing a class leaves the queue alone, so a late
    /// answer just fills the hidden label.
    /// </summary>
    private QuestionQueue? _questions;

    public static DescriptionPanel Build(SceneObject canvas)
    {
        var (skin, window) = (canvas.Skin(), canvas.RightPanel(name: "DescriptionPanel"));
        var panel = window.Add<DescriptionPanel>();
        panel._caption = window.Write("", skin.Title, name: "DescriptionCaptionText");
        panel._caption.Object.Add<LayoutItem>().PreferredHeight = TitleHeight;
        var paper = window.Surface("paper", "Paper");
        // Only a minimum, so a long description can make the paper taller.
        paper.Add<LayoutItem>().MinimumHeight = PaperHeight;
        paper.Add<Column>().Padding = new(18, 14);
        panel._content = paper.WriteLong("", skin.Paper, name: "DescriptionContentText");

        panel._startAbilityCaption = window.Write(canvas.Stage.Text("gui.create_new_character.start_ability_caption"), skin.Small.At(14), name: "StartAbilityCaptionText").Object;
        panel._startAbility = window.Add("StartAbilityValue");
        panel._startAbility.Add<LayoutItem>().PreferredHeight = AbilityHeight;
        panel._abilityIcon = panel._startAbility.Show(null, "Icon");
        panel._abilityIcon.Rect().At(new(0, 0.5f), Vector2.Zero, AbilityHeight, AbilityHeight);
        var level = panel._abilityIcon.Object.Show(skin["cell-count"], "Counter");
        level.Rect().LowerRight(5, 5, 20, 18);
        // Fixed text that matches the level: 1 asked for in Show; change both together.
        level.Object.Write("1", skin.Letters("count"), AlignX.Middle).Rect().Fill();
        // Words start 60 + 14 = 74 from the left, clear of the icon; only Left is used below.
        var words = new Edges(AbilityHeight + 14, 4, 0, 4);
        panel._abilityName = panel._startAbility.Write("", skin.Strong, name: "Name");
        panel._abilityName.Rect().AlongTop(22, top: 2, left: words.Left);
        panel._abilityEffect = panel._startAbility.WriteLong("", skin.Small.At(13).In(skin.Soft), name: "Effect");
        // The name takes 2 + 22 = 24 at the top, which leaves 60 - 24 = 36 for the effect.
        panel._abilityEffect.Rect().AlongBottom(AbilityHeight - 24, left: words.Left);
        return panel;
    }

    protected override void OnDestroyed() => _questions?.Dispose();

    /// <param name="ability">The id of a skill, or none.</param>
    public void Show(string caption, string content, int? ability = null)
    {
        (_caption.Text, _content.Text) = (caption, content);
        // Classes come without an ability, so the caption and the ability's row go together.
        _startAbilityCaption.Active = _startAbility.Active = ability is not null;
        if (ability is not { } skill) return;
        var strings = this.Resolve<ResourceStrings>();
        _abilityIcon.Sprite = this.Resolve<AtlasUtils>().GetSquareSkillIcon(skill);
        (_abilityName.Text, _abilityEffect.Text) = (strings.GetSkillName(skill), "");
        _questions?.Dispose(); // only the last race is explained
        // The effect was emptied above, so the last ability's words don't stand under the new name
        // until the answer comes. The queue is stored as it is passed on, so that the next call
        // can dispose it.
        Stage.DescribeSkill(_questions = new(this.Resolve<INetworkConnection>()), skill, level: 1, words => _abilityEffect.Text = words);
    }
}
