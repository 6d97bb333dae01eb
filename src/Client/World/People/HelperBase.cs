namespace Ostrel.Client.World;

/// <summary>Iskra and what she says. It is no dialog that one has to close, so the list of dialogs doesn't know it, nor do keys while she only says a sentence.</summary>
public abstract class HelperBase : BaseModalDialog<HelperData>
{
    /// <summary>The face of Iskra, who leads newcomers.</summary>
    private const string Iskra = "npc_507";

    public Label Text { get; set; } = null!;
    public Speaker HelperFigure { get; set; } = null!;

    protected override bool TakesKeys => false;

    protected override void InitializeDialog(HelperData data)
    {
        Text.Text = data.Text;
        HelperFigure.Show(Iskra);
        HelperFigure.Say(data.Text);
    }

    /// <summary>Unlike other dialogs it stays where its layout has put it.</summary>
    protected override void OnStarted() { }

    protected override bool NeedShowAnimation() => false;
    protected override void AddCloseDelegateToList() { }
    protected override void RemoveCloseDelegateFromList() { }
}
