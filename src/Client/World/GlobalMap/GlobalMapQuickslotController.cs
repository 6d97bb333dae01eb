/*
 * Lets the player change the travel pace through a question that he must confirm. A click on a
 * sub-button goes through ChangeMoveMode to Ask, which keeps the action in _confirmed and opens
 * the dialog; the confirm button closes it and runs the action, which sends the request. The pace
 * on the panel follows when the response reaches OnMoveMode, not at the click.
 */
using Ostrel.Client.Combat;

namespace Ostrel.Client.World;

/// <summary>Lets the player choose a pace and use things on the way. Each choice is explained first, and done when he confirms it.</summary>
public sealed class GlobalMapQuickslotController : IController, IDependent
{
    /// <summary>
    /// Paces run from -2 to 2, while names and pictures are numbered from 1: FirstName shifts -2 to
    /// 1, 0 to 3 and 2 to 5.
    /// </summary>
    private const int SlowestMode = -2, FastestMode = 2, FirstName = 3;

    private GlobalMapLocationView _view = null!;
    private MessageListeners _listeners = null!;
    /// <summary>
    /// What the confirm button will run. Each Ask replaces it; cancelling leaves it in place.
    /// </summary>
    private Action? _confirmed;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;

    private TravelCommandPanel Commands => _view.Commands;

    public void OnInjected()
    {
        _view = Stage.Location<GlobalMapLocationView>()!;
        _listeners = new(Connection);
        _listeners.On<ThreeIntMessage>(MOVE_MODE_RESPONCE, OnMoveMode);
        Commands.UsedThingsButton.Disable();
        Commands.InstantUsedThingsButton.Disable();
        Commands.ShowMoveMode(0);
        // Range takes a start and a count, hence the + 1: from -2, five numbers, ending with 2.
        Commands.MoveModeButton.BuildSubButtonsList = () => [.. Enumerable.Range(SlowestMode, FastestMode - SlowestMode + 1).Select(ViewOf)];
        // Attached once here, while Ask merely exchanges _confirmed. A handler added with each
        // question would run the earlier actions again.
        _view.ConfirmActionDialog.ConfirmButton.Clicked += () =>
        {
            // Closing comes first, so that an action which asks a further question would not have
            // its dialog closed at once.
            Close();
            _confirmed?.Invoke();
        };
        _view.ConfirmActionDialog.CancelButton.Clicked += Close;
    }

    public void OnDestroy() => _listeners.Dispose();

    /// <param name="mode">The pace, and how long it can't be changed: in all, and from now on.</param>
    private void OnMoveMode(ThreeIntMessage mode)
    {
        Commands.ShowMoveMode(mode.Value1);
        // The message carries the whole time before the remaining one, and SetRecharge takes them
        // the other way round. With nothing remaining, the button is left as it is.
        if (mode.Value3 > 0) Commands.MoveModeButton.SetRecharge(mode.Value3, mode.Value2);
    }

    private SubButtonView ViewOf(int mode)
    {
        var view = new SubButtonView(mode, NameOf(mode), PictureOf(mode)) { Description = DescriptionOf(mode) };
        view.ClickCallback += ChangeMoveMode;
        return view;
    }

    private void ChangeMoveMode(int mode) => Ask(NameOf(mode), PictureOf(mode), DescriptionOf(mode), () => Connection.SendRequest(new ChangeMoveModeRequest(mode)));

    private string NameOf(int mode) => Texts.GetString($"move.mode.name.{mode + FirstName}");
    private string DescriptionOf(int mode) => Texts.GetString($"move.mode.description.{mode + FirstName}");
    private Engine.Ui.Sprite? PictureOf(int mode) => Atlases.GetQuickButtonSprite($"move{mode + FirstName}");

    private void Ask(string name, Engine.Ui.Sprite? picture, string description, Action confirmed)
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
