/*
 * Lays five command buttons in a row on one plate and ties them to a single group, through which
 * CloseMenu closes a fan and to which Listens is handed on. Build makes the buttons and joins them
 * to the group; AdviceController later goes through All to see whether one of them can still be
 * used.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>What the hero can do besides walking, in the middle of the lower edge: a blow, and four fans.</summary>
public sealed class CombatCommandPanel : Component
{
    private const float Padding = 10;

    private readonly StateButtonGroup _group = new();

    public AttackButton AttackButton { get; private set; } = null!;
    public SimpleSectorButtonSelector DodgesButton { get; private set; } = null!;
    public SimpleSectorButtonSelector MasteriesButton { get; private set; } = null!;
    public ComplexSectorButtonSelector SpellsButton { get; private set; } = null!;
    public SimpleSectorButtonSelector UsedThingsButton { get; private set; } = null!;

    /// <summary>See <see cref="PhaseTimerScript.Listens"/>.</summary>
    public Func<bool> Listens { set => _group.Listens = value; }

    /// <summary>
    /// The list is made anew at each reading and would hold nulls before Build has set all five.
    /// Its order differs from that in which Build adds the buttons, where skills come last.
    /// </summary>
    public IReadOnlyList<BaseCommandButton> All => [AttackButton, DodgesButton, MasteriesButton, SpellsButton, UsedThingsButton];

    public static CombatCommandPanel Build(SceneObject canvas)
    {
        var plate = canvas.Surface("plate", nameof(CombatCommandPanel));
        // Room for five buttons and the padding at both ends; the fitter then takes the width from
        // what the row holds.
        plate.Rect().Lower(canvas.Skin().Space, 5 * BaseCommandButton.Width + 2 * Padding, BaseCommandButton.Height);
        plate.Add<Row>().Padding = new(Padding, 0);
        plate.Add<SizeFitter>().Width = Fit.Preferred; // a button without anything to offer is hidden
        var panel = plate.Add<CombatCommandPanel>();
        panel.AttackButton = Add<AttackButton>("AttackButton", "fight", "attack", EHotkeyActions.Attack);
        panel.DodgesButton = Add<SimpleSectorButtonSelector>("DodgesButton", "from the shoulder", "dodges", EHotkeyActions.Tricks);
        panel.SpellsButton = Add<ComplexSectorButtonSelector>("SpellsButton", "book", "spells", EHotkeyActions.Magic);
        panel.UsedThingsButton = Add<SimpleSectorButtonSelector>("UsedThingsButton", "potion", "things", EHotkeyActions.Things);
        panel.MasteriesButton = Add<SimpleSectorButtonSelector>("MasteriesButton", "star", "skills", EHotkeyActions.Skills);
        // This has to wait until the last button is set, since All reads all five properties.
        foreach (var button in panel.All) button.Group = panel._group;
        return panel;

        // The text is the end of a key: "attack" becomes "combat.gui.combatbutton.attack".
        T Add<T>(string name, string icon, string text, EHotkeyActions action) where T : BaseCommandButton, new() =>
            plate.Build(name, on => BaseCommandButton.Build<T>(on, icon, $"combat.gui.combatbutton.{text}", action));
    }

    /// <summary>Closes whatever fan is open.</summary>
    public void CloseMenu() => _group.Close();
}
