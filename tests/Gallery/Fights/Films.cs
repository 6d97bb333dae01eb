/*
 * Films of single exchanges, for which FilmScene sets the camera, takes the stills and lays them
 * out in a grid. A film chooses the script, the moments, the point looked at and the distance;
 * those that need more than one script group, or something before it, override Begin. The camera
 * reads Middle once, before Begin, and doesn't follow anybody. The last picture is at Begin +
 * (pictures - 1) * Step, so a longer action needs a larger step or more pictures.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Tests.Gallery;

public sealed class HitFilmScene : FilmScene
{
    public override string Name => "fight-film";
    protected override AnimationGroupMessage Exchange => Scripts.Hit(Swordsman, Sentry, 16);
}

/// <summary>A blow and the answer to it, which is parried.</summary>
public sealed class ExchangeFilmScene : FilmScene
{
    public override string Name => "fight-exchange";
    /// <summary>
    /// 48 pictures instead of 20, from 0.30 to 2.65 s, to hold both blows.
    /// </summary>
    protected override (int Columns, int Rows) Pictures => (8, 6);
    protected override (float Begin, float Step) Times => (0.3f, 0.05f);
    protected override AnimationGroupMessage Exchange => Scripts.Hit(Swordsman, Sentry, 16);
    /// <summary>
    /// Both groups go into one script, the blow first and the answer after it.
    /// </summary>
    protected override void Begin() => Play(Exchange, Scripts.Block(Sentry, Swordsman));
}

public sealed class BlockFilmScene : FilmScene
{
    public override string Name => "fight-film-block";
    protected override AnimationGroupMessage Exchange => Scripts.Block(Sentry, Swordsman);
}

public sealed class EvasionFilmScene : FilmScene
{
    public override string Name => "fight-film-evasion";
    protected override AnimationGroupMessage Exchange => Scripts.Evade(Sentry, Swordsman);
}

/// <summary>A bow across the field.</summary>
public sealed class ArrowFilmScene : FilmScene
{
    public override string Name => "fight-film-arrow";
    /// <summary>
    /// Twenty pictures from 0.60 to 2.12 s.
    /// </summary>
    protected override (float Begin, float Step) Times => (0.6f, 0.08f);
    /// <summary>
    /// Puts the camera 6.44 up and 12.04 back, so that both ends of the shot are in view.
    /// </summary>
    protected override float Far => 1.4f;
    protected override Vector3 Middle => (Fighter(Archer).position + Fighter(Sentry).position) / 2;
    protected override AnimationGroupMessage Exchange => Scripts.Hit(Archer, Sentry, 9, "attack4");
}

public sealed class ThrowFilmScene : FilmScene
{
    public override string Name => "fight-film-throw";
    /// <summary>
    /// Twenty pictures from 0.50 to 1.83 s.
    /// </summary>
    protected override (float Begin, float Step) Times => (0.5f, 0.07f);
    protected override float Far => 1.2f;
    protected override Vector3 Middle => (Fighter(Axeman).position + Fighter(Wolf).position) / 2;
    protected override AnimationGroupMessage Exchange => Scripts.Hit(Axeman, Wolf, 21, "attack13", critical: true);
}

/// <summary>What is in it comes with it.</summary>
public sealed class FlaskFilmScene : FilmScene
{
    public override string Name => "fight-film-flask";
    protected override (float Begin, float Step) Times => (0.3f, 0.1f);
    protected override float Far => 1.2f;
    protected override Vector3 Middle => (Fighter(Swordsman).position + Fighter(Sentry).position) / 2;
    protected override AnimationGroupMessage Exchange => Scripts.Flask(Swordsman, Sentry, 4, 12);
}

public sealed class FireballFilmScene : FilmScene
{
    public override string Name => "fight-film-fireball";
    protected override (float Begin, float Step) Times => (0.5f, 0.08f);
    protected override float Far => 1.4f;
    protected override Vector3 Middle => (Fighter(Mage).position + Fighter(Sentry).position) / 2;
    protected override AnimationGroupMessage Exchange => Scripts.Cast(Mage, Sentry, 16, 27);
}

/// <summary>Down, and up again.</summary>
public sealed class RiseFilmScene : FilmScene
{
    public override string Name => "fight-film-rise";
    /// <summary>
    /// The clock starts at Begin, not at the script, which follows 1.6 s later; the pictures reach
    /// to 4.0 s.
    /// </summary>
    protected override (float Begin, float Step) Times => (0.2f, 0.2f);
    protected override Vector3 Middle => Fighter(Swordsman).position;
    protected override AnimationGroupMessage Exchange => Scripts.Raise(Swordsman, Swordsman, 30);

    protected override void Begin()
    {
        // He has to be dead before he can be raised. CurrentLife is left out and so stays at its
        // default.
        Fighter(Swordsman).Indicators.Assign(new() { UserId = Swordsman, MaxLife = 60, CurrentMana = 40, MaxMana = 40, CurrentStamina = 20, MaxStamina = 20, Dead = true });
        // Begin itself can't wait, so the delay runs as a routine on the field while the stills
        // are already being taken.
        Field.Run(Later());
    }

    private IEnumerator<Wait> Later()
    {
        yield return Wait.Seconds(1.6);
        Play(Exchange);
    }
}

/// <summary>The archer walks around a column.</summary>
public sealed class WalkFilmScene : FilmScene
{
    /// <summary>
    /// Made directly and not through createByServerCoords, so it isn't in the server's counting
    /// that Add takes.
    /// </summary>
    private static readonly OffsetCoord Goal = new(2, 10);

    public override string Name => "fight-film-walk";
    protected override (float Begin, float Step) Times => (0.1f, 0.18f);
    protected override float Far => 1.5f;
    /// <summary>
    /// Shifted from the archer's starting place towards his way, since the camera stays where it
    /// is.
    /// </summary>
    protected override Vector3 Middle => Fighter(Archer).position + new Vector3(-1.5f, 0, -2.5f);
    /// <summary>
    /// The base class demands an exchange, but Begin is overridden here and plays none.
    /// </summary>
    protected override AnimationGroupMessage Exchange => new();

    protected override void Begin()
    {
        var (archer, cells) = (Fighter(Archer), Field.Grid.Cells);
        // Found while the archer still stands in his old cell, since the search starts from there.
        var way = Wave.getPoints(archer.HexGridPosition!, Goal, cells);
        new GridSelection([.. way.Skip(1).Select(cell => CellUtils.Find(cells, cell)!)], CellTones.Walk).Lay();
        // The old cell is looked up by his position, so it must be freed before the position
        // changes.
        CellUtils.Find(cells, archer.HexGridPosition!)!.occupiedBy = null;
        (archer.HexGridPosition, CellUtils.Find(cells, Goal)!.occupiedBy) = (Goal, archer);
        archer.MoveTo(way);
    }
}
