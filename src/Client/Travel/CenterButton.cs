using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>The hero's face at the edge of a map that does not show him, with a needle that points to him. A click leads back.</summary>
public sealed class CenterButton : Component
{
    private const float Size = 58, Face = 48, NeedleWidth = 36, NeedleHeight = 120, HiddenAbove = 50, Above = 92;

    private SceneObject _needle = null!;
    private SingleImageLoader? _singleImageLoader;

    /// <summary>True to show the button also over a hero who is in the picture, on a map that does not show him otherwise.</summary>
    public bool StaysInView { get; set; }

    public Button Button { get; private set; } = null!;
    public Picture AvatarImage { get; private set; } = null!;

    /// <param name="space">The area within which the button moves.</param>
    public static CenterButton Build(SceneObject space)
    {
        var skin = space.Skin();
        var on = space.Add(nameof(CenterButton));
        on.Rect().Middle(Size, Size);
        var center = on.Add<CenterButton>();
        on.Add<RoundButton>();
        center.Button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        center._needle = on.Show(skin["compass-needle"], "Needle").Object;
        center._needle.Rect().Middle(NeedleWidth, NeedleHeight);
        on.Show(skin["medal"], "Ground").Rect().Middle(Face, Face);
        center.AvatarImage = on.Show(null, nameof(AvatarImage));
        center.AvatarImage.Rect().Middle(Face, Face);
        on.Show(skin["portrait"], "Ring").Rect().Middle(Face + 6, Face + 6);
        on.Active = false;
        return center;
    }

    protected override void OnStarted()
    {
        if (this.Resolve<IUserData>().UserInfo is not { Image: { } image } user) return;
        _singleImageLoader = new(AvatarImage);
        _singleImageLoader.LoadAvatarImage((int)user.Race, image, null, roundAvatar: true);
    }

    protected override void OnDestroyed() => _singleImageLoader?.Dispose();

    /// <summary>Appears while the hero is outside of the picture, at the edge nearest to him.</summary>
    public void PointTo(Vector3 hero)
    {
        if (Camera.Main(Stage) is not { } camera) return;
        var at = camera.ToScreen(hero);
        var point = new Vector2(at.X, at.Y);
        var isSeen = at.Z > 0 && point.X >= 0 && point.Y >= 0 && point.X <= camera.Size.X && point.Y <= camera.Size.Y - HiddenAbove;
        Object.Active = !isSeen || StaysInView;
        if (!Object.Active) return;
        if (isSeen)
        {
            Transform.Position = new(point.X, point.Y + Above * Transform.Scale.X, 0);
            _needle.Transform.LocalDegrees = new(0, 0, 180);
            return;
        }
        var way = point - camera.Size / 2;
        if (way == Vector2.Zero) way = Vector2.UnitY;
        var half = Object.Parent!.Rect().Size / 2;
        var edge = CohenSutherland.CohenSutherlandLineClip(-half, half, Vector2.Normalize(way) * half.Length(), Vector2.Zero)!.Value;
        this.Rect().AnchoredPosition = edge.IntersectionPoint;
        _needle.Transform.LocalDegrees = new(0, 0, edge.Angle - 90);
    }
}
