/*
 * Ties a number field with plus and minus buttons to one ArtQuality, and repeats clicks while
 * either button is held. Build creates and wires the row, Initialize sets its range and value, and
 * ShowRoom greys the buttons. A player's edit goes from Input through OnValueChanged to Changed.
 * The row does not keep the free points, so ShowRoom must be called again whenever they change.
 */
namespace Ostrel.Client.Things;

/// <summary>A line in which points become a quality: its price below its name, and buttons for more and less.</summary>
public sealed class ArtQualityInput : Component
{
    public const float Height = 40;

    private Picture _picture = null!;
    /// <summary>
    /// True while Initialize writes the value, so that filling the row is not reported through
    /// Changed as an edit by the player.
    /// </summary>
    private bool _isFilling;
    private int _most;

    /// <summary>Told of the new value. Throwing a <see cref="ValidationException"/> refuses it.</summary>
    public Action<int>? Changed { get; set; }

    public ArtQuality Quality { get; private set; } = null!;
    public IntegerInputField Input { get; private set; } = null!;

    public static ArtQualityInput Build(SceneObject on, ArtQuality quality)
    {
        // The buttons and the value take 2 * 30 + 44 + 2 * 4 = 112 from the right edge: plus at 0,
        // the value at 34, minus at 82. The label ends 8 before them.
        const float icon = 24, key = 30, value = 44, gap = 4, buttons = 2 * key + value + 2 * gap;
        var skin = on.Skin();
        var row = on.Add<ArtQualityInput>();
        row.Quality = quality;
        on.Add<LayoutItem>().PreferredHeight = Height;
        HintManager.InitHint(on, EHintType.PARAMS, (int)quality.Kind).Platform = EPlatform.Standalone;
        var atlases = on.Stage.Resolve<AtlasUtils>();
        row._picture = on.Show(quality.Garment is { } garment ? atlases.GetArtThingIcon(garment) : atlases.GetCharacterParam(quality.Kind), "Picture");
        row._picture.KeepsShape = true;
        row._picture.Rect().At(new(0, 0.5f), new(2, 0), icon, icon);
        var input = row.Input = on.Add<IntegerInputField>();
        input.LabelText = on.WriteLong("", skin.Body.At(14) with { LineHeight = 1.1f }, name: "Label");
        input.LabelText.AlignY = AlignY.Middle;
        input.LabelText.Rect().Fill(new Edges(icon + 10, 0, buttons + 8, 0));
        (input.DecrementButton, input.IncrementButton) = (Step("–", buttons - key), Step("+", 0));
        input.ValueInputField = Value();
        input.OnValueChanged += row.OnValueChanged;
        return row;

        TextField Value()
        {
            // Only the digits 0 to 9 are accepted, so a minus sign cannot be typed.
            var field = on.Field(name: "Value");
            (field.Accepts, field.Page.Letters.AlignX) = (char.IsAsciiDigit, AlignX.Middle);
            field.Page.Rect().Fill(new Edges(4, 0));
            field.Rect().At(new(1, 0.5f), new(-key - gap, 0), value, 32);
            return field;
        }

        Button Step(string sign, float right)
        {
            var button = on.Button(sign, letters: skin.Letters("button").At(19), name: sign == "+" ? "Increment" : "Decrement");
            button.Rect().At(new(1, 0.5f), new(-right, 0), key, key);
            button.Object.Add<HeldButton>();
            return button;
        }
    }

    public void Initialize(int most, int value)
    {
        (_most, _isFilling) = (most, true);
        Input.Interactable = true;
        var price = $"<size=82%><color={Color32Convertor.Convert(this.Skin().Muted)}>{this.Text("dialogs.artworkshop.paramcost", 1, Quality.Cost)}</color></size>";
        Input.Initialize($"{this.Text(Quality.Label)}\n{price}", 0, most, value);
        _isFilling = false;
    }

    /// <summary>Greys the buttons that would do nothing.</summary>
    public void ShowRoom(int freePoints)
    {
        // A missing value counts as 0. With a ceiling of 10, a value of 4, a cost of 5 and 3 free
        // points, plus is greyed as too_few while minus stays usable. At 10 the reason is most,
        // even if points are short too.
        var value = Input.GetValue() ?? 0;
        (Input.IncrementButton.Usable, Input.DecrementButton.Usable) = (value < _most && freePoints >= Quality.Cost, value > 0);
        Input.IncrementButton.Object.Explain(value >= _most ? "dialogs.artworkshop.most" : freePoints < Quality.Cost ? "dialogs.artworkshop.too_few" : null);
    }

    private void OnValueChanged(int value)
    {
        if (!_isFilling) Changed?.Invoke(value);
    }
}

/// <summary>Repeats a button's click, faster and faster, while the button is held.</summary>
public sealed class HeldButton : Component, IPressHandler, IReleaseHandler
{
    /// <summary>
    /// The first repeat comes 0.4 seconds after the press. Each repeat shortens the pause before it
    /// is used, so the next waits are 0.1232 and about 0.108 seconds, down to 0.03 from the
    /// thirteenth repeat on.
    /// </summary>
    private const float First = 0.4f, Slowest = 0.14f, Fastest = 0.03f, Gain = 0.88f;

    private Action? _step;
    private double _next;
    private float _pause;
    private bool _wasHeld;

    public void OnPress(PointerEvent e) => (_next, _pause, _wasHeld) = (Stage.Time.RealNow + First, Slowest, false);

    /// <summary>
    /// A pause of 0 means that the button is not held, and OnUpdate then returns at once. _wasHeld
    /// is left as it is for the click handler to read.
    /// </summary>
    public void OnRelease(PointerEvent e) => _pause = 0;

    /// <summary>Letting go is a click, too, but one that was not meant.</summary>
    protected override void OnStarted()
    {
        var button = Object.Get<Button>()!;
        // Keeps the handler that the button has at this moment and puts a wrapper in its place.
        // The handler must therefore be set before this runs; one assigned later would replace the
        // wrapper.
        _step = button.Clicked;
        button.Clicked = () =>
        {
            if (!_wasHeld) _step?.Invoke();
            _wasHeld = false;
        };
    }

    protected override void OnUpdate()
    {
        // A greyed button makes no repeats but still counts as held, so they go on if it becomes
        // usable before release.
        if (_pause <= 0 || Stage.Time.RealNow < _next || !Object.Get<Button>()!.IsUsable) return;
        _pause = Math.Max(Fastest, _pause * Gain);
        _next = Stage.Time.RealNow + _pause;
        _wasHeld = true;
        _step?.Invoke();
    }

    /// <summary>
    /// Ends the hold, so that a button that is enabled again does not go on clicking by itself.
    /// </summary>
    protected override void OnDisabled() => _pause = 0;
}
