/*
 * Shows the first screen and what a player can meet on it: loading, the ways to sign in, consent
 * and the choice of a hero. LaunchGallery fixes the path by sealing Build and Steps: Build sets
 * View, and Steps waits for texts and backdrop, puts up the news and then runs Show, which the
 * other scenes override. A scene that lies deeper runs base.Show first, so the buttons that it
 * presses are already there.
 */
using Ostrel.Client.Entry;
using Ostrel.ContentBuilder.Core;
using SkiaSharp;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The first screen, with a piece of news that has been opened.</summary>
public class LaunchGallery : GalleryScene
{
    public override string Name => "launch";
    public override bool HasWorld => true;
    public override bool AlsoLarge => true;

    protected virtual bool HasOpenNews => true;

    /// <summary>
    /// Set by Build, so it can be used from Steps and Show but not earlier.
    /// </summary>
    protected LaunchSceneView View { get; private set; } = null!;

    public sealed override void Build(GalleryStage on) => View = LaunchScene.Show(on.Stage);

    public sealed override IEnumerator<Wait> Steps(GalleryStage on)
    {
        // The texts and the backdrop arrive on their own time, so a picture taken sooner could
        // miss either.
        yield return Wait.Until(() => on.Get<ResourceStrings>().IsKeyPresent("scenes.launchscene.authorization.play_button") && on.Stage.Find<Backdrop>()!.IsSettled);
        View.NewsView.Show(on.Say("Long Sausage Day at the Fair", "День длинной колбасы на Ярмарке"),
            on.Say("Nobody carried it from gate to gate without a bite, so a whole year of mustard went to the judges. They are looking for a sausage now.", "Никто не донёс её от ворот до ворот, не откусив. Горчица на год вперёд досталась судьям, и теперь они ищут колбасу."),
            null, new(2026, 12, 21));
        (View.NewsView.NewsImage.Sprite, View.NewsView.NewsImage.Object.Active) = (Photo("src/Server/Web/Pages/about/news/fair.jpg"), true);
        yield return Wait.Seconds(0.6);
        // The news is toggled after 0.6 seconds and before Show, so a scene's own dialog comes
        // later than the opened news.
        if (HasOpenNews) View.NewsView.Toggle();
        for (var steps = Show(on); steps.MoveNext();) yield return steps.Current;
        yield return Wait.Seconds(0.6);
    }

    /// <summary>In the game it comes from the web.</summary>
    private static Sprite Photo(string file)
    {
        // Asks for a fixed 696 by 224 in RGBA, the layout in which the bytes go on to the texture.
        using var photo = SKBitmap.Decode(Repository.PathOf(file), new SKImageInfo(696, 224, SKColorType.Rgba8888, SKAlphaType.Premul));
        // ToArray copies the pixels, which is needed because the bitmap is disposed when the
        // method ends, while the sprite lives on.
        return new(file, new SpritePart(new Texture(photo.Width, photo.Height, photo.GetPixelSpan().ToArray()), 0, 0, photo.Width, photo.Height, 1));
    }

    /// <summary>
    /// What comes on top of the common screen. An override replaces the loading line unless it
    /// calls the base, and Steps adds 0.6 seconds after it.
    /// </summary>
    protected virtual IEnumerator<Wait> Show(GalleryStage on)
    {
        View.ShowUpdate(new(LoadingText: on.Stage.Text("initialize_game.autoupdatesystem.loading")));
        yield break;
    }
}

/// <summary>One button to play.</summary>
public class SignInGallery : LaunchGallery
{
    public override string Name => "sign-in";
    protected override bool HasOpenNews => false;

    protected override IEnumerator<Wait> Show(GalleryStage on)
    {
        View.ShowLoginControls();
        yield return Wait.Frame;
    }
}

/// <summary>For those who chose to begin with their mail.</summary>
public sealed class SignInFormGallery : SignInGallery
{
    public override string Name => "sign-in-form";

