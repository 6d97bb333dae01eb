/*
 * Lets the player pick one of the users who can be called and press the horn. It opens with a
 * loading indicator, and FillContent replaces that with the list when it arrives. A click on a row
 * makes the button usable, and the button raises SummonButtonClicked; the owner then reads
 * SelectedPlayer. SummonRow draws one user and shows whether the row is selected.
 */
namespace Ostrel.Client.Combat;

/// <summary>Lists the players whom the horn can call into the fight. The list comes a moment after the dialog; its owner closes it.</summary>
public sealed class SummonPlayerDialog : BaseModalDialogWithCloseButton<object?>
{
    private const float Width = 480, Height = 520, Foot = 74, HornSize = 56;

    private Grid<UserRowInfoMessage> _users = null!;
    private Label _noAviablePlayersText = null!;
    private Picture _horn = null!;

    /// <summary>The horn.</summary>
    public Button Button { get; private set; } = null!;

    /// <summary>The row that was clicked last, or null.</summary>
    public UserRowInfoMessage? SelectedPlayer => _users.SelectedItem;

    public event Action? SummonButtonClicked;

    public static SummonPlayerDialog Build(SceneObject on)
    {
        on.Rect().Fill();
        var dialog = on.Add<SummonPlayerDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window(on.Stage.Text("combat.gui.summon.dialog.caption"));
        frame.Object.Rect().Middle(Width, Height);
        frame.Object.Show(on.Stage.Resolve<AtlasUtils>().GetDialogHeader(EDialogHeaderType.SummonHeader), "HeaderImage").Rect().Around(new(0.5f, 1), new(0, 44), 300, 100);
        (dialog.CloseButton, dialog.DialogWindow) = (frame.Close, frame.Object);
        var list = frame.Inside.Add("List");
        // Keeps 74 free at the bottom: 56 for the horn and its button, and 18 between them and the
        // list.
        list.Rect().Fill(new Edges(0, 0, 0, Foot));
        dialog._users = list.Grid(new(0, PlayerRow.Height), new(0, 6), SummonRow.Build);
        dialog._users.Selectable = true;
        dialog._users.IdOf = static user => user.UserId;
        dialog._noAviablePlayersText = list.WriteNothing(icon: "horn");
        dialog.AddHorn(frame.Inside);
        return dialog;
    }

    public void FillContent(MercenaryListResponceMessage message)
    {
        var isAnybodyThere = message.Users.Count > 0;
        // Comes before ShowWhetherHeCanBlow, which has to judge by the selection that the new list
        // leaves.
        _users.DataProvider = new(message.Users);
        _noAviablePlayersText.Object.Active = !isAnybodyThere;
        _noAviablePlayersText.Text = this.Text("combat.gui.summon.dialog.not_found_players_for_summon");
        // The horn's picture tells whether there is anybody to call, while the button's state
        // depends on whether a row is selected. So the horn can be lit while the button still
        // can't be pressed.
        _horn.Sprite = isAnybodyThere ? this.Resolve<AtlasUtils>().GetQuickButtonSprite("item20000") : this.Resolve<AtlasUtils>().GetDisableSummonHornIconSprite();
        ShowWhetherHeCanBlow();
    }

    protected override bool IsAutoCloseDialog() => false;
    protected override Button? MainButton => Button;
    protected override void InitializeDialog(object? dialogParams)
    {
        // Whether anybody can come isn't known before the answer, so the text about nobody must
        // not show beside the loading indicator.
        _noAviablePlayersText.Object.Active = false;
        _users.ShowLoadingIndicator();
    }

    /// <summary>
    /// Uses Button and the list, which Build sets, so it must not run before Build is through.
    /// </summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        Button.Clicked += () => SummonButtonClicked?.Invoke();
        // The clicked row is ignored here, since the state is read from the grid's selection.
        _users.OnItemClick += _ => ShowWhetherHeCanBlow();
        ShowWhetherHeCanBlow();
    }

    /// <summary>
    /// Sets the button and its explanation together, so that a button that can't be pressed says
    /// that a player has to be selected. Called at the start, after a click and after a new list.
    /// </summary>
    private void ShowWhetherHeCanBlow()
    {
        Button.Usable = SelectedPlayer is not null;
        Button.Object.Explain(SelectedPlayer is null ? "combat.gui.summon.dialog.errors.selectplayer" : null);
    }

    private void AddHorn(SceneObject inside)
    {
        Button = inside.Button(inside.Stage.Text("combat.gui.summon.dialog.call"), Role.Primary, name: "Button");
        // Starts at 56 + 10 = 66, to the right of the horn.
        Button.Rect().AlongBottom(HornSize, left: HornSize + 10);
        // Begins with the disabled horn, which stays until FillContent finds somebody in the list.
        _horn = inside.Show(this.Resolve<AtlasUtils>().GetDisableSummonHornIconSprite(), "ButtonImage");
        _horn.Rect().LowerLeft(0, 0, HornSize, HornSize);
    }
}

/// <summary>A row of the list: a player who could come.</summary>
public sealed class SummonRow : ItemRenderer<UserRowInfoMessage>, IGridItemSelection
{
    private PlayerRow _player = null!;
    private Picture _plate = null!;

    public static SummonRow Build(SceneObject on)
    {
        var row = on.Add<SummonRow>();
        row._plate = on.Add<Picture>();
        on.Add<Button>().Wear(row._plate, on.Skin().Looks.Row);
        row._player = on.Build("Player", PlayerRow.Build);
        row._player.Rect().Fill();
        row._player.AddRank();
        return row;
    }

    public void SetSelection(bool selected)
    {
        // The skin's row look must have a Selected look, as a selected row wears that as its
        // normal one.
        var looks = this.Skin().Looks;
        Object.Get<Button>()!.Wear(_plate, selected ? new(looks.Row.Selected!) : looks.Row);
    }

    protected override void Show(UserRowInfoMessage? data)
    {
        // A row without data hides itself and leaves its old content untouched, as Show fills it
        // again before it is next seen.
        Object.Active = data is not null;
        if (data is not null) _player.Show(data);
    }
}
