using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Plays what the server says has happened in a phase, and tells the server when it was seen. A click beside the panels lets the rest
/// run faster.
/// </summary>
public sealed class PlaybackController : FightController
{
    private const float Hurried = 3;

    private FightScript _script = null!;

    [Dependency] public EffectPlacements Effects { get; init; } = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        var ground = new FightGround(() => Stage.Time.Now, Stage.Log) { Find = Combat.GetCharacter, Effects = Effects };
        _script = new(Combat.AnimationProcessor, ground);
        ground.HeavyBlowAnnounced += Combat.AnnounceHeavyBlow;
        FieldSigns.Build(Stage, ground);
        On<AnimationResponseMessage>(ANIMATION_RESPONCE, OnAnimationResponse);
        Combat.AnimationProcessor.AnimationFinishedEvent += OnAnimationFinished;
        if (Stage.Optional<PointerSystem>() is not { } pointer) return;
        pointer.Pressed += OnPressed;
        AtEnd(() => pointer.Pressed -= OnPressed);
    }

    protected override void OnDestroyed() => Stage.Time.Scale = 1;

    private void OnAnimationResponse(AnimationResponseMessage message)
    {
        _script.Add(message, Combat.RoundNum);
        if (!Combat.AnimationProcessor.Active) View.ExecuteCoroutine(Combat.AnimationProcessor.StartGroupProcessing());
    }

    /// <param name="round">0 when nothing is left of any.</param>
    private void OnAnimationFinished(int round)
    {
        if (round == 0)
        {
            Stage.Time.Scale = 1;
            Combat.LeaveFallen();
        }
        if ((round == 0 || round == Combat.RoundNum) && Combat.RoundType == RoundType.COMBAT_ROUND)
            Send(new EndCombatAnimationRequest(Combat.RoundNum));
    }

    private void OnPressed(PointerEvent e)
    {
        if (Combat.AnimationProcessor.Active && !Stage.Service<PointerSystem>().IsOverInterface) Stage.Time.Scale = Hurried;
    }
}
