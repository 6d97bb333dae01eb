/*
 * Asks the player for a rating and reports one of three answers. Build lays out the window and the
 * evening picture, but the pictures have no sprites yet; InitializeDialog fetches those and sends
 * the stars up. The buttons and the closing key both end in Answer, which closes the dialog and
 * then raises ButtonClickEvent.
 */
namespace Ostrel.Client.Combat;

public enum ERateDialogAction { Ok, Cancel, Later }

/// <summary>After a good fight: whether the player would give the game some stars. They rise over an evening meadow.</summary>
public sealed class RateDialog : BaseModalDialog<object?>
{
    private const float Width = 528, PictureHeight = 220, SecondsToRise = 0.6f, SecondsBetweenStars = 0.18f;

    /// <summary>
    /// Filled while the picture is built and read in InitializeDialog, which gives each image the
    /// sprite of the name kept beside it.
    /// </summary>
    private readonly List<(Picture Image, string Sprite)> _images = [];
    private readonly List<SceneObject> _stars = [];

    public Button OkButton { get; set; } = null!;
    public Button CancelButton { get; set; } = null!;
    public Button LaterButton { get; set; } = null!;

    public event Action<ERateDialogAction>? ButtonClickEvent;

    public static RateDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var dialog = on.Add<RateDialog>();
        var frame = on.Window(on.Stage.Text("rate.dialog.caption.text"), hasCross: false).Grow();
        frame.Object.Rect().Middle(Width, 0);
        dialog.DialogWindow = frame.Object;
        var picture = frame.Inside.Add("Picture");
        picture.Add<LayoutItem>().PreferredHeight = PictureHeight;
        var evening = picture.Add("Evening");
        evening.Rect().Fill(3);
        // Cuts off what lies outside the evening, so the stars stay unseen until they rise into
        // it.
        evening.Add<Mask>();
        dialog.AddEvening(evening);
        picture.Spread("photo-frame").Rect().Fill();
        frame.Inside.WriteLong(on.Stage.Text("rate.dialog.text"), skin.Body.At(17), AlignX.Middle, "DialogText");
        var buttons = frame.Inside.Answers();
        dialog.CancelButton = dialog.AddButton(buttons, "cancel", Role.Secondary, ERateDialogAction.Cancel);
        dialog.LaterButton = dialog.AddButton(buttons, "later", Role.Secondary, ERateDialogAction.Later);
        dialog.OkButton = dialog.AddButton(buttons, "ok", Role.Primary, ERateDialogAction.Ok);
        return dialog;
    }

    protected override void InitializeDialog(object? dialogParams)
    {
        var atlases = this.Resolve<AtlasUtils>();
        foreach (var (image, sprite) in _images) image.Sprite = atlases.GetRateDialogSprite(sprite);
        // The stars start in the order in which they were added: left at 0.15 s, right at 0.33 s,
        // middle at 0.51 s. The last one arrives at about 1.11 s.
        for (var i = 0; i < _stars.Count; i++) Rise(_stars[i], 0.15f + i * SecondsBetweenStars);
    }

    /// <summary>Esc leaves it for another time.</summary>
    protected override void CloseByKey() => Answer(ERateDialogAction.Later);

    private void AddEvening(SceneObject on)
    {
        // The order of these calls is the order of the layers, from back to front. The stars come
        // between the second and the third background, and the big middle star after the two
        // beside it.
        Add("FonP1Image", "fon_p1").Fill();
        Add("Light2Image", "light2").Middle(300, 300).Object.Add<TurningRays>();
        Add("FonP2Image", "fon_p2").Fill();
        Add("Light11Image", "lght1").Middle(210, 210);
        AddStar("Star2Image", "star2", -96, 14, 96);
        AddStar("Star3Image", "star3", 100, 18, 96);
        AddStar("Star1Image", "star1", 0, 36, 132);
        Add("FonP3Image", "fon_p3").Fill();

        CanvasTransform Add(string name, string sprite)
        {
            var image = on.Show(null, name);
            _images.Add((image, sprite));
            return image.Rect();
        }

        void AddStar(string name, string sprite, float x, float y, float size)
        {
            var star = Add(name, sprite);
            star.At(new(0.5f), new(x, y), size, size);
            _stars.Add(star.Object);
        }
    }

    private Button AddButton(SceneObject buttons, string answer, Role role, ERateDialogAction action)
    {
        // The answer picks the text and the action names the object: "ok" with Ok gives
        // "rate.dialog.ok.text" and "OkButton".
        var button = buttons.Answer($"rate.dialog.{answer}.text", role, $"{action}Button");
        button.Clicked += () => Answer(action);
        return button;
    }

    private void Answer(ERateDialogAction action)
    {
        // Closes before it tells anyone, so a handler that opens another dialog doesn't do so
        // while this one is still waiting to be closed.
        Close();
        ButtonClickEvent?.Invoke(action);
    }

    /// <summary>
    /// Takes the place where the star was laid out as its goal, then puts it 220 lower at once, so
    /// it is out of sight during the delay. The middle star goes from 36 to -184; with half its
    /// size of 66 its top is at -118, below the picture's edge at -107. The goal is read from the
    /// current place, so a call during the rise would aim at the wrong height.
    /// </summary>
    private static void Rise(SceneObject star, float after)
    {
        var at = star.Rect().AnchoredPosition;
        star.Rect().AnchoredPosition = at with { Y = at.Y - PictureHeight };
        star.MoveTo(at, SecondsToRise).With(Ease.Spring).After(after);
    }
}
