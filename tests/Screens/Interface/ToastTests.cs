/*
 * Checks how long a toast stays, where it stands and how it shows its text, and that neither a
 * toast nor a message box of the server is wasted behind the preloader. Each test makes a Player
 * of its own, shows something through the stage and lets time go by with Pass or Turn before it
 * looks. TextOf fetches the label of the toast and fails unless exactly one toast is there.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Interface;

public sealed class ToastTests
{
    private const string Long = "You can't put a horse into the chest while somebody is sitting on it, and certainly not while he is still arguing with the guard about hay.";

    [Fact]
    public void A_second_toast_takes_the_place_and_the_time_of_the_first()
    {
        using var player = new Player();
        player.Stage.ShowErrorNotification("messages.underground.level", 14);
        player.Pass(0.5).Stage.ShowInformationNotification("second");
        Assert.Equal("second", TextOf(player).Text);
        // The second toast came at 0.5 s, so these checks fall 1.8 s and 2.0 s after the first
        // one. The canvas goes when the first one's time is up, and the second gets no full span
        // of its own.
        player.Pass(1.3);
        Assert.Single(player.All<AirMessageScript>());
        player.Pass(0.2);
        Assert.Null(player.Stage.Find("AirMessageCanvas"));
    }

    [Fact]
    public void A_toast_waits_until_it_can_be_seen()
    {
        using var player = new Player();
        player.Get<Preloader>().Show(isNewScene: false, 0.5f);
        player.Stage.ShowInformationNotification("The mine is yours");
        // Three seconds are more than this toast lives, so it would be gone if its time ran behind
        // the preloader. Counted from Close, it is still there after 1 s and gone after 2 s.
        player.Pass(3).Get<Preloader>().Close();
        player.Pass(1);
        Assert.Single(player.All<AirMessageScript>());
        player.Pass(1);
        Assert.Empty(player.All<AirMessageScript>());
    }

    [Fact]
    public void A_long_toast_stays_until_it_can_have_been_read()
    {
        using var player = new Player();
        player.Stage.ShowErrorNotification("short");
        // Here the new text does lengthen the stay: Long is still up 5 s after it replaced the
        // short one, and gone after 8 s.
        player.Pass(1.5).Stage.ShowErrorNotification(Long);
        Assert.Single(player.Pass(5).All<AirMessageScript>());
        Assert.Empty(player.Pass(3).All<AirMessageScript>());
    }

    [Fact]
    public void A_word_of_the_server_waits_until_the_place_is_seen()
    {
        using var player = new Player();
        var preloader = player.Get<Preloader>();
        preloader.Show(isNewScene: true, initialProgress: 0);
        preloader.Wait();
        ((NetworkConnection)player.Get<INetworkConnection>()).Receive(SHOW_MESSAGE_BOX_RESPONSE, 0, new ShowMessageBoxMessage { Caption = "The cup", Message = "is yours" });
        // The message has arrived by now, but the preloader is still up, so the box must not be in
        // the list before Close.
        Assert.True(player.Pass(0.5).Get<ModalDialogList>().IsEmpty());
        preloader.Close();
        Assert.False(player.Pass(0.5).Get<ModalDialogList>().IsEmpty());
    }

    [Fact]
    public void A_toast_is_in_nobodys_way_and_shows_what_a_server_says_as_it_stands()
    {
        using var player = new Player();
        var clicks = 0;
        var below = player.Canvas.Button("Below");
        below.Rect().Upper(150, 400, 60);
        below.Clicked += () => clicks++;
        player.Stage.ShowErrorNotification("<size=300%>{0} <b>no");
        // TextOf still finds the toast after this click, so the button got the click while the
        // toast was up.
        player.Turn(2).Click(below);
        Assert.Equal((1, "<size=300%>{0} <b>no"), (clicks, TextOf(player).ShownText));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    [InlineData(1280, 600)]
    [InlineData(3440, 1440)]
    public void A_long_toast_wraps_between_the_panels_at_both_edges(int width, int height)
    {
        using var player = new Player(width, height);
        player.Stage.ShowErrorNotification(Long + Long);
        player.Turn(2);
        var (text, toast) = (TextOf(player), player.All<AirMessageScript>().Single().Rect());
        var canvas = Canvas.Of(toast.Object)!;
        // The label measures in units of the canvas, and Scale turns them into pixels of the
        // window. At 1280 pixels the text may be at most about 853 wide.
        Assert.InRange(text.Rect().Width * canvas.Scale, 0, width * 2 / 3f);
        Assert.InRange(text.Rect().Height, text.Style.Size * 2, float.MaxValue);
        // The label must be as high as its text needs at this width, or lines would be cut off or
        // leave a gap.
        Assert.Equal(text.HeightAt(text.Rect().Width), text.Rect().Height, tolerance: 1);
        // The toast is its text plus a fixed margin: a text of 600 by 50 makes a toast of 725 by
        // 60.
        Assert.Equal(text.Rect().Size + new Vector2(125, 10), toast.Size);
    }

    [Fact]
    public void A_toast_stands_right_above_the_open_dialog()
    {
        using var player = new Player();
        player.Stage.Dialogs().ShowErrorMessageBox("troop.error.invitation.4");
        player.Pass(1).Stage.ShowErrorNotification("no");
        var (toast, window) = (player.Turn(2).All<AirMessageScript>().Single().Rect().InWindow, player.Get<ModalDialogList>().Top!.Window!.Rect().InWindow);
        // Y is the lower edge of the toast. Less than 0 would mean that it overlaps the dialog,
        // more than 30 that it floats away from it.
        Assert.InRange(toast.Y - window.Top, 0, 30);
    }

    /// <summary>An answer of the server often closes one dialog or opens another in the moment in which it is told.</summary>
    [Fact]
    public void A_toast_follows_when_a_dialog_opens_or_closes()
    {
        using var player = new Player();
        player.Stage.ShowErrorNotification("no");
        // The transform is kept to be asked again once the box is open, while alone holds the
        // place without a dialog, to which the toast has to return exactly.
        var (toast, alone) = (player.Turn(2).All<AirMessageScript>().Single().Rect(), player.All<AirMessageScript>().Single().Rect().InWindow);
        var box = player.Stage.Dialogs().ShowErrorMessageBox(Long + Long + Long);
        player.Pass(0.5);
        Assert.InRange(toast.InWindow.Y - box.DialogWindow!.Rect().InWindow.Top, 0, 30);
        box.Close();
        Assert.Equal(alone, player.Turn(2).All<AirMessageScript>().Single().Rect().InWindow);
    }

    private static Label TextOf(Player player) => player.All<AirMessageScript>().Single().Object.GetInTree<Label>()!;
}
