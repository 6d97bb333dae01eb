/*
 * Lays an error box over two open panels of a fight and pushes Escape three times, with 30 frames
 * after each push for the closing to finish. One push closes one layer, from the top down.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Input;

namespace Ostrel.Tests.Interface;

public sealed class FightPanelTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Esc_closes_the_panels_of_a_fight_unless_a_dialog_lies_over_them()
    {
        var action = _player.Canvas.Build("Action", ConfirmActionDialog.Build);
        var announcement = _player.Canvas.Build("Announcement", CreateChaoticCombatDialog.Build);
        _player.Stage.Dialogs().ShowErrorMessageBox("troop.error.accept");
        _player.Turn(30);
        // The box takes this push; then the panel built last goes, and the first one after it.
        Assert.Equal((true, true), Push());
        Assert.Equal((true, false), Push());
        Assert.Equal((false, false), Push());

        (bool, bool) Push()
        {
            _player.Hand.Push(Key.Escape);
            _player.Turn(30);
            return (action.Object.Active, announcement.Object.Active);
        }
    }
}
