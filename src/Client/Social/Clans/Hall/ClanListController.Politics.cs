/*
 * Shows the relations of a clan, answers or proposes agreements, and declares attacks.
 * ShowRelations opens the dialog and remembers its list and clan; each answer about a relation
 * leads through RefreshRelations, which fills that same list again.
 */
namespace Ostrel.Client.Social;

/// <summary>How clans get on with each other.</summary>
public sealed partial class ClanListController
{
    private ClanRelationsDialog? _relationsDialog;
    private ListWrapper<ClanRelation> _relations = new();
    /// <summary>
    /// The clan whose relations are shown; RefreshRelations asks for it and drops a list about any
    /// other.
    /// </summary>
    private int _relationsOf;
    /// <summary>
    /// The date last sent, for the notice once the attack is accepted.
    /// </summary>
    private string _attackAt = "";

    private void ListenToPolitics()
    {
        foreach (var response in new[] { ACCEPT_AGREEMENT_RESPONCE, CHANGE_CLAN_RELATION_RESPONCE }) On<BooleanStringMessage>(response, answer =>
        {
            Hear(answer);
            RefreshRelations();
        });
        On<BooleanStringMessage>(DECLARE_ATTACK_RESPONCE, answer =>
        {
            if (Hear(answer)) Stage.ShowSuccessNotification("clans.attack.declared", _attackAt);
        });
    }

    private void ShowRelations(int clan) => Ask(new ClanRelationsRequest(clan), list =>
    {
        _relationsDialog.OrNull()?.Close();
        (_relations, _relationsOf) = (new(list.Relations), list.ClanId);
        var dialog = _relationsDialog = _view!.ShowClanRelationsDialog(_relations);
        var isOwn = list.ClanId == _clanRights.ClanId;
        var speaks = IsLeader || _clanRights.Rights.Contains(ClanConsts.CLANRIGHT_DIPLOMACY);
        // In his own clan a player without the right sees who has it; in another clan he gets no
        // reason. One who may speak for his clan is sent to his own list from there.
        if (isOwn || !speaks) dialog.EnableButtons(isOwn && speaks, isOwn ? Offices?.WhoMay(ClanConsts.CLANRIGHT_DIPLOMACY) : null);
        else dialog.SendToOwn();
        dialog.DeleteAgreementEvent += relation => Answer(relation, isAccepted: false);
        dialog.AcceptAgreementEvent += relation => Answer(relation, isAccepted: true);
        dialog.CreateAgreementEvent += relation =>
            _view.ShowChangeRelationDialog(relation).OkButtonClickEvent += kind => Send(new ChangeClanRelationRequest(relation.ClanId, kind));
    }, clan);

    private void Answer(ClanRelation relation, bool isAccepted)
    {
        // A relation without an id has no agreement to answer, so nothing is sent.
        if (relation.Id is { } agreement) Send(new AcceptAgreementRequest(agreement, isAccepted));
    }

    /// <summary>Asks anew for the open list after an answer of either kind.</summary>
    private void RefreshRelations() => Ask(new ClanRelationsRequest(_relationsOf), list =>
    {
        if (!_relationsDialog.IsAlive() || list.ClanId != _relationsOf) return;
        var chosen = _relationsDialog.Grid.SelectedItem;
        _relations.Replace(list.Relations);
        // The new list brings new objects, so the choice is found again by clan id, or else falls
        // to the first; an empty list gives null.
        var next = _relations.Content.Find(relation => relation.ClanId == chosen?.ClanId) ?? _relations.Content.FirstOrDefault();
        _relationsDialog.Grid.SelectedItem = next;
        if (next is not null) _relationsDialog.ChangeButtonsVisibility(next);
    });

    private void DeclareAttack()
    {
        if (_view!.SelectedClan is { } clan) _view.ShowDeclareAttackDialog(clan.Name ?? "").OkButtonClickEvent += date => Send(new DeclareAttackRequest(clan.Id, _attackAt = date));
    }
}
