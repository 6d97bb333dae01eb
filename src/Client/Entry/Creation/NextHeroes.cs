using Ostrel.Client.World;

namespace Ostrel.Client.Entry;

/// <summary>
/// While the player looks at one hero, all others who are one click away are prepared, one after another, so that each stands there
/// at once.
/// </summary>
public sealed class NextHeroes : Component
{
    private readonly HashSet<(EGender, ERaces, ERPGClass)> _prepared = [];

    public CharacterPreview Preview { get; set; } = null!;

    protected override void OnStarted() => Run(Prepare(this.Resolve<CharacterWearEngine>()));

    private IEnumerator<Wait> Prepare(CharacterWearEngine engine)
    {
        while (true)
        {
            yield return Wait.Until(() => Preview.IsReady && Around(Preview.Shown).Any(hero => !_prepared.Contains(hero)));
            var (gender, race, rpgClass) = Around(Preview.Shown).First(_prepared.Add);
            var hero = CharacterPreview.Create(Stage, 0, gender, race);
            hero.Wear(CreateCharacterWearSelector.GetWear(new(gender, rpgClass)));
            for (var preparing = engine.Prepare(hero, EPriority.LOW); preparing.MoveNext();) yield return preparing.Current;
        }
    }

    /// <summary>Other races come first: their packages are the largest.</summary>
    private static IEnumerable<(EGender, ERaces, ERPGClass)> Around((EGender Gender, ERaces Race, ERPGClass RpgClass) shown) =>
    [
        .. RaceChoice.RACES.Select(choice => (shown.Gender, choice.Race, choice.Classes[0])),
        (shown.Gender == EGender.MALE ? EGender.FEMALE : EGender.MALE, shown.Race, shown.RpgClass),
        .. RaceChoice.Of(shown.Race).Classes.Select(rpgClass => (shown.Gender, shown.Race, rpgClass)),
    ];
}
