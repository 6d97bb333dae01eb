/*
 * Draws one SubButtonView as a button with picture, price, count, recharge shade and hint, and
 * passes clicks back to that view. Fill adds the child objects first; assigning View then copies
 * the data into them through Show. MiddleSubMenuButton shares Fill but overrides Click to open its
 * group, and uses ShowChosen to light itself while that is open. A refusal only changes colours
 * and hint text, so such a button still reacts to clicks.
 */
namespace Ostrel.Client.Combat;

/// <summary>
/// An action as a button of a fan: with its price, and a shade that runs off like a clock while it can't be used again. Its hint tells what
/// it does, and why not now.
/// </summary>
public class SubMenuButton : Component
{
    private static readonly Colour Refused = new(0.5f, 0.52f, 0.58f, 0.9f);

    private SubButtonView _view = null!;
    private Picture _light = null!;
    private SceneObject _cost = null!;
    private Label _countText = null!;

    public Button ActionButton { get; private set; } = null!;
    public Picture ButtonImage { get; private set; } = null!;
    public Picture RechargeImage { get; private set; } = null!;

    /// <summary>
    /// The field is set before Show runs, because ShowCost reads the refusal from it. Assign a view
    /// once per button: prices and names are added as new children each time.
    /// </summary>
    public SubButtonView View { get => _view; set { _view = value; Show(value); } }

    public static SubMenuButton Build(SceneObject on) => Fill(on, on.Add<SubMenuButton>());

    protected static T Fill<T>(SceneObject on, T button) where T : SubMenuButton
    {
        var skin = on.Skin();
        on.Add<Picture>().Colour = Colour.Clear;
        button.ActionButton = on.Add<Button>();
        on.Add<ButtonClickSound>();
        button._light = on.Show(skin["glow"], "Light");
        button._light.Rect().Fill(-20);
        // Needs ActionButton and _light, so it can't move further up.
        button.ShowChosen(false);
        button.ButtonImage = on.Show(null, "ButtonImage");
        (button.ButtonImage.KeepsShape, button.RechargeImage) = (true, on.Show(skin["cell-shade"], "RechargeImage"));
        button.ButtonImage.Rect().Fill();
        button.RechargeImage.FillWay = FillWay.Clockwise;
        button.RechargeImage.Rect().Fill(1);
        button._cost = AddPlate(on, "Cost");
        button._cost.Rect().Lower(-7, 0, 18);
        button._cost.Add<Canvas>(); // above the buttons beside it
        var count = AddPlate(on, "Count");
        count.Rect().UpperRight(-5, -5, 0, 18);
        button._countText = count.Write("", skin.Letters("count"), name: "CountText");
        return button;
    }

    /// <summary>Lights the button while what it has opened is open.</summary>
    protected void ShowChosen(bool chosen)
    {
        var skin = this.Skin();
        ActionButton.Wear(_light, new(new(Colour: chosen ? skin.Material("teal").Light : Colour.Clear)) { Hover = new(Colour: skin.Gold) });
    }

    protected virtual void Click() => _view.FireClickEvent();

    /// <summary>
    /// Relies on Fill having set ActionButton by then. Click is virtual, so a group's own version
    /// is what gets subscribed.
    /// </summary>
    protected override void OnCreated() => ActionButton.Clicked += Click;

    /// <summary>As wide as what stands on it.</summary>
    private static SceneObject AddPlate(SceneObject on, string name)
    {
        var plate = on.Surface("cell-count", name);
        plate.Get<Picture>()!.TakesInput = false;
        var line = plate.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY) = (new(5, 0), 2, AlignY.Middle);
        plate.Add<SizeFitter>().Width = Fit.Preferred;
        return plate;
    }

    private void Show(SubButtonView view)
    {
        ButtonImage.Sprite = view.Image;
        ButtonImage.Colour = view.Refusal is null ? Colour.White : Refused;
        (_countText.Text, _countText.Object.Parent!.Active) = ($"{view.Count}", view.Count > 0);
        RechargeImage.Object.Active = view.RechargeProgress >= 0;
        // The shade covers the part of the rest still to come: a progress of 0.25 fills 0.75 of
        // it. Max keeps -1 from giving 2.
        RechargeImage.Filled = 1 - Math.Max(0, view.RechargeProgress);
        ShowCost(view.Cost);
        // Comes after ShowCost, which hides the plate when there is no price; ShowName turns it on
        // again.
        if (view is ComplexSubButtonView) ShowName(view.Name);
        Explain(view);
    }

    private void ShowCost((Sprite? Picture, int Amount)? cost)
    {
        _cost.Active = cost is { Amount: > 0 };
        // A missing, zero or negative price ends here, with the plate hidden and nothing added to
        // it.
        if (cost is not { Amount: > 0 and var amount, Picture: var picture }) return;
        _cost.Show(picture, "Icon").Object.Add<LayoutItem>().PreferredWidth = 14;
        _cost.Write($"{amount}", this.Skin().Letters("count").In(_view.Refusal is null ? this.Skin().Ivory : this.Skin().Bad), name: "Amount");
    }

    /// <summary>A group has no price, so its name stands there.</summary>
    private void ShowName(string name)
    {
        _cost.Active = true;
        _cost.Write(name, this.Skin().Letters("count"), name: "Name");
    }

    private void Explain(SubButtonView view)
    {
        var words = $"<color=#F6CD82><b>{view.Name}</b></color>";
        if (view.Description != "") words += $"\n{view.Description}";
        if (view.Refusal is { } refusal) words += $"\n<color=#FF9A86><b>{refusal}</b></color>";
        Object.Explain(words);
        // Comes after Explain, since the hint holder must exist by now.
        Object.Get<HintHolder>()!.ComesSoon = true;
    }
}
