/*
 * Lays out numbered tiles in a grid and marks one of them with a frame. Build makes the tiles, and
 * the caller's paint fills each. A click sets Chosen and then raises Changed, while code that sets
 * Chosen only moves the frame.
 */
namespace Ostrel.Client.Social;

/// <summary>Everything that one part of an emblem can be, side by side. A frame glides to what is chosen.</summary>
public sealed class EmblemPalette : Component
{
    private const float SecondsToGlide = 0.14f;

    private readonly List<SceneObject> _choices = [];
    private SceneObject _frame = null!;
    private int _chosen = -1;

    public event Action<int>? Changed;

    /// <summary>Raises no event.</summary>
    public int Chosen
    {
        get => _chosen;
        set
        {
            // Numbers without a tile are ignored and the former choice stays.
            if (_chosen == value || value < 0 || value >= _choices.Count) return;
            var place = _choices[value].Rect().AnchoredPosition;
            // At first nothing is chosen (-1), so the frame jumps into place instead of gliding in
            // from the corner.
            if (_chosen < 0) _frame.Rect().AnchoredPosition = place;
            else _frame.MoveTo(place, SecondsToGlide);
            _chosen = value;
        }
    }

    /// <param name="paint">Fills a choice, by its number.</param>
    internal static EmblemPalette Build(SceneObject on, int count, int columns, float size, float gap, Action<SceneObject, int> paint)
    {
        var palette = on.Add<EmblemPalette>();
        // Looked up anew at each call; while _chosen is -1 it gives null.
        on.Add<KeyGroup>().Entry = () => palette._choices.ElementAtOrDefault(palette._chosen);
        // Rows are rounded up: 51 tiles in 13 columns make 63 / 13 = 4 rows, and at size 42 and
        // gap 3 a height of 4 * 45 - 3 = 177.
        on.Fix(columns * (size + gap) - gap, (count + columns - 1) / columns * (size + gap) - gap);
        for (var i = 0; i < count; i++) palette.Add(i, i % columns * (size + gap), i / columns * (size + gap), size, paint);
        palette._frame = on.Show(on.Skin()["ring"], "Frame").Object;
        palette._frame.Rect().UpperLeft(0, 0, size, size);
        return palette;
    }

    private void Add(int number, float left, float top, float size, Action<SceneObject, int> paint)
    {
        var body = Object.Add($"Choice{number}").Add<Picture>();
        body.Rect().UpperLeft(left, top, size, size);
        var button = body.Object.Add<Button>();
        body.Object.Add<ButtonClickSound>();
        button.Wear(body, this.Skin().Looks.Row);
        paint(body.Object, number);
        button.Clicked += () =>
        {
            // Set before the event, so listeners already find the new choice. A click on the
            // chosen tile raises Changed again.
            Chosen = number;
            Changed?.Invoke(number);
        };
        _choices.Add(body.Object);
    }
}
