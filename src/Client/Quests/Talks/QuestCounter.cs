/*
 * Shows one line of a quest's progress as a caption, a bar and a tick; Build makes these parts
 * once, and Initialize then fills them from each message it is given.
 */
namespace Ostrel.Client.Quests;

/// <summary>How far a part of a quest is done.</summary>
public sealed class QuestCounter : Component, IWidget<MonsterCounterMessage>
{
    private const float Height = 34, BarWidth = 210, Mark = 22;

    private Label _counterCaption = null!;
    private ProgressBar _progress = null!;
    private Picture _done = null!;

    public int Id => 0;

    public static QuestCounter Build(SceneObject on)
    {
        var counter = on.Add<QuestCounter>();
        on.Rect().Size = new(0, Height);
        counter._counterCaption = on.Write("", on.Skin().Paper.At(17), name: "CounterCaption");
        // The caption stops 210 + 22 + 20 = 252 short of the right edge and the bar reaches 30 +
        // 210 = 240, which leaves 12 between them.
        counter._counterCaption.Rect().Fill(new Edges(0, 0, BarWidth + Mark + 20, 0));
        counter._progress = on.Bar(Liquid.Amber, name: "Progress");
        counter._progress.Rect().At(new(1, 0.5f), new(-Mark - 8, 0), BarWidth, 20);
        counter._done = on.Show(on.Skin().Icon("yes"), "Done");
        counter._done.Rect().At(new(1, 0.5f), Vector2.Zero, Mark, Mark);
        return counter;
    }

    public void Initialize(MonsterCounterMessage data)
    {
        _counterCaption.Text = data.Name ?? "";
        _progress.Show(data.Counter, data.Max, $"{data.Counter}/{data.Max}");
        // Reaching or passing the maximum is done, so 5/3 and 0/0 both show green and the tick.
        var isDone = data.Counter >= data.Max;
        _progress.SetLiquid(isDone ? Liquid.Green : Liquid.Amber);
        _done.Object.Active = isDone;
    }
}

public sealed class QuestCounterWidgetManager : WidgetManager<QuestCounter, MonsterCounterMessage>;
