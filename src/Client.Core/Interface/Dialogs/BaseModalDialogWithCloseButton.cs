using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A dialog with a cross. Its owner may listen to the cross, and decides whether the dialog then closes by itself.</summary>
public abstract class BaseModalDialogWithCloseButton<TParams> : BaseModalDialog<TParams>
{
    public event Action? CloseButtonClicked;

    /// <summary>Set by the layout; a dialog may do without.</summary>
    public Button? CloseButton { get; set; }

    protected abstract bool IsAutoCloseDialog();

    protected override void OnCreated()
    {
        if (CloseButton.IsAlive()) CloseButton.Clicked += OnCloseButtonClicked;
    }

    protected override void OnDestroyed()
    {
        if (CloseButton is not null) CloseButton.Clicked -= OnCloseButtonClicked;
        base.OnDestroyed();
    }

    protected virtual void OnCloseButtonClicked()
    {
        if (IsAutoCloseDialog()) Close();
        CloseButtonClicked.Tell();
    }

    protected override void CloseByKey() => OnCloseButtonClicked();
    protected override void AddCloseDelegateToList() => this.Resolve<ModalDialogList>().Add(OnCloseButtonClicked);
    protected override void RemoveCloseDelegateFromList() => this.Resolve<ModalDialogList>().Remove(OnCloseButtonClicked);
}
