namespace Ostrel.Client.Things;

/// <summary>All about one skill or profession: its name, what each level brings, and below what can be done with it, or why not.</summary>
public sealed class DetailSheet : Component
{
    private const float IconSize = 64, Padding = 26, ButtonWidth = 150, Squeezed = 126;

    private SceneObject _head = null!;
    private ScrollArea _scroll = null!;
    private LayoutItem _actions = null!;

    public InteractiveIcon Icon { get; private set; } = null!;
    public Label Caption { get; private set; } = null!;

    /// <summary>What it is at any level.</summary>
    public Label Description { get; private set; } = null!;

    /// <summary>The levels, one below the other.</summary>
    public SceneObject List => _scroll.Content!.Object;

    /// <summary>Where the buttons stand.</summary>
    public SceneObject ActionButtonsRoot { get; private set; } = null!;

    /// <summary>Why something can't be done, or what it takes.</summary>
    public Label Reason { get; private set; } = null!;

    public static DetailSheet Build(SceneObject on)
    {
        on.SurfaceOf("card");
        var column = on.Add<Column>();
        (column.Padding, column.Spacing) = (new(Padding, 22), 14);
        var sheet = on.Add<DetailSheet>();
        sheet.AddHead(on.Add("Head"));
        sheet.Description = on.WriteLong("", on.Skin().Letters("card-body").At(15), name: "Description");
        var list = on.Add("List");
        list.Add<LayoutItem>().ShareOfHeight = 1;
        sheet._scroll = list.Scroll();
        sheet._scroll.Object.Parent!.Rect().Fill(new Edges(0, 0, -14, 0)); // the bar stands in the margin
        sheet.List.Add<Column>().Spacing = 6;
        sheet.List.Add<SizeFitter>().Height = Fit.Preferred;
        sheet.AddActions(on.Add("Actions"));
        return sheet;
    }

    /// <summary>Begins anew with another subject.</summary>
    public void Show(Sprite? icon, string name, string description = "")
    {
        Icon.SetIcon(icon);
        (Caption.Text, Description.Text, Description.Object.Active) = (name, description, description != "");
        _scroll.Position = new(0, 1);
        ClearActions();
    }

    public void ClearActions()
    {
        ActionButtonsRoot.Empty();
        ShowReason(null);
        _actions.Object.Active = false;
    }

    public Button AddAction(string text, Role role, string name)
    {
        _actions.Object.Active = true;
        var button = ActionButtonsRoot.Button(this.Text(text), role, name: name);
        var size = button.Object.Add<LayoutItem>();
        (size.MinimumWidth, size.PreferredWidth) = (Squeezed, ButtonWidth); // a long reason takes another line, never letters of a button
        return button;
    }

    /// <param name="isRefusal">Off: it only says what something takes.</param>
    public void ShowReason(string? text, bool isRefusal = true)
    {
        _actions.Object.Active |= text is not null;
        (Reason.Text, Reason.Object.Active) = (text ?? "", text is not null);
        Reason.Style = Reason.Style.In(isRefusal ? this.Skin().Tone("loss") : this.Skin().Ink.Fade(0.75f));
    }

    private void AddHead(SceneObject head)
    {
        _head = head;
        var row = _head.Add<Row>();
        (row.Spacing, row.AlignY, row.StretchesAcross) = (14, AlignY.Middle, false);
        Icon = head.Cell();
        Icon.SetInteractable(false);
        Icon.Object.Fix(IconSize);
        Caption = head.Write("", head.Skin().Letters("card-name").At(26), name: "Caption");
        Caption.Object.Add<LayoutItem>().ShareOfWidth = 1;
    }

    private void AddActions(SceneObject on)
    {
        var row = on.Add<Row>();
        (row.Spacing, row.AlignX, row.AlignY) = (14, AlignX.Right, AlignY.Middle);
        _actions = on.Add<LayoutItem>();
        _actions.PreferredHeight = on.Skin().ButtonHeight;
        Reason = on.Write("", on.Skin().Letters("card-body").In(on.Skin().Tone("loss")), name: "Reason");
        (Reason.Wraps, Reason.AlignY) = (true, AlignY.Middle);
        Reason.Object.Add<LayoutItem>().ShareOfWidth = 1;
        ActionButtonsRoot = on.Add("ActionButtonsRoot");
        var buttons = ActionButtonsRoot.Add<Row>();
        (buttons.Spacing, buttons.AlignX) = (on.Skin().Gap, AlignX.Right);
        on.Active = Reason.Object.Active = false;
    }
}
