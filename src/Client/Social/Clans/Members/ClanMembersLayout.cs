/*
 * Builds the members dialog and hands each piece to it, while all behaviour stays in
 * ClanMembersDialog. The left column holds the banner with the buttons below it; the rest is a
 * head line above the scrolling list. Several offsets here repeat measures of the rows and the
 * scroll bar, so they have to change together.
 */
namespace Ostrel.Client.Social;

/// <summary>The banner and the buttons on the left, the members on the right.</summary>
internal static class ClanMembersLayout
{
    private const float Width = 940, Height = 610, Side = 206, BannerWidth = 178, HeadHeight = 30;

    public static ClanMembersDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<ClanMembersDialog>();
        var frame = on.ClanWindow(dialog, "", Width, Height);
        // The window starts without a caption; UpdateDialog writes the clan's name here.
        dialog.CaptionText = frame.Title;
        var side = frame.Inside.Add("Side");
        side.Rect().AlongLeft(Side);
        dialog.Banner = side.Banner(BannerWidth);
        AddButtons(side, dialog);

        var head = frame.Inside.Add("Head");
        head.Rect().AlongTop(HeadHeight, left: Side + skin.Space);
        dialog.CountText = head.Write("", skin.Body.In(skin.Muted), name: "CountText");
        dialog.CountText.Rect().Fill(new Edges(10, 0));
        dialog.Heads = head.RightHeads().Object;
        // Puts the headings exactly above the signs in the rows: 10 is the row's own padding on
        // the right, and the rim and the scroll bar take up the rest.
        dialog.Heads.Rect().At(new(1, 0.5f), new(-10 - ClanPieces.Rim - ClanPieces.BarWidth, 0), RightSigns.Width, 24);
        // Headings make sense only once posts are known; ShowOffices turns them on.
        dialog.Heads.Active = false;
        AddList(frame.Inside, dialog);
        return dialog;
    }

    private static void AddList(SceneObject inside, ClanMembersDialog dialog)
    {
        var well = inside.Surface("well", "Members");
        // The left edge is the same as the head's; on top 30 + 4 = 34 leaves room for it.
        well.Rect().Fill(new Edges(Side + inside.Skin().Space, HeadHeight + 4, 0, 0));
        dialog.Grid = well.Rows<ClanMembersGrid>(out var area);
        (dialog.Grid.WidgetPrefab, dialog.Grid.ParentScrollRect) = (ClanMemberItemRenderer.Build, area);
    }

    private static void AddButtons(SceneObject side, ClanMembersDialog dialog)
    {
        dialog.ButtonsPanel = side.Add("ButtonsPanel");
        // Starts with no height; the size fitter below gives it that of its buttons, so the panel
        // stands on the bottom edge and grows upwards.
        dialog.ButtonsPanel.Rect().AlongBottom(0);
        dialog.ButtonsPanel.Add<Column>().Spacing = side.Skin().Gap;
        dialog.ButtonsPanel.Add<SizeFitter>().Height = Fit.Preferred;
        dialog.Invite = dialog.ButtonsPanel.GuardedButton("clans.button.invite", "InviteButton", "add friend", Role.Primary);
        dialog.Post = dialog.ButtonsPanel.GuardedButton("clans.button.changepost", "PostButton", "medal");
        dialog.ChangeLeader = dialog.ButtonsPanel.GuardedButton("clans.button.changeleader", "ChangeLeaderButton", "crown");
        dialog.Kick = dialog.ButtonsPanel.GuardedButton("clans.button.kick", "KickButton", "remove friend", Role.Danger);
    }
}
