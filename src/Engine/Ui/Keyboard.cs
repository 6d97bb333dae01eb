using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Decides which component gets a key: first the selected object, which is the field with the cursor or the control to which Tab has led, then
/// those that listen, the newest first. So a field keeps its letters, an open dialog takes Esc before the one below it, and hot keys get what
/// is left. Return and Esc go from a field only to the window in which it stands.
/// </summary>
public sealed class Keyboard
{
    private readonly PointerSystem _pointer;
    private readonly PointerSender _sender;
    private readonly Stage _stage;
    private readonly KeyListeners _listeners;
    private readonly KeyFrame _frame = new();
    private SceneObject? _selected, _focused;
    private bool _byKeys;

    internal Keyboard(PointerSystem pointer, PointerSender sender, Stage stage) => (_pointer, _sender, _stage, _listeners) = (pointer, sender, stage, new(sender));

    public SceneObject? Selected => _selected is { ActiveInTree: true } && !PointerSender.IsLeaving(_selected) ? _selected : null;

    /// <summary>Whether the player has last selected something by keys, and not with the pointer.</summary>
    public bool LastUsedByKeys => _byKeys;

    /// <summary>The selected object while the player moves about by keys: it is shown with a frame.</summary>
    public SceneObject? Focused => _byKeys ? Selected : null;

    /// <summary>The field with the cursor.</summary>
    public TextField? Writing => Selected?.Get<TextField>() is { IsUsable: true } writing ? writing : null;

    /// <summary>Laid around the control on which the keyboard is, while the player moves about by keys.</summary>
    public Sprite? Frame { get => _frame.Sprite; set => _frame.Sprite = value; }

    public Modifiers Modifiers { get => _sender.Modifiers; private set => _sender.Modifiers = value; }

    private CanvasSystem Canvases => _stage.Service<CanvasSystem>();

    public void Select(SceneObject? on)
    {
        if (on == _selected) return;
        var before = _selected;
        _selected = on;
        ShowFocus();
        if (before != null) _sender.Tell<ISelectHandler>(before, static handler => handler.OnDeselect());
        if (on != null && _selected == on) _sender.Tell<ISelectHandler>(on, static handler => handler.OnSelect());
    }

    /// <summary>Selects it, and shows that the keyboard is there, as if the player had gone there by keys.</summary>
    public void Focus(SceneObject on)
    {
        _byKeys = true;
        Select(on);
        ShowFocus();
    }

    /// <summary>The first arrow in a window where nothing is selected yet: on from what Return means there, or to the first control.</summary>
    public bool Begin(InputEvent arrow, SceneObject? main) =>
        Selected is null && arrow.Way is { } way && (main is { ActiveInTree: true } && GoBeside(main, way) || GoOn());

    /// <summary>Goes to the next one of a few controls, and from the last to the first.</summary>
    /// <param name="by">1, or -1 for the one before.</param>
    public void Step(List<SceneObject> among, int by)
    {
        if (among.Count == 0) return;
        var now = Selected is { } selected ? among.IndexOf(selected) : -1;
        Focus(among[(Math.Max(now, by > 0 ? -1 : 0) + by + among.Count) % among.Count]);
    }

    /// <summary>
    /// From now on the component hears the keys that nothing before it has taken, as long as it works. It must be an
    /// <see cref="IKeyHandler"/>. Newer listeners are asked earlier.
    /// </summary>
    /// <param name="window">What it answers for, with all its fields; without one the object on which it stands.</param>
    public void Listen(Component listener, SceneObject? window = null) =>
        _listeners.Add(listener, window ?? listener.Object, before: _byKeys || Selected?.Get<TextField>() is not null ? Selected : null);

    /// <summary>Listens, and takes the cursor away from where it was, until <see cref="GiveBack"/>.</summary>
    public void TakeOver(Component listener, SceneObject window)
    {
        Listen(listener, window);
        Select(null);
    }

