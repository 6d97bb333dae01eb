/*
 * Collects the victim's name, the parts to injure and the duration of a new complaint. Build lays
 * out the inputs, and OnCreated connects them, so that each change updates the duration text or
 * decides whether the OK button can be used. The button only raises ConfirmEvent; the listener
 * then reads Victim, Duration and Injury, which are worked out from the inputs at each call. The
 * dialog neither sends the order nor closes itself on confirmation.
 */
namespace Ostrel.Client.World;

/// <summary>A new complaint about a hero: name, what shall hurt, and for how long. The price is shown before it is handed in.</summary>
public sealed class CreateAssassinationDialog : BaseModalDialogWithCloseButton<object?>
{
    /// <summary>
    /// The slider counts steps of 2 hours: 1 to 12 steps give 2 to 24 hours, and the 3 it starts
    /// with give 6.
    /// </summary>
    private const int Injuries = 4, FewestSteps = 1, MostSteps = 12, UsualSteps = 3, HoursInStep = 2;
    private const float Width = 560, TileHeight = 104;

    /// <summary>
    /// One picture for each injury, in the order of their numbers; with fewer than Injuries
    /// entries, AddInjuries would index past the end.
    /// </summary>
    private static readonly string[] Pictures = ["helmet", "cuirass", "gauntlet", "steel boots"];

    /// <summary>
    /// Filled by AddInjuries in order: injury 1 is at index 0, and Injury relies on that.
    /// </summary>
    private readonly List<Toggle> _injurys = [];
    private TextField _victimInput = null!;
    private Label _durationLabel = null!;
    private Slider _durationSlider = null!;

    public Button OkButton { get; private set; } = null!;

    public string Victim => _victimInput.Text.Trim();
    /// <summary>
    /// The cast drops any fraction before multiplying, so a slider at 3.7 gives 3 steps, or 6
    /// hours, and the result is a whole number of steps.
    /// </summary>
    public int Duration => (int)_durationSlider.Value * HoursInStep;

    /// <summary>Counted from 1.</summary>
    public List<int> Injury => [.. Enumerable.Range(1, Injuries).Where(i => _injurys[i - 1].IsOn)];

    public event Action? ConfirmEvent;

    public static CreateAssassinationDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<CreateAssassinationDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window(on.Stage.Text("dialogs.assassination.create.caption")).Grow();
        frame.Object.Rect().Middle(Width, 0);
        dialog.CloseButton = frame.Close;
        dialog._victimInput = Part("VictimLabel", "victim").Field(name: "VictimInput");
        dialog._victimInput.Object.Add<LayoutItem>().PreferredHeight = skin.FieldHeight;
        dialog.AddInjuries(Part("InjuryLabel", "injury"));
        var duration = Part("DurationLabel", "duration");
        // Takes up the caption that Part has just written, to replace its text with the chosen
        // duration later. It is found by name, so this name must match the one given to Part.
        dialog._durationLabel = duration.Child("DurationLabel")!.Get<Label>()!;
        var track = duration.Add("Track");
        track.Add<LayoutItem>().PreferredHeight = 34;
        dialog._durationSlider = track.Slider("DurationSlider");
        dialog._durationSlider.Rect().Fill(new Edges(12, 0));
        (dialog._durationSlider.Maximum, dialog._durationSlider.Minimum, dialog._durationSlider.Value) = (MostSteps, FewestSteps, UsualSteps);
        dialog.OkButton = frame.Inside.BigButton(on.Stage.Text("bottompanel.assassination.create"), name: "OkButton");
        dialog.OkButton.Object.Add<LayoutItem>().PreferredHeight = skin.BigButtonHeight;
        return dialog;

        // Here text names the new object and also ends the key of its caption: "injury" leads to
        // "dialogs.assassination.create.injury".
        SceneObject Part(string name, string text)
        {
            var part = frame.Inside.Add(text);
            part.Add<Column>().Spacing = 6;
            part.Write(on.Stage.Text($"dialogs.assassination.create.{text}"), skin.Strong, name: name);
            return part;
        }
    }

    protected override bool IsAutoCloseDialog() => true;
    protected override Button? MainButton => OkButton;
    /// <summary>
    /// Nothing to fill in: the dialog is opened with null, and Build has already set the slider's
    /// starting value.
    /// </summary>
    protected override void InitializeDialog(object? dialogParams) { }
    protected override TextField FirstField => _victimInput;

    protected override void OnCreated()
    {
        base.OnCreated();
        OkButton.Clicked += () => ConfirmEvent?.Invoke();
        _victimInput.Changed += _ => Check();
        foreach (var injury in _injurys) injury.Changed += _ => Check();
        _durationSlider.Changed += _ => ShowDuration();
        // No input has changed yet, so the first duration text and the state of the button are set
        // by hand here and in the next call.
        ShowDuration();
        Check();
    }

    private void ShowDuration() => _durationLabel.Text = this.Text("dialogs.assassination.create.duration", Duration);

    /// <summary>Says what is still missing.</summary>
    private void Check()
    {
        // Only the first missing thing is named, the victim before the injuries. A name of nothing
        // but spaces counts as missing, since Victim is trimmed.
        var reason = Victim == "" ? "dialogs.assassination.create.novictim" : Injury.Count == 0 ? "dialogs.assassination.create.noinjury" : null;
        OkButton.Usable = reason is null;
        OkButton.Object.Explain(reason);
    }

    private void AddInjuries(SceneObject on)
    {
        var skin = on.Skin();
        var tiles = on.Add("Injurys");
        tiles.Add<LayoutItem>().PreferredHeight = TileHeight;
        var row = tiles.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (skin.Gap, true);
        // Counts from 1 because the number is part of the text key and is what Injury reports; the
        // picture is therefore taken at i - 1.
        for (var i = 1; i <= Injuries; i++)
        {
            var body = tiles.Add($"Injury{i}").Add<Picture>();
            body.Object.Add<LayoutItem>().PreferredWidth = 0;
            var toggle = body.Object.Add<Toggle>();
            body.Object.Add<ButtonClickSound>();
            toggle.Wear(body, skin.Looks.Tile);
            body.Object.Show(skin.Icon(Pictures[i - 1]), "Icon").Rect().Upper(12, 52, 52);
            var caption = body.Object.Write(on.Stage.Text($"dialogs.assassination.create.injury{i}"), skin.Strong, AlignX.Middle, "Caption");
            caption.Rect().AlongBottom(24, bottom: 9);
            _injurys.Add(toggle);
        }
    }
}
