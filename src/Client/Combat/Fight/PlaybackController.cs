using Ostrel.Client.World;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Combat;

/// <summary>
/// Plays what the server says has happened in a phase, and tells the server when it was seen. A click beside the panels lets the rest
/// run faster.
/// </summary>
public sealed class PlaybackController : IController, IDependent
{
    private const float Hurried = 3;

    private MessageListeners _listeners = null!;
    private CombatData _combat = null!;
    private FightScript _script = null!;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public EffectPlacements Effects { get; init; } = null!;

    public void OnInjected()
    {
        _combat = UserData.Get<CombatData>();
        var ground = new FightGround(() => Stage.Time.Now, Stage.Log) { Find = _combat.GetCharacter, Effects = Effects };
        _script = new(_combat.AnimationProcessor, ground);
        FieldSigns.Build(Stage, ground);
        _listeners = new(Connection);
        _listeners.On<AnimationResponseMessage>(ANIMATION_RESPONCE, OnAnimationResponse);
        _combat.AnimationProcessor.AnimationFinishedEvent += OnAnimationFinished;
        if (Stage.Optional<PointerSystem>() is { } pointer) pointer.Pressed += OnPressed;
    }

    public void OnDestroy()
    {
        _listeners.Dispose();
        _combat.AnimationProcessor.AnimationFinishedEvent -= OnAnimationFinished;
        if (Stage.Optional<PointerSystem>() is { } pointer) pointer.Pressed -= OnPressed;
        Stage.Time.Scale = 1;
    }

    private void OnAnimationResponse(AnimationResponseMessage message)
    {
        if (message.Groups.Count == 0 && _combat.AnimationProcessor.Active) return;
        _script.Add(message, _combat.RoundNum);
        if (!_combat.AnimationProcessor.Active) Stage.Location()!.ExecuteCoroutine(_combat.AnimationProcessor.StartGroupProcessing());
    }

    /// <param name="round">0 when nothing is left of any.</param>
    private void OnAnimationFinished(int round)
    {
        if (round == 0) Stage.Time.Scale = 1;
        if ((round == 0 || round == _combat.RoundNum) && _combat.RoundType == RoundType.COMBAT_ROUND)
            Connection.SendRequest(new EndCombatAnimationRequest(_combat.RoundNum));
    }

    private void OnPressed(PointerEvent e)
    {
        if (_combat.AnimationProcessor.Active && !Stage.Service<PointerSystem>().IsOverInterface) Stage.Time.Scale = Hurried;
    }
}
