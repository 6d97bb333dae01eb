/*
 * Runs the fans of the travel panel: two with things, one with paces. Server messages fill the two
 * holders, and the fans build their entries from them through the BuildSubButtonsList delegates. A
 * picked entry leads to Explain, which stores an action in _confirmed and opens the dialog; only
 * the confirm button runs that action and so sends a request. The answer to a use changes the
 * holders, while a new pace is shown when the server's own message about it arrives.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.Things;
using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>Lets the player choose a pace and use things on the way. Each choice is explained first, and done when he confirms it.</summary>
public sealed class GlobalMapQuickslotController : Controller
{
    /// <summary>
    /// Paces run from -2 to 2. FirstName shifts them to 1 to 5, the numbers in the keys of their
    /// texts and pictures.
    /// </summary>
    private const int SlowestMode = -2, FastestMode = 2, FirstName = 3, ForTheJourney = 1;

    /// <summary>The tab that the server expects with every use on the way.</summary>
    private const int Tab = (int)EThingTabType.NON_COMBAT_USED_TAB;

    private GlobalMapLocationView _view = null!;
    private QuickButtonStateHolder _quickSlots = null!, _instantQuickSlots = null!;
    /// <summary>
    /// The thing picked last, or null after a pace was picked; a description that arrives late is
    /// checked against it.
    /// </summary>
    private QuickButton? _selectedButton;
    private Action? _confirmed;

    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;
    [Dependency] public GeneralThingInfoDescriptionManager Descriptions { get; init; } = null!;

    private TravelCommandPanel Commands => _view.Commands;

    protected override void OnStarted()
    {
        // Has to come first, as Commands reads _view.
        _view = Stage.Location<GlobalMapLocationView>()!;
        (_quickSlots, _instantQuickSlots) = (new(EQuickButtonType.QUICK_SLOT, Texts), new(EQuickButtonType.QUICK_SLOT, Texts));
        On<ThreeIntMessage>(MOVE_MODE_RESPONCE, OnMoveMode);
        On<UpdateButtonsResponseMessage>(REFRESH_USED_THING_PANEL_RESPONSE, OnQuickSlots);
        Commands.UsedThingsButton.BuildSubButtonsList = () => ViewsOf(_quickSlots);
        Commands.InstantUsedThingsButton.BuildSubButtonsList = () => ViewsOf(_instantQuickSlots);
        // Nothing has been put into the holders yet, so both buttons start disabled.
        ShowCounts();
        Commands.ShowMoveMode(0);
        // The count is 2 - (-2) + 1 = 5, which gives -2, -1, 0, 1 and 2.
        Commands.MoveModeButton.BuildSubButtonsList = () => [.. Enumerable.Range(SlowestMode, FastestMode - SlowestMode + 1).Select(ViewOf)];
        // Subscribed once for all choices: the handler reads _confirmed at the click, so Explain
        // only has to replace that field.
        _view.ConfirmActionDialog.ConfirmButton.Clicked += () =>
        {
            // Closing comes before the action, so that it can't shut a dialog which the action
            // itself might open.
            Close();
            _confirmed?.Invoke();
        };
        _view.ConfirmActionDialog.CancelButton.Clicked += Close;
    }

    private void OnQuickSlots(UpdateButtonsResponseMessage message)
    {
        // Turn sorts the things: 1 goes to the first fan, 2 and 3 to the second, and other values
        // to neither.
        Take(_quickSlots, message.Buttons.Where(static button => button.Turn == ForTheJourney));
        Take(_instantQuickSlots, message.Buttons.Where(static button => button.Turn is 2 or 3));
        ShowCounts();
    }

    /// <summary>A thing without a count is there; one of which there are none left leaves its fan.</summary>
    private static void Take(QuickButtonStateHolder holder, IEnumerable<UpdateButtonMessage> things)
    {
        // Comparing a null count with 0 gives false, so such a thing lands among those to keep. A
        // key that is missing from the lookup yields an empty sequence.
        var all = things.ToLookup(static thing => thing.Count == 0);
        holder.Take([.. all[false]]);
        foreach (var gone in all[true]) Remove(holder, gone.Id);
    }

    private static void Remove(QuickButtonStateHolder holder, int id)
    {
        if (holder.GetButton(id) is { } known) holder.RemoveButton(known);
    }

    /// <summary>An empty fan can't be opened.</summary>
    private void ShowCounts()
    {
        foreach (var (button, holder) in new[] { (Commands.UsedThingsButton, _quickSlots), (Commands.InstantUsedThingsButton, _instantQuickSlots) })
        {
            if (holder.GetButtonCount() > 0) button.Enable();
            else button.Disable();
        }
    }

    private IReadOnlyList<SubButtonView> ViewsOf(QuickButtonStateHolder holder) => [.. holder.GetButtonsByRoundType(RoundType.WALK_ROUND).Cast<QuickButton>().Select(thing =>
    {
        // The share of the recharge, such as 3 / 4 = 0.75, or -1 if the thing can be activated or
        // has no recharge. Without the cast the integer division would drop the fraction.
        var rest = thing is { CanActivate: false, Recharge: > 0 } ? thing.Turn / (float)thing.Recharge : -1;
        var view = new SubButtonView(thing.Id, thing.Name, PictureOf(thing), rest, thing.Count);
        view.ClickCallback += _ => ActivateUsedThing(thing);
        return view;
    })];

    /// <summary>
    /// Asks whether to use a thing, with its description, which may have to come from the server. By then the player may have chosen
    /// something else.
    /// </summary>
    private void ActivateUsedThing(QuickButton thing)
    {
        Commands.CloseMenu();
        _selectedButton = thing;
        Descriptions.Get(thing.Tarvo3DCombatIconAtlasId, info =>
        {
            // If B is picked while A's description is on its way, _selectedButton is B and A's
            // callback does nothing.
            if (_selectedButton == thing) Explain(thing.Name, PictureOf(thing), info.Description ?? "", () => Use(thing));
        });
    }

    private void Use(QuickButton thing)
    {
        // Looked up before the request is sent, because the answer may remove the thing and its
        // holder could no longer be told from its id.
        var holder = _quickSlots.GetButton(thing.Id) is null ? _instantQuickSlots : _quickSlots;
        Ask(new ContextActionRequest(thing.Id, EThingActionButton.USE, EThingContextWindow.WINDOW_INVENTORY, Tab, quantity: 0), answer =>
        {
            if (!answer.Success) Stage.ShowErrorNotification(answer.ErrorMessage);
            // Changes are applied after a failed use as well, and the buttons are then enabled or
            // disabled to match.
            foreach (var change in answer.ChangesInTab) Change(holder, thing, change);
            ShowCounts();
        }, disableTwiceSendValue: thing.Id);
    }

    /// <param name="used">What is left of it may have a new number: then that gets a button like it.</param>
    private void Change(QuickButtonStateHolder holder, QuickButton used, ChangesInTabMessage change)
    {
        // If thing 7 is used and the answer lists 7 with 2, its count becomes 2. If it lists 7
        // with 0 and 9 with 2, button 7 goes and a button 9 is made with the name of 7.
        if (change.Quantity <= 0) Remove(holder, change.Id);
        else if (holder.GetButton(change.Id) is QuickButton known) known.Count = change.Quantity;
        else holder.Take([new()
        {
            // The icon id is taken over from the used thing because ActivateUsedThing asks for the
            // description by it.
            Id = change.Id, RefreshType = QuickButton.REFRESH_ALL, Name = used.Name, Image = change.Image, Tarvo3DcombatIconAtlasId = used.Tarvo3DCombatIconAtlasId,
            CanActivate = true, Enabled = true, Count = change.Quantity, Phase = PhaseConsts.PHASE_ANY,
        }]);
    }

    private Sprite? PictureOf(QuickButton thing) => Atlases.GetQuickButtonSprite(thing.Image);

    /// <param name="mode">The pace, and how long it can't be changed: in all, and from now on.</param>
    private void OnMoveMode(ThreeIntMessage mode)
    {
        Commands.ShowMoveMode(mode.Value1);
        // The time left goes first, then the whole: with Value2 = 30 and Value3 = 12 the call is
        // SetRecharge(12, 30).
        if (mode.Value3 > 0) Commands.MoveModeButton.SetRecharge(mode.Value3, mode.Value2);
    }

    private SubButtonView ViewOf(int mode)
    {
        var view = new SubButtonView(mode, NameOf(mode), PictureOf(mode)) { Description = DescriptionOf(mode) };
        view.ClickCallback += ChangeMoveMode;
        return view;
    }

    private void ChangeMoveMode(int mode)
    {
        // Makes a thing's description that is still on its way fail its check, so it can't take
        // the place of this pace's dialog.
        _selectedButton = null;
        Explain(NameOf(mode), PictureOf(mode), DescriptionOf(mode), () => Send(new ChangeMoveModeRequest(mode)));
    }

    /// <summary>
    /// Pace -2 reads move.mode.name.1, and pace 2 reads move.mode.name.5.
    /// </summary>
    private string NameOf(int mode) => Texts.GetString($"move.mode.name.{mode + FirstName}");
    private string DescriptionOf(int mode) => Texts.GetString($"move.mode.description.{mode + FirstName}");
    private Sprite? PictureOf(int mode) => Atlases.GetQuickButtonSprite($"move{mode + FirstName}");

    private void Explain(string name, Sprite? picture, string description, Action confirmed)
    {
        _confirmed = confirmed;
        _view.ShowConfirmation(true);
        _view.ConfirmActionDialog.OpenDialog(name, picture);
        _view.ConfirmActionDialog.SetActionDescription(description);
    }

    private void Close()
    {
        _view.ConfirmActionDialog.Close();
        // Undoes what Explain hid, so both confirming and cancelling must pass through here.
        _view.ShowConfirmation(false);
    }
}
