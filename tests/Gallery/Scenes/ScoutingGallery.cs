/*
 * Opens the scouting dialog for one hero against different parties. Open enters the hero, asks Who
 * for the parameters and waits for the figures; the subclasses replace Who and leave the order of
 * steps alone. Each Who fills its message by hand, and the friend Alda comes from a shared method,
 * so she looks the same wherever she appears.
 */
using Ostrel.Client;
using Ostrel.Client.Travel;
using Ostrel.Client.World;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A camp that the hero can take on with a friend.</summary>
public class ScoutingGallery : DialogGallery
{
    public override string Name => "scouting";
    public override bool HasWorld => true;
    public override bool AlsoLarge => true;
    protected override string Place => "ostrel";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        Fighters.EnterAsHero(on);
        var dialog = on.Stage.Dialogs().ShowScoutingDialog(Who(on, new Fighters(on).Hero), showFace: null, attack: null);
        yield return Wait.Until(() => dialog.Figures.IsReady);
        // The fixed wait starts only when the figures are ready, so slow loading can't leave them
        // out of the picture.
        yield return Wait.Seconds(1.2);
    }

    /// <summary>
    /// A monster is given as an id and a count: here one of 41 and two of 31.
    /// </summary>
    protected virtual ScoutingDialogParams Who(GalleryStage on, AbstractCharacter hero) =>
        ScoutingDialogParams.Of(new() { Rating = 640, Exp = 45, Cash = 14, Monsters = [new(41, 1), new(31, 2)], Teammates = [Alda(on)] }, hero);

    /// <summary>
    /// Makes a new message at each call, so ScoutingFriendGallery can set IsAway on its own copy
    /// without changing the other scenes.
    /// </summary>
    protected static UserRowInfoMessage Alda(GalleryStage on) => new() { UserId = 9001, Login = on.Say("Alda", "Алда"), Level = 5, Race = 12, Gender = 2, ClassId = 1, Avatar = "alda" };
}

/// <summary>One that he should leave alone.</summary>
public sealed class ScoutingDeadlyGallery : ScoutingGallery
{
    public override string Name => "scouting-deadly";
    public override bool AlsoLarge => false;

    protected override ScoutingDialogParams Who(GalleryStage on, AbstractCharacter hero) =>
        ScoutingDialogParams.Of(new() { Rating = 640, Exp = 310, Cash = 120, Monsters = [new(36, 1), new(34, 2), new(33, 1)] }, hero);
}

/// <summary>A friend fights there already.</summary>
public sealed class ScoutingFriendGallery : ScoutingGallery
{
    public override string Name => "scouting-friend";
    public override bool AlsoLarge => false;

    protected override ScoutingDialogParams Who(GalleryStage on, AbstractCharacter hero)
    {
        var alda = Alda(on);
        alda.IsAway = true;
        return ScoutingDialogParams.Of(new() { Rating = 640, Exp = 45, Cash = 14, Monsters = [new(41, 1)], Teammates = [alda] }, hero);
    }
}

/// <summary>Another hero with a friend is in the way.</summary>
public sealed class ScoutingHeroGallery : ScoutingGallery
{
    public override string Name => "scouting-hero";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Sets an Opponent where the other scenes list Monsters; the teammate stands on the hero's
    /// side as before.
    /// </summary>
    protected override ScoutingDialogParams Who(GalleryStage on, AbstractCharacter hero) => ScoutingDialogParams.Of(new()
    {
        Rating = 640, Exp = 90, Cash = 0,
        Opponent = new() { UserId = 9002, Login = on.Say("Grom", "Гром"), Level = 7, Race = 8, Gender = 1, ClassId = 2, Avatar = "grom" },
        Teammates = [Alda(on)],
    }, hero);
}

/// <summary>A look from afar: who lives there, but not how many.</summary>
public sealed class ScoutingViewGallery : ScoutingGallery
{
    public override string Name => "scouting-view";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Uses the constructor with the View type instead of Of, so neither rating nor hero goes in.
    /// The counts are 0 because a view from afar doesn't tell them.
    /// </summary>
    protected override ScoutingDialogParams Who(GalleryStage on, AbstractCharacter hero) =>
        new(ScoutingDialogParams.ShowDialogType.View) { Monsters = [new(33, 0), new(32, 0)] };
}
