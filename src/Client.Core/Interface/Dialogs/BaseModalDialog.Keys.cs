using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

// What keys do in a dialog, and from when on they are meant for it.
public abstract partial class BaseModalDialog<TParams> : IKeyHandler, IMainControl
{
    private const double SecondsToSee = 1;

    private double _hearsFrom;

    bool IDialog.HearsKeys => Keys?.Hears(this) == true;

    SceneObject? IMainControl.Main => MainControl;

    /// <summary>Whether Esc and Return are meant for this dialog while it is the newest.</summary>
    protected virtual bool TakesKeys => true;

    /// <summary>It comes while the player is at something else: what he presses in the first moment was meant for that.</summary>
    protected virtual bool IsSurprise => OpenedBy == EOpenedBy.PlayerBefore;

    /// <summary>What Esc does.</summary>
    protected virtual void CloseByKey() => Close();

    /// <summary>The button that Return presses, too.</summary>
    protected virtual Button? MainButton => null;

    /// <summary>Where digits go though the cursor isn't there.</summary>
    protected virtual IntegerInputField? Amount => null;

    /// <summary>Where Tab leads whoever comes from elsewhere.</summary>
    protected virtual SceneObject? MainControl => MainButton?.Object ?? FirstByKeys;

    /// <summary>What Return does, unless a control that the player has reached by keys takes it.</summary>
    protected virtual bool ConfirmByKey()
    {
        if (MainButton is not { IsDestroyed: false, Object.ActiveInTree: true } main) return false;
        main.Click();
        return true;
    }

    /// <summary>
    /// Among these the arrows go up and down. Whoever opens the dialog by keys goes on at the first, and so does Return where it means
    /// nothing else.
    /// </summary>
    protected virtual IEnumerable<SceneObject> Choices => [];

    protected SceneObject? FirstByKeys => Choices.FirstOrDefault();

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: var key } || IsCovered) return false;
        if (Stage.Time.Watched < _hearsFrom) return key is Key.Enter or Key.PadEnter or Key.Escape; // meant for what was there before
        if (TakesDigit(e)) return true;
        if (key is Key.Enter or Key.PadEnter) return ConfirmByKey() || GoToFirst();
        if (key is Key.Up or Key.Down && GoOn(key == Key.Down ? 1 : -1)) return true;
        if (key is Key.Up or Key.Down or Key.Left or Key.Right) return Keys!.Begin(e, MainButton?.Object);
        if (key != Key.Escape) return false;
        CloseByKey();
        return true;
    }

    private bool TakesDigit(InputEvent e)
    {
        if (e is not KeyPressed { Written: >= '0' and <= '9' and var digit } || Amount is not { Object.ActiveInTree: true, Interactable: true } amount) return false;
        amount.Add(digit);
        return true;
    }

    private bool GoToFirst()
    {
        if (FirstByKeys is not { } first) return false;
        Keys!.Focus(first);
        return true;
    }

    private bool GoOn(int by)
    {
        if (Keys!.Writing is not null || Choices.ToList() is not { Count: > 0 } choices) return false;
        // Return gives the main answer already: the first arrow goes on from there.
        if (MainButton is { } main && choices.Contains(main.Object) && !choices.Exists(choice => choice == Keys.Selected)) Keys.Select(main.Object);
        Keys.Step(choices, by);
        return true;
    }

    private Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;

    /// <summary>It may have come below one that was there before. Whoever writes in it means it all the same.</summary>
    private bool IsCovered => Keys?.Writing is null && Canvas is { } own && Stage.Service<CanvasSystem>().Canvases.Any(canvas =>
        canvas.Order > own.Order && canvas.Object.Children.Any(static child => child is { Active: true, IsEnding: false } && child.Get<IDialog>() is { HearsKeys: true }));

    /// <summary>The player is at something else: he writes or is about to, or another window is open.</summary>
    private bool IsBusy => Keys?.Writing is not null || this.Resolve<OpenNow>().IsChatOpen || !this.Resolve<ModalDialogList>().IsEmpty();

    /// <summary>The player has asked for it, and has begun nothing else since.</summary>
    private bool IsExpected => OpenedBy != EOpenedBy.Others && !(OpenedBy == EOpenedBy.PlayerBefore && IsBusy);

    /// <summary>Whoever isn't expected hears keys as soon as the player comes to him.</summary>
    private void WaitForKeys()
    {
        Keys?.ListenWhenEntered(this, GetDialogWindow() ?? Object, MainControl);
        ShowWay();
    }

    public void ShowWay()
    {
        if (MainControl?.Get<Button>() is { } main && main.Object.Child(nameof(KeyThatLeads)) is null) KeyThatLeads.ShowOn(main, this);
    }

    private void TakeKeys()
    {
        if (IsSurprise) _hearsFrom = Stage.Time.Watched + SecondsToSee;
        var isByKeys = Keys?.Focused is not null;
        Keys?.TakeOver(this, GetDialogWindow() ?? Object, MainControl);
        if (Keys?.Hears(this) == false) ShowWay(); // he is in the middle of a word
        else if (isByKeys && FirstByKeys is { } first) Keys!.Focus(first);
    }
}
