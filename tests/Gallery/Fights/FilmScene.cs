using Ostrel.Client.Combat;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Gallery;

/// <summary>One exchange of blows, picture by picture, so that its timing can be judged.</summary>
public abstract class FilmScene : FightScene
{
    private const float Width = 1280, Height = 720;

    private readonly List<Engine.Ui.Still> _stills = [];

    public override bool OnlyWhenNamed => true;

    /// <summary>Seconds from the script's first moment to the first picture, and from one picture to the next.</summary>
    protected virtual (float Begin, float Step) Times => (0.32f, 0.05f);

    protected abstract AnimationGroupMessage Exchange { get; }

    protected virtual (int Columns, int Rows) Pictures => (5, 4);

    protected virtual void Begin() => Play(Exchange);

    /// <summary>How far the camera is from the middle.</summary>
    protected virtual float Far => 1;

    /// <summary>How much of the window's width a picture shows.</summary>
    protected virtual float Part => 0.42f;

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        var camera = Camera.Main(on.Stage)!.Transform;
        var middle = Middle;
        camera.Position = middle + new Vector3(0, 4.6f, 8.6f) * Far;
        camera.LookAt(middle + new Vector3(0, 0.9f, 0));
        yield return Wait.Seconds(0.5);
        Begin();
        yield return Wait.Seconds(Times.Begin);
        for (var i = 0; i < Pictures.Columns * Pictures.Rows; i++)
        {
            _stills.Add(Engine.Ui.Still.Take(on.Stage));
            yield return Wait.Seconds(Times.Step - 0.001);
        }
        Lay(on);
    }

    protected virtual Vector3 Middle => (Fighter(Swordsman).position + Fighter(Sentry).position) / 2;

    private void Lay(GalleryStage on)
    {
        var canvas = on.AddCanvas("Film", order: 50);
        var (wide, high) = (Width / Pictures.Columns, Height / Pictures.Rows);
        foreach (var (i, still) in _stills.Index())
        {
            var texture = still.Sprite.Parts[0].Texture;
            var (width, height) = ((int)(texture.Width * Part), (int)(texture.Width * Part * high / wide));
            var picture = canvas.Add("Picture").Add<Picture>();
            picture.Sprite = new("film", [new(texture, (texture.Width - width) / 2, (texture.Height - height) / 2, width, height, width / wide)]);
            picture.Rect().UpperLeft(i % Pictures.Columns * wide, i / Pictures.Columns * high, wide - 2, high - 2);
            var time = picture.Object.Write($"{Times.Begin + i * Times.Step:0.00}", on.Skin.Strong.At(13));
            time.Rect().UpperLeft(6, 4, 60, 18);
        }
    }
}
