/*
 * Runs ClickCallback on opening, after the base class has closed the group's open button and
 * marked this one as activated.
 */
namespace Ostrel.Client.Combat;

/// <summary>Strikes the chosen enemy.</summary>
public sealed class AttackButton : BaseCommandButton
{
    public event Action? ClickCallback;

    protected override Role Role => Role.Primary;
    protected override float Margin => 5;
    protected override Look Plain => this.Skin().Looks.Button(Role.Primary);

    public override void OpenMenu()
    {
        base.OpenMenu();
        ClickCallback?.Invoke();
    }
}
