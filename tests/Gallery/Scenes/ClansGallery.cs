/*
 * Draws the clan emblems as a chart, and the clan hall with its dialogs in many situations.
 * ClanGallery holds the common path: it builds the panels of the place, shows the list of clans
 * and the player's standing, calls the Open that takes the hall, waits, and lets Play use the
 * pointer if there is one. The scenes below it mostly override Standing, Offices, Clans or those
 * two hooks, and leave the waiting to the base. The data comes from ClanSamples, built anew at
 * each call.
 */
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>All signs and patterns that a clan can choose from, as large as in a list and as beside a name.</summary>
public sealed class EmblemsGallery : GalleryScene
{
    public override string Name => "clans-emblems";
    public override bool HasWords => false;

    public override void Build(GalleryStage on)
    {
        var canvas = on.AddCanvas();
        // Signs 0 to 50 stand 17 to a row, which fills three rows exactly: sign 50 is at column 16
        // of row 2, so at 1198, 168.
        for (var sign = 0; sign <= 50; sign++) Show(canvas, new(sign, 27, 4, 6, 5), sign % 17 * 74 + 14, sign / 17 * 78 + 12);
        // Patterns 0 to 30 stand 16 to a row, under the signs: pattern 30 is at column 14 of row
        // 1, so at 1106, 340.
        for (var pattern = 0; pattern <= 30; pattern++) Show(canvas, new(23, pattern, 0, 3, 1), pattern % 16 * 78 + 14, pattern / 16 * 78 + 262);
        // Mixes the parts in three rows of 16. As 7 and 51 share no factor, the 48 signs all
        // differ; the remainders keep the pattern within 0 to 30 and the last three numbers within
        // 0 to 8. For i = 10 the emblem is 19, 19, 1, 5, 8.
        for (var i = 0; i < 48; i++) Show(canvas, new(i * 7 % 51, i * 5 % 31, i % 9, (i + 3 + i / 9) % 9, (i + 5 + i / 5) % 9), i % 16 * 78 + 14, i / 16 * 78 + 440);
    }

    private static void Show(SceneObject on, ClanIconData emblem, float left, float top)
    {
        // The small one starts 47 to the right of the large one, 3 clear of its edge. The pair is
        // 67 wide and so fits the narrowest step of the chart, 74.
        foreach (var (size, right) in new[] { (44, 0), (20, 47) })
        {
            var shown = on.Emblem(size);
            shown.Rect().UpperLeft(left + right, top, size, size);
            shown.Show(null, emblem.IconCode);
        }
    }
}

/// <summary>In the hall, with the player's own standing.</summary>
public abstract class ClanGallery : DialogGallery
{
    protected override string Place => "hall_of_banners";
    public override bool AlsoLarge => true;

    protected virtual List<ClanMessage> Clans(GalleryStage on) => on.Clans();
    /// <summary>
    /// Without a clan there are no offices to show. The test reads Standing, so a scene that
    /// overrides Standing alone gets the fitting answer.
    /// </summary>
    protected virtual ClanOffices? Offices(GalleryStage on) => Standing.ClanId is null ? null : on.Offices();
    /// <summary>
    /// The rights are those of the Gatekeeper, the post that ClanMembers gives the player. Each
    /// read makes a new message, so a change to one that was read would be lost.
    /// </summary>
    protected virtual ClanRightsResponseMessage Standing => new() { ClanId = 1, Rights = [4] };

    /// <summary>
    /// The order counts: the list is shown before the standing, and a scene's own dialog opens
    /// after the hall has had 0.6 seconds. Play waits another 0.4, so that its clicks meet a dialog
    /// that is already there, and is skipped when the stage has no Hand.
    /// </summary>
    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        AddPlaceButtons(on, on.Stage.Find("Canvas")!);
        var hall = on.Stage.Prefabs().Make<ClanListView>();
        hall.ShowDialog(Clans(on), ECanvasType.Shop);
        hall.ShowStanding(Standing, Offices(on));
        yield return Wait.Seconds(0.6);
        Open(on, hall);
        yield return Wait.Seconds(0.4);
        if (on.Hand is { } hand) Play(hand);
        yield return Wait.Seconds(0.8);
    }

    /// <summary>
    /// The hook for a scene's own dialog. It shares its name with the Open above but takes the hall
    /// and returns nothing, so it cannot wait; the base waits after it.
    /// </summary>
    protected virtual void Open(GalleryStage on, ClanListView hall) { }

    /// <summary>What the player then does in the dialog.</summary>
    protected virtual void Play(SoftScreen hand) { }

    /// <summary>What stands in every place of the world.</summary>
    private static void AddPlaceButtons(GalleryStage on, SceneObject canvas)
    {
        // Comes first, because the lines below write into UserInfo and take it to be there.
        on.BeSomebody();
        (on.Get<IUserData>().UserInfo!.Image, on.Get<IUserData>().UserInfo!.Level) = ("avatar_13_h", 5);
        on.Get<IUserData>().Indicators.Assign(new() { CurrentLife = 58, MaxLife = 74, CurrentMana = 31, MaxMana = 40, CurrentEnergy = 12, MaxEnergy = 16 });
        TopPanelView.Build(canvas);
        LeftBottomMenuScript.Build(canvas);
        var panel = BottomPanel.Build(canvas);
        panel.AddButton(EBottomPanelButtonType.General, on.Drawing("chest"), on.Stage.Text("bottompanel.treasury.list"), EObjectType.Shop, null);
        panel.AddButton(EBottomPanelButtonType.General, on.Drawing("gift"), on.Stage.Text("bottompanel.treasury.put"), EObjectType.Shop, null);
        panel.AddButton(EBottomPanelButtonType.Return, on.Drawing("exit"), on.Stage.Text("bottompanel.exit"), EObjectType.Shop, null);
    }
}

