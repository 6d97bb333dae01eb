/*
 * Collects log messages from its creation on and shows them in a list on a persistent canvas of
 * its own, beside an optional frame rate label. The log event only fills the line store; OnUpdate
 * compares versions and copies the lines into a snapshot, from which the list fills its rows.
 * While the window is closed nothing is copied, and the first update after opening catches up.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What the program says about itself, over the game: for those who build it. A window of ten to thirty lines.</summary>
public sealed class DebugConsole : Component
{
    private const int Order = 20_000;
    private const float LineHeight = 20, ButtonWidth = 100, ButtonHeight = 40;

    private ConsoleLines _lines = null!;
    private (LogKind Kind, string Text)[] _shown = [];
    /// <summary>
    /// The version that the snapshot was taken at. The store's versions start at 0 and rise, so -1
    /// matches none and forces a refresh.
    /// </summary>
    private int _version = -1;
    private bool _autoScroll = true;
    private SceneObject _open = null!;
    private Button _closed = null!, _follow = null!;
    private RecyclingList _list = null!;

    /// <summary>Whether there is a list of messages, and whether the frame rate is shown. To be set before the console starts.</summary>
    public bool ScreenConsoleEnabled { get; set; } = true;
    public bool ScreenFPSCounterEnabled { get; set; } = true;

    protected override void OnCreated()
    {
        _lines = new(() => Stage.Time.Utc);
        // Subscribed here rather than in OnStarted, so that messages logged between the two are
        // kept. OnDestroyed must remove the same handler.
        Stage.Log.Written += _lines.Log;
    }

    protected override void OnStarted()
    {
        var canvas = Canvas.Create(Stage, "DebugConsole", Order).Object;
        canvas.Persistent = true;
        var rate = canvas.Write("", this.Skin().Strong, name: "FPS");
        rate.Rect().UpperLeft(8, 8, ButtonWidth, LineHeight);
        rate.Object.Add<FrameCounter>();
        rate.Object.Active = ScreenFPSCounterEnabled;
        _closed = AddButton(canvas, "Show console", 0, () => Open(true));
        _open = canvas.Add("Open");
        _open.Rect().Fill();
        AddButton(_open, "Hide console", 0, () => Open(false));
        AddButton(_open, "Clear", 1, _lines.Clear);
        _follow = AddButton(_open, "Autoscroll on", 2, () => Follow(!_autoScroll));
        // Places 0 to 2 are taken, so 30, 20 and 10 lines go to places 3, 4 and 5.
        foreach (var lines in (int[])[30, 20, 10]) AddButton(_open, $"{lines} Lines", 6 - lines / 10, () => Resize(lines));
        AddList();
        Resize(10);
        Open(false);
        // Must follow Open(false), which has just made this button active.
        _closed.Object.Active = ScreenConsoleEnabled;
    }

    protected override void OnUpdate()
    {
        if (!_open.Active || _version == _lines.Version) return;
        // Noted before the copy: a line logged between the two steps leaves the versions unequal,
        // so the next update copies again instead of missing it.
        _version = _lines.Version;
        _shown = _lines.ToArray();
        _list.Count = _shown.Length;
        if (_autoScroll) _list.JumpTo(_shown.Length);
        _list.Refresh();
    }

    protected override void OnDestroyed() => Stage.Log.Written -= _lines.Log;

    public void Open(bool open) => (_open.Active, _closed.Object.Active) = (open, !open);

    private static Button AddButton(SceneObject on, string text, int place, Action act)
    {
        var button = on.Button(text, letters: on.Skin().Small, name: text);
        button.Rect().UpperRight(place * ButtonWidth, 0, ButtonWidth, ButtonHeight);
        button.Clicked = act;
        return button;
    }

    private void AddList()
    {
        var ground = _open.Add("Ground").Add<Picture>();
        ground.Colour = Colour.Black.Fade(0.8f);
        var area = ground.Object.Scroll("Lines");
        area.Object.Parent!.Rect().Fill(new Edges(8, 4));
        _list = area.Object.Add<RecyclingList>();
        var row = area.Content!.Object.Write("", this.Skin().Small, name: "Line");
        (row.ReadsMarkup, row.ShrinksToFit) = (false, false);
        row.Rect().Height = LineHeight;
        // Rows are filled by index from the snapshot, so the list's count has to be set whenever
        // the snapshot is replaced, as OnUpdate does.
        _list.Fill = (shown, line) =>
        {
            var label = shown.Get<Label>()!;
            label.Text = _shown[line].Text;
            label.Style = this.Skin().Small.In(this.Skin().Tone(_shown[line].Kind switch { LogKind.Info => "white", LogKind.Warning => "gold", _ => "bad" }));
        };
        _list.Row = row.Object;
    }

    private void Resize(int lines)
    {
        // Ten lines give 10 * 20 + 8 = 208, starting below the row of buttons.
        _open.Child("Ground")!.Rect().AlongTop(lines * LineHeight + 8, top: ButtonHeight);
        _version = -1;
    }

    private void Follow(bool follow)
    {
        _autoScroll = follow;
        _follow.Caption().Text = follow ? "Autoscroll on" : "Autoscroll off";
        _version = -1;
    }
}