    protected override IEnumerator<Wait> Show(GalleryStage on)
    {
        // Builds the form straight onto the canvas. The base's Show is not called, so
        // ShowLoginControls does not run here.
        LoginComponentStandalone.Build(View.Canvas);
        yield return Wait.Frame;
    }
}

/// <summary>The other ways to sign in.</summary>
public class SignInWaysGallery : SignInGallery
{
    public override string Name => "sign-in-ways";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Show(GalleryStage on)
    {
        View.ShowLoginControls();
        yield return Wait.Frame;
        // The button belongs to the login controls, hence the frame between showing them and the
        // click.
        on.Click("SocialPanelSwitcherButton");
        yield return Wait.Seconds(0.3);
    }
}

/// <summary>For those who want to play everywhere.</summary>
public sealed class SignInMailGallery : SignInWaysGallery
{
    public override string Name => "sign-in-mail";

    protected override IEnumerator<Wait> Show(GalleryStage on)
    {
        // Opens the other ways to sign in first, as the mail button is looked for by name right
        // after.
        for (var steps = base.Show(on); steps.MoveNext();) yield return steps.Current;
        on.Click("EmailAccountButton");
        yield return Wait.Seconds(0.5);
        on.Stage.Find<RequestEmailAndPasswordDialog>()!.EmailInputField.Text = "marigold@example.com";
        // Leaves the password empty but selected, so the picture has one field filled and one in
        // use.
        on.Stage.Find<RequestEmailAndPasswordDialog>()!.PasswordInputField.Select();
    }
}

/// <summary>A new account, with a slip in the last line.</summary>
public sealed class RegisterGallery : SignInWaysGallery
{
    public override string Name => "register";

    protected override IEnumerator<Wait> Show(GalleryStage on)
    {
        for (var steps = base.Show(on); steps.MoveNext();) yield return steps.Current;
        var dialog = on.Stage.Dialogs().ShowRegistrationAccountDialog(_ => { });
        yield return Wait.Seconds(0.5);
        (dialog.EmailInputField.Text, dialog.PasswordInputField.Text, dialog.PasswordCheckInputField!.Text) = ("marigold@example.com", "long sausage", "long saus");
        // Pressed last, when all three fields are filled. The two passwords differ, so the dialog
        // has something to object to.
        dialog.MbOkButton.Click();
    }
}

/// <summary>Asked once.</summary>
public sealed class ConsentGallery : LaunchGallery
{
    public override string Name => "consent";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Show(GalleryStage on)
    {
        on.Stage.Dialogs().Show<GdprDialog, object?>(null);
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>The heroes of an account.</summary>
public sealed class CharactersGallery : LaunchGallery
{
    public override string Name => "characters";
    protected override bool HasOpenNews => false;

    protected override IEnumerator<Wait> Show(GalleryStage on)
    {
        // Taken from the stage's clock, in milliseconds, so the times below are counted from the
        // scene's own now.
        var now = new DateTimeOffset(on.Stage.Time.Utc).ToUnixTimeMilliseconds();
        // One hero and one empty item, so a free place can be seen beside a used one. The Russian
        // hero was last played ten days ago, 864,000,000 milliseconds, and the English one just
        // now.
        View.SelectCharacters(new()
        {
            CanCreateNewCharacters = true,
            Items =
            [
                on.Russian ? new() { Login = "Ямб", Avatar = "doggerel", Level = 4, ClassId = 5, LastEnterTime = now - 10L * 24 * 3600 * 1000 }
                    : new() { Login = "Velline", Avatar = "velline", Level = 25, ClassId = 4, LastEnterTime = now },
                new(),
            ],
        });
        yield return Wait.Frame;
    }
}

internal static class Fingers
{
    /// <summary>
    /// Presses a button by the name of its object. Both ! take it that the object is there and has
    /// a Button, so a renamed button needs a new name in the scenes as well.
    /// </summary>
    public static void Click(this GalleryStage on, string button) => on.Stage.Find(button)!.Get<Button>()!.Click();
}
