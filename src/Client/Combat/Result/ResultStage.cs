using Ostrel.Client.Entry;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>The end of a fight: the hero cheers with his friends while paper rains, or sits on the ground before those who were better.</summary>
public sealed class ResultStage : FigureStage
{
    private const double SecondsBetweenCheers = 2.9;

    /// <summary>How high a raised hand reaches, and what it holds, in heights of the figure. A giant would still hold his sword out of the picture: he only dances.</summary>
    private const float RaisedHand = 1.17f, RaisedWeapon = 1.54f, Giant = 1.9f;

    /// <summary>The hero is in front.</summary>
    private static readonly (Vector3 Place, float Heading)[]
        Winners = [(new(-0.1f, 0, 0.6f), 12), (new(-1.0f, 0, -0.7f), 26), (new(0.90f, 0, -1.1f), -12), (new(-0.80f, 0, -2.3f), 12), (new(-1.48f, 0, -3.0f), 22)],
        Losers = [(new(0.1f, 0, 0.9f), -20), (new(-0.85f, 0, -0.9f), 24), (new(0.95f, 0, -1.1f), -22)];

    private Picture _light = null!;
    private SceneObject _confetti = null!;
    private bool _won;

    /// <summary>The figures on the stage. Set them before the dialog is filled.</summary>
    public IReadOnlyList<AbstractCharacter> Cast { get; set; } = [];

    public static ResultStage Build(SceneObject on)
    {
        var stage = on.Add<ResultStage>();
        stage._light = on.Show(on.Skin()["glow"], "Light");
        stage._light.KeepsShape = false;
        stage._light.Rect().Fill(new Edges(20, -40));
        var figures = on.Add("Figures");
        figures.Rect().Fill();
        stage.StandIn(figures);
        stage._confetti = on.Add("Confetti");
        stage._confetti.Rect().Fill();
        stage._confetti.Add<Confetti>();
        return stage;
    }

    /// <summary>Shows them. The ground of the dialog is a picture of what was there before, so they come a moment later.</summary>
    public void ActOut(bool won)
    {
        const float soon = 0.05f, secondsToAppear = 0.3f;
        _won = won;
        Portrait.Span = won ? (-0.22f, 2.5f) : (-0.55f, 2.25f); // the losers sit, so the picture is lower
        Object.Active = true;
        Object.Need<Group>().Opacity = 0;
        Object.FadeTo(1, secondsToAppear).After(soon);
        _confetti.Active = won;
        _light.Colour = won ? this.Skin().Tone("sunlight").Fade(0.5f) : this.Skin().Material("azure").Dark.Fade(0.7f);
        foreach (var (fighter, (place, heading)) in Cast.Zip(won ? Winners : Losers)) Enter(fighter.MakeDouble(Stage), place, heading, fighter.Wear());
    }

    protected override void OnCreated() => Engine.OnCharacterLoaded += OnLoaded;

    protected override void OnDestroyed()
    {
        Engine.OnCharacterLoaded -= OnLoaded;
        base.OnDestroyed();
    }

    private void OnLoaded(AbstractCharacter character)
    {
        if (!Figures.Contains(character)) return;
        if (!_won && character == Figures[0])
        {
            character.SetAnimationTrigger("beaten", true);
            return;
        }
        var isArmed = !LayBowAside(character) && character.RightWeaponGameObject is { Length: > 0 };
        Portrait.Span = Portrait.Span with { High = MathF.Max(Portrait.Span.High, character.Height * (isArmed ? RaisedWeapon : RaisedHand)) };
        Run(Cheer(character, isArmed && character.Height > Giant));
    }

    /// <summary>Lays a bow aside before the cheer, or it would be across the face. True if there was one. A figure that can't change its clothes holds nothing else in the left hand alone.</summary>
    private static bool LayBowAside(AbstractCharacter character)
    {
        var bow = character is PlayerCharacter { HasOwnFigure: false } hero
            ? (hero.LeftHandWeapon ?? hero.RightHandWeapon) is { ThingSubType: EThingSubType.BOW } worn ? worn.WeaponGameObjects : null
            : character.FindRecursiveChildTransformByName("weapon_r") is null && character.FindRecursiveChildTransformByName("weapon_l") is { } held ? [held] : null;
        foreach (var piece in bow ?? []) piece.Active = false;
        return bow is not null;
    }

    /// <summary>Lets a winner cheer and dance in turns, each a little later than the one before.</summary>
    private IEnumerator<Wait> Cheer(AbstractCharacter character, bool onlyDances)
    {
        var turn = Figures.ToList().IndexOf(character);
        yield return Wait.Seconds(0.35 * turn);
        for (; character.CharacterAnimator is { } animator && animator.Has("cheer"); turn++)
        {
            animator.Set(turn % 2 == 0 && !onlyDances ? "cheer" : "dance", true);
            yield return Wait.Seconds(SecondsBetweenCheers);
        }
    }
}
