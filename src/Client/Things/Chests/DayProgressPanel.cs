/*
 * Puts a numbered plate on the pillar of each chest and marks it as done, today's or still to
 * come. The day and the plates may arrive in either order: the window sets the day when it is
 * initialised, and ties the plates once the chests have loaded. Both ways end in ShowDay, which
 * does nothing while there are no plates.
 */
namespace Ostrel.Client.Things;

/// <summary>A plate on each pillar: which days are done, which is today, and which are still to come.</summary>
public sealed class DayProgressPanel : Component
{
    private const float Wide = 66, Tall = 62;

    /// <summary>On the front of the pillar, below its edge.</summary>
    private static readonly Vector3 OnPillar = new(0, -0.52f, 0.66f);

    private readonly List<DayProgressItem> _days = [];
    private int _currentDay;

    /// <summary>From 1 to 5.</summary>
    public int CurrentDay
    {
        get => _currentDay;
        set
        {
            _currentDay = value;
            ShowDay();
        }
    }

    /// <summary>
    /// Call it once, when the view has its chests: it makes plates only for those present at that
    /// moment, and each call adds to the list.
    /// </summary>
    public void Tie(ChestsView view)
    {
        foreach (var (i, chest) in view.Chests.Index())
        {
            var day = DayProgressItem.Build(Object.Add($"Day{i + 1}"), i + 1);
            day.Rect().Size = new(Wide, Tall);
            ChestLabel.Tie(day.Object, view, chest.Transform, OnPillar);
            _days.Add(day);
        }
        ShowDay();
    }

    private void ShowDay()
    {
        // With day 3, plates 1 and 2 are done, plate 3 is selected, and 4 and 5 are neither.
        foreach (var (i, day) in _days.Index()) (day.Selected, day.IsDone) = (i + 1 == _currentDay, i + 1 < _currentDay);
    }
}

/// <summary>One day of the five.</summary>
public sealed class DayProgressItem : Component
{
    private Picture _image = null!, _done = null!;
    private Label _caption1 = null!, _caption2 = null!;

    /// <summary>True for today.</summary>
    public bool Selected
    {
        // This also gives both captions their letter sizes, which Build leaves out, so a new plate
        // needs it set once, even to false.
        set
        {
            var skin = this.Skin();
            _image.Sprite = skin[value ? "primary" : "sign"];
            var letters = skin.Strong.In(value ? skin.Tone("on-amber") : skin.Soft) with { Shadow = !value };
            (_caption1.Style, _caption2.Style) = (letters.At(26), letters.At(14));
        }
    }

    /// <summary>True if the day's chest was emptied.</summary>
    public bool IsDone { set => _done.Object.Active = value; }

    public static DayProgressItem Build(SceneObject on, int number)
    {
        var day = on.Add<DayProgressItem>();
        day._image = on.Add<Picture>();
        // The plate lies over the button that fills the window, and must let clicks through to it.
        day._image.TakesInput = false;
        day._caption1 = on.Write($"{number}", on.Skin().Strong, AlignX.Middle, "Number");
        day._caption1.Rect().AlongBottom(34, 4);
        day._caption2 = on.Write(on.Stage.Text("messages.dailybonuswindow.day"), on.Skin().Strong, AlignX.Middle, "Day");
        day._caption2.Rect().AlongTop(20, top: 7);
        day._done = on.Show(on.Skin().Icon("yes"), "Done");
        day._done.Rect().UpperRight(-10, -10, 28, 28);
        return day;
    }
}
