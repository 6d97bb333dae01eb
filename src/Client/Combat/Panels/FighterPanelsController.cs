using Ostrel.Client.Interface;
using Ostrel.Client.World;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Combat;

/// <summary>Shows the hero, the chosen fighter, all names over the field, and what the present phase allows.</summary>
public sealed class FighterPanelsController : IController, IDependent
{
    private readonly Dictionary<AbstractCharacter, LifeManaEnergyDisplay> _captions = [];
    private MessageListeners _listeners = null!;
    private CombatData _combat = null!;
    private CombatLocationView _view = null!;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;

    private CombatInterfaceView Panels => _view.Interface;

    public void OnInjected()
    {
        (_combat, _view) = (UserData.Get<CombatData>(), Stage.Location<CombatLocationView>()!);
        Panels.Active = false;
        _listeners = new(Connection);
        _listeners.On<ChatResponseMessage>(CHAT_RESPONCE, OnChat);
        _combat.CharacterSelectionEvent += _ => ShowFighters();
        _combat.CharacterKnownEvent += AddCaption;
        _combat.CharacterRemovedEvent += RemoveCaption;
        _combat.NewRoundEvent += _ => ShowPhase();
        _combat.TimeUnitsManager.TimeUnitsChangedEvent += Panels.TimerBar.TimeUnits.Show;
        Panels.PhaseTimer.EndPhaseEvent += () =>
        {
            // Whoever looks on while blows fall waits for nobody.
            Panels.TimerBar.Advise(_combat.AnimationProcessor.Active ? null : "combat.gui.advice.wait");
            _combat.ClearActionSelection();
        };
    }

    public void OnDestroy() => _listeners.Dispose();

    private void ShowFighters()
    {
        if (Panels.MyCharacter.Character is null && _combat.MyCharacter is { } hero) ShowHero(hero);
        var chosen = _combat.SelectedCharacter;
        if (chosen is not null) Panels.SelectedCharacter.Ally = _combat.IsAlly(chosen);
        Panels.SelectedCharacter.Character = chosen;
        _view.Field?.Grid.Chosen = chosen;
        ShowDistance();
    }

    private void ShowHero(PlayerCharacter hero)
    {
        Panels.MyCharacter.Character = hero;
        if (UserData.UserInfo is { } user) Panels.MyCharacter.ExpProgress.Show(user.Experience, user.NextLevelExperience);
        hero.Indicators.IndicatorsChangedEvent += () => Panels.Active = !hero.Dead;
        hero.HexPositionChangedEvent += ShowDistance;
        hero.AttackRangeChangedEvent += ShowDistance;
        if (_view.Field is { Grid: { } grid }) (grid.Hero, grid.OwnTeam) = (hero, hero.Team);
        foreach (var (fighter, caption) in _captions) caption.TeamColor = ColourOf(fighter);
    }

    /// <summary>Only between foes does it matter.</summary>
    private void ShowDistance()
    {
        if (_combat is { MyCharacter: { HexGridPosition: { } own } hero, SelectedCharacter.HexGridPosition: { } other } && !Panels.SelectedCharacter.Ally)
            Panels.SelectedCharacter.ShowDistance(HexUtils.range(own, other), hero.StrikeRange);
    }

    private void AddCaption(AbstractCharacter fighter)
    {
        _captions[fighter] = Panels.AddCaption(fighter, ColourOf(fighter));
        fighter.HexPositionChangedEvent += () =>
        {
            if (fighter == _combat.SelectedCharacter) ShowDistance();
        };
    }

    private void OnChat(ChatResponseMessage message)
    {
        if (message.Type != (int)EChatMessageType.MSG_TEAM) return;
        if (_combat.GetCharacter(message.SenderId) is { } fighter && _captions.GetValueOrDefault(fighter) is { } caption) caption.Say(message.Text ?? "");
    }

    private void RemoveCaption(AbstractCharacter fighter)
    {
        if (_captions.Remove(fighter, out var caption)) caption.Object.Destroy();
    }

    private Colour ColourOf(AbstractCharacter fighter)
    {
        var skin = _view.Skin();
        return fighter == _combat.MyCharacter ? skin.Gold : skin.Material(_combat.IsAlly(fighter) ? "teal" : "crimson").Light;
    }

    private void ShowPhase() => Panels.TimerBar.Advise((_combat.MyCharacter, _combat.RoundType) switch
    {
        (null or { Dead: true }, _) => null,
        (_, RoundType.WALK_ROUND) => "combat.gui.advice.walk",
        (_, RoundType.COMBAT_ROUND) => "combat.gui.advice.blows",
        _ => "combat.gui.advice.wait",
    });
}
