using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// A person who speaks, as a living figure beside the words: greets, looks at the player, and moves the lips for about as long as one reads.
/// Until the figure is loaded, or if there is none, a picture stands there.
/// </summary>
public sealed class Speaker : Component
{
    private const float SecondsForLetter = 0.045f, ShortestTalk = 1.5f, LongestTalk = 8, OfOwnSize = 0.6f, Man = 1.78f, AboveHat = 0.04f, Picture = 200,
        SecondsUnnoticed = 0.5f, SecondsUnseen = 0.05f, SecondsToEnter = 0.3f, Step = 36;

    /// <summary>The light comes from the side of the words.</summary>
    private static readonly FigureLight Light = FigureStage.Light with { Way = Vector3.Normalize(new(0.6f, 0.6f, 0.8f)) };

    private Portrait _portrait = null!;
    private float _top, _seen, _heading = 16;
    private SceneObject? _figure;
    private string? _face;
    private Routine? _talk, _wait;

    public Picture FaceImage { get; private set; } = null!;

    /// <summary>True when the figure is loaded, or when there is none.</summary>
    public bool IsHere { get; private set; }

    /// <summary>The share of a man's height that is seen in <see cref="Units"/>, from the top.</summary>
    public float Share { get; set; } = 0.7f;

    /// <summary>The canvas units that <see cref="Share"/> takes. A higher window shows air above the figure.</summary>
    public float Units { get; set; } = 670;

    /// <summary>Degrees by which the figure turns to the right.</summary>
    public float Heading
    {
        get => _heading;
        set
        {
            _heading = value;
            if (_figure is not null) _figure.Transform.LocalDegrees = new(0, value, 0);
        }
    }

    public static Speaker Build(SceneObject on)
    {
        var speaker = on.Add<Speaker>();
        speaker.FaceImage = on.Show(null, "NpcAvatarImage");
        speaker.FaceImage.Rect().Middle(Picture, Picture);
        speaker.FaceImage.Object.Spread("picture-frame").Rect().Fill();
        speaker.FaceImage.Object.Active = false;
        var window = on.Add("Figure");
        window.Rect().Fill();
        speaker._portrait = window.Add<Portrait>();
        speaker._portrait.Light = Light;
        window.Active = false;
        return speaker;
    }

    /// <param name="face">As the server names it: "npc_502". An unknown one shows nothing.</param>
    public void Show(string? face)
    {
        if (face == _face) return;
        _face = face;
        _figure?.Destroy();
        _figure = null;
        _portrait.Object.Active = false;
        FaceImage.Sprite = face is null ? null : this.Resolve<AtlasUtils>().GetBigNPCFaces(face);
        var person = face is null ? null : this.Resolve<PeopleDatabase>().GetData(face);
        FaceImage.Object.Active = false;
        IsHere = person is null;
        _wait?.Stop();
        _wait = Run(ShowFace(person is null ? 0 : SecondsUnnoticed));
        if (person is null) return;
        this.Resolve<AssetLoader>().LoadAssets([new AssetData($"bots/{person.Figure}.assetbundle", EAssetType.Character)], EPriority.HIGH, results =>
        {
            if (Object.IsDestroyed || face != _face) return;
            IsHere = true;
            if (results.Assets[0].GetMainAsset<FigureData>() is { } figure) Enter(figure);
        });
    }

    /// <summary>Talks for as long as these words take.</summary>
    public void Say(string words)
    {
        _talk?.Stop();
        _talk = Run(Talk(Math.Clamp(words.Length * SecondsForLetter, ShortestTalk, LongestTalk)));
    }

    private IEnumerator<Wait> ShowFace(float after)
    {
        yield return Wait.Seconds(after);
        FaceImage.Object.Active = _figure is null && FaceImage.Sprite is not null;
    }

    private void Enter(FigureData data)
    {
        FaceImage.Object.Active = false;
        _figure = FigureBuilder.Build(Stage, data, _portrait.Stand, fine: true);
        _figure.Transform.LocalDegrees = new(0, Heading, 0);
        if (_figure.FindInTree("weapon_l") is null) _figure.Get<Animator>()?.Set("greet", true); // the left hand waves before the face, so only an empty one does
        // A gnome stays smaller than a troll, but both are near enough to be looked in the face.
        (_top, _seen) = (TopOf(data) + AboveHat, Share * (data.Capsule.Height * OfOwnSize + Man * (1 - OfOwnSize)));
        ComeIn(_portrait.Object);
    }

    protected override void OnUpdate() => _portrait.Span = (_top - _seen, _top - _seen + _seen * this.Rect().Height / Units);

    /// <summary>From the side, and not before the ground of the dialog has been taken.</summary>
    private static void ComeIn(SceneObject window)
    {
        window.Active = true;
        window.Need<Group>().Opacity = 0;
        window.Rect().AnchoredPosition = new(-Step, 0);
        window.FadeTo(1, SecondsToEnter).After(SecondsUnseen);
        window.MoveTo(Vector2.Zero, SecondsToEnter).After(SecondsUnseen);
    }

    /// <summary>The height of the figure with its hat, but without what it holds.</summary>
    private static float TopOf(FigureData data) =>
        data.For(data.Name, fine: false).Where(static part => part.Mesh.Bones.Length != 1)
            .SelectMany(static part => part.Mesh.Vertices).Max(static vertex => vertex.Position.Y);

    private IEnumerator<Wait> Talk(float seconds)
    {
        yield return Wait.Until(() => _figure is not null);
        Move(true);
        yield return Wait.Seconds(seconds);
        Move(false);
    }

    private void Move(bool talks)
    {
        if (_figure?.Get<Animator>() is { } animator && animator.Has("talk")) animator.Set("talk", talks);
        if (_figure?.Get<LivingFace>() is { } face) face.IsTalking = talks;
    }
}
