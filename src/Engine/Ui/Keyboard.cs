using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Who hears a key: first the selected object, then those that listen, the last one first. So an open dialog takes Esc before the one
/// below it, and hot keys get what is left. Whoever writes is never disturbed: letters belong to the field with the cursor, Return and
/// Esc to it and then to the window in which it stands, and a window that opens by itself waits until the player comes to it.
/// </summary>
public sealed class Keyboard
{
    private readonly PointerSystem _pointer;
    private readonly PointerSender _sender;
    private readonly Stage _stage;
    private readonly KeyListeners _listeners;
    private readonly KeyMoves _moves;
    private readonly KeyFrame _frame = new();
    private SceneObject? _selected, _focused;
    private bool _byKeys, _types;

    /// <summary>A letter that has led into a field and stands there. It may still come as text, too.</summary>
    private string? _putInField;

    internal Keyboard(PointerSystem pointer, PointerSender sender, Stage stage)
    {
        (_pointer, _sender, _stage, _listeners, Words) = (pointer, sender, stage, new(sender), new(stage));
        _moves = new(this, _listeners, stage);
    }

    /// <summary>What the player types where there is no field.</summary>
    public LostWords Words { get; }

    /// <summary>When the player came to what is selected, by <see cref="Clock.Watched"/>.</summary>
    public double SelectedAt { get; private set; } = double.MinValue;

    public SceneObject? Selected => _selected is { ActiveInTree: true } && !PointerSender.IsLeaving(_selected) ? _selected : null;

    /// <summary>What the player has selected last he has reached by keys, not with the pointer.</summary>
    public bool Leads => _byKeys;

    /// <summary>The next Tab leads to the window that has opened by itself, if there is one: the player stands on nothing, or on the last control.</summary>
    public bool LeadsOut => _moves.LeadsOut;

    /// <summary>The player writes beside the window in which this stands, and the next Tab leads to it.</summary>
    public bool LeadsTo(SceneObject main) => _moves.Beside == main;

    /// <summary>The selected object while the player moves about by keys: it is shown with a frame.</summary>
    public SceneObject? Focused => _byKeys ? Selected : null;

    /// <summary>The field with the cursor.</summary>
    public TextField? Writing => Selected?.Get<TextField>() is { IsUsable: true } writing ? writing : null;

    /// <summary>Where the player writes, or has come by keys.</summary>
    internal SceneObject? Place => Writing?.Object ?? Focused;

    /// <summary>Laid around the control or window on which the keyboard is, while the player moves about by keys.</summary>
    public Sprite? Frame { get => _frame.Sprite; set => _frame.Sprite = value; }

    public Modifiers Modifiers { get => _sender.Modifiers; private set => _sender.Modifiers = value; }

