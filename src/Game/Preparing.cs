using Ostrel.Client.Entry;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Ui;

namespace Ostrel.Game;

/// <summary>
/// The name of the game, and ten needles that light up while its pictures are made. Once they are there, it is the first screen's
/// still, which stays in the window until the client has begun.
/// </summary>
public sealed class Preparing : Component
{
    private const int Needles = 10;
    private const float Turn = 120; // degrees a second

    private BuiltContent _content = null!;
    private Action _goOn = null!;
    private Picture? _lit;
    private Picture _pointer = null!;
    private Label _fault = null!;
    private SceneObject? _canvas;

    public static void Build(Stage stage, BuiltContent content, Action goOn)
    {
        var preparing = stage.Create(nameof(Preparing)).Add<Preparing>();
        (preparing._content, preparing._goOn) = (content, goOn);
    }

    protected override void OnUpdate()
    {
        if (_content.HasFirstScreen)
        {
            Enabled = false;
            Run(GoOn());
            return;
        }
        if (_lit is null) Show();
        _lit!.Filled = MathF.Floor(_content.Done * Needles) / Needles;
        _pointer.Transform.LocalDegrees -= new Vector3(0, 0, Turn * Stage.Time.Frame);
        _fault.Text = _content.Fault;
    }

    private IEnumerator<Wait> GoOn()
    {
        _canvas?.Destroy();
        LaunchScene.Greet(Stage);
        yield return Wait.Frame; // now the player sees it
        _goOn();
    }

    private void Show()
    {
        var canvas = _canvas = Canvas.Create(Stage, nameof(Preparing), order: 0).Object;
        canvas.Add<Picture>().Colour = this.Skin().Tone("night");
        Put(canvas, "emblem").Middle(475, 140).AnchoredPosition = new(0, 60);
        var row = canvas.Add("Needles");
        row.Rect().Middle(600, 100).AnchoredPosition = new(-30, -110);
        Put(row, "needles-dull").Fill();
        _lit = Put(row, "needles").Fill().Object.Get<Picture>()!;
        _lit.FillWay = FillWay.LeftToRight;
        var compass = Put(row, "compass").UpperRight(-66, 18, 64, 64).Object;
        _pointer = Put(compass, "compass-needle").Middle(24, 80).Object.Get<Picture>()!;
        _fault = canvas.WriteLong("", this.Skin().Small, AlignX.Middle, "Fault");
        _fault.ReadsMarkup = false;
        _fault.Rect().AlongBottom(150, 20, 40, 40);
    }

    private static CanvasTransform Put(SceneObject on, string sprite)
    {
        var picture = on.Add(sprite).Add<Picture>();
        picture.Sprite = on.Skin()[sprite];
        return picture.Rect();
    }
}
