/*
 * Asks whom to invite and shows the invitation as a letter that changes with each key.
 * InitializeDialog ties the field to a draft and to the letter's text; ShowClan adds name and
 * emblem at the foot and may be called separately, since it touches nothing else. The name goes
 * out through LoginEnteredEvent when the letter is sent, or through LoginInfoEvent when the player
 * only wants to know more about the addressee.
 */
namespace Ostrel.Client.Social;

/// <summary>Invites a player into the clan. The letter shows the name while it is typed above.</summary>
public sealed class InviteToClanDialog : ClanDialog<object?>
{
    /// <summary>
    /// The key under which the half-typed name is kept among the drafts.
    /// </summary>
    public const string Guest = "clan guest";

    private const float Width = 520, Seal = 58;

    private Label _letter = null!, _signature = null!;
    private ClanEmblem _seal = null!;

    public Button InfoButton { get; private set; } = null!;
    public TextField InputField { get; private set; } = null!;

    /// <summary>
    /// Letter and events all use this trimmed form, so " Bob " is shown and reported as "Bob".
    /// </summary>
    private string Login => InputField.Text.Trim();

    public event Action<string>? LoginEnteredEvent, LoginInfoEvent;

    public static InviteToClanDialog Build(SceneObject on)
    {
        var dialog = on.Add<InviteToClanDialog>();
        var frame = on.ClanWindow(dialog, "clans.invite.caption", Width);
        var sheet = frame.Inside.Sheet();
        (dialog.InputField, dialog.InfoButton) = sheet.Addressee(static hero => hero.ClanIconCode is null);
        dialog._letter = sheet.WriteLong("", on.Skin().Paper.At(16), name: "Letter");
        dialog.AddSignature(sheet);
        dialog.OkButton = frame.Inside.Answers().Answer("clans.invite.send", Role.Primary, "OkButton", "mail");
        return dialog;
    }

    /// <summary>Signs the letter.</summary>
    public void ShowClan(ClanMessage clan)
    {
        _seal.ShowClan(clan.Icon, clan.IconCode);
        _signature.Text = clan.Name ?? "";
    }

    protected override void InitializeDialog(object? dialogParams)
    {
        this.Resolve<Drafts>().Keep(Guest, InputField);
        InputField.Changed += _ => Address();
        // The draft may have filled the field before the handler was attached, so the letter is
        // written once by hand.
        Address();
        OkButton.Clicked += Send;
        InfoButton.Clicked += () => LoginInfoEvent?.Invoke(Login);
    }

    protected override TextField FirstField => InputField;

    private void AddSignature(SceneObject card)
    {
        var line = card.Add("Signature");
        line.Add<LayoutItem>().PreferredHeight = Seal;
        var row = line.Add<Row>();
        (row.AlignX, row.AlignY, row.Spacing, row.StretchesAcross) = (AlignX.Right, AlignY.Middle, 12, false);
        _signature = line.Write("", this.Skin().Letters("card-name").At(19), AlignX.Right, "Clan");
        // The clan's name is shown as it stands, without reading markup.
        _signature.ReadsMarkup = false;
        _seal = line.Add("Seal").Fix(Seal).Emblem(Seal);
    }

    /// <summary>
    /// The letter reads markup, so the typed name is escaped before it goes in. While the field is
    /// empty or holds only spaces, dots stand in its place.
    /// </summary>
    private void Address() => _letter.Text = this.Text("clans.invite.letter", Login == "" ? "…" : Markup.Escape(Login));

    private void Send()
    {
        // The dialog closes before it reports. Login is read from the field only after that, so
        // Close has to leave the text readable.
        Close();
        LoginEnteredEvent?.Invoke(Login);
    }
}
