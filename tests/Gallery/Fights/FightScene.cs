/*
 * Sets up a fight on a real fighting ground and lets each derived scene play its own part of it.
 * Build makes the field and the ground; Steps then gathers the fighters, turns them to their foes,
 * waits until everything is loaded, runs Fight and stops time for the picture. Scripts given to
 * Play go through one processor, which field and ground share for the whole scene. Fighters are
 * found by id in one dictionary, filled by Add.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;
using Ostrel.Tests.Gallery.Scenes;

namespace Ostrel.Tests.Gallery;

/// <summary>A fight of four against four on a fighting ground, played by scripts as the server would send them.</summary>
public abstract class FightScene : GalleryScene
{
    protected virtual int Size => 14;

    /// <summary>
    /// Heroes have positive ids and monsters negative ones.
    /// </summary>
    protected const int Swordsman = Fighters.HeroId, Archer = 102, Mage = 103, Axeman = 104, Sentry = -1, Bowman = -2, Wolf = -3, Stone = -4;

    private readonly Dictionary<int, AbstractCharacter> _fighters = [];

    public override bool HasWorld => true;
    public override bool HasWords => false;
    public override double? FrameSeconds => 1 / 60.0;

    protected virtual string Arena => "ruined_court";

    protected FightField Field { get; private set; } = null!;
    protected FightGround Ground { get; private set; } = null!;
    protected AnimationProcessor Processor { get; } = new();
    /// <summary>
    /// Throws for an id that was not gathered, whereas the lookup given to the ground yields null.
    /// </summary>
    protected AbstractCharacter Fighter(int id) => _fighters[id];
    protected IReadOnlyCollection<AbstractCharacter> All => _fighters.Values;

    public override void Build(GalleryStage on)
    {
        var package = Package.Read(Content.PathOf("locations/" + Arena)!);
        Field = FightField.Build(on.Stage, PlaceFormat.Read(package.Bytes(package.Main!)), Size);
        // The lookup runs when it is asked, so the ground can be made before Gather has filled the
        // dictionary.
        Ground = new(() => on.Stage.Time.Now, on.Stage.Log) { Find = id => _fighters.GetValueOrDefault(id), Effects = on.Get<EffectPlacements>() };
        FieldSigns.Build(on.Stage, Ground);
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        // The grid gets its pictures only when the templates have loaded; the wait below checks
        // for that.
        on.Get<EffectTemplates>().PreloadCommon(() => Field.Grid.Sheet = on.Get<EffectTemplates>().Pictures);
        Gather(on);
        Field.Grid.OwnTeam = 1;
        // Needs the fighters in their cells, so it comes after Gather.
        FightField.TurnToFoes(_fighters.Values);
        Field.Face(_fighters.Values);
        yield return Wait.Until(() => _fighters.Values.All(fighter => fighter.Initialized) && on.Stage.Find<PlaceDrawer>() is { IsReady: true } && Field.Grid.Sheet is not null);
        yield return Wait.Seconds(1);
        for (var steps = Fight(on); steps.MoveNext();) yield return steps.Current;
        on.Stage.Time.Scale = 0;
    }

    /// <summary>What happens before the picture is taken.</summary>
    protected abstract IEnumerator<Wait> Fight(GalleryStage on);

    /// <summary>Plays a script from now on.</summary>
    protected void Play(params AnimationGroupMessage[] groups)
    {
        new FightScript(Processor, Ground).Add(new() { Groups = [.. groups] }, round: 2);
        // A running processor takes up the added script itself; starting a second routine would
        // work through the same groups twice.
        if (!Processor.Active) Field.Run(Processor.StartGroupProcessing());
    }

    /// <summary>Heroes by what they hold, then monsters. Cells are counted from one, as the server counts.</summary>
    protected virtual void Gather(GalleryStage on)
    {
        var fighters = new Fighters(on);
        Add(on, fighters.Hero, 7, 5);
        Add(on, fighters.Known("alda", (61, 66), (20, 32), Archer), 5, 7);
        Add(on, fighters.Known("willow", (50, 61), (22, 48), Mage), 5, 4);
        Add(on, fighters.Known("burdock", (38, 52), (8, 12), Axeman), 6, 3);
        Add(on, fighters.Monster("sentry", (41, 57), Sentry), 8, 5);
        Add(on, fighters.Monster("bowman", (30, 30), Bowman), 11, 7);
        Add(on, fighters.Monster("grey_wolf", (20, 33), Wolf), 9, 3);
        Add(on, fighters.Monster("cobble", (59, 59), Stone), 10, 5);
    }

    protected void Add(GalleryStage on, AbstractCharacter fighter, int x, int y)
    {
        // Adding a second fighter with the same id replaces the first in the lookup.
        _fighters[fighter.UserId] = fighter;
        Field.Add(fighter, OffsetCoord.createByServerCoords(x, y));
        on.Get<CharacterWearEngine>().AddCharacter(fighter, EPriority.NORMAL, fighter.Wear());
    }
}
