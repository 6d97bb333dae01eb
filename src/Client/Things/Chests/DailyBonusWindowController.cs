/*
 * Takes the daily chest from the server's announcement to the open window. The announced day
 * creates the button, a click on it sends the request, and a successful answer opens the window.
 * The things come in a separate message, before or after that answer, so Fill waits until both the
 * window and the loaded pictures are there. Closing the window or clearing the state ends in
 * Forget, which makes the controller ready for the next announcement.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Things;

/// <summary>Gives the chest of the day: a button that counts down outside fights, then the chests and what is in today's.</summary>
public sealed class DailyBonusWindowController : IDependent
{
    private const double SecondsForNames = 2;

    private static readonly ETarvoScene[] Scenes =
        [ETarvoScene.StaticLocation, ETarvoScene.GlobalMapLocation, ETarvoScene.ChaoticAnnounceLocation, ETarvoScene.QuestAnnounceLocation];

    private DailyBonusWindow? _dailyBonusWindow;
    private OpenDailyChestButton? _chestButton;
    private Routine? _initializeDailyBonusWindow;
    /// <summary>
    /// Null while no chest is on offer. Announce sets it and Forget clears it; answers and reward
    /// messages that arrive while it is null are ignored.
    /// </summary>
    private int? _currentDay;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public ISceneLoader SceneLoader { get; init; } = null!;
    [Dependency] public SceneWorkFlow Flow { get; init; } = null!;
    [Dependency] public ChestThings ChestThings { get; init; } = null!;
    [Dependency] public GeneralThingInfoDescriptionManager Descriptions { get; init; } = null!;

    private bool IsDailyBonusWindowButtonVisible => Scenes.Any(Flow.IsCurrentScene);

    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<SingleIntMessage>(LOGON_CONTINUOS_DAY_RESPONSE, day => Announce(day.Value));
        listeners.On<GetDailyRewardResponseMessage>(TARVO3D_GET_DAILY_REWARD_RESPONSE, OnGetDailyRewardResponse);
        SceneLoader.OnComplete += ShowButton;
        // Here ShowButton can only hide, as the new scene is not one of the four; after a change
        // of place, OnComplete brings the button back.
        Stage.SceneLoaded += _ =>
        {
            if (!IsDailyBonusWindowButtonVisible) ShowButton(); // what comes instead of a place has no room for it
        };
    }

    /// <summary>Closes the window and forgets the chests when the player has left.</summary>
    public void Clear()
    {
        if (_dailyBonusWindow.IsAlive()) _dailyBonusWindow.Close();
        Forget();
    }

    /// <summary>
    /// The old button goes first, so a repeated announcement still leaves a single one, with its
    /// countdown begun anew.
    /// </summary>
    private void Announce(int day)
    {
        DestroyButton();
        _currentDay = day;
        _chestButton = OpenDailyChestButton.Create(Stage);
        _chestButton.OnClick += AskForReward;
        ShowButton();
    }

    private void ShowButton()
    {
        if (_chestButton.IsAlive()) Root(_chestButton).Active = IsDailyBonusWindowButtonVisible;
    }

    private void AskForReward() => new ResponseCallbackContext(Connection).Ask(new Tarvo3DGetDailyRewardRequest(), answer =>
    {
        // A refused request leaves the button standing, so the player can click again.
        if (!answer.Success || _currentDay is not { } day) return;
        DestroyButton();
        _dailyBonusWindow = Stage.Dialogs().Show<DailyBonusWindow, int>(day, ECanvasType.BlockScreen);
        _dailyBonusWindow.Besides = answer.Message;
        _dailyBonusWindow.DialogCloseEvent += Forget;
        _dailyBonusWindow.OnThingClick += thing => Stage.Resolve<IThingHintController>().ShowThingHint(
            thing, EThingContextWindow.WINDOW_INVENTORY, 0, null, null, null, ECanvasType.DailyChestsModalDialog);
    }, disableTwiceSendValue: 1);

    private void OnGetDailyRewardResponse(GetDailyRewardResponseMessage reward)
    {
        if (_currentDay is not { } day) return;
        // A newer reward message replaces a filling that is still waiting, so two of them never
        // write to the same window.
        _initializeDailyBonusWindow?.Stop();
        _initializeDailyBonusWindow = Stage.Prefabs().Run(Fill(reward, day));
    }

    /// <summary>Today's chest holds its own things, and last the one that it has shown before.</summary>
    private IEnumerator<Wait> Fill(GetDailyRewardResponseMessage reward, int day)
    {
        // On day 3, with two current items and five previews, Skip(2).Take(1) adds the third
        // preview and the chest holds three things. A day past the end of the previews adds
        // nothing.
        TwoIntMessage[] inside = [.. reward.CurrentChestItems, .. reward.PreviewItems.Skip(day - 1).Take(1)];
        var names = new Dictionary<int, string>();
        foreach (var id in inside.Select(static item => item.Value1).Distinct()) Descriptions.Get(id, thing => names[id] = thing.Name);
        IReadOnlyList<ChestThingViewData>? things = null;
        // Both lists load in one go and keep their order, so position alone splits them later: of
        // five previews and three things inside, the first five views are the previews.
        ChestThings.Load([.. reward.PreviewItems, .. inside], loaded => things = loaded);
        yield return Wait.Until(() => _dailyBonusWindow.IsAlive() && things is not null);
        // The time for names starts only now, after pictures and window are there. A name still
        // missing when it runs out becomes an empty string.
        var latest = Stage.Time.Now + SecondsForNames;
        yield return Wait.Until(() => inside.All(item => names.ContainsKey(item.Value1)) || Stage.Time.Now > latest);
        if (!_dailyBonusWindow.IsAlive()) yield break;
        _dailyBonusWindow.PreviewChestThings = [.. things!.Take(reward.PreviewItems.Count)];
        _dailyBonusWindow.CurrentChestThings =
            [.. things!.Skip(reward.PreviewItems.Count).Select(thing => thing with { Name = names.GetValueOrDefault(thing.Id, "") })];
    }

    /// <summary>
    /// Clear can reach this twice, through the window's close event and then directly; the second
    /// run finds only nulls.
    /// </summary>
    private void Forget()
    {
        DestroyButton();
        _initializeDailyBonusWindow?.Stop();
        (_dailyBonusWindow, _currentDay, _initializeDailyBonusWindow) = (null, null, null);
    }

    private void DestroyButton()
    {
        if (_chestButton.IsAlive()) Root(_chestButton).Destroy();
        _chestButton = null;
    }

    /// <summary>
    /// Create puts the button on a canvas of its own, so hiding or destroying the parent takes that
    /// canvas along.
    /// </summary>
    private static SceneObject Root(OpenDailyChestButton button) => button.Object.Parent!;
}

/// <summary>Asks for what is in today's chest. The things come in a message of their own.</summary>
public sealed class Tarvo3DGetDailyRewardRequest()
    : BaseRequest<BooleanStringMessage>(TARVO3D_GET_DAILY_REWARD_REQUEST, TARVO3D_SHOW_DAILY_REWARD_SCENE_RESPONSE);
