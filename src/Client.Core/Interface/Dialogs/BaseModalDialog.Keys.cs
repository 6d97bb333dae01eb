using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

// What keys do in a dialog, and from when on they are meant for it.
public abstract partial class BaseModalDialog<TParams> : IKeyHandler
{
    private const double SecondsToSee = 1;

    private double _shownAt;

    public bool HearsKeys => TakesKeys && Object is { ActiveInTree: true, IsEnding: false } && (OpenedBy != EOpenedBy.Others || IsEntered);

    /// <summary>Whether Esc and Return are meant for this dialog while it is the topmost.</summary>
    protected virtual bool TakesKeys => true;

    /// <summary>What Esc does.</summary>
    protected virtual void CloseByKey() => Close();

    /// <summary>The button that Return presses, too.</summary>
    protected virtual Button? MainButton => null;

    /// <summary>Gets the cursor when the dialog opens, unless another one lies over it.</summary>
    protected virtual TextField? FirstField => null;

    /// <summary>What Return does, unless a control that the player has reached by keys takes it.</summary>
    protected virtual bool ConfirmByKey()
    {
        if (MainButton is not { IsDestroyed: false, Object.ActiveInTree: true } main) return false;
        main.Click();
        return true;
    }

    /// <summary>
    /// Among these the arrows go up and down. For a player who moves about by keys the dialog opens with the first one selected, and Return leads
    /// there where it means nothing else.
    /// </summary>
    protected virtual IEnumerable<SceneObject> Choices => [];

    protected SceneObject? FirstByKeys => Choices.FirstOrDefault();

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: var key } || !(Windows.Top == this || HasCursor)) return false;
        if (OpenedBy == EOpenedBy.PlayerBefore && Stage.Time.Watched < _shownAt + SecondsToSee) return key is Key.Enter or Key.PadEnter or Key.Escape; // meant for what was there before
        if (key is Key.Enter or Key.PadEnter) return ConfirmByKey() || GoToFirst();
        if (key is Key.Up or Key.Down && GoOn(key == Key.Down ? 1 : -1)) return true;
        if (key is Key.Up or Key.Down or Key.Left or Key.Right) return Keys!.Begin(e, MainButton?.Object);
        if (key != Key.Escape) return false;
        CloseByKey();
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

    protected Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;

    /// <summary>True if the player has clicked into the dialog, or Tab has led there.</summary>
    private bool IsEntered => Stage.Optional<PointerSystem>() is { } pointer && (pointer.Keys.Selected ?? pointer.LastPressed)?.IsWithin(Object) == true;

    private bool HasCursor => Keys?.Writing?.Object.IsWithin(Object) == true;

    /// <summary>
    /// Takes the keyboard when the dialog has been placed. One that the player has opened takes the cursor from all that it covers; one that
    /// opens by itself takes it from no field.
    /// </summary>
    private void TakeKeys()
    {
        _shownAt = Stage.Time.Watched;
        if (!TakesKeys || Keys is not { } keys) return;
        keys.Listen(this, GetDialogWindow() ?? Object);
        if (OpenedBy == EOpenedBy.Others || keys.Writing is { } writing && (OpenedBy == EOpenedBy.PlayerBefore || Canvas.Of(writing.Object)!.Order > Canvas!.Order)) return;
        var isByKeys = keys.Focused is not null;
        if (Windows.Top != this) return;
        keys.Select(null);
        if (FirstField is { Object.ActiveInTree: true } field)
        {
            field.Select();
            if (!field.Multiline) field.SelectAll(); // another name or number takes its place, but a letter is written on
        }
        else if (isByKeys && FirstByKeys is { } first) keys.Focus(first);
    }
}
