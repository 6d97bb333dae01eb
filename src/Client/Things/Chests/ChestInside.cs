namespace Ostrel.Client.Things;

/// <summary>What lies in a chest: before it opens its best thing hovers above the lid, then all of them come out.</summary>
public sealed class ChestInside : Component
{
    private const float Mouth = 0.35f, AboveLid = 0.17f, Row = 1.40f, Apart = 0.84f, Widest = 3.8f, Sag = 0.055f, Size = 1.2f, PreviewSize = 1.25f;
    private const double SecondsBetween = 0.22, SecondsToSettle = 0.6;

    /// <summary>As many as find room beside one another.</summary>
    public const int Places = 6;

    private readonly List<ChestThing> _chestThings = [];

    public IReadOnlyList<ChestThing> ChestThings => _chestThings;

    /// <summary>All things are out.</summary>
    public event Action? OnAnimationFinished;

    /// <param name="lid">How high the chest is.</param>
    public void ShowPreviewThing(ChestThingViewData thing, float lid)
    {
        HidePreviewThing();
        var above = new Vector3(0, lid + AboveLid, 0);
        Add(thing).FlyTo(above, above, PreviewSize);
    }

    public void HidePreviewThing()
    {
        foreach (var thing in _chestThings) thing.Object.Destroy();
        _chestThings.Clear();
    }

    /// <summary>Lets the things out one after the other.</summary>
    public void AfterChestOpened(IReadOnlyList<ChestThingViewData> things) => Run(LetOut(things.Take(Places).ToArray()));

    /// <summary>The player takes them.</summary>
    public void GiveAll()
    {
        foreach (var thing in _chestThings) thing.Leave(new(0, -0.5f, 0.9f));
    }

    private IEnumerator<Wait> LetOut(ChestThingViewData[] things)
    {
        var apart = MathF.Min(Apart, Widest / MathF.Max(things.Length - 1, 1));
        foreach (var (i, thing) in things.Index())
        {
            var aside = i - (things.Length - 1) / 2f;
            Add(thing).FlyTo(new(0, Mouth, 0), new(aside * apart, Row - Sag * aside * aside, 0.1f), Size);
            yield return Wait.Seconds(SecondsBetween);
        }
        yield return Wait.Seconds(SecondsToSettle);
        OnAnimationFinished?.Invoke();
    }

    private ChestThing Add(ChestThingViewData thing)
    {
        var made = ChestThing.Build(Object.Add("ChestThing"), thing);
        _chestThings.Add(made);
        return made;
    }
}
