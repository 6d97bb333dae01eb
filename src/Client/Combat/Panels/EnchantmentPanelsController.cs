/*
 * Requests the state groups of the hero and the chosen fighter, and keeps one hint panel with the
 * details. A notice of changes or a new selection sends a request, and the answer is stored on the
 * matching fighter. A click on the icons opens the panel, which asks for the enchantments at once
 * and again whenever that fighter's states change, until it is destroyed.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Asks for the lasting effects on the hero and the chosen fighter, and explains them after a click on their icons.</summary>
public sealed class EnchantmentPanelsController : FightController
{
    private EnchantmentsHintPanel? _hint;

    protected override void OnStarted()
    {
        base.OnStarted();
        On<ListIntMessage>(COMBAT_USERS_WITH_CHANGING_STATES_RESPONSE, OnChanged);
        On<StateGroupsOnUserResponseMessage>(STATE_GROUPS_ON_USER_RESPONSE, OnStateGroups);
        On<UserEnchantmentsResponseMessage>(USER_ENCHANTMENT_RESPONCE, OnEnchantments);
        Combat.CharacterSelectionEvent += OnSelected;
        View.Interface.MyCharacter.EnchantmentsPanelClickEvent += Explain;
        View.Interface.SelectedCharacter.EnchantmentsPanelClickEvent += Explain;
    }

    /// <summary>Only of those who are shown.</summary>
    private void OnChanged(ListIntMessage users)
    {
        foreach (var id in users.Value)
            if (id == Combat.MyCharacter?.UserId || id == Combat.SelectedCharacter?.UserId) Send(new GetStateGroupsOnUserRequest(id));
    }

    private void OnSelected(AbstractCharacter? fighter)
    {
        if (fighter is not null && fighter != Combat.MyCharacter) Send(new GetStateGroupsOnUserRequest(fighter.UserId));
    }

    private void OnStateGroups(StateGroupsOnUserResponseMessage message)
    {
        // An empty place never matches, because null differs from any id. An answer for someone no
        // longer chosen is dropped.
        foreach (var fighter in (ReadOnlySpan<AbstractCharacter?>)[Combat.MyCharacter, Combat.SelectedCharacter])
        {
            if (fighter?.UserId != message.UserId) continue;
            fighter.CharacterStates.States = message.Groups;
            return;
        }
    }

    private void Explain(AbstractCharacter fighter)
    {
        // A second click on the same fighter keeps the open panel; one on another fighter replaces
        // it.
        if (_hint.OrNull()?.CharacterId == fighter.UserId) return;
        _hint.OrNull()?.Object.Destroy();
        var hint = _hint = Stage.Prefabs().Make<EnchantmentsHintPanel>(parent: View.Object);
        hint.SetCharacterData(fighter.UserId, fighter.Login);
        fighter.CharacterStates.CharacterStatesChangedEvent += Ask;
        // Without this the fighter would go on sending requests for a panel that is gone.
        hint.PanelDestroyedEvent += () => fighter.CharacterStates.CharacterStatesChangedEvent -= Ask;
        Ask(fighter.CharacterStates);

        void Ask(CharacterStates states) => Send(new UserEnchantmentsRequest(fighter.UserId));
    }

    private void OnEnchantments(UserEnchantmentsResponseMessage message)
    {
        // The answer may come after the panel was closed or now shows another fighter.
        if (_hint.OrNull() is { } hint && hint.CharacterId == message.UserId) hint.SetItems(message.Items);
    }
}
