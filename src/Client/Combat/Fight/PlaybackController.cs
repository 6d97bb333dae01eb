/*
 * Feeds animation messages into one FightScript, which shares Combat's AnimationProcessor, and
 * answers the server when that processor reports a finish. The script is built before the handlers
 * are registered, because they use it.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Plays what the server says has happened in a phase, and tells the server when it was seen.</summary>
public sealed class PlaybackController : FightController
{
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
    }

    private void OnAnimationResponse(AnimationResponseMessage message)
    {
        if (message.Groups.Count == 0 || Combat.Characters.Count == 0) return;
        _script.Add(message, Combat.RoundNum);
        // A running processor is not started twice; the new groups have then only been added to
        // the script.
        if (!Combat.AnimationProcessor.Active) View.ExecuteCoroutine(Combat.AnimationProcessor.StartGroupProcessing());
    }

    /// <param name="round">0 when nothing is left of any.</param>
    private void OnAnimationFinished(int round)
    {
        if (round == 0) Combat.LeaveFallen();
        // In combat round 5, a finish of 5 or 0 is answered with 5, while a late finish of 4 sends
        // nothing. Walking phases are not answered.
        if ((round == 0 || round == Combat.RoundNum) && Combat.RoundType == RoundType.COMBAT_ROUND)
            Send(new EndCombatAnimationRequest(Combat.RoundNum));
    }
}
