/*
 * Compares the frame cost of two scrolling lists that differ only in their row count. Run builds
 * both players once, so the timed calls include neither construction nor the first frames; Scroll
 * then sends one wheel step and turns one frame.
 */
using Ostrel.Engine.Ui;
using Ostrel.Tests.Controls;

namespace Ostrel.Benchmarks;

/// <summary>A list of 10,000 rows beside one of 200: while it rests, and while the wheel moves it by two rows a frame.</summary>
public sealed class LongLists : IBenchmark
{
    public void Run(Table table)
    {
        var (few, many) = (Show(200), Show(10_000));
        table.Compare("a frame at rest", ("200 rows", () => few.Turn()), ("10,000 rows", () => many.Turn()));
        table.Compare("a frame that scrolls", ("200 rows", () => Scroll(few)), ("10,000 rows", () => Scroll(many)));
    }

    private static Player Show(int rows)
    {
        var player = new Player();
        var list = player.Box<RecyclingList>(100, 100, 400, 500);
        list.Object.Add<Mask>();
        list.Row = list.Object.Add("Row");
        list.Row.Rect().AlongTop(30);
        list.Row.Add<Picture>();
        list.Row.Add<Toggle>();
        list.Row.Add("Name").Add<Label>().Rect().Fill();
        list.Fill = (row, item) => row.GetInTree<Label>()!.Text = item % 2 == 0 ? "Merchant Alda" : "Воевода Ратибор";
        list.Count = rows;
        player.Move(200, 300).Turn(2);
        return player;
    }

    /// <summary>
    /// The wheel turns by -1 while the frame number is 0 to 59, by 1 from 60 to 119, and so on.
    /// This swing keeps a long measurement from ending up at one end of the list.
    /// </summary>
    private static void Scroll(Player player) => player.Wheel(200, 300, player.Stage.FrameNumber / 60 % 2 == 0 ? -1 : 1).Turn();
}
