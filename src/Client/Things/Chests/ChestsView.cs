using Ostrel.Engine.Space;

namespace Ostrel.Client.Things;

/// <summary>
/// Five chests on five pillars that come up out of the dark, each a step higher and richer than the one before. One looks at all of
/// them, or comes close to one.
/// </summary>
public sealed class ChestsView : Component
{
    private const string Package = "scenes/daily_bonus_chests/daily_bonus_scene.assetbundle";
    private const int Count = 5;

    /// <summary>Metres from chest to chest: to the side, upwards, and how far the outer ones stand before the middle one.</summary>
    private const float Apart = 1.5f, Step = 0.17f, Bow = 0.1f;
    private const float TiltDegrees = 17, Quickness = 3;

    /// <summary>The point in the middle of the window, and how many canvas units a metre takes.</summary>
    private static readonly Vector3 All = new(0.08f, 0.46f, 148);
    private const float CloseMetre = 232, CloseAbove = 0.92f;

    private static readonly FigureLight Light = new(
        Vector3.Normalize(new(-0.45f, 0.85f, 0.75f)), new(1.75f, 1.36f, 0.92f), new(0.34f, 0.44f, 0.66f), new(0.30f, 0.22f, 0.17f), new(0.8f, 1.0f, 1.25f));

    private readonly List<DailyBonusChest> _chests = [];
    private Portrait _portrait = null!;
    private SceneObject _table = null!;
    private Vector3 _seen = All, _wanted = All;

    /// <summary>How many canvas units a metre takes, or will take when it has come close.</summary>
    public float Metre => _wanted.Z;

    /// <summary>In the order of the days; empty until they are there.</summary>
    public IReadOnlyList<DailyBonusChest> Chests => _chests;

    /// <summary>Fills its place with the picture.</summary>
    public static ChestsView Build(SceneObject on)
    {
        on.Rect().Fill();
        var view = on.Add<ChestsView>();
        view._portrait = on.Add<Portrait>();
        view._portrait.Light = Light;
        view._table = view._portrait.Stand.Add("chestAnim");
        view._table.Transform.LocalDegrees = new(TiltDegrees, 0, 0);
        return view;
    }

    /// <summary>Where a point of the scene is on the canvas, from the lower left corner of this picture.</summary>
    public Vector2 PointOf(Vector3 world)
    {
        var at = _portrait.Stand.GetInTree<Camera>(alsoInactive: true)!.ToScreen(world);
        return new Vector2(at.X, at.Y) / Canvas.Of(Object)!.Scale;
    }

    public void ComeClose(DailyBonusChest chest)
    {
        var at = Vector3.Transform(chest.Transform.LocalPosition + new Vector3(0, CloseAbove, 0), _table.Transform.LocalTurn);
        _wanted = new(at.X, at.Y, CloseMetre);
    }

    protected override void OnStarted() => Run(Load());

    protected override void OnUpdate()
    {
        _seen = Vector3.Lerp(_seen, _wanted, 1 - MathF.Exp(-Quickness * Stage.Time.Frame));
        _table.Transform.LocalPosition = new(-_seen.X, 0, 0);
        var half = this.Rect().Height / _seen.Z / 2;
        _portrait.Span = (_seen.Y - half, _seen.Y + half);
    }

    private IEnumerator<Wait> Load()
    {
        var names = Enumerable.Range(1, Count).Select(static day => $"chest_{day}").ToArray();
        var loading = this.Resolve<AssetLoader>().LoadAssets([new(Package, EAssetType.Asset, names)], null);
        yield return loading;
        foreach (var (i, name) in names.Index())
        {
            if (loading.Assets[0].LoadAsset<FigureData>(name) is not { } data) continue;
            var aside = i - (Count - 1) / 2f;
            var chest = DailyBonusChest.Build(FigureBuilder.Build(Stage, data, _table, fine: true));
            chest.Transform.LocalPosition = new(aside * Apart, i * Step - Step * 2, Bow * aside * aside);
            _chests.Add(chest);
        }
    }
}
