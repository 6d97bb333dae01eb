using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Tells how a fight has ended, lets the player repair what has worn out, and leads him to wherever the server wants him next.</summary>
public sealed class CombatEndController : FightController
{
    private const float SecondsToTheResult = 1.5f;
    private const int Winners = 4, LastLevelWithoutRating = 7, FightsBetweenQuestions = 10;

    private CombatResultDialog? _dialog;
    private HeroProgress? _before;
    private bool _placeWaits, _isClosed;

    [Dependency] public ISceneLoader Loader { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public ClientSettings Program { get; init; } = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        _before = UserData.UserInfo is { } user ? HeroProgress.Of(user) : null;
        On<CombatResultResponseMessage>(NEW_COMBAT_RESULT_RESPONCE, OnCombatResultResponse);
        On<BooleanStringMessage>(REPAIR_ALL_THINGS_RESPONSE, OnRepairAllThingsResponse);
        After<LocationResponseMessage>(MAP_RESPONCE, OnMapResponse);
    }

    private void OnCombatResultResponse(CombatResultResponseMessage message)
    {
        if (_dialog is not null) return;
        _dialog = Stage.Dialogs().ByPlayerBefore.GetCombatResultDialog(message, [.. Cast(message.WinnerTeam)], _before, Combat);
        _dialog.CloseWithRepairClicked += () => OfferRepair(message.WearWarningInventory);
        _dialog.CloseButtonClicked += OnCloseButtonClicked;
        var timer = Stage.Create("CombatEndTimer").Add<CoroutineTimer>();
        timer.timeout = SecondsToTheResult;
        timer.ActionEvent += () => View.ExecuteCoroutine(ShowResult(_dialog));
    }

    /// <summary>
    /// The figures of the final picture: the hero first, then winners, other players' heroes before local ones. If not all have room, the
    /// last to come are preferred, since they were called for help; if the hero himself came last, those who called him.
    /// </summary>
    private IEnumerable<AbstractCharacter> Cast(int winnerTeam)
    {
        var hero = Combat.MyCharacter;
        var team = Combat.Characters.Where(fighter => fighter.Team == winnerTeam).ToArray();
        var winners = (team.LastOrDefault() == hero ? team : team.Reverse()).Where(fighter => fighter != hero)
            .OrderBy(fighter => fighter is PlayerCharacter { HasOwnFigure: true }).ThenBy(fighter => fighter.Dead);
        return hero is null ? winners.Take(Winners + 1) : winners.Take(Winners).Prepend(hero);
    }

    /// <summary>The last blow is seen first.</summary>
    private IEnumerator<Wait> ShowResult(CombatResultDialog dialog)
    {
        yield return Wait.Until(() => !Combat.AnimationProcessor.Active);
        dialog.Show(ECanvasType.ModalWindow);
    }

    private void OfferRepair(IReadOnlyList<DialogDescriptionItemMessage> worn) => Stage.Dialogs().ShowPriceConfirmMessageBox(
        "messages.confirmsprice.repair.end_combat_repair.caption", null, answer =>
        {
            if (answer == EMessageBoxResult.MB_OK) Send(new RepairSomeInventoryWithDressOnRequest(worn));
        }, EPriceKey.RepairSomeThings, [.. worn.Select(thing => thing.InventoryId ?? 0).Where(id => id > 0)], "messages.confirmsprice.repair.end_combat_repair.message");

    private void OnRepairAllThingsResponse(BooleanStringMessage answer)
    {
        if (_dialog is null) return;
        if (!answer.Success)
        {
            Stage.ShowErrorNotification(answer.Message);
            return;
        }
        _dialog.HideWearedThings();
        Stage.ShowSuccessNotification("messages.blacksmith.repairsuccess");
    }

    private void OnCloseButtonClicked()
    {
        if (_dialog is not { } dialog) return;
        _dialog = null;
        dialog.Close();
        Settings.PvpCount++;
        if (!dialog.Winner || !WantsRating())
        {
            Leave();
            return;
        }
        Stage.Dialogs().Show<RateDialog, object?>(null).ButtonClickEvent += answer =>
        {
            if (answer == ERateDialogAction.Later) Settings.RateLater = Settings.PvpCount;
            else Settings.Rated = true;
            if (answer != ERateDialogAction.Ok) Leave();
            else
            {
                var isOpen = Stage.Resolve<IProgram>().OpenAddress(Program.StorePage);
                Stage.Dialogs().ShowMessageBox("rate.dialog.thanks", null, _ => Leave(), isOpen ? "rate.dialog.opened" : "rate.dialog.no_browser");
            }
        };
    }

    /// <summary>After a victory over other players, and not too often.</summary>
    private bool WantsRating() => UserData.UserInfo?.Level > LastLevelWithoutRating && !Settings.Rated && Combat.IsPvp
        && (Settings.RateLater == 0 || Settings.RateLater + FightsBetweenQuestions < Settings.PvpCount);

    private void Leave()
    {
        _isClosed = true;
        if (_placeWaits) Loader.LoadDelayedLocation();
        else Loader.AwaitLocation(gaveUp: () => FatalErrorSceneScript.LoadFatalErrorScene(Stage, EFatalErrorType.SceneNotLoaded, "The server sends no place after the fight."));
    }

    /// <summary>The place behind the result may come before the player has read it, or after.</summary>
    private void OnMapResponse(LocationResponseMessage message)
    {
        _placeWaits = message.Delayed;
        if (message.Delayed && _isClosed) Loader.LoadDelayedLocation();
    }
}

/// <summary>Repairs things and puts them on again where they were.</summary>
public sealed class RepairSomeInventoryWithDressOnRequest(IReadOnlyList<DialogDescriptionItemMessage> things)
    : BaseRequest(REPAIR_SOME_INVENTORY_WITH_DRESS_ON_REQUEST, new TwoIntMessageList { Item = [.. things.Select(thing => new TwoIntMessage(thing.InventoryId ?? 0, thing.SlotId ?? 0))] });
