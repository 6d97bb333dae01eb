/*
 * Lets the player enter a team by typing names, one row for each place. InitializeDialog makes the
 * rows from the tournament's team size and puts the player's own login in the first; Logins
 * gathers the names from the rows whenever it is read. Nothing is sent from here: OkButton raises
 * ConfirmAction, a row's info button raises InfoEvent, and the owner acts on them.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>A team by names: the player's own comes first and can't be changed.</summary>
public sealed class SingleEliminationRegistrationDialog : BaseModalDialogWithCloseButton<TournamentInfoMessage>
{
    private const float Width = 480;
    private const int MostRows = 10;

    /// <summary>
    /// Index 0 is the player's own row; SetOwn and FirstField both count on that order.
    /// </summary>
    private readonly List<ParticipantRow> _rows = [];
    private SceneObject _contentRoot = null!;
    private Label _captionText = null!;

    public Button OkButton { get; private set; } = null!;

    /// <summary>The names that were written, in the order of the rows; empty rows are left out.</summary>
    public List<string> Logins => [.. _rows.Select(static row => row.Login.Trim()).Where(static login => login != "")];

    public event Action? ConfirmAction;

    /// <summary>Raised with the name of a player whose page is asked for.</summary>
    public event Action<string>? InfoEvent;

    public static SingleEliminationRegistrationDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<SingleEliminationRegistrationDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window("").Grow();
        frame.Object.Rect().Middle(Width, 0);
        (dialog.CloseButton, dialog._captionText) = (frame.Close, frame.Title);
        frame.Inside.WriteLong(on.Stage.Text("tournament.team.by_names"), skin.Body.In(skin.Soft), name: "Explanation");
        dialog._contentRoot = frame.Inside.Add("ContentRoot");
        dialog._contentRoot.Add<Column>().Spacing = skin.Gap;
        dialog.OkButton = frame.Inside.Button(on.Stage.Text("dialogs.tournamentlist.regbutton.caption"), Role.Primary, name: "OkButton");
        dialog.OkButton.Object.Add<LayoutItem>().PreferredHeight = 52;
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;
    protected override Button? MainButton => OkButton;

    protected override void InitializeDialog(TournamentInfoMessage dialogParams)
    {
        _captionText.Text = dialogParams.Name ?? "";
        // A team of 3 gets rows 1 to 3, one of 12 gets the 10 of MostRows, and a size of 0 gets
        // none.
        for (var number = 1; number <= Math.Min(dialogParams.Teamsize, MostRows); number++)
        {
            var row = _contentRoot.Build("ParticipantRow", ParticipantRow.Build);
            row.Initialize(number);
            // The row is declared inside the loop, so each handler keeps its own; the name is read
            // at the click, not now.
            row.InfoButton.Clicked += () => InfoEvent?.Invoke(row.Login);
            _rows.Add(row);
        }
        // There may be no rows, hence the check. Without user data the name is empty, and the
        // field is locked all the same.
        if (_rows.Count > 0) _rows[0].SetOwn(this.Resolve<IUserData>().UserInfo?.Login ?? "");
        OkButton.Clicked += () => ConfirmAction?.Invoke();
    }

    /// <summary>
    /// The first row is locked, so typing starts in the second; a team of one has no field to start
    /// in.
    /// </summary>
    protected override TextField? FirstField => _rows.Count > 1 ? _rows[1].LoginInputField : null;
}

public sealed class ParticipantRow : Component
{
    private const float Height = 42, CaptionWidth = 84;

    private Label _captionText = null!;

    public TextField LoginInputField { get; private set; } = null!;
    public Button InfoButton { get; private set; } = null!;
    public string Login => LoginInputField.Text;

    public static ParticipantRow Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<ParticipantRow>();
        on.Add<Row>().Spacing = skin.Gap;
        on.Add<LayoutItem>().PreferredHeight = Height;
        row._captionText = on.Write("", skin.Body.In(skin.Muted), name: "CaptionText");
        row._captionText.Object.Fix(CaptionWidth, Height);
        row.LoginInputField = on.Field(name: "LoginInputField");
        row.LoginInputField.Object.Add<LayoutItem>().ShareOfWidth = 1;
        row.InfoButton = on.InfoButton(Height);
        return row;
    }

    /// <summary>
    /// To be called once for each row, after Build: another call would hook the handler a second
    /// time.
    /// </summary>
    public void Initialize(int number)
    {
        _captionText.Text = this.Text("tournament.participant.number") + number.ToString(CultureInfo.InvariantCulture);
        // Blanks alone count as no name, just as they do in Logins.
        LoginInputField.Changed += _ => InfoButton.Usable = Login.Trim() != "";
        // The field starts empty and hasn't changed yet, so the button has to be switched off by
        // hand.
        InfoButton.Usable = false;
    }

    /// <summary>
    /// Locking the field is what keeps the player's own name fixed; Logins still takes it from here
    /// like the others.
    /// </summary>
    public void SetOwn(string login) => (LoginInputField.Text, LoginInputField.Usable) = (login, false);
}
