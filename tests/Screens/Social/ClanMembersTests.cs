/*
 * Checks that the list of clan members keeps its selection and its scroll offset, first when one
 * member is replaced and then when the whole clan arrives anew.
 */
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Tests.Interface;

namespace Ostrel.Tests.Social;

public sealed class ClanMembersTests
{
    [Fact]
    public void Whoever_was_chosen_stays_chosen_and_in_view_when_the_clan_changes()
    {
        const int chosen = 33;
        using var player = new Player();
        var dialog = player.Stage.Dialogs().Show<ClanMembersDialog, ClanMembersResponseMessage>(Clan());
        player.Pass(0.5);
        dialog.Grid.SelectedWidget = dialog.Grid.FindById(chosen);
        var area = dialog.Grid.ParentScrollRect!;
        // Set after the selection, so the 400 compared at the end is the test's own value. Forty
        // members make the list long enough for it.
        area.Offset = new(0, 400);
        player.Turn(2);

        dialog.Refresh(new() { UserId = chosen, Login = "Alda", Post = "Right Hand" });
        Assert.Equal(chosen, dialog.Grid.SelectedWidget?.Id);
        // Clan() builds new member objects, so the selection can survive only by id.
        dialog.UpdateDialog(Clan());
        player.Turn(2);
        Assert.Equal((chosen, 400), (dialog.Grid.SelectedWidget?.Id, MathF.Round(area.Offset.Y)));
    }

    private static ClanMembersResponseMessage Clan() =>
        new() { ClanId = 1, ClanName = "The Night Shift", Members = [.. Enumerable.Range(1, 40).Select(id => new ClanMember { UserId = id, Login = $"Member {id}" })] };
}
