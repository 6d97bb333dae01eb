/*
 * Paints a HandPlan for the player: a card tells what one hand is to do, and a row of stones tells
 * how the units are spent. Each static Build adds its component and the children that Show later
 * writes to, so Show can only follow Build. Neither class keeps or changes the plan or watches it,
 * so Show has to be called again after each change. A click on a card only goes out through
 * Clicked; freeing the hand is up to whoever set it.
 */
namespace Ostrel.Client.Combat;

/// <summary>One of the hero's hands: what it holds and what it is to do. A click frees it.</summary>
public sealed class HandCard : Component
{
    private const float Icon = 46;

    private Picture _weapon = null!;
    private Label _task = null!;
    private SceneObject _cross = null!;
    private Button _button = null!;

    public Action? Clicked { get; set; }

    /// <summary>
    /// Null stands for an empty hand and brings back the fist that Build put there.
    /// </summary>
    public Sprite? Weapon { set => _weapon.Sprite = value ?? this.Skin().Icon("fist"); }

    public static HandCard Build(SceneObject on, Hand hand)
    {
        var skin = on.Skin();
        var card = on.Add<HandCard>();
        var plate = on.Add<Picture>();
        card._button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        card._button.Wear(plate, skin.Looks.Row with { Disabled = new(skin["row"]) });
        card._weapon = on.Show(skin.Icon("fist"), "Weapon");
        card._weapon.KeepsShape = true;
        card._weapon.Rect().At(new(0, 0.5f), new(10, 0), Icon, Icon);
        // The picture starts 10 from the edge and is 46 wide, so words begin at 66 with a gap of
        // 10. Name and task fill the same box and are kept apart only by their alignment, top and
        // bottom.
        var words = new Edges(Icon + 20, 10, 10, 10);
        var name = on.Write(on.Stage.Text($"combat.gui.hand.{(int)hand}"), skin.Strong, name: "Name");
        name.Rect().Fill(words);
        name.AlignY = AlignY.Top;
        card._task = on.Write("", skin.Body.At(14), name: "Task");
        card._task.Rect().Fill(words);
        card._task.AlignY = AlignY.Bottom;
        var cross = on.Show(skin["cross"], "Free");
        cross.Colour = skin.Muted;
        cross.Rect().UpperRight(10, 10, 11, 11);
        card._cross = cross.Object;
        return card;
    }

    /// <param name="foe">Knows what the parts are called that are struck.</param>
    /// <param name="hero">The same for those that are covered.</param>
    public void Show(HandPlan plan, Hand hand, BodyMap foe, BodyMap hero)
    {
        // The first case that fits decides the text: a blow, then cover, then the reason why the
        // hand is idle. Units count as spent only when not even the cheaper of blow and block can
        // be paid, so with costs of 3 and 2 a hand with 2 left isn't spent.
        var skin = this.Skin();
        // Sorted by the order of the enum, so the text doesn't depend on which part was clicked
        // first.
        TargetBody[] covered = [.. plan.Blocks.Where(block => block.Value == hand).Select(block => block.Key).Order()];
        var strikes = plan.Kicks.TryGetValue(hand, out var at);
        (_task.Text, var colour) = strikes ? (Say("strikes", foe, at), skin.Material("crimson").Light)
            : covered.Length > 0 ? (Say("covers", hero, covered), skin.Material("teal").Light)
            : plan.UnitsLeft < Math.Min(plan.Terms.KickCost, plan.Terms.BlockCost) ? (this.Text("combat.gui.hand.spent"), skin.Muted)
            : plan.Terms.Kicks(hand) ? (this.Text("combat.gui.hand.free"), skin.Muted)
            : plan.Terms.IsTooFar ? (this.Text("combat.gui.hand.too_far"), skin.Bad)
            : (this.Text("combat.gui.hand.only_covers"), skin.Muted);
        _task.Style = _task.Style.In(colour);
        // Without a task there is nothing to free, so the cross goes and the button is disabled.
        _cross.Active = _button.Usable = strikes || covered.Length > 0;
    }

    /// <summary>
    /// Clicked is read at the moment of the click, so it may be set or replaced after Build, and
    /// null does nothing.
    /// </summary>
    protected override void OnCreated() => _button.Clicked += () => Clicked?.Invoke();

    private string Say(string task, BodyMap whose, params TargetBody[] parts) => this.Text($"combat.gui.hand.{task}", string.Join(", ", parts.Select(whose.NameOf)));
}

/// <summary>What the plan costs: crimson stones for blows, teal ones for blocks, amber ones are left.</summary>
public sealed class PointStones : Component
{
    private SceneObject _stones = null!;

    public static PointStones Build(SceneObject on)
    {
        var row = on.Add("Points").Add<Row>();
        (row.Spacing, row.AlignY) = (6, AlignY.Middle);
        row.Object.Add<LayoutItem>().PreferredHeight = 28;
        var points = row.Object.Add<PointStones>();
        row.Object.Write(on.Stage.Text("combat.gui.attack.points"), on.Skin().Body.In(on.Skin().Soft), name: "Caption").Object.Add<LayoutItem>().ShareOfWidth = 1;
        // The stones have an object of their own because Show counts its children and colours them
        // by index; the caption must not be among them.
        points._stones = row.Object.Add("Stones");
        points._stones.Add<Row>().Spacing = 5;
        row.Object.Explain("combat.gui.attack.points_hint");
        return points;
    }

    public void Show(HandPlan plan)
    {
        const float size = 18;
        var count = Math.Min(plan.Terms.TimeUnits, Limits.TimeUnits);
        while (_stones.Children.Count < count) _stones.Show(null, "Stone").Object.Add<LayoutItem>().PreferredWidth = size;
        // Stones are added but never removed; those beyond the count are hidden for later use.
        // With 5 units, a blow for 2 and a block for 1, stones 0 and 1 are crimson, 2 is teal, 3
        // and 4 are amber.
        foreach (var (i, stone) in _stones.Children.Index())
        {
            stone.Active = i < count;
            var kind = i < plan.UnitsForKicks ? "crimson" : i < plan.UnitsForKicks + plan.UnitsForBlocks ? "teal" : "amber";
            stone.Get<Picture>()!.Sprite = this.Skin()[$"stone-{kind}"];
        }
    }
}
