/*
 * Adds two things to a plain row of a hero's value: a bracketed number for what comes from things
 * and spells, and an arrow with a number for a change. Build creates both hidden, and
 * InitializeExtended fills them on top of the base's Initialize. ShowChange shows the arrow and
 * may start HideChange, which takes it away after a while. The two KeepsRoom properties decide
 * whether an empty part still takes up width, and they may be set before or after filling.
 */
namespace Ostrel.Client.Things;

/// <summary>
/// The same with what things and spells add to the value, and with an arrow for how much it differs: from what is worn, or from
/// a moment ago.
/// </summary>
public sealed class ExtendedCharacterParamRow : CharacterParamRow
{
    private const float SecondsShown = 4, SecondsToFade = 0.4f, ArrowSize = 15, RoomForChange = 56, RoomForDelta = 46;

    private SceneObject _room = null!;
    /// <summary>
    /// Kept so that ShowChange can stop a routine still running from an earlier change.
    /// </summary>
    private Routine? _hiding;
    /// <summary>
    /// Holds the wish alone; whether _room is active also depends on the arrow.
    /// </summary>
    private bool _keepsRoom;

    public Label ParamDeltaText { get; private set; } = null!;
    public SceneObject ParamChangeIndicatorWrapper { get; private set; } = null!;
    public Picture ParamChangeIndicatorImage { get; private set; } = null!;
    public Label ParamChangeIndicatorValueText { get; private set; } = null!;

    /// <summary>Values stay below one another, whether or not something is added to them.</summary>
    public bool KeepsRoomForDelta
    {
        // There is no field for this: the minimum width of the label is itself the state.
        get => ParamDeltaText.Object.Need<LayoutItem>().MinimumWidth is not null;
        set
        {
            ParamDeltaText.Object.Need<LayoutItem>().MinimumWidth = value ? RoomForDelta : null;
            // Turning it off must not hide a number that is showing, so the text is asked as well.
            ParamDeltaText.Object.Active = value || ParamDeltaText.Text != "";
        }
    }

    /// <summary>The same with an arrow.</summary>
    public bool KeepsRoomForChange
    {
        get => _keepsRoom;
        set
        {
            _keepsRoom = value;
            _room.Active = value || ParamChangeIndicatorWrapper.Active;
        }
    }

    public static new ExtendedCharacterParamRow Build(SceneObject on)
    {
        var small = on.Skin().Letters("card-value").At(13);
        var row = Build<ExtendedCharacterParamRow>(on);
        row.ParamDeltaText = on.Write("", small, name: "ParamDeltaText");
        row._room = on.Add("Change");
        row._room.Add<Row>();
        row._room.Add<LayoutItem>().MinimumWidth = RoomForChange;
        row.ParamChangeIndicatorWrapper = row._room.Add("ParamChangeIndicatorWrapper");
        var change = row.ParamChangeIndicatorWrapper.Add<Row>();
        (change.Spacing, change.AlignY) = (3, AlignY.Middle);
        row.ParamChangeIndicatorImage = change.Object.Show(null, "ParamChangeIndicatorImage");
        row.ParamChangeIndicatorImage.KeepsShape = true;
        row.ParamChangeIndicatorImage.Object.FixWidth(ArrowSize);
        row.ParamChangeIndicatorValueText = change.Object.Write("", small, name: "ParamChangeIndicatorValueText");
        row.ParamDeltaText.ShrinksToFit = row.ParamChangeIndicatorValueText.ShrinksToFit = false;
        // All extras start hidden, so a row that is never filled with them takes no room for them.
        row._room.Active = row.ParamChangeIndicatorWrapper.Active = row.ParamDeltaText.Object.Active = false;
        return row;
    }

    /// <param name="delta">How much of the value comes from things and spells; 0 for nothing.</param>
    /// <param name="change">How much it differs; 0 shows no arrow.</param>
    /// <param name="needOffIndicate">True if the arrow goes after four seconds.</param>
    public void InitializeExtended(ECharacterParamType paramType, int value, int index, int delta = 0, int change = 0, bool needOffIndicate = false,
        string? label = null, int? additionalValue = null)
    {
        Initialize(ECharacterParamRowType.Simple, paramType, value, index, label, additionalValue);
        if (delta != 0) ParamValue.Style = ParamValue.Style.In(ToneOf(delta));
        ParamDeltaText.Text = delta == 0 ? "" : Signed(delta);
        // With nothing added, the label stays active but empty if its room is to be kept.
        ParamDeltaText.Object.Active = delta != 0 || KeepsRoomForDelta;
        ShowChange(change, needOffIndicate);
    }

    private void ShowChange(int change, bool needOffIndicate)
    {
        // Otherwise the timer of the last change would hide the new arrow too early.
        _hiding?.Stop();
        ParamChangeIndicatorWrapper.Active = change != 0;
        _room.Active = change != 0 || KeepsRoomForChange;
        if (change == 0) return;
        var atlases = this.Resolve<AtlasUtils>();
        ParamChangeIndicatorImage.Sprite = change < 0 ? atlases.GetDecreaseArrow() : atlases.GetIncreaseArrow();
        ParamChangeIndicatorValueText.Text = Signed(change);
        // An earlier fade may have left the group faint or invisible.
        ParamChangeIndicatorWrapper.Need<Group>().Opacity = 1;
        if (needOffIndicate) _hiding = Run(HideChange());
    }

    private IEnumerator<Wait> HideChange()
    {
        // The value jumps to 1.35 times its size and shrinks back in 0.4 seconds while the arrow
        // stands. After 4 seconds the arrow fades for another 0.4, so it is gone after about 4.4.
        ParamValue.Object.Transform.LocalScale = new(1.35f, 1.35f, 1);
        ParamValue.Object.ScaleTo(1, SecondsToFade);
        yield return Wait.Seconds(SecondsShown);
        ParamChangeIndicatorWrapper.FadeTo(0, SecondsToFade);
        yield return Wait.Seconds(SecondsToFade);
        ParamChangeIndicatorWrapper.Active = false;
        // Without the wish to keep it, the room closes only now, after the fade, so that the row
        // does not shift while the arrow is still visible.
        _room.Active = KeepsRoomForChange;
    }

    /// <summary>
    /// 5 gives (+5) and -3 gives (-3), in the colour of ToneOf. Callers leave out 0, which would
    /// read +0.
    /// </summary>
    private string Signed(int number) => $"(<color={Color32Convertor.Convert(ToneOf(number))}>{number:+0;-0}</color>)";

    private Colour ToneOf(int number) => this.Skin().Tone(number < 0 ? "loss" : "gain");
}
