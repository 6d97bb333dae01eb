using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>How fast the hero travels, and the things that he can use on the way: each button opens a fan.</summary>
public sealed class TravelCommandPanel : Component
{
    private const float Padding = 10;

    private readonly StateButtonGroup _group = new();

    public SimpleSectorButtonSelector MoveModeButton { get; private set; } = null!;
    public SimpleSectorButtonSelector UsedThingsButton { get; private set; } = null!;
    public SimpleSectorButtonSelector InstantUsedThingsButton { get; private set; } = null!;

    public IReadOnlyList<SimpleSectorButtonSelector> All => [MoveModeButton, UsedThingsButton, InstantUsedThingsButton];

    /// <summary>Builds the panel, under the same name as the commands of a fight.</summary>
    public static TravelCommandPanel Build(SceneObject canvas)
    {
        var plate = canvas.Surface("plate", nameof(CombatCommandPanel));
        plate.Rect().Lower(canvas.Skin().Space, 0, BaseCommandButton.Height);
        plate.Add<Row>().Padding = new(Padding, 0);
        plate.Add<SizeFitter>().Width = Fit.Preferred;
        var panel = plate.Add<TravelCommandPanel>();
        panel.MoveModeButton = Add("MoveModeButton", "boots", EHotkeyActions.MoveMode);
        panel.UsedThingsButton = Add("UsedThingsButton", "bag", EHotkeyActions.Journey);
        panel.InstantUsedThingsButton = Add("InstantUsedThingsButton", "potion", EHotkeyActions.Potions);
        foreach (var button in panel.All)
        {
            button.Group = panel._group;
            button.ChangeButtonViewByRoundType(RoundType.WALK_ROUND);
        }
        return panel;

        SimpleSectorButtonSelector Add(string name, string icon, EHotkeyActions action) =>
            plate.Build(name, on => BaseCommandButton.Build<SimpleSectorButtonSelector>(on, icon, $"hotkey.action.{(int)action}", action));
    }

    /// <summary>The present pace stands on its button.</summary>
    /// <param name="mode">From -2, the slowest, to 2.</param>
    public void ShowMoveMode(int mode)
    {
        MoveModeButton.ButtonImage.Sprite = this.Resolve<AtlasUtils>().GetQuickButtonSprite($"move{mode + 3}");
        MoveModeButton.BottomText.Text = this.Text($"move.mode.name.{mode + 3}");
    }

    public void CloseMenu() => _group.Close();
}
