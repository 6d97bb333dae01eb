/*
 * Shows the points left as a number, a bar and a line of advice. Build lays out the parts, Show
 * derives them all from the counts it is given, and Refuse only moves the number without changing
 * it.
 */
namespace Ostrel.Client.Things;

/// <summary>How many points are still to be handed out. The work can begin when none is left.</summary>
public sealed class ArtPoints : Component
{
    private const float Bounce = 1.22f, SecondsToRest = 0.18f, Strength = 6, SecondsToShake = 0.3f;

    private Label _number = null!, _note = null!;
    private ProgressBar _bar = null!;

    public Label PointsValueText { get; private set; } = null!;

    public static ArtPoints Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("well");
        var points = on.Add<ArtPoints>();
        points.PointsValueText = on.Write("", skin.Body.In(skin.Muted), name: "PointsValueText");
        points.PointsValueText.Rect().UpperLeft(16, 7, 190, 20);
        points._bar = on.Bar(Liquid.Amber, thin: true);
        points._bar.Rect().UpperLeft(16, 33, 190, 8);
        points._number = on.Write("", skin.Strong.At(30).In(skin.Gold), AlignX.Middle, "Number");
        points._number.Rect().UpperLeft(218, 4, 64, 44);
        points._note = on.WriteLong("", skin.Body.At(14).In(skin.Soft), name: "Note");
        points._note.AlignY = AlignY.Middle;
        points._note.Rect().Fill(new Edges(292, 4, 16, 4));
        return points;
    }

    /// <param name="needsName">True if the artefact has no name yet.</param>
    public void Show(int left, int all, bool needsName)
    {
        var skin = this.Skin();
        PointsValueText.Text = this.Text("dialogs.artworkshop.points") + ":";
        // The label itself remembers the last value, so this test must come before its text is set
        // below. A changed number jumps to 1.22 of its size and settles in 0.18 seconds; an equal
        // one stays still.
        if (_number.Text != $"{left}")
        {
            _number.Object.Transform.LocalScale = new(Bounce, Bounce, 1);
            _number.Object.ScaleTo(1, SecondsToRest);
        }
        (_number.Text, _number.Style) = ($"{left}", _number.Style.In(left == 0 ? skin.Good : skin.Gold));
        // Points left ask for help whether or not there is a name. At 0 a missing name is asked
        // for, and only then is the work called done.
        _note.Text = this.Text($"dialogs.artworkshop.points.{(left > 0 ? "help" : needsName ? "name" : "done")}");
        // Takes the good colour only when the work can begin, whereas the number above takes it as
        // soon as left is 0.
        _note.Style = _note.Style.In(left == 0 && !needsName ? skin.Good : skin.Soft);
        _bar.Show(left, all);
    }

    /// <summary>Shakes the number: there are not enough points.</summary>
    public void Refuse() => _number.Object.Shake(Strength, SecondsToShake);
}
