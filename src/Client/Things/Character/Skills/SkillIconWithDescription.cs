namespace Ostrel.Client.Things;

/// <summary>A skill that can be chosen: in a list with its name beside it, in a tree with its name below.</summary>
public sealed class SkillIconWithDescription : CounteredIconWithDescription
{
    /// <summary>Over the picture of what the hero can't have yet.</summary>
    public static readonly Colour DisabledColor = new(0.36f, 0.36f, 0.36f);

    private Button _button = null!;
    private ChoiceRow? _row;
    private Picture? _labelGround;

    public event Action<int>? Clicked;

    public bool IsSelected
    {
        set
        {
            if (_row is not null) _row.IsSelected = value;
            else if (value) InteractiveIcon.SetSelection();
            else InteractiveIcon.ClearSelection();
        }
    }

    /// <summary>A row as wide as its list.</summary>
    public static SkillIconWithDescription BuildRow(SceneObject on)
    {
        var widget = on.Add<SkillIconWithDescription>();
        var row = widget._row = ChoiceRow.AddTo(on);
        (widget._button, widget.InteractiveIcon, widget.LabelText) = (row.Button, row.Icon, row.Label);
        return widget;
    }

    /// <summary>A node of a tree, to be placed by its middle.</summary>
    public static SkillIconWithDescription BuildNode(SceneObject on)
    {
        const float icon = 54, label = 18;
        var widget = on.Add<SkillIconWithDescription>();
        widget.InteractiveIcon = on.Cell();
        widget.InteractiveIcon.Rect().Upper(0, icon, icon);
        widget._button = widget.InteractiveIcon.Button;
        widget._labelGround = on.Add("LabelGround").Add<Picture>(); // a way to the next skill goes on behind it
        (widget._labelGround.Colour, widget._labelGround.TakesInput) = (on.Skin().Tone("well"), false);
        widget._labelGround.Rect().Upper(icon + 2, 0, label);
        widget.LabelText = on.Write("", on.Skin().Small.In(on.Skin().Ivory), AlignX.Middle, "Label");
        widget.LabelText.Rect().AlongTop(label, icon + 2);
        return widget;
    }

    public override void Initialize(Sprite? icon, int counter, bool forceShowCounter, string label)
    {
        base.Initialize(icon, counter, forceShowCounter, label);
        if (_labelGround is not null) _labelGround.Rect().Width = Math.Min(LabelText.OwnSize.X + 8, this.Rect().Width);
    }

    /// <summary>Whether the hero has it, or could learn it now.</summary>
    public void SetReachable(bool isReachable) => InteractiveIcon.IconImage.Colour = isReachable ? Colour.White : DisabledColor;

    protected override void OnCreated() => _button.Clicked += () => Clicked?.Invoke(Id);
}