    /// <summary>
    /// For a listener that closes: gives the cursor, or the frame that shows where the keyboard is, back to where it was when the listener came.
    /// Does nothing if something else is selected or listens meanwhile, or if the player has left that place himself.
    /// </summary>
    public void GiveBack(Component listener)
    {
        if (Selected is not null || _listeners.BeforeOf(listener) is not { ActiveInTree: true } before) return;
        if (before.Get<TextField>() is not null)
        {
            _byKeys = false; // or all that stands in the field would be marked, and gone with the next letter
            Select(before);
        }
        else if (_byKeys) Focus(before);
    }

    public void StopListening(Component listener) => _listeners.Remove(listener);

    internal void Tidy() => _listeners.Tidy();

    /// <summary>The object is hidden or gone; when it comes back it is not selected.</summary>
    internal void Forget(SceneObject thing)
    {
        if (_selected == thing) Select(null);
    }

    /// <summary>Selects what was pressed, or the control to which it belongs; nothing if there is none.</summary>
    internal void SelectByPointer(SceneObject? pressed)
    {
        var on = _sender.Nearest<ISelectHandler>(pressed);
        if (_selected is { } left && left != on) _listeners.Forget(left, goesTo: pressed);
        _byKeys = false;
        Select(on);
        ShowFocus();
    }

    /// <summary>Forgets held keys when the window was left, because it isn't told when they go up elsewhere.</summary>
    internal void LetGo() => Modifiers = Modifiers.None;

    /// <summary>Asks one after the other until the key is taken.</summary>
    internal void Take(InputEvent e)
    {
        Modifiers = e.ModifiersAfter(Modifiers);
        if (Selected is { } selected && _sender.Ask(selected, e)) return;
        if (e is TextTyped or TextComposed) return; // only for fields
        if (e.IsTab && GoOn()) return;
        // A button that was clicked stays selected, too, but there Return means the dialog's own answer first.
        if (Focused is not null && (e.IsReturn || e.IsFresh(Key.Space)) && Submit()) return;
        if (_listeners.Ask(e, within: e.IsReturn || e.IsFresh(Key.Escape) ? Writing?.Object : null)) return;
        if (e.Way is { } way && Selected is { } from && GoBeside(from, way)) return;
        if (e.IsReturn && !_byKeys) Submit();
        if (e.IsFresh(Key.Escape)) Leave();
    }

    private void Leave()
    {
        if (_selected is { } left) _listeners.Forget(left);
        Select(null);
    }

    /// <summary>Tab: to the next control, or with Shift to the one before.</summary>
    private bool GoOn()
    {
        if (TabOrder.Next(Canvases, Selected, Modifiers.HasFlag(Modifiers.Shift) ? -1 : 1) is not { } next) return false;
        GoTo(next);
        return true;
    }

    /// <summary>An arrow: to what lies beside a control. Of a long list only what is in view exists, so it may have to be scrolled first.</summary>
    private bool GoBeside(SceneObject from, Vector2 way)
    {
        if (from.Transform is not CanvasTransform) return false;
        var next = TabOrder.Beside(Canvases, from, way);
        if (next is null && from.GetAbove<ScrollArea>() is { } area)
        {
            area.Reveal(from.Rect());
            area.Offset = Vector2.Clamp(area.Offset + way * new Vector2(1, -1) * from.Rect().Size, Vector2.Zero, area.Room);
            next = TabOrder.Beside(Canvases, from, way);
        }
        if (next is not null) GoTo(next);
        return next is not null;
    }

    private void GoTo(SceneObject next)
    {
        next.GetAbove<ScrollArea>()?.Reveal(next.Rect());
        Focus(next);
    }

    private void ShowFocus()
    {
        if (Focused is var focused && focused != _focused)
        {
            if (_focused.IsAlive()) _sender.Tell<IFocusHandler>(_focused, static handler => handler.OnFocusLost());
            _focused = focused;
            if (focused is not null) _sender.Tell<IFocusHandler>(focused, static handler => handler.OnFocus());
        }
        _frame.Show(Focused);
    }

    private bool Submit()
    {
        if (Selected is not { } on) return false;
        if (on.Get<ISubmitHandler>() is { } own) return own.OnSubmit();
        if (on.Get<IClickHandler>() is null) return false;
        _pointer.Click(on);
        return true;
    }
}
