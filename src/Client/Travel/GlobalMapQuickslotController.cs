using Ostrel.Client.Combat;
using Ostrel.Client.Things;
using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>Lets the player choose a pace and use things on the way. Each choice is explained first, and done when he confirms it.</summary>
public sealed class GlobalMapQuickslotController : Controller
{
    private const int SlowestMode = -2, FastestMode = 2, FirstName = 3, ForTheJourney = 1;

    private GlobalMapLocationView _view = null!;
    private QuickButtonStateHolder _quickSlots = null!, _instantQuickSlots = null!;
    private QuickButton? _selectedButton;
    private Action? _confirmed;

    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;
    [Dependency] public GeneralThingInfoDescriptionManager Descriptions { get; init; } = null!;

    private TravelCommandPanel Commands => _view.Commands;

    protected override void OnStarted()
    {
        _view = Stage.Location<GlobalMapLocationView>()!;
        (_quickSlots, _instantQuickSlots) = (new(EQuickButtonType.QUICK_SLOT, Texts), new(EQuickButtonType.QUICK_SLOT, Texts));
        On<ThreeIntMessage>(MOVE_MODE_RESPONCE, OnMoveMode);
        On<UpdateButtonsResponseMessage>(REFRESH_USED_THING_PANEL_RESPONSE, OnQuickSlots);
        Commands.UsedThingsButton.BuildSubButtonsList = () => ViewsOf(_quickSlots);
        Commands.InstantUsedThingsButton.BuildSubButtonsList = () => ViewsOf(_instantQuickSlots);
        ShowCounts();
        Commands.ShowMoveMode(0);
        Commands.MoveModeButton.BuildSubButtonsList = () => [.. Enumerable.Range(SlowestMode, FastestMode - SlowestMode + 1).Select(ViewOf)];
        _view.ConfirmActionDialog.ConfirmButton.Clicked += () =>
        {
            Close();
            _confirmed?.Invoke();
        };
        _view.ConfirmActionDialog.CancelButton.Clicked += Close;
    }

    private void OnQuickSlots(UpdateButtonsResponseMessage message)
    {
        _quickSlots.Take([.. message.Buttons.Where(button => button.Turn == ForTheJourney)]);
        _instantQuickSlots.Take([.. message.Buttons.Where(button => button.Turn is 2 or 3)]);
        ShowCounts();
    }

    /// <summary>What is used up leaves its fan, and an empty one can't be opened.</summary>
    private void ShowCounts()
    {
        foreach (var (button, holder) in new[] { (Commands.UsedThingsButton, _quickSlots), (Commands.InstantUsedThingsButton, _instantQuickSlots) })
        {
            foreach (var gone in holder.GetButtonsByRoundType(RoundType.WALK_ROUND).Where(thing => thing.Count <= 0)) holder.RemoveButton(gone);
            if (holder.GetButtonCount() > 0) button.Enable();
            else button.Disable();
        }
    }

    private IReadOnlyList<SubButtonView> ViewsOf(QuickButtonStateHolder holder) => [.. holder.GetButtonsByRoundType(RoundType.WALK_ROUND).Cast<QuickButton>().Select(thing =>
    {
        var view = new SubButtonView(thing.Id, thing.Name, PictureOf(thing), count: thing.Count);
        view.ClickCallback += _ => ActivateUsedThing(thing);
        return view;
    })];

    /// <summary>Its description comes from the server, unless it is known. By then the player may have chosen something else.</summary>
    private void ActivateUsedThing(QuickButton thing)
    {
        Commands.CloseMenu();
        _selectedButton = thing;
        Descriptions.Get(thing.Tarvo3DCombatIconAtlasId, info =>
        {
            if (_selectedButton == thing) Explain(thing.Name, PictureOf(thing), info.Description ?? "", () => Use(thing));
        });
    }

    private void Use(QuickButton thing)
    {
        var tab = _quickSlots.GetButton(thing.Id) is null ? EThingTabType.COMBAT_USED_TAB : EThingTabType.NON_COMBAT_USED_TAB;
        Ask(new ContextActionRequest(thing.Id, EThingActionButton.USE, EThingContextWindow.WINDOW_INVENTORY, (int)tab, quantity: null), answer =>
        {
            if (!answer.Success) Stage.ShowErrorNotification(answer.ErrorMessage);
            foreach (var change in answer.ChangesInTab)
                if ((_quickSlots.GetButton(change.Id) ?? _instantQuickSlots.GetButton(change.Id)) is QuickButton known) known.Count = change.Quantity;
            ShowCounts();
        }, disableTwiceSendValue: thing.Id);
    }

    private Sprite? PictureOf(QuickButton thing) => Atlases.GetQuickButtonSprite(EQuickButtonType.QUICK_SLOT, thing.Id, thing.Tarvo3DCombatIconAtlasId);

    /// <param name="mode">The pace, and how long it can't be changed: in all, and from now on.</param>
    private void OnMoveMode(ThreeIntMessage mode)
    {
        Commands.ShowMoveMode(mode.Value1);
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
        _selectedButton = null;
        Explain(NameOf(mode), PictureOf(mode), DescriptionOf(mode), () => Send(new ChangeMoveModeRequest(mode)));
    }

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
        _view.ShowConfirmation(false);
    }
}