/// <summary>A member who may only invite.</summary>
public sealed class ClanListGallery : ClanGallery
{
    public override string Name => "clans-member";
    /// <summary>
    /// Points without clicking, so the picture has the pointer resting at that place.
    /// </summary>
    protected override void Play(SoftScreen hand) => hand.Point(180, 476);
    /// <summary>
    /// Clans builds the list again, so this is a new object with the content of the second clan,
    /// not the one that the hall was given.
    /// </summary>
    protected override void Open(GalleryStage on, ClanListView hall) => hall.SelectItem(on.Clans()[1]);
}

public sealed class NoClanGallery : ClanGallery
{
    public override string Name => "clans-alone";
    /// <summary>
    /// An empty standing has no ClanId, which also makes Offices null in the base class.
    /// </summary>
    protected override ClanRightsResponseMessage Standing => new();
}

/// <summary>On the world's first day.</summary>
public sealed class NoClansGallery : ClanGallery
{
    public override string Name => "clans-none";
    public override bool AlsoLarge => false;
    protected override List<ClanMessage> Clans(GalleryStage on) => [];
    protected override ClanRightsResponseMessage Standing => new();
}

/// <summary>The leader in his own clan.</summary>
public sealed class OwnClanGallery : ClanGallery
{
    public override string Name => "clans-own";
    public override bool AlsoLarge => false;
    /// <summary>
    /// Has to be said here: ClanId is set, so the base would hand over the sample offices.
    /// </summary>
    protected override ClanOffices? Offices(GalleryStage on) => null;
    protected override ClanRightsResponseMessage Standing => new() { ClanId = 1, IsLeader = true };
}

/// <summary>Another emblem, by a click on a paw and one on a dye.</summary>
public sealed class ClanEmblemGallery : ClanGallery
{
    public override string Name => "clans-emblem";
    public override bool AlsoLarge => false;

    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowEditClanImageDialog(on.Clans()[0]);

    protected override void Play(SoftScreen hand)
    {
        // Both points are fixed places on the canvas, so a change in the dialog's layout needs new
        // numbers here.
        hand.Click(656, 276);
        hand.Click(842, 187);
    }
}

/// <summary>Another clan: the rights of its members are not known.</summary>
public sealed class OtherClanGallery : ClanGallery
{
    public override string Name => "clans-others";
    public override bool AlsoLarge => false;

    protected override void Open(GalleryStage on, ClanListView hall)
    {
        // The sample members are given another clan's id and name. Both come from index 4, and the
        // list can be changed in place because it was built for this call.
        var members = on.ClanMembers();
        (members.ClanId, members.ClanName) = (on.Clans()[4].Id, on.Clans()[4].Name);
        hall.ShowClanMembersDialog(members).EnableButtons(Standing);
    }
}

public sealed class ClanCreationGallery : ClanGallery
{
    public override string Name => "clans-create";
    protected override ClanRightsResponseMessage Standing => new();

    protected override void Open(GalleryStage on, ClanListView hall)
    {
        var dialog = hall.ShowCreateClanDialog();
        // The same emblem as the sample clan with id 4, set directly and not through clicks.
        dialog.ClanImageEditor.IconData = new(20, 17, 4, 5, 6);
    }
}

public sealed class ClanMembersGallery : ClanGallery
{
    public override string Name => "clans-members";
    /// <summary>
    /// The dialog gets the same standing as the hall, so its buttons follow the rights of the one
    /// scene.
    /// </summary>
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowClanMembersDialog(on.ClanMembers()).EnableButtons(Standing);
    protected override void Play(SoftScreen hand) => hand.Point(700, 319);
}

public sealed class ClanLeaderGallery : ClanGallery
{
    public override string Name => "clans-leader";
    public override bool AlsoLarge => false;
    /// <summary>
    /// IsLeader is set and Rights are not. Unlike OwnClanGallery, this scene keeps the base's
    /// Offices, so the hall has them behind the dialog.
    /// </summary>
    protected override ClanRightsResponseMessage Standing => new() { ClanId = 1, IsLeader = true };
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowClanMembersDialog(on.ClanMembers()).EnableButtons(Standing);
}

/// <summary>An invitation while the name is being typed.</summary>
public sealed class ClanInviteGallery : ClanGallery
{
    public override string Name => "clans-invite";
    public override bool AlsoLarge => false;
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowInviteToClanDialog().InputField.Text = on.Say("Marigold", "Календула");
}

public sealed class ClanPostsGallery : ClanGallery
{
    public override string Name => "clans-posts";
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowManageClanPostsDialog(new(on.Posts()));
}

public sealed class ClanPostGallery : ClanGallery
{
    public override string Name => "clans-post";
    public override bool AlsoLarge => false;
    /// <summary>
    /// The Herald, with three rights; the Gatekeeper has one and the Recruit none.
    /// </summary>
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowEditClanPostDialog(on.Posts()[1]);
}

public sealed class ClanAppointmentGallery : ClanGallery
{
    public override string Name => "clans-appoint";
    public override bool AlsoLarge => false;
    /// <summary>
    /// Member 1 is Pip, whose post is the Keeper of the Key, the first of the four posts on offer.
    /// </summary>
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowchangeClanPostDialog(new(on.ClanMembers().Members[1], new(on.Posts())));
}
