namespace Ostrel.Client.Quests;

/// <summary>
/// An answer, told apart by its button: what takes or hands in a quest is amber, what leads on is slate, what ends the talk has no
/// button at all.
/// </summary>
public sealed class QuestForwardWidget : Component, IWidget<QuestForward>
{
    /// <summary>The id of an answer that only closes the talk. It isn't sent.</summary>
    public const int Goodbye = -1;

    private const float Medal = 34, Icon = 22;

    private Label _content = null!;
    private Picture _medal = null!, _statusImage = null!;
    private QuestForward _data = null!;

    public int Id => _data.ForwardId;
    public QuestForward Data => _data;
    public Button Button { get; private set; } = null!;

    /// <summary>True if the answer takes a quest or hands it in.</summary>
    public bool IsAboutQuest => (EForwardIcon)(_data.ForwardIcon ?? 0) != EForwardIcon.NONE;

    public static QuestForwardWidget Build(SceneObject on)
    {
        var widget = on.Add<QuestForwardWidget>();
        on.Add<Picture>();
        widget.Button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        var row = on.Add<Row>();
        (row.Padding, row.Spacing, row.AlignY, row.StretchesAcross) = (new(12, 9, 20, 10), 14, AlignY.Middle, false);
        widget._medal = on.Show(on.Skin()["medal"], "Medal");
        widget._medal.Rect().Size = new(Medal);
        widget._statusImage = widget._medal.Object.Show(null, "StatusImage");
        widget._statusImage.KeepsShape = true;
        widget._statusImage.Rect().Middle(Icon, Icon);
        widget._content = on.WriteLong("", on.Skin().Strong.At(17), name: "Content");
        widget._content.AlignY = AlignY.Middle;
        widget._content.Object.Add<LayoutItem>().ShareOfWidth = 1;
        return widget;
    }

    public void Initialize(QuestForward data)
    {
        _data = data;
        _content.Text = data.ForwardText ?? "";
        _statusImage.Sprite = this.Resolve<AtlasUtils>().GetQuestForwardIcon((EForwardIcon)(data.ForwardIcon ?? 0));
        Dress(IsAboutQuest ? Role.Primary : Role.Secondary, isQuiet: data.ForwardId == Goodbye);
    }

    private void Dress(Role role, bool isQuiet)
    {
        var looks = this.Skin().Looks;
        _medal.Object.Need<Group>().Opacity = isQuiet ? 0 : 1;
        Button.Wear(Object.Get<Picture>()!, isQuiet ? looks.RowOverPicture : looks.Button(role));
        Button.Wear(_content, looks.ButtonLetters(isQuiet ? Role.Secondary : role, _content.Style));
        Button.Wear(_statusImage, looks.ButtonPicture);
    }
}

public sealed class QuestForwardWidgetManager : WidgetManager<QuestForwardWidget, QuestForward>
{
    private const float Unsaid = 0.25f;

    public event Action<QuestForward>? ForwardClickEvent;

    /// <summary>What the player has said stands there alone until the other answers. Null brings the rest back.</summary>
    public void MarkSaid(QuestForward? said)
    {
        foreach (var answer in Widgets) answer.Object.Need<Group>().Opacity = said is null || answer.Data == said ? 1 : Unsaid;
    }

    /// <summary>Removes the answers, and all listeners with them.</summary>
    public override void Clear()
    {
        base.Clear();
        ForwardClickEvent = null;
    }

    protected override void InitializeWidget(QuestForwardWidget widget) => widget.Button.Clicked += () => ForwardClickEvent?.Invoke(widget.Data);
}
