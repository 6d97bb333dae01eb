namespace Ostrel.Client.Combat;

/// <summary>Opens a fan of what can be done.</summary>
public class SimpleSectorButtonSelector : BaseCommandButton
{
    private SectorSelector? _selector;
    private Picture? _recharge;
    private Label _rechargeText = null!;

    /// <summary>Asked each time the fan opens.</summary>
    public Func<IReadOnlyList<SubButtonView>>? BuildSubButtonsList { get; set; }

    /// <summary>What the open fan covers; null while it is closed.</summary>
    public SceneObject? FanArea => _selector.OrNull()?.Area;

    /// <summary>Disables the button for a while. A shade runs off its picture like a clock, with the seconds that are left.</summary>
    /// <param name="remainingTime">In milliseconds, as the other one.</param>
    public void SetRecharge(long remainingTime, long totalTime)
    {
        if (_recharge is null) AddRecharge();
        var seconds = totalTime / 1000f;
        (_recharge!.Object.Active, Button.Usable) = (remainingTime > 0, remainingTime <= 0 && !Disabled);
        _recharge.Object.Count(remainingTime / (float)totalTime, 0, remainingTime / 1000f, left =>
            (_recharge.Filled, _rechargeText.Text) = (left, $"{Math.Ceiling(left * seconds)}")).With(Ease.Linear).Then(() =>
        {
            (_recharge.Object.Active, Button.Usable) = (false, !Disabled);
        });
    }

    public override void OpenMenu()
    {
        base.OpenMenu();
        if (BuildSubButtonsList?.Invoke() is { } views) Open(views);
    }

    public override void CloseMenu()
    {
        _selector.OrNull()?.CloseMenu();
        _selector = null;
        base.CloseMenu();
    }

    /// <summary>A window that opens by itself would lie below the fan.</summary>
    protected override void OnUpdate()
    {
        if (Activated && this.Resolve<ModalDialogList>().CoversScene) CloseMenu();
    }

    protected virtual void Open(IReadOnlyList<SubButtonView> views) => _selector = SectorSelector.Open(ButtonImage.Object, views, 90);

    private void AddRecharge()
    {
        _recharge = ButtonImage.Object.Show(this.Skin()["cell-shade"], "RechargeImage");
        (_recharge.KeepsShape, _recharge.FillWay) = (false, FillWay.Clockwise);
        _recharge.Rect().Fill();
        _rechargeText = _recharge.Object.Write("", this.Skin().Letters("number").At(20), AlignX.Middle, "RechargeText");
        _rechargeText.Rect().Fill();
    }
}
