/*
 * Asks for the name and emblem of a new clan and passes both on through OkButtonClickEvent. Build
 * makes the controls; InitializeDialog then fills them, first with defaults and then with what the
 * drafts hold, and connects the events. Confirm closes the dialog before it raises the event.
 */
namespace Ostrel.Client.Social;

/// <summary>A new clan needs no more than a name and an emblem.</summary>
public sealed class CreateClanDialog : ClanDialog<object?>
{
    /// <summary>
    /// Pages in Drafts. The emblem's page differs from the one in EditClanImageDialog, so the two
    /// unfinished emblems don't overwrite each other.
    /// </summary>
    public const string Name = "clan name", Emblem = "clan emblem";

    /// <summary>
    /// Indices start at 0, so sign 4 is the fifth tile of its palette.
    /// </summary>
    private static readonly ClanIconData FirstEmblem = new(FrontImageIndex: 4, BackImageIndex: 2, FrontImageColorIndex: 2, BackImageColorIndex: 1, FonColorIndex: 3);

    public ClanImageEditor ClanImageEditor { get; private set; } = null!;
    public TextField ClanNameInput { get; private set; } = null!;
    public Label ClanNameLabel { get; private set; } = null!;

    /// <summary>Told the name, and the emblem as the number that travels.</summary>
    public event Action<string, int>? OkButtonClickEvent;

    public static CreateClanDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<CreateClanDialog>();
        var frame = on.ClanWindow(dialog, "clans.create.caption", ClanImageEditorLayout.Width + skin.Wide * 2);
        dialog.ClanImageEditor = frame.Inside.Build("ClanImageEditor", ClanImageEditorLayout.Build);
        var line = frame.Inside.Add("Name");
        line.Add<LayoutItem>().PreferredHeight = skin.ButtonHeight;
        line.Add<Row>().Spacing = skin.Space;
        dialog.ClanNameLabel = line.Write(on.Stage.Text("clans.create.name"), skin.Heading.At(18), name: "ClanNameLabel");
        dialog.ClanNameInput = line.Field(on.Stage.Text("clans.create.hint"), "ClanNameInput");
        dialog.ClanNameInput.Object.Add<LayoutItem>().ShareOfWidth = 1;
        dialog.OkButton = line.Button(on.Stage.Text("clans.button.create"), Role.Primary, skin.Icon("banner"), name: "OkButton");
        dialog.OkButton.Object.Fix(230, skin.ButtonHeight);
        return dialog;
    }

    protected override void InitializeDialog(object? dialogParams)
    {
        ClanImageEditor.IconData = FirstEmblem;
        // Must follow the default, which would otherwise replace the restored draft. Without a
        // readable draft the default stays, and it is written to the drafts only once the player
        // changes something.
        ClanImageEditor.Keep(this.Resolve<Drafts>(), Emblem);
        ClanNameInput.Limit = TextLimits.ClanName;
        this.Resolve<Drafts>().Keep(Name, ClanNameInput);
        OkButton.Clicked += Confirm;
        ClanNameInput.Changed += _ => ShowWhetherNamed();
        // The field may hold text before the first change, so the button's state is set once here.
        ShowWhetherNamed();
    }

    protected override TextField FirstField => ClanNameInput;

    private void ShowWhetherNamed()
    {
        OkButton.Usable = ClanNameInput.Text.Trim() != "";
        OkButton.Object.Explain(OkButton.Usable ? null : "clans.create.nameless");
    }

    private void Confirm()
    {
        // The pattern binds the trimmed name only if something is left of it: "  Wolves " gives
        // "Wolves", while blanks alone end the method. Without a listener the dialog stays open.
        if (OkButtonClickEvent is null || ClanNameInput.Text.Trim() is not (not "" and var name)) return;
        Close(); // a question takes its place
        OkButtonClickEvent(name, ClanImageEditor.IconCode);
    }
}
