/*
 * Lets the player pick one of the EClanRelations values and tells the listener its number once he
 * confirms. Build creates the parts, InitializeDialog fills the drop-down and wires the handlers,
 * and ShowChosen keeps the sign between the clans and the explanation in step with the choice. The
 * drop-down yields an index into Relations, not the number of a relation, so ShowChosen and
 * Confirm both translate it.
 */
namespace Ostrel.Client.Social;

/// <summary>What the own clan offers to another one.</summary>
public sealed class ChangeRelationDialog : ClanDialog<object?>
{
    private const float Width = 460, MeaningHeight = 44;

    private static readonly EClanRelations[] Relations = Enum.GetValues<EClanRelations>();

    private Label _meaning = null!;

    /// <summary>Shows who offers something to whom.</summary>
    public ClanPair Clans { get; private set; } = null!;
    public DropDown Dropdown { get; private set; } = null!;

    /// <summary>Told the number of the relation.</summary>
    public event Action<int>? OkButtonClickEvent;

    public static ChangeRelationDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<ChangeRelationDialog>();
        var frame = on.ClanWindow(dialog, "clans.changerelation.caption", Width);
        dialog.Clans = frame.Inside.Pair();
        dialog.Dropdown = frame.Inside.DropDown("Dropdown");
        dialog.Dropdown.Object.Add<LayoutItem>().PreferredHeight = skin.FieldHeight;
        dialog._meaning = frame.Inside.WriteLong("", skin.Body.In(skin.Soft), AlignX.Middle, "Meaning");
        dialog._meaning.Object.Add<LayoutItem>().MinimumHeight = MeaningHeight;
        dialog.OkButton = frame.Inside.Answers().Answer("clans.changerelation.ok", Role.Primary, "OkButton", "quill");
        return dialog;
    }

    protected override void InitializeDialog(object? dialogParams)
    {
        // Keeps the order of Relations, so that the chosen index finds the right value again.
        Dropdown.Texts = [.. Relations.Select(relation => this.Text(ClanRelations.KeyOf((int)relation)))];
        Dropdown.Changed += _ => ShowChosen();
        Dropdown.Chosen = 0;
        // Called directly, so the sign and meaning are filled in even if setting Chosen raises no
        // Changed.
        ShowChosen();
        OkButton.Clicked += Confirm;
    }

    private void ShowChosen()
    {
        var relation = (int)Relations[Dropdown.Chosen];
        Clans.ShowBetween(this.Skin().RelationSign(relation));
        _meaning.Text = this.Text($"clans.relation.meaning.{relation}");
    }

    private void Confirm()
    {
        // With no listener the dialog stays open.
        if (OkButtonClickEvent is null) return;
        Close();
        OkButtonClickEvent((int)Relations[Dropdown.Chosen]);
    }
}
