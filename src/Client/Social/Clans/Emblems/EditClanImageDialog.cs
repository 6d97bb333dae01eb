/*
 * Lets the player change the emblem of an existing clan and reports the result as one number. The
 * editor starts with the clan's present emblem, which a kept draft then replaces. Confirm raises
 * the event first and closes afterwards, and does neither without a listener.
 */
namespace Ostrel.Client.Social;

/// <summary>The clan gets another emblem.</summary>
public sealed class EditClanImageDialog : ClanDialog<ClanMessage>
{
    public const string Emblem = "new emblem";

    public ClanImageEditor ClanImageEditor { get; private set; } = null!;

    /// <summary>Told the new emblem as the number that travels.</summary>
    public event Action<int>? OkButtonClickEvent;

    public static EditClanImageDialog Build(SceneObject on)
    {
        var dialog = on.Add<EditClanImageDialog>();
        var frame = on.ClanWindow(dialog, "clans.editimage.caption", ClanImageEditorLayout.Width + on.Skin().Wide * 2);
        dialog.ClanImageEditor = frame.Inside.Build("ClanImageEditor", ClanImageEditorLayout.Build);
        dialog.OkButton = frame.Inside.Answers().Answer("clans.emblem.raise", Role.Primary, "OkButton");
        return dialog;
    }

    protected override void InitializeDialog(ClanMessage clan)
    {
        // A clan without an emblem code starts from code 0. This has to precede Keep, or it would
        // cover the restored draft.
        ClanImageEditor.IconCode = clan.IconCode ?? 0;
        ClanImageEditor.Keep(this.Resolve<Drafts>(), Emblem);
        OkButton.Clicked += Confirm;
    }

    private void Confirm()
    {
        if (OkButtonClickEvent is null) return;
        OkButtonClickEvent(ClanImageEditor.IconCode);
        Close();
    }
}
