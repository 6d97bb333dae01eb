using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Who hears a key: first the selected object, then those that listen, the last one first. So a field keeps its letters,
/// an open dialog takes Esc before the one below it, and hot keys get what is left.
/// </summary>
public sealed class Keyboard
{
    private readonly PointerSystem _pointer;
    private readonly PointerSender _sender;
    private readonly Stage _stage;
    private readonly List<Component> _listeners = [];
    private SceneObject? _selected, _frame;
    private bool _byKeys;

    internal Keyboard(PointerSystem pointer, PointerSender sender, Stage stage) => (_pointer, _sender, _stage) = (pointer, sender, stage);

    public SceneObject? Selected => _selected is { ActiveInTree: true } && !PointerSender.IsLeaving(_selected) ? _selected : null;

    /// <summary>The selected object while the player moves about by keys: it is shown with a frame.</summary>
    public SceneObject? Focused => _byKeys ? Selected : null;

    /// <summary>Laid around the control on which the keyboard is, while the player moves about by keys.</summary>
    public Sprite? Frame { get; set; }

    public Modifiers Modifiers { get => _sender.Modifiers; private set => _sender.Modifiers = value; }

    public void Select(SceneObject? on)
    {
        if (on == _selected) return;
        var before = _selected;
        _selected = on;
        ShowFrame();
        if (before != null) Call<ISelectHandler>(before, static handler => handler.OnDeselect());
        if (on != null && _selected == on) Call<ISelectHandler>(on, static handler => handler.OnSelect());
    }

    /// <summary>Selects it, and shows that the keyboard is there, as if the player had gone there by keys.</summary>
    public void Focus(SceneObject on)
    {
        _byKeys = true;
        Select(on);
        ShowFrame();
    }

    /// <summary>
    /// From now on the component hears the keys that nobody before it has taken, as long as it works. It must be an
    /// <see cref="IKeyHandler"/>. Whoever comes later is asked earlier.
    /// </summary>
    public void Listen(Component listener)
    {
        _listeners.RemoveAll(known => known == listener || known.IsDestroyed);
        _listeners.Add(listener);
    }

    /// <summary>Listens in place of whoever is writing, and says who that is, for <see cref="GiveBack"/>.</summary>
    public TextField? TakeOver(Component listener)
    {
        var writing = Selected?.Get<TextField>();
        Select(null);
        Listen(listener);
        return writing;
    }

    /// <summary>Whoever was writing goes on, unless somebody else has begun to listen meanwhile.</summary>
    public void GiveBack(Component listener, TextField? writing)
    {
        if (writing is not { Object.ActiveInTree: true } || Selected is not null) return;
        if (_listeners.FindLast(other => other == listener || other.Running) == listener) Select(writing.Object);
    }

    public void StopListening(Component listener) => _listeners.Remove(listener);

    /// <summary>The object is hidden or gone; when it comes back it is not selected.</summary>
    internal void Forget(SceneObject thing)
    {
        if (_selected == thing) Select(null);
    }

    internal void SelectByPointer(SceneObject? on)
    {
        _byKeys = false;
        Select(on);
        ShowFrame();
    }

    /// <summary>The window was left: keys that go up elsewhere are never heard of.</summary>
    internal void LetGo() => Modifiers = Modifiers.None;

    internal void Take(InputEvent e)
    {
        Modifiers = e switch
        {
            KeyPressed pressed => pressed.Modifiers | ModifierOf(pressed.Key),
            KeyReleased released => Modifiers & ~ModifierOf(released.Key),
            _ => Modifiers,
        };
        if (Selected is { } selected && Ask(selected, e)) return;
        if (e is TextTyped or TextComposed || IsTab(e) && MoveOn()) return;
        // A button that was clicked stays selected; Return then still means the dialog's own answer.
        var submits = e is KeyPressed { Key: Key.Enter or Key.PadEnter, Repeated: false };
        if (_byKeys && (submits || e is KeyPressed { Key: Key.Space, Repeated: false }) && Submit()) return;
        if (AskListeners(e)) return;
        if (submits && !_byKeys) Submit();
        if (e is KeyPressed { Key: Key.Escape }) Select(null);
    }

    private void ShowFrame()
    {
        if (_frame.IsAlive())
        {
            _frame.Active = false;
            _frame.Destroy();
        }
        _frame = null;
        if (Frame is null || Focused?.Get<Control>() is not { ShowsFocus: false } control) return;
        _frame = control.Object.Add("Focus");
        _frame.Rect().Fill(control.FrameMargin);
        _frame.Add<LayoutItem>().LeftOut = true;
        var picture = _frame.Add<Picture>();
        (picture.Sprite, picture.TakesInput) = (Frame, false);
    }

    private bool AskListeners(InputEvent e)
    {
        foreach (var listener in _listeners.ToArray().Reverse())
            if (listener.Running && !PointerSender.IsLeaving(listener.Object) && Ask((IKeyHandler)listener, e, listener)) return true;
        return false;
    }

    private bool IsTab(InputEvent e) => e is KeyPressed { Key: Key.Tab, Modifiers: Modifiers.None or Modifiers.Shift };

    /// <summary>To the next control, or with Shift to the one before.</summary>
    private bool MoveOn()
    {
        if (TabOrder.Next(_stage.Service<CanvasSystem>(), Selected, Modifiers.HasFlag(Modifiers.Shift) ? -1 : 1) is not { } next) return false;
        _byKeys = true;
        next.GetAbove<ScrollArea>()?.Reveal(next.Rect());
        Select(next);
        return true;
    }

    private bool Submit()
    {
        if (Selected is not { } on) return false;
        if (on.Get<ISubmitHandler>() is { } own) return own.OnSubmit();
        if (on.Get<IClickHandler>() is null) return false;
        _pointer.Click(on);
        return true;
    }

    private bool Ask(SceneObject on, InputEvent e)
    {
        for (int i = 0, count = on.Components.Count; i < count; i++)
            if (on.Components[i] is IKeyHandler handler && on.Components[i].Running && Ask(handler, e, on.Components[i])) return true;
        return false;
    }

    private bool Ask(IKeyHandler handler, InputEvent e, Component on)
    {
        try { return handler.OnKey(e); }
        catch (Exception error)
        {
            _stage.Log.Exception(error, $"{on.GetType().Name} on \"{on.Object}\", hearing a key");
            return true;
        }
    }

    private void Call<T>(SceneObject on, Action<T> call) where T : class
    {
        for (int i = 0, count = on.Components.Count; i < count; i++)
        {
            if (on.Components[i] is not T handler || !on.Components[i].Running) continue;
            try { call(handler); }
            catch (Exception error) { _stage.Log.Exception(error, $"{on.Components[i].GetType().Name} on \"{on}\", {typeof(T).Name}"); }
        }
    }

    private static Modifiers ModifierOf(Key key) => key switch
    {
        Key.LeftShift or Key.RightShift => Modifiers.Shift,
        Key.LeftControl or Key.RightControl => Modifiers.Control,
        Key.LeftAlt or Key.RightAlt => Modifiers.Alt,
        Key.LeftSystem or Key.RightSystem => Modifiers.System,
        _ => Modifiers.None,
    };
}
