using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Engine.Window;

namespace Ostrel.Game;

/// <summary>A golden line that grows while the builder makes the first letters and pictures. Before them only plain colours can be drawn.</summary>
internal static class Preparing
{
    private static readonly Colour Gold = Colour.Parse("F6CD82");

    /// <summary>Turns the window until the first screen has been read, or the player closes it.</summary>
    public static void Show(Stage stage, GameLoop loop, BuiltContent content, Task until)
    {
        var canvas = Canvas.Create(stage, nameof(Preparing), order: 0).Object;
        Line("Whole").Colour = Gold.Fade(0.2f);
        var line = Line("Made");
        (line.Colour, line.FillWay) = (Gold, FillWay.LeftToRight);
        while (!until.IsCompleted && !loop.Window.IsClosing)
        {
            var share = content.ShareOfFirstScreen;
            canvas.Active = share < 1;
            line.Filled = share ?? 0;
            loop.Turn();
        }
        canvas.Destroy();

        Picture Line(string name)
        {
            var line = canvas.Add(name).Add<Picture>();
            line.Rect().Middle(600, 6);
            return line;
        }
    }
}