    public void Select(SceneObject? on)
    {
        if (on == _selected) return;
        var before = _selected;
        (_selected, _types, SelectedAt) = (on, false, _stage.Time.Watched);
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

    /// <summary>
    /// The first arrow in a window in which the player hasn't gone anywhere yet: on from what Return means there, or to the first control.
    /// </summary>
    public bool Begin(InputEvent arrow, SceneObject? main) =>
        Selected is null && arrow.Way is { } way && (main is { ActiveInTree: true } && _moves.GoBeside(main, way) || _moves.GoOn());

    /// <summary>Goes to the next one of a few controls, and from the last to the first.</summary>
    /// <param name="by">1, or -1 for the one before.</param>
    public void Step(List<SceneObject> among, int by)
    {
        if (among.Count == 0) return;
        var now = Selected is { } selected ? among.IndexOf(selected) : -1;
        Focus(among[(Math.Max(now, by > 0 ? -1 : 0) + by + among.Count) % among.Count]);
    }

    /// <summary>
    /// From now on the component hears the keys that nobody before it has taken, as long as it works. It must be an
    /// <see cref="IKeyHandler"/>. Whoever comes later is asked earlier.
    /// </summary>
    /// <param name="window">What it answers for, with all its fields; without one the object on which it stands.</param>
    /// <param name="before">Where <see cref="GiveBack"/> leads.</param>
    public void Listen(Component listener, SceneObject? window = null, SceneObject? before = null) => _listeners.Add(listener, window ?? listener.Object, before);

    /// <summary>The same for whoever wants only what nobody else has taken.</summary>
    public void ListenLast(Component listener) => _listeners.AddLast(listener);

    public bool Hears(Component listener) => _listeners.Has(listener);

    /// <summary>
    /// For a window that opened by itself: it listens as soon as the player has clicked into it or has come to it by Tab, and not before.
    /// </summary>
    /// <param name="main">What Return will press there.</param>
    public void ListenWhenEntered(Component listener, SceneObject window, SceneObject? main = null) => _listeners.AddWaiting(new(listener, window, main, _stage.Time.Watched));

    /// <summary>
    /// Listens in place of whoever has the keyboard, until <see cref="GiveBack"/>. Whoever is in the middle of typing has not asked for it, and
    /// keeps the keyboard.
    /// </summary>
    public void TakeOver(Component listener, SceneObject window, SceneObject? main = null)
    {
        if (_types && Writing is not null)
        {
            ListenWhenEntered(listener, window, main);
            return;
        }
        Listen(listener, before: Place);
        Select(null);
    }

    /// <summary>Whoever was writing goes on, or moves on from where he was, unless somebody else has begun to listen meanwhile.</summary>
    public void GiveBack(Component listener)
    {
        if (_listeners.BeforeOf(listener) is not { ActiveInTree: true } before || Selected is not null || !_listeners.IsNewest(listener)) return;
        if (before.Get<TextField>() is not null)
        {
            _byKeys = false; // or all that he has written would be marked, and gone with the next letter
            Select(before);
        }
        else if (_byKeys) Focus(before);
    }

    public void StopListening(Component listener) => _listeners.Remove(listener);

    internal void Tidy() => _listeners.Tidy(_stage.Time.Watched);

    /// <summary>All keys of this frame have been taken.</summary>
    internal void EndFrame() => Words.ReleaseLate(Hear);

    /// <summary>The object is hidden or gone; when it comes back it is not selected.</summary>
    internal void Forget(SceneObject thing)
    {
        if (_selected != thing) return;
        if (thing.Get<TextField>() is not null) Words.LoseField();
        Select(null);
    }

    /// <param name="pressed">What was pressed: the object itself, or something in it.</param>
    internal void SelectByPointer(SceneObject? on, SceneObject? pressed)
    {
        _listeners.EnterAt(pressed, Place);
        _byKeys = false;
        _moves.Forget();
        Words.Forget();
        Select(on);
        ShowFocus();
    }

    /// <summary>Keys that wait were pressed first.</summary>
    internal void BeforeClick() => Words.Release(Hear);

    /// <summary>The window was left: keys that go up elsewhere are never heard of.</summary>
    internal void LetGo() => Modifiers = Modifiers.None;

    /// <summary>Asks one after the other whose key it is, until somebody takes it.</summary>
    internal void Take(InputEvent e)
    {
        Modifiers = e.ModifiersAfter(Modifiers);
        if (e is KeyPressed pressed) Words.HearPace(pressed);
        if (e is KeyPressed { Written: > ' ', Modifiers: Modifiers.None or Modifiers.Shift }) Focused?.Get<IWriteHandler>()?.OnWrite();
        if (IsInFieldAlready(e)) return;
        if (e is KeyPressed { Key: var key } && Writing is { Text: "" } && IsNoBeginning(key)) Select(null);
        var isForField = Writing is { } field && !IsForOthers(e, field);
        if (!isForField && Writing is not null && e is TextTyped) return;
        if (isForField || !Words.Take(e, Hear)) Hear(e);
        else if (Writing is { Accepts: null } && e is KeyPressed letter) _putInField = $"{letter.Written}";
    }

    /// <summary>He sees no cursor and looks for it, or ends his phase right behind a sentence: nobody begins one with a space.</summary>
    private bool IsNoBeginning(Key key) => Words.LeadsToField(key) && _moves.Cover is not null || key == Key.Space && Words.IsHotKey(key);

    /// <summary>He has entered a number, and says something now. So the Return behind his words isn't meant for the number either.</summary>
    private bool IsForOthers(InputEvent e, TextField field) => field.Accepts is { } accepts
        && (e is KeyPressed { Written: var letter } && char.IsLetter(letter) && !accepts(letter) || Words.AreGoingOn);

    private bool IsInFieldAlready(InputEvent e)
    {
        var put = _putInField;
        _putInField = null;
        return e is TextTyped typed && typed.Text == put;
    }

    /// <summary>Each line is somebody who may take it, in their order.</summary>
    private void Hear(InputEvent e)
    {
        if (_moves.HasMissed(e)) return;
        if (e.IsFresh(Key.Escape) && IsForCover(e)) return;
        if (IsForSelected(e)) return;

        if (e.IsTab) Words.Forget(); // he looks where to go, and doesn't believe any more that he writes
        else if (e is KeyPressed letter) Words.Add(letter);

        if (e is TextTyped or TextComposed) return; // that is only for fields
        if (e.IsTab && _moves.GoOn()) return;
        if (e.IsReturn && Words.End()) return;
        var endsLate = e.IsReturn && Writing is null && Words.AreUnsaid && Words.MayWrite(Key.None);
        if (Writing is null && !endsLate && IsForCover(e)) return;
        if (e.IsReturn && ShowsWhatIsMeant()) return;
        if (PressesFocused(e)) return;
        if (IsForListeners(e)) return;
        if (e.Way is { } way && Selected is { } from && _moves.GoBeside(from, way)) return;
        if (e.IsReturn || e.IsFresh(Key.Escape)) TakeAtLast(e, endsLate);
    }

    private bool IsForSelected(InputEvent e)
    {
        if (e.IsReturn && Writing is not null || e.IsFresh(Key.Escape)) Words.EndInField();
        if (Selected is not { } selected || !_sender.Ask(selected, e)) return false;
        _types = Writing is not null;
        _moves.Stay();
        Words.Forget();
        if (_types && (e is KeyPressed or TextTyped) && !e.IsReturn) Words.WriteInField();
        return true;
    }

    /// <summary>He has written over a window that hides his line, and sees no cursor. Return only shows what the next one will press there.</summary>
    private bool ShowsWhatIsMeant()
    {
        if (Selected is not null || _selected?.Get<TextField>() is null || _listeners.MainBeside(_selected) is not { ActiveInTree: true } main) return false;
        Focus(main);
        return true;
    }

    /// <summary>Whoever has come to a button by keys presses it. One that was clicked stays selected, too, but Return then means the dialog's own answer.</summary>
    private bool PressesFocused(InputEvent e) => Focused is not null && (e.IsReturn && Submit() || e.IsFresh(Key.Space) && (Words.AreBegun || Submit()));

    private bool IsForListeners(InputEvent e)
    {
        if (!_listeners.Ask(e, within: e.IsReturn || e.IsFresh(Key.Escape) ? Writing?.Object : null)) return false;
        _types = false;
        _moves.Leave();
        Words.WereHotKeys();
        return true;
    }

    /// <summary>
    /// Return or Esc that nobody has taken. Return presses what was clicked last, or else shows who waits, and does nothing yet. Esc sends him
    /// away: nothing else is left that could be meant.
    /// </summary>
    private void TakeAtLast(InputEvent e, bool endsLate)
    {
        if (e.IsReturn && !_byKeys && Submit()) return;
        if (endsLate) Words.EndLate();
        else if (!(Selected is null && IsForWaiting(e)) && !e.IsReturn) Select(null);
    }

    /// <summary>Nobody means what he can't see any more. Only a line that he is writing still gets its letters and its Return.</summary>
    private bool IsForCover(InputEvent e) => _moves.IsCovered && IsForWaiting(e)
        || e.IsFresh(Key.Escape) && _moves.Cover is { } cover && _listeners.AskAt(cover, e);

    /// <summary>Return or Esc for a window that waits, which the player has had the time to see.</summary>
    private bool IsForWaiting(InputEvent e)
    {
        var escapes = e.IsFresh(Key.Escape);
        if (!escapes && !e.IsReturn || !_moves.EnterWhatIsSeen(sendsAway: escapes)) return false;
        if (!escapes) return true;
        var entered = Selected;
        _listeners.Ask(e, within: null);
        if (Selected == entered) Select(null); // it stays for a reason of its own, and the next key isn't meant for its button
        return true;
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
