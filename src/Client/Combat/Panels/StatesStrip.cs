using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Combat;

/// <summary>What lies on a fighter, as small icons in a frame that tells whether it helps or harms. A click on any of them explains all.</summary>
public sealed class StatesStrip : WidgetManager<StateIcon, StateGroup>, IClickHandler, IPointerShaper
{
    public const float Icon = 34;
    private const int Most = 7;

    public event Action? Clicked;

    public PointerShape Shape => PointerShape.Hand;

    public static StatesStrip Build(SceneObject on, AlignX align)
    {
        var row = on.Add("EnchantmentsPanel").Add<Row>();
        (row.Spacing, row.AlignX, row.KeepsSizes) = (6, align, true);
        var strip = row.Object.Add<StatesStrip>();
        strip.WidgetPrefab = static on =>
        {
            on.Rect().Size = new(Icon);
            return StateIcon.Build(on);
        };
        return strip;
    }

    public void Show(IReadOnlyList<StateGroup> states)
    {
        Clear();
        AddItems([.. states.Take(Most)]);
    }

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) Clicked?.Invoke();
    }
}
