namespace Ostrel.Engine.Ui;

/// <summary>Hears that its row was scrolled out of view; it will be filled with another item.</summary>
public interface IRecycled { void OnRecycled(); }

/// <summary>
/// A list of any length in which only the rows in view exist. It stands on a scroll area, which it fills by itself; all
/// rows are as high as the template. While it is hidden nothing is filled.
/// </summary>
public class RecyclingList : Component, IResizeHandler
{
    private ScrollArea? _area;
    private SceneObject? _row;
    private int _count, _first;
    private float _spacing;
    private readonly List<SceneObject> _shown = [], _spare = [];

    /// <summary>The template from which all rows are copied. It stays hidden itself.</summary>
    public SceneObject? Row
    {
        get => _row;
        set
        {
            _row = value;
            if (value != null) value.Active = false;
            Refill();
        }
    }

    public float Spacing { get => _spacing; set { _spacing = value; Refill(); } }

    /// <summary>Shows item number n in a row, or hides the row.</summary>
    public Action<SceneObject, int>? Fill { get; set; }

    /// <summary>How many items there are. Rows in view stay as they are until <see cref="Refresh"/> or <see cref="Refill"/>.</summary>
    public int Count
    {
        get => _count;
        set
        {
            _count = Math.Max(0, value);
            Area.Content!.Height = HeightOf(_count);
            ShowRows();
        }
    }

    /// <summary>The rows that exist now, from the top, with the number of the first.</summary>
    public IReadOnlyList<SceneObject> Shown => _shown;
    public int First => _first;

    public ScrollArea Area => _area ??= Prepare();

    private float Height => Row?.Rect().Height ?? 0;
    private float Pitch => Math.Max(1, Height + Spacing);

    /// <summary>The room that so many rows take.</summary>
    public float HeightOf(int rows) => Math.Max(0, rows * Pitch - Spacing);

    /// <summary>Fills all rows anew, from the first item on.</summary>
    public void Refill()
    {
        Area.Position = new(0, 1);
        Count = _count;
        Refresh();
    }

    /// <summary>Fills the rows in view anew.</summary>
    public void Refresh()
    {
        if (!Running) return;
        for (var i = 0; i < _shown.Count; i++) FillRow(_shown[i], _first + i);
    }

    /// <summary>Puts an item at the top of the view, or as near to it as the end of the list allows.</summary>
    public void JumpTo(int item)
    {
        Area.Stop();
        Area.Offset = new(0, Math.Clamp(item * Pitch, 0, Area.Room.Y));
    }

    /// <summary>Scrolls no further than needed to have an item in view.</summary>
    public void Reveal(int item)
    {
        var (upper, lower, view) = (item * Pitch, item * Pitch + Height, this.Rect().Height);
        if (upper < Area.Offset.Y) JumpTo(item);
        else if (lower > Area.Offset.Y + view) Area.Offset = new(0, lower - view);
    }

    /// <summary>Gives a row for an item. Override it to prepare rows, or to take them from elsewhere.</summary>
    protected virtual SceneObject TakeRow(int item)
    {
        if (_spare.Count == 0) return Row!.Copy(Area.Content!.Object);
        var row = _spare[^1];
        _spare.RemoveAt(_spare.Count - 1);
        return row;
    }

    /// <summary>Whatever has changed while it was hidden, all rows are filled now.</summary>
    protected internal override void OnEnabled()
    {
        while (_shown.Count > 0) Recycle(_shown.Count - 1);
        ShowRows();
    }

    void IResizeHandler.OnResized() => ShowRows();

    private ScrollArea Prepare()
    {
        var area = Object.Need<ScrollArea>();
        area.Content ??= Object.Add("Rows").Rect().AlongTop(0);
        area.Moved += ShowRows;
        return area;
    }

    /// <summary>Has exactly those rows that the view touches.</summary>
    private void ShowRows()
    {
        if (Row is null || !Running) return;
        var (from, view) = (Area.Offset.Y, this.Rect().Height);
        var first = Math.Clamp((int)(from / Pitch), 0, _count);
        var end = Math.Clamp((int)MathF.Ceiling((from + view) / Pitch), first, _count);
        while (_shown.Count > 0 && _first < first) Recycle(0);
        while (_shown.Count > 0 && _first + _shown.Count > end) Recycle(_shown.Count - 1);
        if (_shown.Count == 0) _first = first;
        while (_first > first) Insert(0, --_first);
        while (_first + _shown.Count < end) Insert(_shown.Count, _first + _shown.Count);
        foreach (var spare in _spare) spare.Active = false;
    }

    private void Recycle(int at)
    {
        var row = _shown[at];
        _shown.RemoveAt(at);
        if (at == 0) _first++;
        _spare.Add(row);
        foreach (var component in row.Components)
            if (component is IRecycled recycled) recycled.OnRecycled();
    }

    private void Insert(int at, int item)
    {
        var row = TakeRow(item);
        _shown.Insert(at, row);
        row.Rect().AlongTop(Height, item * Pitch);
        FillRow(row, item);
    }

    private void FillRow(SceneObject row, int item)
    {
        row.Active = true;
        try { Fill?.Invoke(row, item); }
        catch (Exception error) { Stage.Log.Exception(error, $"Filling row {item} of \"{Object}\""); }
    }
}
