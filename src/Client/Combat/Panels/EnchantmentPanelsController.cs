using Ostrel.Client.Interface;
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Asks for the lasting effects on the hero and on whoever is chosen, and explains them after a click on their icons.</summary>
public sealed class EnchantmentPanelsController : IController, IDependent
{
    private MessageListeners _listeners = null!;
    private CombatData _combat = null!;
    private CombatLocationView _view = null!;
    private EnchantmentsHintPanel? _hint;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;

    public void OnInjected()
    {
        (_combat, _view) = (UserData.Get<CombatData>(), Stage.Location<CombatLocationView>()!);
        _listeners = new(Connection);
        _listeners.On<ListIntMessage>(COMBAT_USERS_WITH_CHANGING_STATES_RESPONSE, OnChanged);
        _listeners.On<StateGroupsOnUserResponseMessage>(STATE_GROUPS_ON_USER_RESPONSE, OnStateGroups);
        _listeners.On<UserEnchantmentsResponseMessage>(USER_ENCHANTMENT_RESPONCE, OnEnchantments);
        _combat.CharacterSelectionEvent += OnSelected;
        _view.Interface.MyCharacter.EnchantmentsPanelClickEvent += Explain;
        _view.Interface.SelectedCharacter.EnchantmentsPanelClickEvent += Explain;
    }

    public void OnDestroy() => _listeners.Dispose();

    /// <summary>Only of those who are shown.</summary>
    private void OnChanged(ListIntMessage users)
    {
        foreach (var id in users.Value)
            if (id == _combat.MyCharacter?.UserId || id == _combat.SelectedCharacter?.UserId) Connection.SendRequest(new GetStateGroupsOnUserRequest(id));
    }

    private void OnSelected(AbstractCharacter? fighter)
    {
        if (fighter is not null && fighter != _combat.MyCharacter) Connection.SendRequest(new GetStateGroupsOnUserRequest(fighter.UserId));
    }

    private void OnStateGroups(StateGroupsOnUserResponseMessage message)
    {
        foreach (var fighter in (ReadOnlySpan<AbstractCharacter?>)[_combat.MyCharacter, _combat.SelectedCharacter])
        {
            if (fighter?.UserId != message.UserId) continue;
            fighter.CharacterStates.States = message.Groups;
            return;
        }
    }

    private void Explain(AbstractCharacter fighter)
    {
        if (_hint.OrNull()?.CharacterId == fighter.UserId) return;
        _hint.OrNull()?.Object.Destroy();
        var hint = _hint = Stage.Prefabs().Make<EnchantmentsHintPanel>(parent: _view.Object);
        hint.SetCharacterData(fighter.UserId, fighter.Login);
        fighter.CharacterStates.CharacterStatesChangedEvent += Ask;
        hint.PanelDestroyedEvent += () => fighter.CharacterStates.CharacterStatesChangedEvent -= Ask;
        Ask(fighter.CharacterStates);

        void Ask(CharacterStates states) => Connection.SendRequest(new UserEnchantmentsRequest(fighter.UserId));
    }

    private void OnEnchantments(UserEnchantmentsResponseMessage message)
    {
        if (_hint.OrNull() is { } hint && hint.CharacterId == message.UserId) hint.SetItems(message.Items);
    }
}
