using System.Globalization;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Settings;

/// <summary>A list of the sizes that the window can have, full screen among them. It follows when the window changes by other ways.</summary>
public sealed class WindowChoice : Component
{
    private static readonly Vector2[] UsualSizes = [new(1280, 720), new(1600, 900), new(1920, 1080), new(2560, 1440), new(3840, 2160)];

    private (Vector2 Size, bool FullScreen)? _shown;

    private IScreen Screen => Stage.Service<IScreen>();

    protected override void OnUpdate()
    {
        var now = (Screen.Size, Screen.FullScreen);
        if (_shown != now) Show(now.Size, now.FullScreen);
    }

    private void Show(Vector2 size, bool fullScreen)
    {
        _shown = (size, fullScreen);
        var room = Screen.Room; // as large as the monitor is what full screen is for
        var sizes = UsualSizes.Where(usual => usual.X < room.X && usual.Y < room.Y).Union(fullScreen ? [] : [size]).OrderBy(usual => usual.X).ToArray();
        var drop = Object.Get<DropDown>()!;
        drop.Changed = null;
        drop.Texts = [.. sizes.Select(one => string.Create(CultureInfo.InvariantCulture, $"{one.X} × {one.Y}")), this.Text(SetupDialog.Texts + "window.full_screen")];
        drop.Chosen = fullScreen ? sizes.Length : Array.IndexOf(sizes, size);
        drop.Changed = chosen =>
        {
            Screen.FullScreen = chosen == sizes.Length;
            if (chosen < sizes.Length) Screen.Resize(sizes[chosen]);
        };
    }
}
