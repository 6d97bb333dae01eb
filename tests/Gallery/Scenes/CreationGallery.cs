/*
 * Walks through the making of a hero, with each scene one page further than the one before.
 * CreateRaceGallery does the common work: it waits for the texts, enters the world, builds the
 * page, picks gender and race, and waits until the hero can be seen. Its Choose hook runs in
 * between; the class scene uses it to go on one page, and the name scene runs that step first and
 * then goes on again.
 */
using Ostrel.Client.Entry;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Race and gender: an elf in English, an orc in Russian.</summary>
public class CreateRaceGallery : GalleryScene
{
    public override string Name => "create-1";
    public override bool HasWorld => true;

    /// <summary>
    /// Left empty because the page needs the texts and the world, and both have to be waited for in
    /// Steps.
    /// </summary>
    public override void Build(GalleryStage on) { }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return Wait.Until(() => on.Get<ResourceStrings>().IsKeyPresent("gui.create_new_character.login"));
        for (var entering = on.Enter(); entering.MoveNext();) yield return entering.Current; // the world tells what the skills of races do
        CreateCharacterScene.Build(on.Stage);
        yield return Wait.Frame;
        yield return Wait.Frame;
        // Looked up after two frames, and taken to be there from then on.
        var view = on.Stage.Find<CreateCharacterView>()!;
        // Index 0 goes with Russian, as MALE does in CreateNameGallery; the two places have to
        // agree.
        view.Genders[on.Russian ? 0 : 1].IsOn = true;
        Choose(view, (int)(on.Russian ? ERaces.RACE_ORK : ERaces.RACE_ELF));
        for (var steps = Choose(on, view); steps.MoveNext();) yield return steps.Current;
        // Both must hold: the hero's preview is ready and the town is active in the tree. Nothing
        // here limits the wait.
        yield return Wait.Until(() => view.Preview.IsReady && on.Stage.Find("Town") is { ActiveInTree: true });
        yield return Wait.Seconds(1);
    }

    /// <summary>What the player does before the hero is looked at.</summary>
    protected virtual IEnumerator<Wait> Choose(GalleryStage on, CreateCharacterView view)
    {
        yield break;
    }

    /// <summary>
    /// Single throws unless exactly one tile has this id, so the tiles of the right page must be
    /// there before the call. Ids are the numbers of ERaces on the first page and of ERPGClass on
    /// the second.
    /// </summary>
    protected static void Choose(CreateCharacterView view, int id) => view.Tiles.Single(tile => tile.Id == id).Toggle.IsOn = true;
}

/// <summary>The class.</summary>
public class CreateClassGallery : CreateRaceGallery
{
    public override string Name => "create-2";

    protected override IEnumerator<Wait> Choose(GalleryStage on, CreateCharacterView view)
    {
        // The page has to be turned before a class is chosen, since the tiles are looked up by id
        // at once.
        view.ForwardButton.Click();
        Choose(view, (int)(on.Russian ? ERPGClass.JUGGERNAUT : ERPGClass.MAGE));
        yield return Wait.Frame;
    }
}

/// <summary>The name, with the camera close to the hero.</summary>
public sealed class CreateNameGallery : CreateClassGallery
{
    public override string Name => "create-3";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Choose(GalleryStage on, CreateCharacterView view)
    {
        // The base turns to the class page and picks a class; the click below then leads on to the
        // name.
        for (var steps = base.Choose(on, view); steps.MoveNext();) yield return steps.Current;
        view.ForwardButton.Click();
        view.SetDefaultLogin(on.Russian ? EGender.MALE : EGender.FEMALE, on.Say("Marigold", "Громобой"));
        yield return Wait.Seconds(1);
    }
}
